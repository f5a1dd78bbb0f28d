#include "game/flow/ProcedureMapPreload.h"

#include "game/data/OpeningStory.h"
#include "game/data/PlayerDataComponent.h"
#include "game/flow/ProcedureMap.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/ProcedureComponent.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/resources/DownloadComponent.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/screens/SplashLoadingMenuManager.h"

#include <algorithm>

REGISTER_CLASS(ProcedureComponent::Procedures, 40, ProcedureMapPreload)

namespace {

constexpr const char* Home = "MapDecorationBGPanel";
constexpr const char* Map = "MapTopPanelManager";
constexpr const char* StandIn = "MapStandIn";
constexpr int TriesForMap = 3;
constexpr float Longest = 20; // seconds, on a slow phone; what fails is known at once

} // namespace

void ProcedureMapPreload::OnEnter(ProcedureFsm& fsm)
{
    constexpr float DownloadsBegin = 5; // seconds
    ProcedureBase::OnEnter(fsm);
    GameManager::Process().UnregisterAll();
    tasks.Begin();
    tries = 0;
    if (OpeningStory::IsToldAt(GameManager::PlayerData().NowLevel()))
        PrepareStory();
    else
        PrepareMap();
    GameManager::Task().AddDelayTriggerTask(DownloadsBegin,
                                            [] { GameManager::Download().EnqueueMapBackgroundDownloads(); });
}

void ProcedureMapPreload::PrepareMap()
{
    ++tries;
    PrepareForms({Home, Map}, Longest);
}

void ProcedureMapPreload::PrepareStory()
{
    // Until the camera answers, wantedForms stays empty, and OnUpdate takes that as the sign to
    // count this time down.
    untilMap = Longest;
    // Late means that the player has gone on, or that the wait ran out and the map was asked for
    // instead. A camera that comes then is destroyed, and a failure starts nothing more.
    const auto isLate = [this, now = visit] { return now != visit || !wantedForms.empty(); };
    GameManager::Resource().InstantiateAsync(
        "BlurCameraSystem", GameManager::UI().Parent(),
        [this, isLate](SceneObject& camera) { isLate() ? camera.Destroy() : PrepareForms({"BlurBgPanel"}, Longest); },
        [this, isLate](LoadResourceStatus, const std::string& message) {
            Log::Error("BlurCameraSystem cannot be loaded: " + message);
            if (!isLate())
                PrepareMap();
        });
}

void ProcedureMapPreload::PrepareForms(std::vector<std::string> names, float longest)
{
    wantedForms = std::move(names);
    // Only forms that are not there yet are asked for, so a new try keeps what an earlier one
    // brought. The step ends when all requests have answered, well or badly, or when its time is
    // up.
    tasks.Add(
        "Map",
        [this] {
            for (const std::string& name : wantedForms)
                if (!HasForm(name))
                    Prepare(name);
        },
        [this] { return preloadCount < 1; }, longest);
}

void ProcedureMapPreload::Prepare(const std::string& name)
{
    ++preloadCount;
    GameManager::UI().OnInitUIForm(
        name,
        [this, now = visit](UIForm& form) {
            if (now != visit)
                return;
            recordUIForms.emplace_back(&form);
            --preloadCount;
        },
        [this, now = visit] {
            if (now == visit)
                --preloadCount;
        });
}

bool ProcedureMapPreload::HasForm(const std::string& name) const
{
    // A recorded reference may have become empty since; such a form counts as missing and is asked
    // for again.
    return std::ranges::any_of(recordUIForms,
                               [&name](const Ref<UIForm>& form) { return form && form->UIFormName() == name; });
}

void ProcedureMapPreload::OnUpdate(ProcedureFsm& fsm, float elapseSeconds, float realElapseSeconds)
{
    tasks.Update(elapseSeconds, realElapseSeconds);
    if (!tasks.IsFinished())
        return;
    if (wantedForms.empty()) { // the story's camera has not come yet
        if ((untilMap -= realElapseSeconds) <= 0)
            PrepareMap();
        return;
    }
    if (!IsEnoughThere())
        return TryAgain();
    if (!IsSplashOver())
        return;
    ShowMap();
    ChangeState<ProcedureMap>(fsm);
}

// In the end the map does without its picture, but never without a way into the next level.
bool ProcedureMapPreload::IsEnoughThere() const
{
    return std::ranges::all_of(wantedForms, [this](const std::string& name) { return HasForm(name); }) ||
           (tries >= TriesForMap && HasForm(Map));
}

void ProcedureMapPreload::TryAgain()
{
    constexpr float Pause = 0.3f; // seconds; what was in the way may have gone then
    // The condition never holds, so this step lasts its full 0.3 seconds. It is added before the
    // next load to come ahead of it.
    tasks.Add(
        "Pause", [] {}, [] { return false; }, Pause);
    if (tries < TriesForMap)
        PrepareMap();
    else
        PrepareForms({StandIn}, 5);
}

// Asked on each update once the forms are there, until the slider has run to its end. Coming from
// a level there is no splash shown, and nothing to wait for.
bool ProcedureMapPreload::IsSplashOver() const
{
    auto* splash = GameManager::UI().GetUIForm<SplashLoadingMenuManager>();
    if (!splash || !GameManager::UI().IsShown("SplashLoadingMenuManager"))
        return true;
    splash->MarkLoadingComplete();
    return splash->CheckSliderAnimComplete();
}

void ProcedureMapPreload::ShowMap()
{
    std::vector<UIForm*> forms;
    for (const Ref<UIForm>& form : recordUIForms)
        if (form && !(form->UIFormName() == StandIn && HasForm(Map))) // which came after all
            forms.push_back(&*form);
    // The prepared forms are spared here and shown right after, so the old screen goes and the new
    // one comes in the same call.
    GameManager::UI().HideAllUIForm(forms);
    for (UIForm* form : forms)
        GameManager::UI().OnlyShowUI(form);
    if (HasForm(Map) && !HasForm(Home))
        GameManager::UI().ShowUIForm(Home); // as soon as it is there
}

void ProcedureMapPreload::OnLeave(ProcedureFsm& fsm, bool isShutdown)
{
    tasks.End();
    recordUIForms.clear();
    wantedForms.clear();
    // Requests may still be under way, but the raised visit number keeps their answers from
    // counting this below zero.
    preloadCount = 0;
    ++visit;
    ProcedureBase::OnLeave(fsm, isShutdown);
}
