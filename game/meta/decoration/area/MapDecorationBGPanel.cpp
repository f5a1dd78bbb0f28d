#include "game/meta/decoration/area/MapDecorationBGPanel.h"

#include "engine/assets/Assets.h"
#include "engine/ui/Pointer.h"
#include "game/framework/Dice.h"
#include "game/framework/Log.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/meta/decoration/DecorationModel.h"
#include "game/meta/decoration/area/RestoringScreen.h"
#include "game/meta/decoration/area/things/ThingMotion.h"
#include "game/resources/DownloadComponent.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>

FORM(MapDecorationBGPanel)

void MapDecorationBGPanel::OnInit(const Value& userData)
{
    SubscribeEvent(&MapDecorationBGPanel::ChangeArea);
    SubscribeEvent(&MapDecorationBGPanel::OnChangeSize);
    SubscribeEvent(&MapDecorationBGPanel::OnDownloaded);
    // A form that is opened again may still hold its area; then the name is kept, and
    // ShowDecorationArea compares it with the area now being decorated.
    if (!recentDecorationArea || nowAreaResourceName.empty())
        nowAreaResourceName = GameManager::Download().GetCurCanShowArea();
    ShowDecorationArea();
    HideDialogBubble();
}

void MapDecorationBGPanel::OnHide()
{
    // Hiding does not release the area, so a glow left on would still be there when the map comes
    // back.
    ChangeAllDecorationObjectPrefabToNormalMaterial();
}

void MapDecorationBGPanel::OnRelease()
{
    // The name is static and would outlast the form; IsOperatingAreaShown would go on answering
    // for it.
    DisplayedAreaResourceName->clear();
}

bool MapDecorationBGPanel::IsOperatingAreaShown()
{
    return *DisplayedAreaResourceName == DecorationModel::Instance().GetNowAreaResourceName();
}

void MapDecorationBGPanel::RefreshForOperatingAreaChange()
{
    SetActive(true);
    ChangeDecorationArea();
}

void MapDecorationBGPanel::OnChangeSize(const CommonEventArgs& e)
{
    switch (e.Type) {
    case CommonEventType::RefreshUIBySyncData:
        DisplayedAreaResourceName->clear(); // nothing is restored in the place before, which is still seen
        return TryInstantiateDecorationArea(GameManager::Download().GetCurCanShowArea());
    case CommonEventType::DecorationScaleUp:
        return Zoom(1.2f);
    case CommonEventType::DecorationScaleDown:
        return Zoom(1);
    default:
        return;
    }
}

// On a new phone, or a slow line, another place stands in for the home until it has come.
void MapDecorationBGPanel::OnDownloaded(const DownloadSuccessEventArgs& e)
{
    const bool isHome = e.DownloadKey == DecorationModel::Instance().GetNowAreaResourceName();
    // If the home is already shown or on its way, nowAreaResourceName holds its name, and loading
    // it again would replace it with itself.
    if (isHome && nowAreaResourceName != e.DownloadKey)
        ChangeDecorationArea();
}

void MapDecorationBGPanel::Zoom(float scale)
{
    // A zoom still running is stopped first, or two tweens would pull at the same scale.
    decorationAreaRoot->KillTweens();
    decorationAreaRoot->ScaleTo(scale, 0.6f);
}

// --- The area on the screen

void MapDecorationBGPanel::ShowDecorationArea()
{
    if (!recentDecorationArea)
        return TryInstantiateDecorationArea(nowAreaResourceName);
    if (DecorationModel::Instance().GetNowAreaResourceName() != nowAreaResourceName)
        return ChangeDecorationArea();
    // The right area is already there and needs no loading, but those who wait still have to be
    // told. While a load is running, that is left to the end of the load.
    if (!loading.IsValid())
        AnnounceArea();
}

void MapDecorationBGPanel::ChangeDecorationArea()
{
    nowAreaResourceName = DecorationModel::Instance().GetNowAreaResourceName();
    // An area that has not been downloaded cannot be loaded yet; one that can be shown stands in,
    // and OnDownloaded brings the home later.
    if (!GameManager::Resource().IsHaveAsset(nowAreaResourceName))
        nowAreaResourceName = GameManager::Download().GetCurCanShowArea();
    TryInstantiateDecorationArea(nowAreaResourceName);
}

// Only the latest wish counts: one that is still on its way is given up, and what it was to replace stays until then.
void MapDecorationBGPanel::TryInstantiateDecorationArea(const std::string& areaName)
{
    initAreaFinished = false;
    nowAreaResourceName = areaName;
    const int wish = ++lastWish;
    // This gives up a load that is still running. TakeArea empties the handle, so the area on the
    // screen is not touched.
    GameManager::Resource().Release(loading);
    loading = GameManager::Resource().InstantiateAsync(
        areaName, &*decorationAreaRoot,
        WhileAlive(this, [=, this](SceneObject& object) { TakeArea(areaName, object); }),
        WhileAlive(this, [=, this](LoadResourceStatus status, const std::string& message) {
            if (wish != lastWish)
                return;
            Log::Warning("MapDecorationBGPanel load failed: {0}, status={1}, msg={2}", areaName, ToText(status),
                         message);
            TryInstantiateFallbackArea(areaName);
        }));
}

