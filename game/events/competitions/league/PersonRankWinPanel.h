#pragma once

#include "game/events/competitions/league/PersonRankBoard.h"
#include "game/events/competitions/league/PersonRankDoublePanelManager.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"

// After a won level: its medals fly to the player's row, the row climbs, and the next win is worth more. All of it has
// happened before; whoever leaves early misses nothing but the show.
class PersonRankWinPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;

private:
    PersonRankBoard& Board() const { return *Get<PersonRankBoard>(); }
    void Praise(int climbed);
    Routine Celebrate();
    void ShowResult();
    Routine FlyMedals(int count);
    Routine FlyMedal();

    Ref<PersonRankDoublePanelManager> personRankDoublePanelManager;
    Ref<Image> personRankRawImage;
    Ref<LocalizedText> RankNameGlyphicZorvLocalize;
    Ref<LocalizedText> winText;
    Ref<ClockBar> clock;
    Ref<SceneObject> ItemRoot;
    Ref<Image> Medal;
    Ref<SceneObject> AddItem;
    Ref<Text> AddItemNumText;
    Ref<DelayButton> playButton;
    std::vector<PersonRankData> result; // as the words praise it, whatever becomes of the league meanwhile
    int oldRank = 0;
    int newRank = 0;
    bool isSeen = false;

    FIELDS(PersonRankWinPanel, PopupMenuForm, personRankDoublePanelManager, personRankRawImage,
           RankNameGlyphicZorvLocalize, winText, clock, ItemRoot, Medal, AddItem, AddItemNumText, playButton)
};
