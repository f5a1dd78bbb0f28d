/*
 * Turns the motions of Placed into tweens in the shared pool. Most methods choose a
 * MotionProperty, the pair of functions that reads and writes one value, and reach Start, which
 * fills in the state of the tween. Jumps to a point, paths, punches, shakes and pops also get a
 * Detour, which shapes the way. Flights to another object and tweens of plain numbers call a
 * setter instead. The motions hand back their Tween, so that the caller can still add a delay, an
 * ease or a callback.
 */
#include "engine/render/Graphic.h"
#include "engine/render/Group.h"
#include "engine/render/Image.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/TweenPool.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Slider.h"

#include <optional>

namespace {

// A template argument must be one definite function, so the casts choose the overloads that take a
// Vec3.
constexpr auto SetScale = static_cast<void (Placed::*)(Vec3)>(&Placed::SetScale);
constexpr auto SetRotation = static_cast<void (Placed::*)(Vec3)>(&Placed::SetRotation);

// Inside the methods of Placed, names such as Position and Scale mean its own members; the leading
// :: there reaches these constants instead.
constexpr const MotionProperty& Position = PropertyOf<SceneObject, &Placed::Position, &Placed::SetPosition>;
constexpr const MotionProperty& Local = PropertyOf<SceneObject, &Placed::LocalPosition, &Placed::SetLocalPosition>;
constexpr const MotionProperty& World = PropertyOf<SceneObject, &Placed::WorldPosition, &Placed::SetWorldPosition>;
constexpr const MotionProperty& Rotation = PropertyOf<SceneObject, &Placed::Rotation, SetRotation>;
constexpr const MotionProperty& Scale = PropertyOf<SceneObject, &Placed::Scale, SetScale>;
constexpr const MotionProperty& Size = PropertyOf<SceneObject, &Placed::Size, &Placed::SetSize>;
constexpr const MotionProperty& Alpha = PropertyOf<Graphic, &Graphic::Alpha, &Graphic::SetAlpha>;
constexpr const MotionProperty& GroupAlpha = PropertyOf<Group, &Group::Alpha, &Group::SetAlpha>;
constexpr const MotionProperty& Tint = PropertyOf<Graphic, &Graphic::GetColor, &Graphic::SetColor>;
constexpr const MotionProperty& Fill = PropertyOf<Image, &Image::Fill, &Image::SetFill>;
constexpr MotionProperty SliderValue{
    [](Object& slider) { return Numbers(static_cast<Slider&>(slider).Value()); },
    [](Object& slider, const Numbers& value) { static_cast<Slider&>(slider).SetValue(value.x); }};

// The property must fit the type of the target, since SliderValue, for one, casts without asking.
// The subject stays the scene object even where the target is a component of it, such as its
// Group. Both are kept as handles, not as pointers.
Tween Start(const SceneObject& object, Object* target, const MotionProperty& property, const Numbers& end,
            float seconds)
{
    TweenPool& pool = Tweens::Get().Pool();
    TweenState& state = pool.Start(seconds);
    TweenDetails& details = pool.DetailsOf(state);
    details.subject = object.Handle();
    details.end = end;
    state.target = target->Handle();
    state.write = property.write;
    details.read = property.read;
    return pool.HandleOf(state);
}

Tween Change(SceneObject& object, const MotionProperty& property, const Numbers& end, float seconds)
{
    return Start(object, &object, property, end, seconds);
}

// Takes its time and changes nothing, so that whoever waits for it goes on.
Tween ChangeNothing(SceneObject& object, const char* what, float seconds)
{
    LogOnce(LogLevel::Warning, object.Path() + " has nothing to " + what);
    return DelayedCall(&object, seconds, nullptr);
}

// Takes only a tween that was just started, as the result of Find is used unchecked. The linear
// ease leaves the timing to the detour; an ease set afterwards replaces it.
Tween Detoured(Tween tween, Detour detour)
{
    TweenPool& pool = Tweens::Get().Pool();
    pool.DetailsOf(*pool.Find(tween)).detour = std::move(detour);
    return tween.Ease(Ease::Linear);
}

Tween Detoured(SceneObject& object, const MotionProperty& property, float seconds, Detour detour)
{
    // The end is zero relative to the start, so the tween alone leads nowhere and all movement
    // comes from the detour.
    return Detoured(Change(object, property, {}, seconds).Relative(), std::move(detour));
}

} // namespace

