/*
 * Animates the parts of a form from a start state to the one they were found in. Add and
 * AddChildren fill items; Play turns these into entries that remember scale, position and alpha at
 * rest, puts them to their start, waits a few frames and then runs one sequence over all. Every
 * way out of a running entry leads through Complete, which restores the entries and calls the
 * finish action. Items stay for the next Play, entries last for one.
 */
#include "game/ui/UIEntryAnimator.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Pointer.h"

COMPONENT(UIEntryAnimator)

namespace {

Vec2 StartOffset(UIEntryType type, float distance)
{
    switch (type) {
    case UIEntryType::DropFromTop:
        return {0, distance};
    case UIEntryType::RiseFromBottom:
        return {0, -distance};
    case UIEntryType::SlideFromLeft:
        return {-distance, 0};
    case UIEntryType::SlideFromRight:
        return {distance, 0};
    default:
        return {};
    }
}

// Without a graphic the alpha is that of a Group on the target, which is added if there is none.
float AlphaOf(const Ref<Graphic>& graphic, SceneObject& target)
{
    return graphic ? graphic->Alpha() : target.GetOrAdd<Group>().Alpha();
}

void SetAlphaOf(const Ref<Graphic>& graphic, SceneObject& target, float alpha)
{
    graphic ? graphic->SetAlpha(alpha) : target.GetOrAdd<Group>().SetAlpha(alpha);
}

} // namespace

UIEntryAnimator& UIEntryAnimator::Add(SceneObject* target, UIEntryType type, float delay, float duration, float from,
                                      std::optional<::Ease> ease)
{
    if (target) {
        Item item;
        item.Target = target;
        item.Type = type;
        item.Delay = delay;
        item.Duration = duration;
        item.From = from;
        item.Ease = ease;
        items.push_back(item);
    }
    return *this;
}

UIEntryAnimator& UIEntryAnimator::AddChildren(SceneObject* parent, UIEntryType type, float delay, float stagger,
                                              float duration, int maxChildren)
{
    if (parent) {
        // The parent is not null here, so Add has surely pushed an item, and items.back() is the
        // new one.
        Add(parent, type, delay, duration);
        items.back().Children = true;
        items.back().Stagger = stagger;
        items.back().MaxChildren = maxChildren;
    }
    return *this;
}

UIEntryAnimator& UIEntryAnimator::Clear()
{
    // A running entry is ended first: its parts go to rest and its caller is told.
    Complete();
    items.clear();
    return *this;
}

void UIEntryAnimator::Capture(const Item& item)
{
    if (!item.Target)
        return;
    if (!item.Children) {
        Capture(item, *item.Target, item.Delay);
        return;
    }
    // Counts only the active children, so hidden ones leave no gap in time. With a delay of 0.1
    // and a stagger of 0.05 the third starts at 0.1 + 2 * 0.05 = 0.2. Those beyond MaxChildren are
    // not animated and stay as they are.
    int taken = 0;
    for (SceneObject* child : item.Target->Children())
        if (child->IsActive() && taken < item.MaxChildren)
            Capture(item, *child, item.Delay + item.Stagger * static_cast<float>(taken++));
}

void UIEntryAnimator::Capture(const Item& item, SceneObject& target, float delay)
{
    // Reads the state at rest, so it has to run before PutToStart touches the target. A negative
    // delay becomes 0.
    Entry entry{item, target, std::max(0.0f, delay), target.Scale(), target.Position(), 1};
    // One graphic cannot stand for several children; each fades through its own Group.
    if (item.Children)
        entry.item.FadedGraphic = nullptr;
    if (item.Type == UIEntryType::Fade)
        entry.alpha = AlphaOf(entry.item.FadedGraphic, target);
    entries.push_back(std::move(entry));
}

void UIEntryAnimator::PutToStart(const Entry& entry)
{
    // From is a part of the value at rest: a scale of 2 with From 0.5 starts at 1.
    if (entry.item.Type == UIEntryType::Pop)
        entry.target->SetScale(entry.scale * entry.item.From);
    else if (entry.item.Type == UIEntryType::Fade)
        SetAlphaOf(entry.item.FadedGraphic, *entry.target, entry.alpha * entry.item.From);
    else
        entry.target->SetPosition(entry.position + StartOffset(entry.item.Type, entry.item.Distance));
}

