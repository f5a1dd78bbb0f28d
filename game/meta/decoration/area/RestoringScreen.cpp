/*
 * Finds the decoration screen afresh for each call and passes the wish on to it. The Play
 * functions answer whether a screen was there to take it, so that the caller can do without.
 */
#include "game/meta/decoration/area/RestoringScreen.h"

#include "game/meta/decoration/restore/DecorationOperationPanel.h"
#include "game/ui/GameUIComponent.h"

namespace {

DecorationOperationPanel* Screen()
{
    auto* screen = GameManager::UI().GetUIForm<DecorationOperationPanel>();
    // A screen that exists but is hidden counts as absent, so bubbles and effects do not go where
    // nobody sees them.
    return screen && screen->IsActiveInTree() ? screen : nullptr;
}

} // namespace

bool RestoringScreen::IsBusy()
{
    const DecorationOperationPanel* screen = Screen();
    // A popup makes it busy even when the decoration screen is not there.
    return (screen && screen->InAnim()) || GameManager::UI().IsHasFormInGroup("PopupUI");
}

bool RestoringScreen::IsMoreToCome()
{
    return Screen() && DecorationOperationPanel::IsMoreToCome();
}

bool RestoringScreen::PlayShinningFly(Vec3 from)
{
    constexpr float UntilNextTap = 0.1f;
    DecorationOperationPanel* screen = Screen();
    if (!screen)
        return false;
    // The progress is refreshed when the stars arrive, and 0.1 seconds later the reason that keeps
    // the screen in its animation is taken away. If the screen goes before the stars arrive,
    // neither happens.
    screen->PlayShinningFlyAnim(from, WhileAlive(screen, [screen] {
                                    screen->RefreshDisplay();
                                    screen->After(UntilNextTap, [screen] {
                                        screen->UnregisterInAnimReason(
                                            DecorationOperationPanel::InAnimReason::StarFlyTillShinningFly);
                                    });
                                }));
    return true;
}

bool RestoringScreen::PlayBroom(Action swept)
{
    DecorationOperationPanel* screen = Screen();
    // Without a screen swept is dropped uncalled; a caller that depends on it has to run it on
    // false.
    if (screen)
        screen->PlayBroomAnim(std::move(swept));
    return screen;
}

bool RestoringScreen::PlayBgUpgradeEffect()
{
    DecorationOperationPanel* screen = Screen();
    if (screen)
        screen->PlayBgUpgradeEffect();
    return screen;
}

bool RestoringScreen::PlayDialogBubble(const IdleDialogueData& line, const DialogBubblePlace& place,
                                       bool skipClickSound)
{
    DecorationOperationPanel* screen = Screen();
    if (screen)
        screen->PlayDialogBubble(line, place, skipClickSound);
    return screen;
}

bool RestoringScreen::PlayDialogBubble(const std::string& term, const DialogBubblePlace& place, bool skipClickSound)
{
    DecorationOperationPanel* screen = Screen();
    if (screen)
        screen->PlayDialogBubble(term, place, skipClickSound);
    return screen;
}
