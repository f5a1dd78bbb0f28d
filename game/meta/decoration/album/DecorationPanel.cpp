/*
 * Fills one album page from the chapter number it is given and plays the two scenes for finishing
 * and unlocking a chapter. InitializePanel stores the number, and Refresh derives the whole look
 * from the model, so it can be called again whenever something changes, as it is when a download
 * ends. Pictures arrive later and are counted in waitingCount. OnRelease empties the page, which
 * can then be initialized for another chapter.
 */
#include "game/meta/decoration/album/DecorationPanel.h"

#include "engine/render/Material.h"
#include "engine/scene/BroughtLayouts.h"
#include "game/framework/language/DateInWords.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/meta/decoration/DecorationModel.h"
#include "game/meta/decoration/album/DecorationViewPanel.h"
#include "game/resources/DownloadComponent.h"

COMPONENT(DecorationPanel)

namespace {

const Registration dates = BringsWork<DecorationPanel>("DecorationPanel", FirstDateInWords);

constexpr int FirstStoryScene = 1000; // the view of a place behind levels
constexpr Color Ink{152 / 255.0f, 63 / 255.0f, 43 / 255.0f, 1}, GreyInk{0.5f, 0.5f, 0.5f, 1};

DecorationModel& Model()
{
    return DecorationModel::Instance();
}

} // namespace

// By the first chapter that it shows, as a page may be filled before it is seen.
void DecorationPanel::Prepare()
{
    grey = Material::Create("Grey");
    download = Get<AreaDownload>();
    download->Changed.Add({this, &DecorationPanel::Refresh});
    // Changed fires before Arrived, so Refresh has already set the help button. It is active and
    // pressable only for an unlocked, unfinished chapter whose area is no longer offered for
    // download; on other pages nothing opens by itself.
    download->Arrived.Add([this] { // whoever has waited for the newest place wants to go there
        if (helpButton->IsActiveInTree() && helpButton->IsInteractable())
            Album().GoTo(currentAreaId, false);
    });
}

DecorationViewPanel& DecorationPanel::Album() const
{
    return *GetAbove<DecorationViewPanel>();
}

void DecorationPanel::InitializePanel(int areaId)
{
    // Done once per page, however often it is reused; a second Prepare would add the download
    // handlers again.
    if (!download)
        Prepare();
    currentAreaId = areaId;
    helpButton->OnInit([this] { Album().GoTo(currentAreaId, false); });
    viewButton->OnInit([this] { Album().GoTo(currentAreaId, true); });
    Refresh();
}

void DecorationPanel::Refresh()
{
    const int newest = Model().Data.DecorationAreaID;
    // Number and area are kept apart: if chapter 9 shows area 11, the page is numbered 9 but takes
    // its title, text and pictures from area 11.
    const int area = Model().GetAlteredDecorationAreaID(currentAreaId);
    const bool isCompleted = Model().CheckTargetAreaIsComplete(currentAreaId);
    // With 5 as the newest chapter, page 6 is locked and page 5 is not. A completed chapter is
    // never locked.
    const bool isLocked = currentAreaId > newest && !isCompleted;
    const bool isNext = currentAreaId == GameManager::Download().GetCurNeedDownloadAreaId();
    // Comes before the buttons are set: while the area is offered for download, both help and view
    // are hidden, so one button is left.
    const bool isOffered = download->Show(DecorationModel::GetAreaNameById(area), isCompleted || isNext, isNext);

    ShowPictures(area, isCompleted);
    ShowLocked(isLocked);
    numberText->SetTerm(std::to_string(currentAreaId));
    titleText->SetTerm(Format("Story.Chapter{0}", area));
    chapterDescriptionText->SetTerm(Format("Story.Chapter{0}.Des_{1}", area, isCompleted ? "After" : "Before"));
    helpButton->SetActive(!isCompleted && !isOffered);
    viewButton->SetActive(isCompleted && !isOffered);
    // The arrow points at a chapter just opened: newest is 5 while the stored operating chapter is
    // still 4. It also needs the help button, so that has to be set first.
    const bool isNew = currentAreaId == newest && Model().Data.DecorationOperatingAreaID == newest - 1;
    arrowGOOnButton->SetActive(isNew && helpButton->IsActive());

    // While the album has the unlock scene to show, the newest page keeps its old picture on top
    // and holds back the finished mark, which PlayLastChapterFinishAnim then reveals.
    const bool isWipedNext = currentAreaId == newest && Album().ShowUnlockNewAreaAnim();
    backgroundImageOldVersionMask->SetActive(isWipedNext);
    finishedRoot->SetActive(isCompleted && !isWipedNext);
    ShowFinishDate();
}

void DecorationPanel::ShowLocked(bool isLocked)
{
    // One material serves all images of the page, and the unlock scene fades its amount to 0, so
    // the amount is set anew here.
    grey->Set("_Amount", 0.75f);
    for (Image* image : UIEffectToControlList->GetAllBelow<Image>(true))
        image->SetMaterial(isLocked ? grey : nullptr);
    SetHeadingPreset(isLocked ? MaterialPresetName::Btn_Grey : MaterialPresetName::Title_Blue);
    helpBtnText->SetMaterialPreset(isLocked ? MaterialPresetName::Btn_Grey : MaterialPresetName::Btn_Green);
    chapterDescriptionText->Target()->SetColor(isLocked ? GreyInk : Ink);
    helpButton->SetInteractable(!isLocked);
    unlockLockRigform->SetActive(isLocked);
}

void DecorationPanel::SetHeadingPreset(MaterialPresetName preset)
{
    numberText->SetMaterialPreset(preset);
    titleText->SetMaterialPreset(preset);
}

