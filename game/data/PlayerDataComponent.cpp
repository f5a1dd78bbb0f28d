/*
 * Holds the operations on player data that take more than a single call to a model: spending with
 * its events, a name and portrait made up on first reading, purchases that objectives count, and
 * the start of a new day. The ANSWER lines serve settings, level and background to types that ask
 * without knowing this component. Values live in the model singletons, and events tell the rest of
 * the game about changes. Init syncs the items and refreshes behavior, while the date is left
 * alone until BeginDays.
 */
#include "game/data/PlayerDataComponent.h"

#include "game/framework/Analytics.h"
#include "game/framework/Dice.h"
#include "game/framework/PlayerSettings.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/meta/decoration/DecorationModel.h"
#include "game/progression/ObjectiveComponent.h"
#include "game/resources/DownloadComponent.h"

#include <algorithm>

COMPONENT(PlayerDataComponent)

ANSWER(PlayerSettings::MusicMuted, [] { return CommonModel::Instance().Data.IsMusicMuted; })
ANSWER(PlayerSettings::AudioMuted, [] { return CommonModel::Instance().Data.IsAudioMuted; })
ANSWER(PlayerSettings::ShakeMuted, [] { return CommonModel::Instance().Data.IsShakeMuted; })
ANSWER(PlayerSettings::Language, [] { return CommonModel::Instance().Data.Language; })
ANSWER(PlayerSettings::NowLevel, [] { return LevelModel::Instance().Data.Level; })
ANSWER(DownloadComponent::CurrentBackgroundId, [] { return BGModel::Instance().Data.BGImageID; })

namespace {

void Tell(CommonEventType type, std::vector<Value> values = {})
{
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(type, std::move(values)));
}

} // namespace

void PlayerDataComponent::Init()
{
    SyncAllItemData();
    RefreshPlayerBehavior();
}

void PlayerDataComponent::EachFrame()
{
    // Asked in each frame, so a day that turns while the game is running is noticed as well.
    if (hasBegun)
        DateModel::Instance().RefreshDate(UpdateDayEvent());
}

const Action& PlayerDataComponent::UpdateDayEvent()
{
    // Built on the first call and then kept, since a reference to it is returned and each frame
    // asks for it. It captures this, so no copy may be called after the component is gone.
    if (!newDayEvent)
        newDayEvent = [this] { NewDayEvent(); };
    return newDayEvent;
}

void PlayerDataComponent::NewDayEvent()
{
    // Objectives go first, so that a handler in NewDays that looks at daily progress finds it
    // already reset.
    if (GameManager::HasObjective())
        GameManager::Objective().ResetDailyObjectiveProgress();
    for (const auto& [order, name, begin] : NewDays)
        Guarded("New day of " + name, begin);
}

bool PlayerDataComponent::UseItem(const TotalItemData& type, int num, bool isPlayCoinAudio)
{
    if (!Items().UseItem(type.Type(), num)) {
        // exchange reads the flag and clears it in one step, so only the first shortage is
        // recorded and later ones just return false.
        if (std::exchange(Behavior().Data.CommonBehaviorData.IsFirstCoinNotEnough, false)) {
            Behavior().SaveToLocal();
            Analytics::Record("Coin_Not_Enough_FirstTime", {{"Level", NowLevel()}});
        }
        return false;
    }
    if (type == TotalItemData::Coin) {
        // Something free makes no sound, but the event below still fires, with a change of 0.
        if (num > 0 && isPlayCoinAudio)
            SoundExtension::PlayAudio(SoundType::SFX_SpendCoin);
        // The event carries the change, not the new total: spending 100 sends -100.
        GameManager::Event().Fire(this, CoinNumChangeEventArgs::Create(-num, nullptr));
    } else if (type == TotalItemData::Star) {
        GameManager::Event().Fire(this, StarNumRefreshEventArgs::Create());
    } else {
        Tell(CommonEventType::None);
    }
    return true;
}

