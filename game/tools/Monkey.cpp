/*
 * Plays the running game by random input and watches what the player owns meanwhile. The script
 * step below builds a Monkey from a seed and calls Act again and again; Act lets Choose pick one
 * deed, then Wait runs frames, and Watch compares the belongings after each of them. The deeds
 * draw from the same random, so one draw more, or in another order, changes what follows for a
 * seed. The counts in known steer the taps, and Note keeps deeds and changes in the order they
 * came.
 */
#include "game/tools/Monkey.h"

#include "engine/core/Format.h"
#include "engine/platform/Engine.h"
#include "engine/platform/Script.h"
#include "engine/render/Camera.h"
#include "engine/ui/PointerListener.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/framework/language/LocalizationComponent.h"
#include "game/level/tiles/TileItemView.h"
#include "game/tools/Finger.h"
#include "game/ui/UIForm.h"
#include "services/Replies.h"
#include "services/ads/AdServer.h"

#include <algorithm>
#include <sstream>

namespace {

// What ends the player's whole progress on purpose, or puts another's in its place.
constexpr std::string_view Spared[]{"DeleteAccount", "SyncAccountDataPanel", "CheatPanel"};

// Looks for the name anywhere in the path, so a spared panel covers what lies below it too.
bool IsSpared(const std::string& path)
{
    return std::ranges::any_of(Spared, [&path](std::string_view name) { return path.find(name) != path.npos; });
}

std::string ScreenOf(const PointerListener& thing)
{
    const UIForm* form = thing.GetAbove<UIForm>();
    return form ? form->UIFormName() : "";
}

//     monkey 7 1000      a thousand deeds by the seed 7
const Registration monkey = Script::OwnSteps.Add(0, "monkey", [](Engine& engine, const std::string& words) {
    uint64_t seed = 1;
    int deeds = 100;
    std::istringstream(words) >> seed >> deeds;
    Monkey monkey(seed);
    for (int i = 0; i < deeds && !engine.device.IsQuitting(); ++i)
        monkey.Act();
});

} // namespace

void Monkey::Act()
{
    Choose();
    Wait(random.Chance(0.2f) ? random.Range(1.0f, 4.0f) : random.Range(0.02f, 0.6f));
}

void Monkey::Choose()
{
    // A branch that finds nothing to do falls through to the next. With a whim of 30 and no level
    // waiting, Merge is tried, then Buy, as 30 is below 60 too, and at last TapSomething. Merge
    // and Buy act within the condition itself, and true means that the deed is done.
    const int whim = random.Range(0, 100);
    if (whim < 55 && Finger::IsLevelWaiting())
        PlayTile();
    else if (whim < 55 && Merge())
        return;
    else if (whim < 60 && Buy())
        return;
    else if (whim < 80)
        TapSomething(1);
    else if (whim < 84)
        TapSomething(2);
    else if (whim < 90) {
        Note("back");
        Device::Get().BackPressed();
    } else if (whim < 93)
        DragSomewhere();
    else if (whim < 95) {
        Note("tap anywhere");
        Finger::Tap(Anywhere());
    } else if (whim < 96)
        SwitchNetwork();
    else if (whim < 97)
        random.Chance(0.5f) ? Fold() : Disturb();
    else if (whim < 98)
        TurnLanguage();
    else if (whim < 99)
        TurnClock();
    else {
        Note("to the background and back");
        Device::Get().Paused(true);
        Device::Get().Paused(false);
    }
}

// --- What it does

