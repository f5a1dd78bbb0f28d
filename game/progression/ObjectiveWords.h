#pragma once

#include "game/progression/ObjectiveTables.h"

class Image;
class LocalizedText;

// What an objective is called, a term with the parameter "Num", and its picture.
struct ObjectiveWords {
    static std::string GetTitleTerm(ObjectiveType type);
    static std::string GetIconSpriteName(ObjectiveType type);
    static void Show(const ObjectiveData& objective, Image& picture, LocalizedText& title);
};
