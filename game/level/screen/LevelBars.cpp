/*
 * Moves the bars around the board and keeps the progress bar up to date. OnInit dresses them for
 * the level and slides them in, and a clearing refills the progress. A loss takes the lower bar
 * away, and playing on brings it back. After a win PlayTopBarWinExitAnim has to come first: it
 * notes the time, the star's place and where the bars stood. RunAfterWinExit waits by that time,
 * and OnRelease puts the bars back.
 */
#include "game/level/screen/LevelBars.h"

#include "engine/core/Clock.h"
#include "engine/render/Group.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/pools/Effects.h"
#include "game/level/screen/LevelEnding.h"
#include "game/level/screen/RackMotion.h"
#include "game/ui/GameUIComponent.h"

LEVEL_PART(15, LevelBars)

namespace {

constexpr float ExitSeconds = 0.45f, FollowUpDelay = 0.5f, FadeSeconds = 0.3f, EntrySeconds = 0.4f;
constexpr Vec2 BelowScreen{0, -400};

} // namespace

void LevelBars::OnInit()
{
    SetText();
    // A calendar puzzle wears the plain dress, however hard the player's own level is.
    Dress(Data().IsCalendarChallenge ? 0 : DTLevelUtil::GetLevelHard(Data().RealLevel));
    panel.Setting_Btn->OnInit([this] {
        if (Get<LevelEnding>().IsDecided())
            return;
        GameManager::UI().ShowUIForm("GameSettingPanel");
        Analytics::Record("Level_Setting", {{"Level", GameManager::PlayerData().NowLevel()}});
    });
    panel.LevelBar_Image->SetFill(0);
    // By then the bars are in place: their way in takes 0.4 of this second.
    After(1, [this] { RefreshLevelBar(); });
    PlayTopBarEnterAnim();
}

void LevelBars::SetText()
{
    panel.Level_Text->SetActive(!Data().IsCalendarChallenge);
    panel.Date_Text->SetActive(Data().IsCalendarChallenge);
    panel.Bar_BG->SetActive(false);
    if (Data().IsCalendarChallenge)
        return panel.Date_Text->SetTerm(ChallengeDate());
    panel.Level_Text->SetParameterValue("0", std::to_string(Data().LevelNum), false);
    panel.Level_Text->SetTerm("Map.Level");
}

// Harder levels have colours of their own, and say so.
void LevelBars::Dress(int hardness)
{
    struct Look {
        const char* button;
        const char* plaque;
        const char* air;
        const char* word;
        MaterialPresetName letters;
    };
    static constexpr Look Looks[] = {
        {"Kit[sq_lagoon]", "Kit[plaque_lagoon]", "", "", MaterialPresetName::Btn_Blue},
        {"Kit[sq_orchid]", "Kit[plaque_orchid]", "Air[1]", "PlinketLevel.Hard", MaterialPresetName::Btn_Purple},
        {"Kit[sq_ember]", "Kit[plaque_ember]", "Air[2]", "PlinketLevel.Super hard", MaterialPresetName::Btn_Red}};
    // The hardness is the index, so it has to be 0, 1 or 2, and a further grade needs its own
    // entry above. Air and word are read only above 0.
    const Look& look = Looks[hardness];
    panel.SettingImage->SetSprite(look.button);
    panel.PlaqueImage->SetSprite(look.plaque);
    panel.Level_Text->SetMaterialPreset(look.letters);
    panel.Air->SetActive(hardness > 0);
    panel.Hard_Tag->SetActive(hardness > 0);
    if (hardness > 0) {
        panel.Air->SetSprite(look.air);
        panel.Air->SetAlpha(0);
        panel.Air->FadeTo(1, FadeSeconds);
        panel.Hard_Text->SetTerm(look.word);
    }
}

