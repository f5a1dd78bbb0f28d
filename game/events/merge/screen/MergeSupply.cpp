/*
 * Keeps the buttons below the board in step with the boxes, stored props and offers, and opens
 * boxes onto the board. Clicks, events and landed boxes lead to Refresh, which reads the amounts
 * anew; only wasOpen and puff are remembered, to mark the moment the last box goes. Whether
 * m_StorageButton exists decides the rest: without it, stored props share the supply button and
 * are counted with the boxes.
 */
#include "game/events/merge/screen/MergeSupply.h"

#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/offers/MergeOffers.h"
#include "game/events/merge/period/MergeManager.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/rewards/FlyReceivers.h"
#include "game/ui/GameUIComponent.h"

COMPONENT(MergeSupply)

void MergeSupply::Begin(MergeMainMenuBase& newMenu)
{
    // Set before all else, as Refresh and the buttons use it.
    menu = newMenu;
    receiver = FlyReceivers::RegisterItemFlyReceiver(*this);
    SubscribeEvent(&MergeSupply::EnergyBoxesChanged);
    SubscribeEvent(&MergeSupply::OffersChanged);
    m_SupplyButton->OnInit([this] { OnSupplyButtonClick(); });
    m_GetMoreButton->OnInit([this] { OnGetMoreButtonClick(); });
    if (m_StorageButton)
        m_StorageButton->OnInit([this] { menu->WithdrawProp(); });
    if (m_SaleButton)
        m_SaleButton->OnInit(MergeOffers::Open);
    if (m_SaleButtonTimer)
        m_SaleButtonTimer->StartCountdown(MergeManager::EndTime());
    Refresh();
}

void MergeSupply::End()
{
    // Left running, the puff would refresh a supply that has ended. With wasOpen false, the next
    // Begin does not puff for boxes it never showed.
    puff.Kill();
    wasOpen = false;
    receiver = {};
    GiveBack();
}

// --- Its buttons

void MergeSupply::OnSupplyButtonClick()
{
    // A board's own action replaces everything else; then stored props go before boxes where they
    // have no button.
    if (m_TapInstead)
        m_TapInstead();
    else if (!m_StorageButton && !MergeModel::Instance().StoredProps().empty())
        menu->WithdrawProp();
    else
        Generate();
    menu->Hints().Restart();
}

// Where there is no room, or nothing to come, the box stays closed.
void MergeSupply::Generate()
{
    if (MergeManager::BoxesToOpen() < 1)
        return;
    Chessboard& rules = menu->Rules();
    Square* square = rules.GetSupplySquare();
    if (!square)
        return menu->OnBoardIsFull();
    // When nothing was opened there is neither a sound nor a refresh.
    if (!rules.OpenBox(*square, BoxPlace()))
        return;
    SoundExtension::PlayAudio(SoundType::SFX_ClickGenerator);
    Refresh();
}

void MergeSupply::OnGetMoreButtonClick()
{
    if (offersFirst)
        MergeOffers::GetMore();
    else if (!MergeManager::IsOver())
        GameManager::UI().ShowUIForm(menu->Activity().NameOf("MergeGetBoxMenu"));
}

// --- What it shows

void MergeSupply::Refresh()
{
    RefreshBox();
    RefreshStorage();
    RefreshSale();
}

void MergeSupply::RefreshBox()
{
    const int boxes = MergeManager::BoxesToOpen();
    // Left empty where a storage button exists, so that those props are not counted twice.
    const std::vector<int> stored = m_StorageButton ? std::vector<int>() : MergeModel::Instance().StoredProps();
    const bool isOpen = boxes > 0 || !stored.empty();
    // When the last box goes, the puff runs for 0.7 seconds and both buttons are hidden; then the
    // one for more appears. A refresh in between does not restart it, since wasOpen is already
    // false, and a new box ends it at once.
    if (isOpen)
        puff.Kill();
    else if (wasOpen)
        puff = After(0.7f, [this] {
            // Cleared before Refresh, which would otherwise still find it alive and keep the
            // button hidden.
            puff = {};
            Refresh();
            m_GetMoreButton->Pop();
        });
    wasOpen = isOpen;
    m_SupplyButton->SetActive(isOpen);
    // Two boxes and three stored props show 5.
    m_SupplyNumText->SetText(std::to_string(boxes + static_cast<int>(stored.size())));
    m_SupplyImage->SetSprite(stored.empty() ? energy : menu->Activity().PictureOf(stored.back()));
    m_GetMoreButton->SetActive(!isOpen && !puff.IsAlive() && !MergeManager::IsOver());
    if (m_SupplyButtonDisplayEffect)
        m_SupplyButtonDisplayEffect->SetActive(puff.IsAlive());
}

void MergeSupply::RefreshStorage()
{
    if (!m_StorageButton)
        return;
    const std::vector<int> stored = MergeModel::Instance().StoredProps();
    m_StorageButton->SetActive(!stored.empty());
    m_StorageNumText->SetText(std::to_string(stored.size()));
    if (m_StoragePropImg && !stored.empty())
        m_StoragePropImg->SetSprite(menu->Activity().PictureOf(stored.back()));
}

// The badge counts what can be had for nothing right now.
void MergeSupply::RefreshSale()
{
    if (!m_SaleButton || !m_SaleNumText)
        return;
    const int free = MergeOffers::FreeNow();
    // Shown as long as offers are left, even when none is free; only the red point needs a free
    // one.
    m_SaleButton->SetActive(!MergeOffers::Left().empty() && !MergeManager::IsOver());
    m_SaleNumText->SetText(std::to_string(free));
    m_SaleRedPoint->SetActive(free > 0);
}

// --- Places

SceneObject* MergeSupply::GetReceiverGameObject() const
{
    // While the puff runs neither button is active, and the supply button's place is used.
    return m_GetMoreButton->IsActive() ? &m_GetMoreButton->ThisObject() : &m_SupplyButton->ThisObject();
}

Vec3 MergeSupply::BoxPlace() const
{
    return GetReceiverGameObject()->WorldPosition();
}

Vec3 MergeSupply::StoragePlace() const
{
    return m_StorageButton ? m_StorageButton->WorldPosition() : BoxPlace();
}

void MergeSupply::OnFlyHit(const TotalItemData&)
{
    SoundExtension::PlayAudio(SoundType::SFX_itemget);
    if (m_BtnGetRewardEffect)
        m_BtnGetRewardEffect->Play();
    GetReceiverGameObject()->Pop();
}

void MergeSupply::OnFlyEnd(const TotalItemData&)
{
    AnviloUtility::PlayerVibrator(EVibatorType::Medium);
    Refresh();
}
