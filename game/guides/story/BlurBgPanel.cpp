/*
 * Tells a story in steps chosen by the player's level. OnShow hands the level to ShowAnim, which
 * runs one routine at a time in step. The first three end in GoOnWith, which opens the next form,
 * or goes straight to the morning if that form cannot be shown. The morning opens the map,
 * uncovers it through BlurCameraSystem, hides this form and then offers the rewards.
 */
#include "game/guides/story/BlurBgPanel.h"

#include "engine/core/Clock.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/DataNodeComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/guides/story/BlurCameraSystem.h"
#include "game/meta/map/MapTopPanelManager.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"

FORM(BlurBgPanel)

namespace {

constexpr float Near = 10; // the scale at which the toe fills the picture

// Ends with the clip.
Routine Play(Ref<Puppet> puppet, std::string clip)
{
    puppet->SetActive(true);
    puppet->SetClip(clip);
    co_await Seconds(puppet->ClipLength(clip));
}

// On a slow phone it comes long after the buttons.
std::function<bool()> UntilHomeIsThere()
{
    constexpr double Longest = 20; // seconds
    // The limit counts from the moment this function is called, not from the first question; after
    // it the wait ends even without the form.
    return [end = Clock::Get().Time() + Longest] {
        return GameManager::UI().IsShown("MapDecorationBGPanel") || Clock::Get().Time() > end;
    };
}

} // namespace

void BlurBgPanel::OnInit(const Value&)
{
    root->SetScale(1);
    fire->SetActive(false);
    bandage->SetActive(false);
}

void BlurBgPanel::OnShow()
{
    // Being shown again must not restart a step, or its music, halfway through.
    if (step.IsRunning())
        return;
    SoundExtension::PlayMusic(ToText(SoundType::HelpBGM));
    ShowAnim(GameManager::PlayerData().NowLevel());
}

void BlurBgPanel::SetBlur(bool isBlurred)
{
    // Without a current system this does nothing, so it may be called after the system has been
    // released.
    if (BlurCameraSystem* system = BlurCameraSystem::Current())
        system->SetBlur(isBlurred);
}

void BlurBgPanel::GoOnWith(const std::string& part, const Value& userData)
{
    constexpr int Morning = 4;
    GameManager::UI().ShowUIForm(
        part, nullptr,
        [] {
            SetBlur(false);
            // Looked up anew, because the callback belongs to a static method and the story may
            // have been closed meanwhile.
            if (auto* story = GameManager::UI().GetUIForm<BlurBgPanel>())
                story->ShowAnim(Morning);
        },
        userData);
}

void BlurBgPanel::ShowAnim(int level)
{
    // ShowAnim is also called from outside and from GoOnWith; two routines at once would pull at
    // the same puppets and the same scale.
    step.Stop();
    Words->SetActive(level == 1);
    switch (level) {
    case 1:
        step = Start(ShowAnim1());
        break;
    case 2:
        step = Start(ShowAnim2());
        break;
    case 3:
        step = Start(ShowAnim3());
        break;
    // Whatever is not 1 to 3 leads here, so a player at level 7 gets the morning as well.
    default:
        step = Start(ShowAnim4());
    }
}

Routine BlurBgPanel::ShowAnim1()
{
    character->SetClip("idle1", true);
    co_await Seconds(2);
    co_await root->ScaleTo(Near, 1);
    GoOnWith("GuideUIPanel");
}

Routine BlurBgPanel::ShowAnim2()
{
    character->SetClip("idle1", true);
    // Takes up the picture where the first step left it, at full nearness, so that the bandage is
    // put on close up before the view draws back.
    root->SetScale(Near);
    co_await Play(bandage, "active");
    co_await root->ScaleTo(1, 1);
    character->SetClip("idle2", true);
    bandage->SetActive(false);
    co_await Seconds(1);
    GoOnWith("GuideUIPanel");
}

Routine BlurBgPanel::ShowAnim3()
{
    root->SetScale(1);
    fire->SetActive(true);
    fire->PlayThenLoop("active", "idle1");
    character->SetClip("idle8", true);
    co_await Seconds(2);
    fire->SetClip("idle2");
    // Waits for the length of the clip; the loop set next would otherwise cut it off at once.
    co_await Play(character, "active");
    character->SetClip("idle4", true);
    GoOnWith("GuideUIPanel");
}

// The morning: the map opens over the evening, which then is no longer needed.
Routine BlurBgPanel::ShowAnim4()
{
    SoundExtension::PlayMusic(GameManager::PlayerData().BGMusicName());
    GameManager::DataNode().SetData("NowLevel", GameManager::PlayerData().NowLevel());
    GameManager::UI().ShowUIForm("MapDecorationBGPanel");
    GameManager::UI().ShowUIForm(
        "MapTopPanelManager",
        [](UIForm& map) {
            map.OnResume();
            if (BlurCameraSystem::Current()) // most of it cannot be seen yet
                static_cast<MapTopPanelManager&>(map).SetBtnActive(false);
        },
        [] { GameManager::UI().ShowUIForm("MapStandIn"); });
    // Without a system there is nothing to uncover, and the form is hidden straight away. With
    // one, the release has to wait for Reveal to end, since the system owns the picture in which
    // the circle opens.
    if (const Ref<BlurCameraSystem> system = BlurCameraSystem::Current()) {
        co_await system->Reveal(UntilHomeIsThere());
        GameManager::Resource().ReleaseInstance(&system->ThisObject());
    }
    GameManager::UI().HideUIForm(this);
    // Static, so it needs nothing of the form that has just been hidden.
    ShowWhatWasWon();
}

// It pays for the first things at home, and there the first way leads.
void BlurBgPanel::ShowWhatWasWon()
{
    const auto leadHome = [] {
        // Asked for only when the rewards are done: the map may have closed by then, or never have
        // opened.
        auto* map = GameManager::UI().GetUIForm<MapTopPanelManager>();
        if (!map)
            return;
        map->EnableMapButtonsNow();
        map->WaysHome().LeadHome();
    };
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::None,
                                                 {.autoGetReward = true, .onGetRewardComplete = leadHome});
}