PointerListener* Monkey::MostAttractive()
{
    // A score is the taps on the thing, a tenth of those on its screen and a mood of 0 to 2; the
    // lowest wins. A button tapped twice on a screen tapped 25 times gets 2 + 2 + mood, 4 to 6,
    // and loses to an untouched one on a new screen, 0 to 2.
    constexpr int Moods = 3, Boredom = 10; // taps on the same screen
    std::vector<std::pair<int, PointerListener*>> choice;
    for (const SceneObject* root : {&Scene::Get().Root(), &Scene::Get().Lasting()})
        for (PointerListener* each : root->GetAllBelow<PointerListener>())
            if (const std::string path = each->Path(); !IsSpared(path))
                choice.emplace_back(known[path] + known[ScreenOf(*each)] / Boredom + random.Range(0, Moods), each);
    // Sorts by the score alone and keeps equals in the order they were found. Comparing whole
    // pairs would bring in the pointers, which can differ from run to run, and the same seed would
    // no longer do the same.
    std::ranges::stable_sort(choice, {}, &std::pair<int, PointerListener*>::first);
    const auto found = std::ranges::find_if(choice, [](const auto& each) { return Finger::Reaches(*each.second); });
    return found == choice.end() ? nullptr : found->second;
}

void Monkey::TapSomething(int times)
{
    const PointerListener* something = MostAttractive();
    if (!something)
        return;
    // Place and path are read before the first press, which may take the thing away; a second tap
    // then goes to the same place, whatever lies there by now.
    const Vec2 place = Finger::MiddleOf(*something);
    ++known[something->Path()];
    ++known[ScreenOf(*something)];
    Note(Format("tap {0}{1}", something->Path(), times > 1 ? " twice" : ""));
    for (int i = 0; i < times; ++i) {
        Pointer::Get().Press(place);
        Pointer::Get().Release(place);
        // Zero still runs one frame, so the game sees the taps one by one.
        Wait(0);
    }
}

void Monkey::PlayTile()
{
    const TileItem* tile = Finger::ChooseTile(random);
    if (tile && Finger::Reaches(*tile->View))
        Finger::Tap(*tile->View);
    else
        TapSomething(1);
}

bool Monkey::Merge()
{
    const MergeMainMenuBase* menu = MergeMainMenuBase::Current();
    if (!menu || !menu->IsActiveInTree() || !menu->Board().IsThere() || menu->IsBusy())
        return false;
    const auto placeOf = [menu](const Prop& prop) {
        const Vec3 place = menu->Board().WorldPlaceOf(*prop.GetSquare());
        return Camera::Main().WorldToScreen({place.x, place.y});
    };
    // Takes the first pair that the rules allow and drags one onto the other on the screen, as a
    // finger would, instead of merging through the rules.
    for (const Prop* onto : menu->Rules().GetProps())
        for (const Prop* moved : menu->Rules().GetProps(onto->PropId()))
            if (menu->Rules().CanMerge(*moved, *onto)) {
                Note(Format("merge {0}", onto->PropId()));
                Finger::Drag(placeOf(*moved), placeOf(*onto));
                return true;
            }
    return false;
}

bool Monkey::Buy()
{
    std::vector<PointerListener*> offers;
    for (PointerListener* each : Scene::Get().Lasting().GetAllBelow<PointerListener>()) {
        const std::string& name = each->Name();
        if ((name.find("Buy") != name.npos || name.find("buy") != name.npos) && Finger::Reaches(*each))
            offers.push_back(each);
    }
    if (offers.empty())
        return false;
    const PointerListener& offer = *random.Choose(offers);
    Note("buy " + offer.Path());
    Finger::Tap(offer);
    return true;
}

Vec2 Monkey::Anywhere()
{
    const Window& window = Window::Get();
    return {random.Range(0.0f, static_cast<float>(window.Width())),
            random.Range(0.0f, static_cast<float>(window.Height()))};
}

void Monkey::DragSomewhere()
{
    Note("drag");
    // Drawn before the call, since C++ leaves open which argument is worked out first; start and
    // end could otherwise change places with another compiler.
    const Vec2 from = Anywhere();
    Finger::Drag(from, Anywhere());
}

void Monkey::Fold()
{
    constexpr int Width = 270, Heights[]{200, 320, 360, 480, 640}; // from a split screen to a tall phone
    const int height = random.Choose(Heights);
    Note(Format("fold the phone to a height of {0}", height));
    Window::Get().Resize(Width, height);
}

