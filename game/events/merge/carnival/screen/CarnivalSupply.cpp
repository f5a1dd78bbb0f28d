/*
 * Keeps the stalls, tickets, bag and chest on screen in step with the fair. A tap goes to the fair
 * or the menu; when a purchase or a claim succeeds, it plays a sound and the shown values are read
 * again. Refresh covers tickets and bag and also runs on ticket events and when a flying item
 * lands, while the chest has its own refresh.
 */
#include "game/events/merge/carnival/screen/CarnivalSupply.h"

#include "game/events/merge/carnival/screen/MergeMainMenu_Carnival.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/offers/MergeOffers.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/rewards/FlyReceivers.h"

COMPONENT(CarnivalSupply)

namespace {

constexpr int Lines[] = {1, 2, 3, 4};

}

void CarnivalSupply::Begin(MergeMainMenu_Carnival& newMenu)
{
    menu = newMenu;
    receiver = FlyReceivers::RegisterItemFlyReceiver(*this);
    SubscribeEvent(&CarnivalSupply::TicketsChanged);
    const std::vector<int> open = menu->Fair().Stage().Supplies();
    for (int line : Lines) {
        // A stall whose line is not on the day's board is hidden.
        Stall(line).SetActive(std::ranges::find(open, line) != open.end());
        Stall(line).OnInit([this, line] { Buy(line); });
    }
    storageButton->OnInit([this] {
        menu->WithdrawProp();
        menu->Hints().Restart();
    });
    chestClaimButton->OnInit([this] { ClaimChest(); });
    chestSlider->SetRange(0, CarnivalChessboard::TimesForChest);
    Refresh();
    RefreshChest();
}

void CarnivalSupply::End()
{
    receiver = {};
    GiveBack();
}

DelayButton& CarnivalSupply::Stall(int line) const
{
    const Ref<DelayButton>* const stalls[] = {&medalSupplyButton, &balloonSupplyButton, &candySupplyButton,
                                              &circusSupplyButton};
    return **stalls[line - 1];
}

// --- Tickets

void CarnivalSupply::Buy(int line)
{
    menu->Hints().Restart();
    if (MergeModel::EnergyBoxes() < 1)
        return MergeOffers::GetMore();
    // Tickets were checked above, so what is left to refuse here is a board without room.
    if (!menu->Fair().Buy(line, StallPlace(line)))
        return;
    SoundExtension::PlayAudio(SoundType::SFX_ClickGenerator);
    Refresh();
}

void CarnivalSupply::Refresh()
{
    if (!menu->Board().IsThere())
        return; // something was still on its way when it closed
    supplyNumText->SetNumber(MergeModel::EnergyBoxes());
    RefreshStorage();
}

// --- The bag

void CarnivalSupply::RefreshStorage()
{
    const std::vector<int> stored = MergeModel::Instance().StoredProps();
    // Read before the button is switched on, so that it pops when the bag stops being empty and
    // not with each further item.
    const bool isNew = !stored.empty() && !storageButton->IsActive();
    storageButton->SetActive(!stored.empty());
    if (stored.empty())
        return;
    storageNumText->SetNumber(static_cast<int>(stored.size()));
    storageImage->SetSprite(menu->Activity().PictureOf(stored.back()));
    if (isNew)
        storageButton->Pop();
}

// --- The chest

void CarnivalSupply::ClaimChest()
{
    menu->Hints().Restart();
    if (!menu->Fair().ClaimProgressChest(ChestPlace()))
        return;
    SoundExtension::PlayAudio(SoundType::SFX_ClickGenerator);
    RefreshChest();
}

void CarnivalSupply::RefreshChest()
{
    constexpr float Time = 0.1f;
    const int times = CarnivalChessboard::CumulativeTimes(), all = CarnivalChessboard::TimesForChest;
    const bool isFull = times >= all;
    // The button still shows the last state here, so the sound comes when the chest turns full and
    // not on each refresh of a full one.
    if (isFull && !chestClaimButton->IsActive())
        SoundExtension::PlayAudio("SFX_Carnival_Merge_Activate_Counter_Box");
    chestSlider->ValueTo(static_cast<float>(times), Time);
    chestText->SetFormat("{0}/{1}", times, all);
    chestSlider->SetActive(!isFull);
    chestClaimButton->SetActive(isFull);
    chestEffect->SetActive(isFull);
}
