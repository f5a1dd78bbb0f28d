/*
 * Moves Content behind its parent's rectangle, in the parent's coordinates throughout. Drags and
 * the wheel move it through Pull, which holds back at the ends; ScrollTo and ShowChild go through
 * SetNormalizedPosition. LateInFrame then measures the speed of a drag or, once it is let go,
 * glides on and springs back, with Axis doing the sums for each direction. Whoever moved the
 * content, TellWhenMoved notices by comparing rectangles and calls Scrolled.
 */
#include "engine/ui/ScrollView.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/LayoutGroup.h"

COMPONENT(ScrollView)

namespace {

constexpr float WheelStep = 120;
constexpr float SlowestSpeed = 8; // units a second; below it a glide is over

// One axis of the content and of the window it is seen through.
struct Axis {
    float contentStart, contentLength, windowStart, windowLength;
    float pivot; // where content that is too short for the window stands

    float Room() const { return std::max(contentLength - windowLength, 0.0f); }

    // What the content must move by to leave no gap at an end.
    float Correction() const
    {
        // Content of 60 in a window of 100 with pivot 1 stands at 40.
        if (contentLength <= windowLength)
            return windowStart + (windowLength - contentLength) * pivot - contentStart;
        if (contentStart > windowStart)
            return windowStart - contentStart;
        // Content of 300 at -250 ends at 50; in a window from 0 to 100 it must move by 50.
        return std::max(windowStart + windowLength - contentStart - contentLength, 0.0f);
    }

    float Normalized(float fitting) const
    {
        // Content at -50 in a window from 0, with 200 of room, gives 0.25. Content that fits has
        // no position of its own, so the caller names one.
        return Room() > 0 ? std::clamp((windowStart - contentStart) / Room(), 0.0f, 1.0f) : fitting;
    }
};

Axis AxisX(const Rect& content, const Rect& window, Vec2 pivot)
{
    return {content.x, content.width, window.x, window.width, pivot.x};
}

Axis AxisY(const Rect& content, const Rect& window, Vec2 pivot)
{
    return {content.y, content.height, window.y, window.height, pivot.y};
}

// Beyond an end the content follows the finger less and less.
float Resisted(float beyond, float windowLength)
{
    float pulled = std::abs(beyond) * 0.55f;
    // Comes near windowLength but never reaches it: 100 beyond in a window of 400 leaves about 48.
    return std::copysign(pulled * windowLength / (pulled + windowLength), beyond);
}

// A critically damped spring: back as fast as it can be without swinging past the end.
float SpringStep(float distance, float& speed, float time, float seconds)
{
    // GlideStep calls this only with an elasticity above 0, so time is no zero here.
    float omega = 2 / time;
    float x = omega * seconds;
    // Close to exp(-x). In a very long frame it goes to 0 and the step to the whole distance, so
    // the spring does not blow up.
    float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    float pull = (speed - omega * distance) * seconds;
    speed = (speed - omega * pull) * decay;
    return distance - (distance - pull) * decay;
}

// Moves one axis on by a frame and answers how far.
float GlideStep(const Axis& axis, float& speed, float elasticity, float deceleration, float seconds)
{
    float correction = axis.Correction();
    // Farther out than half a unit the spring pulls; the small rest is closed in one step below,
    // once the speed is low.
    if (elasticity > 0 && std::abs(correction) > 0.5f)
        return SpringStep(correction, speed, elasticity, seconds);
    // A hard end corrects at once. At a soft end a fast glide passes on, and the spring catches it
    // in a later frame.
    if (correction != 0 && (elasticity <= 0 || std::abs(speed) < SlowestSpeed)) {
        speed = 0;
        return correction;
    }
    // deceleration is the part of the speed left after a second, whatever the frame rate: 0.25
    // leaves half after 0.5 seconds.
    speed *= std::pow(deceleration, seconds);
    if (std::abs(speed) < SlowestSpeed)
        speed = 0;
    Axis moved = axis;
    moved.contentStart += speed * seconds;
    // With a hard end the step is cut so that it stops there: content 5 short of the end and a
    // step of 20 moves by 5.
    return speed * seconds + (elasticity <= 0 ? moved.Correction() : 0);
}

} // namespace

