#pragma once

#include "game/data/items/ItemData.h"
#include "game/progression/cards/album/CardSetPage.h"
#include "game/ui/CenterForm.h"
#include "game/ui/widgets/PageSwiper.h"

// The album, one set a page. Whoever comes to a complete one gets what it brings.
class CardSetBookMenu : public CenterForm {
public:
    static void Open(int cardSetId);

    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override;

private:
    PageSwiper& Swiper() const { return *scrollView->Get<PageSwiper>(); }
    int CardSetOn(int page) const;
    CardSetPage* PageOf(int page) const;
    void Leave(int page);
    void Arrive(int page);
    void ShowPlace();
    Routine Celebrate(int cardSet);

    Ref<LoopScrollView> scrollView;
    Ref<SceneObject> indicatorContainer;
    Ref<DelayButton> leftButton;
    Ref<DelayButton> rightButton;
    Ref<SceneObject> TapGuard; // while a prize is on its way
    std::vector<int> cardSets;
    std::vector<ItemData> prizes; // of a complete set, until they are shown
    RunningRoutine celebration;

    FIELDS(CardSetBookMenu, CenterForm, scrollView, indicatorContainer, leftButton, rightButton, TapGuard)
};
