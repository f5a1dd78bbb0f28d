#include "game/events/merge/screen/PropView.h"

#include "engine/core/Delegate.h"
#include "game/framework/pools/Effects.h"

#include <cmath>

COMPONENT(PropView)

namespace {

constexpr Color Pinned{0.72f, 0.72f, 0.78f};
constexpr float InBubble = 0.8f;

// Springs through these sizes, one after the other.
Sequence Wobble(Placed& body, std::initializer_list<float> scales, float seconds = 0.15f)
{
    Sequence wobble;
    for (float scale : scales)
        wobble.Append(body.ScaleTo(scale, seconds).Ease(Ease::InOutSine));
    return wobble;
}

} // namespace

void PropView::OnInit(Prop& newProp)
{
    prop = newProp;
    newProp.View = this;
    ShowBlocks();
}

void PropView::ShowBlocks()
{
    if (!prop)
        return;
    m_Body->SetActive(!prop->IsPetrified());
    if (m_Sprite)
        m_Sprite->SetColor(attachment && attachment->dims && prop->IsImmovable() ? Pinned : Color());
    m_Body->SetScale(prop->IsSilenced() && prop->AttachmentId() ? InBubble : 1);
}

// --- Its ways

void PropView::Place(Vec2 square)
{
    KillTweens();
    LeaveWindow(false);
    SetPosition(square);
}

void PropView::LeaveWindow(bool isOutside)
{
    for (Graphic* part : GetAllBelow<Graphic>(true))
        part->SetIgnoresClipping(isOutside);
}

void PropView::Enter(PropMovementState how, Vec2 from, Vec2 square)
{
    constexpr float JumpTime = 0.4f, FlyTime = 0.3f, Low = 96, High = 190;
    if (how == PropMovementState::Static)
        return Place(square);
    if (how == PropMovementState::Hide)
        return SetActive(false);
    Place(from);
    LeaveWindow(true);
    SetAsLastSibling();
    const Action land = [this] { Arrive(); };
    if (how == PropMovementState::Flying)
        way = MoveTo(square, FlyTime).OnComplete(land);
    else
        way = JumpTo(square, square.y < from.y ? High : Low, 1, JumpTime).OnComplete(land);
}

void PropView::Arrive()
{
    LeaveWindow(false);
    if (!prop || prop->IsSilenced())
        return;
    m_Body->KillTweens();
    Wobble(*m_Body, {0.8f, 1.05f, 1}).OwnedBy(this);
    Sparkle();
}

void PropView::Sparkle()
{
    if (prop && prop->IsAvailable())
        Effects::Show("FX_ItemGenerate", 1.3f, WorldPosition(), Parent());
}

void PropView::GlideTo(Vec2 square)
{
    constexpr float Time = 0.22f;
    KillTweens();
    ScaleTo(1, Time);
    way = MoveTo(square, Time).Ease(Ease::OutCubic).OnComplete([this] {
        LeaveWindow(false);
        m_Body->Land();
    });
}

void PropView::Lift()
{
    constexpr float Larger = 1.2f, Higher = 26, Time = 0.12f; // out from under the finger
    KillTweens();
    LeaveWindow(true);
    SetAsLastSibling();
    ScaleTo(Larger, Time).Ease(Ease::OutBack);
    m_Body->LocalMoveTo({0, Higher}, Time);
}

void PropView::Follow(Vec2 finger, float seconds)
{
    constexpr float Eagerness = 30; // how soon it is where the finger is, the same at any frame rate
    SetPosition(Mix(Position(), finger, 1 - std::exp(-Eagerness * seconds)));
}

void PropView::Leave(PropExit exit)
{
    constexpr float Time = 0.16f, Swollen = 1.3f;
    Forget();
    KillTweens();
    if (attachment && exit == PropExit::Burst)
        attachment->Destroy();
    m_Body->ScaleTo(exit == PropExit::PutAway ? 0 : Swollen, Time).Ease(Ease::InBack);
    ScaleTo(0, Time).Delay(exit == PropExit::PutAway ? 0 : Time / 2).OnComplete([this] { Destroy(); });
}

void PropView::OnGeneratedByMerge()
{
    m_Body->SetScale(0.9f);
    Wobble(*m_Body, {0.6f, 1.1f, 1}, 0.1f).OwnedBy(this);
}

// --- How it answers

void PropView::OnSelected()
{
    if (!prop || prop->IsPetrified())
        return;
    const bool isInBubble = attachment && prop->IsSilenced();
    Squeeze(*m_Body, isInBubble ? InBubble : 1);
    if (isInBubble)
        Squeeze(*attachment, 1);
    else if (attachment)
        attachment->OnSelected();
}

void PropView::Squeeze(Placed& part, float full)
{
    part.KillTweens();
    Wobble(part, {0.8f * full, 1.1f * full, 0.95f * full, 1.05f * full, full}).OwnedBy(this);
}

void PropView::Lean(Vec2 towards)
{
    constexpr float TurnPerUnit = 0.35f;
    m_Body->SetLocalPosition(towards);
    m_Body->SetRotation(-towards.x * TurnPerUnit);
}

void PropView::ShowMergeHintAnim(Vec2 direction)
{
    constexpr float Way = 10, Time = 0.15f, Larger = 1.1f;
    m_Body->KillTweens();
    m_Body->SetLocalPosition({});
    Sequence nudges;
    for (int i = 0; i < 2; ++i)
        nudges.Append(m_Body->LocalMoveTo(direction * Way, Time)).Append(m_Body->LocalMoveTo({}, Time));
    nudges.OwnedBy(this);
    Wobble(*this, {Larger, 1, Larger, 1}, Time).OwnedBy(this);
}

void PropView::ShowPunchAnim()
{
    m_Body->KillTweens();
    m_Body->SetScale(0.7f);
    Wobble(*m_Body, {1.1f, 0.95f, 1}).OwnedBy(this);
}

// --- What lies on it

void PropView::Cover(PropAttachment* newAttachment)
{
    attachment = newAttachment;
    if (newAttachment)
        newAttachment->OnInit(*prop);
    ShowBlocks();
}

void PropView::Uncover()
{
    PropAttachment* broken = attachment.Get();
    if (!broken)
        return;
    broken->SetParent(Parent()); // the prop may be gone before its pieces are
    broken->Break();
    attachment = nullptr;
    ShowBlocks();
    if (!prop || prop->IsPetrified())
        return;
    ShowPunchAnim();
    Sparkle();
}
