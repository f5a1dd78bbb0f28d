#pragma once

#include "game/events/competitions/league/PersonRankBoard.h"
#include "game/events/competitions/league/PersonRankLevel.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/PopupMenuForm.h"

// The results of a term in a popup: the list as it ended, and which league comes next. Leaving it brings the prize.
class PersonRankFinishedMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override;

private:
    PersonRankBoard& Board() const { return *Get<PersonRankBoard>(); }
    void ShowWay();
    Routine Climb(); // from the old medal to the new one
    void TakePrize();

    Ref<SceneObject> upRankObj;
    Ref<Image> preRankImg;
    Ref<LocalizedText> preRankText;
    Ref<SceneObject> rankUpImg;
    Ref<Image> nowRankImg;
    Ref<LocalizedText> nowRankText;
    Ref<SceneObject> keepRankObj;
    Ref<Image> keepRankImg;
    Ref<LocalizedText> keepRankText;
    Ref<LocalizedText> describeText;
    Ref<DelayButton> okButton;
    bool isSeen = false;
    bool isTaken = false;

    FIELDS(PersonRankFinishedMenu, PopupMenuForm, upRankObj, preRankImg, preRankText, rankUpImg, nowRankImg,
           nowRankText, keepRankObj, keepRankImg, keepRankText, describeText, okButton)
};
