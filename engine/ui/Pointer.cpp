/*
 * Turns raw input into calls on the listeners under the finger. Press, Move, Release, TurnWheel
 * and Cancel only queue; Update, once a frame, works through the queue in order and stops at a
 * button edge that has to wait. State keeps the one press under way: who took it, who drags it,
 * who refused it. From there a press goes to the topmost graphic's listener, moves may hand it to
 * another as a drag, and the release ends it with or without a click.
 */
#include "engine/ui/Pointer.h"

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/render/Camera.h"
#include "engine/render/Graphic.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/HitTest.h"

#include <array>
#include <optional>

namespace {

constexpr Vec2 Upright{0, 1};

// What the system told and nobody has heard yet.
struct Input {
    enum class Kind { Press, Move, Release, Wheel, Cancel } kind;
    Vec2 screen;
    int button = 0;
    float steps = 0;
};

struct ButtonState {
    bool isDown = false;
    bool wentDown = false;
    bool wentUp = false;
};

// The first running listener among the components; a second one on the same object is not heard.
PointerListener* ListenerOn(const SceneObject& object)
{
    for (Component* component : object.Components())
        if (auto* listener = dynamic_cast<PointerListener*>(component); listener && listener->IsRunning())
            return listener;
    return nullptr;
}

// The nearest that agrees, from the object upwards.
template <class Condition> PointerListener* FindListener(const SceneObject* from, Condition isWanted)
{
    for (const SceneObject* object = from; object; object = object->Parent())
        if (PointerListener* listener = ListenerOn(*object); listener && isWanted(*listener))
            return listener;
    return nullptr;
}

PointerListener* FindListener(const SceneObject* from)
{
    return FindListener(from, [](const PointerListener&) { return true; });
}

// Listeners may do anything, even destroy each other.
template <class... Parameters, class... Arguments>
void Tell(const Ref<PointerListener>& listener, void (PointerListener::*hook)(Parameters...), Arguments&&... arguments)
{
    if (PointerListener* heard = listener.Get(); heard && heard->IsRunning())
        Guarded(heard->Path(), [&] { (heard->*hook)(arguments...); });
}

} // namespace

struct Pointer::State {
    std::vector<Input> waiting;
    std::array<ButtonState, 3> buttons;
    Vec2 screen;
    Vec2 world;

    // The press under way. Other buttons that go down meanwhile can only be polled.
    bool isPressed = false;
    int pressButton = 0;
    Vec2 pressedAt;
    double pressedTime = 0;
    bool hasLeft = false; // the place where it went down
    bool isMeant = true;  // for what lies there; else it is no tap
    bool goesOn = false;  // where the last one was, or too fast to be for something else
    Ref<Graphic> graphic;
    Ref<PointerListener> listener;
    Ref<PointerListener> dragged;
    Ref<PointerListener> hovered;
    std::vector<Ref<PointerListener>> refused; // let this press through to what lies behind

    struct Tap {
        Ref<PointerListener> listener;
        Vec2 world;
        double time = 0;
    };
    std::optional<Tap> lastTap;
    double lastUpdate = 0; // what is told now has happened since, perhaps at the start of a long frame

    // Numbers outside 0 to 2 share the nearest button's state.
    ButtonState& Button(int button) { return buttons[static_cast<size_t>(std::clamp(button, 0, 2))]; }

    // Each frame shows one edge of a button, so the next one waits for the next frame.
    bool MustWait(const Input& input)
    {
        // Moves, wheel turns and cancels do not wait themselves, but Update keeps them behind a
        // waiting edge, so the order stays as told.
        if (input.kind != Input::Kind::Press && input.kind != Input::Kind::Release)
            return false;
        const ButtonState& button = Button(input.button);
        return button.wentDown || button.wentUp;
    }

    PointerEvent MakeEvent(Vec2 moved = {}) const
    {
        Graphic* hit = graphic.Get();
        return {screen, world, moved, pressButton, isMeant, hit ? Ref<SceneObject>(hit->ThisObject()) : nullptr};
    }

