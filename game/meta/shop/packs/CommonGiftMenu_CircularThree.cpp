#include "engine/motion/Puppet.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/meta/shop/packs/GiftPackMenuBase.h"

// Three packs, to be bought one after the other; behind the third the first one comes again. Those that have to wait
// show their price and a padlock.
class CommonGiftMenu_CircularThree : public GiftPackMenuBase {
public:
    void OnInit(const Value& userData) override;

protected:
    void BindLayout() override;
    void OnBuySuccess() override;

private:
    size_t ReadStep();
    void BtnEvent();
    void PlayNextGiftUnlockAnim();

    size_t curPackBuyLevel = 0;                // which one is on sale
    int packBuyLevelKey = 10000;               // of this offer: a new one begins with the first
    int thisYearsKey = 0;                      // so does the same one a year later
    std::vector<Ref<DelayButton>> GreyButtons; // of the second and the third
    std::vector<Ref<LocalizedText>> GreyPriceText;
    std::vector<Ref<Puppet>> lockRigforms;

    FIELDS(CommonGiftMenu_CircularThree, GiftPackMenuBase, packBuyLevelKey, GreyButtons, GreyPriceText, lockRigforms)
};
FORM(CommonGiftMenu_CircularThree)
REGISTER(PurchaseParts::Extras, 0, CircularThree,
         [](const std::string& next) { GameManager::PlayerData().SetCircularThreeGiftLevel(std::stoi(next)); })

void CommonGiftMenu_CircularThree::OnInit(const Value& userData)
{
    const DateTime firstYear(2026, 1, 1);
    thisYearsKey = packBuyLevelKey + 10 * (userData.Or(firstYear).Year() - firstYear.Year());
    GiftPackMenuBase::OnInit(userData);
}

void CommonGiftMenu_CircularThree::BindLayout()
{
    for (GiftPackBuySlot* slot : BuySlots())
        slot->Choose(PackCustomer::Now());
    curPackBuyLevel = ReadStep();
    BtnEvent();
}

size_t CommonGiftMenu_CircularThree::ReadStep()
{
    PlayerDataComponent& player = GameManager::PlayerData();
    const int progress = player.CircularThreeGiftLevel();
    if (progress / 10 * 10 != thisYearsKey) {
        player.SetCircularThreeGiftLevel(thisYearsKey);
        return 0;
    }
    return static_cast<size_t>(progress - thisYearsKey) % BuySlots().size();
}

// Where both buttons sleep, the tick below them shows.
void CommonGiftMenu_CircularThree::BtnEvent()
{
    const size_t count = BuySlots().size();
    const size_t next = (curPackBuyLevel + 1) % count;
    for (size_t i = 0; i < count; ++i)
        BuySlots()[i]->SetActive(i == curPackBuyLevel);
    BuySlots()[curPackBuyLevel]->Bind(WhenBought(),
                                      {"CircularThree", std::to_string(thisYearsKey + static_cast<int>(next))});
    for (size_t i = 0; i < GreyButtons.size(); ++i) {
        const size_t step = i + 1;
        GreyButtons[i]->SetActive(step > curPackBuyLevel);
        if (!GreyButtons[i]->IsActive())
            continue;
        lockRigforms[i]->SetClip("idle_lock", true); // also after it was opened in the round before
        if (const std::string price = GameManager::Purchase().GetPrice(BuySlots()[step]->Chosen()); !price.empty())
            GreyPriceText[i]->SetTerm(price);
        GreyButtons[i]->OnInit([this, i] { lockRigforms[i]->PlayThenLoop("shake_lock", "idle_lock"); });
    }
}

void CommonGiftMenu_CircularThree::OnBuySuccess()
{
    curPackBuyLevel = ReadStep();
    ShowRewardsThenReshow([this] { PlayNextGiftUnlockAnim(); });
}

void CommonGiftMenu_CircularThree::PlayNextGiftUnlockAnim()
{
    if (curPackBuyLevel == 0)
        return BtnEvent();
    BuySlots()[curPackBuyLevel - 1]->SetActive(false);
    GreyButtons[curPackBuyLevel - 1]->OnReset();
    SoundExtension::PlayAudio(SoundType::SFX_Help_Chapter_Unlock);
    lockRigforms[curPackBuyLevel - 1]->SetClip("active_lock", false,
                                               {.onComplete = WhileAlive(this, [this] { BtnEvent(); })});
}