Tween Placed::MoveTo(Vec2 position, float seconds)
{
    return Change(*object, ::Position, position, seconds);
}

Tween Placed::MoveXTo(float x, float seconds)
{
    return Change(*object, AxisOf<::Position, &Numbers::x>, x, seconds);
}

Tween Placed::MoveYTo(float y, float seconds)
{
    return Change(*object, AxisOf<::Position, &Numbers::y>, y, seconds);
}

Tween Placed::MoveBy(Vec2 distance, float seconds)
{
    // The distance counts from the start: from (100, 0), a distance of (20, 0) leads to (120, 0).
    return MoveTo(distance, seconds).Relative();
}

Tween Placed::LocalMoveTo(Vec3 position, float seconds)
{
    return Change(*object, Local, position, seconds);
}

Tween Placed::WorldMoveTo(Vec3 position, float seconds)
{
    return Change(*object, World, position, seconds);
}

Tween Placed::WorldMoveXTo(float x, float seconds)
{
    return Change(*object, AxisOf<World, &Numbers::x>, x, seconds);
}

Tween Placed::WorldMoveYTo(float y, float seconds)
{
    return Change(*object, AxisOf<World, &Numbers::y>, y, seconds);
}

Tween Placed::ScaleTo(float scale, float seconds)
{
    return ScaleTo(Vec3(scale, scale, scale), seconds);
}

Tween Placed::ScaleTo(Vec3 scale, float seconds)
{
    return Change(*object, ::Scale, scale, seconds);
}

Tween Placed::ScaleXTo(float scale, float seconds)
{
    return Change(*object, AxisOf<::Scale, &Numbers::x>, scale, seconds);
}

Tween Placed::ScaleYTo(float scale, float seconds)
{
    return Change(*object, AxisOf<::Scale, &Numbers::y>, scale, seconds);
}

Tween Placed::RotateTo(float degrees, float seconds)
{
    // A single angle turns about z, in the plane of the screen; the overload below takes all
    // three.
    return Change(*object, AxisOf<::Rotation, &Numbers::z>, degrees, seconds);
}

Tween Placed::RotateTo(Vec3 degrees, float seconds)
{
    return Change(*object, ::Rotation, degrees, seconds);
}

Tween Placed::RotateBy(Vec3 degrees, float seconds)
{
    return RotateTo(degrees, seconds).Relative();
}

Tween Placed::SizeTo(Vec2 size, float seconds)
{
    return Change(*object, ::Size, size, seconds);
}

Tween Placed::FadeTo(float alpha, float seconds)
{
    // The group comes first, so an object with both a Group and a Graphic fades by its group.
    // Arrival relies on this: it adds a Group, fades, and later restores the alpha of that Group.
    if (Group* group = Get<Group>())
        return Start(*object, group, GroupAlpha, alpha, seconds);
    if (Graphic* graphic = Get<Graphic>())
        return Start(*object, graphic, Alpha, alpha, seconds);
    return ChangeNothing(*object, "fade", seconds);
}

Tween Placed::ColorTo(Color color, float seconds)
{
    if (Graphic* graphic = Get<Graphic>())
        return Start(*object, graphic, Tint, color, seconds);
    return ChangeNothing(*object, "colour", seconds);
}

Tween Placed::FillTo(float amount, float seconds)
{
    // The slider comes before the image, so on an object with both it is the value of the slider
    // that changes.
    if (Slider* slider = Get<Slider>())
        return Start(*object, slider, SliderValue, amount, seconds);
    if (Image* image = Get<Image>())
        return Start(*object, image, ::Fill, amount, seconds);
    return ChangeNothing(*object, "fill", seconds);
}

Tween Placed::JumpTo(Vec2 position, float height, int jumps, float seconds)
{
    return Detoured(MoveTo(position, seconds), Detour::Jump(height, jumps));
}

Tween Placed::WorldJumpTo(Vec3 position, float height, int jumps, float seconds)
{
    return Detoured(WorldMoveTo(position, seconds), Detour::Jump(height, jumps));
}

