#pragma once

#include "engine/render/Group.h"
#include "game/progression/cards/CardUtil.h"
#include "game/progression/cards/pack/FakeEntrance.h"
#include "game/progression/cards/pack/RigformCardItem.h"
#include "game/ui/BackKeyHandler.h"
#include "game/ui/OnceAction.h"
#include "game/ui/UIForm.h"
#include "game/ui/widgets/BlackBgManager.h"
#include "game/ui/widgets/DelayButton.h"

#include <vector>

// A pack of cards opens: it is torn, the cards fly out and turn over one by one, the new ones last. Then they fly into
// the album, and those that the player had already become stars. What is in the pack is drawn, and the player's, before
// anything moves.
//
// The next pack opens the same form again; whoever opened the last one closes it.
class GetCardPackPanel : public UIForm, public ICustomOnEscapeBtnClicked {
public:
    struct Opening {
        int level = 1;                         // of the pack, 1 to 5
        Ref<SceneObject> seenBefore = nullptr; // whose place it takes; else it grows in the middle
        Action whenOver = nullptr;             // called once, whatever happens to the show
    };
    static void Open(Opening opening);

    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override; // fades away
    void OnReset() override;
    void OnHide() override;
    void OnEscapeBtnClicked() override;

private:
    Routine Play();
    Wait PicturesAreThere() const;
    Routine BringPack();
    Routine TearPack();
    Routine SpreadCards();
    Routine TurnCards();
    void OfferToCollect();
    void FastOpen();
    Routine LayOutAtOnce();
    Routine Collect();
    Routine FlyIntoAlbum();

    bool HasNewCard() const { return HasCard(true); }
    bool HasDuplicate() const { return HasCard(false); }
    bool HasCard(bool isNew) const;

    Ref<BlackBgManager> blackBg;
    Ref<::Group> Garden;
    Ref<::Group> packRoot;
    Ref<Puppet> packRigform;
    Ref<Particles> openEffect;
    Ref<Particles> fastOpenEffect;
    Ref<::Group> cardArea;
    Ref<SceneObject> tapToCollect;
    Ref<DelayButton> fastOpenButton;
    Ref<FakeEntrance> entrance;

    Ref<SceneObject> seenBefore;
    CardUtil::Opening pack;
    std::vector<Ref<RigformCardItem>> cards;
    std::vector<Vec3> places; // of the cards
    RunningRoutine playing;
    OnceAction whenOver;

    FIELDS(GetCardPackPanel, UIForm, blackBg, Garden, packRoot, packRigform, openEffect, fastOpenEffect, cardArea,
           tapToCollect, fastOpenButton, entrance)
};
