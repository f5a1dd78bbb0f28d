#pragma once

#include "game/framework/PerGame.h"
#include "game/level/lost/ContinueOfferData.h"
#include "game/ui/PopupMenuForm.h"

// The last word about a lost level: once more, or home. Either way the loss counts from that moment on.
class GameFailPanel : public PopupMenuForm {
public:
    using Opening = ContinueOfferData; // an offer to come back to; without one, the level was left

    static constexpr int FromSettings = 1, FromFullRack = 2;
    static inline PerGame<int> RecordSourceIndex; // who opens it, for the analytics

    // The form that leads here stays until it is there. Where it will not come the player goes home: nobody is left
    // with a board that cannot be played.
    static void Ask(int source, const Value& offer = {}, UIForm* before = nullptr);

    void OnInit(const Value& userData) override;
    void OnRelease() override;

private:
    static void RecordLoss(const std::string& event);
    void RecordMessages() const;
    void Decide(const std::string& event, const Action& next);

    Ref<DelayButton> TryAgain_Btn;
    Ref<DelayButton> Exit_Btn;

    FIELDS(GameFailPanel, PopupMenuForm, TryAgain_Btn, Exit_Btn)
};
