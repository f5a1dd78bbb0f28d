/*
 * Keeps the player's whole progress in one cloud document and stops two phones from overwriting
 * each other unnoticed. Each upload carries a time stamp, and the device stores an Agreement
 * naming the user and the last stamp it knows; when the stamp in the cloud is a foreign one, the
 * agreement is deleted and NeedsChoice holds. GetDataFromServiceInOneDoc then fetches the document
 * and offers two actions, taking over the cloud or uploading this device, and either one agrees
 * anew. Until that has happened, SaveToServiceInOneDoc refuses to write.
 */
#include "game/data/cloud/FirebaseServiceUtil.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/cloud/FirebaseComponent.h"
#include "game/data/models/ReceivedItemsModel.h"
#include "game/flow/ProcedureResourcesPreload.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/Log.h"
#include "game/framework/PerGame.h"
#include "game/framework/language/DateInWords.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/meta/decoration/DecorationModel.h"
#include "game/progression/ObjectiveComponent.h"
#include "game/progression/cards/CardModel.h"
#include "game/progression/pass/TilePassModel.h"
#include "game/resources/NetworkUtil.h"
#include "game/rewards/RewardManager.h"
#include "services/documents/DocumentStore.h"

#include <algorithm>

namespace {

const std::string TimeStampKey = "SaveData.TimeStamp";
constexpr const char* AgreementKey = "CloudSave";

// Which document this device's progress goes on from. Without it, nothing may be written there.
struct Agreement {
    // The account the agreement was made with. NeedsChoice compares it with the present user, so a
    // change of account asks again.
    std::string userId;
    int timeStamp = 0; // of the document as it was last seen; 0: there was none
    int attempt = 0;   // of one that was being written: the game may be killed before it hears how that went

    // With timeStamp 100 and attempt 160, a document stamped 100 means that the write never landed
    // and 160 that it did; both are ours, 130 is another phone's. An attempt of 0 means none and
    // must not match a missing document, whose stamp is also 0.
    bool IsOurs(int stampThere) const { return stampThere == timeStamp || (attempt && stampThere == attempt); }

