/*
 * Downloads bundles from a local server that can be told to misbehave, and checks what the game
 * hears, what lies in the cache folder afterwards and where the next try goes on. Success and
 * failure events are collected as text in news; Fetch sets the fault, asks for one key and returns
 * that text. A transfer that the server cuts off leaves a .part file, which the next request
 * continues and which counts as an asset only once it is whole. Later tests build on this with
 * torn files, lost connections, a full disk, mirrors and catalogs.
 */
#include "game/framework/GameFrameworkEntry.h"
#include "game/framework/GameManager.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/device/SystemInfoManager.h"
#include "game/framework/events/DownloadEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/meta/looks/ChangeImagePanel.h"
#include "game/resources/ABCacheManager.h"
#include "game/resources/DownloadComponent.h"
#include "game/resources/DownloadUrlManager.h"
#include "game/resources/NetworkUtil.h"
#include "game/ui/GameUIComponent.h"
#include "services/config/RemoteValues.h"
#include "tests/FullDisk.h"
#include "tests/GameUnderTest.h"
#include "tests/services/content/BrokenServer.h"

namespace {

using Fault = BrokenServer::Fault;

class DownloadTest : public GameUnderTest {
protected:
    // The server is a member and so is up before this body runs. The handlers append, so news
    // keeps the order of events and shows one that comes twice.
    DownloadTest()
    {
        ContentDelivery::Get().SetServer(server.Address());
        GameManager::Event().Subscribe(DownloadSuccessEventArgs::EventId, [this](Object*, GameEventArgs& e) {
            news += "got " + static_cast<DownloadSuccessEventArgs&>(e).DownloadKey + "; ";
        });
        GameManager::Event().Subscribe(DownloadFailureEventArgs::EventId, [this](Object*, GameEventArgs& e) {
            news += "failed " + static_cast<DownloadFailureEventArgs&>(e).DownloadKey + "; ";
        });
        Wait(0.1f);
    }

    // What the game hears of the download, in real time: the server is a real one.
    std::string Fetch(Fault fault, const std::string& key = Key)
    {
        // Fault and news are set before the request, so that no word of an earlier one is taken
        // for its answer. If nothing comes in time the text stays empty and the caller's
        // comparison fails.
        server.fault = fault;
        news.clear();
        GameManager::Download().AddDownload(key);
        WaitUntil([this] {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            return !news.empty();
        });
        return news;
    }

    static std::filesystem::path CacheFolder() { return Device::Get().cacheFolder + "/bundles"; }

    static std::filesystem::path OnlyFile()
    {
        // Needs a file in the folder: the iterator of an empty one is at its end and must not be
        // read.
        std::filesystem::directory_iterator files(CacheFolder());
        return files->path();
    }

    static bool IsHere() { return GameManager::Resource().IsHaveAsset(Key); }

