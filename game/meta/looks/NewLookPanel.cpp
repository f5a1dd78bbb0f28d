/*
 * Carries the course that the screens of a new look share. BindButtons sets everything back and
 * ShowScene then decides whether the large picture is there or has to be fetched. Two fields steer
 * the rest: bigImageName says which picture is awaited, and isAskedFor tells a download the player
 * waits for from one that was fetched ahead. Only the former leads to Use by itself. Once decided,
 * the derived panel forgets the download, and may let the words shrink and the thing fly off.
 */
#include "game/meta/looks/NewLookPanel.h"

#include "engine/core/Format.h"
#include "game/resources/DownloadComponent.h"
#include "game/resources/DownloadFailPanel.h"
#include "game/resources/FollowDownload.h"
#include "game/resources/NetworkUtil.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIExtension.h"

void NewLookPanel::BindButtons()
{
    CanvasGroup->SetAlpha(1);
    CanvasGroup->SetInteractable(true);
    Title_Trans->SetScale(1);
    Btn_Trans->SetScale(1);
    BG_Parent->SetScale(1);
    BG_Parent->SetPosition({});
    Friends->SetPosition({});
    Collect_Icon->SetActive(false);
    Collect_Icon->SetAlpha(1);
    DownloadRoot->SetActive(false);
    Use_Btn->SetInteractable(true);
    Use_Btn->OnInit([this] { Use(); });
    Collect_Btn->OnInit([this] { Collect(); });
    Use_Btn->WaitUntilSeen();
    Collect_Btn->WaitUntilSeen();
}

// --- The scene

void NewLookPanel::ShowScene(int bgID)
{
    bigImageName = Format("BG_{0}", bgID);
    // A wish left over from an earlier scene would put this one to use as soon as its picture
    // came.
    isAskedFor = false;
    BG_Image->SetSprite(Format("BGSmall[{0}]", bgID));
    BG_Full->SetActive(false);
    FollowDownload(*this, bigImageName,
                   {.onUpdate = [this](float part) { ProgressImage->SetFill(part); },
                    .onSuccess = [this] { OnDownloadSuccess(); },
                    .onFailure = [this] { OnDownloadFailure(); }});
    InitDownload();
}

// Sets the download state from what is on the device now, so it also serves after a success or a
// failure. When the picture has arrived it leaves Use_Btn bound to DownloadOrUse, which then goes
// straight on to Use.
void NewLookPanel::InitDownload()
{
    const bool isMissing = !GameManager::Resource().IsHaveAsset(bigImageName);
    DownloadRoot->SetActive(isMissing);
    DownloadText1->SetActive(isMissing);
    ProgressRoot->SetActive(false);
    Use_Btn->SetInteractable(true);
    if (isMissing)
        Use_Btn->OnInit([this] { DownloadOrUse(); });
    else
        ShowFullPicture();
}

void NewLookPanel::ShowFullPicture()
{
    LoadAssetAsync<Sprite>(bigImageName, [this](Sprite picture) {
        BG_Full->SetSprite(std::move(picture));
        BG_Full->SetActive(true);
        BG_Full->SetAlpha(0);
        BG_Full->FadeTo(1, 0.2f);
    });
}

void NewLookPanel::DownloadOrUse()
{
    if (GameManager::Resource().IsHaveAsset(bigImageName))
        return Use();
    if (!NetworkUtil::IsNetwork())
        return UIExtension::ShowWeakHint("Common.Offline", Vec3());
    StartDownload();
}

void NewLookPanel::StartDownload()
{
    constexpr int First = 9999;
    isAskedFor = true;
    GameManager::Download().AddPatiently(bigImageName, "Image", First);
    ProgressRoot->SetActive(true);
    DownloadText1->SetActive(false);
    ProgressImage->SetFill(0);
    Use_Btn->SetInteractable(false);
}

// Clearing the name also disarms a retry from a DownloadFailPanel that is still open, since its
// copy of the name no longer matches.
void NewLookPanel::ForgetDownload()
{
    UnSubscribes();
    bigImageName.clear();
    DownloadRoot->SetActive(false);
}

// It may also have been fetched ahead, while the player still thinks about it.
void NewLookPanel::OnDownloadSuccess()
{
    // Comes before Use, which may end in ForgetDownload and so clear the name that is looked up
    // here.
    InitDownload();
    if (isAskedFor)
        Use();
}

void NewLookPanel::OnDownloadFailure()
{
    // Takes the wish back while it asks for it. A failure nobody waits for stays silent, and a
    // later success uses the scene only if a retry has set the wish again.
    if (!std::exchange(isAskedFor, false))
        return;
    InitDownload();
    GameManager::UI().ShowUIForm<DownloadFailPanel>({.retry = WhileAlive(this, [this, name = bigImageName] {
                                                         if (name == bigImageName)
                                                             StartDownload();
                                                     })});
}

// --- On its way

void NewLookPanel::ShrinkWords()
{
    Title_Trans->KillTweens(); // who is quick doesn't see them come any more
    Btn_Trans->KillTweens();
    Title_Trans->ScaleTo(0, 0.2f);
    Btn_Trans->ScaleTo(0, 0.25f);
    // The distance follows from its own height: at 300 high it goes to y = -600.
    Friends->MoveYTo(-2 * Friends->Size().y, 0.25f).Ease(Ease::InQuad);
}

// Waits until ShrinkWords is through, whose longest tween takes 0.25 s, then moves and shrinks the
// thing together. The form hides itself when the goal's punch ends, also if that is cut short.
// With a flight of 0.5 s this is after 0.25 + 0.5 + 0.15 = 0.9 s.
void NewLookPanel::FlyInto(Placed& thing, Placed& goal, float seconds, Ease ease, float punch)
{
    constexpr float WordsGone = 0.25f, Small = 0.2f;
    thing.KillTweens();
    Sequence()
        .Wait(WordsGone)
        .Append(thing.WorldMoveTo(goal, seconds).Ease(ease))
        .Join(thing.ScaleTo(Small, seconds).Ease(ease))
        .Then([this, thing = Ref(&thing.ThisObject()), goal = Ref(&goal.ThisObject()), punch] {
            thing->SetActive(false);
            Collect_Icon->FadeTo(0, 0.15f).Ease(Ease::InQuad);
            goal->PunchScale({punch, punch, 0}, 0.15f, 1, 1).OnKill(WhileAlive(this, [this] {
                GameManager::UI().HideUIForm(this);
            }));
        })
        .LinkTo(this);
}
