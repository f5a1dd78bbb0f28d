/*
 * Runs the map's main form: its buttons, the event entrances in two side columns, its coming and
 * going, and the target for prizes that fly in. OnInit subscribes, registers and has the layouts
 * of new entrances prepared. CheckInitComplete has to be called again until it returns true, and
 * keeps its progress in arePicturesThere and entrancesBrought. OnShowInit sets the groups off
 * their places for OnShow to bring them in, and from then on OnUpdate fits the columns to the
 * banner. OnRelease gives up the registrations.
 */
#include "game/meta/map/MapTopPanelManager.h"

#include "engine/assets/PreparedLayouts.h"
#include "engine/core/Clock.h"
#include "engine/scene/BroughtLayouts.h"
#include "engine/scene/Layout.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/settings/MapSettingMenuPanel.h"
#include "game/flow/GameToMapRewardInterrupt.h"
#include "game/flow/ProcedureUtil.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/Log.h"
#include "game/framework/events/DownloadEventArgs.h"
#include "game/meta/map/MapGroups.h"
#include "game/meta/map/PunchBar.h"
#include "game/rewards/FlyReceivers.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>
#include <iterator>

FORM(MapTopPanelManager)

namespace {

// Where the groups come from.
constexpr Vec2 AboveScreen{0, 400}, RightOfScreen{300, 0}, LeftOfScreen{-300, 0}, BelowScreen{0, -800};

PlayerDataComponent& Player()
{
    return GameManager::PlayerData();
}

std::vector<std::string> OpenEntrances()
{
    std::vector<std::string> open;
    // A place without an isOpen test counts as open. BringEntrance goes by the same rule, so the
    // layouts prepared are those it will ask for.
    for (const auto& [order, name, place] : MapEntrance::All)
        if (!place.isOpen || place.isOpen())
            open.push_back(name);
    return open;
}

// What is open changes with time, so the function is handed over and not a list made at program
// start.
const Registration entrances = BringsLayouts<MapTopPanelManager>("MapTopPanelManager", OpenEntrances);

// It may have led to the themes.
void EndThemesGuide()
{
    GameManager::Process().EndProcess(ProcessType::ShowChangeBgGuide);
}

} // namespace

void MapTopPanelManager::OnInit(const Value& userData)
{
    SubscribeEvent(&MapTopPanelManager::RewardAdEarned);
    SubscribeEvent(&MapTopPanelManager::OnCommonEvent);
    SubscribeEvent(&MapTopPanelManager::OnDecorationAreaChange);
    SubscribeEvent(&MapTopPanelManager::StarNumRefresh);
    SubscribeEvent(DownloadSuccessEventArgs::EventId, [this](Object*, GameEventArgs&) { BringDownloadedEvents(); });
    receiver = FlyReceivers::RegisterItemFlyReceiver(*this);
    snap = GameToMapRewardInterrupt::RegisterSnap("Entrances", WhileAlive(this, [this] { SnapEntrances(); }));
    // Whoever opens the map may pass an Action as user data; otherwise an empty one stands in. It
    // runs before the level button is set up, so what it changes in the player's data is in time
    // for the number.
    AnviloUtility::InvokeSafely(userData.Or(Action()));
    levelBtn->Init();
    levelBtn->ShowRigform();
    BtnEvent();
    homeButtons->UpdateHelpBtn();
    ShowRedPoints();
    entrancesBrought = 0;
    // Both are reset before PrepareLayouts is called: if its callback came at once, a later reset
    // would undo it, and CheckInitComplete would wait for good.
    arePicturesThere = false;
    PrepareLayouts(NewEntrances(), WhileAlive(this, [this] { arePicturesThere = true; }));
    ShowBtnShinnyAnim(true);
}

// A map that is shown again has been there before some event began.
std::vector<std::string> MapTopPanelManager::NewEntrances() const
{
    std::vector<std::string> names = OpenEntrances();
    // With three events open and one of them already in a column, two names are left.
    std::erase_if(names, [this](const std::string& name) { return GetEntrance(name) != nullptr; });
    return names;
}

// An event whose pictures have just come has its button from now on.
void MapTopPanelManager::BringDownloadedEvents()
{
    if (!IsActiveInTree())
        return;
    if (std::vector<std::string> layouts = NewEntrances(); !layouts.empty())
        PrepareLayouts(std::move(layouts), WhileAlive(this, [this] {
                           // Asked a second time, as the map may have been hidden while the
                           // layouts were being prepared.
                           if (IsActiveInTree())
                               BringEntrances();
                       }));
}

