/*
 * Keeps the map button of the treasure chain up to date. Refresh shows or hides it, sets the
 * countdown and the sign, and runs when the button is shown and when the model tells of a change.
 * OnUpdate keeps reporting whether a week is overdue, and a click opens the panel with the end of
 * the period.
 */
#include "game/data/models/EndlessChestModel.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/meta/map/entrances/MapButtonBase.h"
#include "game/meta/shop/chest/EndlessChest.h"
#include "game/ui/GameUIComponent.h"

// The way to the treasure chain on the map, with a sign while something in it costs nothing.
class EndlessChestEntrance : public MapButtonBase {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override { Refresh(); }
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void Refresh() override;
    void OnButtonClick() override;

private:
    void OnCommonEvent(const CommonEventArgs& e);

    FIELDS(EndlessChestEntrance, MapButtonBase)
};
FORM(EndlessChestEntrance)

void EndlessChestEntrance::OnInit(const Value& userData)
{
    MapButtonBase::OnInit(userData);
    SubscribeEvent(&EndlessChestEntrance::OnCommonEvent);
}

void EndlessChestEntrance::OnCommonEvent(const CommonEventArgs& e)
{
    if (e.Type == CommonEventType::EndlessBalance || e.Type == CommonEventType::EndlssGetFreeReward)
        Refresh();
}

void EndlessChestEntrance::Refresh()
{
    const auto period = EndlessChest::Period();
    // An overdue week keeps the button even if no period is running; the countdown then gets
    // DateTime::Min.
    SetActive(period || EndlessChest::IsOverdue());
    CountDownTo(period ? period->End : DateTime::Min);
    if (!period)
        return;
    EndlessChestModel& model = EndlessChestModel::Instance();
    model.RecordActivityId(period->ActivityId);
    // The sign asks for free treasures from the current layer on.
    SetWarningSign(!DTEndlessTreasureData::Get().GetFreeRewardChest(model.Data.CurChestId).empty());
}

// An open panel settles the week when it is closed.
void EndlessChestEntrance::OnUpdate(float, float)
{
    TellEnd(EndlessChest::IsOverdue(), ProcessType::EndlessChest);
}

void EndlessChestEntrance::OnButtonClick()
{
    // While a week only waits to be settled, a click opens nothing.
    if (const auto period = EndlessChest::Period())
        GameManager::UI().ShowUIForm("EndlessChestPanel", nullptr, nullptr, period->End);
}
