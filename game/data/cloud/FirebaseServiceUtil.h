#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Registry.h"
#include "game/data/models/IServiceModel.h"

#include <functional>
#include <map>
#include <string>
#include <vector>

// The player's progress in the cloud: one document for each account, written as a whole. Nothing is uploaded before the
// document was read and the player has said which side counts; and when another device has written meanwhile, the
// player is asked again.
class FirebaseServiceUtil {
public:
    using Finish = std::function<void(bool isWell)>;
    struct Summary {
        std::string Level, Star, Coin, LastUploadTime;
    };
    // What lies in the cloud, what lies here, and what taking the one or keeping the other does.
    using Choice = std::function<void(Finish)>;
    using Compare = std::function<void(const Summary& service, const Summary& local, Choice syncDataAction,
                                       Choice uploadDataAction)>;

    static std::string AllModelDocumentPath(const std::string& userId);
    static std::vector<IServiceModel*> NeedSyncModelList();
    static inline Registry<std::function<IServiceModel&()>> ModelsOfEvents;
    // What was paid for stays the player's, whichever side counts: each takes its own over from the progress that gives
    // way.
    static inline Registry<std::function<void(const CloudMap& givesWay)>> PaidFor;

    static void SaveToServiceInOneDoc(Finish finishAction, float timeOut = 6);
    static void GetDataFromServiceInOneDoc(Compare successAction, Action failAction);
    static void GetServiceData(std::function<void(const CloudMap* document)> successCallBack, Action failCallBack);
    static bool SyncServiceDataToLocal(const CloudMap& document); // whole, or not at all
    static void DeleteServiceDataInOneDoc(Finish finishAction);
    static bool NeedsChoice(); // signed in, and no side was chosen yet
    static void AskAnew();     // whoever signs in: others may have played here since the last choice

    static std::string GetDataByDictinary(const CloudMap& document, const std::string& key, const std::string& usual);
    static int GetCurrentUnixTimeStampInSeconds();
    static DateTime TimeOf(const CloudMap& document); // local, of its upload; now, where it does not say
};
