/*
 * Shows the player's picture, loads it again when an event says that it has changed, and gives a
 * punch when a flying item lands. OnInit alone doesn't catch items: that begins with Initialize
 * and ends with Release or OnRelease.
 */
#include "game/meta/map/HeadPortrait.h"

#include "game/data/PlayerDataComponent.h"
#include "game/meta/map/PunchBar.h"
#include "game/rewards/FlyReceivers.h"

FORM(HeadPortrait)

void HeadPortrait::OnInit(const Value& userData)
{
    SubscribeEvent(&HeadPortrait::CommonEvent);
    ShowPicture();
}

void HeadPortrait::ShowPicture()
{
    LoadHeadPortraitAsync(GameManager::PlayerData().HeadPortrait(),
                          [this](Sprite picture) { m_PortraitImage->SetSprite(std::move(picture)); });
}

void HeadPortrait::CommonEvent(const CommonEventArgs& e)
{
    if (e.Type == CommonEventType::ChangeHeadPortrait)
        ShowPicture();
}

void HeadPortrait::Initialize()
{
    receiver = FlyReceivers::RegisterItemFlyReceiver(*this);
    ShowPicture();
    SetActive(true);
}

void HeadPortrait::Release()
{
    // Dropping the registration ends the catching before the picture is hidden.
    receiver = {};
    SetActive(false);
}

void HeadPortrait::OnFlyHit(const TotalItemData&)
{
    PunchBar(*this, m_PunchEffect);
}
