/*
 * Waits until the board has been calm for a second, then shows the first due guide of the table
 * and holds the player to it. Begin comes first, since everything else goes through the menu it
 * stores. Find fills the subject (light, props, control), and Show and its helpers read it from
 * there, so a Show needs a successful Find for the same guide just before it. Taps and the news
 * from the board lead to Finish, which notes the guide as seen and calls Rest; Rest alone clears
 * up without noting it.
 */
#include "game/events/merge/guides/MergeGuideMenu.h"

#include "engine/core/Format.h"
#include "engine/ui/Pointer.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/framework/Log.h"
#include "game/ui/GameUIComponent.h"

COMPONENT(MergeGuideMenu)

namespace {

// The smallest rectangle around both, with y growing upwards: {0, 0, 2, 2} and {3, 1, 2, 2} give
// {0, 0, 5, 3}.
Rect Union(const Rect& a, const Rect& b)
{
    const float left = std::min(a.x, b.x), bottom = std::min(a.y, b.y);
    return {left, bottom, std::max(a.Right(), b.Right()) - left, std::max(a.Top(), b.Top()) - bottom};
}

constexpr const char* Anywhere = "-";

bool IsAt(const Prop& prop, const std::string& place)
{
    // The place is compared as a prefix of "row/column", so "3/" takes in the whole of row 3.
    return place == Anywhere || Format("{0}/{1}", prop.GetSquare()->Row, prop.GetSquare()->Col).starts_with(place);
}

} // namespace

void MergeGuideMenu::Begin(MergeMainMenuBase& newMenu)
{
    menu = newMenu;
    listening = menu->Rules().Listen(*this);
    // Read once, because Speak moves him to either side and starts him far outside; a later Begin
    // would take such a place for his own.
    if (heroSide == 0)
        heroSide = std::abs(m_UncleTrans->Position().x);
    m_SkipButton->OnInit([this] { Finish(); });
    SetActive(false);
    untilNext = Calm;
}

void MergeGuideMenu::End()
{
    // Rest and not Finish, so that the guide is not noted as seen.
    Rest(); // who leaves meanwhile is told the next time
    listening = {};
}

void MergeGuideMenu::Update(float seconds)
{
    shownFor += seconds;
    // The light was measured for the old size, so the subject is looked up and shown afresh. If it
    // can no longer be found, the guide counts as seen.
    if (current && Size() != shownOn) // the phone was unfolded, and everything stands elsewhere
        return Find(*current) ? Show(*current) : Finish();
    const bool isCovered = GameManager::UI().IsHasFormInGroup(ToText(UIFormType::PopupUI)); // as by late rules
    if (current && Pointer::Get().WentUp() && !isCovered)
        OnTap(subject.light.Contains(Pointer::Get().World()));
    // At 0 or below the countdown stands still until OnBoardChanged or Rest sets it to Calm again,
    // so the table is not searched in each frame.
    if (current || untilNext <= 0)
        return;
    const bool isBusy = menu->IsBusy() || Pointer::Get().IsDown(); // a tap may lead away from the board
    // Being busy starts the whole second over: with 0.4 left, one busy frame puts it back to 1.
    untilNext = isBusy ? Calm : untilNext - seconds;
    if (untilNext <= 0)
        ShowNext();
}

// Whoever taps beside something that is only shown sees all the same what it does.
void MergeGuideMenu::OnTap(bool isInLight)
{
    const MergeGuideKind kind = current->Kind;
    if (kind == MergeGuideKind::Prop && isInLight && !menu->Rules().GetEmptySquare())
        return Finish(); // what it gives finds no room: the player knows how by now, and has to make some
    const bool isLook = kind == MergeGuideKind::Look || kind == MergeGuideKind::Talk;
    // A tap beside the light after 0.5 seconds is ignored, after 0.7 it counts. A tap in the light
    // counts at once.
    if (isLook && !isInLight && shownFor < UntilSeen)
        return;
    // Guides for a prop or a pair go on here, as they end with what happens on the board. One for
    // a button wants the tap in its light.
    if (!isLook && (kind != MergeGuideKind::Button || !isInLight))
        return;
    // First, so that the darkness and the paused hints are gone before the button acts. Rest
    // leaves the subject as it is, so the button can still be found afterwards.
    Finish();
    // A tap in the light is left to the button itself; clicking here too would press it twice.
    if (Button* button = ButtonInLight(); button && !isInLight && kind != MergeGuideKind::Talk)
        button->Click();
}