void DecorationPanel::ShowFinishDate()
{
    const int64_t time = Model().GetTargetAreaGetRewardTime(currentAreaId);
    // Both -1, for a reward not taken, and 0 give an empty text instead of a date in 1970.
    finishTimeStampText->SetText(time < 1 ? "" : ShortDate(DateTime::FromUnixSeconds(time).ToLocal()));
}

// --- Pictures

void DecorationPanel::ShowPictures(int area, bool isCompleted)
{
    const std::string before = Format("Area{0}_Before", area), after = Format("Area{0}_After", area);
    const bool hasAfter = isCompleted && GameManager::Resource().IsHaveAsset(after); // it travels with its area
    const std::string& shown = hasAfter ? after : before;
    souvenir->SetActive(isCompleted && !hasAfter);
    // Refresh runs often; pictures that are already shown or on their way are not loaded again.
    if (currentUseId == shown)
        return;
    GiveBack();
    waitingCount = 0;
    // Set before loading, because a failed load clears it and a later assignment would undo that.
    currentUseId = shown;
    LoadPicture(backgroundImage, shown);
    LoadPicture(backgroundImageOldVersionMask, before);
    // Area 3 takes BGSmall[1003]. With this picture three loads are counted, otherwise two.
    if (souvenir->IsActive())
        LoadPicture(souvenirImage, Format("BGSmall[{0}]", FirstStoryScene + area));
}

void DecorationPanel::LoadPicture(const Ref<Image>& image, const std::string& name)
{
    ++waitingCount;
    image->SetAlpha(0);
    auto arrive = [this, image, session = Session()](Sprite picture) {
        // An answer for an earlier filling is ignored; it would lower a count that has started
        // again from 0 and put a wrong picture on the page.
        if (!IsSession(session))
            return;
        // Counted down before the picture is checked, so a failed load does not keep
        // CheckInitComplete false forever.
        --waitingCount;
        if (!picture)
            return currentUseId.clear(); // the next look tries again
        image->SetSprite(std::move(picture));
        image->FadeTo(1, 0.2f);
    };
    TrackLoadedAssetHandle(GameManager::Resource().LoadAssetAsync<Sprite>(
        name, WhileAlive(this, arrive),
        WhileAlive(this, [arrive](LoadResourceStatus, const std::string&) { arrive(Sprite()); })));
}

void DecorationPanel::OnRelease()
{
    StopRoutines();
    download->OnRelease();
    GiveBack();
    // The pictures were given back, so the next filling must load them even if it needs the same
    // name.
    currentUseId.clear();
    waitingCount = currentAreaId = 0;
}

// --- A place is finished, and the next one opens

Routine DecorationPanel::PlayLastChapterFinishAnim()
{
    constexpr float Wipe = 1;
    const float half = backgroundImage->Size().x / 2;
    // Refresh comes first, since it sets the mask and the finished mark itself and would overwrite
    // the start of the scene.
    Refresh();
    finishedRoot->SetActive(false);
    backgroundImageOldVersionMask->SetActive(true);
    backgroundImageOldVersionMask->SetFill(1);
    backgroundImageOldVersionMask->FillTo(0, Wipe).Ease(Ease::Linear);
    unlockEffect->SetActive(true);
    // The effect crosses the picture in the same second in which the mask empties, both linearly,
    // so they keep step: at a width of 600 it goes from -300 to 300.
    unlockEffect->SetPosition({-half, unlockEffect->Position().y});
    unlockEffect->MoveXTo(half, Wipe).Ease(Ease::Linear);
    SoundExtension::PlayAudio(SoundType::SFX_DecorateFinished);
    co_await Seconds(Wipe + 0.2f);

    unlockEffect->SetActive(false);
    backgroundImageOldVersionMask->SetActive(false);
    panelFinishEffect->SetActive(true);
    finishedRoot->SetActive(true);
    bodyScaleTrans->SetScale(1);
    bodyScaleTrans->PunchScale({0.1f, 0.1f, 0}, 0.4f, 2, 0.1f);
    finishedRootScaleTrans->Pop(1.3f, 0.4f);
    co_await Seconds(0.9f);
    panelFinishEffect->After(0.1f, [this] { panelFinishEffect->SetActive(false); });
}

Routine DecorationPanel::PlayRecentChapterUnlockAnim()
{
    constexpr float Fade = 0.3f;
    Refresh();
    // Refresh has just worked out the final state; the arrow is remembered from it before the page
    // is dressed as locked again.
    const bool hasArrow = arrowGOOnButton->IsActive();
    ShowLocked(true); // as it was a moment ago
    arrowGOOnButton->SetActive(false);
    unlockLockRigformBackEffect->SetActive(true);
    unlockLockRigform->SetClip("active_lock");
    SoundExtension::PlayAudio(SoundType::SFX_Help_Chapter_Unlock);
    co_await Seconds(0.6f);

    unlockLockRigformBackEffect->SetActive(false);
    // The grey fades out within 0.3 of the 0.6 seconds waited, so ShowLocked(false) can take the
    // material away without a visible jump.
    grey->FloatTo("_Amount", 0, Fade, this);
    chapterDescriptionText->Target()->ColorTo(Ink, Fade);
    helpBtnText->SetMaterialPreset(MaterialPresetName::Btn_Green);
    SetHeadingPreset(MaterialPresetName::Title_Blue);
    co_await Seconds(0.6f);

    unlockLockRigform->SetClip("lock", true); // for the next time
    ShowLocked(false);
    arrowGOOnButton->SetActive(hasArrow);
}
