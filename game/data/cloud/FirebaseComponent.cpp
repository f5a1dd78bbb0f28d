#include "game/data/cloud/FirebaseComponent.h"

#include "game/framework/GameFrameworkEntry.h"
#include "game/framework/Log.h"
#include "game/resources/NetworkUtil.h"

COMPONENT(FirebaseComponent)

void FirebaseComponent::WhenCreated()
{
    GameFrameworkComponent::WhenCreated();
    firebaseManager = &GameFrameworkEntry::GetModule<FirebaseManager>();
}

void FirebaseComponent::InitFirebaseApp()
{
    Log::Info("Init firebase...");
    firebaseManager->InitFirebaseApp();
}

void FirebaseComponent::SigninWithGoogle(SignInCallback callback)
{
    if (NetworkUtil::IsNetwork())
        firebaseManager->SigninWithGoogle(std::move(callback));
    else
        callback(false);
}