Button* MergeGuideMenu::ButtonInLight() const
{
    // Null when a prop is in the light, or a control that is no button.
    return subject.control ? subject.control->Get<Button>() : nullptr;
}

// --- What is due

void MergeGuideMenu::ShowNext()
{
    const int stage = MergeModel::Instance().Data.currentMaxMergeStage;
    // The order of the rows decides which guide comes first, and both ends of the stage range
    // count. Find is asked last because it overwrites the subject, which then belongs to the guide
    // that is returned.
    for (const DRMergeGuide& guide : menu->Activity().Tables().Get<DRMergeGuide>().Rows)
        if (guide.FromStage <= stage && stage <= guide.ToStage && !SeenGuides.Has(guide.Id) && Find(guide))
            return Show(guide);
}

bool MergeGuideMenu::Find(const DRMergeGuide& guide)
{
    // FindPair takes an empty prop to mean that no pair has been found yet, so nothing may be left
    // over from an earlier search.
    subject = {};
    const bool isTalk = guide.Kind == MergeGuideKind::Talk;
    if (isTalk && guide.PropId && !menu->Rules().GetProp(guide.PropId))
        return false; // nobody praises what has yet to be made
    switch (guide.Kind) {
    case MergeGuideKind::Button:
    case MergeGuideKind::Look:
    case MergeGuideKind::Talk:
        // Such a prop gives its light but is not kept in the subject. The guide therefore gets the
        // arrow instead of the finger, and does not end when the prop leaves. For Talk the prop is
        // a mere condition, and the light falls on the control.
        if (guide.PropId && !isTalk)
            return FindProp(guide);
        subject.control = menu->FindBelow(guide.Control);
        if (!subject.control || !subject.control->IsActiveInTree())
            return false;
        if (guide.Control == "m_StorageButton" && !menu->Rules().GetEmptySquare())
            return false; // a tap takes nothing out before there is room
        subject.light = subject.control->WorldBounds();
        return true;
    case MergeGuideKind::Prop:
        subject.prop = FindProp(guide);
        return static_cast<bool>(subject.prop);
    default:
        return FindPair(guide);
    }
}

// The first there is, or all that lie where the table says.
Prop* MergeGuideMenu::FindProp(const DRMergeGuide& guide)
{
    std::vector<Prop*> found = menu->Rules().GetProps([&guide](const Prop& prop) {
        return prop.PropId() == guide.PropId && prop.AttachmentId() == 0 && IsAt(prop, guide.Control);
    });
    if (found.empty())
        return nullptr;
    // One is enough when the place does not matter; the light around all of them could cover half
    // the board.
    if (guide.Control == Anywhere)
        found.resize(1);
    // The light starts from a real square, as a union with the empty rectangle would stretch it to
    // the origin.
    subject.light = menu->Board().WorldBoundsOf(*found.front()->GetSquare());
    for (const Prop* prop : found)
        subject.light = Union(subject.light, menu->Board().WorldBoundsOf(*prop->GetSquare()));
    return found.front();
}

// The nearest two, so that little else is in the light.
bool MergeGuideMenu::FindPair(const DRMergeGuide& guide)
{
    const MergeBoard& board = menu->Board();
    float least = 0;
    for (Prop* moved : menu->Rules().GetProps(guide.PropId))
        for (Prop* onto : menu->Rules().GetProps(guide.PropId, false)) {
            // Free wants a partner that cannot be moved, the other kinds of pairs one that can.
            if (!menu->Rules().CanMerge(*moved, *onto) || !IsAt(*moved, guide.Control) ||
                onto->IsImmovable() != (guide.Kind == MergeGuideKind::Free))
                continue;
            const float distance = (board.PlaceOf(*moved->GetSquare()) - board.PlaceOf(*onto->GetSquare())).Length();
            // The first pair is taken whatever its distance, and later ones have to be strictly
            // nearer: of the distances 2, 1 and 1, the second stays.
            if (subject.prop && distance >= least)
                continue;
            least = distance;
            subject = {.light =
                           Union(board.WorldBoundsOf(*moved->GetSquare()), board.WorldBoundsOf(*onto->GetSquare())),
                       .prop = moved,
                       .onto = onto};
        }
    return static_cast<bool>(subject.prop);
}

