#include "game/events/competitions/lava/LavaDungeonModel.h"
#include "game/framework/language/LocalizedText.h"
#include "game/meta/map/entrances/MapEntrance.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"

// Invites to a run over the lava. While the stones cool down the clock takes the button's place, and gives it back when
// they have.
class LavaDungeonStartMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;

private:
    void Refresh();
    void Play();

    Ref<DelayButton> playButton;
    Ref<LocalizedText> buttonText;
    Ref<SceneObject> startText;
    Ref<SceneObject> failText;
    Ref<SceneObject> successText;
    Ref<ClockBar> clockBar;
    Vec2 clockPlace; // its own one

    FIELDS(LavaDungeonStartMenu, PopupMenuForm, playButton, buttonText, startText, failText, successText, clockBar)
};
FORM(LavaDungeonStartMenu)

void LavaDungeonStartMenu::OnInit(const Value& userData)
{
    playButton->OnInit([this] { Play(); });
    Refresh();
}

void LavaDungeonStartMenu::Refresh()
{
    constexpr float LargeClock = 1.25f;
    const LavaDungeonModel& lava = LavaDungeonModel::Now();
    const bool isCooling = lava.IsCoolingDown();
    const bool canStart = lava.CanStart();
    startText->SetActive(canStart);
    failText->SetActive(isCooling);
    successText->SetActive(!canStart && !isCooling);
    playButton->SetActive(!isCooling);
    buttonText->SetTerm(canStart ? "LevelEnd.Start" : "Common.OK");

    if (clockPlace == Vec2())
        clockPlace = clockBar->Position();
    clockBar->SetPosition(isCooling ? playButton->Position() : clockPlace);
    clockBar->SetScale(isCooling ? LargeClock : 1);
    clockBar->SetActive(isCooling || canStart);
    clockBar->OnReset();
    if (!clockBar->IsActive())
        return;
    clockBar->StartCountdown(lava.NextChange());
    clockBar->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) {
        Refresh();
        if (!LavaDungeonModel::Now().CanStart()) // the day is over
            OnClose();
    }));
}

void LavaDungeonStartMenu::OnShow()
{
    LavaDungeonModel::Now().StartMenuWasSeen();
}

// On other days, or when today's run was won, there is nothing to begin.
void LavaDungeonStartMenu::Play()
{
    LavaDungeonModel& lava = LavaDungeonModel::Now();
    lava.StartRun();
    if (!lava.IsRunning())
        return OnClose();
    if (auto* entrance = MapEntrance::Find("LavaDungeonEntrance"))
        entrance->OnResume();
    GoOnTo("LavaDungeonTeamMenu");
}
