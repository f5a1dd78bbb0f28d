/*
 * Plays the gathering of the crowd before a run. OnInit hides the heads and pieces and locks the
 * button, then OnShow starts the animation together with a timer. Whichever is done first unlocks
 * the button through SetReady. The button and closing share OnClose, which goes on to the next
 * form only once unlocked.
 */
#include "engine/text/Text.h"
#include "game/events/competitions/lava/LavaDungeonHeadIcon.h"
#include "game/events/competitions/lava/LavaDungeonModel.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/CenterForm.h"
#include "game/ui/widgets/DelayButton.h"

#include <algorithm>

// A hundred gather on the shore, the player first. Then they set out.
class LavaDungeonTeamMenu : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override;

private:
    Routine PlayFindAnim();
    void ShowCount(int people);
    void SetReady();

    Ref<DelayButton> okBtn;
    Ref<Text> peopleNum;
    std::vector<Ref<LavaDungeonHeadIcon>> headIconParent; // the last one is the player
    std::vector<Ref<SceneObject>> animationGO;

    FIELDS(LavaDungeonTeamMenu, CenterForm, okBtn, peopleNum, headIconParent, animationGO)
};
FORM(LavaDungeonTeamMenu)

void LavaDungeonTeamMenu::OnInit(const Value& userData)
{
    const LavaDungeonModel& lava = LavaDungeonModel::Now();
    okBtn->OnInit([this] { OnClose(); });
    okBtn->SetInteractable(false);
    ShowCount(1);
    for (const Ref<SceneObject>& piece : animationGO)
        piece->SetActive(false);
    int place = static_cast<int>(headIconParent.size());
    for (const Ref<LavaDungeonHeadIcon>& head : headIconParent) {
        // Counts down to match the order of the icons: of twenty, the first gets place 19 and the
        // last gets 0, the player.
        head->SetHeadIcon(LoadHeadPortrait(lava.HeadOf(--place)));
        head->SetActive(false);
    }
}

void LavaDungeonTeamMenu::OnShow()
{
    constexpr float LongestWait = 5;
    Start(PlayFindAnim());
    // An upper limit on the wait, should the animation take longer; a second SetReady changes
    // nothing.
    After(LongestWait, [this] { SetReady(); });
}

// They come faster and faster, and more at once.
Routine LavaDungeonTeamMenu::PlayFindAnim()
{
    constexpr float FastestFeet = 2;
    float pause = 0.1f, feet = 7.0f / 6;
    int people = 1, more = 1;
    // The last piece is held back until the crowd is complete, so animationGO must not be empty.
    for (size_t i = 0; i + 1 < animationGO.size(); ++i) {
        animationGO[i]->SetActive(true);
        animationGO[i]->SetScale(0);
        co_await animationGO[i]->ScaleTo(1, 0.4f);
    }
    SoundExtension::PlayAudio("Lava_Search_Com");
    // Backwards, because the player is the last icon and has to arrive first.
    for (auto head = headIconParent.rbegin(); head != headIconParent.rend(); ++head) {
        const bool isPlayer = head == headIconParent.rbegin();
        (*head)->SetActive(true);
        (*head)->Pop();
        (*head)->Act(isPlayer ? "03" : "01", feet);
        // Seventeen arrivals bring the feet from about 1.17 past 2; by then the pause has shrunk
        // from 0.1 to about 0.032 and stays there.
        if (feet < FastestFeet) {
            feet += 0.05f;
            pause = std::max(0.0f, pause - 0.004f);
        }
        if (!isPlayer) {
            // Counts 2, 4, 7, 10 and then on by threes. It stops at 99, so that the full hundred
            // appears only after the last head, however many icons there are.
            ShowCount(people = std::min(people + more, LavaDungeonModel::Everybody - 1));
            more = std::min(more + 1, 3);
        }
        co_await Seconds(pause);
    }
    ShowCount(LavaDungeonModel::Everybody);
    peopleNum->Pop(1.3f);
    SoundExtension::PlayAudio("SFX_Volcano_Gathering_Completed");
    SetReady();
    animationGO.back()->SetActive(true);
    animationGO.back()->SetScale(0);
    co_await animationGO.back()->ScaleTo(1, 0.4f);
}

void LavaDungeonTeamMenu::ShowCount(int people)
{
    peopleNum->SetFormat("{0}/{1}", people, LavaDungeonModel::Everybody);
}

void LavaDungeonTeamMenu::SetReady()
{
    okBtn->SetInteractable(true);
}

void LavaDungeonTeamMenu::OnClose()
{
    if (okBtn->IsInteractable())
        GoOnTo("LavaDungeonMenu");
}
