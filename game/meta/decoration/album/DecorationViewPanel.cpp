/*
 * Builds the album as a scroll of chapter places, plays the opening of the next chapter, and leads
 * the player out to a place. OnInit decides whether a chapter is to be opened and fills the scroll
 * area; OnShow then starts UnlockNewArea if so. GoTo starts Leave, which points DecorationModel at
 * the chosen area, waits for the map to show it and opens the form for restoring or looking. Both
 * routines run with inAnim set, which blocks closing and further calls of GoTo.
 */
#include "game/meta/decoration/album/DecorationViewPanel.h"

#include "engine/core/Clock.h"
#include "engine/scene/BroughtLayouts.h"
#include "game/framework/pools/ObjectPoolComponent.h"
#include "game/meta/decoration/DecorationModel.h"
#include "game/meta/decoration/album/DecorationPanel.h"
#include "game/meta/decoration/album/DecorationScrollPanel.h"
#include "game/meta/decoration/album/DecorationViewFinishedAreaPanel.h"
#include "game/meta/decoration/area/MapDecorationBGPanel.h"
#include "game/meta/decoration/restore/DecorationOperationPanel.h"
#include "game/ui/GameUIComponent.h"

FORM(DecorationViewPanel)

namespace {

constexpr const char* PageLayout = "DecorationPanel";
constexpr const char* ComingSoonLayout = "DecorationPanelComingSoon";
const Registration pages = BringsLayouts<DecorationViewPanel>("DecorationViewPanel", [] {
    return std::vector<std::string>{PageLayout, ComingSoonLayout};
});

DecorationModel& Model()
{
    return DecorationModel::Instance();
}

} // namespace

void DecorationViewPanel::OnInit(const Value& userData)
{
    SubscribeEvent(&DecorationViewPanel::OnCommonEvent);
    const int newest = Model().Data.DecorationAreaID;
    const bool isComplete = Model().CheckTargetAreaIsComplete(newest) && Model().GetTargetAreaGetReward(newest);
    const bool isLast = newest == DecorationModel::LastChapter;
    // The model's flag can ask for the animation by itself, without a complete chapter. It is read
    // here, so it may be cleared only further down.
    showUnlockNewAreaAnim = Model().Data.NeedToShowDecorationViewAnim || (isComplete && !isLast);
    if (isComplete && !isLast)
        Model().SetTryToOverrideDecorationAreaID(newest + 1); // should the game end before it is open
    FillAlbum(isComplete && isLast && !showUnlockNewAreaAnim);
    if (Model().Data.NeedToShowDecorationViewAnim)
        Model().SetNeedToShowDecorationViewAnim(false);
}

// Places run from the newest to the oldest, so a chapter's index is comingSoon minus its number.
// With comingSoon 21 and newest chapter 5 the album opens at index 16; a finished last chapter
// opens it one place nearer the top.
void DecorationViewPanel::FillAlbum(bool isLastFinished)
{
    const int comingSoon = DecorationModel::GetMinCommingSoonAreaID();
    scrollArea->AddColumnLast(std::make_unique<DecorationScrollPanel>(*scrollArea, ComingSoonLayout, comingSoon));
    for (int chapter = comingSoon - 1; chapter > 0; --chapter)
        scrollArea->AddColumnLast(std::make_unique<DecorationScrollPanel>(*scrollArea, PageLayout, chapter));
    scrollArea->SetColumnCountDelta(2);
    scrollArea->currentIndex = comingSoon - Model().Data.DecorationAreaID - (isLastFinished ? 1 : 0);
    scrollArea->OnInit(*this);
}

bool DecorationViewPanel::CheckInitComplete()
{
    // FillAlbum adds no other kind of column, so the cast holds, here and in PageOf. A place
    // without a page has nothing to wait for and counts as ready.
    for (const ScrollArea::Column& column : scrollArea->Columns())
        if (const DecorationPanel* page = static_cast<DecorationScrollPanel&>(*column).Page();
            page && !page->CheckInitComplete())
            return false;
    return true;
}

DecorationPanel* DecorationViewPanel::PageOf(int chapter) const
{
    for (const ScrollArea::Column& column : scrollArea->Columns())
        if (auto& place = static_cast<DecorationScrollPanel&>(*column); place.targetId == chapter)
            return place.Page();
    return nullptr;
}

// After a visit, too, or when another screen came over it, which has ended whatever went on here.
void DecorationViewPanel::OnShow()
{
    SetMapShown(false);
    scrollArea->Refresh();
    // Set afresh each time: a Leave that was cut short must not keep the album locked, and an
    // unlocking that was cut short before its flag fell starts over.
    inAnim = showUnlockNewAreaAnim;
    closeBtn->SetActive(!inAnim);
    scrollArea->scrollRect->SetEnabled(!inAnim);
    if (inAnim)
        Start(UnlockNewArea());
}

