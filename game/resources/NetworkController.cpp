#include "engine/core/Clock.h"
#include "engine/scene/SceneObject.h"
#include "game/resources/NetworkUtil.h"
#include "game/ui/UIExtension.h"
#include "game/ui/widgets/DelayButton.h"

// Shows a button while the device is offline; a tap says so in words. Gone for good when the game wants no network.
class NetworkController : public Component {
protected:
    void WhenCreated() override;
    void EachFrame() override;

private:
    void Refresh();

    Ref<DelayButton> Btn;

    FIELDS(NetworkController, Component, Btn)
};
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
