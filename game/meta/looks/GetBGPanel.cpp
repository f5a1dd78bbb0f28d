/*
 * Shows a new scene through the shared base and then carries out a single decision about it. Using
 * it fires UseBGSmall, which the picture behind the level answers by dissolving into the new one;
 * collecting it flies the photo into the album icon. Both pass through isUse, so the first one
 * wins and later taps do nothing.
 */
#include "game/meta/looks/GetBGPanel.h"

#include "engine/motion/Arrival.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/GameUIComponent.h"

FORM(GetBGPanel)

void GetBGPanel::OnInit(const Value& userData)
{
    bgID = userData.Or(1);
    isUse = false;
    Effect_Patrent->Get<::Group>()->SetAlpha(1);
    BG_Parent->SetActive(true);
    // BindButtons has to come before ShowScene: it binds Use_Btn to Use, and ShowScene binds it
    // anew to the download when the large picture is missing.
    BindButtons();
    ShowScene(bgID);
}

void GetBGPanel::Use()
{
    constexpr float UntilSceneIsThere = 1.5f;
    if (std::exchange(isUse, true))
        return;
    Analytics::Record("Level_BG_Use", {{"Level", GameManager::PlayerData().NowLevel()}});
    ForgetDownload();
    CanvasGroup->SetAlpha(0);
    CanvasGroup->SetInteractable(false);
    GameManager::Event().Fire(this, CommonEventArgs::Create(CommonEventType::UseBGSmall, {bgID}));
    SoundExtension::PlayAudio(SoundType::SFX_UseBG);
    // Counted from the event, not from the loaded picture. The dissolve alone takes 2 seconds, so
    // this form goes while it still runs.
    After(UntilSceneIsThere, [this] {
        GameManager::UI().HideUIForm(this);
        if (GameManager::UI().HasUIForm("PlinketPanel"))
            GameManager::UI().HideUIForm("PlinketPanel");
    });
}

void GetBGPanel::Collect()
{
    constexpr float Punch = 0.95f, ButtonsGone = 0.2f;
    if (std::exchange(isUse, true))
        return;
    Analytics::Record("Level_BG_Collect", {{"Level", GameManager::PlayerData().NowLevel()}});
    GameManager::PlayerData().RecordShowBGRedPoint(bgID);
    ForgetDownload();
    Effect_Patrent->FadeTo(0, 0.2f);
    ShrinkWords();
    // FlyInto moves the same object, so its arrival is brought to an end first.
    BG_Parent->Get<Arrival>()->Complete();
    After(ButtonsGone, [this] { // the album lies where they were
        Collect_Icon->SetActive(true);
        Collect_Icon->Pop();
    });
    FlyInto(*BG_Parent, *Collect_Icon, 0.5f, Ease::InSine, Punch);
}
