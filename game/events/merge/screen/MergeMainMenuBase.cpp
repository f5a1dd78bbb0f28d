/*
 * Runs the screen around one merge board. OnInit checks the event, sets up the buttons and calls
 * Begin, which makes the rules, listens to them and hands them to board, supply and guides; End
 * takes that apart again. Each frame OnUpdate moves rules, hints and guides on, then closes what a
 * press has made out of date. Taps arrive through the hand and become calls on the rules; what
 * happens there comes back through the witness methods as lights, effects and sounds. Rules() and
 * Activity() dereference rules, so they may be used only between Begin and End.
 */
#include "game/events/merge/screen/MergeMainMenuBase.h"

#include "engine/ui/Pointer.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/merge/board/kinds/GeneratorProp.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/period/MergeEnding.h"
#include "game/events/merge/period/MergeEvents.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/events/merge/screen/MergeWeakHintMenu.h"
#include "game/events/merge/scrolling/screen/MovingBoard.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/rewards/RewardManager.h"
#include "game/rewards/slots/FillPromptBox.h"
#include "game/rewards/slots/RewardTip.h"
#include "game/ui/GameUIComponent.h"

FORM(MergeMainMenuBase)
ANSWER(MergeModel::IsBoardOpen, [] { return MergeMainMenuBase::Current() != nullptr; })

namespace {

// Kept outside the screen because it must outlast it: OnClose sets it, CountReturn takes one off,
// and IsUnwanted holds while something is left.
PerGame<int> returnsToSpare;

}

MergeMainMenuBase::MergeMainMenuBase() : hints(*this) {}

MergeMainMenuBase* MergeMainMenuBase::Current()
{
    // The name is asked for anew at each call, as it depends on the event. The cast leaves null as
    // null, so no form at all is a valid answer.
    return dynamic_cast<MergeMainMenuBase*>(
        GameManager::UI().GetUIForm(MergeManager::GetMergeMenuName("MergeMainMenu")));
}

bool MergeMainMenuBase::IsUnwanted()
{
    return returnsToSpare > 0;
}

void MergeMainMenuBase::CountReturn()
{
    // Stops at zero, so returns made while nothing is to spare do not shorten a later pause.
    returnsToSpare = std::max<int>(0, returnsToSpare - 1);
}

// --- Its life

void MergeMainMenuBase::OnInit(const Value& userData)
{
    // Begin dereferences CurActivity, so without an event it must not be reached.
    if (!MergeManager::CurActivity() || Current() != this) // another theme's things would lie on it
        throw std::logic_error("The event of this board does not run, or no longer.");
    isAnnounced = !!userData;
    MergeModel& model = MergeModel::Instance();
    model.Set(model.Data.IsHaveEnterActivity, true);
    // OnClose compares with this number to learn whether a box was used.
    boxesAtFirst = MergeModel::EnergyBoxes();
    m_CloseButton->OnInit([this] { OnClose(); });
    m_TipButton->OnInit([this] { OpenHowToPlay(); });
    m_Finger->SetActive(false);
    m_Timer->ShowTimeUntil(MergeManager::EndTime());
    m_Timer->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) { RefreshSupply(); })); // nothing more to be had
    selectedChestProp = nullptr;
    m_ChestPromptBox->HidePromptBox();
    m_BubbleOperationBox->Hide();
    Begin();
}

void MergeMainMenuBase::Begin()
{
    // First of all, since a theme's MakeBoard may also bring the m_MergeBoard that the next lines
    // use. The supply needs rules as well: its Begin refreshes at once and reads Activity().
    rules = MakeBoard(*MergeManager::CurActivity());
    listening = rules->Listen(*this);
    hand = m_MergeBoard->GetOrAdd<MergeHand>();
    // TryHandleCloudClick returns true when it has taken the press, and then the square must not
    // get it too; hence the negation.
    hand->MayPress = [this](Square& square) { return !TryHandleCloudClick(square); };
    hand->Tapped = [this](Prop& prop, bool wasSelected) { OnPropTapped(prop, wasSelected); };
    hand->Moved = [this] { hints.Restart(); };
    m_MergeBoard->Begin(*rules, *m_EffectRoot, *m_SelectedBox);
    m_MergeBoard->SelectProp(nullptr);
    if (m_Supply)
        m_Supply->Begin(*this);
    hints.Restart();
    if (m_GuideMenu)
        m_GuideMenu->Begin(*this);
}

// Also has to work when Begin was never reached, so whatever may be absent is checked. Listening
// stops before the board ends, so that nothing done while clearing up is reported to this screen.
// The rules go last, because the board was begun with a reference to them.
void MergeMainMenuBase::End()
{
    if (m_GuideMenu)
        m_GuideMenu->End();
    listening = {};
    if (m_Supply)
        m_Supply->End();
    if (m_MergeBoard) // none: it was missing
        m_MergeBoard->End();
    rules = nullptr;
}