// --- Showing it

void MergeGuideMenu::Show(const DRMergeGuide& guide)
{
    constexpr float RoundSquares = 40, RoundControls = 100; // where the light fades; pictures stick out of buttons
    // Set before the helpers run, since LeadHand reads the kind from it.
    current = &guide;
    shownFor = 0;
    shownOn = Size();
    Log::Info("Start guide {0}", guide.Id);
    menu->OnGuideBegun(guide.Id);
    SetActive(true);
    const float margin = subject.control ? RoundControls : RoundSquares;
    // The margin is added to the whole size, so 40 leaves 20 on each side, scaled from the menu's
    // units to the world's.
    m_RaycastMask->OpenRectangle(subject.light.Center(), subject.light.Size() + WorldScale() * margin);
    m_RaycastMask->SetAlpha(0);
    m_RaycastMask->FadeTo(0.8f, 0.2f);
    PlaceSkipButton();
    LeadHand();
    m_PromptBox->SetText(guide.Words);
    m_Arrow->SetActive(false);
    // The finger belongs to props, the arrow to all else. ShowArrow turns the arrow on again when
    // it is needed.
    m_Finger->SetActive(static_cast<bool>(subject.prop));
    m_UncleTrans->SetActive(guide.Kind != MergeGuideKind::Talk);
    if (guide.Kind == MergeGuideKind::Talk)
        return Talk();
    Speak();
    subject.prop ? ShowFinger() : ShowArrow();
}

// On the right, unless it would cover what is in the light.
void MergeGuideMenu::PlaceSkipButton()
{
    const Vec2 place = m_SkipButton->Position();
    for (const float side : {1.0f, 0.0f}) {
        m_SkipButton->SetAnchors({side, 1}, {side, 1});
        // The sign is set anew each time, as an earlier guide may have left the button on the
        // other side: an x of -60 or 60 becomes -60 at the right edge and 60 at the left. If both
        // places overlap the light, it stays on the left.
        m_SkipButton->SetPosition({side > 0 ? -std::abs(place.x) : std::abs(place.x), place.y});
        if (!m_SkipButton->WorldBounds().Overlaps(subject.light))
            return;
    }
}

// Who is in the light speaks, and does not answer a tap at the same time.
void MergeGuideMenu::Talk()
{
    // Rest makes it answer again.
    if (Button* button = ButtonInLight())
        button->SetInteractable(false);
    m_PromptBox->ShowPromptBox(PromptBoxShowDirection::Down, subject.light.Center());
}

void MergeGuideMenu::LeadHand()
{
    menu->Hints().IsPaused = true;
    // Without a second prop the answer is no for every square, so nothing can be dropped while
    // such a guide is shown. Rest removes this rule and lets the hints go on.
    menu->Hand().MayDrop = [this](const Prop& prop, const Square& target) {
        return subject.onto && ((subject.prop == &prop && subject.onto->GetSquare() == &target) ||
                                (subject.onto == &prop && subject.prop->GetSquare() == &target)); // either way round
    };
    if (current->Kind == MergeGuideKind::Prop)
        menu->Board().SelectProp(subject.prop.Get()); // so that the first tap takes it
}

