/*
 * Runs the screen of the hole: it turns taps into digs, shows what the rules report and decides
 * when the board may go deeper. A tap swings a pickaxe, its hit selects the clod in the rules, and
 * the results come back through the On... methods. A change restarts a short wait, after which
 * OnUpdate calls TryDescend, unless something is still being shown. Prizes are booked at once by
 * BeachPrizes while the bar follows at its own pace, so shownStage and shownProgress may lag
 * behind the record until FillBar has caught up.
 */
#include "engine/ui/Pointer.h"
#include "engine/ui/Slider.h"
#include "game/events/common/LadderChestRewardPanel.h"
#include "game/events/common/ShowPrizes.h"
#include "game/events/merge/beach/BeachPrizes.h"
#include "game/events/merge/beach/BeachProps.h"
#include "game/events/merge/beach/MergeBoard_BeachAdventure.h"
#include "game/events/merge/beach/MergeDigCelebrateMenu_BeachAdventure.h"
#include "game/events/merge/book/BookButton.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/events/merge/screen/NewPropMergedBoard.h"
#include "game/events/merge/screen/PointsTip.h"
#include "game/framework/Analytics.h"
#include "game/framework/language/LocalizationComponent.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/rewards/RewardManager.h"
#include "game/rewards/panels/ClimbBeanstalkChestRewardPanel.h"
#include "game/ui/FillList.h"
#include "game/ui/GameUIComponent.h"