    void Handle(const Input& input)
    {
        switch (input.kind) {
        // The place is brought up to date before the button, so the press is offered where it
        // happened and a release first delivers the last stretch of a drag.
        case Input::Kind::Press:
            MoveTo(input.screen);
            return Press(input.button);
        case Input::Kind::Move:
            return MoveTo(input.screen);
        case Input::Kind::Release:
            MoveTo(input.screen);
            return Release(input.button);
        case Input::Kind::Wheel:
            return TurnWheel(input.steps);
        case Input::Kind::Cancel:
            return Cancel();
        }
    }

    void Press(int button)
    {
        if (Button(button).isDown)
            return; // another finger
        Button(button) = {true, true, false};
        if (isPressed)
            return;
        constexpr float FastHand = 0.1f;   // taps so far beside its last one
        constexpr double TwoThumbs = 0.25; // between their taps, wherever
        isPressed = true;
        pressButton = button;
        // Reads pressedAt and pressedTime of the press before, so it has to come before they are
        // overwritten.
        goesOn = (world - pressedAt).Length() < FastHand || lastUpdate - pressedTime < TwoThumbs;
        pressedAt = world;
        pressedTime = Clock::Get().RealTime();
        hasLeft = false;
        listener = nullptr;
        dragged = nullptr;
        isMeant = true;
        Offer(GraphicsAt(world));
        // Checked again for the listener that took the press in the end, as AcceptsPress only puts
        // its answer into the event. Offer may already have cleared isMeant, and that stays.
        isMeant = isMeant && !IsTooSoon(listener, world);
    }

    // The topmost takes the tap, unless it says that it is meant for what lies behind.
    void Offer(const std::vector<Ref<Graphic>>& hits)
    {
        refused.clear();
        for (const Ref<Graphic>& hit : hits) {
            // A listener told about an earlier hit may have destroyed this one.
            if (!hit)
                continue;
            graphic = hit;
            listener = FindListener(&hit->ThisObject());
            // Several graphics can lead to the same listener; it is asked once a press.
            if (HasRefused(listener))
                continue;
            TellPressWithin();
            // A graphic without a listener stops the press as well: nothing behind it is asked.
            if (!listener || AcceptsPress())
                return;
            refused.push_back(listener);
        }
        // Everything refused, or nothing was there: the press goes on without a target, and no
        // click can come of it.
        graphic = nullptr;
        listener = nullptr;
    }

    bool HasRefused(const Ref<PointerListener>& each) const
    {
        return each && std::find(refused.begin(), refused.end(), each) != refused.end();
    }

    void TellPressWithin()
    {
        // Collected before anyone is told, since a listener may change the tree that is being
        // walked.
        std::vector<Ref<PointerListener>> above;
        FindListener(&graphic->ThisObject(), [&](PointerListener& each) {
            above.emplace_back(each);
            return false;
        });
        PointerEvent event = MakeEvent();
        for (const Ref<PointerListener>& each : above) {
            // Asked before the telling, because PointerDownWithin may stop the very movement that
            // is asked about, as a ScrollView does. One that is passing by spoils the tap for the
            // rest of the press.
            isMeant = isMeant && !(each && each->IsPassingBy());
            Tell(each, &PointerListener::PointerDownWithin, event);
        }
    }

    bool AcceptsPress()
    {
        // Stays true if the listener has gone meanwhile, so the press ends here and does not fall
        // through.
        bool accepts = true;
        PointerEvent event = MakeEvent();
        event.isMeant = isMeant && !IsTooSoon(listener, world);
        if (listener)
            Guarded(listener->Path(), [&] { accepts = listener->PointerDown(event); });
        return accepts;
    }

