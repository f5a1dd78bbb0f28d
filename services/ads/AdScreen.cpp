/*
 * Shows one advert picked at random, counts down and then offers the button that closes the
 * screen. The callback given to Show is kept in the screen until that button is clicked.
 */
#include "services/ads/AdScreen.h"

#include "engine/core/Clock.h"
#include "engine/core/Random.h"

COMPONENT(AdScreen)

void AdScreen::Show(float seconds, Action closed)
{
    auto& ad = Open<AdScreen>("AdScreen");
    ad.closed = std::move(closed);
    ad.Start(ad.Play(seconds));
}

void AdScreen::WhenCreated()
{
    ChooseAdvert();
    // Reads closed at the click and not here, as Show sets it only after opening the screen.
    Close_Btn->OnClick([this] { Close(closed); });
}

void AdScreen::ChooseAdvert()
{
    const auto& adverts = Adverts->Children();
    Random random = Random::FromEntropy();
    const int chosen = random.Range(0, static_cast<int>(adverts.size()));
    for (int i = 0; i < static_cast<int>(adverts.size()); ++i)
        adverts[static_cast<size_t>(i)]->SetActive(i == chosen);
    const SceneObject& advert = *adverts[static_cast<size_t>(chosen)];
    Sprite::Fetch("Ad[" + advert.Name() + "]", // posters are large: only this one is needed
                  WhileAlive(this, [picture = Ref(advert.Find("Picture")->Get<Image>())](Sprite poster) {
                      picture->SetSprite(std::move(poster));
                      picture->UseNativeSize();
                  }));
}

Routine AdScreen::Play(float seconds)
{
    // Unscaled time, because ForeignScreen sets the game's clock to scale 0 while this is shown.
    for (float left = seconds; left > 0; left -= Clock::Get().UnscaledDelta()) {
        Fill->SetFill(left / seconds);
        // Rounded up: 4.2 seconds left read as 5, and the last second as 1.
        Count_Text->SetText(std::to_string(static_cast<int>(std::ceil(left))));
        co_await NextFrame();
    }
    Countdown->SetActive(false);
    Close_Btn->SetActive(true);
}