// The hole in the beach. A tap on a clod digs, what comes out is merged, large gems fill the prizes above, and whenever
// little is left to dig the hole gets deeper.
class MergeMainMenu_BeachAdventure : public MergeMainMenuBase {
public:
    void OnInit(const Value& userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnClose() override;
    void OnHide() override;

    std::unique_ptr<Chessboard> MakeBoard(const MergeActivityBase& activity) override;
    bool TryHandleCloudClick(Square&) override { return IsSinking(); } // a pickaxe would hit where the ground was
    void OnPropTapped(Prop& prop, bool wasSelected) override;
    bool IsBusy() const override;
    bool ShowPropHint() override;
    void OnGuideBegun(int guideId) override;
    void OnGuideOver(int guideId) override;

    void OnPropStored(int propId, const Square& from) override;
    void OnPropFound(Prop& prop) override;
    void OnStageUpgrade(Prop& prop) override;
    void OnPropLeaves(Prop& prop, PropExit exit) override;
    void OnBoardScrolled(int layers) override;
    // A new change starts the wait anew, so a run of quick digs leads to one look at the depth,
    // after the last of them.
    void OnBoardChanged() override { untilNextStep = Calm; }
    void OnGreatPrize(Prop& prop, const std::vector<ItemData>& items) override;

private:
    // The cast holds because MakeBoard creates nothing but a BeachChessboard.
    BeachChessboard& Hole() const { return static_cast<BeachChessboard&>(Rules()); }
    bool IsSinking() const { return static_cast<MovingBoard&>(Board()).IsScrolling(); }
    std::vector<ClodProp_BeachAdventure*> Diggable() const;
    void Dig(Prop& clod);
    void OfferPickaxes();
    void ShowDiggable(bool isShown);
    void FlyGems(const GemProp_BeachAdventure& gem);
    Routine FillBar();
    Routine OpenChest(const DRMergeStageReward& stage);
    void ShowBar(int stage, int progress);

    static constexpr float Calm = 0.6f; // seconds, until a dig has been seen

    Ref<NewPropMergedBoard> m_NewFossilPropMergedBoard;
    Ref<MergeDigCelebrateMenu_BeachAdventure> m_MergeDigCelebrateMenu;
    Ref<BookButton> bookButton;
    Ref<PromptBox> m_LockPromptBox; // what opens a locked chest
    Ref<DelayButton> m_RewardStageButton;
    Ref<DelayButton> m_RewardStageChestButton;
    Ref<Text> m_RewardStageText;
    Ref<Slider> m_ProgressBarSlider;
    Ref<Text> Progress_Text;
    Ref<SceneObject> HasGems; // the guide to the prizes waits for it
    Ref<SceneObject> m_FlyGemHitPos;
    Ref<Particles> m_RewardStageHitEffect;
    Ref<SceneObject> m_RewardStageChest;
    Ref<Text> m_DeepText;
    Ref<SceneObject> m_DiggableEffects;
    Ref<Puppet> m_SmokeEffect;
    Ref<Puppet> m_StoneEffect;

    float untilNextStep = Calm; // 0: nothing has changed since the last one
    // Their boxes have not been taken yet, so they must be set against what EnergyBoxes() still
    // reports.
    int swinging = 0;           // pickaxes that have not hit yet
    // The bar may be behind BeachPrizes: what lies between is still to be filled by FillBar, or is
    // summed up by OnHide.
    int shownStage = 1;         // of the bar
    int shownProgress = 0;
    // Set from the first flying gem to the end of FillBar, so that no second routine runs beside
    // it.
    bool isFilling = false;

    FIELDS(MergeMainMenu_BeachAdventure, MergeMainMenuBase, m_NewFossilPropMergedBoard, m_MergeDigCelebrateMenu,
           bookButton, m_LockPromptBox, m_RewardStageButton, m_RewardStageChestButton, m_RewardStageText,
           m_ProgressBarSlider, Progress_Text, HasGems, m_FlyGemHitPos, m_RewardStageHitEffect, m_RewardStageChest,
           m_DeepText, m_DiggableEffects, m_SmokeEffect, m_StoneEffect)
};
FORM(MergeMainMenu_BeachAdventure)
COMPONENT(MergeBoard_BeachAdventure)

namespace {

// In whole thousands of metres, such as 2000 after a celebration at 2100.
constexpr PeriodNumber StageDepth{"BeachAdventureStageDepth"}; // that was celebrated last

class BeachDigMark : public Component {
    FIELDS(BeachDigMark, Component)
};
COMPONENT(BeachDigMark)

float PartOf(const DRMergeStageReward& stage, int progress)
{
    // A target of 0 would divide by zero, so at least 1 is taken.
    return static_cast<float>(progress) / static_cast<float>(std::max(1, stage.TargetNum));
}

} // namespace

void MergeMainMenu_BeachAdventure::OnInit(const Value& userData)
{
    MergeMainMenuBase::OnInit(userData);
    const BeachPrizes prizes(Activity().Tables());
    Hints().GoesRound = false;
    isFilling = false;
    untilNextStep = Calm;
    swinging = 0;
    m_Supply->m_TapInstead = [this] { OfferPickaxes(); };
    m_LockPromptBox->HidePromptBox();
    m_NewFossilPropMergedBoard->SetActive(false);
    m_NewFossilPropMergedBoard->hideAction = {};
    m_MergeDigCelebrateMenu->SetActive(false);
    m_SmokeEffect->SetActive(false);
    m_StoneEffect->SetActive(false);
    bookButton->Begin(*this);
    for (const Ref<DelayButton>& button : {m_RewardStageButton, m_RewardStageChestButton})
        button->OnInit([this] { GameManager::UI().ShowUIForm(Activity().NameOf("MergeStageRewardMenu")); });
    m_DeepText->SetFormat("{0}M", Hole().Metres());
    // Takes over the record without any filling, so OnHide will count just the prizes won since
    // the screen was opened.
    ShowBar(prizes.Stage(), prizes.Progress());
    ShowDiggable(false);
}

// Who left in the middle of the last clod finds new ground.
std::unique_ptr<Chessboard> MergeMainMenu_BeachAdventure::MakeBoard(const MergeActivityBase& activity)
{
    auto board = std::make_unique<BeachChessboard>(activity);
    board->Load();
    // With no clod left a descent brings four new rows, and these may hold none either, hence the
    // loop. If clods remain in the last two layers the board stays as it is, and OnUpdate does the
    // descent where it can be seen.
    while (board->GetTopClodLayer() == 0 && board->TryDescend()) {
    }
    return board;
}

void MergeMainMenu_BeachAdventure::OnUpdate(float elapseSeconds, float realElapseSeconds)
{
    MergeMainMenuBase::OnUpdate(elapseSeconds, realElapseSeconds);
    if (Pointer::Get().WentDown()) {
        m_LockPromptBox->HidePromptBox();
        ShowDiggable(false);
    }
    // The order of the tests matters: the time runs down only while nothing else is going on, and
    // the frame that brings it to 0 or below calls TryDescend once. After that the first test
    // fails until OnBoardChanged sets the wait again.
    if (untilNextStep > 0 && !IsBusy() && !Hints().IsPaused && (untilNextStep -= elapseSeconds) <= 0)
        Hole().TryDescend();
}

// Besides what the base waits for, this holds back the descent while the bar fills, the ground
// moves, or a find or a depth is celebrated.
bool MergeMainMenu_BeachAdventure::IsBusy() const
{
    return MergeMainMenuBase::IsBusy() || isFilling || IsSinking() || m_NewFossilPropMergedBoard->IsActive() ||
           m_MergeDigCelebrateMenu->IsActive();
}

void MergeMainMenu_BeachAdventure::OnClose()
{
    // The first close puts the new find away, the next one leaves the screen.
    if (m_NewFossilPropMergedBoard->IsActive())
        return m_NewFossilPropMergedBoard->Hide();
    MergeMainMenuBase::OnClose();
}

// Whoever leaves before the chest has opened sees on the map what was in it.
void MergeMainMenu_BeachAdventure::OnHide()
{
    MergeMainMenuBase::OnHide();
    if (!HasRules())
        return;
    const BeachPrizes prizes(Activity().Tables());
    std::vector<ItemData> unseen;
    // With stage 2 on the bar and 4 in the record, the prizes of 2 and 3 are shown. Fill raises
    // the stage only past rows that it has found, so Row has an answer for them.
    for (int stage = shownStage; stage < prizes.Stage(); ++stage)
        for (const ItemData& item : prizes.Row(stage)->Rewards())
            AddTo(unseen, item);
    if (!unseen.empty())
        RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel, unseen, {.isGiven = true});
}