    void MoveTo(Vec2 newScreen)
    {
        Vec2 before = world;
        screen = newScreen;
        world = Camera::Main().ScreenToWorld(screen);
        Hover();
        if (!isPressed || world == before)
            return;
        // Once set it stays, even if the finger comes back. Without a listener, the first movement
        // is enough.
        hasLeft = hasLeft || !listener || (world - pressedAt).Length() > listener->DragDistance();
        // Tried again with each move until somebody wants the direction, which is measured from
        // the place of the press and not from the last event.
        if (hasLeft && !dragged)
            BeginDrag();
        // Does nothing while nobody drags. The move that begins a drag is told too, right after
        // DragBegin.
        Tell(dragged, &PointerListener::Drag, MakeEvent(world - before));
    }

    void Hover()
    {
        std::vector<Ref<Graphic>> hits = GraphicsAt(world, HeldGraphic());
        Ref<PointerListener> now = hits.empty() ? nullptr : FindListener(&hits.front()->ThisObject());
        // The same listener under another of its graphics is neither left nor entered.
        if (now == hovered)
            return;
        Tell(hovered, &PointerListener::PointerExit, MakeEvent());
        hovered = now;
        Tell(hovered, &PointerListener::PointerEnter, MakeEvent());
    }

    // The hit tests get the pressed graphic only until the finger has left the place.
    const Graphic* HeldGraphic() const { return isPressed && !hasLeft ? graphic.Get() : nullptr; }

    void BeginDrag()
    {
        if (!graphic)
            return;
        Vec2 direction = world - pressedAt;
        dragged = FindListener(&graphic->ThisObject(),
                               [&](const PointerListener& each) { return each.WantsDrags(direction); });
        if (!dragged)
            return;
        // Another one takes the drag: the pressed listener hears PointerUp first and is then
        // forgotten, so it gets no click. If it drags itself, it stays and hears PointerUp after
        // DragEnd.
        if (!(dragged == listener)) {
            Tell(listener, &PointerListener::PointerUp, MakeEvent());
            listener = nullptr;
        }
        Tell(dragged, &PointerListener::DragBegin, MakeEvent());
    }

    void Release(int button)
    {
        if (!Button(button).isDown)
            return;
        Button(button) = {false, false, true};
        if (!isPressed || button != pressButton)
            return;
        // Having moved too far does not prevent a click by itself; a drag that somebody took does.
        bool isClick = !dragged && listener && IsOver(listener);
        EndPress(isClick);
    }

    bool IsOver(const Ref<PointerListener>& wanted) const
    {
        for (const Ref<Graphic>& hit : GraphicsAt(world, HeldGraphic())) {
            Ref<PointerListener> found = FindListener(&hit->ThisObject());
            // Those that let the press through are looked through here too, otherwise the one
            // behind them could never be clicked.
            if (!HasRefused(found))
                return found == wanted;
        }
        return false;
    }

    void EndPress(bool isClick)
    {
        isPressed = false;
        PointerEvent event = MakeEvent();
        // Both refs are taken out before anyone is told. The order for the listeners is DragEnd,
        // PointerUp, PointerClick.
        Ref<PointerListener> pressed = std::exchange(listener, nullptr);
        Tell(std::exchange(dragged, nullptr), &PointerListener::DragEnd, event);
        Tell(pressed, &PointerListener::PointerUp, event);
        // A tap that was not meant leaves lastTap alone, so hasty tapping does not prolong the
        // time in which taps are ignored.
        if (!isClick || !isMeant)
            return;
        lastTap = {pressed, world, Clock::Get().RealTime()};
        Tell(pressed, &PointerListener::PointerClick, event);
    }

    // A second tap that comes at once is still meant for what lay there before.
    bool IsTooSoon(const Ref<PointerListener>& tapped, Vec2 place) const
    {
        constexpr double Glance = 0.35;
        constexpr float FingerWidth = 0.05f;
        // Measured from the last Update: a tap at 10.0 and one told after the Update at 10.2 are
        // 0.2 apart, even if the frame between them took much longer.
        const bool isSecond =
            lastTap && lastUpdate - lastTap->time < Glance && (place - lastTap->world).Length() < FingerWidth;
        // Too soon only if something else is tapped now, the earlier listener is no longer on top
        // at its place, and the new one does not accept such taps.
        return isSecond && tapped && !(tapped == lastTap->listener) && !IsStillThere(*lastTap) &&
               !tapped->TakesTapAfter(lastTap->listener.Get());
    }