void Monkey::TurnClock()
{
    constexpr double Year = 9000, Hours[]{-Year, -50, -1, 0.1, 1, 9, 30, 100, Year};
    const double hours = random.Choose(Hours);
    Note(Format("turn the clock by {0} hours", hours));
    Clock::Get().Advance(TimeSpan::Hours(hours));
}

void Monkey::TurnLanguage()
{
    const std::vector<Language> languages = AllOf<Language>();
    // Begins at 1, so the first of the list is never chosen; it takes at least two languages.
    const Language language = languages[static_cast<size_t>(random.Range(1, static_cast<int>(languages.size())))];
    Note("speak " + ToText(language));
    GameManager::PlayerData().SetLanguage(ToText(language));
    GameManager::Localization().SetLanguage(language);
}

void Monkey::SwitchNetwork()
{
    Reachability& line = Device::Get().facts.reachability;
    line = line == Reachability::None ? Reachability::Wifi : Reachability::None;
    Note(line == Reachability::None ? "offline" : "online");
}

void Monkey::Disturb()
{
    constexpr const char* Orders[]{"declines", "paysLater", "late", "twice", "well"};
    constexpr const char* Services[]{"store", "documents", "accounts", "config", "consent"};
    using enum Replies::Mood;
    constexpr Replies::Mood Moods[]{Well, Fails, Silent};
    const int trouble = random.Range(0, 3);
    if (trouble == 0) {
        const std::string order = Orders[random.Range(0, std::size(Orders))];
        Note("store " + order);
        Script("store " + order).Play(Engine::Get());
    } else if (trouble == 1) {
        const std::string service = Services[random.Range(0, std::size(Services))];
        const Replies::Mood mood = Moods[random.Range(0, std::size(Moods))];
        Note(Format("{0} {1}", service, mood == Well ? "answers" : mood == Fails ? "fails" : "is silent"));
        Replies::Get().SetMood(service, mood);
    } else {
        const auto faults = AllOf<AdFault>();
        const AdFault fault = faults[static_cast<size_t>(random.Range(0, static_cast<int>(faults.size())))];
        Note("the next ad: " + ToText(fault));
        AdServer::Get().FailNext(fault);
    }
}

// --- What it sees

void Monkey::Wait(float seconds)
{
    // Each frame counts as a sixtieth of a second, however long it really takes. The body runs
    // before the test: 0.02 seconds make two frames, since 0.003 are left after the first.
    constexpr float FrameLength = 1 / 60.0f;
    do {
        Engine::Get().Frame(FrameLength);
        Watch();
        seconds -= FrameLength;
    } while (seconds > 0 && !Device::Get().IsQuitting());
}

void Monkey::Watch()
{
    constexpr double Memorable = 3; // seconds
    const double now = Clock::Get().RealTime();
    Belongings seen = Belongings::OfPlayer();
    if (const std::string riddle = ledger.Close(seen); !riddle.empty()) {
        Note("  for no known reason: " + riddle);
        riddles += riddle;
    }
    if (memory.empty() || memory.back().second != seen) {
        if (!memory.empty())
            Note("  now " + seen.ToText());
        memory.emplace_back(now, std::move(seen));
    }
    // With entries of seconds 1, 4 and 9 and now 10, the limit is 7: the first goes, as 4 is below
    // it, and the second stays, since it held until 9.
    while (memory.size() > 1 && memory[1].first < now - Memorable) // the first of them holds from then on
        memory.pop_front();
}

// Both go together: a ledger that remembered the old game would compare the new player's
// belongings with it. What was tapped, the deeds and the riddles stay.
void Monkey::Forget()
{
    memory.clear();
    ledger.Forget();
}

void Monkey::Note(std::string deed)
{
    constexpr size_t Kept = 200;
    deeds.push_back(std::move(deed));
    if (deeds.size() > Kept)
        deeds.pop_front();
}

std::string Monkey::LastDeeds() const
{
    std::string text;
    for (const std::string& deed : deeds)
        text += deed + "\n";
    return text;
}
