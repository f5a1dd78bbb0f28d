#include "game/resources/NetworkController.h"

#include "engine/core/Clock.h"
#include "engine/scene/SceneObject.h"
#include "game/resources/NetworkUtil.h"
#include "game/ui/UIExtension.h"

COMPONENT(NetworkController)

void NetworkController::WhenCreated()
{
    const bool isNeeded = NetworkUtil::IsNeedNetwork();
    SetActive(isNeeded);
    if (!isNeeded)
        return;
    Btn->SetBody(Parent());
    Btn->OnInit([] { UIExtension::ShowWeakHint("Common.Offline", Vec3()); });
    Refresh();
}

void NetworkController::EachFrame()
{
    if (Clock::Get().FrameCount() % 30 == 0)
        Refresh();
}

void NetworkController::Refresh()
{
    Btn->SetActive(!NetworkUtil::IsNetwork());
}
