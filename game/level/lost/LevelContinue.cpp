/*
 * Takes a lost level up again when the event for a watched ad or for paid coins arrives. GoOn
 * continues the run, tells the other level parts, and plays the grapple; Shuffle follows when that
 * show is over, or at once if there was nothing to show. The price of going on is answered here as
 * well.
 */
#include "game/framework/Log.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/level/boosters/BoosterShow.h"
#include "game/level/boosters/BoosterUse.h"
#include "game/level/lost/ContinueOffer.h"
#include "game/level/model/boosters/PropPrices.h"
#include "game/level/screen/LevelEnding.h"
#include "game/level/screen/PlinketPanel.h"

// A lost level that was bought back goes on: the grapple makes room in the rack, then the board is shuffled.
class LevelContinue : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnInit() override;

private:
    void CommonEventCallBack(Object* sender, GameEventArgs& e);
    void GoOn();
    void Shuffle();
};
LEVEL_PART(49, LevelContinue)
ANSWER(LevelEnding::ContinuePrice, [] {
    // The price depends on the panel's openShopBuyItemPanelCount; without a level the count is
    // taken as 1.
    const PlinketPanel* panel = PlinketPanel::Current();
    return PlinketUtil::GetContinuePriceCoinNum(panel ? panel->openShopBuyItemPanelCount : 1);
})

void LevelContinue::OnInit()
{
    panel.SubscribeEvent(CommonEventArgs::EventId, {this, &LevelContinue::CommonEventCallBack});
}

void LevelContinue::CommonEventCallBack(Object*, GameEventArgs& e)
{
    const CommonEventType type = static_cast<CommonEventArgs&>(e).Type;
    if (type == CommonEventType::WatchAdsToAddThreeBack || type == CommonEventType::UseCoinToAddThreeBack)
        GoOn();
}

void LevelContinue::GoOn()
{
    // The run goes on before the parts are told, so OnContinue finds it already changed.
    LevelEvents events = Run().Continue();
    panel.Tell(&LevelPart::OnContinue);
    if (events.empty()) {
        Log::Warning("[Plinket][GrappleNew] 接关：当前无法构建抓钩 F1/F2，跳过抓钩仅尝试洗牌");
        return Shuffle();
    }
    // Shuffle waits for the callback, so that the board is not rearranged while the grapple is
    // still being shown.
    Get<BoosterShow>().ShowGrapple(std::move(events), [this] { Shuffle(); });
}

void LevelContinue::Shuffle()
{
    // Goes through the usual booster use, but by way of UseForNothing; without a shuffle in the
    // offer the level simply goes on.
    if (ContinueOffer::HasShuffle())
        Get<BoosterUse>().UseForNothing(TotalItemData::Prop_ChangePos);
}
