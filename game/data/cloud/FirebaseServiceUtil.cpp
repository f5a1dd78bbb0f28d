#include "game/data/cloud/FirebaseServiceUtil.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/cloud/FirebaseComponent.h"
#include "game/data/models/CardModel.h"
#include "game/data/models/TilePassModel.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/Log.h"
#include "game/meta/decoration/DecorationModel.h"
#include "game/progression/ObjectiveComponent.h"
#include "game/resources/NetworkUtil.h"
#include "services/documents/DocumentStore.h"

namespace {

const std::string TimeStampKey = "SaveData.TimeStamp";
constexpr const char* AgreementKey = "CloudSave";

// Which document this device's progress goes on from. Without it, nothing may be written there.
struct Agreement {
    std::string userId;
    int timeStamp = 0; // of the document as it was last seen; 0: there was none

    FIELDS(Agreement, void, userId, timeStamp)
};

std::string UserId()
{
    return GameManager::PlayerData().UserID();
}

bool IsReady()
{
    return GameManager::HasFirebase() && GameManager::Firebase().IsInitFirebaseApp() && !UserId().empty();
}

void Agree(int timeStamp)
{
    PlayerPrefsPro::SetModel(AgreementKey, Agreement{UserId(), timeStamp});
    PlayerPrefsPro::Save();
}

int TimeStampOf(const DocumentStore::Fields& document)
{
    if (!document)
        return 0;
    const auto found = document->find(TimeStampKey);
    return found == document->end() ? 0 : CloudToInt(found->second);
}

std::string TextOf(DateTime time)
{
    return time.Format("yyyy-MM-dd HH:mm");
}

FirebaseServiceUtil::Summary LocalSummary()
{
    const PlayerDataComponent& player = GameManager::PlayerData();
    return {std::to_string(player.NowLevel()), std::to_string(player.StarNum()), std::to_string(player.CoinNum()),
            TextOf(DateTime::Now())};
}

FirebaseServiceUtil::Summary CloudSummary(const CloudMap& document)
{
    auto text = [&](const char* key, const char* usual) {
        return FirebaseServiceUtil::GetDataByDictinary(document, key, usual);
    };
    DateTime time = DateTime::Now();
    Guarded("SererUploadTime convert failed", [&] {
        if (auto found = document.find(TimeStampKey); found != document.end())
            time = DateTime::FromUnixSeconds(CloudToInt(found->second)).ToLocal();
    });
    return {text("LevelModel.Level", "1"), text("ItemModel.Star", "0"), text("ItemModel.Coin", "0"), TextOf(time)};
}

CloudMap GatherAll()
{
    CloudMap all;
    for (IServiceModel* model : FirebaseServiceUtil::NeedSyncModelList())
        for (auto& [key, value] : model->GetNeedSaveToServiceDictAllModelVersion())
            if (!all.emplace(key, value).second)
                Log::Error("DuplicateKey kv.key = " + key);
    return all;
}

} // namespace

std::string FirebaseServiceUtil::AllModelDocumentPath(const std::string& userId)
{
    return "AllUsers/" + userId + "/Data/AllModel";
}

std::vector<IServiceModel*> FirebaseServiceUtil::NeedSyncModelList()
{
    std::vector<IServiceModel*> models{&ItemModel::Instance(),           &LevelModel::Instance(),
                                       &DecorationModel::Instance(),     &BGModel::Instance(),
                                       &PlayerBehaviorModel::Instance(), &CommonModel::Instance()};
    if (GameManager::HasObjective())
        models.push_back(&GameManager::Objective());
    for (IServiceModel* model : std::initializer_list<IServiceModel*>{&TilePassModel::Instance(), &AdsModel::Instance(),
                                                                      &StoryModel::Instance(), &CardModel::Instance()})
        models.push_back(model);
    return models;
}

bool FirebaseServiceUtil::NeedsChoice()
{
    return IsReady() && PlayerPrefsPro::GetModel<Agreement>(AgreementKey).userId != UserId();
}

