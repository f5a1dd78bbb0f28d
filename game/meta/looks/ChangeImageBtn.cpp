#include "game/data/PlayerDataComponent.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/ui/Borrower.h"

// The sign on the map's button to the album of looks: something in there is new.
class ChangeImageBtn : public Borrower {
protected:
    void WhenEnabled() override;
    void WhenDisabled() override { GiveBack(); }

private:
    void CommonEvent(const CommonEventArgs& e);
    void Refresh();

    Ref<SceneObject> WarningSign;

    FIELDS(ChangeImageBtn, Borrower, WarningSign)
};
COMPONENT(ChangeImageBtn)

void ChangeImageBtn::WhenEnabled()
{
    SubscribeEvent(&ChangeImageBtn::CommonEvent);
    Refresh();
}

void ChangeImageBtn::CommonEvent(const CommonEventArgs& e)
{
    if (e.Type == CommonEventType::BGStateChange)
        Refresh();
}

void ChangeImageBtn::Refresh()
{
    WarningSign->SetActive(GameManager::PlayerData().IsShowChangeImageRedPoint());
}