    FIELDS(Agreement, void, userId, timeStamp, attempt)
};

std::string UserId()
{
    return GameManager::PlayerData().UserID();
}

// Does not ask about the network; those who need it test that themselves.
bool IsReady()
{
    return GameManager::HasFirebase() && GameManager::Firebase().IsInitFirebaseApp() && !UserId().empty();
}

Agreement LastAgreement()
{
    return PlayerPrefsPro::GetModel<Agreement>(AgreementKey);
}

// At once: a kill must not leave a device that takes its own document for that of another.
void Agree(const std::string& userId, int timeStamp, int attempt = 0)
{
    // Without a third argument the attempt is cleared, as after a choice, when no earlier write
    // counts any more.
    PlayerPrefsPro::SetModel(AgreementKey, Agreement{userId, timeStamp, attempt});
    PlayerPrefsPro::Save();
    GameManager::Task().FinishExecutionByFrame();
}

int TimeStampOf(const DocumentStore::Fields& document)
{
    if (!document)
        return 0;
    const auto found = document->find(TimeStampKey);
    if (found == document->end())
        return 0;
    // Once the player has chosen, -1 itself is agreed on, so the next upload recognises the
    // document and gives it a readable stamp.
    int stamp = -1; // unreadable: as if another phone had written it, so that the player is asked
    Guarded("time stamp in the cloud", [&] { stamp = CloudToInt(found->second); });
    return stamp;
}

// With such a progress nobody could play on.
void RefuseImpossible(const CloudMap& document)
{
    // Keys that are missing pass; only values that are there are tested. The exception ends in
    // SyncServiceDataToLocal, before any model has changed.
    for (const auto& [key, value] : document)
        if ((key == "LevelModel.Level" && CloudToInt(value) < 1) ||
            (key.starts_with("ItemModel.") && CloudToInt(value) < 0))
            throw std::invalid_argument(key + " is " + CloudToText(value));
}

std::string TextOf(DateTime time)
{
    return ShortDate(time) + time.Format(" HH:mm");
}

FirebaseServiceUtil::Summary LocalSummary()
{
    const PlayerDataComponent& player = GameManager::PlayerData();
    return {std::to_string(player.NowLevel()), std::to_string(player.StarNum()), std::to_string(player.CoinNum()),
            TextOf(DateTime::Now())};
}

// A missing level reads as "1", which GetDataFromServiceInOneDoc takes to mean that nothing worth
// a question lies there.
FirebaseServiceUtil::Summary CloudSummary(const CloudMap& document)
{
    auto text = [&](const char* key, const char* usual) {
        return FirebaseServiceUtil::GetDataByDictinary(document, key, usual);
    };
    return {text("LevelModel.Level", "1"), text("ItemModel.Star", "0"), text("ItemModel.Coin", "0"),
            TextOf(FirebaseServiceUtil::TimeOf(document))};
}

CloudMap GatherAll()
{
    CloudMap all;
    // When two models use the same key, the one that comes first in NeedSyncModelList wins and the
    // other value is only logged.
    for (IServiceModel* model : FirebaseServiceUtil::NeedSyncModelList())
        for (auto& [key, value] : model->GetNeedSaveToServiceDictAllModelVersion())
            if (!all.emplace(key, value).second)
                Log::Error("DuplicateKey kv.key = " + key);
    return all;
}

void KeepWhatWasPaid(const CloudMap& givesWay)
{
    // Each entry is guarded by itself, so one that fails does not cost the player the others.
    for (const auto& [order, name, keep] : FirebaseServiceUtil::PaidFor)
        Guarded("keeping " + name, [&] { keep(givesWay); });
}

// Things of a kind that the other phone has never had stay here.
CloudMap GivesWayTo(const CloudMap& progress)
{
    CloudMap here = GatherAll();
    std::erase_if(here, [&progress](const auto& field) {
        return field.first.starts_with("ItemModel.") && !progress.contains(field.first);
    });
    return here;
}

// With what has come in here since the last upload. Answers what goes before the player has seen it; none: nothing was
// taken over.
std::optional<std::vector<ItemData>> TakeOver(const CloudMap& progress)
{
    std::vector<ItemData> gone;
    // An empty document changes nothing and still counts as taken over, with nothing gone.
    if (progress.empty())
        return gone;
    ReceivedItemsModel& items = ReceivedItemsModel::Instance();
    // Copied before SyncAllItemData, which deals with what is still waiting; afterwards it could
    // no longer be told apart.
    const ItemCounts unseen = ItemModel::Instance().Data.AdditionalDict;
    ItemModel::Instance().SyncAllItemData(); // what still waits gives way with the rest
    const CloudMap givesWay = GivesWayTo(progress);
    // A copy, because ReceivedItemsModel is itself among the models that SyncServiceDataToLocal
    // changes.
    const ItemCounts received = items.Data.Received;
    ItemCounts unknown;
    const auto look = [&] { unknown = items.UnknownTo(progress); };
    // What the cloud does not know is worked out before the models are overwritten. If either step
    // fails, the caller gets no list and makes no choice.
    if (!Guarded("the progress in the cloud", look) || !FirebaseServiceUtil::SyncServiceDataToLocal(progress))
        return std::nullopt;
    // Of 5 unseen coins, 2 unknown to the cloud are added again below, so 3 are gone. Kinds that
    // the cloud lacks stay here and are not reported.
    for (const auto& [type, num] : unseen)
        if (const int left = num - unknown[type]; left > 0 && progress.contains("ItemModel." + ToText(type)))
            gone.push_back({type, left});
    items.CountAsUploaded(received);
    // A kind that the cloud has now holds the cloud's number, and what came in since goes on top:
    // 10 there and 3 unknown make 13. A kind that it lacks kept its number here, so adding would
    // count it twice.
    for (const auto& [type, num] : unknown)
        if (progress.contains("ItemModel." + ToText(type)))
            ItemModel::Instance().AddItem(type, num, true);
        else
            items.Data.InCloud[type] -= num; // it may give way another time
    items.CountAsArrived(items.Data.InCloud);
    // Last, so that what was paid for is put into the progress just taken over and not overwritten
    // by it.
    KeepWhatWasPaid(givesWay);
    return gone;
}

PerGame<int> choices; // of gardens: what was uploaded before the last one no longer counts here

void Choose(int timeStamp)
{
    // An upload still under way compares its own number with this one and gives up, or leaves the
    // counts alone, when they differ.
    ++*choices;
    Agree(UserId(), timeStamp);
}

// Turns the outcome of an upload into the next agreement. A written of 0 with isWell means that
// the transaction declined to write; if nobody has chosen or signed in since, another phone's
// document was the reason, so the agreement goes and the player is asked.
bool IsSaved(const std::string& userId, int choice, bool isWell, int written)
{
    const Agreement last = LastAgreement();
    const bool goesOn = choice == *choices && last.userId == userId; // else somebody has signed in, who decides
    if (isWell && written) {
        Log::Info("SaveToService is Success:" + userId);
        // If the upload stamped 201 is heard of before the one stamped 200, the later answer must
        // not set the agreement back to 200. The attempt is kept, as it may belong to an upload
        // that is still running.
        if (goesOn)
            Agree(userId, std::max(written, last.timeStamp), last.attempt); // a later one may have been faster
        return true;
    }
    if (isWell && goesOn) {
        Log::Warning("Another device has saved meanwhile: the player decides which progress counts");
        PlayerPrefsPro::DeleteKey(AgreementKey);
    } else {
        Log::Error("SaveToService is Fail:" + userId);
    }
    return false;
}

// When another phone has gone on meanwhile, the player is asked as soon as the map is there.
void LookForAnotherPhone(const Action& done)
{
    // Each way out calls done, a failed fetch included, because the preload step waits for it.
    if (!IsReady() || !NetworkUtil::IsNetwork() || FirebaseServiceUtil::NeedsChoice())
        return done();
    FirebaseServiceUtil::GetServiceData(
        [done, asked = LastAgreement().timeStamp](const CloudMap* document) {
            // Read again, since an upload may have ended while the fetch was running. If the stamp
            // has moved since, the fetched document is no proof of another phone.
            const Agreement now = LastAgreement();
            const bool hasWritten = now.timeStamp != asked; // then the answer tells of the time before
            const int stamp = document ? TimeStampOf(*document) : 0;
            if (!hasWritten && !now.IsOurs(stamp))
                PlayerPrefsPro::DeleteKey(AgreementKey);
            else if (now.attempt && stamp == now.attempt) // it has arrived, though nobody heard of it
                ReceivedItemsModel::Instance().CountAsArrived(ReceivedItemsModel::Instance().Data.InCloud);
            done();
        },
        done);
}

// Set by done and read by the second lambda of the step, which tells when the step is over.
PerGame<bool> hasLooked;
REGISTER(ProcedureResourcesPreload::Steps, 155, AnotherPhone,
         {[] { LookForAnotherPhone([] { hasLooked = true; }); }, [] { return *hasLooked; }, 1})

} // namespace

