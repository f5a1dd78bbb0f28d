/*
 * Runs the screen of the treasure chain. FillChain binds the items to the layers from CurChestId
 * on; a tap goes through Take, and for paid ones through Buy, to ShowTaken, ShowRewards and
 * MoveUp, which ends in FillChain again. SetClickStatus blocks all buttons from the tick until
 * that refill, so that no second treasure gets into the middle. The panel also receives the flying
 * coins and items while it is registered, and settles an overdue week when it closes.
 */
#include "engine/ui/Pointer.h"
#include "game/data/models/EndlessChestModel.h"
#include "game/meta/shop/PaidLaterEventArgs.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/meta/shop/chest/EndlessChest.h"
#include "game/meta/shop/chest/EndlessChestItem.h"
#include "game/rewards/FlyReceivers.h"
#include "game/rewards/ICoinFlyReceiver.h"
#include "game/rewards/IItemFlyReceiver.h"
#include "game/rewards/RewardManager.h"
#include "game/rewards/RewardPlaces.h"
#include "game/rewards/slots/FillPromptBox.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/TapToHurry.h"
#include "game/ui/UIExtension.h"
#include "game/ui/widgets/ClockBar.h"
#include "game/ui/widgets/ItemPromptBox.h"

#include <algorithm>

// The treasure chain: the next six treasures on a winding way. With each that is taken the others move up, and its
// contents fly into the basket. Opened with the end of the week.
class EndlessChestPanel : public PopupMenuForm, public IItemFlyReceiver, public ICoinFlyReceiver {
public:
    void OnInit(const Value& userData) override;
    void OnClose() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnHide() override { hurry.End(); }
    void OnRelease() override;

    SceneObject* GetReceiverGameObject() const override { return RewardReceiver.Get(); }
    Vec3 GetItemTargetPos(const TotalItemData& type) const override { return RewardReceiver->WorldPosition(); }
    Vec3 CoinFlyTargetPos() const override { return RewardReceiver->WorldPosition(); }
    void OnFlyHit(const TotalItemData& type) override { RewardReceiver->Pop(); }
    void OnCoinFlyHit() override { RewardReceiver->Pop(); }
    void OnCoinFlyEnd() override {}

private:
    void FillChain();
    void Take(EndlessChestItem& chest);
    void Buy(EndlessChestItem& chest);
    void OnPaidLater(const PaidLaterEventArgs& e);
    void ShowTaken(EndlessChestItem& chest);
    void ShowRewards(EndlessChestItem& chest);
    void MoveUp();
    void SetClickStatus(bool isCanClick);
    void ShowItemPromptBox(const EndlessChestItem& chest);

    Ref<ClockBar> CountdownTimer;
    Ref<DelayButton> CloseBtn;
    std::vector<Ref<EndlessChestItem>> EndlessChestItems; // in their order on the way
    // Fixed spots on the way, by index. They stay as they are while the items are rotated through
    // them.
    std::vector<Vec2> places;
    Ref<SceneObject> RewardReceiver;
    Ref<::ItemPromptBox> ItemPromptBox;
    Registration items;
    Registration coins;
    bool isMoving = false; // what was taken flies, and the others move up
    TapToHurry hurry;

    FIELDS(EndlessChestPanel, PopupMenuForm, CountdownTimer, CloseBtn, EndlessChestItems, RewardReceiver, ItemPromptBox)
};
FORM(EndlessChestPanel)

namespace {

// Where things float over their treasure before they fly, in canvas units. Three abreast, the first one would be beyond
// the edge of the screen.
Vec2 GetItemPos(int index, int count)
{
    // Three, or five and more, count as wide and are shifted by 48; four are not. For a wide row,
    // a place of (-100, 20) becomes (-12, 117).
    constexpr float Height = 100, FromEdge = 48;
    const bool isWide = count == 3 || count > 4;
    const Vec3 place = PlaceOfReward(index, count);
    return {0.6f * place.x + (isWide ? FromEdge : 0), 0.85f * place.y + Height};
}

} // namespace

// --- Its life

