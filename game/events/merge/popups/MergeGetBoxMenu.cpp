/*
 * Three buttons lead to a level, to the offers or to an advertisement. The last has a waiting
 * time, kept in MergeModel: Give sets it, RefreshAdsButton shows it and WatchAd obeys it.
 * RefreshAdsButton is handed to RewardedAd as a watcher and runs again when the countdown ends, so
 * the button follows both the advertisement and the clock.
 */
#include "game/ads/RewardedAd.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/common/Rattle.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/offers/MergeOffers.h"
#include "game/events/merge/period/MergeEvents.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/Analytics.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/saves/LevelFirstWinUtil.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/CountdownTimer.h"

// The boxes have run out. More come from the next level, from the offers, and every few minutes from an advertisement.
class MergeGetBoxMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnRelease() override;

private:
    void PlayLevel();
    void SeeOffers();
    void WatchAd();
    void RefreshAdsButton(bool isReady);
    static void Give(int boxes);

    Ref<SceneObject> m_Banner2;
    Ref<DelayButton> m_Button1;
    Ref<DelayButton> m_Button2;
    Ref<DelayButton> m_Button3;
    Ref<LocalizedText> m_AdsText;
    Ref<CountdownTimer> m_Timer; // until the next advertisement
    Ref<Text> levelBoxes;        // that the next one gives
    Ref<Text> adBoxes;
    int boxesForAd = 3;

    FIELDS(MergeGetBoxMenu, PopupMenuForm, m_Banner2, m_Button1, m_Button2, m_Button3, m_AdsText, m_Timer, levelBoxes,
           adBoxes, boxesForAd)
};
FORM(MergeGetBoxMenu)

namespace {

DateTime NextAd()
{
    return MergeModel::Instance().Data.getBoxNextAdsReadyTime;
}

} // namespace

void MergeGetBoxMenu::OnInit(const Value&)
{
    const PlayerDataComponent& player = GameManager::PlayerData();
    const bool isFirstTry = LevelFirstWinUtil::IsFirstWin(player.NowLevel());
    // MergeWins books the boxes with the same function, so the number promised here depends on
    // both passing it the same kind of level and first-win flag.
    levelBoxes->SetFormat("+ {0}", MergeManager::BoxesForWin(player.RealLevel(), isFirstTry));
    adBoxes->SetFormat("+ {0}", boxesForAd);
    m_Banner2->SetActive(!MergeOffers::Left().empty());
    m_Button1->OnInit([this] { PlayLevel(); });
    m_Button2->OnInit([this] { SeeOffers(); });
    m_Button3->OnInit([this] { WatchAd(); });
    for (const Ref<DelayButton>& button : {m_Button1, m_Button2, m_Button3})
        button->WaitUntilSeen(); // who digs fast goes on tapping
    RewardedAd::Watch({this, &MergeGetBoxMenu::RefreshAdsButton});
}

void MergeGetBoxMenu::OnRelease()
{
    // Must name the same object and method as the Watch in OnInit, or the popup would stay
    // registered after its release.
    RewardedAd::Unwatch({this, &MergeGetBoxMenu::RefreshAdsButton});
}

void MergeGetBoxMenu::PlayLevel()
{
    Analytics::Record("Level_Start", {{"Level", GameManager::PlayerData().NowLevel()}});
    ProcedureUtil::ProcedureMapToGame();
}

void MergeGetBoxMenu::SeeOffers()
{
    GameManager::UI().HideUIForm(this, MergeOffers::Open);
}

// --- For an advertisement

void MergeGetBoxMenu::RefreshAdsButton(bool isReady)
{
    // If it is 9:00 and the next one is due at 9:03, the button is grey and the timer replaces the
    // text, whatever isReady says. At 9:03 exactly the wait is over.
    const bool mustWait = NextAd() > DateTime::Now();
    const bool isOpen = isReady && !mustWait;
    m_AdsText->SetActive(!mustWait);
    m_AdsText->SetMaterialPreset(isOpen ? MaterialPresetName::Btn_Yellow : MaterialPresetName::Btn_Grey);
    for (Image* image : m_Button3->GetAllBelow<Image>(true))
        image->SetMaterial(isOpen ? nullptr : Material::Create("Grey"));
    // This method runs repeatedly on the same timer, so whatever an earlier call set up is reset
    // before either outcome.
    m_Timer->OnReset();
    m_Timer->SetActive(mustWait);
    if (!mustWait)
        return;
    m_Timer->StartCountdown(NextAd());
    // Asks for readiness anew, since the isReady of this call may be out of date by then. With the
    // time reached, that call returns above and starts no new countdown.
    m_Timer->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) { RefreshAdsButton(RewardedAd::IsReady()); }));
}

void MergeGetBoxMenu::WatchAd()
{
    // Only the waiting time is checked here. A button that is grey for want of an advertisement
    // still gets as far as Ask.
    if (NextAd() > DateTime::Now())
        return Rattle(*m_Timer); // it says how long to wait
    // The popup may be gone when the answer comes, so the number of boxes is copied and the popup
    // is tested. The boxes are given either way, which is why Give is static.
    RewardedAd::Ask("MergeGetBox", [popup = Ref(this), boxes = boxesForAd] {
        if (popup)
            popup->OnClose();
        Give(boxes);
    });
}

void MergeGetBoxMenu::Give(int boxes)
{
    MergeModel& model = MergeModel::Instance();
    // The wait counts from the moment the boxes are given, not from the tap, and is set before the
    // reward panel is asked for.
    model.Store(model.Data.getBoxNextAdsReadyTime, DateTime::Now() + TimeSpan::Minutes(MergeModel::MinutesBetweenAds));
    Analytics::Record("Merge_Watch_Ads_Get_Box");
    RewardManager::Instance().ShowNeedGetRewards(
        RewardPanelType::DefaultRewardPanel, {{TotalItemData::MergeEnergyBox, boxes}},
        {.onGetRewardComplete = [] { GameManager::Event().Fire(nullptr, RefreshMergeEnergyBoxEventArgs::Create()); }});
}
