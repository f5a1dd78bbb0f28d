/*
 * Puts the coins in front while they fly in, then brings the level's counters back one second
 * after the last flight ends.
 */
#include "game/level/counters/GameCoinBar.h"

FORM(GameCoinBar)

void GameCoinBar::ShowForCoins()
{
    restoring.Kill();
    body->SetActive(true);
    // Only active counters are noted, so a second flight before the restore finds them hidden and
    // adds none twice.
    for (UIForm* counter : {static_cast<UIForm*>(goldBar.Get()), static_cast<UIForm*>(oilDrumBar.Get())})
        if (counter->IsActive()) {
            counter->SetActive(false);
            displaced.push_back(counter);
        }
}

void GameCoinBar::OnCoinFlyEnd()
{
    restoring.Kill();
    restoring = After(1, [this] { Restore(); });
}

// The first fuel can may have been found meanwhile.
void GameCoinBar::Restore()
{
    for (const Ref<UIForm>& counter : std::exchange(displaced, {}))
        counter->SetActive(true);
    body->SetActive(!goldBar->IsActive() && !oilDrumBar->IsActive());
}

void GameCoinBar::OnRelease()
{
    restoring.Kill();
    displaced.clear(); // the next level begins with coins
    CoinBarManager::OnRelease();
}
