/*
 * Checks that a destroyed ad passes nothing on, even while its system side keeps calling from
 * another thread. Chatterbox repeats its two callbacks until told to stop, and the test destroys
 * the ad in the middle of them.
 */
#include "game/ads/native/NativeAd.h"

#include <gtest/gtest.h>
#include <thread>

namespace {

// A side of the system that does not stop talking, whatever becomes of its ad.
class Chatterbox {
public:
    explicit Chatterbox(std::shared_ptr<InterstitialListener_Admob> listener) : listener(std::move(listener)) {}

    void loadAd(const std::string&)
    {
        speaker = std::jthread([listener = listener](const std::stop_token& isEnough) {
            while (!isEnough.stop_requested()) {
                listener->onAdLoaded();
                listener->onPaidEvent(3, 2500, "USD");
            }
        });
    }
    void destroy() {}

    // Static, so the thread outlives its ad. Assigning a new one stops and joins the old.
    static inline std::jthread speaker;

private:
    std::shared_ptr<InterstitialListener_Admob> listener;
};

} // namespace

TEST(NativeAd, speaks_to_nobody_who_has_let_it_go)
{
    for (int times = 0; times < 20; ++times) {
        auto heard = std::make_unique<int64_t>(0);
        NativeFullScreenAd<Chatterbox> ad("unit");
        ad.news->OnPaidEvent.Add([&heard](const AdPaid& paid) { *heard += paid.micros; });
        ad.LoadAd();
        while (!ad.IsLoaded())
            std::this_thread::yield();
        ad.Destroy();
        // A payment delivered after Destroy would now write through a null pointer.
        heard.reset();
        EXPECT_FALSE(ad.IsLoaded());
    }
    Chatterbox::speaker = {};
}