void UIEntryAnimator::Restore(const Entry& entry)
{
    if (!entry.target)
        return;
    if (entry.item.Type == UIEntryType::Pop)
        entry.target->SetScale(entry.scale);
    else if (entry.item.Type == UIEntryType::Fade)
        SetAlphaOf(entry.item.FadedGraphic, *entry.target, entry.alpha);
    else
        entry.target->SetPosition(entry.position);
}

Tween UIEntryAnimator::Arrive(const Entry& entry)
{
    const Item& item = entry.item;
    // Without an ease of its own, a part that pops or drops overshoots a little and swings back;
    // the others just slow down.
    bool swings = item.Type == UIEntryType::Pop || item.Type == UIEntryType::DropFromTop;
    ::Ease ease = item.Ease.value_or(swings ? ::Ease::OutBack : ::Ease::OutCubic);
    if (item.Type == UIEntryType::Pop)
        return entry.target->ScaleTo(entry.scale, item.Duration).Ease(ease);
    if (item.Type == UIEntryType::Fade)
        return (item.FadedGraphic ? item.FadedGraphic->FadeTo(entry.alpha, item.Duration)
                                  : entry.target->FadeTo(entry.alpha, item.Duration))
            .Ease(ease);
    return entry.target->MoveTo(entry.position, item.Duration).Ease(ease);
}

bool UIEntryAnimator::Play(const std::vector<Item>& extra, Action finished, bool allowRootFade)
{
    // The finish action of an entry still running is called here, before the new one begins.
    Complete();
    entries.clear();
    for (const Item& item : extra)
        Capture(item);
    for (const Item& item : items)
        Capture(item);
    rootFading = allowRootFade && fadeRoot;
    // Nothing has been put to its start yet, so there is nothing to restore. The finish action is
    // dropped uncalled: on false the caller has to go on by itself.
    if ((entries.empty() && !rootFading) || !IsRunning()) {
        entries.clear();
        return false;
    }
    if (rootFading) {
        rootGroup = GetOrAdd<Group>();
        // A root that is found as good as invisible is faded to 1; fading it to its own alpha
        // would leave the form unseen.
        rootAlpha = rootGroup->Alpha() > 0.01f ? rootGroup->Alpha() : 1;
        rootGroup->SetAlpha(0);
    }
    // A pass of its own, after all captures: a target listed twice would otherwise have its start
    // state taken for its rest.
    for (const Entry& entry : entries)
        PutToStart(entry);
    onFinished = std::move(finished);
    playing = true;
    warmup = Start(WarmUpAndStart());
    return true;
}

Routine UIEntryAnimator::WarmUpAndStart()
{
    for (int frame = 0; frame < WarmupFrames; ++frame)
        co_await NextFrame();
    StartSequence();
}

void UIEntryAnimator::StartSequence()
{
    Sequence arrival;
    if (rootFading && rootGroup)
        arrival.Insert(0, rootGroup->FadeTo(rootAlpha, fadeRootDuration));
    // A target may have gone during the warm-up frames. Each part is inserted at its own delay, so
    // they overlap instead of queueing.
    for (const Entry& entry : entries)
        if (entry.target)
            arrival.Insert(entry.delay, Arrive(entry));
    seq = arrival.Unscaled().LinkTo(&ThisObject());
    // Complete empties seq before it kills the tween, so the comparison fails and it is not
    // entered again from its own kill. Any other end of this sequence leads to Complete.
    seq.OnKill(WhileAlive(this, [this, ended = seq] {
        if (seq == ended)
            Complete();
    }));
}

void UIEntryAnimator::Complete()
{
    if (!playing)
        return;
    // Cleared first, so a call from within returns at once. The finish action comes last, when all
    // members are at rest, and may therefore call Play again.
    playing = false;
    warmup.Stop();
    std::exchange(seq, Tween()).Kill();
    for (const Entry& entry : std::exchange(entries, {}))
        Restore(entry);
    if (std::exchange(rootFading, false) && rootGroup)
        rootGroup->SetAlpha(rootAlpha);
    if (Action finished = std::exchange(onFinished, nullptr))
        finished();
}

void UIEntryAnimator::LateInFrame()
{
    // The sequence lives only after the warm-up, so a tap in those first frames does not skip the
    // entry.
    if (playing && skipOnClick && seq.IsAlive() && Pointer::Get().WentDown())
        Complete();
}
