/*
 * A button that opens the info form and shows how many things of the book have been found, read
 * afresh from the tables at each Refresh.
 */
#include "game/events/merge/trade/TradeInfo.h"

#include "engine/core/Format.h"
#include "game/events/merge/book/CollectionBook.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/GameUIComponent.h"

COMPONENT(TradeInfo)

void TradeInfo::Begin(MergeMainMenuBase& newMenu)
{
    menu = newMenu;
    OnInit([this] { GameManager::UI().ShowUIForm(menu->Activity().NameOf("MergeInfoMenu")); });
    Refresh();
}

void TradeInfo::Refresh()
{
    const CollectionBook book(menu->Activity().Tables());
    m_InfoText->SetFormat("{0}/{1}", book.FoundCount(), book.Count());
    // With nothing found yet, the count of 0 is raised to 1, so the first picture is shown.
    if (!newest.empty())
        m_InfoImage->SetSprite(Format(newest, std::max(book.FoundCount(), 1)));
}

void TradeInfo::Greet(Vec3 place)
{
    SoundExtension::PlayAudio(SoundType::SFX_Merge_Unlock_New_Item);
    // The count changes only when the effect arrives, so that the flying light seems to bring it.
    menu->ShowShiningFlyEffect(place, WorldPosition(), [this] {
        Pop();
        m_InfoHitEffect->Play();
        Refresh();
    });
}
