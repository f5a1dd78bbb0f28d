/*
 * Gathers the services that the game talks to in one object, so that they live and end together.
 * The constructor hands some of them a path under one folder, gives the ad server a number taken
 * from the clock, and leaves the rest to their defaults. The clock must be usable before this is
 * built.
 */
#pragma once

#include "engine/core/Clock.h"
#include "services/Replies.h"
#include "services/accounts/LocalAccounts.h"
#include "services/ads/AdServer.h"
#include "services/ads/AdTables.h"
#include "services/ads/CloudX.h"
#include "services/ads/MixNetworks.h"
#include "services/ads/MobileAds.h"
#include "services/analytics/EventLog.h"
#include "services/attribution/Attribution.h"
#include "services/config/RemoteValues.h"
#include "services/consent/Consent.h"
#include "services/documents/LocalDocumentStore.h"
#include "services/network/Network.h"
#include "services/notifications/LocalNotifications.h"
#include "services/review/StoreReview.h"
#include "services/store/LocalStore.h"

// The outside world, as far as it is built into the game: all of it works on this machine alone. A real service takes
// its place here.
struct BuiltInServices {
    explicit BuiltInServices(const std::string& folder)
        : documents(folder + "/documents.db"), accounts(folder + "/profiles.json"), events(folder + "/events.jsonl"),
          attribution(folder + "/attribution.json"), config(folder),
          ads(static_cast<uint64_t>(Clock::Get().UtcNow().Ticks())), notifications(folder + "/notifications.json"),
          store(folder + "/receipts.db")
    {
    }

    // Members are built from here down and destroyed from the bottom up, whatever the initializer
    // list says. Moving one changes which others exist while it is built or destroyed.
    Network network;
    Replies replies;
    LocalDocumentStore documents;
    LocalAccounts accounts;
    EventLog events;
    Attribution attribution;
    RemoteValues config;
    AdTables adTables;
    AdServer ads;
    MobileAds mobileAds;
    MixNetworks mixNetworks;
    CloudX cloudX;
    Consent consent;
    LocalNotifications notifications;
    StoreReview review;
    LocalStore store;
};
