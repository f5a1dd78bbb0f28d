/*
 * Celebrates a won run and hands over its coins. OnInit fills in the faces and shrinks what is to
 * pop up, and Celebrate brings it in piece by piece while the coins count up. The background
 * button stays locked for the first seconds. A tap and OnClose both end in GetReward, which pays
 * once and then leaves by the action it was given or through CloseWithPrizes.
 */
#include "engine/motion/Puppet.h"
#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/data/cloud/FirebaseExtension.h"
#include "game/events/competitions/lava/LavaDungeonModel.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/rewards/CloseWithPrizes.h"
#include "game/ui/CenterForm.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/widgets/DelayButton.h"

#include <algorithm>

// Across the lava: the heap of coins, the player, and all others who made it. A tap takes the player's share. After a
// level it is opened with the way out.
class LavaDungeonRewardSet : public CenterForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override { GetReward(); }

private:
    Routine Celebrate();
    Routine PopIn(Placed& what, float size = 1);
    void GetReward();

    Ref<SceneObject> title;
    Ref<SceneObject> youWin;
    Ref<DelayButton> bgButton;
    Ref<Text> coinText;
    Ref<LocalizedText> rewardDesText;
    Ref<Image> myHeadIcon;
    std::vector<Ref<Image>> headIcon;
    Ref<Puppet> goldMountainRigform;
    Ref<SceneObject> tapText;
    Action claimEvent;

    FIELDS(LavaDungeonRewardSet, CenterForm, title, youWin, bgButton, coinText, rewardDesText, myHeadIcon, headIcon,
           goldMountainRigform, tapText)
};
FORM(LavaDungeonRewardSet)

void LavaDungeonRewardSet::OnInit(const Value& userData)
{
    const LavaDungeonModel& lava = LavaDungeonModel::Now();
    claimEvent = userData.Or(Action());
    bgButton->OnInit([this] { GetReward(); });
    bgButton->SetInteractable(false);
    coinText->SetNumber(0);
    // successPeopleNum includes the player: eleven winners make ten others. The maximum keeps an
    // empty record from giving -1.
    const int others = std::max(0, lava.Data.successPeopleNum - 1);
    rewardDesText->SetParameterValue("0", std::to_string(others), false);
    myHeadIcon->SetSprite(LoadHeadPortrait(lava.HeadOf(0)));
    for (int i = 0; i < static_cast<int>(headIcon.size()); ++i) {
        Image& head = *headIcon[static_cast<size_t>(i)];
        head.SetActive(i < others);
        head.SetScale(0);
        if (i < others)
            head.SetSprite(LoadHeadPortrait(lava.HeadOf(i + 1)));
    }
    for (Placed* part : std::initializer_list<Placed*>{&*title, &*youWin, &*rewardDesText, &*tapText})
        part->SetScale(0);
}

void LavaDungeonRewardSet::OnShow()
{
    Start(Celebrate());
}

Routine LavaDungeonRewardSet::Celebrate()
{
    constexpr float HeadSize = 0.72f, UntilTap = 2.3f;
    SoundExtension::PlayAudio("Lava_Final_Success");
    goldMountainRigform->SetClip("active");
    // Runs beside the routine, so the wait for a tap does not grow with the number of heads. The
    // coins are counted by about 1.5 seconds, well before this.
    After(UntilTap, [this] { bgButton->SetInteractable(true); });
    Start(PopIn(*title));
    co_await Seconds(0.2f);
    Start(PopIn(*youWin));
    co_await Seconds(0.2f);
    // Reads the share while the prize is still unclaimed; TakeReward clears the number of winners
    // it is worked out from.
    co_await TweenNumber(0, static_cast<float>(LavaDungeonModel::Now().GetRewardCoinNum()), 1.1f,
                         [this](float coins) { coinText->SetNumber(static_cast<int>(coins)); });
    coinText->Pop(1.35f, 0.37f);
    Start(PopIn(*rewardDesText));
    co_await Seconds(0.45f);
    for (const Ref<Image>& head : headIcon)
        if (head->IsActive()) {
            Start(PopIn(*head, HeadSize));
            co_await Seconds(0.15f);
        }
    co_await PopIn(*tapText);
}

Routine LavaDungeonRewardSet::PopIn(Placed& what, float size)
{
    // Overshoots by a tenth and settles back: a head grows to 0.792 and rests at 0.72.
    co_await what.ScaleTo(size * 1.1f, 0.15f).Ease(Ease::OutCubic);
    co_await what.ScaleTo(size, 0.15f).Ease(Ease::InQuad);
}

void LavaDungeonRewardSet::GetReward()
{
    // The button's lock also guards the payment: closing too early does nothing, and after the
    // first call neither a tap nor OnClose gets past this line.
    if (!bgButton->IsInteractable())
        return;
    bgButton->SetInteractable(false);
    FirebaseExtension::RecordCoinGet("LavaQuest", LavaDungeonModel::Now().TakeReward());
    // Moved out of the member first, so the way out can be taken only once.
    const Action leave = std::exchange(claimEvent, nullptr);
    if (!leave)
        return CloseWithPrizes(*this, RewardPanelType::None, RewardShow());
    GameManager::UI().HideUIForm(this);
    leave(); // the map shows what is still to be shown
}
