/*
 * Shows eggs being collected, while the points behind them have been saved already. OnPropLeaves
 * sends small eggs flying and queues the completed presents in full; a single FillBar routine
 * works the queue off, filling the bar, breaking the big egg and starting again at 0. The record
 * is thus ahead of the screen, and ShownPrize tells which target the screen has reached. IsBusy
 * holds until the bar has caught up.
 */
#include "engine/ui/Slider.h"
#include "game/events/common/ShowPrizes.h"
#include "game/events/merge/easter/EggProp.h"
#include "game/events/merge/easter/MergeEasterRewardPanel.h"
#include "game/events/merge/screen/MergeMainMenu.h"
#include "game/events/merge/screen/PointsTip.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/framework/sound/SoundExtension.h"

#include <cmath>
#include <deque>
#include <numbers>

// The board below the bunnies' stall. Eggs fly from it into the big one on the counter, which breaks when it is full.
class MergeMainMenu_Easter : public MergeMainMenu {
public:
    void OnInit(const Value& userData) override;
    void OnRelease() override;
    bool IsBusy() const override { return MergeMainMenu::IsBusy() || filling.IsRunning(); }

    void OnPropLeaves(Prop& prop, PropExit exit) override;

private:
    void OnEggButtonClick(); // what is in it
    void FlyEggs(int count, Vec3 from);
    Routine FillBar();
    Tween Fill(int points);
    Routine BreakEgg(std::vector<ItemData> present);
    void ShowBar(int points);
    const DREasterReward& ShownPrize() const;

    Ref<SceneObject> m_Egg;
    Ref<Puppet> m_EggRigform;
    Ref<DelayButton> m_EggButton;
    Ref<DelayButton> Begun_Btn; // the same once there is something in it: then the hero explains it
    Ref<Slider> m_Slider;
    Ref<Text> Progress_Text;
    std::deque<const DREasterReward*> full; // presents that are the player's, and have not been seen yet
    int shownPoints = 0;
    RunningRoutine filling;

    FIELDS(MergeMainMenu_Easter, MergeMainMenu, m_Egg, m_EggRigform, m_EggButton, Begun_Btn, m_Slider, Progress_Text)
};
FORM(MergeMainMenu_Easter)

void MergeMainMenu_Easter::OnInit(const Value& userData)
{
    MergeMainMenu::OnInit(userData);
    for (DelayButton* button : {m_EggButton.Get(), Begun_Btn.Get()})
        button->OnInit([this] { OnEggButtonClick(); });
    m_EggRigform->SetActive(true);
    m_EggRigform->PlayThenLoop("active", "idle");
    // Has to come before ShowBar, which takes its target from the front of the queue if there is
    // one.
    full.clear();
    const EasterPrizes prizes(Activity().Tables());
    ShowBar(prizes.Progress());
    Begun_Btn->SetActive(prizes.HasBegun());
}

void MergeMainMenu_Easter::OnRelease()
{
    filling.Stop();
    MergeMainMenu::OnRelease();
}

void MergeMainMenu_Easter::OnEggButtonClick()
{
    ShowItems(*m_ChestPromptBox, PromptBoxShowDirection::Down, ShownPrize().Rewards(), m_Egg->WorldPosition());
}

// --- From the board into the big egg

void MergeMainMenu_Easter::OnPropLeaves(Prop& prop, PropExit exit)
{
    MergeMainMenu::OnPropLeaves(prop, exit);
    const auto* egg = dynamic_cast<const EggProp*>(&prop);
    if (!egg || exit != PropExit::Taken)
        return;
    const Vec3 place = Board().WorldPlaceOf(*egg->GetSquare());
    PointsTip::Show(*m_EffectRoot, egg->Worth(), place);
    FlyEggs(egg->Rank(), place);
    Begun_Btn->SetActive(true);
    // A running FillBar looks at the queue on each round, so it shows these too; a second routine
    // would fight over the bar.
    full.insert(full.end(), egg->Filled().begin(), egg->Filled().end());
    if (!filling.IsRunning())
        filling = Start(FillBar());
}