const std::string& PlayerDataComponent::PlayerName()
{
    // The made-up name is stored, so the next call returns the same one. A draw of 7 gives
    // User007. It is not marked as chosen here, which leaves SetPlayerNameByLogin free to replace
    // it.
    if (Common().Data.PlayerName.empty())
        SetPlayerName(Format("User{0:D3}", Dice().Range(0, 1000)));
    return Common().Data.PlayerName;
}

int PlayerDataComponent::HeadPortrait()
{
    // 0 stands for no portrait yet. The draw goes through SetHeadPortrait, so merely reading the
    // portrait for the first time fires ChangeHeadPortrait.
    if (Common().Data.HeadPortrait == 0)
        SetHeadPortrait(Dice().Range(1, 10));
    return Common().Data.HeadPortrait;
}

void PlayerDataComponent::SetHeadPortrait(int index)
{
    if (Common().Data.HeadPortrait == index)
        return;
    Common().SetHeadPortrait(index);
    Tell(CommonEventType::ChangeHeadPortrait);
}

void PlayerDataComponent::SetIsShowChangeImageRedPoint(bool is)
{
    Common().SetIsShowChangeImageRedPoint(is);
    Tell(CommonEventType::BGStateChange);
}

void PlayerDataComponent::SetIsHaveOpenStoreReviewByIOS(bool is)
{
    EvaluationModel::Instance().Data.IsHaveOpenStoreReviewByIOS = is;
    EvaluationModel::Instance().SaveToLocal();
}

void PlayerDataComponent::SetLoginSdkName(LoginType type)
{
    Login().Data.LoginSdkNameType = type;
    Login().SaveToLocal();
}

void PlayerDataComponent::SetPlayerNameByLogin(const std::string& displayName)
{
    if (RecordSetPlayerName())
        return;
    SetPlayerName(displayName);
    // Marked after the first login name as well, so a later login with another account leaves the
    // name as it is.
    SetRecordSetPlayerName();
}

std::string PlayerDataComponent::GetLastSaveDataTime() const
{
    const std::string& saved = Login().Data.RecordLastSaveDataTime;
    // Before the first save there is no text to show, so the present time takes its place. It is
    // not stored.
    return saved.empty() ? PlayerLoginModel::NowAsText() : saved;
}

void PlayerDataComponent::SetIsShowLoginGuide(bool is)
{
    Login().Data.IsHaveShowLoginGuide = is;
    Login().SaveToLocal();
}

void PlayerDataComponent::SetIsHaveShowSaveDataGuide(bool is)
{
    Login().Data.IsHaveShowSaveDataGuide = is;
    Login().SaveToLocal();
}

bool PlayerDataComponent::IsCanShowGuideByLevel()
{
    // Each call lowers the saved counter. From 3, the first two calls return false and the third
    // true, and so does each one after that while the counter is not set anew.
    const bool isTime = --Login().Data.NeedLevelShowGuide < 1;
    Login().SaveToLocal();
    return isTime;
}

// The first one stands in while a new phone fetches what was chosen on another.
int PlayerDataComponent::BGImageIndex() const
{
    // Only the answer falls back to 1. The chosen id stays in the model and is returned as soon as
    // its asset is there.
    const bool isHere = GameManager::Resource().IsHaveAsset(Pictures().GetNeedDownloadBg());
    return isHere ? Pictures().Data.BGImageID : 1;
}

void PlayerDataComponent::SetBGImageIndex(int id)
{
    Pictures().SetBGImageID(id);
    Tell(CommonEventType::ChangBGImageID, {id}); // in any case: another one may have stood in for it until now
}

void PlayerDataComponent::SetTileImageIndex(int id)
{
    if (Pictures().SetTileIconID(id))
        Tell(CommonEventType::ChangeTileIconID);
}