void MergeMainMenuBase::SwitchBoard()
{
    // End has to come first: Begin replaces rules, and the old board would be destroyed while
    // m_MergeBoard still worked with it. Buttons and timer come from OnInit and are left as they
    // are.
    End();
    Begin();
}

std::unique_ptr<Chessboard> MergeMainMenuBase::MakeBoard(const MergeActivityBase& activity)
{
    auto board = std::make_unique<Chessboard>(activity, activity.BoardRow(), activity.BoardCol());
    board->Load();
    return board;
}

// Smaller than the screen, it would show its edges.
bool MergeMainMenuBase::PlayEntry(Action onFinished)
{
    constexpr float More = 0.03f, Time = 0.32f;
    // From a scale of 1 it swells to about 1.03 and back. onFinished goes to CenterForm alone, so
    // nothing waits for the swelling.
    if (swells && !isAnnounced)
        PunchScale({More, More, 0}, Time, 1, 0);
    return CenterForm::PlayEntry(std::move(onFinished));
}

void MergeMainMenuBase::OnShow()
{
    SoundExtension::PlayMusic(Activity().BgMusicName(), Activity().MusicVolume());
}

void MergeMainMenuBase::OnUpdate(float elapseSeconds, float)
{
    // Everything below dereferences rules, so the frame ends here.
    if (!rules) // its event has gone while another screen lay over it
        return GameManager::UI().HideUIForm(this);
    rules->Update(DateTime::Now());
    hints.Update(elapseSeconds);
    if (m_GuideMenu)
        m_GuideMenu->Update(elapseSeconds);
    // With the chest forgotten, the next tap on it shows its contents again instead of clicking
    // it.
    if (hand->IsHolding())
        selectedChestProp = nullptr;
    if (!Pointer::Get().WentDown()) // a tap anywhere else closes what was explained
        return;
    m_Finger->SetActive(false);
    m_ChestPromptBox->HidePromptBox();
    // A press on the chest itself keeps it remembered, although its box has just been hidden:
    // OnPropTapped can then tell that the contents were shown and clicks the chest. A press
    // elsewhere forgets it, so its next tap explains it anew.
    if (const Square* square = Board().GetSquareAt(Pointer::Get().World());
        !square || selectedChestProp != square->FilledProp)
        selectedChestProp = nullptr;
    // A press on something inside the bubble box must leave it open, or its buttons would vanish
    // under the finger.
    const SceneObject* under = Pointer::Get().Under(Pointer::Get().Screen());
    if (!under || !under->IsBelow(*m_BubbleOperationBox))
        m_BubbleOperationBox->Hide();
}

void MergeMainMenuBase::OnReset()
{
    // There is no hand before the first Begin.
    if (hand)
        hand->LetGo();
}

void MergeMainMenuBase::OnHide()
{
    // Does not ask Activity(), because OnUpdate also hides the screen when rules is null.
    SoundExtension::PlayMusic(GameManager::PlayerData().BGMusicName());
}

void MergeMainMenuBase::OnRelease()
{
    End();
}

// Whatever was being shown ended when another screen came over it: all of it begins as it is now.
void MergeMainMenuBase::OnReveal()
{
    // Released first, so that OnInit starts from nothing. The empty value makes isAnnounced false,
    // and boxesAtFirst is counted afresh from this moment.
    OnRelease();
    OnInit({});
}

void MergeMainMenuBase::OnClose()
{
    constexpr int Spared = 3; // this return counts, too
    // After the end the screen does not close itself here: MergeEnding::Begin takes over once the
    // rewards have been collected.
    if (MergeManager::IsOver()) {
        // What has not been seen yet comes first: there may be boxes in it.
        RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel,
                                                     {.onGetRewardComplete = MergeEnding::Begin});
        return;
    }
    const bool hasOpenedByItself =
        GameManager::Process().CurrentProcessName() == ToText(ProcessType::AutoShowMergeProcess);
    // Coming with 5 boxes and leaving with 5 or 6 sets the counter to 3. This return makes it 2,
    // the next two bring it to 0, and IsUnwanted is false again. Leaving with 4 means that a box
    // was used, and nothing is set. A reveal in between restarts the comparison.
    if (hasOpenedByItself && MergeModel::EnergyBoxes() >= boxesAtFirst)
        returnsToSpare = Spared;
    CenterForm::OnClose();
    GameManager::Event().Fire(nullptr, RefreshMergeEnergyBoxEventArgs::Create()); // the map counts them, too
    // A chest may not have had the time to open: what was in it is seen on the map.
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel);
    GameManager::Process().EndProcess(ProcessType::ShowMergeEndProcess); // it was over, but the clock was set right
}