void FirebaseServiceUtil::SaveToServiceInOneDoc(Finish finishAction, float)
{
    if (!IsReady() || !NetworkUtil::IsNetwork() || NeedsChoice()) {
        AnviloUtility::InvokeSafely(finishAction, false);
        return;
    }
    const std::string userId = UserId();
    CloudMap all = GatherAll();
    const int seen = PlayerPrefsPro::GetModel<Agreement>(AgreementKey).timeStamp;
    const int now = std::max(GetCurrentUnixTimeStampInSeconds(), seen + 1); // two in a second differ too
    all[TimeStampKey] = now;
    Log::Info("SaveToService Start!:" + userId);
    auto isOutdated = std::make_shared<bool>(false);
    DocumentStore::Get().Transact(
        AllModelDocumentPath(userId),
        [=](const DocumentStore::Fields& there) -> DocumentStore::Fields {
            *isOutdated = TimeStampOf(there) != seen;
            return *isOutdated ? std::nullopt : DocumentStore::Fields(all);
        },
        [=](bool isWell) {
            if (isWell && *isOutdated) {
                Log::Warning("Another device has saved meanwhile: the player decides which progress counts");
                PlayerPrefsPro::DeleteKey(AgreementKey);
                isWell = false;
            } else if (isWell) {
                Log::Info("SaveToService is Success:" + userId);
                Agree(now);
            } else {
                Log::Error("SaveToService is Fail:" + userId);
            }
            AnviloUtility::InvokeSafely(finishAction, isWell);
            if (isWell)
                GameManager::PlayerData().RecordSaveDataTime();
        });
}

void FirebaseServiceUtil::GetServiceData(std::function<void(const CloudMap*)> successCallBack, Action failCallBack)
{
    if (!IsReady()) {
        AnviloUtility::InvokeSafely(failCallBack);
        return;
    }
    const std::string userId = UserId(), path = AllModelDocumentPath(userId);
    Log::Info("GetDataFromService Start!:" + userId);
    DocumentStore::Get().Fetch(path, [=](bool isWell, const DocumentStore::Fields& document) {
        if (!isWell || UserId() != userId) {
            Log::Error("GetServiceModel is Fail:" + userId + ":" + path);
            AnviloUtility::InvokeSafely(failCallBack);
            return;
        }
        Log::Info("GetServiceData is Success:" + userId + ":" + path);
        successCallBack(document ? &*document : nullptr);
    });
}

void FirebaseServiceUtil::GetDataFromServiceInOneDoc(Compare successAction, Action failAction)
{
    GetServiceData(
        [successAction = std::move(successAction)](const CloudMap* found) {
            const CloudMap document = found ? *found : CloudMap();
            const int timeStamp = TimeStampOf(found ? DocumentStore::Fields(*found) : std::nullopt);
            auto sync = [=](const Finish& finish) {
                const bool isWell = document.empty() || SyncServiceDataToLocal(document);
                if (isWell)
                    Agree(timeStamp);
                AnviloUtility::InvokeSafely(finish, isWell);
            };
            auto upload = [=](const Finish& finish) {
                Agree(timeStamp);
                SaveToServiceInOneDoc(finish);
            };
            const Summary service = CloudSummary(document);
            if (service.Level == "1") // nothing worth a question lies there
                Agree(timeStamp);
            successAction(service, LocalSummary(), sync, upload);
        },
        std::move(failAction));
}

bool FirebaseServiceUtil::SyncServiceDataToLocal(const CloudMap& document)
{
    std::vector<Action> changes;
    try {
        for (IServiceModel* model : NeedSyncModelList())
            changes.push_back(model->ReadServiceData(document));
    } catch (const std::exception& error) {
        Log::Error("The progress in the cloud cannot be read: " + std::string(error.what()));
        return false;
    }
    for (const Action& change : changes)
        change();
    return true;
}

void FirebaseServiceUtil::DeleteServiceDataInOneDoc(Finish finishAction)
{
    if (!IsReady() || !NetworkUtil::IsNetwork()) {
        AnviloUtility::InvokeSafely(finishAction, false);
        return;
    }
    const std::string userId = UserId();
    Log::Info("DeleteServiceData Start!:" + userId);
    DocumentStore::Get().Delete(AllModelDocumentPath(userId), [=](bool isWell) {
        if (isWell)
            Log::Info("DeleteServiceData is Success:" + userId);
        else
            Log::Error("DeleteServiceData is Fail:" + userId);
        AnviloUtility::InvokeSafely(finishAction, isWell);
    });
}

std::string FirebaseServiceUtil::GetDataByDictinary(const CloudMap& document, const std::string& key,
                                                    const std::string& usual)
{
    const auto found = document.find(key);
    return found == document.end() ? usual : CloudToText(found->second);
}

int FirebaseServiceUtil::GetCurrentUnixTimeStampInSeconds()
{
    return static_cast<int>(DateTime::UtcNow().UnixSeconds());
}
