/*
 * Shows on the board's menu how much of the book is found, and opens the book. Begin() must come
 * first, since it sets the menu through which the others reach the board and the tables. A new
 * find flies here through the two Receive() steps, and only its arrival refreshes the count and
 * may show a full page.
 */
#include "game/events/merge/book/BookButton.h"

#include "engine/core/Format.h"
#include "game/events/merge/book/CollectionBook.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>

COMPONENT(BookButton)

void BookButton::Begin(MergeMainMenuBase& newMenu)
{
    menu = newMenu;
    Get<DelayButton>()->OnInit([this] { Open(); });
    if (fullPage)
        fullPage->SetActive(false);
    Refresh();
}

void BookButton::Refresh()
{
    if (!menu->Board().IsThere())
        return;
    const CollectionBook book(menu->Activity().Tables());
    bookText->SetFormat("{0}/{1}", book.FoundCount(), book.Count());
    bookRedPoint->SetActive(book.ClaimableCount() > 0);
    // With nothing found yet the picture for 1 is used, so the number put into the name is at
    // least 1.
    if (!newest.empty())
        bookImage->SetSprite(Format(newest, std::max(book.FoundCount(), 1)));
}

void BookButton::Open()
{
    // The book form calls this when it has been hidden, by which time the button may be gone;
    // WhileAlive() ties the call to the button's life.
    const Action refresh = WhileAlive(this, [this] { Refresh(); });
    GameManager::UI().ShowUIForm(menu->Activity().NameOf("MergeInfoMenu"),
                                 [refresh](UIForm& book) { book.onHideCompleteAction += refresh; });
}

void BookButton::Receive(const Prop& prop)
{
    constexpr float UntilLanded = 0.4f;
    // The place is worked out now, because the prop may have moved or merged when the delay ends.
    // Menu and board are checked again then for the same reason.
    After(UntilLanded, [this, propId = prop.PropId(), place = menu->Board().WorldPlaceOf(*prop.GetSquare())] {
        if (menu && menu->Board().IsThere())
            Receive(propId, place);
    });
}

void BookButton::Receive(int propId, Vec3 from)
{
    SoundExtension::PlayAudio(SoundType::SFX_Merge_Unlock_New_Item);
    const Action arrive = [this, propId] {
        Pop();
        bookHitEffect->Play();
        SoundExtension::PlayAudio(SoundType::SFX_Merge_Unlock_Process);
        Refresh();
        ShowFullPage(propId);
    };
    menu->ShowShiningFlyEffect(from, WorldPosition(), arrive,
                               showsFind ? menu->Activity().PictureOf(propId) : std::string());
}

void BookButton::ShowFullPage(int propId)
{
    constexpr float Time = 3, PopTime = 0.24f;
    if (!fullPage || !menu->Board().IsThere())
        return;
    const CollectionBook book(menu->Activity().Tables());
    const auto page = std::ranges::find_if(book.Pages(), [propId](const CollectionBook::Page* each) {
        return std::ranges::count(each->PropIds, propId) > 0;
    });
    if (page == book.Pages().end() || !std::ranges::all_of((*page)->PropIds, CollectionBook::IsFound))
        return;
    // A page completed while the last one is still showing would otherwise be hidden by the
    // earlier shrinking, which waits 3 seconds.
    fullPage->KillTweens();
    fullPage->SetActive(true);
    fullPage->SetScale(0);
    fullPage->ScaleTo(1, PopTime).Ease(Ease::OutBack);
    fullPage->ScaleTo(0, PopTime).Delay(Time).OnComplete([this] { fullPage->SetActive(false); });
}
