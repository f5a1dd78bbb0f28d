/*
 * Closes the gold week: tells how it ended and hands out what is still unpaid. The arrival step
 * opens the panel once the model is over, and Settle passes the payment on to the model. After a
 * long absence the registered SettleUnseen step deals with the same model.
 */
#include "game/events/common/EventEndPanel.h"
#include "game/events/common/SettleUnseen.h"
#include "game/events/progress/gold/GoldCollectionModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/framework/language/LocalizedText.h"

// All carts are full, or the week is over. Full ones that were not paid yet are paid now.
class GoldCollectionEndPanel : public EventEndPanel {
public:
    void OnInit(const Value& userData) override;

private:
    std::vector<ItemData> Settle() override;

    Ref<LocalizedText> text;

    FIELDS(GoldCollectionEndPanel, EventEndPanel, text)
};
FORM(GoldCollectionEndPanel)

namespace {

ARRIVAL_STEP(
    ShowGoldCollectionEndPanel, .form = "GoldCollectionEndPanel",
    .isDue = [](ProcedureSkipType) { return GoldCollectionModel::Now().IsOver(); },
    .isOwed = [] { return GoldCollectionModel::Now().IsTimeUp() && GoldCollectionModel::Now().IsRewardDue(); },
    .afterStart = 39, .rank = 1.5, .group = "GoldCollection", .turn = 20)

REGISTER(LegacyRegistrar::LongAbsence, 50, GoldCollection, SettleUnseen<GoldCollectionModel>)

} // namespace

void GoldCollectionEndPanel::OnInit(const Value& userData)
{
    // One text for a week with all carts full, the other for one that ran out.
    text->SetTerm(GoldCollectionModel::Now().IsComplete() ? "Gold.EndPanelDes1" : "Gold.EndPanelDes2");
    EventEndPanel::OnInit(userData);
}

std::vector<ItemData> GoldCollectionEndPanel::Settle()
{
    return GoldCollectionModel::Now().Settle();
}