    static constexpr const char* Key = "BG_6";
    BrokenServer server{engine.assets.Folder()};
    std::string news;
};

TEST_F(DownloadTest, only_the_whole_bundle_counts)
{
    EXPECT_FALSE(IsHere());
    EXPECT_FALSE(GameManager::Resource().LoadAsset<Sprite>(Key));
    // CutsOff has to come last: the part it leaves is what the final request goes on from.
    for (Fault fault : {Fault::Missing, Fault::WrongBytes, Fault::CutsOff}) {
        EXPECT_EQ(Fetch(fault), "failed BG_6; ");
        EXPECT_FALSE(IsHere());
    }
    EXPECT_EQ(Fetch(Fault::None), "got BG_6; ");
    EXPECT_TRUE(IsHere());
    EXPECT_TRUE(GameManager::Resource().LoadAsset<Sprite>(Key));
    EXPECT_FALSE(server.Requests().back().ends_with(" from 0")) << "it went on where it was cut off";
}

TEST_F(DownloadTest, a_server_that_cannot_go_on_starts_again)
{
    EXPECT_EQ(Fetch(Fault::CutsOff), "failed BG_6; ");
    EXPECT_EQ(Fetch(Fault::IgnoresRange), "got BG_6; ");
}

// It answers in place of every server until somebody has logged in.
TEST_F(DownloadTest, a_hotels_network_costs_nothing_that_was_there)
{
    RemoteValues& values = RemoteValues::Get();
    const auto fetched = [&](const std::string& from) {
        std::optional<std::string> problem;
        values.FetchAndActivate(from, [&](const std::string& said) { problem = said; });
        EXPECT_TRUE(WaitUntil([&] { return problem.has_value(); }));
        return problem->empty();
    };
    std::ofstream(saves.path + "/RemoteConfig.json") << R"({"PropPrices": "1"})";
    EXPECT_TRUE(fetched(""));
    EXPECT_EQ(Fetch(Fault::CutsOff), "failed BG_6; ");
    // Neither kind of login page may pass for a bundle or for settings: the old value stays, and
    // so does the part left by the transfer before.
    for (Fault login : {Fault::AsksForLogin, Fault::ShowsLogin}) {
        EXPECT_EQ(Fetch(login), "failed BG_6; ");
        EXPECT_FALSE(fetched(server.Address()));
        EXPECT_EQ(values.Find("PropPrices").text, "1");
    }
    EXPECT_EQ(Fetch(Fault::None), "got BG_6; ");
    EXPECT_FALSE(server.Requests().back().ends_with(" from 0")) << "it went on where it was cut off";
}

TEST_F(DownloadTest, one_that_stalls_is_given_up)
{
    GameManager::Download().AddDownload(Key, 2);
    server.fault = Fault::Stalls;
    WaitUntil([this] { return !news.empty(); });
    EXPECT_EQ(news, "failed BG_6; ");
    EXPECT_FALSE(GameManager::Download().IsDownloading(Key));
    EXPECT_EQ(Fetch(Fault::None), "got BG_6; ") << "the next try need not wait for it";
}

TEST_F(DownloadTest, time_in_the_background_is_not_held_against_a_server)
{
    GameManager::Download().AddDownload(Key, 1);
    server.fault = Fault::Stalls;
    Wait(0.1f);
    // Longer than the limit of 1 second given above, but without a frame. The 0.2 seconds of
    // frames around it are too few to reach the limit, so no failure is reported.
    std::this_thread::sleep_for(std::chrono::milliseconds(1100)); // no frames meanwhile
    Wait(0.1f);
    EXPECT_EQ(news, "");
}

TEST_F(DownloadTest, what_the_player_asks_for_comes_before_what_was_to_come_anyway)
{
    DownloadComponent& download = GameManager::Download();
    for (const char* ahead : {"BG_6", "BG_7", "BG_8"})
        download.AddDownload(ahead, "BgFuture", 20);
    const int number = download.GetDownloadInfo("BG_8").SerialId();
    // A second request for a waiting key keeps its serial number and can raise its priority but
    // not lower it. So BG_8, at 100, overtakes BG_6 and BG_7, both at 20, and these keep the order
    // in which they were added.
    EXPECT_EQ(download.AddDownload("BG_8", "Image", 100), number);
    EXPECT_EQ(download.AddDownload("BG_8", "BgFuture", 20), number) << "and stays there";
    WaitUntil([this] { return news.find("BG_7") != news.npos; });
    EXPECT_EQ(news, "got BG_8; got BG_6; got BG_7; ");
}

TEST_F(DownloadTest, without_a_server_the_folder_of_the_build_serves)
{
    ContentDelivery::Get().SetServer("");
    // Space, # and % have a meaning in addresses, so this path would break if it were used as one
    // without escaping.
    const std::string folder = engine.options.dataFolder + "/My games #1, 50%";
    std::filesystem::create_directory_symlink(engine.assets.Folder(), folder);
    engine.assets.Open(folder);
    EXPECT_EQ(Fetch(Fault::None), "got BG_6; ");
    EXPECT_TRUE(server.Requests().empty());
}

// What a kill or an empty battery leaves behind
TEST_F(DownloadTest, a_torn_file_is_never_used_and_never_in_the_way)
{
    EXPECT_EQ(Fetch(Fault::CutsOff), "failed BG_6; ");
    ASSERT_EQ(OnlyFile().extension(), ".part");
    // Opened for reading and writing, so the rest of the part is kept and four bytes at 1000 are
    // overwritten.
    std::fstream(OnlyFile()).seekp(1000) << "torn";
    EXPECT_EQ(Fetch(Fault::None), "failed BG_6; ") << "going on with it does not come right";
    // The failed try has removed the spoiled part; otherwise this one would go on from it and fail
    // too.
    EXPECT_EQ(Fetch(Fault::None), "got BG_6; ");

    // A new ContentDelivery over the same folder sees what a restarted game would see. The bundle
    // is unmounted first, because the engine itself is not restarted. A result of 0 bytes means
    // that nothing has to be downloaded.
    auto missingAfterRestart = [this] {
        engine.assets.UnmountBundle(OnlyFile().string());
        return ContentDelivery(server.Address(), CacheFolder().string()).DownloadSize(Key);
    };
    const std::filesystem::path outdated = CacheFolder() / "BG_6-0000000000000000.zip";
    std::filesystem::copy(OnlyFile(), outdated);
    EXPECT_EQ(missingAfterRestart(), 0);
    EXPECT_FALSE(std::filesystem::exists(outdated));
    ContentDelivery::Get().ClearCache(Key);
    EXPECT_EQ(Fetch(Fault::None), "got BG_6; ");
    engine.assets.UnmountBundle(OnlyFile());
    // The name is still that of a finished bundle, but the content is cut at 1000 bytes, so it has
    // to count as missing again.
    std::filesystem::resize_file(OnlyFile(), 1000);
    EXPECT_GT(missingAfterRestart(), 0);
}

// The disk wears out while nobody looks.
TEST_F(DownloadTest, a_bundle_damaged_later_is_thrown_away_and_fetched_again)
{
    EXPECT_EQ(Fetch(Fault::None), "got BG_6; ");
    const auto middle = static_cast<std::streamoff>(std::filesystem::file_size(OnlyFile()) / 2);
    std::fstream(OnlyFile()).seekp(middle) << '!';
    // The load gives a picture of width 1 instead of nothing, so the caller can go on. The bundle
    // itself is gone from the folder some frames later.
    EXPECT_EQ(GameManager::Resource().LoadAsset<Sprite>(Key)->texture->Width(), 1) << "an empty picture";
    EXPECT_NE(log.Said().find("is damaged"), std::string::npos);
    Wait(0.1f);
    EXPECT_FALSE(IsHere());
    EXPECT_TRUE(std::filesystem::is_empty(CacheFolder()));
    EXPECT_EQ(Fetch(Fault::None), "got BG_6; ");
    EXPECT_GT(GameManager::Resource().LoadAsset<Sprite>(Key)->texture->Width(), 1);
}

TEST_F(DownloadTest, what_does_not_exist_cannot_be_downloaded)
{
    EXPECT_EQ(Fetch(Fault::None, "BG_9999"), "failed BG_9999; ");
    EXPECT_EQ(Fetch(Fault::None, "Coin"), "got Coin; ") << "it is in the build";
}

TEST_F(DownloadTest, flight_mode_cuts_off_what_is_on_its_way_and_lets_nothing_begin)
{
    server.fault = Fault::Stalls;
    GameManager::Download().AddDownload(Key);
    // Waits until the request has reached the server, so that going offline cuts a running
    // transfer and not one still in the queue.
    EXPECT_TRUE(WaitUntil([this] { return !server.Requests().empty(); }));
    Play("offline");
    EXPECT_TRUE(WaitUntil([this] { return !news.empty(); }));
    EXPECT_EQ(news, "failed BG_6; ");
    EXPECT_EQ(Fetch(Fault::None), "failed BG_6; ");
    EXPECT_EQ(Fetch(Fault::None, "Coin"), "got Coin; ") << "it is here";
    EXPECT_EQ(server.Requests().size(), 1);
    Play("online");
    EXPECT_EQ(Fetch(Fault::None), "got BG_6; ");
}

TEST_F(DownloadTest, the_device_counts_as_offline_while_nobody_answers_at_the_content_server)
{
    ContentDelivery::Get().SetServer("http://255.255.255.255"); // leads nowhere
    EXPECT_EQ(Fetch(Fault::None), "failed BG_6; ");
    EXPECT_FALSE(NetworkUtil::IsNetwork());
    ContentDelivery::Get().SetServer(server.Address());
    // No download is asked for here, so the game itself must find out that the server answers
    // again.
    EXPECT_TRUE(WaitUntil([] { return NetworkUtil::IsNetwork(); }));
    EXPECT_EQ(Fetch(Fault::Missing), "failed BG_6; ");
    EXPECT_TRUE(NetworkUtil::IsNetwork()) << "there was an answer";
}

TEST_F(DownloadTest, a_full_disk_or_a_folder_of_no_use_fails_and_later_it_goes_on)
{
    {
        const FullDisk disk(64 * 1024);
        EXPECT_EQ(Fetch(Fault::None), "failed BG_6; ");
    }
    EXPECT_NE(log.Said().find("the disk took no more"), std::string::npos);
    // Unlike a transfer that was cut off, one that failed for lack of room leaves no part.
    EXPECT_TRUE(std::filesystem::is_empty(CacheFolder())) << "others need the disk";
    const auto reasonOf = [](const char* form, const char* text) {
        return GameManager::UI().GetUIForm(form)->FindBelow(text)->Get<Text>()->GetText();
    };
    Play("open ChangeImagePanel; until ChangeImagePanel");
    GameManager::UI().GetUIForm<ChangeImagePanel>()->ShowDownloadTip();
    EXPECT_NE(reasonOf("ChangeImagePanel", "DownloadTip").find("no room"), std::string::npos);
    Play("open DownloadFailPanel; until DownloadFailPanel");
    EXPECT_NE(reasonOf("DownloadFailPanel", "Reason").find("no room"), std::string::npos);

    EXPECT_EQ(Fetch(Fault::CutsOff), "failed BG_6; ");
    std::filesystem::rename(CacheFolder(), CacheFolder().string() + "-aside");
    // A link to itself cannot be followed, so opening anything under it fails, while the part
    // waits in the folder moved aside. Removing the link later does not touch that folder.
    std::filesystem::create_symlink(CacheFolder(), CacheFolder()); // leads nowhere
    EXPECT_EQ(Fetch(Fault::None), "failed BG_6; ");
    EXPECT_GT(ContentDelivery(server.Address(), CacheFolder()).DownloadSize(Key), 0);
    std::filesystem::remove(CacheFolder());
    std::filesystem::rename(CacheFolder().string() + "-aside", CacheFolder());
    EXPECT_EQ(Fetch(Fault::None), "got BG_6; ");
    EXPECT_FALSE(server.Requests().back().ends_with(" from 0"));
}

TEST_F(DownloadTest, players_of_the_mirrors_market_change_servers_after_each_failure)
{
    bool isUsualMarket = true;
    Registration remote = RemoteConfig::Bool.Answer(
        [&](const std::string& key, bool fallback) { return key == "If_Use_AdmobSDK" ? isUsualMarket : fallback; });
    // Nothing is expected to listen at the first address; the mirror is the working server. Both
    // have to be set before DownloadUrl is asked.
    PlayerPrefsPro::SetString("ContentServer", "http://127.0.0.1:1");
    PlayerPrefsPro::SetString("ContentServerMirror", server.Address());
    ContentDelivery::Get().SetServer(DownloadUrlManager::DownloadUrl());
    EXPECT_EQ(Fetch(Fault::None), "failed BG_6; ");
    EXPECT_EQ(DownloadUrlManager::DownloadUrl(), "http://127.0.0.1:1");
    isUsualMarket = false;
    // From here a failure changes servers: this try fails at the first address, the next at the
    // mirror through Missing, the third at the first address again, and the fourth succeeds at the
    // mirror.
    EXPECT_EQ(Fetch(Fault::None), "failed BG_6; ");
    EXPECT_EQ(Fetch(Fault::Missing), "failed BG_6; ") << "on the mirror, then back";
    EXPECT_EQ(Fetch(Fault::None), "failed BG_6; ");
    EXPECT_EQ(Fetch(Fault::None), "got BG_6; ");
}

TEST_F(DownloadTest, a_damaged_entry_of_the_catalog_harms_no_other)
{
    const std::filesystem::path folder = engine.options.dataFolder + "/damaged";
    std::filesystem::create_directories(folder / "data");
    std::ofstream(folder / "data/catalog.json") << R"({"items": [
        {"addressName": "BG_2", "isIncludeInBuild": true},
        {"abName": "NoAddress", "isIncludeInBuild": true},
        {"abName": "Twice", "addressName": "BG_6", "isIncludeInBuild": true},
        {"abName": "Twice", "addressName": "BG_4", "isIncludeInBuild": true},
        {"abName": "Alias", "addressName": "BG_6", "isIncludeInBuild": true},
        {"abName": "NotInThisBuild"}]})";
    engine.assets.MountInFront(folder);
    ABCacheManager cache;
    cache.Initialize(nullptr);
    EXPECT_TRUE(cache.IsHaveAsset("NoAddress"));
    EXPECT_FALSE(cache.IsHaveAsset("NotInThisBuild"));
    // Of two entries with one name the first holds, BG_6 and not BG_4.
    EXPECT_EQ(cache.GetAddressName("Twice"), "BG_6");
    EXPECT_FALSE(cache.IsHaveAsset("Twice"));
    // Twice and Alias share the address BG_6, so the arrival of one makes both available.
    cache.AddOrUpdateAb("Twice");
    EXPECT_TRUE(cache.IsHaveAsset("Twice"));
    EXPECT_TRUE(cache.IsHaveAsset("Alias")) << "it came in the same bundle";
}

