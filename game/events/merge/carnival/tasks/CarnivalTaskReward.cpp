/*
 * Shows the reward of a day as a single item or as a chest, and later plays how it is handed out.
 * Init chooses between the two and keeps the row; the animation reads the prizes from that row
 * again, so Init has to come first.
 */
#include "game/events/merge/carnival/tasks/CarnivalTaskReward.h"

#include "game/events/merge/carnival/board/CarnivalStage.h"
#include "game/framework/AnviloExtension.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/rewards/slots/RewardTip.h"
#include "game/ui/Borrower.h"

COMPONENT(CarnivalTaskReward)

std::string CarnivalTaskReward::Chest(const char* ending) const
{
    // Days after the last share its picture: with Last at 10, day 12 and the ending Open give
    // Common_Carnival[10Open].
    return "Common_Carnival[" + std::to_string(std::min(data->Id, CarnivalStage::Last)) + ending + "]";
}

void CarnivalTaskReward::Init(const DRMergeStageReward& day)
{
    data = &day;
    const std::vector<ItemData> prizes = day.Rewards();
    const bool isChest = prizes.size() > 1;
    normalReward->SetActive(!isChest);
    // The animation hides this image or the chest's, so both are switched on again for the next
    // day.
    normalImage->SetActive(true);
    chestReward->SetActive(isChest);
    chestImage->SetActive(true);
    chestImageOpen->SetActive(false);
    tick->SetActive(false);
    if (isChest) {
        chestImage->SetSprite(Chest(""));
        chestImageOpen->SetSprite(Chest("Open"));
    } else {
        // The list must not be empty here, so a day has to bring at least one prize.
        const ItemData& prize = prizes.front();
        normalImage->SetSprite(
            prize.type == TotalItemData::Coin ? "Coin" : AnviloUtility::GetRewardSpriteKey(prize.type, prize.num));
        AnviloExtension::SetItemText(*rewardText, prize.num, prize.type);
    }
}

// All of it rises side by side.
Routine CarnivalTaskReward::ShowRewardGetAnim(Ref<Borrower> form)
{
    constexpr float Rest = 0.4f, Apart = 0.12f, Above = 0.1f, Inwards = 0.05f, TickTime = 0.2f;
    co_await Seconds(Rest);
    SoundExtension::PlayAudio("SFX_Goldenpass_ActiveReward");
    Burst();
    const std::vector<ItemData> prizes = data->Rewards();
    if (prizes.size() > 1) {
        chestImage->SetActive(false);
        chestImageOpen->SetActive(true);
    } else {
        normalImage->SetActive(false);
        tick->SetActive(true);
        tick->SetScale(0);
        tick->ScaleTo(1, TickTime).Ease(Ease::OutBack);
    }
    Vec3 place = WorldPosition() + Vec3(prizes.size() > 2 ? -Inwards : 0, Above);
    // Centres the row: two prizes stand at -0.06 and 0.06, three at -0.17, -0.05 and 0.07,
    // including the shift inwards.
    place.x -= Apart * static_cast<float>(prizes.size() - 1) / 2;
    for (const ItemData& prize : prizes) {
        RewardTip::Show(*form, "TaskRewardGetTip", prize, place);
        place.x += Apart;
    }
}
