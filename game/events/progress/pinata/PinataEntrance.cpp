/*
 * Puts the party on the map, with a countdown and the number of pinatas ready to smash. Refresh
 * draws that state from the model, a click leads to the preview, start or main form, and FlyReward
 * brings in the sticks of the last win before they are counted.
 */
#include "engine/scene/LayoutLook.h"
#include "engine/text/Text.h"
#include "game/events/progress/pinata/PinataModel.h"
#include "game/meta/map/entrances/EventEntrance.h"
#include "game/ui/GameUIComponent.h"

// The way to the party. The number on it says how many piñatas can be smashed.
class PinataEntrance : public EventEntrance {
public:
    void Refresh() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnButtonClick() override;
    void FlyReward() override;

private:
    static void OnTimeOver();

    Ref<SceneObject> warningSign;
    Ref<Text> warningText;

    FIELDS(PinataEntrance, EventEntrance, warningSign, warningText)
};
FORM(PinataEntrance)
MAP_ENTRANCE(
    PinataEntrance, 61, .side = MapEntrance::Left,
    .isOpen = [] { return PinataModel::IsInSight() && (PinataModel::Now().IsOn() || PinataModel::Now().IsTimeUp()); })

void PinataEntrance::Refresh()
{
    const PinataModel& party = PinataModel::Now();
    ApplyLook(*this, PinataModel::IsUnlocked() ? "open" : "locked");
    CountDownTo(party.Data.endTime, OnTimeOver);
    // Sticks that have not flown in are left out. With a total of 12, of which 5 are new, only 7
    // count, so a pinata that needs 10 is not yet shown as ready.
    const int ready = party.CountReady(party.Data.levelCollectNum);
    warningSign->SetActive(ready > 0);
    warningText->SetNumber(ready);
}

void PinataEntrance::OnTimeOver()
{
    GameManager::UI().HideUIForm("PinataStartPanel"); // nobody can join any more
    MapEntrance::BringAll();
}

// Who stands in the garden hears of it when leaving.
void PinataEntrance::OnUpdate(float, float)
{
    // Checked on every update, so an end that comes while the map is open is noticed too.
    TellEnd(PinataModel::Instance().IsTimeUp(), ProcessType::ShowPinataEndPanel);
}

void PinataEntrance::OnButtonClick()
{
    const PinataModel& party = PinataModel::Now();
    // Comes first because a locked player has not joined and would otherwise be sent to the start
    // panel.
    if (!PinataModel::IsUnlocked())
        GameManager::UI().ShowUIForm("PinataPreviewPanel", nullptr, nullptr, party.Data.endTime);
    else
        GameManager::UI().ShowUIForm(party.HasJoined() ? "PinataMainMenu" : "PinataStartPanel");
}

void PinataEntrance::FlyReward()
{
    PinataModel& party = PinataModel::Now();
    // Once taken has set levelCollectNum to 0, the Refresh on arrival counts the full total and
    // the number can rise. WhileAlive is there because the entrance may be gone by then.
    FlyIn({.picture = "PinataBat",
           .count = party.Data.levelCollectNum,
           .taken = [&party] { party.Set(party.Data.levelCollectNum, 0); },
           .arrived = WhileAlive(this, [this] {
               Refresh();
               warningSign->Pop();
           })});
}