std::string FirebaseServiceUtil::AllModelDocumentPath(const std::string& userId)
{
    return "AllUsers/" + userId + "/Data/AllModel";
}

// Settles what is uploaded and what is taken over: a model that is not listed stays on this device
// only. The order matters when keys collide, see GatherAll, and is also the order in which changes
// are applied. The pointers are not owned.
std::vector<IServiceModel*> FirebaseServiceUtil::NeedSyncModelList()
{
    std::vector<IServiceModel*> models{&ItemModel::Instance(),           &LevelModel::Instance(),
                                       &DecorationModel::Instance(),     &BGModel::Instance(),
                                       &PlayerBehaviorModel::Instance(), &CommonModel::Instance()};
    if (GameManager::HasObjective())
        models.push_back(&GameManager::Objective());
    for (const auto& [order, name, model] : ModelsOfEvents)
        models.push_back(&model());
    for (IServiceModel* model : std::initializer_list<IServiceModel*>{&TilePassModel::Instance(), &AdsModel::Instance(),
                                                                      &StoryModel::Instance(), &CardModel::Instance(),
                                                                      &ReceivedItemsModel::Instance()})
        models.push_back(model);
    return models;
}

// False as long as nobody is signed in. Otherwise true after AskAnew, after another phone has been
// noticed and after a change of account.
bool FirebaseServiceUtil::NeedsChoice()
{
    return IsReady() && LastAgreement().userId != UserId();
}

void FirebaseServiceUtil::AskAnew()
{
    PlayerPrefsPro::DeleteKey(AgreementKey);
}