void MapDecorationBGPanel::TryInstantiateFallbackArea(const std::string& failedAreaName)
{
    // If area 7 fails, 5 is tried, then 1, then the plain background. The chain has to end at 1,
    // since this method and TryInstantiateDecorationArea call each other.
    if (failedAreaName == DecorationModel::GetAreaNameById(Area1FallbackId)) {
        Log::Warning("MapDecorationBGPanel: DecorationArea_{0} also failed, skip blocking map.", Area1FallbackId);
        if (!recentDecorationArea)
            InstantiateAsync("DefaultMapBg", &*decorationAreaRoot, [](SceneObject&) {});
        // No area is announced here, but the form counts as complete, so that a missing area does
        // not hold up whoever waits for it.
        initAreaFinished = true;
        return;
    }
    if (failedAreaName == DecorationModel::GetAreaNameById(Area5FallbackId)) {
        Log::Warning("MapDecorationBGPanel: DecorationArea_{0} failed, force DecorationArea_{1}.", Area5FallbackId,
                     Area1FallbackId);
        return TryInstantiateDecorationArea(DecorationModel::GetAreaNameById(Area1FallbackId));
    }
    Log::Warning("MapDecorationBGPanel: {0} failed, force DecorationArea_{1}.", failedAreaName, Area5FallbackId);
    TryInstantiateDecorationArea(DecorationModel::GetAreaNameById(Area5FallbackId));
}

// The area before stays behind the new one until that is complete.
void MapDecorationBGPanel::TakeArea(const std::string& areaName, SceneObject& object)
{
    constexpr float UntilFormerGoes = 2;
    loading = {}; // from here on it is released as the area
    auto* area = object.Get<IDecorationArea>();
    if (!area) {
        Log::Warning("MapDecorationBGPanel missing DecorationArea on: " + areaName);
        GameManager::Resource().ReleaseInstance(&object);
        return TryInstantiateFallbackArea(areaName);
    }
    // The former area is captured before the member is overwritten. It may be gone when the two
    // seconds are over; Release then does nothing.
    if (recentDecorationArea)
        After(UntilFormerGoes, [former = recentDecorationArea] { Release(former); });
    recentDecorationArea = area;
    DisplayedAreaResourceName = areaName;
    area->InitArea(WhileAlive(area, [this, area] {
        // An area can finish after a newer one has taken its place; it must not be announced any
        // more.
        if (recentDecorationArea != area)
            return;
        InitClickToPlayDialogScript();
        AnnounceArea();
    }));
}

void MapDecorationBGPanel::AnnounceArea()
{
    // TakeArea normally sets the name. It is empty when the form was released and opened again
    // with its area still there.
    if (DisplayedAreaResourceName->empty())
        DisplayedAreaResourceName = nowAreaResourceName;
    initAreaFinished = true;
    GameManager::Event().Fire(this, CommonEventArgs::Create(CommonEventType::MapDisplayedAreaReady));
}

// With its pictures, which are large.
void MapDecorationBGPanel::Release(const Ref<IDecorationArea>& area)
{
    if (!area)
        return;
    area->OnRelease();
    GameManager::Resource().ReleaseInstance(&area->ThisObject());
    // Unloading waits for a task of its own, after the instance has been given back, since
    // pictures still in use would stay.
    GameManager::Task().AddDelayTriggerTask(0, [] { Assets::Get().UnloadUnused(); });
}

// --- Its things

std::vector<Vec3> MapDecorationBGPanel::GetAllUnlockBtnPosition() const
{
    return recentDecorationArea ? recentDecorationArea->GetAllObjectPosition() : std::vector<Vec3>();
}

void MapDecorationBGPanel::ChangeAllDecorationObjectPrefabMaterial()
{
    if (recentDecorationArea)
        recentDecorationArea->ChangeAllDecorationObjectPrefabMaterial();
}

void MapDecorationBGPanel::ChangeAllDecorationObjectPrefabToNormalMaterial()
{
    if (recentDecorationArea)
        recentDecorationArea->ChangeAllDecorationObjectPrefabToNormalMaterial();
}

void MapDecorationBGPanel::Hear()
{
    if (recentDecorationArea)
        ThingMotion::ResumeSounds(recentDecorationArea->ThisObject());
}

void MapDecorationBGPanel::FirstTimeDecorate(int positionFlag, bool isQuick, Action afterAnimOverride)
{
    if (recentDecorationArea)
        recentDecorationArea->FirstTimeDecorate(positionFlag, isQuick, std::move(afterAnimOverride));
    else if (afterAnimOverride)
        afterAnimOverride();
}

