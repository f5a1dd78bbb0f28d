#include "engine/motion/Puppet.h"
#include "engine/scene/LayoutLook.h"
#include "game/events/common/Rattle.h"
#include "game/events/progress/cleaner/VacuumCleanerModel.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcedureUtil.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/motion/SimpleSlider.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/meta/map/ButtonGuide.h"
#include "game/ui/CenterForm.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/widgets/DelayButton.h"

// The robot's room. Ten won levels wake him; until then he sleeps among all the tiles he would love to put away.
class VacuumCleanerMenu : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override;

private:
    void Play();
    void ExplainRules();
    Routine Fill(int from, int to);

    Ref<DelayButton> tipButton;
    Ref<DelayButton> playButton;
    Ref<DelayButton> greyButton;
    Ref<SceneObject> lockImg;
    Ref<Puppet> robot;
    Ref<Puppet> girl;
    Ref<SimpleSlider> slider;

    FIELDS(VacuumCleanerMenu, CenterForm, tipButton, playButton, greyButton, lockImg, robot, girl, slider)
};
FORM(VacuumCleanerMenu)

namespace {

const char* LookAfter(int wins)
{
    return !VacuumCleanerModel::IsUnlocked() ? "locked" : wins < VacuumCleanerModel::Full ? "asleep" : "awake";
}

} // namespace

void VacuumCleanerMenu::OnInit(const Value& userData)
{
    tipButton->OnInit([] {
        VacuumCleanerModel& bot = VacuumCleanerModel::Now();
        bot.Set(bot.Data.isGuide, true);
        GameManager::UI().ShowUIForm("VacuumCleanerRules");
    });
    playButton->OnInit([this] { Play(); });
    playButton->WaitUntilSeen(); // it comes by itself, while the finger may mean the next level
    greyButton->OnInit([this] { Rattle(*lockImg); });
    const int seen = VacuumCleanerModel::IsUnlocked() ? VacuumCleanerModel::Now().Data.lastRecordProgress : 0;
    ApplyLook(*this, LookAfter(seen));
    for (Puppet* each : {robot.Get(), girl.Get()}) // they go on with what they did last, or begin asleep
        each->SetClip(seen < VacuumCleanerModel::Full ? "idle" : "idle2", true);
    slider->Show(seen, VacuumCleanerModel::Full);
}

void VacuumCleanerMenu::OnShow()
{
    VacuumCleanerModel& bot = VacuumCleanerModel::Now();
    if (!VacuumCleanerModel::IsUnlocked())
        return; // wins count already, but it is not told
    if (bot.Data.lastRecordProgress < bot.Data.curProgress)
        Start(Fill(bot.Data.lastRecordProgress, bot.Data.curProgress));
    bot.Set(bot.Data.lastRecordProgress, bot.Data.curProgress);
    if (!LegacyRegistrar::SparesPopups)
        ExplainRules();
}

// On the first visit, and again if the player was gone before the guide had come.
void VacuumCleanerMenu::ExplainRules()
{
    if (!VacuumCleanerModel::Now().Data.isGuide)
        ShowButtonGuide(*tipButton, "CleanerBot.Guide2", nullptr, "NPCGuideMenu");
}

Routine VacuumCleanerMenu::Fill(int from, int to)
{
    constexpr float Step = 0.1f;
    slider->DOValue(static_cast<float>(to), VacuumCleanerModel::Full, Step * static_cast<float>(to - from), nullptr)
        .Ease(Ease::InCubic);
    for (int i = from; i < to; ++i) {
        SoundExtension::PlayAudio("SFX_Ten_Times_Success_Robot_Progress");
        co_await Seconds(Step);
    }
    if (to < VacuumCleanerModel::Full)
        co_return;
    SoundExtension::PlayAudio("SFX_Ten_Times_Success_Robot_Active");
    ApplyLook(*this, LookAfter(to));
    robot->PlayThenLoop("active", "idle2");
    girl->PlayThenLoop("active", "idle2");
}

void VacuumCleanerMenu::OnClose()
{
    CenterForm::OnClose();
    GameManager::Process().EndProcess(ProcessType::ShowCleanerBotStart); // a guide may have led here
}

void VacuumCleanerMenu::Play()
{
    ProcedureUtil::LeaveForLevel(*this);
}