Tween Placed::WorldMoveTo(const Placed& goal, float seconds)
{
    // A height of 0 makes the flight straight. Unlike the overload with a Vec3, this one follows a
    // goal that moves.
    return WorldJumpTo(goal, 0, seconds);
}

Tween Placed::WorldJumpTo(const Placed& goal, float height, float seconds)
{
    struct Flight {
        Ref<SceneObject> goal;
        std::optional<Vec3> from;
        Vec3 to; // where the goal was last
    };
    // Keeps its flight from call to call, hence mutable. It uses this, so the tween must not
    // outlive the object that owns it.
    auto fly = [this, height, flight = Flight{&goal.ThisObject(), {}, {}}](float way) mutable {
        // The start is read at the first step and not when the tween is made, so it still holds if
        // the object moved during a delay.
        if (!flight.from)
            flight.from = WorldPosition();
        // The goal is asked anew at every step. If it goes away on the flight, the object lands
        // where the goal was last seen.
        if (flight.goal)
            flight.to = flight.goal->WorldPosition();
        const Vec3 line = *flight.from + (flight.to - *flight.from) * way;
        // A parabola on top of the straight line. With a height of 50 it adds 0 at the start, 37.5
        // after a quarter of the way, 50 in the middle and 0 at the end.
        SetWorldPosition(line + Vec3(0, 4 * height * way * (1 - way), 0));
    };
    return TweenNumber(0, 1, seconds, fly).OwnedBy(object);
}

Tween Placed::WorldPathTo(std::vector<Vec3> points, float seconds)
{
    // Without points the object is sent to where it already is, so the caller still gets a tween
    // of the length asked for, and Detour::Path gets no empty list.
    if (points.empty())
        return WorldMoveTo(WorldPosition(), seconds);
    // This ease replaces the linear one that Detoured has set, so the order matters.
    return Detoured(*object, World, seconds, Detour::Path(std::move(points))).Ease(Ease::OutQuad);
}

Tween Placed::PunchPosition(Vec3 amount, float seconds, int vibrato, float elasticity)
{
    // Works on the local position, so that a parent can move meanwhile without the two getting in
    // each other's way. The detour is told the seconds as well, so both must get the same number.
    return Detoured(*object, Local, seconds, Detour::Punch(amount, seconds, vibrato, elasticity));
}

Tween Placed::PunchScale(Vec3 amount, float seconds, int vibrato, float elasticity)
{
    return Detoured(*object, ::Scale, seconds, Detour::Punch(amount, seconds, vibrato, elasticity));
}

Tween Placed::PunchRotation(Vec3 amount, float seconds, int vibrato, float elasticity)
{
    return Detoured(*object, ::Rotation, seconds, Detour::Punch(amount, seconds, vibrato, elasticity));
}

Tween Placed::ShakePosition(float seconds, Vec3 strength, int vibrato, const ShakeOptions& options)
{
    // Local for the same reason as in PunchPosition.
    return Detoured(*object, Local, seconds, Detour::Shake(strength, seconds, vibrato, options));
}

Tween Placed::ShakeRotation(float seconds, Vec3 strength, int vibrato, const ShakeOptions& options)
{
    return Detoured(*object, ::Rotation, seconds, Detour::Shake(strength, seconds, vibrato, options));
}

Tween Placed::Pop(float scale, float seconds)
{
    return Detoured(*object, ::Scale, seconds, Detour::Pop(Vec3(scale, scale, scale)));
}

Tween Placed::Land(float seconds)
{
    // A squash: a little wider, a little lower, and unchanged in depth.
    return Detoured(*object, ::Scale, seconds, Detour::Pop(Vec3(1.06f, 0.92f, 1)));
}

Tween Placed::TweenNumber(float from, float to, float seconds, std::function<void(float)> setter)
{
    // TweenValue wants a function for the start. This one returns the fixed number, so nothing is
    // read from the object.
    std::function<float()> start = [from] { return from; };
    return TweenValue(object, std::move(start), std::move(setter), to, seconds);
}

Tween Placed::After(float seconds, std::function<void()> action)
{
    // The tween that comes back can be killed to call the action off while it is still waiting.
    return DelayedCall(object, seconds, std::move(action));
}

void Placed::KillTweens(bool completing)
{
    Tween::KillAll(object, completing);
}