// --- Digging

std::vector<ClodProp_BeachAdventure*> MergeMainMenu_BeachAdventure::Diggable() const
{
    std::vector<ClodProp_BeachAdventure*> clods;
    for (Prop* prop : Rules().GetProps())
        if (auto* clod = dynamic_cast<ClodProp_BeachAdventure*>(prop); clod && clod->CanBeDug())
            clods.push_back(clod);
    return clods;
}

void MergeMainMenu_BeachAdventure::OnPropTapped(Prop& prop, bool wasSelected)
{
    auto* clod = dynamic_cast<ClodProp_BeachAdventure*>(&prop);
    const auto* chest = dynamic_cast<const ChestProp_BeachAdventure*>(&prop);
    if (chest && chest->IsAvailable() && !chest->IsUnlock())
        m_LockPromptBox->ShowPromptBox(PromptBoxShowDirection::Up, Board().WorldPlaceOf(*prop.GetSquare()));
    if (!clod)
        return MergeMainMenuBase::OnPropTapped(prop, wasSelected);
    if (!clod->CanBeDug())
        return ShowWeakHint("Merge.Locked");
    // A box goes when its pickaxe hits. With two boxes and two pickaxes in the air a third tap
    // does nothing; the offer comes at a tap when none is left and none is swinging.
    if (MergeModel::EnergyBoxes() > swinging)
        Dig(*clod);
    else if (swinging == 0)
        OfferPickaxes();
}

void MergeMainMenu_BeachAdventure::OfferPickaxes()
{
    if (!MergeManager::IsOver())
        GameManager::UI().ShowUIForm(Activity().NameOf("MergeGetBoxMenu"));
}

// The pickaxe is used when it hits, so that nobody who leaves before has lost one.
void MergeMainMenu_BeachAdventure::Dig(Prop& clod)
{
    constexpr float UntilHit = 0.267f;
    constexpr int FirstDig = 42, SecondDig = 43;
    const Vec3 place = Board().WorldPlaceOf(*clod.GetSquare());
    Board().ShowEffect("MergePickaxe", place);
    ++swinging;
    // A second pickaxe may be on its way to a clod that the first one breaks, so the clod is held
    // by a Ref that is tested at the hit.
    After(UntilHit, [this, place, hit = Ref<Prop>(&clod)] {
        // Counted down before the return below; otherwise a pickaxe whose clod is gone would go on
        // holding back later taps.
        --swinging;
        if (!hit || !Board().IsThere())
            return;
        Board().ShowEffect("FX_Boxbreak_BeachAdventure", place);
        SoundExtension::PlayAudio("SFX_DigTreasure_Sand_Dredging");
        SoundExtension::PlayAudio("SFX_DigTreasure_Release_Item");
        // Here the clod's OnSelected takes the pickaxe, so the boxes are looked at only
        // afterwards.
        Rules().Select(*hit);
        if (MergeModel::EnergyBoxes() == 0) // whoever has used them all up need not be shown how
            for (int guide : {FirstDig, SecondDig})
                SeenGuides.Note(guide);
        RefreshSupply();
        Hints().Restart();
    });
}

