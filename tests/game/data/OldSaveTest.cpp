/*
 * Checks that an old save still passes through today's records without loss. The part of each
 * listed model is read into the type of its Data, written out as JSON again and compared with the
 * old text value by value. Differences are gathered as lines in one string, which must stay empty.
 * The models themselves are not created; their types and preference names are enough.
 */
#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "game/data/models/ActivityModel.h"
#include "game/data/models/AdsModel.h"
#include "game/data/models/BGModel.h"
#include "game/data/models/CommonModel.h"
#include "game/data/models/DateModel.h"
#include "game/data/models/EndlessChestModel.h"
#include "game/data/models/EvaluationModel.h"
#include "game/data/models/ItemModel.h"
#include "game/data/models/LevelModel.h"
#include "game/data/models/NotificationModel.h"
#include "game/data/models/PiggyBankModel.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/data/models/PlayerLoginModel.h"
#include "game/data/models/ReceivedItemsModel.h"
#include "game/data/models/StoryModel.h"
#include "game/events/competitions/balloon/BalloonRiseModel.h"
#include "game/events/competitions/cup/WorldCupModel.h"
#include "game/events/competitions/duel/PkGameModel.h"
#include "game/events/competitions/lava/LavaDungeonModel.h"
#include "game/events/competitions/league/PersonRankModel.h"
#include "game/events/farm/FarmSudokuModel.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/progress/beanstalk/ClimbBeanstalkModel.h"
#include "game/events/progress/cleaner/VacuumCleanerModel.h"
#include "game/events/progress/clover/CollectCloverModel.h"
#include "game/events/progress/gold/GoldCollectionModel.h"
#include "game/events/progress/pinata/PinataModel.h"
#include "game/events/seasonal/calendar/CalendarChallengeModel.h"
#include "game/events/seasonal/frog/FrogJumpModel.h"
#include "game/events/seasonal/town/ChristmasSmallTownModel.h"
#include "game/flow/Introductions.h"
#include "game/meta/decoration/DecorationModel.h"
#include "game/meta/shop/PurchaseModel.h"
#include "game/progression/cards/CardModel.h"
#include "game/progression/pass/TilePassModel.h"

#include <boost/json.hpp>
#include <gtest/gtest.h>

namespace json = boost::json;

namespace {

template <class Model> auto RecordIn(const json::value& save)
{
    // Takes the type from the declaration of Data, so no model has to exist. A part that cannot be
    // read is reported with its name, and the record is still returned so that the comparison goes
    // on.
    decltype(Model::Data) record;
    std::string error;
    EXPECT_TRUE(FromJson(record, json::serialize(save.at(Model::PrefName())), &error))
        << Model::PrefName() << ": " << error;
    return record;
}

// Names what is gone or has changed. What has come since then is no loss.
void Compare(const std::string& place, const json::value& then, const json::value& now, std::string& lost)
{
    if (then.is_object() && now.is_object()) {
        for (const auto& [name, value] : then.get_object()) {
            // A name that is gone is compared as null. An old 5 under "A" then gives "save.A was 5
            // and is null", while an old null that is no longer written counts as unchanged.
            const json::value* found = now.get_object().if_contains(name);
            Compare(place + "." + std::string(name), value, found ? *found : json::value(), lost);
        }
    } else if (then.is_array() && now.is_array() && then.get_array().size() == now.get_array().size()) {
        // Only arrays of equal length get here; with different lengths both are reported whole,
        // because their places no longer correspond.
        for (size_t i = 0; i < then.get_array().size(); ++i)
            Compare(place + "[" + std::to_string(i) + "]", then.at(i), now.at(i), lost);
    } else if (then != now) {
        lost += place + " was " + json::serialize(then) + " and is " + json::serialize(now) + "\n";
    }
}

template <class... Models> std::string LostFrom(const json::value& save)
{
    std::string lost;
    // The list of models and the save must match: at() throws for a listed model without a part in
    // the save, and a part that no listed model claims is reported as lost.
    Compare("save", save, json::object{{Models::PrefName(), json::parse(ToJson(RecordIn<Models>(save)))}...}, lost);
    return lost;
}

} // namespace

// Players have such saves: how to change what is in them stands in docs/data.md.
TEST(OldSave, arrives_whole)
{
    Clock clock;
    clock.SetZone(TimeSpan()); // that of the save
    // The path is relative, so the test has to run from the root of the source tree.
    const json::value save = json::parse(ReadWhole("tests/game/data/OldSave.json"));
    const std::string lost =
        LostFrom<ActivityModel, AdsModel, BGModel, BalloonRiseModel, CalendarChallengeModel, CardModel,
                 ChristmasSmallTownModel, ClimbBeanstalkModel, CollectCloverModel, CommonModel, DateModel,
                 DecorationModel, EndlessChestModel, EvaluationModel, FarmSudokuModel, FrogJumpModel,
                 GoldCollectionModel, Introductions, ItemModel, LavaDungeonModel, LevelModel, MergeModel,
                 NotificationModel, PersonRankModel, PiggyBankModel, PinataModel, PkGameModel, PlayerBehaviorModel,
                 PlayerLoginModel, PurchaseModel, ReceivedItemsModel, StoryModel, TilePassModel, VacuumCleanerModel,
                 WorldCupModel>(save);
    EXPECT_EQ(lost, "");

    // Saved as numbers.
    EXPECT_EQ(RecordIn<PersonRankModel>(save).RankLevel, PersonRankLevel::Gold);
    // The round trip cannot notice an enum whose values have moved, since the same number is
    // written back. Checking the names ties the stored numbers to their meaning.
    EXPECT_EQ(RecordIn<LavaDungeonModel>(save).activityState, LavaDungeonState::Open);
    EXPECT_EQ(RecordIn<PlayerLoginModel>(save).LoginSdkNameType, LoginType::Google);
}
