/*
 * Keeps the shelf in step with the player's progress, but at its own pace. The count grown says
 * what is already shown, Reached what may be shown, and ShowGrowth closes the gap one plant at a
 * time. Initialize skips the show and sets everything at once. When the garden changes,
 * ShowUnlockNewStageAnim moves the goal, opens the locks up to it and hangs the key in its new
 * place.
 */
#include "game/events/merge/gate/screen/ProgressBoard_SecretRealmGate.h"

#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/gate/board/GardenChessboard.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/sound/SoundExtension.h"

COMPONENT(ProgressBoard_SecretRealmGate)

namespace {

int Reached()
{
    // Plants beyond this garden's goal do not count yet: with a stage of 9 and a goal of 7 this
    // gives 7.
    return std::min(MergeModel::Instance().Data.currentMaxMergeStage, GardenChessboard::GoalStage());
}

} // namespace

bool ProgressBoard_SecretRealmGate::IsFull() const
{
    // Compares what is shown, not what is reached, so it turns true only after the last plant has
    // grown on the shelf.
    return grown >= goal;
}

Vec3 ProgressBoard_SecretRealmGate::TakeKey()
{
    m_KeyHintSliderBox->SetActive(false);
    return m_KeyHintSliderBox->WorldPosition();
}

void ProgressBoard_SecretRealmGate::Initialize()
{
    // The count comes first because the looks and the key depend on it; scrolling comes last
    // because it needs the content's new width.
    grown = Reached();
    ShowStages();
    PlaceKey();
    m_ShineRigform->SetActive(false);
    ScrollTo(grown, 0);
}

void ProgressBoard_SecretRealmGate::Scroll(bool isToTheEnd)
{
    constexpr float Time = 0.3f;
    ScrollTo(isToTheEnd ? goal : grown, Time);
}

void ProgressBoard_SecretRealmGate::ShowStages()
{
    constexpr float Margin = 124;
    goal = GardenChessboard::GoalStage();
    m_StageText->SetNumber(GardenChessboard::BoardStage());
    SceneObject& content = m_ScrollRect->GetContent();
    for (int i = 0; i < static_cast<int>(m_ProgressStages.size()); ++i) {
        MergeProgressStage_SecretRealmGate& stage = *m_ProgressStages[static_cast<size_t>(i)];
        stage.SetActive(i <= goal);
        // With 1 grown and a goal of 3, plant 0 is grown, 1 and 2 wait, 3 is locked, and the rest
        // are switched off.
        stage.Show(i < grown ? "grown" : i < goal ? "waiting" : "locked");
        // The last plant that is shown, the locked one, settles the width, so nobody can scroll
        // past it.
        if (i <= goal)
            content.SetSize({stage.Position().x + Margin, content.Size().y});
    }
}

void ProgressBoard_SecretRealmGate::PlaceKey()
{
    // The key hangs on the last plant before the lock, so the goal must be at least 1.
    m_KeyHintSliderBoxRoot->SetParent(m_ProgressStages[static_cast<size_t>(goal - 1)].Get(), false);
    m_KeyHintSliderBoxRoot->SetPosition({});
    m_KeyHintSliderBox->SetActive(!IsFull() && GardenChessboard::BoardStage() < GardenChessboard::MaxBoardStage);
}

// Into the middle, so that its neighbours can be seen as well.
void ProgressBoard_SecretRealmGate::ScrollTo(int stage, float seconds)
{
    // A count can be one past the last plant, as when all have grown; then the last one is taken.
    const Placed& wanted = *m_ProgressStages[std::min(static_cast<size_t>(stage), m_ProgressStages.size() - 1)];
    const float window = m_ScrollRect->Size().x, hidden = m_ScrollRect->GetContent().Size().x - window;
    Vec2 position = m_ScrollRect->NormalizedPosition();
    // With a window of 1000 and a content of 1600, 600 are hidden; a plant at 800 gives (800 -
    // 500) / 600 = 0.5.
    position.x = std::clamp((wanted.Position().x - window / 2) / hidden, 0.0f, 1.0f);
    if (seconds > 0)
        m_ScrollRect->ScrollTo(position, seconds);
    else
        m_ScrollRect->SetNormalizedPosition(position);
}

void ProgressBoard_SecretRealmGate::Shine(const Placed& stage)
{
    m_ShineRigform->SetWorldPosition(stage.WorldPosition());
    m_ShineRigform->SetActive(true);
    m_ShineRigform->SetClip("01", false, {.onComplete = [this] { m_ShineRigform->SetActive(false); }});
    SoundExtension::PlayAudio(SoundType::SFX_Merge_Unlock_Process);
    AnviloUtility::PlayerVibrator(EVibatorType::Short);
}

Routine ProgressBoard_SecretRealmGate::ShowGrowth()
{
    constexpr float ScrollTime = 0.5f;
    // The limit is read anew each time, so a plant made during the show still gets its turn.
    while (grown < Reached()) {
        MergeProgressStage_SecretRealmGate& next = *m_ProgressStages[static_cast<size_t>(grown)];
        ScrollTo(grown, ScrollTime);
        co_await next.Grow();
        Shine(next);
        ++grown;
    }
}

Routine ProgressBoard_SecretRealmGate::ShowUnlockNewStageAnim()
{
    constexpr float ScrollTime = 0.3f, OpenTime = 1.2f;
    // ShowStages overwrites the goal, so the old one is kept: from 3 to 7, plants 3 to 6 open
    // their locks.
    const int before = goal;
    ShowStages();
    for (int i = before; i < goal; ++i)
        m_ProgressStages[static_cast<size_t>(i)]->ShowUnlockAnim();
    ScrollTo(goal, ScrollTime);
    SoundExtension::PlayAudio(SoundType::SFX_SpringSecret_Open_Node);
    co_await Seconds(OpenTime);
    // The key waits until the locks have had their time, and then pops up on the new last plant.
    PlaceKey();
    m_KeyHintSliderBox->Pop();
}
