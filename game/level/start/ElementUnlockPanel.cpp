#include "engine/motion/Puppet.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/level/model/mystery/MysteryTileDefine.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/level/tiles/TileItemView.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/BlackBgManager.h"

struct TileItem;

// Introduces a special tile: its picture and what it does, and then, for those that need a tap to be understood, a
// finger that points at one on the board. Opened with its number, see Attach.
class ElementUnlockPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnClose() override;

private:
    void SetTerms();
    void ShowTip();
    void PointAt(const TileItem& tile);
    void CommonEvent(const CommonEventArgs& e);
    void Finish() { PopupMenuForm::OnClose(); }

    Ref<SceneObject> body;
    Ref<SceneObject> tipBody;
    Ref<SceneObject> tipBox;
    Ref<Puppet> guideFinger;
    Ref<Image> elementImg;
    Ref<SceneObject> title;
    Ref<LocalizedText> tipText;
    Ref<LocalizedText> infoText;
    Ref<LocalizedText> elementText;
    Ref<BlackBgManager> blackBg;
    Ref<DelayButton> okButton;
    int attachId = 0;
    bool isShowPropInfo = false; // the next close ends it

    FIELDS(ElementUnlockPanel, PopupMenuForm, body, tipBody, tipBox, guideFinger, elementImg, title, tipText, infoText,
           elementText, blackBg, okButton)
};
FORM(ElementUnlockPanel)

namespace {

constexpr float PictureScale = 1.25f;

// In the uppermost layer that has one to be tapped.
TileItem* FindTile(LevelRun& run, int attachId)
{
    TileItem* found = nullptr;
    for (TileItem& tile : run.Board())
        if (tile.Data.AttachID == attachId && !tile.IsBeCover() && (!found || tile.Data.Layer > found->Data.Layer))
            found = &tile;
    return found;
}

// Ice breaks when a tile beside it is taken.
const TileItem& BesideIce(const LevelRun& run, const TileItem& ice)
{
    for (const int side : {2, -2})
        if (const TileItem* beside = run.Board().Find({ice.Data.Layer, ice.Data.MapID + side}))
            return *beside;
    return ice;
}

} // namespace

void ElementUnlockPanel::OnInit(const Value& userData)
{
    SubscribeEvent(&ElementUnlockPanel::CommonEvent);
    attachId = userData ? userData.As<int>() : Attach::Mystery;
    LoadAssetAsync<Sprite>(Format("ElementGuide[{0}]", attachId), [this](Sprite picture) {
        elementImg->SetSprite(std::move(picture));
        elementImg->UseNativeSize();
    });
    body->SetActive(true);
    tipBody->SetActive(false);
    okButton->SetActive(true);
    guideFinger->SetActive(false);
    isShowPropInfo = attachId == Attach::Gold;
    SetTerms();
    okButton->OnInit([this] { OnClose(); });
    for (DelayButton* button : {&*okButton, blackBg->Get<DelayButton>()})
        button->WaitUntilSeen(); // a tap in haste was meant for a tile
    SoundExtension::PlayAudio(SoundType::SFX_ShowBGPanel);
}

void ElementUnlockPanel::SetTerms()
{
    static constexpr const char* Names[] = {nullptr, "Ice", "Glue", "Gold", nullptr, "Mystery"};
    const char* name = attachId >= 0 && attachId < static_cast<int>(std::size(Names)) ? Names[attachId] : nullptr;
    if (!name)
        return;
    const std::string term = std::string("Element.") + name;
    elementText->SetTerm(term);
    infoText->SetTerm(term + "Info");
    tipText->SetTerm(term + "Info");
}

void ElementUnlockPanel::OnShow()
{
    if (tipBody->IsActive()) // it was shown already
        return;
    blackBg->OnShow(0, true, 0.9f);
    blackBg->ClickButton().OnClick([this] { OnClose(); });
    for (Placed* each : std::initializer_list<Placed*>{&*title, &*tipText, &*elementImg, &*okButton})
        each->SetScale(0);
    Sequence()
        .Append(elementImg->ScaleTo(PictureScale * 1.1f, 0.15f))
        .Append(elementImg->ScaleTo(PictureScale * 0.95f, 0.15f).Ease(Ease::InQuad))
        .Append(elementImg->ScaleTo(PictureScale, 0.15f))
        .LinkTo(this);
    Sequence().Append(title->ScaleTo(1.1f, 0.2f)).Append(title->ScaleTo(1, 0.2f)).LinkTo(this);
    tipText->ScaleTo(1, 0.35f).Ease(Ease::OutBack);
    okButton->ScaleTo(1, 0.35f).Ease(Ease::OutBack);
}

void ElementUnlockPanel::OnClose()
{
    const bool hasTip = attachId == Attach::Ice || attachId == Attach::Mystery;
    if (std::exchange(isShowPropInfo, true) || !hasTip)
        return Finish();
    ShowTip();
}

// The board is bright again, so that the tile can be tapped where it lies.
void ElementUnlockPanel::ShowTip()
{
    PlinketPanel* panel = PlinketPanel::Current();
    const TileItem* target = panel ? FindTile(panel->Run(), attachId) : nullptr;
    if (!target)
        return Finish();
    if (attachId == Attach::Mystery)
        MysteryTileAudio::PlayGuideShow();
    blackBg->OnHide(0.2f);
    body->SetActive(false);
    okButton->SetActive(false);
    tipBody->SetActive(true);
    tipBox->SetScale(0);
    Sequence().Append(tipBox->ScaleTo(1.1f, 0.2f)).Append(tipBox->ScaleTo(1, 0.2f)).LinkTo(this);
    PointAt(attachId == Attach::Ice ? BesideIce(panel->Run(), *target) : *target);
}

void ElementUnlockPanel::PointAt(const TileItem& tile)
{
    guideFinger->SetActive(true);
    guideFinger->SetWorldPosition(tile.View->WorldPosition());
    guideFinger->SetClip("02");
}

// Whoever takes another tile, or uses a booster, has seen it too.
void ElementUnlockPanel::CommonEvent(const CommonEventArgs& e)
{
    if (e.Type == CommonEventType::TilePosFill && tipBody->IsActive())
        Finish();
}
