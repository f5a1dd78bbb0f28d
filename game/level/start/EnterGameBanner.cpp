#include "game/data/models/LevelModel.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/framework/Dice.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/language/LocalizedText.h"
#include "game/level/praise/LevelBanner.h"
#include "game/level/screen/PlinketPanel.h"

#include <array>

// Tells before the first tap how others fare in this level.
class EnterGameBanner : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnStart() override;
    void OnTap(TileItem& tile) override;

private:
    void ShowIncentiveEnterGame(int hardType, const Action& finishAction);

    Tween motion;
};
LEVEL_PART(70, EnterGameBanner)

namespace {

constexpr int SayingCount = 5; // for each hardness

// A saying is about the many who manage, or the few. Both ends are possible.
struct Share {
    int from;
    int to;
};
struct Sayings {
    const char* term;
    const char* banner;
    std::array<bool, SayingCount> isOfMany;
    Share many;
    Share few;
};
constexpr Sayings ByHardness[] = {
    {"Incentive.Noraml", "Incentive_StartEnterNormalGameAnim", {true, false, false, true, false}, {85, 95}, {5, 15}},
    {"Incentive.Hard", "Incentive_StartEnterHardGameAnim", {false, true, false, true, false}, {76, 88}, {13, 24}},
    {"Incentive.SurpHard",
     "Incentive_StartEnterSurpHardGameAnim",
     {false, false, true, true, false},
     {86, 98},
     {3, 14}},
};

// Drawn when the player comes to a new level. Who tries it again reads the same again.
const LevelModelData& ChooseSaying(const Sayings& sayings)
{
    LevelModel& levels = LevelModel::Instance();
    LevelModelData& record = levels.Data;
    if (record.RecordIncentiveLevel != record.Level || record.CurLevelUseIncentive == 0) {
        const int saying = Dice().Range(1, SayingCount + 1);
        const Share share = sayings.isOfMany[static_cast<size_t>(saying - 1)] ? sayings.many : sayings.few;
        record.RecordIncentiveLevel = record.Level;
        record.CurLevelUseIncentive = saying;
        record.CurLevelUseIncentiveParameters = std::to_string(Dice().Range(share.from, share.to + 1)) + "%";
        levels.SaveToLocal();
    }
    return record;
}

} // namespace

void EnterGameBanner::OnStart()
{
    if (Data().IsCalendarChallenge || !RemoteConfig::Bool("Level_Hint_DifficultyMode", false))
        return;
    PlinketPanel::RegisterShowThenEndProcess(this, ProcessType::IncentiveEnterGame, 12, [this](const Action& end) {
        ShowIncentiveEnterGame(DTLevelUtil::GetLevelHard(Data().RealLevel), end);
    });
}

void EnterGameBanner::OnTap(TileItem&)
{
    motion.Kill(); // the player has begun
}

void EnterGameBanner::ShowIncentiveEnterGame(int hardType, const Action& finishAction)
{
    const Sayings& sayings = ByHardness[hardType];
    const LevelModelData& chosen = ChooseSaying(sayings);
    ShowLevelBanner(
        panel, sayings.banner,
        [this, share = chosen.CurLevelUseIncentiveParameters,
         term = sayings.term + std::to_string(chosen.CurLevelUseIncentive)](SceneObject& shown) {
            SceneObject& root = *shown.Find("Root");
            LocalizedText& words = *root.Find("Content")->Get<LocalizedText>();
            words.SetParameterValue("{0}", "<color=#FDFC3C> " + share + " </color>", false);
            words.SetTerm(term);
            root.SetScale(0);
            motion = Sequence()
                         .Append(root.ScaleTo(1, 0.25f).Ease(Ease::OutBack))
                         .Wait(2)
                         .Append(shown.FadeTo(0, 0.2f))
                         .Join(root.ScaleTo(0.7f, 0.2f));
            return motion;
        },
        finishAction);
}