void ScrollView::WhenCreated()
{
    if (!Content && !Children().empty())
        Content = Children().front();
    // The other methods use Content without asking, so the view does not run without it.
    if (!Content) {
        LogError(Path() + ": a scroll view needs something below it that it can move");
        return SetEnabled(false);
    }
    lastContent = ContentRect();
    lastWindow = Window();
}

void ScrollView::WhenDisabled()
{
    isDragged = false;
    Stop();
}

Rect ScrollView::Window() const
{
    return Content->Parent()->LocalRect();
}

Rect ScrollView::ContentRect() const
{
    Rect rect = Content->LocalRect();
    Vec2 scale = Content->Scale().XY();
    // Scaled by hand, to be comparable with Window, which is in the same parent's coordinates.
    Vec2 corner = Content->LocalPosition().XY() + rect.Min() * scale;
    return {corner.x, corner.y, rect.width * scale.x, rect.height * scale.y};
}

void ScrollView::MoveContent(Vec2 distance)
{
    if (distance != Vec2())
        Content->SetLocalPosition(Content->LocalPosition() + distance);
}

Vec2 ScrollView::AlongAxes(Vec2 distance) const
{
    return {isHorizontal ? distance.x : 0, isVertical ? distance.y : 0};
}

// Follows a finger or a wheel; at a soft end only in part.
void ScrollView::Pull(Vec2 distance)
{
    MoveContent(AlongAxes(distance));
    Rect content = ContentRect();
    Rect window = Window();
    auto resistance = [this](const Axis& axis) {
        float correction = axis.Correction();
        // The content has already moved the whole way; this takes back all but the resisted part.
        // At 100 too far with a window of 400 it returns about 52.
        return elasticity > 0 ? correction - Resisted(correction, axis.windowLength) : correction;
    };
    MoveContent(AlongAxes(
        {resistance(AxisX(content, window, Content->Pivot())), resistance(AxisY(content, window, Content->Pivot()))}));
}

// Whoever fills a list and scrolls it in the same breath expects the new rows to count.
void ScrollView::SettleLayout() const
{
    if (LayoutGroup* group = Content->Get<LayoutGroup>())
        group->RebuildIfChanged();
}

Vec2 ScrollView::NormalizedPosition() const
{
    Rect content = ContentRect();
    Rect window = Window();
    // Content that fits counts as being at the left and at the top; y runs upwards, so 1 is the
    // top.
    return {AxisX(content, window, {}).Normalized(0), AxisY(content, window, {}).Normalized(1)};
}

void ScrollView::SetNormalizedPosition(Vec2 position)
{
    SettleLayout();
    // Only the speed is dropped, not the motion: the tween of ScrollTo comes through here at each
    // step and would end itself.
    velocity = {};
    Rect content = ContentRect();
    Rect window = Window();
    Axis x = AxisX(content, window, Content->Pivot());
    Axis y = AxisY(content, window, Content->Pivot());
    MoveContent({x.Room() > 0 ? window.x - x.Room() * position.x - content.x : x.Correction(),
                 y.Room() > 0 ? window.y - y.Room() * position.y - content.y : y.Correction()});
}

Tween ScrollView::ScrollTo(Vec2 normalizedPosition, float seconds)
{
    SettleLayout();
    Stop();
    // Read after the layout has settled, since new rows change what a normalized position means.
    Vec2 start = NormalizedPosition();
    motion = TweenValue(
        this, [] { return 0.0f; },
        [this, start, normalizedPosition](float part) { SetNormalizedPosition(Mix(start, normalizedPosition, part)); },
        1, seconds);
    return motion;
}

void ScrollView::ShowChild(const Placed& child, float seconds)
{
    SettleLayout();
    Rect window = Window();
    Rect wanted = Content->Parent()->ToWorld().Inverse().Bounds(child.WorldBounds());
    auto missing = [](float start, float end, float windowStart, float windowEnd) {
        // A child longer than the window is shown from its start, which for y is the lower end.
        if (start < windowStart || end - start > windowEnd - windowStart)
            return windowStart - start;
        // In a window from 0 to 100, a child from 120 to 150 gives -50; one that is wholly visible
        // gives 0.
        return std::min(windowEnd - end, 0.0f);
    };
    Vec2 distance{missing(wanted.x, wanted.Right(), window.x, window.Right()),
                  missing(wanted.y, wanted.Top(), window.y, window.Top())};
    Rect content = ContentRect();
    auto normalized = [](float start, float room) { return room > 0 ? std::clamp(start / room, 0.0f, 1.0f) : 0.0f; };
    // The position after moving by distance: content of 300 at 0, window of 100 and distance -50
    // give 50 / 200 = 0.25.
    Vec2 target{normalized(window.x - content.x - distance.x, content.width - window.width),
                normalized(window.y - content.y - distance.y, content.height - window.height)};
    if (seconds > 0)
        ScrollTo(target, seconds);
    else
        SetNormalizedPosition(target);
}