void MergeMainMenu_BeachAdventure::OnGuideBegun(int guideId)
{
    constexpr int AboutClods = 41;
    ShowDiggable(guideId == AboutClods);
}

void MergeMainMenu_BeachAdventure::ShowDiggable(bool isShown)
{
    // The marks are laid out when they appear and not while they are shown, so whoever wants them
    // fresh has to hide them first.
    if (isShown == m_DiggableEffects->IsActive())
        return;
    m_DiggableEffects->SetActive(isShown);
    if (isShown)
        FillList(*m_DiggableEffects, Diggable(), [this](BeachDigMark& mark, const ClodProp_BeachAdventure* clod) {
            mark.SetWorldPosition(Board().WorldPlaceOf(*clod->GetSquare()));
        });
}

// As long as there are pickaxes, nothing is better than digging; then a chest and its key, and what gives something.
bool MergeMainMenu_BeachAdventure::ShowPropHint()
{
    const auto isLocked = [](const Prop& prop) {
        const auto* chest = dynamic_cast<const ChestProp_BeachAdventure*>(&prop);
        return chest && chest->IsAvailable() && !chest->IsUnlock();
    };
    const auto isKey = [](const Prop& prop) {
        return prop.IsAvailable() && dynamic_cast<const KeyProp_BeachAdventure*>(&prop);
    };
    if (MergeModel::EnergyBoxes() > 0) {
        ShowDiggable(true);
        return !Diggable().empty();
    }
    // A chest and a key are pointed out only together; keys without a locked chest lead to the
    // ordinary hints, a tap first and then a pair.
    const std::vector<Prop*> chests = Rules().GetProps(isLocked), keys = Rules().GetProps(isKey);
    if (chests.empty() || keys.empty())
        return Hints().ShowTap() || Hints().ShowNextPair();
    Hints().ShowPair(*chests.front(), *keys.front());
    return true;
}

// --- Deeper

void MergeMainMenu_BeachAdventure::OnBoardScrolled(int layers)
{
    constexpr int Each = 100, Celebrated = 1000;
    constexpr float Fade = 0.45f;
    MergeMainMenuBase::OnBoardScrolled(layers);
    m_LockPromptBox->HidePromptBox();
    // This is the new depth already, for TryDescend raises it before it tells. Layers is negative
    // there: when two rows lead to 1000 metres, the number runs from 800 to 1000.
    const int depth = Hole().Metres();
    const float time = MovingBoard::TimeEachRow * static_cast<float>(-layers);
    TweenNumber(static_cast<float>(depth + layers * Each), static_cast<float>(depth), time,
                [this](float metres) { m_DeepText->SetFormat("{0}M", static_cast<int>(metres)); });
    for (const Ref<Puppet>& effect : {m_SmokeEffect, m_StoneEffect}) {
        // A fade that still runs would switch the new smoke off at its end.
        effect->KillTweens();
        effect->SetActive(true);
        effect->SetAlpha(1);
        // The Ref is copied into the lambda, since the loop's list is gone by the time the fade
        // ends.
        effect->FadeTo(0, Fade).Delay(time).OnComplete([effect] { effect->SetActive(false); });
    }
    After(time + Fade, [this, depth] {
        // Whole thousands are compared: with 1000 on record 1900 is no news, but 2100 is. The
        // record is written only when the menu is shown.
        if (!IsActiveInTree() || depth / Celebrated <= StageDepth.Get() / Celebrated)
            return; // who has left meanwhile sees it with the next descent
        StageDepth.Set(depth / Celebrated * Celebrated);
        m_MergeDigCelebrateMenu->Show(depth);
    });
}

// --- New finds

void MergeMainMenu_BeachAdventure::OnStageUpgrade(Prop& prop)
{
    constexpr float UntilMerged = 0.45f;
    Analytics::Record("Merge_Task_Unlock", {{"stage", prop.Rank() - 1}});
    // Picture and id are taken now, as the find may have been merged or stored before the delay is
    // over.
    const std::string picture = prop.IsGreatPrize() ? Activity().GreatPicture() : Activity().PictureOf(prop.PropId());
    After(UntilMerged, [this, picture, propId = prop.PropId()] {
        m_NewFossilPropMergedBoard->ShowInTurn(
            picture, [this, propId] { bookButton->Receive(propId, m_NewFossilPropMergedBoard->WorldPosition()); });
    });
}

