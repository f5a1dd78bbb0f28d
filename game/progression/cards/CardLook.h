#pragma once

#include "game/framework/language/MaterialPresetName.h"

#include <string>

// How a season's album looks. Each may bring forms, pictures and names of its own; until it does, those of the first
// one serve.
class CardLook {
public:
    static std::string Form(const std::string& name); // "CardSetMainMenu200004", or "CardSetMainMenu"
    static std::string Card(int id);                  // picture and name of a card, or of a set's cover
    static std::string FinalChestClip();              // in which the chest for a full album opens

    // The colours of a set: one of five, in turn.
    static std::string CardBanner(int cardSetId) { return InColour("CardAtlas[颜色", cardSetId); }
    static std::string SetBanner(int cardSetId) { return InColour("CardCommonAtlas[条幅", cardSetId); }
    static std::string Page(int cardSetId) { return InColour("OldBookAtlas[TOPbg", cardSetId); }
    static MaterialPresetName Letters(int cardSetId);

private:
    static std::string InColour(const char* sprite, int cardSetId);
};