    // Then nothing has come up: that tap has only missed what is tapped now.
    static bool IsStillThere(const Tap& tap)
    {
        const std::vector<Ref<Graphic>> hits = GraphicsAt(tap.world);
        return tap.listener && !hits.empty() && tap.listener == FindListener(&hits.front()->ThisObject());
    }

    void TurnWheel(float steps)
    {
        std::vector<Ref<Graphic>> hits = GraphicsAt(world);
        if (hits.empty())
            return;
        // Only the topmost graphic and what is above it in the tree are asked; a list behind it
        // does not scroll.
        Ref<PointerListener> scrolled = FindListener(
            &hits.front()->ThisObject(), [](const PointerListener& each) { return each.WantsDrags(Upright); });
        Tell(scrolled, &PointerListener::Wheel, MakeEvent(), steps);
    }

    void Cancel()
    {
        for (ButtonState& button : buttons)
            if (button.isDown)
                button = {false, button.wentDown, true};
        if (isPressed)
            EndPress(false);
    }
};

Pointer::Pointer() : state(std::make_unique<State>()) {}

// Has to stand here, where State is complete; the header only declares it.
Pointer::~Pointer() = default;

bool Pointer::WentDown(int button) const
{
    return state->Button(button).wentDown;
}

bool Pointer::WentUp(int button) const
{
    return state->Button(button).wentUp;
}

bool Pointer::IsDown(int button) const
{
    return state->Button(button).isDown;
}

bool Pointer::GoesOn() const
{
    return state->goesOn;
}

Vec2 Pointer::Screen() const
{
    return state->screen;
}

Vec2 Pointer::World() const
{
    // Worked out anew, as the camera may have moved since the last input.
    return Camera::Main().ScreenToWorld(state->screen);
}

SceneObject* Pointer::Under(Vec2 screen) const
{
    std::vector<Ref<Graphic>> hits = GraphicsAt(Camera::Main().ScreenToWorld(screen));
    return hits.empty() ? nullptr : &hits.front()->ThisObject();
}

bool Pointer::IsTooSoon(Vec2 screen) const
{
    const SceneObject* under = Under(screen);
    return under && state->IsTooSoon(FindListener(under), Camera::Main().ScreenToWorld(screen));
}

void Pointer::Press(Vec2 screen, int button)
{
    state->waiting.push_back({Input::Kind::Press, screen, button});
}

void Pointer::Move(Vec2 screen)
{
    // Only the last entry is replaced, so moves before and after a press stay apart: Move a, Move
    // b, Press c, Move d leaves b, c, d.
    if (!state->waiting.empty() && state->waiting.back().kind == Input::Kind::Move)
        state->waiting.back().screen = screen; // a fast mouse tells more places than there are frames
    else
        state->waiting.push_back({Input::Kind::Move, screen});
}

void Pointer::Release(Vec2 screen, int button)
{
    state->waiting.push_back({Input::Kind::Release, screen, button});
}

void Pointer::TurnWheel(float steps)
{
    state->waiting.push_back({Input::Kind::Wheel, state->screen, 0, steps});
}

void Pointer::Update()
{
    const double now = Clock::Get().RealTime();
    for (ButtonState& button : state->buttons)
        button.wentDown = button.wentUp = false;
    // Whatever listeners queue while being told lands in the fresh queue and is handled in a later
    // Update.
    std::vector<Input> told = std::exchange(state->waiting, {});
    size_t next = 0;
    while (next < told.size() && !state->MustWait(told[next]))
        state->Handle(told[next++]);
    // The rest goes in front of anything newer. Press, Release, Press of one button, told in one
    // frame, take three Updates.
    state->waiting.insert(state->waiting.begin(), told.begin() + static_cast<long>(next), told.end());
    // Set last, so the inputs above were measured against the Update before this one.
    state->lastUpdate = now;
}

void Pointer::Cancel()
{
    state->waiting.push_back({Input::Kind::Cancel, state->screen});
}
