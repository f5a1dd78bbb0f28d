#include "engine/render/Group.h"
#include "game/guides/GamePlayGuide.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/ui/GameUIComponent.h"

// The very first level explains itself: a sign below the board says what to do until the first three is cleared, and a
// hand taps three of a kind until the player does.
class FirstLevelGuide : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnInit() override;
    void OnStart() override;
    void OnEvent(const LevelEvent& event, TotalItemData source) override;
    void OnCleared(const Clearing& clearing) override { ShowFirstLevelGuideText(false); }
    void OnRelease() override;

private:
    bool IsFirstLevel() const { return !Data().IsCalendarChallenge && Data().LevelNum == 1; }
    void ShowFirstLevelGuideText(bool isShow);

    Ref<SceneObject> firstGuideRootInstance;
    bool firstGuideHidePending = false; // it may not have arrived yet
};
LEVEL_PART(72, FirstLevelGuide)

namespace {

const Registration rackAnswers = GamePlayGuide::HasTileInRack.Answer(
    [] { return PlinketPanel::Current() && !PlinketPanel::Current()->Run().Rack().IsEmpty(); });

constexpr Vec2 RoomForSign{0, 160}; // the board stands higher by this, the sign lower

} // namespace

void FirstLevelGuide::OnInit()
{
    if (!IsFirstLevel())
        return;
    panel.CenterRectTrans->SetPosition(panel.CenterRectTrans->Position() + RoomForSign);
    ShowFirstLevelGuideText(true);
}

void FirstLevelGuide::OnRelease()
{
    if (IsFirstLevel())
        panel.CenterRectTrans->SetPosition(panel.CenterRectTrans->Position() - RoomForSign);
    if (firstGuideRootInstance)
        firstGuideRootInstance->Destroy();
}

void FirstLevelGuide::OnStart()
{
    if (!IsFirstLevel())
        return;
    PlinketPanel::RegisterShowThenEndProcess(this, ProcessType::ShowFirstFingeGuide, 10, [this](const Action& end) {
        end();
        GamePlayGuide::ShowFor(Run());
    });
}

void FirstLevelGuide::OnEvent(const LevelEvent& event, TotalItemData source)
{
    if (event.Type == LevelEventType::Taken && source == TotalItemData::None && IsFirstLevel() &&
        GameManager::UI().HasUIForm("GamePlayGuide"))
        GameManager::UI().HideUIForm("GamePlayGuide");
}

void FirstLevelGuide::ShowFirstLevelGuideText(bool isShow)
{
    firstGuideHidePending = !isShow;
    if (isShow) {
        panel.InstantiateAsync("FirstGuideRoot", panel.ParentRoot.Get(), [this](SceneObject& sign) {
            if (firstGuideHidePending)
                return sign.Destroy();
            firstGuideRootInstance = &sign;
            sign.SetAsFirstSibling();
            sign.SetPosition(-RoomForSign);
            sign.Get<Group>()->SetAlpha(0);
            sign.FadeTo(1, 0.2f);
        });
    } else if (SceneObject* sign = firstGuideRootInstance.Get()) {
        firstGuideRootInstance = nullptr;
        sign->KillTweens();
        sign->FadeTo(0, 0.15f).OnComplete([sign] { sign->Destroy(); });
    }
}