// They scatter, and swing over into the big one.
void MergeMainMenu_Easter::FlyEggs(int count, Vec3 from)
{
    // The first egg lands after 0.3 + 0.6 s, each further one 0.06 s later. Dip is scaled because
    // the jump is measured in the world, and being negative it bends the arc the other way.
    constexpr float Radius = 130, ScatterTime = 0.3f, Apart = 0.06f, FlyTime = 0.6f, Dip = -190, Small = 0.6f;
    for (int i = 0; i < count; ++i) {
        SceneObject* egg = GameManager::Resource().InstantiateSync("MergeEasterEggGetTip", m_EffectRoot.Get());
        if (!egg)
            return;
        // Evenly round a circle: four eggs go to 0, 90, 180 and 270 degrees, the first straight
        // along y. A single one doesn't move aside.
        const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / static_cast<float>(count);
        const Vec2 aside = count > 1 ? Vec2(std::sin(angle), std::cos(angle)) * Radius : Vec2();
        egg->SetWorldPosition(from);
        egg->ScaleTo(Small, FlyTime).Delay(ScatterTime);
        Sequence()
            .Append(egg->MoveBy(aside, ScatterTime).Ease(Ease::OutQuad))
            .Wait(Apart * static_cast<float>(i))
            .Append(egg->WorldJumpTo(*m_Egg, Dip * m_EffectRoot->WorldScale().y, FlyTime).Ease(Ease::InOutQuad))
            .Then([this, egg] {
                egg->Destroy();
                m_Egg->Pop(1.08f);
                SoundExtension::PlayAudio(SoundType::SFX_itemget);
            })
            .OwnedBy(egg);
    }
}

// --- The bar below it shows what the record says already

const DREasterReward& MergeMainMenu_Easter::ShownPrize() const
{
    // The record has moved past the presents in full, so the first unseen one gives the target
    // until it is popped.
    return full.empty() ? EasterPrizes(Activity().Tables()).Next() : *full.front();
}

void MergeMainMenu_Easter::ShowBar(int points)
{
    shownPoints = points;
    m_Slider->SetRange(0, static_cast<float>(ShownPrize().TargetNum));
    m_Slider->SetValue(static_cast<float>(points));
    Progress_Text->SetFormat("{0} / {1}", points, ShownPrize().TargetNum);
}

Tween MergeMainMenu_Easter::Fill(int points)
{
    constexpr float Time = 0.5f;
    shownPoints = points;
    Progress_Text->SetFormat("{0} / {1}", points, ShownPrize().TargetNum);
    return m_Slider->ValueTo(static_cast<float>(points), Time);
}

Routine MergeMainMenu_Easter::FillBar()
{
    // As long as the first small egg needs to arrive: 0.3 s to scatter and 0.6 s to fly.
    constexpr float UntilThere = 0.9f;
    const EasterPrizes prizes(Activity().Tables());
    co_await Seconds(UntilThere);
    // Queue and record are read anew on each round, so eggs taken meanwhile are included. With 5
    // of 10 shown, a next target of 20 and 30 points added, the bar runs to 10, breaks, runs from
    // 0 to 20, breaks, and ends at 5.
    while (!full.empty() || shownPoints != prizes.Progress())
        if (full.empty()) {
            co_await Fill(prizes.Progress());
        } else {
            co_await Fill(full.front()->TargetNum);
            co_await BreakEgg(full.front()->Rewards());
            // Only after the break, as ShownPrize still needs it until then, and before ShowBar,
            // which sets the range for the next target.
            full.pop_front();
            ShowBar(0);
        }
}

Routine MergeMainMenu_Easter::BreakEgg(std::vector<ItemData> present)
{
    // Runs once the panel has been created: it learns where to leap from, and the egg on the
    // counter vanishes so that there aren't two.
    const Action leap = WhileAlive(this, [this] {
        if (auto* panel = RewardManager::Instance().GetRewardPanel<MergeEasterRewardPanel>())
            panel->ComeFrom(m_Egg->WorldPosition());
        m_EggRigform->SetActive(false);
    });
    co_await ShowPrizes(RewardPanelType::MergeEasterRewardPanel, std::move(present),
                        {.autoGetReward = true, .onCreatePanelSuccess = leap, .autoGetRewardDelayTime = 0.6f});
    m_EggRigform->SetActive(true);
    m_EggRigform->PlayThenLoop("active", "idle");
}