void LevelBars::PlayTopBarEnterAnim()
{
    for (auto [bar, from] : {std::pair(panel.Top, Vec2(0, 300)), std::pair(panel.Bottom, BelowScreen)}) {
        // An older tween would go on pulling at the bar after it has been set down.
        bar->KillTweens();
        bar->SetPosition(from);
        bar->MoveTo({}, EntrySeconds).Ease(Ease::OutBack);
    }
}

void LevelBars::OnCleared(const Clearing&)
{
    RefreshLevelBar();
}

// The offer to play on has buttons where the boosters are.
void LevelBars::OnLose()
{
    panel.Bottom->KillTweens();
    panel.Bottom->MoveTo(BelowScreen, EntrySeconds).Ease(Ease::InBack);
}

void LevelBars::OnContinue()
{
    panel.Bottom->KillTweens();
    panel.Bottom->MoveTo({}, EntrySeconds).Ease(Ease::OutBack);
}

void LevelBars::RefreshLevelBar()
{
    panel.LevelBar_Image->FillTo(Run().Progress(), 0.4f);
}

void LevelBars::PlayTopBarWinExitAnim()
{
    const float height = panel.Size().y;
    // A panel 2000 high sends them 1200 away; 1500 serves when the height is 0.
    const float distance = height > 0 ? 0.6f * height : 1500;
    winExitStart = Clock::Get().Time();
    // Noted before any bar is sent off, so that their move cannot shift it.
    winStarStart = panel.LevelBarOverPos_Trans->WorldPosition();
    ExitTopRectWithTop(*panel.Top, distance);
    ExitTopRectWithTop(*panel.Bottom, -distance);
    ExitTopRectWithTop(*panel.TopChooseImageRoot, distance);
    ExitTopRectWithTop(*panel.CoinPatternTopPrefabRoot, distance);
    ExitTopRectWithTop(*panel.FindBelow("WorldCupRoot"), distance);
    FadeOutRemainingTilesOnWin();
    Effects::Show("WinPetals", 2.2f, panel.ChooseImagesTransform->WorldPosition(), &panel);
}

void LevelBars::ExitTopRectWithTop(SceneObject& target, float distance)
{
    // What is not on screen is neither moved nor noted, so OnRelease leaves it alone.
    if (!target.IsActiveInTree())
        return;
    target.KillTweens();
    // The place has to be noted before the new tween starts, as OnRelease returns the bar to it.
    winExitedTopRects.emplace_back(&target, target.Position());
    target.MoveYTo(target.Position().y + distance, ExitSeconds).Ease(Ease::InBack);
}

// Those that a forced win leaves.
void LevelBars::FadeOutRemainingTilesOnWin()
{
    panel.PlinketParent->GetOrAdd<Group>().SetTakesTaps(false);
    panel.PlinketParent->FadeTo(0, FadeSeconds).Ease(Ease::InQuad);
}

void LevelBars::RunAfterWinExit(Action action, float minDelay, std::optional<ProcessType> endOnError)
{
    // What is left of the 0.5 since the exit began, but at least minDelay. Begun at 10 and called
    // at 10.1, it waits 0.4; called at 10.45 with a minDelay of 0.1, it waits 0.1. Before any exit
    // the start lies at -100, and minDelay alone counts.
    const float wait = std::max(static_cast<float>(winExitStart + FollowUpDelay - Clock::Get().Time()), minDelay);
    After(std::max(wait, 0.0f), [action = std::move(action), endOnError] {
        // A failed action ends a process only if the caller has named one in endOnError.
        if (!Guarded("RunAfterWinExit failed", action) && endOnError)
            GameManager::Process().EndProcess(*endOnError);
    });
}

void LevelBars::OnRelease()
{
    // The Ref is tested, as the object may be gone by now. A tween still under way is stopped
    // first, or it would overwrite the place.
    for (const auto& [target, place] : winExitedTopRects)
        if (target) {
            target->KillTweens();
            target->SetPosition(place);
        }
    if (Group* board = panel.PlinketParent->Get<Group>()) {
        panel.PlinketParent->KillTweens();
        board->SetAlpha(1);
        board->SetTakesTaps(true);
    }
}