TEST_F(DownloadTest, a_weak_device_knows_the_lighter_bundle_by_the_usual_name)
{
    Device::Get().facts.memoryMegabytes = 1024;
    // The memory figure may have been read already; it has to be forgotten for the new one to
    // count.
    SystemInfoManager::Forget();
    const std::filesystem::path folder = engine.options.dataFolder + "/light";
    std::filesystem::create_directories(folder / "data");
    std::ofstream(folder / "data/LowGroupNameMap.json") << R"({"BG_Fine": "BG_6"})";
    engine.assets.MountInFront(folder);
    GameFrameworkEntry::GetModule<IResourceManager>().Init(nullptr);

    int64_t size = 0;
    GameManager::Download().GetDownloadSize(
        "BG_Fine", [&](int64_t bytes) { size = bytes; }, nullptr);
    // Compared without a wait, so the callback has to come within the call.
    EXPECT_EQ(size, ContentDelivery::Get().DownloadSize("BG_6"));
    EXPECT_FALSE(GameManager::Resource().IsHaveAsset("BG_Fine"));
    // The news carries the name asked for, not BG_6, which was fetched in its place.
    EXPECT_EQ(Fetch(Fault::None, "BG_Fine"), "got BG_Fine; ");
    EXPECT_TRUE(GameManager::Resource().IsHaveAsset("BG_Fine"));
}

} // namespace