void EndlessChestPanel::OnInit(const Value& userData)
{
    SubscribeEvent(&EndlessChestPanel::OnPaidLater);
    items = FlyReceivers::RegisterItemFlyReceiver(*this);
    coins = FlyReceivers::RegisterCoinFlyReceiver(*this);
    // Read at the first opening only, while the items still stand where the layout put them.
    // FillChain needs these places, so it comes after.
    if (places.empty())
        for (const Ref<EndlessChestItem>& chest : EndlessChestItems)
            places.push_back(chest->Position());
    FillChain();
    const auto period = EndlessChest::Period();
    // The caller's end goes first, then that of the running period. With neither, DateTime::Min
    // lies in the past and the clock stays hidden.
    const DateTime end = userData.Or(period ? period->End : DateTime::Min);
    CountdownTimer->SetActive(end > DateTime::Now());
    if (!CountdownTimer->IsActive())
        return;
    CountdownTimer->StartCountdown(end);
    CountdownTimer->AddCountdownOver(WhileAlive(this, [this](::CountdownTimer&) { CountdownTimer->SetActive(false); }));
}

void EndlessChestPanel::OnClose()
{
    PopupMenuForm::OnClose();
    // Nobody waits for this, so the action is empty. If nothing is overdue, Settle returns at
    // once.
    EndlessChest::Settle([] {});
}

void EndlessChestPanel::OnUpdate(float, float)
{
    // Any press puts away the box with the contents.
    if (Pointer::Get().IsDown())
        ItemPromptBox->HidePromptBox();
    if (isMoving)
        hurry.Update();
}

void EndlessChestPanel::OnRelease()
{
    // Letting go of the registrations ends the panel's part as a receiver.
    items = {};
    coins = {};
    ItemPromptBox->OnRelease();
}

// --- The chain

void EndlessChestPanel::FillChain()
{
    const int next = EndlessChestModel::Instance().Data.CurChestId;
    for (size_t i = 0; i < EndlessChestItems.size(); ++i) {
        // A reference to the item itself, not to its slot in the list, so the click still means
        // the same item after the list was rotated.
        EndlessChestItem& chest = *EndlessChestItems[i];
        chest.KillTweens();
        chest.SetPosition(places[i]);
        // With CurChestId at 7 and six items, they show layers 7 to 12, and only the first is
        // open.
        chest.Init(next + static_cast<int>(i), i == 0);
        chest.OnClick([this, &chest] { Take(chest); });
        chest.OnHelp([this, &chest] { ShowItemPromptBox(chest); });
    }
    SetClickStatus(true);
}

void EndlessChestPanel::Take(EndlessChestItem& chest)
{
    const int next = EndlessChestModel::Instance().Data.CurChestId;
    // Only the treasure whose turn it is can be taken; any other shakes its lock and says why.
    if (chest.LayIndex() != next) {
        chest.PlayShake();
        return UIExtension::ShowWeakHint("Endless.Claim previous offer to unlock", Vec3(0, 0.15f));
    }
    if (!chest.IsFree())
        return Buy(chest);
    // A free one is given here. A bought one is opened by the registered purchase extra instead,
    // so ShowTaken must not give it again.
    EndlessChest::Open(chest.LayIndex());
    ShowTaken(chest);
}

void EndlessChestPanel::Buy(EndlessChestItem& chest)
{
    // The order is for the very product whose price the item shows. The callback is dropped if the
    // panel is gone, while the layer sent along lets the purchase be granted without it.
    GameManager::Purchase().BuyProduct(chest.Product(), WhileAlive(this, [this, &chest] { ShowTaken(chest); }), nullptr,
                                       {"EndlessTreasure", std::to_string(chest.LayIndex())});
}

// One may be paid for long after the player was told to wait. Then the next one has its turn.
void EndlessChestPanel::OnPaidLater(const PaidLaterEventArgs&)
{
    // The front item still shows 7 while the model is at 8: that one was paid for meanwhile.
    // During a move nothing is done, as MoveUp refills the chain anyway.
    const bool isTaken = EndlessChestItems.front()->LayIndex() < EndlessChestModel::Instance().Data.CurChestId;
    if (isTaken && !isMoving)
        FillChain();
}

