#include "game/level/counters/GameCoinBar.h"

FORM(GameCoinBar)

void GameCoinBar::ShowForCoins()
{
    restoring.Kill();
    body->SetActive(true);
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

void GameCoinBar::Restore()
{
    body->SetActive(displaced.empty());
    for (const Ref<UIForm>& counter : std::exchange(displaced, {}))
        counter->SetActive(true);
}

void GameCoinBar::OnRelease()
{
    restoring.Kill();
    Restore();
    CoinBarManager::OnRelease();
}
