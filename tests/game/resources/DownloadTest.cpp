#include "game/framework/DownloadEventArgs.h"
#include "game/framework/EventComponent.h"
#include "game/framework/GameManager.h"
#include "game/framework/ResourceComponent.h"
#include "game/resources/DownloadComponent.h"
#include "tests/GameUnderTest.h"
#include "tests/services/content/BrokenServer.h"

namespace {

using Fault = BrokenServer::Fault;

class DownloadTest : public GameUnderTest {
protected:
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
    std::string Fetch(Fault fault)
    {
        server.fault = fault;
        news.clear();
        GameManager::Download().AddDownload(Key);
        WaitUntil([this] {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            return !news.empty();
        });
        return news;
    }

    static bool IsHere() { return GameManager::Resource().IsHaveAsset(Key); }

    static constexpr const char* Key = "BG_3";
    BrokenServer server{engine.assets.Folder()};
    std::string news;
};

TEST_F(DownloadTest, only_the_whole_bundle_counts)
{
    EXPECT_FALSE(IsHere());
    EXPECT_FALSE(GameManager::Resource().LoadAsset<Sprite>(Key));
    for (Fault fault : {Fault::Missing, Fault::WrongBytes, Fault::CutsOff}) {
        EXPECT_EQ(Fetch(fault), "failed BG_3; ");
        EXPECT_FALSE(IsHere());
    }
    EXPECT_EQ(Fetch(Fault::None), "got BG_3; ");
    EXPECT_TRUE(IsHere());
    EXPECT_TRUE(GameManager::Resource().LoadAsset<Sprite>(Key));
    EXPECT_FALSE(server.Requests().back().ends_with(" from 0")) << "it went on where it was cut off";
}

TEST_F(DownloadTest, a_server_that_cannot_go_on_starts_again)
{
    EXPECT_EQ(Fetch(Fault::CutsOff), "failed BG_3; ");
    EXPECT_EQ(Fetch(Fault::IgnoresRange), "got BG_3; ");
}

TEST_F(DownloadTest, one_that_stalls_is_given_up)
{
    GameManager::Download().AddDownload(Key, 2);
    server.fault = Fault::Stalls;
    WaitUntil([this] { return !news.empty(); });
    EXPECT_EQ(news, "failed BG_3; ");
    EXPECT_FALSE(GameManager::Download().IsDownloading(Key));
}

TEST_F(DownloadTest, without_a_server_the_folder_of_the_build_serves)
{
    ContentDelivery::Get().SetServer("");
    EXPECT_EQ(Fetch(Fault::None), "got BG_3; ");
    EXPECT_TRUE(server.Requests().empty());
}

} // namespace