// It is all covered.
void DecorationViewPanel::SetMapShown(bool isShown)
{
    if (auto* map = GameManager::UI().GetUIForm<MapDecorationBGPanel>())
        map->SetActive(isShown);
}

// With the progress from the cloud come other chapters than those that are open here.
void DecorationViewPanel::OnCommonEvent(const CommonEventArgs& e)
{
    if (e.Type == CommonEventType::RefreshUIBySyncData)
        GameManager::UI().HideUIForm(this);
}

void DecorationViewPanel::OnClose()
{
    if (!inAnim)
        CenterForm::OnClose();
}

void DecorationViewPanel::OnRelease()
{
    StopRoutines();
    SetMapShown(true);
    Model().ClearTempDecoratingOperatingAreaID(); // of a visit that never began
    AreaDownload::Forget();
    // The scroll area is released before the pools of its pages are destroyed. There is one pool
    // for each layout, named PoolName plus the layout.
    scrollArea->OnRelease();
    for (const char* layout : {PageLayout, ComingSoonLayout})
        GameManager::ObjectPool().DestroyObjectPool(std::string(DecorationScrollPanel::PoolName) + layout);
}

// --- The next chapter

Routine DecorationViewPanel::UnlockNewArea()
{
    constexpr float Scroll = 0.5f;
    co_await Seconds(0.3f);
    const int finished = Model().Data.DecorationAreaID;
    if (DecorationPanel* page = PageOf(finished))
        co_await page->PlayLastChapterFinishAnim();
    // Newer chapters have lower indices: from index 16 with chapter 5 it scrolls to 15, chapter 6.
    // The wait after it is 0.1 seconds longer than the scroll.
    scrollArea->CenterTheTargetColumn(static_cast<float>(scrollArea->currentIndex - 1), Scroll);
    co_await Seconds(Scroll + 0.1f);

    // Nothing waits between these three lines, so the routine cannot stop halfway through them.
    // From here on OnShow does not play the unlocking again.
    showUnlockNewAreaAnim = false;
    Model().SetDecorationAreaID(finished + 1);
    Model().SetTryToOverrideDecorationAreaID(-1);
    if (DecorationPanel* page = PageOf(finished + 1))
        page->Start(page->PlayRecentChapterUnlockAnim());
    co_await Seconds(1);
    closeBtn->SetActive(true);
    co_await Seconds(0.3f);
    inAnim = false;
    scrollArea->scrollRect->SetEnabled(true);
}

// --- Ways out of the album

void DecorationViewPanel::GoTo(int chapter, bool isVisit)
{
    // The exchange sets the flag and returns its old value, so of two quick taps only the first
    // starts Leave.
    if (!std::exchange(inAnim, true))
        Start(Leave(chapter, isVisit));
}

// The album stays until the place is there. Nothing is restored in another one.
Routine DecorationViewPanel::Leave(int chapter, bool isVisit)
{
    constexpr double Longest = 20, UntilItLoads = 0.5; // seconds, on a slow phone
    if (isVisit) {
        Model().SetTempDecoratingOperatingAreaID(chapter);
    } else {
        Model().ClearTempDecoratingOperatingAreaID(); // of a visit that never began
        Model().SetDecorationOperatingAreaID(chapter);
    }
    // Goes on at once when the map is complete and shows the wanted area. A map that is complete
    // with another place counts only after 0.5 seconds, and after 20 seconds the wait ends
    // whatever the map shows.
    co_await Until([start = Clock::Get().Time()] {
        const double waited = Clock::Get().Time() - start;
        auto* map = GameManager::UI().GetUIForm<MapDecorationBGPanel>();
        const bool isDone = map && map->CheckInitComplete(); // with another place, if this one cannot be had
        return waited > Longest || (isDone && (MapDecorationBGPanel::IsOperatingAreaShown() || waited > UntilItLoads));
    });
    const Action stay = WhileAlive(this, [this] { inAnim = false; });
    // The wait can also end without the wanted area. Then no form opens, and the album takes taps
    // again.
    if (!MapDecorationBGPanel::IsOperatingAreaShown())
        stay();
    else if (isVisit)
        GameManager::UI().ShowUIForm<DecorationViewFinishedAreaPanel>([stay](UIForm&) { stay(); }, stay);
    else
        GameManager::UI().ShowUIForm<DecorationOperationPanel>(
            [stay](UIForm&) {
                // Only a form that did open hides the album. On failure stay runs alone, and the
                // player can choose again.
                stay();
                GameManager::UI().HideUIForm<DecorationViewPanel>();
            },
            stay);
}
