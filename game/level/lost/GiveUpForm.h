#pragma once

#include "game/level/lost/BaseGameFailPanel.h"
#include "game/ui/PopupMenuForm.h"

#include <string>
#include <vector>

class Group;
class LocalizedText;

// A popup between the player and the loss of a level. It shows what giving up costs, one card at a time: each wish to
// leave brings the next one, and after the last the level is given up.
class GiveUpForm : public PopupMenuForm {
public:
    static std::vector<std::string> CardsOfEvents(); // those that are due, by their names

protected:
    void PrepareFailPanelData();
    void ShowFailPanel();      // the next one
    void CloseBtnEvent();      // the player wants to leave
    bool IsCardMoving() const; // it comes or goes, and must not be hidden before it has arrived
    virtual void GameFail() = 0;
    void OnReveal() override;
    void OnRelease() override;

    Ref<SceneObject> GameFailRoot; // the cards lie in it
    Ref<LocalizedText> Title_Text; // asks whether the player is sure, once a card warns

private:
    using Cards = std::vector<BaseGameFailPanel*>;
    void AddCardsOfEvents();
    static Cards Choose(const Cards& candidates);
    static Cards PrepareSimpleFailPanelQueue(const Cards& candidates, BaseGameFailPanel* simpleNormal);

    Ref<::Group> Sheet;                                    // takes no taps until a card has been seen
    std::vector<Ref<BaseGameFailPanel>> AllGameFailPanels; // still to be shown, the first one first
    Ref<BaseGameFailPanel> CurGameFailPanel;

    FIELDS(GiveUpForm, PopupMenuForm, GameFailRoot, Title_Text, Sheet)
};
