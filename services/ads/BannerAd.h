#pragma once

#include "engine/core/Ref.h"
#include "services/ads/FullScreenAd.h"

#include <optional>

class BannerStrip;

// A strip at the foot of the screen. Once it was loaded it shows another ad each minute, and each one that is seen
// pays.
class BannerAd : public std::enable_shared_from_this<BannerAd> {
public:
    struct Size {
        int width = 0; // in points, of which an inch has 160
        int height = 0;
    };
    static float PixelsInPoint();
    static Size SizeForScreen(); // as wide as that, and as high as suits it

    BannerAd(std::string unitId, Size size) : unitId(std::move(unitId)), size(size) {}
    ~BannerAd() { Destroy(); }

    void SetPriceGroup(std::string key, std::string value); // that it asks for
    void Load();
    void Show(); // the first time by itself, as soon as it was loaded
    void Hide();
    void SetAtTop(bool isAtTop);
    void SetArrangement(const std::string& name); // of what an advert shows: Row, Hero, Store or Overlay
    void Destroy();
    float HeightInPixels() const { return static_cast<float>(size.height) * PixelsInPoint(); }
    const AdResponse& Response() const { return response; }

    int refreshSeconds = 60; // 0: the ad stays
    bool isPaused = false;   // and as long as this holds
    Action Loaded;
    std::function<void(const AdError& error)> Failed;
    std::function<void(const AdPaid& paid)> Paid;

private:
    void Take(const AdFill& fill);
    void PayForView();
    void Refuse(const AdError& error);
    void RefreshLater();

    std::string unitId;
    std::string key, value;
    Size size;
    AdResponse response;
    std::optional<AdFill> unpaid; // nobody has seen it yet
    Ref<BannerStrip> strip;
    std::string arrangement = "Row";
    bool isWanted = true;
};
