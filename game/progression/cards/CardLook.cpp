/*
 * Chooses forms, pictures and colours for the season that CardModel reports. Forms and cards use
 * an asset with the season's id in its name if there is one, and a common one otherwise.
 */
#include "game/progression/cards/CardLook.h"

#include "engine/assets/Assets.h"
#include "game/progression/cards/CardModel.h"

#include <array>

namespace {

constexpr int Colours = 5;

std::string Season()
{
    // Asked anew each time, as CardActivityID may itself move the album to another season.
    return std::to_string(CardModel::Instance().CardActivityID());
}

} // namespace

std::string CardLook::Form(const std::string& name)
{
    const std::string own = name + Season();
    return Assets::Get().Has(AssetKind::Layout, own) ? own : name;
}

std::string CardLook::Card(int id)
{
    const std::string own = "Card." + Season() + "_" + std::to_string(id);
    return Assets::Get().Has(AssetKind::Sprite, own) ? own : "Card.200001_" + std::to_string(id);
}

std::string CardLook::FinalChestClip()
{
    return Season() == "200007" ? "open3" : "open2";
}

MaterialPresetName CardLook::Letters(int cardSetId)
{
    using enum MaterialPresetName;
    constexpr std::array Presets{New_CardBanner_Cyan, New_CardBanner_Blue, New_CardBanner_Purple, New_CardBanner_Orange,
                                 New_CardBanner_DeepPink};
    static_assert(Presets.size() == Colours);
    // Set 7 gives 7 % 5 = 2, the purple preset.
    return Presets.at(static_cast<size_t>(cardSetId % Colours));
}

std::string CardLook::InColour(const char* sprite, int cardSetId)
{
    // Closes the bracket that the caller's text opens: set 7 turns "CardAtlas[颜色" into
    // "CardAtlas[颜色2]".
    return sprite + std::to_string(cardSetId % Colours) + "]";
}