// --- Its people

void MapDecorationBGPanel::PlayCharacterAction()
{
    if (recentDecorationArea)
        recentDecorationArea->PlayCharacterAction();
}

void MapDecorationBGPanel::InitClickToPlayDialogScript()
{
    // This runs again when people have come later. Without emptying the list, those already known
    // would stand in it twice and be chosen more often.
    ctpdScriptInThisAreaList.clear();
    if (!recentDecorationArea)
        return;
    for (ClickToPlayDialog* script : recentDecorationArea->GetAllBelow<ClickToPlayDialog>(true)) {
        script->Init(*this);
        ctpdScriptInThisAreaList.emplace_back(script);
    }
}

void MapDecorationBGPanel::PlayDialogueForSpecificCharacter(int characterIndex, const std::string& term)
{
    for (const Ref<ClickToPlayDialog>& script : ctpdScriptInThisAreaList)
        if (script)
            script->PlayDialogue(characterIndex, term);
}

void MapDecorationBGPanel::Greet(const std::string& term)
{
    const auto host = std::ranges::find_if(ctpdScriptInThisAreaList, [](const auto& script) { return bool{script}; });
    if (host != ctpdScriptInThisAreaList.end())
        (*host)->Greet(term);
}

void MapDecorationBGPanel::PlayDialogBubble(int characterIndex, const DialogBubblePlace& place, bool skipClickSound)
{
    const IdleDialogueData* line = GetARandomIdleDialog(characterIndex);
    // If the decoration screen takes the line, the click sound is left to it as well, and nothing
    // more happens here.
    if (!line || RestoringScreen::PlayDialogBubble(*line, place, skipClickSound))
        return;
    if (!skipClickSound)
        SoundExtension::PlayAudio(SoundType::SFX_Click);
    dialogBubble->ShowTalk(*line, place);
}

void MapDecorationBGPanel::PlayDialogBubble(const std::string& specificTerm, const DialogBubblePlace& place,
                                            bool skipClickSound)
{
    if (RestoringScreen::PlayDialogBubble(specificTerm, place, skipClickSound))
        return;
    if (!skipClickSound)
        SoundExtension::PlayAudio(SoundType::SFX_Click);
    dialogBubble->ShowTalk(specificTerm, place);
}

// Never the same one twice in a row, as long as there is another.
const IdleDialogueData* MapDecorationBGPanel::GetARandomIdleDialog(int characterIndex)
{
    DecorationModel& model = DecorationModel::Instance();
    const int area = model.GetDecorationOperatingAreaID();
    idleDialogTermList = DTIdleDialogue::Get().GetAllAvailableIdleDialogueData(
        area, model.GetTargetAreaFinishedDecorationCount(area), characterIndex);
    // The last line is struck out only while another remains: of 4, 7 and 9 with 7 said last, 4 or
    // 9 comes, but a lone 7 is said again.
    if (idleDialogTermList.size() > 1)
        std::erase_if(idleDialogTermList,
                      [this](const IdleDialogueData& line) { return line.ID == lastIdleDialogueDataID; });
    if (idleDialogTermList.empty())
        return nullptr;
    const IdleDialogueData& line = Dice().Choose(idleDialogTermList);
    lastIdleDialogueDataID = line.ID;
    // The line lies in idleDialogTermList, which the next call overwrites, so the pointer is for
    // use at once.
    return &line;
}

void MapDecorationBGPanel::OnUpdate(float elapseSeconds, float realElapseSeconds)
{
    timeToCheckPanelState -= elapseSeconds;
    if (timeToCheckPanelState <= 0) {
        timeToCheckPanelState = 1;
        // The look is taken once a second. While something covers the map, the silence goes back
        // to zero each time and stays far below an interval of 60.
        if (!IsMapOnTop())
            accumulatedTime = 0;
    }
    SpeakAfterSilence(elapseSeconds);
}

bool MapDecorationBGPanel::IsMapOnTop() const
{
    const UIGroup* center = GameManager::UI().GetUIGroup(UIFormType::CenterUI);
    const UIForm* form = center ? center->CurrentUIForm() : nullptr;
    return (!form || form->UIFormName() == "MapTopPanelManager") && !GameManager::UI().IsHasFormInGroup("PopupUI");
}

void MapDecorationBGPanel::SpeakAfterSilence(float elapseSeconds)
{
    accumulatedTime = Pointer::Get().WentDown() ? 0 : accumulatedTime + elapseSeconds;
    if (accumulatedTime <= autoPlayDialogBubbleInterval)
        return;
    // The time is set back before the check for people, so an empty house is tried again after a
    // full interval and not in the next frame.
    accumulatedTime = 0;
    if (ctpdScriptInThisAreaList.empty())
        return;
    if (const Ref<ClickToPlayDialog>& speaker = Dice().Choose(ctpdScriptInThisAreaList))
        speaker->OnButtonClicked(true);
}