// New ones come one a frame, behind what covers the map until then: a busy day has sixteen.
bool MapTopPanelManager::CheckInitComplete()
{
    if (!arePicturesThere)
        return false;
    // Counts through MapEntrance::All from 0. With three entrances dealt with, places 0 to 2 are
    // skipped and the loop goes on at 3.
    int place = 0;
    for (const auto& [order, name, entrance] : MapEntrance::All) {
        if (place++ < entrancesBrought)
            continue;
        // Raised before the attempt, so that an entrance that fails is not tried again on the next
        // call and cannot keep the map from being completed.
        ++entrancesBrought;
        bool isNew = false;
        Guarded(name, [&] { isNew = BringEntrance(name, entrance); });
        // Only a newly made entrance ends the call. Those that are closed, failed or there already
        // are passed in the same frame.
        if (isNew)
            return false;
    }
    return true;
}

void MapTopPanelManager::OnCommonEvent(const CommonEventArgs& e)
{
    switch (e.Type) {
    case CommonEventType::MapDisplayedAreaReady:
        return homeButtons->UpdateHelpBtn();
    case CommonEventType::RefreshUIBySyncData:
        homeButtons->UpdateHelpBtn(); // the place before may still be seen: nobody restores the new one in it
        return levelBtn->ForceRefresh();
    default:
        return;
    }
}

// An event may have paid them over the map.
void MapTopPanelManager::StarNumRefresh(const StarNumRefreshEventArgs&)
{
    if (IsActiveInTree())
        homeButtons->UpdateHelpBtn();
}

// --- Coming and going

void MapTopPanelManager::OnShowInit()
{
    // OnShow moves all four groups to the zero position and scales the button to 1, so without
    // these values there would be no way for them to go.
    TopTrans->SetPosition(AboveScreen);
    RightTrans->SetPosition(RightOfScreen);
    LeftTrans->SetPosition(LeftOfScreen);
    BottomTrans->SetPosition(BelowScreen);
    levelBtn->SetScale(0.4f);
    homeButtons->ShowInit();
}

void MapTopPanelManager::OnShow()
{
    // The next OnUpdate counts this down to -1 and fits the columns at once.
    framesUntilFit = 0; // once buttons with nothing to offer have gone, and before the columns are seen
    for (const Ref<SceneObject>& group : {TopTrans, BottomTrans})
        group->MoveTo({}, 0.4f).Ease(Ease::OutBack);
    for (const Ref<SceneObject>& group : {LeftTrans, RightTrans})
        group->MoveTo({}, 0.3f).Delay(0.15f).Ease(Ease::OutBack);
    levelBtn->ScaleTo(1, 0.5f).Ease(Ease::OutBack);
    levelBtn->RefreshLevelDisplay();
    homeButtons->Show();
    BtnEvent();
    ShowMapLayers(true);
}

void MapTopPanelManager::OnPause()
{
    for (MapEntrance* entrance : Entrances())
        entrance->OnPause();
}

void MapTopPanelManager::OnResume()
{
    for (MapEntrance* entrance : Entrances())
        entrance->OnResume();
}

void MapTopPanelManager::OnHide()
{
    // A move still under way would go on after the map has been hidden.
    for (const Ref<SceneObject>& part : {TopTrans, BottomTrans, LeftTrans, RightTrans})
        part->KillTweens();
    levelBtn->KillTweens();
    homeButtons->Rest();
    ShowMapLayers(false);
}

void MapTopPanelManager::OnRelease()
{
    // Emptying the two handles ends what OnInit registered, so prizes and interrupts no longer
    // come to this form.
    receiver = {};
    snap = {};
    ShowBtnShinnyAnim(false);
    CenterMaskObj->SetActive(false);
}

// The banner comes back when a screen closes: columns that followed a moment later would move under the finger.
void MapTopPanelManager::OnUpdate(float, float)
{
    constexpr int FramesBetweenFits = 60;
    const float banner = AboveBanner->Position().y;
    // A banner that has moved is followed in the same frame. Otherwise a fit every 60 frames is
    // enough to notice entrances that have come or gone.
    if (--framesUntilFit > 0 && banner == fittedBanner)
        return;
    framesUntilFit = FramesBetweenFits;
    fittedBanner = banner;
    FitColumns();
}

// --- The events at both sides

SceneObject* MapTopPanelManager::GetEntrance(const std::string& name) const
{
    // The left column is searched first; null means that neither has it.
    SceneObject* left = Left_Root->Find(name);
    return left ? left : Right_Root->Find(name);
}

std::vector<MapEntrance*> MapTopPanelManager::Entrances() const
{
    std::vector<MapEntrance*> entrances = Left_Root->GetAllBelow<MapEntrance>(true);
    std::ranges::copy(Right_Root->GetAllBelow<MapEntrance>(true), std::back_inserter(entrances));
    return entrances;
}