void MergeMainMenu_BeachAdventure::OnPropStored(int propId, const Square& from)
{
    MergeMainMenuBase::OnPropStored(propId, from);
    bookButton->Refresh();
}

// Fossils are presented when they are made, and green gems are nothing to make a fuss about.
void MergeMainMenu_BeachAdventure::OnPropFound(Prop& prop)
{
    constexpr int Fossils = 1, GreenGems = 7, Family = 10000;
    // The family stands above the last four digits of the id: 70004 belongs to family 7.
    const int family = prop.PropId() / Family;
    if (family == Fossils || family == GreenGems)
        bookButton->Refresh();
    else
        bookButton->Receive(prop);
}

void MergeMainMenu_BeachAdventure::OnGreatPrize(Prop& prop, const std::vector<ItemData>& items)
{
    const Vec3 place = Board().WorldPlaceOf(*prop.GetSquare());
    const auto leap = [place] { LadderChestRewardPanel::ComeFrom(place); };
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::MergeDigChestRewardPanel, items,
                                                 {.isGiven = true, .onCreatePanelSuccess = leap});
}

// --- The prizes above

void MergeMainMenu_BeachAdventure::OnGuideOver(int guideId)
{
    constexpr int AboutPrizes = 46;
    if (guideId == AboutPrizes)
        Analytics::Record("DigTreasure_Merge_Task_Unlock", {{"Stage", 0}});
}

void MergeMainMenu_BeachAdventure::OnPropLeaves(Prop& prop, PropExit exit)
{
    MergeMainMenuBase::OnPropLeaves(prop, exit);
    // A gem that was PutAway has filled nothing, so nothing flies for it.
    if (const auto* gem = dynamic_cast<GemProp_BeachAdventure*>(&prop); gem && exit == PropExit::Taken)
        FlyGems(*gem);
    else if (dynamic_cast<ClodProp_BeachAdventure*>(&prop) && exit == PropExit::Burst)
        Board().ShowEffect("Tile_Mining_Smkoe", Board().WorldPlaceOf(*prop.GetSquare()));
}

void MergeMainMenu_BeachAdventure::FlyGems(const GemProp_BeachAdventure& gem)
{
    constexpr int PointsEach = 10;
    constexpr float Time = 0.4f, Apart = 0.03f, Radius = 90;
    const Vec3 place = Board().WorldPlaceOf(*gem.GetSquare());
    const char* color = gem.PropId() / 10000 == 7 ? "Green" : gem.PropId() / 10000 == 8 ? "Red" : "Blue";
    // One piece for ten points: 3 fly for green, 5 for blue and 8 for red.
    for (int i = 0; i < gem.GetGemPointNum() / PointsEach; ++i) {
        SceneObject* flying = GameManager::Resource().InstantiateSync(
            std::string("MergeGameItemSlot_") + color + "_BeachAdventure", m_EffectRoot.Get());
        if (!flying)
            break;
        flying->SetWorldPosition(place);
        // The number itself serves as an angle in radians, which scatters the pieces, and the
        // minus before abs keeps them on one side: piece 0 goes by (90, 0), piece 1 by about (49,
        // -76).
        const float angle = static_cast<float>(i);
        Sequence()
            .Append(flying->MoveBy({Radius * std::cos(angle), -Radius * std::abs(std::sin(angle))}, 0.2f))
            .Wait(Apart * static_cast<float>(i))
            .Append(flying->WorldMoveTo(*m_FlyGemHitPos, Time).Ease(Ease::InOutQuart))
            .Then([this, flying] {
                flying->Destroy();
                m_FlyGemHitPos->Pop();
                m_RewardStageHitEffect->Play();
            })
            .OwnedBy(flying);
    }
    Board().ShowEffect("TargetCollectEffect", place);
    PointsTip::Show(*m_EffectRoot, gem.GetGemPointNum(), place);
    SoundExtension::PlayAudio("SFX_DigTreasure_Recycle_Gem");
    // A routine that already runs reads the new progress itself and needs no second start. The
    // flag is set here and not in FillBar, so that IsBusy holds at once.
    if (!std::exchange(isFilling, true))
        Start(FillBar());
}

