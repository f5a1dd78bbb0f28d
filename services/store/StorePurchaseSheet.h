#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"

struct StoreProduct;

ENUM(StoreNotice, Declined, Pending, Owned, Offline)

// What a phone's store shows when something is to be paid for: a sheet that comes up from below, over all of the game.
class StorePurchaseSheet : public Component {
public:
    static StorePurchaseSheet& Open(const StoreProduct& product);

    void Ask(std::function<void(bool buys)> newAnswer);
    void Work(float seconds, std::function<void()> done);
    void Tell(StoreNotice notice, std::function<void()> read); // and goes when it was read
    void Close();

protected:
    void WhenCreated() override;
    void EachFrame() override;

private:
    void GoBack(); // the device's key does what a tap beside the sheet does
    void Show(std::string_view state);
    void Answer(bool buys);

    Ref<SceneObject> Sheet;
    Ref<SceneObject> States;
    Ref<Text> ProductText;
    Ref<Text> PriceText;
    Ref<Button> bgButton;
    Ref<Button> BuyBtn;
    Ref<Button> CancelBtn;
    std::function<void(bool)> answer;
    std::function<void()> worked;
    float secondsLeft = 0;

    FIELDS(StorePurchaseSheet, Component, Sheet, States, ProductText, PriceText, bgButton, BuyBtn, CancelBtn)
};