// He stands on the other side, above or below the light.
void MergeGuideMenu::Speak()
{
    constexpr float Away = 280, Mouth = 30, Outside = 700, Time = 0.4f;
    const Vec2 light = ToLocal(subject.light.Center());
    // Half the height of the light, in the menu's own units.
    const float half = ToLocal({0, subject.light.Top()}).y - light.y;
    // A light above the middle puts him below it, otherwise he stands above: with half = 50, a
    // light at 200 gives 200 - 50 - 280 = -130, and one at -100 gives 230.
    const float height = light.y + (light.y > 0 ? -half - Away : half + Away);
    const float side = light.x >= 0 ? -1.0f : 1.0f;
    m_UncleTrans->KillTweens();
    m_UncleTrans->SetScale(Vec3(-side, 1, 1));
    // With heroSide = 300 on the left he slides from -1000 to -300, and his words start at -270.
    m_UncleTrans->SetPosition({side * (heroSide + Outside), height});
    m_UncleTrans->MoveXTo(side * heroSide, Time).Ease(Ease::OutQuad);
    m_PromptBox->ShowPromptBox(side < 0 ? PromptBoxShowDirection::Right : PromptBoxShowDirection::Left,
                               ToWorld() * Vec2(side * (heroSide - Mouth), height));
}

void MergeGuideMenu::ShowFinger()
{
    const Vec3 from = menu->Board().WorldPlaceOf(*subject.prop->GetSquare());
    // A finger that still moves for an earlier showing would pull against the new one.
    StopRoutines();
    m_Finger->KillTweens();
    // With a single prop both ends are the same, and the finger presses on the spot.
    Start(MoveFinger(from, subject.onto ? menu->Board().WorldPlaceOf(*subject.onto->GetSquare()) : from));
}

Routine MergeGuideMenu::MoveFinger(Vec3 from, Vec3 to)
{
    constexpr float UntilPressed = 0.18f, Way = 1, Rest = 0.35f;
    // Runs until StopRoutines is called, by Rest or by the next ShowFinger. One round takes 0.18 +
    // 1 + 0.35 = 1.53 seconds.
    while (true) {
        m_Finger->SetWorldPosition(from);
        m_Finger->FadeTo(1, 0);
        m_FingerRigform->SetClip("02");
        co_await Seconds(UntilPressed);
        co_await m_Finger->WorldMoveTo(to, Way);
        m_Finger->FadeTo(0, Rest);
        co_await Seconds(Rest);
    }
}

// From above, or from below when there is no room.
void MergeGuideMenu::ShowArrow()
{
    constexpr float Highest = 450;
    // A light whose top reaches 450 or more gets the arrow at its lower edge, turned round.
    const bool isAbove = ToLocal({0, subject.light.Top()}).y < Highest;
    m_Arrow->SetWorldPosition(Vec3(subject.light.Center().x, isAbove ? subject.light.Top() : subject.light.Bottom()));
    m_Arrow->SetRotation(isAbove ? 0 : 180);
    m_Arrow->SetActive(true);
}

// --- What ends it

void MergeGuideMenu::OnPropsMerged(Prop&, Prop&, Prop&)
{
    // The subject outlives its guide, so current has to be asked as well. Which props were merged
    // need not be checked, since MayDrop lets only the shown pair through.
    if (current && subject.onto)
        Finish();
}

// Something has come out of it: that is how it works.
void MergeGuideMenu::OnPropCame(Prop&, const PropEntry& entry)
{
    if (current && subject.prop && entry.From == subject.prop->GetSquare())
        Finish();
}

void MergeGuideMenu::OnPropLeaves(Prop& prop, PropExit)
{
    if (current && subject.prop == &prop)
        Finish();
}

void MergeGuideMenu::Finish()
{
    // Before Rest, which forgets the current guide. When several events end the same guide, the
    // later calls find none and do nothing.
    if (current)
        SeenGuides.Note(current->Id);
    Rest();
}

void MergeGuideMenu::Rest()
{
    // Cleared first, so that whatever is called below already finds no guide running.
    const DRMergeGuide* guide = std::exchange(current, nullptr);
    if (!guide)
        return;
    if (Button* button = ButtonInLight(); button && guide->Kind == MergeGuideKind::Talk)
        button->SetInteractable(true);
    StopRoutines();
    m_PromptBox->HidePromptBox();
    SetActive(false);
    menu->Hand().MayDrop = nullptr;
    menu->Hints().IsPaused = false;
    menu->Hints().Restart();
    menu->OnGuideOver(guide->Id);
    // The next guide that is due can follow after another calm second.
    untilNext = Calm;
}