// Stage by stage, up to where the record is; more gems may come meanwhile. The prizes are the player's already.
Routine MergeMainMenu_BeachAdventure::FillBar()
{
    constexpr float UntilThere = 0.7f, FillTime = 0.6f;
    const BeachPrizes prizes(Activity().Tables());
    // The first gem takes 0.2 + 0.4 seconds to arrive and the others follow 0.03 apart, so the bar
    // starts to move just after the first hit.
    co_await Seconds(UntilThere);
    while (const DRMergeStageReward* stage = prizes.Row(shownStage)) {
        // Say 20 of 50 are shown in stage 1 and the record has 10 in stage 2. First the bar runs
        // to 50 and the chest opens, then it starts again at 0 and runs to 10, and the third round
        // finds nothing new and ends.
        const bool isFull = shownStage < prizes.Stage();
        const int progress = isFull ? stage->TargetNum : prizes.Progress();
        if (!isFull && progress == shownProgress)
            break;
        SoundExtension::PlayAudio("SFX_DigTreasure_Progress");
        Progress_Text->SetFormat("{0}/{1}", progress, stage->TargetNum);
        co_await m_ProgressBarSlider->ValueTo(PartOf(*stage, progress), FillTime);
        if (!isFull) {
            ShowBar(shownStage, progress);
            // Goes round once more, since gems may have been added while the bar moved.
            continue;
        }
        co_await OpenChest(*stage);
        ShowBar(shownStage + 1, 0);
        // ShowBar has moved shownStage on, so this asks for the next stage. If there is none, the
        // last prize has just been opened, and the loop ends as well.
        if (!prizes.Row(shownStage))
            GameManager::UI().ShowUIForm(Activity().NameOf("MergeCompleteMenu"));
    }
    // There is no wait between the last look at the record and this line, so no gem can come in
    // unnoticed.
    isFilling = false;
}

// It leaps from the end of the bar.
Routine MergeMainMenu_BeachAdventure::OpenChest(const DRMergeStageReward& stage)
{
    SoundExtension::PlayAudio(SoundType::SFX_DigTreasure_Active_Reward_Show);
    // The panel may be created after this menu has gone, hence WhileAlive.
    const Action lend = WhileAlive(this, [this] {
        auto* panel = RewardManager::Instance().GetRewardPanel<ClimbBeanstalkChestRewardPanel>();
        if (!panel)
            return;
        panel->SetChestTypeAndPosition("01", m_RewardStageChest->WorldPosition(), 0.4f, 0.5f);
        // ShowBar brings the chest back with a leap when it finds it hidden.
        panel->SetOnShowCallback([this] { m_RewardStageChest->SetActive(false); });
    });
    co_await ShowPrizes(RewardPanelType::ClimbBeanstalkChestRewardPanel, stage.Rewards(),
                        {.autoGetReward = true,
                         .onCreatePanelSuccess = lend,
                         .autoGetRewardDelayTime = 0.6f,
                         .companion = MergeManager::HeroPicture()});
}

void MergeMainMenu_BeachAdventure::ShowBar(int stage, int progress)
{
    constexpr float PopTime = 0.4f;
    shownStage = stage;
    shownProgress = progress;
    const BeachPrizes prizes(Activity().Tables());
    const DRMergeStageReward* row = prizes.Row(stage);
    // Past the last stage the number stays: with ten stages, stage 11 still shows 10.
    m_RewardStageText->SetNumber(std::min(stage, prizes.Count()));
    // Has to be asked before SetActive below; a chest that is visible already does not leap again.
    if (row && !m_RewardStageChest->IsActive()) {
        m_RewardStageChest->SetScale(0);
        m_RewardStageChest->ScaleTo(1, PopTime).Ease(Ease::OutBack);
    }
    m_RewardStageChest->SetActive(row);
    HasGems->SetActive(stage > 1 || progress > 0);
    m_ProgressBarSlider->SetValue(row ? PartOf(*row, progress) : 1);
    if (row)
        Progress_Text->SetFormat("{0}/{1}", progress, row->TargetNum);
    else
        Progress_Text->SetText(GameManager::Localization().GetString("Story.Finished"));
}