bool MergeMainMenuBase::IsBusy() const
{
    // Prizes that are still loading count as shown, so no guide begins just before they appear.
    const bool showsPrizes = RewardManager::HasStage() || !RewardManager::Instance().CheckLoadComplete();
    return !IsAvailable() || hand->IsHolding() || showsPrizes ||
           GameManager::UI().IsHasFormInGroup(ToText(UIFormType::PopupUI));
}

// --- What the player does

void MergeMainMenuBase::OnPropTapped(Prop& prop, bool wasSelected)
{
    // Reads and forgets in one step; ShowContents remembers the chest again if it is explained
    // once more.
    const bool wasShown = std::exchange(selectedChestProp, nullptr) == &prop;
    // The order decides. A silenced prop with an attachment gets its box of choices first. A chest
    // shows its contents at the first tap and is clicked at the second, if it was both selected
    // and explained; an immovable one only ever shows them. A petrified chest is treated like
    // other props: select, then click.
    if (prop.IsSilenced() && prop.AttachmentId())
        m_BubbleOperationBox->Show(*this, prop, Board().WorldPlaceOf(*prop.GetSquare()));
    else if (prop.IsChest() && !prop.IsPetrified() && (prop.IsImmovable() || !(wasSelected && wasShown)))
        ShowContents(prop);
    else if (wasSelected)
        Click(prop);
    else
        Rules().Select(prop);
}

// What comes out of it can be heard.
void MergeMainMenuBase::Click(Prop& prop)
{
    // Asked before the click has had a chance to change the prop.
    if (prop.IsAvailable() && prop.WaitsForTap() && dynamic_cast<const GeneratorProp*>(&prop))
        SoundExtension::PlayAudio(SoundType::SFX_ClickGenerator);
    Rules().Click(prop);
}

void MergeMainMenuBase::ShowContents(Prop& chest)
{
    selectedChestProp = chest;
    ShowItems(*m_ChestPromptBox, PromptBoxShowDirection::Up, chest.Contents(),
              Board().WorldPlaceOf(*chest.GetSquare()));
}

void MergeMainMenuBase::OpenHowToPlay()
{
    GameManager::UI().ShowUIForm(Activity().NameOf("MergeHowToPlayMenu"));
}

void MergeMainMenuBase::WithdrawProp()
{
    // The square is looked for before anything is taken, so on a full board the prop stays in
    // storage.
    Square* square = Rules().GetEmptySquare();
    if (!square)
        return OnBoardIsFull();
    const Vec3 place = GetStoragePropGeneratePos();
    // An id of 0 means that nothing was stored.
    if (const int propId = MergeModel::Instance().TakeStoredProp())
        Rules().GenerateProp(propId, *square, {.How = PropMovementState::Bouncing, .Place = place});
    SoundExtension::PlayAudio(SoundType::SFX_ClickGenerator);
    RefreshSupply();
}

void MergeMainMenuBase::RefreshSupply()
{
    // MergeSupply::Refresh reads Activity(), which needs rules.
    if (m_Supply && rules) // a light may arrive when the board has been left
        m_Supply->Refresh();
}

Vec3 MergeMainMenuBase::GetSupplyPos() const
{
    // Without a supply this is just a default place, so a theme that has none needs its own
    // override; the same goes for GetStoragePropGeneratePos.
    return m_Supply ? m_Supply->BoxPlace() : Vec3();
}

Vec3 MergeMainMenuBase::GetStoragePropGeneratePos() const
{
    return m_Supply ? m_Supply->StoragePlace() : Vec3();
}

// --- What it shows

void MergeMainMenuBase::ShowWeakHint(const std::string& term)
{
    MergeWeakHintMenu::Show(term, m_MergeBoard->WorldPosition());
}

void MergeMainMenuBase::ShowItems(ItemPromptBox& box, PromptBoxShowDirection side, const std::vector<ItemData>& items,
                                  Vec3 place)
{
    FillPromptBox(box, items);
    box.ShowPromptBox(side, place);
}

void MergeMainMenuBase::ShowFingerAnim(Vec3 place)
{
    constexpr const char* InPassing = "01";
    m_Finger->SetWorldPosition(place);
    m_Finger->SetActive(true);
    // Plays once and hides itself; a press or a scrolling board hides it sooner.
    m_Finger->SetClip(InPassing, false, {.onComplete = [this] { m_Finger->SetActive(false); }});
}

