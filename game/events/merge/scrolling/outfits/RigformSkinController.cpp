/*
 * Dresses a rig in the skins of its table rows, those whose Who matches its own. The pieces worn
 * and the requests waiting are its whole state; skins and idle clip are worked out afresh from
 * them and the table. PutOn queues a request, Begin shows the first one with a clip, and the end
 * of that clip leads to End, which makes the piece worn, begins the next and runs the callback.
 * Wear and WhenDisabled cut the queue short.
 */
#include "game/events/merge/scrolling/outfits/RigformSkinController.h"

#include "engine/motion/PuppetClip.h"
#include "engine/scene/LayoutNode.h"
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

constexpr const char* Nothing = "-";

} // namespace

void RigformSkinController::WhenCreated()
{
    Puppet::WhenCreated();
    // Remembered before PlayIdle may set another clip, as it is what plays whenever no worn row
    // names an Idle.
    idle = CurrentClip();
    PlayIdle();
}

void RigformSkinController::Wear(std::set<int> newPieces)
{
    // Requests dropped here neither become worn nor run their callbacks.
    waiting.clear();
    pieces = std::move(newPieces);
    PlayIdle();
}

// What a piece takes the place of stays until it is on.
std::vector<std::string> RigformSkinController::Skins(int comingPiece) const
{
    std::vector<std::string> skins;
    for (const DROutfitPiece& row : MergeTables::Common<DROutfitPiece>().Rows) {
        if (row.Who != who || (!IsWorn(row) && row.Piece != comingPiece))
            continue;
        // Only a worn row takes off, and only what rows above it have put on. Say row 1 puts on
        // "a", and row 2 takes off "a" and puts on "b": while 2 is coming the result is a, b; once
        // it is worn, just b.
        if (IsWorn(row))
            std::erase(skins, row.TakesOff);
        if (row.PutsOn != Nothing)
            skins.push_back(row.PutsOn);
    }
    return skins;
}

bool RigformSkinController::IsWorn(const DROutfitPiece& row) const
{
    // Beginning counts as worn without being in the set, so TakeOff has no effect on it.
    return row.Who == who && (row.Piece == DROutfitPiece::Beginning || pieces.contains(row.Piece));
}

// As the last piece wants it that wants anything.
void RigformSkinController::PlayIdle()
{
    std::string clip = idle;
    // The order of the table decides, not the order in which the pieces were put on.
    for (const DROutfitPiece& row : MergeTables::Common<DROutfitPiece>().Rows)
        if (IsWorn(row) && row.Idle != Nothing)
            clip = row.Idle;
    SetSkins(Skins());
    SetClip(clip, true);
}

void RigformSkinController::LogCurrentSkins() const
{
    std::string skins, worn;
    for (const std::string& skin : Skins())
        skins += (skins.empty() ? "" : ", ") + skin;
    for (int piece : pieces)
        worn += (worn.empty() ? "" : ", ") + std::to_string(piece);
    Log::Info("[RigformSkinController] Current skins: [{0}] | Completed item indexes: [{1}]",
              skins.empty() ? "(none)" : skins, worn.empty() ? "(none)" : worn);
}

void RigformSkinController::PutOn(int piece, Action then)
{
    if (!Has(piece)) {
        Log::Warning("{0}: invalid item index {1}.", who, piece);
        // Nothing will be shown, but the caller may be waiting for its callback to go on.
        AnviloUtility::InvokeSafely(then);
        return;
    }
    waiting.push_back({piece, std::move(then)});
    // Only a request that finds the queue empty starts here. After PutOn(4) and PutOn(5), 4 begins
    // at once and 5 is begun by End.
    if (waiting.size() == 1)
        Begin();
}

// While something is put on, it is seen with that.
void RigformSkinController::TakeOff(int piece)
{
    pieces.erase(piece);
    // During dressing the clip must run to its end, since End hangs on it; the skins are worked
    // out again there.
    if (!IsDressing())
        PlayIdle();
}

bool RigformSkinController::Has(int piece) const
{
    return std::ranges::any_of(MergeTables::Common<DROutfitPiece>().Rows,
                               [&](const DROutfitPiece& row) { return row.Who == who && row.Piece == piece; });
}

void RigformSkinController::Begin()
{
    constexpr const char* Glad = "active";
    SetSkins(Skins(waiting.front().piece));
    SetClip(Glad, false, {.onComplete = [this] { End(); }});
}

void RigformSkinController::End()
{
    // Taken out of the queue before anything else, so that Begin finds the next request in front.
    // The callback comes last: it sees the piece as worn, and may call PutOn itself.
    const Request done = std::move(waiting.front());
    waiting.pop_front();
    pieces.insert(done.piece);
    PlayIdle();
    if (!waiting.empty())
        Begin();
    if (done.then)
        done.then();
}

void RigformSkinController::WhenDisabled()
{
    if (waiting.empty())
        return;
    // The queue is emptied and its pieces are worn at once, without clips or callbacks.
    for (const Request& request : std::exchange(waiting, {}))
        pieces.insert(request.piece);
    SetSkins(Skins());
}