// Objectives count what the player owns, so they are asked before and after.
template <class Purchase>
void PlayerDataComponent::BuyPicture(std::initializer_list<ObjectiveType> types, Purchase purchase)
{
    std::vector<std::pair<ObjectiveType, std::optional<ObjectiveComponent::Ids>>> before;
    // Without an objective component the list stays empty, so the loop after the purchase has
    // nothing to do. The purchase itself runs either way.
    if (GameManager::HasObjective())
        for (ObjectiveType type : types)
            before.emplace_back(type, GameManager::Objective().CaptureCompletedAllTimeIds(type));
    purchase();
    for (const auto& [type, completed] : before)
        GameManager::Objective().NotifyComputedObjectiveChanged(type, completed);
}

void PlayerDataComponent::BuyBGID(int id)
{
    // One new background can count for both objectives, so both are captured before it is owned.
    BuyPicture({ObjectiveType::Unlock_Scenes, ObjectiveType::Unlock_SceneSet}, [id] { Pictures().BuyBGID(id); });
}

void PlayerDataComponent::BuyTileID(int id)
{
    BuyPicture({ObjectiveType::Unlock_TileSets}, [id] {
        // Fired before the model is told, so a handler cannot rely on the tile set being owned
        // yet.
        Tell(CommonEventType::BuyTileID);
        Pictures().BuyTileID(id);
    });
}

bool PlayerDataComponent::IsShowBGRedPointById(int id) const
{
    const std::vector<int>& ids = Pictures().Data.ShowRedPointBGIds;
    return std::find(ids.begin(), ids.end(), id) != ids.end();
}

void PlayerDataComponent::RecordShowBGRedPoint(int id)
{
    Pictures().SetBGRedPointStatus(id);
    // The id is marked in BGModel and the general red point in CommonModel. This call also fires
    // BGStateChange.
    SetIsShowChangeImageRedPoint(true);
}

void PlayerDataComponent::SetIsClickChangeBGBtn(bool is)
{
    Behavior().Data.GuideData.IsHasClickChangeBGBtn = is;
    Behavior().SaveToLocal();
}

void PlayerDataComponent::SetIsHasShowChangeBgGuide(bool is)
{
    Behavior().Data.GuideData.IsHasShowChangeBGGuide = is;
    Behavior().SaveToLocal();
}

void PlayerDataComponent::RecordShowDaliyWatchAdsGuide()
{
    Behavior().Data.DaliyWatchAdsData.IsShowWatchAdsGuide = false;
    Behavior().SaveToLocal();
}

std::vector<std::string> PlayerDataComponent::GetNeedDownNameList(bool isContainNext, int addIndex) const
{
    return DecorationModel::Instance().GetNeedDownNameList(isContainNext, addIndex);
}

std::vector<std::string> PlayerDataComponent::GetNeedDownloadByMenu() const
{
    return DecorationModel::Instance().GetNeedDownloadByMenu();
}

int PlayerDataComponent::GetHighestFinishedDecorationAreaID() const
{
    return DecorationModel::Instance().GetHighestFinishedDecorationAreaID();
}

int PlayerDataComponent::GetMinCommingSoonAreaID() const
{
    return DecorationModel::GetMinCommingSoonAreaID();
}

int PlayerDataComponent::DecorationAreaID() const
{
    return DecorationModel::Instance().Data.DecorationAreaID;
}

int PlayerDataComponent::OperatingAreaFinishDecorationCount() const
{
    return DecorationModel::Instance().GetOperatingAreaFinishDecortionCount();
}

bool PlayerDataComponent::CheckTargetAreaIsComplete(int areaID) const
{
    return DecorationModel::Instance().CheckTargetAreaIsComplete(areaID);
}

bool PlayerDataComponent::GetTargetAreaGetReward(int areaID) const
{
    return DecorationModel::Instance().GetTargetAreaGetReward(areaID);
}

bool PlayerDataComponent::inAreaCompleteAnim() const
{
    return DecorationModel::Instance().inAreaCompleteAnim;
}

void PlayerDataComponent::SetInAreaCompleteAnim(bool is)
{
    // Lies beside the model's Data, not in it, and no save follows.
    DecorationModel::Instance().inAreaCompleteAnim = is;
}