void MergeMainMenuBase::ShowShiningFlyEffect(Vec3 from, Vec3 to, Action then, const std::string& picture)
{
    constexpr float Time = 0.5f;
    SceneObject* light = GameManager::Resource().InstantiateSync(
        picture.empty() ? "ShinningFlyEffect" : "MergeFlyItemSlot", m_EffectRoot.Get());
    // If the light cannot be made, what should follow still happens, and after the same time.
    if (!light)
        return (void)After(Time, std::move(then));
    if (!picture.empty())
        light->FindBelow("itemImage")->Get<Image>()->SetSprite(picture);
    light->SetWorldPosition(from);
    light->WorldMoveTo(to, Time).Ease(Ease::InOutSine).OnComplete([light, then = std::move(then)] {
        light->Destroy();
        if (then)
            then();
    });
}

// --- What happens on the board

void MergeMainMenuBase::OnPropLeaves(Prop& prop, PropExit)
{
    if (m_BubbleOperationBox->IsAbout(prop))
        m_BubbleOperationBox->Hide();
}

void MergeMainMenuBase::OnPropStored(int, const Square& from)
{
    // The supply is refreshed on arrival, so that its number grows when the light gets there.
    ShowShiningFlyEffect(m_MergeBoard->WorldPlaceOf(from), GetStoragePropGeneratePos(), [this] { RefreshSupply(); });
}

// It is seen until its row has come to the edge.
void MergeMainMenuBase::OnPropLeftBehind(Prop& prop, int rowsBefore, bool isStored)
{
    constexpr float UntilGone = 0.1f;
    // With two rows before it, it waits 0.1 seconds plus twice TimeEachRow. The view is captured
    // rather than the prop, which need not last that long; the view may have gone too, hence the
    // check.
    After(UntilGone + MovingBoard::TimeEachRow * static_cast<float>(rowsBefore), [this, isStored, view = prop.View] {
        if (!view)
            return;
        if (isStored)
            ShowShiningFlyEffect(view->WorldPosition(), GetStoragePropGeneratePos(), [this] { RefreshSupply(); });
        view->Leave(PropExit::PutAway);
    });
    if (prop.View)
        prop.View->Forget();
}

// What was said about a prop would stay behind.
void MergeMainMenuBase::OnBoardScrolled(int)
{
    m_Finger->SetActive(false);
    m_ChestPromptBox->HidePromptBox();
    m_BubbleOperationBox->Hide();
    selectedChestProp = nullptr;
}

void MergeMainMenuBase::OnLuckyFind(Prop& prop)
{
    constexpr float UntilLanded = 0.4f;
    // Place and effect name are taken now: within the delay the prop may move or merge.
    const Vec3 place = Board().WorldPlaceOf(*prop.GetSquare());
    After(UntilLanded, [this, place, effect = Activity().NameOf("FX_Lucky")] {
        Board().ShowEffect(effect, place);
        SoundExtension::PlayAudio("SFX_Generate_Lucky_Items");
    });
}

// Side by side above the square, and inside the board.
void MergeMainMenuBase::OnPaid(const Square& from, const std::vector<ItemData>& items)
{
    constexpr float Apart = 0.2f, Width = 0.2f; // seconds; world units
    SoundExtension::PlayAudio(SoundType::SFX_DecorationObjectFinished);
    const int count = static_cast<int>(items.size());
    // Half the distance between the outermost tips: three items give 0.2 * 2 / 2 = 0.2, a single
    // one 0. In a row from x = -1 to 1 the middle is then kept within -0.8 and 0.8, so a payment
    // at the right edge is centred on 0.8 and its last tip is at 1.
    const float outer = Width * static_cast<float>(count - 1) / 2;
    const float left = Board().WorldPlaceOf(*Rules().GetSquare(from.Row, 0)).x + outer;
    const float right = Board().WorldPlaceOf(*Rules().GetSquare(from.Row, Rules().Cols() - 1)).x - outer;
    Vec3 middle = Board().WorldPlaceOf(from);
    // Where a row is too narrow for all tips, the left limit wins.
    middle.x = std::max(left, std::min(middle.x, right));
    const std::vector<Vec3> places = AnviloUtility::GetAveragePosition(middle, {Width, 0}, count);
    // Each tip starts 0.2 seconds after the one before it.
    for (size_t i = 0; i < items.size(); ++i)
        RewardTip::Show(*this, "MergeRewardGetTip", items[i], places[i], 1, Apart * static_cast<float>(i));
}

void MergeMainMenuBase::OnGreatPrize(Prop&, const std::vector<ItemData>& items)
{
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::MergeChestRewardPanel, items,
                                                 {.isGiven = true, .companion = MergeManager::HeroPicture()});
}
