#include "game/meta/map/MapTopPanelManager.h"

#include "engine/core/Clock.h"
#include "engine/motion/Puppet.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Pointer.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/settings/MapSettingMenuPanel.h"
#include "game/flow/GameToMapRewardInterrupt.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/Analytics.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/meta/map/PunchBar.h"
#include "game/rewards/FlyReceivers.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIGroup.h"

#include <algorithm>
#include <iterator>

FORM(MapTopPanelManager)

namespace {

// Where the groups come from.
constexpr Vec2 AboveScreen{0, 400}, RightOfScreen{300, 0}, LeftOfScreen{-300, 0}, BelowScreen{0, -800};

} // namespace

SceneObject* MapTopPanelManager::GetEntrance(const std::string& name) const
{
    SceneObject* left = Left_Root->Find(name);
    return left ? left : Right_Root->Find(name);
}

std::vector<MapEntrance*> MapTopPanelManager::Entrances() const
{
    std::vector<MapEntrance*> entrances = Left_Root->GetAllBelow<MapEntrance>(true);
    std::ranges::copy(Right_Root->GetAllBelow<MapEntrance>(true), std::back_inserter(entrances));
    return entrances;
}

// Only what is open is there at all: most events sleep most of the time.
void MapTopPanelManager::BringEntrances()
{
    for (const auto& [order, name, place] : MapEntrance::All) {
        bool isOpen = true;
        Guarded(name, [&] { isOpen = !place.isOpen || place.isOpen(); });
        SceneObject* entrance = GetEntrance(name);
        if (!isOpen && entrance)
            entrance->Destroy();
        if (!isOpen)
            continue;
        if (!entrance) {
            entrance = &Instantiate(name, place.side == MapEntrance::Left ? &*Left_Root : &*Right_Root);
            if (auto* form = entrance->Get<MapEntrance>())
                Adopt(*form);
        }
        entrance->SetAsLastSibling();
    }
}

void MapTopPanelManager::OnInit(const Value& userData)
{
    BringEntrances();
    SubscribeEvent(&MapTopPanelManager::CommonHandle);
    receiver = FlyReceivers::RegisterItemFlyReceiver(*this);
    snap = GameToMapRewardInterrupt::RegisterSnap("Entrances", WhileAlive(this, [this] { SnapEntrances(); }));
    levelBtn->Init();
    levelBtn->ShowRigform();
    BtnEvent();
    SettingRedPoint_Obj->SetActive(GameManager::PlayerData().IsShowSettingRedPoint());
}

void MapTopPanelManager::CommonHandle(const CommonEventArgs& e)
{
    if (e.Type == CommonEventType::RefreshUIBySyncData)
        levelBtn->ForceRefresh();
}

// --- Coming and going

void MapTopPanelManager::OnShowInit()
{
    TopTrans->SetPosition(AboveScreen);
    RightTrans->SetPosition(RightOfScreen);
    LeftTrans->SetPosition(LeftOfScreen);
    BottomTrans->SetPosition(BelowScreen);
    levelBtn->SetScale(0.4f);
}

void MapTopPanelManager::OnShow()
{
    FitColumns();
    for (const Ref<SceneObject>& group : {TopTrans, BottomTrans})
        group->MoveTo({}, 0.4f).Ease(Ease::OutBack);
    for (const Ref<SceneObject>& group : {LeftTrans, RightTrans})
        group->MoveTo({}, 0.3f).Delay(0.15f).Ease(Ease::OutBack);
    levelBtn->ScaleTo(1, 0.5f).Ease(Ease::OutBack);
    levelBtn->RefreshLevelDisplay();
    BtnEvent();
}

void MapTopPanelManager::OnHide()
{
    for (const Ref<SceneObject>& part : {TopTrans, BottomTrans, LeftTrans, RightTrans})
        part->KillTweens();
    levelBtn->KillTweens();
}

void MapTopPanelManager::OnRelease()
{
    receiver = {};
    snap = {};
    CenterMaskObj->SetActive(false);
    guideFingerObject = nullptr;
    lastInputTime = 0;
}

void MapTopPanelManager::OnUpdate(float, float)
{
    constexpr int FramesBetweenFits = 60;
    if (++frame % FramesBetweenFits == 0)
        FitColumns();
    ShowIdleFinger();
}

