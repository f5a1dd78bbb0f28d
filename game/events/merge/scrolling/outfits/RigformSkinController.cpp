#include "game/events/merge/scrolling/outfits/RigformSkinController.h"

#include "engine/motion/PuppetClip.h"
#include "engine/scene/LayoutNode.h"
#include "game/data/tables/Rows.h"
#include "game/events/merge/data/MergeTables.h"
#include "game/events/merge/scrolling/outfits/DROutfitPiece.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/Log.h"

COMPONENT(RigformSkinController)

namespace {

// All that may be put on.
const Registration wardrobe = LayoutNode::MorePictures.Add(0, "Wardrobe", [](const LayoutNode::Part& part) {
    std::vector<std::string> pictures;
    if (const std::string_view rig = part.Value("rig");
        !rig.empty() && part.type->info().IsA(&TagOf<RigformSkinController>))
        for (const auto& [name, skin] : PuppetRig::Load(rig)->skins)
            for (const auto& [place, picture] : skin)
                pictures.push_back(picture);
    std::erase(pictures, "");
    return pictures;
});

} // namespace

void RigformSkinController::WhenCreated()
{
    Puppet::WhenCreated();
    idle = CurrentClip();
    ShowSkins();
}

void RigformSkinController::Wear(std::set<int> newPieces)
{
    waiting.clear();
    pieces = std::move(newPieces);
    ShowSkins();
    SetClip(idle, true);
}

// What a piece takes the place of stays until it is on.
void RigformSkinController::ShowSkins(int comingPiece)
{
    std::vector<std::string> skins;
    for (const DROutfitPiece& row : MergeTables::Common<DROutfitPiece>().Rows) {
        const bool isWorn = row.Piece == DROutfitPiece::Beginning || pieces.contains(row.Piece);
        if (row.Who != who || (!isWorn && row.Piece != comingPiece))
            continue;
        if (isWorn)
            std::erase(skins, row.TakesOff);
        if (row.PutsOn != "-")
            skins.push_back(row.PutsOn);
    }
    SetSkins(std::move(skins));
}

void RigformSkinController::PutOn(int piece, Action then)
{
    if (!Has(piece)) {
        Log::Warning("{0}: invalid item index {1}.", who, piece);
        AnviloUtility::InvokeSafely(then);
        return;
    }
    waiting.push_back({piece, std::move(then)});
    if (waiting.size() == 1)
        Begin();
}

// While something is put on, it is seen with that.
void RigformSkinController::TakeOff(int piece)
{
    pieces.erase(piece);
    if (!IsDressing())
        ShowSkins();
}

bool RigformSkinController::Has(int piece) const
{
    return std::ranges::any_of(MergeTables::Common<DROutfitPiece>().Rows,
                               [&](const DROutfitPiece& row) { return row.Who == who && row.Piece == piece; });
}

void RigformSkinController::Begin()
{
    constexpr const char* Glad = "active";
    ShowSkins(waiting.front().piece);
    SetClip(Glad, false, {.onComplete = [this] { End(); }});
}

void RigformSkinController::End()
{
    const Request done = std::move(waiting.front());
    waiting.pop_front();
    pieces.insert(done.piece);
    ShowSkins();
    SetClip(idle, true);
    if (!waiting.empty())
        Begin();
    if (done.then)
        done.then();
}

void RigformSkinController::WhenDisabled()
{
    if (waiting.empty())
        return;
    for (const Request& request : std::exchange(waiting, {}))
        pieces.insert(request.piece);
    ShowSkins();
}