void ScrollView::Stop()
{
    velocity = {};
    isGliding = false;
    motion.Kill();
}

void ScrollView::SetEnabledAxes(bool horizontal, bool vertical)
{
    isHorizontal = horizontal;
    isVertical = vertical;
}

void ScrollView::PointerDownWithin(const PointerEvent&)
{
    // isGliding is left alone, so content caught beyond an end still springs back.
    velocity = {};
    motion.Kill();
}

bool ScrollView::IsPassingBy() const
{
    constexpr float Slow = 300; // units a second
    return velocity.Length() > Slow;
}

bool ScrollView::WantsDrags(Vec2 direction) const
{
    // An exact diagonal counts as upright.
    bool isUpright = std::abs(direction.y) >= std::abs(direction.x);
    return !IsLocked() && (isUpright ? isVertical : isHorizontal);
}

void ScrollView::DragBegin(const PointerEvent& event)
{
    isDragged = true;
    grabbedAt = Content->Parent()->ToLocal(event.world);
    contentGrabbedAt = lastPosition = Content->LocalPosition().XY();
}

void ScrollView::Drag(const PointerEvent& event)
{
    Vec2 finger = Content->Parent()->ToLocal(event.world);
    // Counted from where the content was grabbed, not from the last event: otherwise the
    // resistance would be applied again to what it had already shortened.
    Pull(contentGrabbedAt + finger - grabbedAt - Content->LocalPosition().XY());
}

void ScrollView::DragEnd(const PointerEvent&)
{
    isDragged = false;
    // Even without speed, as the content may have been let go beyond an end.
    isGliding = true;
}

void ScrollView::Wheel(const PointerEvent&, float steps)
{
    // Positive steps move the content down and show what is above.
    Pull({0, -WheelStep * steps});
    isGliding = true;
}

void ScrollView::LateInFrame()
{
    float seconds = Clock::Get().UnscaledDelta();
    if (isDragged)
        MeasureVelocity(seconds);
    else if (isGliding)
        Glide(seconds);
    TellWhenMoved();
}

void ScrollView::MeasureVelocity(float seconds)
{
    if (seconds <= 0)
        return;
    constexpr float Memory = 0.05f; // seconds; a single frame would say too little about a fast flick
    Vec2 position = Content->LocalPosition().XY();
    Vec2 now = deceleration > 0 ? (position - lastPosition) / seconds : Vec2();
    // The weight depends on the frame's length: a frame of 0.05 seconds counts for about 63
    // percent. A finger that rests before letting go so loses its speed.
    velocity = Mix(velocity, now, 1 - std::exp(-seconds / Memory));
    lastPosition = position;
}

void ScrollView::Glide(float seconds)
{
    Rect content = ContentRect();
    Rect window = Window();
    Vec2 pivot = Content->Pivot();
    Vec2 step{GlideStep(AxisX(content, window, pivot), velocity.x, elasticity, deceleration, seconds),
              GlideStep(AxisY(content, window, pivot), velocity.y, elasticity, deceleration, seconds)};
    MoveContent(AlongAxes(step));
    // GlideStep has changed both speeds; that of an axis which is switched off would keep the
    // glide alive.
    velocity = AlongAxes(velocity);
    isGliding = velocity != Vec2() || AlongAxes(step) != Vec2();
}

void ScrollView::TellWhenMoved()
{
    Rect content = ContentRect();
    Rect window = Window();
    if (content == lastContent && window == lastWindow)
        return;
    bool hasChangedSize = content.Size() != lastContent.Size() || window.Size() != lastWindow.Size();
    lastContent = content;
    lastWindow = window;
    isGliding = isGliding || (hasChangedSize && !motion.IsAlive()); // there may be a gap at an end now
    // Told last, with the new rectangles stored: if a listener moves the content again, the next
    // frame notices.
    Scrolled(NormalizedPosition());
}
