/*
 * Turns a league into the sprite name, the title material and the translated name that belong to
 * it.
 */
#pragma once

#include "engine/core/Format.h"
#include "game/events/competitions/league/PersonRankLevel.h"
#include "game/framework/language/LocalizedText.h"

// How each league looks. Pictures are counted from 1: PersonRankLook::Picture("RankCup{0}", PersonRankLevel::Gold)
struct PersonRankLook {
    static std::string Picture(std::string_view pattern, PersonRankLevel league)
    {
        // Bronze is 0 in the enum, hence the 1: Gold is 2 and makes "RankCup{0}" into "RankCup3".
        return Format(pattern, static_cast<int>(league) + 1);
    }
    static MaterialPresetName Metal(PersonRankLevel league)
    {
        // A league without a preset of its name gets Top_Caption.
        return FromText<MaterialPresetName>("Title_" + ToText(league)).value_or(MaterialPresetName::Top_Caption);
    }
    static void ShowName(LocalizedText& text, PersonRankLevel league, bool cheers = false)
    {
        text.SetMaterialPreset(Metal(league));
        text.SetTerm("PersonRank." + ToText(league) + (cheers ? " League!" : " League"));
    }
};
