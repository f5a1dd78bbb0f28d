#include "game/data/cloud/FirebaseComponent.h"

#include "engine/device/Device.h"
#include "game/data/cloud/FirebaseServiceUtil.h"
#include "game/framework/GameFrameworkEntry.h"
#include "game/framework/Log.h"
#include "game/resources/NetworkUtil.h"

COMPONENT(FirebaseComponent)

void FirebaseComponent::WhenCreated()
{
    GameFrameworkComponent::WhenCreated();
    firebaseManager = &GameFrameworkEntry::GetModule<FirebaseManager>();
    // Another phone may be taken up next, and goes on from here. Also when an ad takes the screen: many leave from
    // there, and the game hears no more of it.
    Device::Get().Paused.Add(WhileAlive(this, [](bool isPaused) {
        if (isPaused)
            FirebaseServiceUtil::SaveToServiceInOneDoc(nullptr);
    }));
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