// With many events the columns get smaller, both alike.
void MapTopPanelManager::FitColumns()
{
    constexpr float HeightOfSix = 1750;
    const float room = Left_Root->Size().y / HeightOfSix;
    float scale = 1;
    for (const Ref<SceneObject>& column : {Left_Root, Right_Root}) {
        const auto shown =
            std::ranges::count_if(column->Children(), [](SceneObject* each) { return each->IsActive(); });
        if (shown > 6)
            scale = std::min(scale, 6 * room / static_cast<float>(shown));
    }
    Left_Root->SetScale(scale);
    Right_Root->SetScale(scale);
}

// --- Prizes that fly in

Vec3 MapTopPanelManager::GetItemTargetPos(const TotalItemData& type) const
{
    const SceneObject* town =
        type == TotalItemData::ChristmasHammer ? GetEntrance("ChristmasSmallTownEntrance") : nullptr;
    return town ? town->WorldPosition() : levelBtn->WorldPosition();
}

void MapTopPanelManager::OnFlyHit(const TotalItemData&)
{
    PunchBar(*levelBtn, nullptr);
}

void MapTopPanelManager::OnFlyEnd(const TotalItemData& type)
{
    if (type == TotalItemData::ChristmasHammer)
        return;
    OnFlyHit(type);
    levelBtn->PlayLevelBtnEffect();
    AnviloUtility::PlayerVibrator(EVibatorType::Short);
}

void MapTopPanelManager::SnapEntrances()
{
    for (MapEntrance* entrance : Entrances())
        if (entrance->IsActiveInTree())
            Guarded(entrance->Name(), [entrance] { entrance->SnapAfterInterrupt(); });
}

// --- Buttons

void MapTopPanelManager::BtnEvent()
{
    levelBtn->SetLevelBtnEvent([this] { StartLevel(); });
    Setting_Btn->OnInit([this] {
        GameManager::PlayerData().SetIsShowSettingRedPoint(false);
        SettingRedPoint_Obj->SetActive(false);
        GameManager::UI().ShowUIForm<MapSettingMenuPanel>();
    });
}

void MapTopPanelManager::StartLevel()
{
    Analytics::Record("Level_Start", {{"Level", GameManager::PlayerData().NowLevel()}});
    ProcedureUtil::ProcedureMapToGame();
}

void MapTopPanelManager::DelayActiveBtn()
{
    SetBtnActive(false);
    After(1, [this] { SetBtnActive(true); });
}

void MapTopPanelManager::SetBtnActive(bool isActive)
{
    Setting_Btn->SetInteractable(isActive);
    levelBtn->LevelBtn().SetInteractable(isActive);
    for (MapEntrance* entrance : Entrances())
        entrance->SetInteractable(isActive);
    CenterMaskObj->SetActive(!isActive && !GameToMapRewardInterrupt::AllowInterrupt);
}

// --- A finger shows new players where to go on

void MapTopPanelManager::ShowIdleFinger()
{
    constexpr int LastLevel = 5;
    constexpr double Patience = 5; // seconds
    if (GameManager::PlayerData().NowLevel() > LastLevel)
        return;
    const double now = Clock::Get().Time();
    const UIGroup* popups = GameManager::UI().GetUIGroup(UIFormType::PopupUI);
    const UIForm* popup = popups ? popups->CurrentUIForm() : nullptr;
    if (lastInputTime == 0 || Pointer::Get().IsDown() || (popup && popup->IsActiveInTree())) {
        lastInputTime = now;
        return HideFinger();
    }
    if (now - lastInputTime <= Patience || (guideFingerObject && guideFingerObject->IsActive()))
        return;
    if (!guideFingerObject) {
        guideFingerObject = InstantiateSync("SimpleGuideFinger", &*levelBtn);
        if (!guideFingerObject)
            return;
        guideFingerObject->SetLocalPosition({25, -50, 0});
    }
    guideFingerObject->SetActive(true);
    if (Puppet* finger = guideFingerObject->GetBelow<Puppet>())
        finger->SetClip("03", true);
}

void MapTopPanelManager::HideFinger()
{
    if (guideFingerObject)
        guideFingerObject->SetActive(false);
}
