/*
 * Shows one restorable thing with its icon and star cost, and plays its coming, paying and going.
 * Init fills it before Appear, and Rest empties it for later use. The animations work on the same
 * scale, so each first kills what is running.
 */
#include "game/meta/decoration/restore/UnlockDecorationItemBtn.h"

#include "game/data/PlayerDataComponent.h"

COMPONENT(UnlockDecorationItemBtn)

void UnlockDecorationItemBtn::Init(const DecorateItem& item, Action onClick)
{
    starCost = item.Cost;
    unlockCostText->SetText(std::to_string(starCost));
    availableEffect->SetActive(GameManager::PlayerData().StarNum() >= starCost);
    delayButton->SetInteractable(true);
    delayButton->OnInit(std::move(onClick));
    ShowIcon(AnviloUtility::GetSpriteKey(item.UnlockIcon, "Decoration"));
}

void UnlockDecorationItemBtn::ShowIcon(const std::string& spriteName)
{
    // The new name is stored while the old one is compared; an unchanged icon is kept and not
    // loaded again.
    if (std::exchange(recordSpriteName, spriteName) == spriteName)
        return;
    GiveBack();
    unlockIconImage->SetAlpha(0);
    LoadAssetAsync<Sprite>(spriteName, [this](Sprite icon) {
        unlockIconImage->SetSprite(std::move(icon));
        unlockIconImage->FadeTo(1, 0.1f);
    });
}

void UnlockDecorationItemBtn::Appear(Vec3 place)
{
    SetWorldPosition(place);
    SetActive(true);
    KillTweens();
    // Grows from the present scale: from 0 after Disappear, while a button already at full size
    // does not shrink first.
    ScaleTo(1, 0.4f).Ease(Ease::OutBack);
}

void UnlockDecorationItemBtn::Disappear()
{
    KillTweens();
    SetScale(0);
    SetActive(false);
}

void UnlockDecorationItemBtn::TakeStar()
{
    KillTweens();
    // A star may land during the previous punch, so the scale is reset or the remains would add
    // up.
    SetScale(1);
    PunchScale({0.1f, 0.1f, 0}, 0.2f, 1, 1);
    starEffect->Play();
}

void UnlockDecorationItemBtn::TakeLastStar(Action whenGone)
{
    KillTweens();
    starEffect->Play();
    Sequence()
        .Append(ScaleTo(1.3f, 0.2f))
        .Append(ScaleTo(0.1f, 0.2f))
        .Then([this, whenGone = std::move(whenGone)] {
            // Gone before the callback runs, so that Cheapest no longer finds it there.
            Disappear();
            whenGone();
        })
        .OwnedBy(&ThisObject());
}

void UnlockDecorationItemBtn::Rest()
{
    Disappear();
    GiveBack();
    unlockIconImage->SetSprite(Sprite());
    // Without this the same icon would count as loaded at the next Init, although its sprite was
    // just removed.
    recordSpriteName.clear();
    starCost = -1;
}