// Uploads a snapshot in a transaction: the first lambda sees the document as it is now and decides
// whether to write, the second hears how it went. The answer is false when nobody is signed in,
// there is no network or a choice is still open. finishAction may be null.
void FirebaseServiceUtil::SaveToServiceInOneDoc(Finish finishAction, float)
{
    if (!IsReady() || !NetworkUtil::IsNetwork() || NeedsChoice()) {
        AnviloUtility::InvokeSafely(finishAction, false);
        return;
    }
    const std::string userId = UserId();
    ReceivedItemsModel& items = ReceivedItemsModel::Instance();
    // The number at the start; a choice made before the transaction ends makes this upload void.
    const int choice = choices;
    Log::Info("SaveToService Start!:" + userId);
    // Shared, as the first lambda fills both and the second reads them after this method has
    // returned.
    auto written = std::make_shared<int>(0); // its time stamp; 0: somebody else was here
    auto before = std::make_shared<ItemCounts>(items.Data.InCloud);
    // The progress and the received counts are copied together at the start. Items that come in
    // while the upload runs are in neither, so they still count as not uploaded.
    DocumentStore::Get().Transact(
        AllModelDocumentPath(userId),
        [=, &items, all = GatherAll(),
         received = items.Data.Received](const DocumentStore::Fields& there) -> DocumentStore::Fields {
            *written = 0;                           // it is asked again when somebody else was faster
            const Agreement seen = LastAgreement(); // as of now: another upload may just have ended
            const int last = TimeStampOf(there);
            // Declines to write after a new choice, a change of user or a foreign stamp. Otherwise
            // the new stamp is greater than the old one even if this clock is behind: with 900
            // here and 1000 there it becomes 1001.
            if (choice != *choices || seen.userId != userId || !seen.IsOurs(last))
                return std::nullopt;
            *written = std::max(GetCurrentUnixTimeStampInSeconds(), last + 1); // two in a second differ too
            *before = items.Data.InCloud;
            items.CountAsUploaded(received); // now: phones end a game that was left before it hears how that went
            // Both stamps are stored before the document leaves: the old one is right if the write
            // fails, the new one if it lands unheard.
            Agree(userId, last, *written);
            // A copy, so that the snapshot is unchanged when the transaction asks again.
            CloudMap document = all;
            document[TimeStampKey] = *written;
            return document;
        },
        [=, &items, received = items.Data.Received](bool isWell) {
            // A failed write puts the counts back to what they were before it. After another
            // choice they stay as they are, since they then belong to the chosen progress.
            if (*written != 0 && choice == *choices) // before it is agreed on: a kill must not part them
                isWell ? items.CountAsArrived(received) : items.CountAsUploaded(*before);
            const bool isSaved = IsSaved(userId, choice, isWell, *written);
            AnviloUtility::InvokeSafely(finishAction, isSaved);
            if (isSaved)
                GameManager::PlayerData().RecordSaveDataTime();
        });
}

// Hands over null when there is no document yet, which is a success and not a failure. The pointer
// is good only during the call, so whoever needs the fields later must copy them. failCallBack may
// be null, successCallBack may not.
void FirebaseServiceUtil::GetServiceData(std::function<void(const CloudMap*)> successCallBack, Action failCallBack)
{
    if (!IsReady()) {
        AnviloUtility::InvokeSafely(failCallBack);
        return;
    }
    const std::string userId = UserId(), path = AllModelDocumentPath(userId);
    Log::Info("GetDataFromService Start!:" + userId);
    DocumentStore::Get().Fetch(path, [=](bool isWell, const DocumentStore::Fields& document) {
        // The player may have signed out or changed the account meanwhile; the document of the
        // former user must not reach the present one.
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
            // Copied into both actions, which run when the player taps, long after the pointer has
            // gone.
            const CloudMap document = found ? *found : CloudMap();
            const int timeStamp = TimeStampOf(found ? DocumentStore::Fields(*found) : std::nullopt);
            auto sync = [=](const Finish& finish) {
                std::optional<std::vector<ItemData>> gone;
                RewardManager::Instance().GivePaid([&] { gone = TakeOver(document); });
                // If the cloud cannot be read, nothing is agreed on and the finish hears false, so
                // the question stays open.
                if (gone) {
                    RewardManager::Instance().Forget(*gone);
                    Choose(timeStamp);
                }
                AnviloUtility::InvokeSafely(finish, gone.has_value());
            };
            // The order counts: what was paid for in the cloud's progress is kept first so that
            // the upload contains it, and Choose comes before saving, which would refuse while
            // NeedsChoice holds. If another phone writes after the fetch, the stamps differ and
            // the transaction declines.
            auto upload = [=](const Finish& finish) {
                RewardManager::Instance().GivePaid([&] { KeepWhatWasPaid(document); });
                Choose(timeStamp);
                SaveToServiceInOneDoc(finish);
            };
            const Summary service = CloudSummary(document);
            // Agreed at once, so uploads can go on even if neither action is run. The callback
            // still gets both summaries and both actions.
            if (service.Level == "1") // nothing worth a question lies there
                Choose(timeStamp);
            successAction(service, LocalSummary(), sync, upload);
        },
        std::move(failAction));
}

// Works in two rounds: each model first reads the document and returns its change, and only when
// all have succeeded are the changes applied. A value that throws in the last model therefore
// leaves the first one untouched, and the answer is false.
bool FirebaseServiceUtil::SyncServiceDataToLocal(const CloudMap& document)
{
    std::vector<Action> changes;
    try {
        RefuseImpossible(document);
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

DateTime FirebaseServiceUtil::TimeOf(const CloudMap& document)
{
    // The present time stays when the stamp is missing or unreadable, so the summary has a date to
    // show in each case.
    DateTime time = DateTime::Now();
    Guarded("SererUploadTime convert failed", [&] {
        if (auto found = document.find(TimeStampKey); found != document.end())
            time = DateTime::FromUnixSeconds(CloudToInt(found->second)).ToLocal();
    });
    return time;
}
