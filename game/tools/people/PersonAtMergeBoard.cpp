/*
 * Plays one step on a merge board per call, with the same taps and drags that a finger would make.
 * Act checks that the board is free and then tries merging, digging, opening a box and taking
 * something, in that order; the first that succeeds ends the call. Places on the board are turned
 * into screen positions through the main camera.
 */
#include "game/tools/people/PersonAtMergeBoard.h"

#include "engine/render/Camera.h"
#include "game/events/merge/beach/BeachProps.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/events/merge/screen/MergeSupply.h"
#include "game/tools/Finger.h"

#include <algorithm>

namespace {

Vec2 PlaceOf(const MergeMainMenuBase& menu, const Prop& prop)
{
    return Camera::Main().WorldToScreen(menu.Board().WorldPlaceOf(*prop.GetSquare()).XY());
}

int RoomOn(const Chessboard& rules)
{
    return static_cast<int>(std::ranges::count_if(rules.Squares(), &Square::IsFree));
}

} // namespace

bool PersonAtMergeBoard::Act()
{
    const MergeMainMenuBase* menu = MergeMainMenuBase::Current();
    const Button* wayOut = Finger::FindButton("m_CloseButton");
    // The close button that is found has to belong to this menu; one of another screen means that
    // the board is not on top.
    if (!menu || !wayOut || !wayOut->IsBelow(*menu) || menu->IsBusy() || moves >= MostInADay)
        return false;
    // Counted before anything is tried, so a call that finds nothing to do uses up one of the 600
    // as well.
    ++moves;
    return Merge(*menu) || Dig(*menu) || OpenBox(*menu) || TakeSomething(*menu);
}

// A guide may want two that are not the first: any will do.
bool PersonAtMergeBoard::Merge(const MergeMainMenuBase& menu)
{
    std::vector<std::pair<const Prop*, const Prop*>> pairs;
    for (const Prop* moved : menu.Rules().GetProps([](const Prop& prop) { return prop.IsAvailable(); }))
        for (const Prop* onto : menu.Rules().GetProps(moved->PropId(), false))
            if (moved != onto && menu.Rules().CanMerge(*moved, *onto))
                pairs.emplace_back(moved, onto);
    if (pairs.empty())
        return false;
    // Needs at least one pair, which the check above ensures.
    const auto& [moved, onto] = random.Choose(pairs);
    Finger::Drag(PlaceOf(menu, *moved), PlaceOf(menu, *onto));
    return true;
}

// On the beach what would be boxes elsewhere are pickaxes.
bool PersonAtMergeBoard::Dig(const MergeMainMenuBase& menu)
{
    const std::vector<Prop*> clods = menu.Rules().GetProps([](const Prop& prop) {
        const auto* clod = dynamic_cast<const ClodProp_BeachAdventure*>(&prop);
        return clod && clod->CanBeDug();
    });
    if (clods.empty() || MergeModel::EnergyBoxes() == 0)
        return false;
    Finger::Tap(PlaceOf(menu, *clods.front()));
    return true;
}

bool PersonAtMergeBoard::OpenBox(const MergeMainMenuBase& menu)
{
    constexpr int Kept = 2; // for what bounces out of something
    const MergeSupply* supply = menu.GetBelow<MergeSupply>();
    if (supply && supply->m_TapInstead)
        return false; // it only sells
    // At least 3 squares have to be free. The supply is tried first, and the storage only if that
    // can't be pressed.
    return RoomOn(menu.Rules()) > Kept && (Finger::Press("m_SupplyButton") || Finger::Press("m_StorageButton"));
}

bool PersonAtMergeBoard::TakeSomething(const MergeMainMenuBase& menu)
{
    const std::vector<Prop*> ready = menu.Rules().GetProps([&menu](const Prop& prop) {
        // Things that wait for a tap are taken at once. Those that are worth something stay until
        // fewer than 2 squares are free.
        return prop.IsAvailable() && (prop.WaitsForTap() || (prop.Worth() > 0 && RoomOn(menu.Rules()) < 2));
    });
    if (ready.empty())
        return false;
    Finger::Tap(PlaceOf(menu, *ready.front()));
    return true;
}