// One that fails is missing, and the map is there all the same. Those that stay may have news.
void MapTopPanelManager::BringEntrances()
{
    for (const auto& [order, name, place] : MapEntrance::All)
        Guarded(name, [&] {
            // BringEntrance returns true for an entrance it has just made, which needs no
            // OnResume. It returns false both for one that was there and for one that is closed,
            // so the search may find nothing.
            if (MapEntrance* old = BringEntrance(name, place) ? nullptr : MapEntrance::Find(name))
                old->OnResume();
        });
}

// Only what is open is there at all: most events sleep most of the time.
bool MapTopPanelManager::BringEntrance(const std::string& name, const MapEntrance::Place& place)
{
    SceneObject* entrance = GetEntrance(name);
    // An event that has ended since the last call loses its entrance here.
    if (place.isOpen && !place.isOpen()) {
        if (entrance)
            entrance->Destroy();
        return false;
    }
    const bool isNew = !entrance;
    if (isNew) {
        entrance = &Instantiate(name, place.side == MapEntrance::Left ? &*Left_Root : &*Right_Root);
        if (auto* form = entrance->Get<UIForm>())
            Adopt(*form);
    }
    // Old entrances are moved to the end as well. As the callers go through MapEntrance::All in
    // its order, each column ends up in that order, even when a new entrance belongs between two
    // old ones.
    entrance->SetAsLastSibling();
    return isNew;
}

// With many events the columns get smaller, both alike, so that they end above the buttons at the bottom, which the
// banner lifts.
void MapTopPanelManager::FitColumns()
{
    constexpr float HeightForSix = 1750, HeightOfSix = 1092;
    // A column 1750 high with the banner at 0 has a room of 1, and a banner at 109.2 takes a tenth
    // of that away. Eight entrances are then scaled to 6 * 0.9 / 8 = 0.675.
    const float room = Left_Root->Size().y / HeightForSix - AboveBanner->Position().y / HeightOfSix;
    // Up to six entrances leave the scale at 1, however little room there is. Beyond that the
    // fuller column decides for both.
    float scale = 1;
    for (const Ref<SceneObject>& column : {Left_Root, Right_Root}) {
        // Hidden children are not counted.
        const auto shown =
            std::ranges::count_if(column->Children(), [](SceneObject* each) { return each->IsActive(); });
        if (shown > 6)
            scale = std::min(scale, 6 * room / static_cast<float>(shown));
    }
    Left_Root->SetScale(scale);
    Right_Root->SetScale(scale);
}

void MapTopPanelManager::SnapEntrances()
{
    // Each entrance is guarded by itself, so that one that fails does not keep the others from
    // being brought to their final state.
    for (MapEntrance* entrance : Entrances())
        if (entrance->IsActiveInTree())
            Guarded(entrance->Name(), [entrance] { entrance->SnapAfterInterrupt(); });
}

// --- Prizes that fly in

Vec3 MapTopPanelManager::GetItemTargetPos(const TotalItemData& type) const
{
    // Hammers fly to the town's entrance if it is on the map. Everything else, and hammers without
    // a town, goes to the level button.
    const SceneObject* town =
        type == TotalItemData::ChristmasHammer ? GetEntrance("ChristmasSmallTownEntrance") : nullptr;
    return town ? town->WorldPosition() : levelBtn->WorldPosition();
}

void MapTopPanelManager::OnFlyHit(const TotalItemData&)
{
    PunchBar(*levelBtn, nullptr);
}

void MapTopPanelManager::OnFlyEnd(const TotalItemData& type)
{
    // The end of a flight repeats the punch of a hit and adds the effect and a short vibration;
    // hammers get none of these.
    if (type == TotalItemData::ChristmasHammer)
        return;
    OnFlyHit(type);
    levelBtn->PlayLevelBtnEffect();
    AnviloUtility::PlayerVibrator(EVibatorType::Short);
}

// --- Buttons

DelayButton& MapTopPanelManager::NextStep() const
{
    return homeButtons->HasNewStory() ? homeButtons->NewStoryBtn() : levelBtn->LevelBtn();
}

void MapTopPanelManager::BtnEvent()
{
    levelBtn->SetLevelBtnEvent([this] { StartLevel(); });
    homeButtons->Init();
    Setting_Btn->OnInit([this] { OpenSettings(); });
    ChangeBG_Btn->OnInit([this] { OpenThemes(); });
    DaliyGift_Btn->SetActive(false); // offered elsewhere by now
    DaliyGift_Btn->OnInit([] { GameManager::UI().ShowUIForm("DaliyGiftPanel"); });
}

