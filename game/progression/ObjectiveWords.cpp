/*
 * Finds the title term and icon name for a kind of objective, and puts both on a picture and a
 * text. The kind alone decides them; the target number only enters the title as the parameter
 * "Num".
 */
#include "game/progression/ObjectiveWords.h"

#include "engine/render/Image.h"
#include "game/framework/language/LocalizedText.h"

#include <map>

std::string ObjectiveWords::GetTitleTerm(ObjectiveType type)
{
    using enum ObjectiveType;
    // Built at the first call and kept. The strings are lookup terms, not the text shown, so
    // correcting one here alone would cut it off from its translations.
    static const std::map<ObjectiveType, std::string> terms{
        {Change_Avatar, "Objective.Change your avatar"},
        {Set_Name, "Objective.Set your name"},
        {Pass_Levels, "Objective.Pass levels"},
        {Clear_Tiles, "Objective.Clear tiles"},
        {Use_ExtraSlot, "Objective.Use extra slot once"},
        {Use_Undo, "Objective.Use undo once"},
        {Use_Crane, "Objective.Use crane once"},
        {Use_Magnet, "Objective.Use magnet once"},
        {Use_Shuffle, "Objective.Use shuffle once"},
        {Continuous_Login, "Objective.Login for consecutive days"},
        {Accumulated_Login, "Objective.Login for days in total"},
        {Unlock_Scenes, "Objective.Unlock scenes"},
        {Unlock_SceneSet, "Objective.Unclock set of scene"},
        {Unlock_TileSets, "Objective.Unlock tilesets"},
        {SyncGameProgress, "Objective.Sync game progress"},
        {LogIntoTheGame, "Objective.Log into the game"},
        {Daily_First_Mainline_Win, "Objective.Win a mainline level for the first time"},
        {Daily_Hard_Level_Win, "Objective.Win a hard level"},
        {Daily_Super_Hard_Level_Win, "Objective.Win a super hard level"},
        {Daily_Coin_Box_Open, "Objective.Open a coin box"},
        {Daily_Continuous_Win, "Objective.Win consecutive levels"}};
    const auto term = terms.find(type);
    // A kind without an entry, such as None, gets an empty term.
    return term == terms.end() ? "" : term->second;
}

std::string ObjectiveWords::GetIconSpriteName(ObjectiveType type)
{
    // Rests on the order of the enum: Use_Undo gives "Use_Undo", but Daily_Coin_Box_Open, which
    // comes after Daily_First_Mainline_Win, gives "Pass_Levels". A kind added at the end shares
    // that picture too.
    return ToText(type < ObjectiveType::Daily_First_Mainline_Win ? type : ObjectiveType::Pass_Levels);
}

void ObjectiveWords::Show(const ObjectiveData& objective, Image& picture, LocalizedText& title)
{
    picture.SetSprite(GetIconSpriteName(objective.Type));
    // The number goes in before the term, so it is already there when the term is set.
    title.SetParameterValue("Num", std::to_string(objective.TargetNum), false);
    title.SetTerm(GetTitleTerm(objective.Type));
}
