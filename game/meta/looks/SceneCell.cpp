/*
 * Leads one photo through its states and puts its scene to use. Show ties the cell to a scene;
 * Refresh reads the state anew from the player's data and the assets on the device, so it can be
 * repeated. The cells share lastWanted, the scene whose download was tapped last. Choosing a scene
 * clears it, so a picture that arrives late doesn't push aside a newer choice.
 */
#include "game/meta/looks/SceneCell.h"

#include "game/data/PlayerDataComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/meta/looks/BGSmallUtil.h"
#include "game/meta/looks/ChangeImagePanel.h"
#include "game/resources/DownloadComponent.h"
#include "game/resources/FollowDownload.h"

namespace {

// This priority is also a mark: IsComing takes a waiting task that has exactly this number as
// asked for by the player. NewLookPanel adds its downloads with the same one, so both places must
// agree.
constexpr int BeforeAllThatCanWait = 9999;

// What only waits for its turn, behind all that is fetched ahead, may still be asked for.
bool IsComing(const std::string& picture)
{
    const TaskInfo download = GameManager::Download().GetDownloadInfo(picture);
    return download.IsValid() &&
           (download.Status() == TaskStatus::Doing ||
            (download.Status() == TaskStatus::Todo && download.Priority() == BeforeAllThatCanWait));
}

} // namespace

void SceneCell::Show(int newBgId)
{
    // The same scene shown again doesn't fade in anew. Release sets the number to 0, so after it
    // any real scene counts as new.
    const bool isNew = std::exchange(bgId, newBgId) != newBgId;
    bigImageName = Format("BG_{0}", bgId);
    SetName(std::to_string(bgId));
    GiveBack();
    FollowDownload(*this, bigImageName,
                   {.onUpdate = [this](float part) { ShowProgress(part); },
                    .onSuccess = [this] { OnDownloadSuccess(); },
                    .onFailure = [this] { OnDownloadFailure(); }});
    Toggle->mayChange = [this] { return IsCanToggle(); };
    Toggle->onPointerDown = [this] { PressDown(); };
    Toggle->onPointerUp = [this] {
        Toggle->KillTweens();
        Toggle->ScaleTo(1, 0.1f);
    };
    // Show runs again on the same toggle; without clearing, one tap would call OnToggled several
    // times.
    Toggle->Changed.Clear();
    Toggle->Changed.Add({this, &SceneCell::OnToggled});
    Download_Btn->OnInit([this] { Download(); });
    BgImage->SetSprite(BGSmallUtil::GetSprite(bgId));
    if (isNew) {
        BgImage->SetAlpha(0);
        BgImage->FadeTo(1, 0.2f);
    }
    Refresh();
}

void SceneCell::Refresh()
{
    RedPoint_Obj->SetActive(GameManager::PlayerData().IsShowBGRedPointById(bgId));
    LockObj->SetActive(!IsUnlocked());
    Toggle->SetOn(IsInUse(), false);
    // Said outright, so that the look is right even if the toggle had nothing to change.
    ShowChosen(IsInUse());
    ShowState();
    InitDownload();
}

void SceneCell::Release()
{
    GiveBack();
    BgImage->SetSprite(Sprite());
    bgId = 0;
}

bool SceneCell::IsInUse() const
{
    return GameManager::PlayerData().BGImageIndex() == bgId;
}

// --- Choosing

void SceneCell::PressDown()
{
    Toggle->KillTweens();
    if (IsUnlocked())
        Toggle->ScaleTo(1.04f, 0.1f);
    else
        LockObj->ShakePosition(0.2f, {5, 0, 0}, 20, {.fadesOut = false});
}

void SceneCell::OnToggled(bool isOn)
{
    ShowChosen(isOn);
    if (!isOn)
        return;
    // A download still on its way loses its claim, or its scene would replace this one when it
    // ends.
    lastWanted = 0;
    SoundExtension::PlayAudio(SoundType::SFX_Click);
    GameManager::PlayerData().SetBGImageIndex(bgId);
    ClearRedPoint();
}

void SceneCell::Choose()
{
    // A toggle that is on already has no change to report, so the choice is made directly.
    if (Toggle->IsOn())
        OnToggled(true);
    else
        Toggle->SetOn(true);
}

void SceneCell::ShowChosen(bool isOn)
{
    Norm_F->SetActive(!isOn);
    const bool wasOn = Ok_Anim->IsActive();
    Ok_Anim->SetActive(isOn);
    // Only the step from off to on starts the clip, so a Refresh doesn't begin it again.
    if (isOn && !wasOn)
        Ok_Anim->SetClip("animation");
}

void SceneCell::ClearRedPoint()
{
    GameManager::PlayerData().RemoveShowBGRedPoint(bgId);
    RedPoint_Obj->SetActive(false);
}

// --- The large picture

void SceneCell::InitDownload()
{
    // A locked scene doesn't count as missing: it offers no download, and its toggle stays
    // interactable.
    const bool isMissing = IsUnlocked() && !GameManager::Resource().IsHaveAsset(bigImageName);
    const bool isComing = isMissing && IsComing(bigImageName);
    Download_Btn->SetActive(isMissing && !isComing);
    ProgressRoot->SetActive(isComing);
    ProgressImage->SetFill(0);
    Toggle->SetInteractable(!isMissing);
}

void SceneCell::ShowProgress(float part)
{
    if (!ProgressRoot->IsActive())
        InitDownload(); // its turn has come
    // Has to follow InitDownload, which sets the bar to 0.
    ProgressImage->SetFill(part);
}

void SceneCell::Download()
{
    // If scene 3 is tapped and then scene 5, this holds 5: the arrival of 3 only refreshes its
    // cell, while 5 is chosen by itself.
    lastWanted = bgId;
    GameManager::Download().AddPatiently(bigImageName, "Image", BeforeAllThatCanWait);
    RedPoint_Obj->SetActive(false);
    InitDownload();
}

void SceneCell::OnDownloadFailure()
{
    InitDownload();
    if (auto* screen = GetAbove<ChangeImagePanel>())
        screen->ShowDownloadTip();
}

void SceneCell::OnDownloadSuccess()
{
    // Makes the toggle interactable again, which it was not while the picture was missing; the
    // click below comes after that.
    InitDownload();
    if (auto* screen = GetAbove<ChangeImagePanel>())
        screen->HideDownloadTip();
    if (lastWanted != bgId)
        return;
    // The wish counts once, even if the click is refused by IsCanToggle.
    lastWanted = 0;
    Toggle->Click(); // as if the player had tapped it now; one that is for sale is offered
}
