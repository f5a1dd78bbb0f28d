/*
 * Declares the star counter, which is both a form and a receiver of flying items. Its number is
 * read from the player data on each refresh and not kept here, so there is no second count to hold
 * in step.
 */
#pragma once

#include "engine/motion/Particles.h"
#include "engine/text/Text.h"
#include "game/framework/events/GameEvents.h"
#include "game/rewards/IItemFlyReceiver.h"
#include "game/ui/UIForm.h"
#include "game/ui/widgets/DelayButton.h"

// How many stars the player has to spend at home. A tap tells where more of them come from.
class StarBarManager : public UIForm, public IItemFlyReceiver {
public:
    bool PropagateToChildrenLifecycle() const override { return false; }
    void OnInit(const Value& userData) override;
    void OnRelease() override;

    void RefreshStarText();
    ::ReceiverType ReceiverType() const override { return ::ReceiverType::Star; }
    SceneObject* GetReceiverGameObject() const override { return &ThisObject(); }
    Vec3 GetItemTargetPos(const TotalItemData&) const override
    {
        // The icon is optional; the bar's own position stands in for it.
        return Icon_Image ? Icon_Image->WorldPosition() : WorldPosition();
    }
    void OnFlyHit(const TotalItemData& type) override;
    void OnFlyEnd(const TotalItemData& type) override;

private:
    void StarNumRefresh(const StarNumRefreshEventArgs&) { RefreshStarText(); }

    Ref<DelayButton> showEarnMoreStarBtn;
    OptionalRef<SceneObject> Icon_Image;
    Ref<Text> Num_Text;
    // May be absent: PunchBar then scales the bar and plays nothing.
    OptionalRef<Particles> PunchEffect;
    // This and receiver are filled in OnInit and emptied in OnRelease.
    Registration snap;
    Registration receiver;

    FIELDS(StarBarManager, UIForm, showEarnMoreStarBtn, Icon_Image, Num_Text, PunchEffect)
};