void MapTopPanelManager::StartLevel()
{
    const GameUIComponent& ui = GameManager::UI();
    // An open popup, a reward stage or a form that is still on its way each stop the start. The
    // tap is dropped and not kept for later.
    const bool hasJustCome = ui.IsHasFormInGroup(ToText(UIFormType::PopupUI)) || RewardManager::HasStage();
    if (hasJustCome || ui.IsAnythingComing())
        return; // it would flash up, and go with the map
    Analytics::Record("Level_Start", {{"Level", Player().NowLevel()}});
    ProcedureUtil::ProcedureMapToGame();
}

void MapTopPanelManager::OpenSettings()
{
    // Has to come before ShowRedPoints, which reads the flag back from the player's data.
    Player().SetIsShowSettingRedPoint(false);
    ShowRedPoints();
    GameManager::UI().ShowUIForm<MapSettingMenuPanel>();
}

void MapTopPanelManager::OpenThemes()
{
    Player().SetIsClickChangeBGBtn(true);
    // EndThemesGuide is handed over here and again as the hide action in ThemesAreSeen, so that
    // the guide's process also ends when the themes are closed.
    GameManager::UI().ShowUIForm("ChangeImagePanel",
                                 WhileAlive(this, [this](UIForm& themes) { ThemesAreSeen(themes); }), EndThemesGuide);
}

void MapTopPanelManager::ThemesAreSeen(UIForm& themes)
{
    themes.SetHideAction(EndThemesGuide);
    // The red points are cleared here and not at the tap, so they stay if the themes do not come
    // up.
    Player().RemoveShowBGRedPoint();
    Player().SetIsShowChangeImageRedPoint(false);
    ShowRedPoints();
}

void MapTopPanelManager::ShowRedPoints()
{
    constexpr int ThemesFrom = 5;
    const bool hasThemes = Player().NowLevel() >= ThemesFrom;
    ChangeBG_Btn->SetActive(hasThemes);
    // Only the first of the two reasons depends on the level; IsShowBGRedPoint lights the point by
    // itself.
    changeImgRedPoint->SetActive((hasThemes && Player().IsShowChangeImageRedPoint()) || Player().IsShowBGRedPoint());
    SettingRedPoint_Obj->SetActive(Player().IsShowSettingRedPoint());
}

// A film that was offered here for coins.
void MapTopPanelManager::RewardAdEarned(const RewardAdEarnedRewardEventArgs& e)
{
    // The event carries the name of its button as user data. Without any, an empty string is
    // compared, and the coins are not given.
    if (e.UserData.Or(std::string()) != "DaliyWatchAds_Btn")
        return;
    Analytics::Record("Shop_Ad_Coin_Sucess");
    Player().RecordDaliyWatchAdsByToday();
    BtnEvent();
    RewardManager::Instance().AddNeedGetReward(TotalItemData::Coin, 100);
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel);
}

void MapTopPanelManager::DelayActiveBtn()
{
    SetBtnActive(false);
    After(1, [this] { SetBtnActive(true); });
}

void MapTopPanelManager::SetBtnActive(bool isActive)
{
    for (const Ref<DelayButton>& button : {Setting_Btn, ChangeBG_Btn, DaliyGift_Btn})
        button->SetInteractable(isActive);
    for (MapEntrance* entrance : Entrances())
        entrance->SetInteractable(isActive);
    homeButtons->SetInteractable(isActive);
    levelBtn->LevelBtn().SetInteractable(isActive);
    // While the buttons are locked the mask is up as well, unless AllowInterrupt is set. Unlocking
    // always takes it down.
    CenterMaskObj->SetActive(!isActive && !GameToMapRewardInterrupt::AllowInterrupt);
    Log::Info("CenterMaskObj:{0}:::{1}", Clock::Get().Time(), CenterMaskObj->IsActive());
}

void MapTopPanelManager::ShowBtnShinnyAnim(bool isShow)
{
    // Without this a second call would leave two sequences switching the same object. The objects
    // are turned off as well, since the old one may have stopped while its object was on.
    shine.Kill();
    for (const Ref<SceneObject>& each : Btn_ShinnyAnims)
        each->SetActive(false);
    if (!isShow)
        return;
    const Ref<SceneObject> blinking = Btn_ShinnyAnims.at(1);
    // One round takes 6.5 seconds: 1 off, 3.5 on and 2 off, so that 3 seconds lie between two
    // showings.
    shine = Sequence()
                .Wait(1)
                .Then([blinking] { blinking->SetActive(true); })
                .Wait(3.5f)
                .Then([blinking] { blinking->SetActive(false); })
                .Wait(2)
                .Loops(-1)
                .LinkTo(&*blinking);
}