void EndlessChestPanel::ShowTaken(EndlessChestItem& chest)
{
    constexpr float UntilTicked = 0.3f;
    SetClickStatus(false);
    chest.PlayTaken();
    // The second item is the next in turn and opens while the first gets its tick.
    EndlessChestItems[1]->PlayUnlock();
    chest.After(UntilTicked, [this, &chest] { ShowRewards(chest); });
}

// Cards are opened after all else has flown.
void EndlessChestPanel::ShowRewards(EndlessChestItem& chest)
{
    std::vector<ItemData> things = chest.Data().RewardIdsDict();
    // This only keeps the cards out of the flight. They were given with the rest and are shown by
    // showCards.
    std::erase_if(things, [](const ItemData& item) { return IsCardPack(item.type); });
    // The count is taken after the cards are gone, so the places suit what really flies.
    const auto place = [chest = Ref<EndlessChestItem>(chest), count = static_cast<int>(things.size())](int index) {
        return chest ? Vec3(chest->ToWorld() * GetItemPos(index, count)) : Vec3(); // the panel may be closed by then
    };
    const Action moveUp = WhileAlive(this, [this] { MoveUp(); });
    // This ends the hurrying only. The buttons stay blocked until FillChain frees them.
    const Action calmDown = WhileAlive(this, [this] {
        isMoving = false;
        hurry.End();
    });
    // Not bound to the panel itself, so the cards are shown even if it has closed; the two actions
    // inside are guarded on their own.
    const auto showCards = [moveUp, calmDown] {
        calmDown();
        RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::CardTransparentRewardPanel,
                                                     {.autoGetReward = true, .onGetRewardComplete = moveUp});
    };
    // Open has already given these things, so they are passed as given and merely fly.
    RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::None, things,
                                                 {.autoGetReward = true,
                                                  .isGiven = true,
                                                  .onGetRewardComplete = showCards,
                                                  .autoGetRewardDelayTime = 0.6f,
                                                  .rewardWorldPosition = place});
}

// The taken one leaves to the left; the others follow, and a new one comes in at the end.
void EndlessChestPanel::MoveUp()
{
    constexpr float Time = 0.15f, Outside = 1500, Behind = 300;
    EndlessChestItem& taken = *EndlessChestItems.front();
    taken.SetPosition({taken.Position().x - Outside, taken.Position().y});
    for (size_t i = 1; i < EndlessChestItems.size(); ++i)
        EndlessChestItems[i]->MoveTo(places[i - 1], Time).Ease(Ease::InOutSine);
    // Waits as long as the others move. A, B, C, D, E, F becomes B, C, D, E, F, A, and FillChain
    // gives A the newest layer.
    After(Time, [this, &taken] {
        std::ranges::rotate(EndlessChestItems, EndlessChestItems.begin() + 1);
        FillChain();
        const Vec2 last = places.back();
        // Must follow FillChain, which puts each item straight on its place. The newcomer is set
        // 300 to the right again and slides in from there.
        taken.SetPosition({last.x + Behind, last.y});
        taken.MoveTo(last, Time).Ease(Ease::InOutSine);
    });
}

void EndlessChestPanel::SetClickStatus(bool isCanClick)
{
    // Blocking the buttons and isMoving are one state, and OnUpdate hurries things along only
    // while it lasts. The close button is part of it, so the player cannot leave by it in the
    // middle of a move.
    isMoving = !isCanClick;
    if (isCanClick)
        hurry.End();
    CloseBtn->SetInteractable(isCanClick);
    for (const Ref<EndlessChestItem>& chest : EndlessChestItems)
        chest->SetClickStatus(isCanClick);
}

void EndlessChestPanel::ShowItemPromptBox(const EndlessChestItem& chest)
{
    const Vec3 place = chest.WorldPosition();
    FillPromptBox(*ItemPromptBox, chest.Data().RewardIdsDict());
    // The box opens towards the middle: to the left for items right of the centre, otherwise to
    // the right.
    ItemPromptBox->ShowPromptBox(place.x > 0 ? PromptBoxShowDirection::Left : PromptBoxShowDirection::Right, place);
}
