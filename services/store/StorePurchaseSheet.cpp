/*
 * Shows a purchase sheet, one state at a time: Open brings it in, Ask waits for a choice, Work
 * passes the time, Tell gives a notice. Outcomes go to the callbacks handed in. Tell closes the
 * sheet itself; after Ask and Work that is up to the caller.
 */
#include "services/store/StorePurchaseSheet.h"

#include "engine/core/Clock.h"
#include "engine/device/Device.h"
#include "engine/scene/Layout.h"
#include "services/RoomOverGame.h"
#include "services/store/PriceTag.h"
#include "services/store/Store.h"

COMPONENT(StorePurchaseSheet)

StorePurchaseSheet& StorePurchaseSheet::Open(const StoreProduct& product)
{
    constexpr int InFront = 9000;
    auto& sheet = Instantiate<StorePurchaseSheet>("StorePurchaseSheet", &MakeRoomOverGame("Store", InFront));
    sheet.ProductText->SetActive(false);
    sheet.ProductText->SetText(product.title);
    sheet.ProductText->SetActive(true); // here it is translated
    sheet.PriceText->SetText(PriceTag(product.price, product.currency, Device::Get().facts.region));
    // Starts its own height below its place and slides up, unscaled, so that the game's time has
    // no say.
    sheet.Sheet->SetPosition({0, -sheet.Sheet->Size().y});
    sheet.Sheet->MoveTo({}, 0.3f).Unscaled();
    return sheet;
}

void StorePurchaseSheet::WhenCreated()
{
    Device::Get().BackPressed.Add({this, &StorePurchaseSheet::GoBack});
}

void StorePurchaseSheet::GoBack()
{
    // Does whatever the background does at the time: declines under Ask, closes under Tell.
    bgButton->Clicked();
}

void StorePurchaseSheet::Show(std::string_view state)
{
    // A name that no child bears hides them all.
    for (SceneObject* each : States->Children())
        each->SetActive(each->Name() == state);
}

// The second tap of a double one on a price lands beside the sheet, and closes nothing.
void StorePurchaseSheet::Ask(std::function<void(bool)> newAnswer)
{
    constexpr double DoubleTap = 0.4;
    answer = std::move(newAnswer);
    BuyBtn->OnClick([this] { Answer(true); });
    CancelBtn->OnClick([this] { Answer(false); });
    bgButton->OnClick([this, opened = Clock::Get().RealTime()] {
        if (Clock::Get().RealTime() - opened > DoubleTap)
            Answer(false);
    });
    Show("Buy");
}

void StorePurchaseSheet::Answer(bool buys)
{
    // Emptied before the call, so a second tap finds nothing to answer, also while Work is
    // running.
    if (const auto tell = std::exchange(answer, nullptr))
        tell(buys);
}

void StorePurchaseSheet::Work(float seconds, std::function<void()> done)
{
    Show("Working");
    secondsLeft = seconds;
    worked = std::move(done);
}

void StorePurchaseSheet::EachFrame()
{
    constexpr float DegreesASecond = -300;
    if (!worked)
        return;
    const float elapsed = Clock::Get().UnscaledDelta();
    if (SceneObject* icon = States->FindBelow("Working")->FindBelow("Icon"))
        icon->SetRotation(icon->Rotation().z + DegreesASecond * elapsed);
    // Emptied first, so that what runs now may start another Work.
    if ((secondsLeft -= elapsed) <= 0)
        std::exchange(worked, nullptr)();
}

void StorePurchaseSheet::Tell(StoreNotice notice, std::function<void()> read)
{
    // The notice's name is also its child's name: a new one needs such a child, with an OkBtn
    // below it.
    const std::string& state = ToText(notice);
    Show(state);
    const auto close = [this, read = std::move(read)] {
        Close();
        read();
    };
    States->Find(state)->FindBelow("OkBtn")->Get<Button>()->OnClick(close);
    bgButton->OnClick(close);
}

void StorePurchaseSheet::Close()
{
    // The parent is the room made in Open, which has to go with the sheet.
    Parent()->Destroy();
}
