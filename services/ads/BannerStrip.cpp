/*
 * Shows one advert of a layout at a time, in a room of its own, and fits it to a height given in
 * pixels. Make sets that height, EachFrame turns it into canvas units, and ShowNext goes round the
 * adverts.
 */
#include "services/ads/BannerStrip.h"

#include "engine/render/Camera.h"
#include "engine/scene/Layout.h"
#include "services/RoomOverGame.h"

COMPONENT(BannerStrip)

Ref<BannerStrip> BannerStrip::Make(float heightInPixels)
{
    constexpr int AboveTheGame = 8000; // and below the store
    auto& strip = Instantiate<BannerStrip>("AdBanner", &MakeRoomOverGame("Banner", AboveTheGame));
    strip.height = heightInPixels;
    // Fitted at once, so the strip has its size before its first frame.
    strip.EachFrame();
    return strip;
}

void BannerStrip::ShowNext()
{
    Adverts->Child(advert).SetActive(false);
    advert = (advert + 1) % static_cast<int>(Adverts->Children().size());
    Adverts->Child(advert).SetActive(true);
}

void BannerStrip::Arrange(const std::string& arrangement)
{
    for (SceneObject* each : Adverts->Children())
        for (SceneObject* way : each->Find("Arrangements")->Children())
            way->SetActive(way->Name() == arrangement);
}

void BannerStrip::SetAtTop(bool isAtTop)
{
    const float edge = isAtTop ? 1 : 0;
    // Anchors and pivot share one edge, so position 0 lies flush with it, at the top for 1 and at
    // the foot for 0.
    Strip->SetAnchors({0, edge}, {1, edge});
    Strip->SetPivot({0.5f, edge});
    Strip->SetPosition({0, 0});
}

// As high as it says, whatever the screen is like; the adverts are drawn for one height and grow or shrink with it.
void BannerStrip::EachFrame()
{
    constexpr float DrawnHeight = 170;
    if (height <= 0)
        return;
    const Camera& camera = Camera::Main();
    // The difference of two points, so the camera's own position drops out.
    const float units =
        (camera.ScreenToWorld({0, height}).y - camera.ScreenToWorld({0, 0}).y) * Camera::UnitsPerWorldUnit;
    if (Strip->Size().y != units)
        Strip->SetSize({Strip->Size().x, units});
    const float scale = units / DrawnHeight;
    Adverts->SetScale(scale);
    // Divided by the scale that will multiply it again: at scale 0.5 a strip 600 wide needs
    // adverts 1200 wide.
    Adverts->SetSize({Strip->Size().x / scale, DrawnHeight});
}
