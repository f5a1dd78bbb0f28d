/*
 * Shows one leaf of the climb and moves it: its look, the stalk leading up to it, its flowers and
 * its chest. Show stores the leaf and the target below it, and the other methods work from these,
 * so it has to come first. Grow then lets the stalk rise and sets off Blossom on the way, and
 * TakePrize changes the row to its emptied state. The look is a string of words handed to
 * ApplyLook, which steps put together in their own way.
 */
#include "game/events/progress/beanstalk/ClimbRow.h"

#include "engine/core/Format.h"
#include "engine/scene/LayoutLook.h"
#include "game/events/progress/beanstalk/ClimbBeanstalkModel.h"
#include "game/framework/sound/SoundExtension.h"

#include <algorithm>

COMPONENT(ClimbRow)
COMPONENT(ClimbStep)

namespace {

constexpr float InBloom = 0.65f; // of the way up to the leaf

} // namespace

void ClimbRow::Show(const ClimbBeanstalkTaskDatas& newLeaf, int newBelow, int count, bool isTaken)
{
    // Stored before all else, because LookOf, PartOf and ShowChest read them.
    leaf = newLeaf;
    below = newBelow;
    ApplyLook(*this, LookOf(isTaken));
    stageText->SetNumber(leaf.TargetNum);
    if (fill)
        fill->SetValue(PartOf(count));
    // The tip belongs to the row the player is in: with 5 below and a target of 15, it shows from
    // 5 to 14 roses.
    SetTipActive(count >= below && count < leaf.TargetNum);
    if (flowerArray)
        flowerArray->SetActive(PartOf(count) >= InBloom);
    // The offsets for leaves 1 to 5 are 2, 4, 1, 3 and 0, so neighbours differ.
    if (lightRigform) // each flickers at its own time
        lightRigform->SetClipTime(static_cast<float>(leaf.Index * 7 % 5));
    const std::vector<ItemData> rewards = leaf.Rewards();
    if (itemSlot && !rewards.empty())
        itemSlot->OnInit(rewards.front().type, rewards.front().num);
    ShowChest(isTaken);
}

void ClimbRow::SetTipActive(bool isActive)
{
    if (handleAnim)
        handleAnim->SetActive(isActive);
}

void ClimbRow::ShowChest(bool isTaken)
{
    if (leaf.ChestType == 0)
        return;
    const ClimbDress& dress = ClimbBeanstalkModel::Now().Dress();
    const bool loops = !dress.countsSteps || leaf.ChestType < 4; // the largest on a step moves only once
    chestRigform->SetClip(Format(isTaken ? dress.chestTaken : dress.chestAtRest, leaf.ChestType), loops);
}

// They stand on the left and on the right in turn.
std::string ClimbRow::LookOf(bool isTaken) const
{
    const std::string side = leaf.Index % 2 == 0 ? "left" : "right";
    return side + (leaf.Index == 1 ? " first" : "") + (isTaken ? " done" : leaf.ChestType > 0 ? " chest" : "");
}

// Every other step has something to look at.
std::string ClimbStep::Side() const
{
    const int number = Leaf().Index;
    if (isDestination)
        return "middle";
    // Odd steps are left; of the even ones 2 and 6 give right two, 4 and 8 right four.
    return number % 2 != 0 ? "left" : number % 4 == 0 ? "right four" : "right two";
}

std::string ClimbStep::LookOf(bool isTaken) const
{
    std::string look = Side();
    if (Leaf().ChestType > 0)
        look += isTaken ? " taken" : " chest";
    return isTaken ? look + " done" : look;
}

void ClimbStep::Light()
{
    // Asking for the look of a step not taken keeps the chest full while the step is lit: left
    // chest done, not left taken done.
    ApplyLook(*this, LookOf(false) + " done");
}

std::string ClimbRow::ChestKind() const
{
    return Format(ClimbBeanstalkModel::Now().Dress().chest, leaf.ChestType);
}

float ClimbRow::PartOf(int count) const
{
    // With 5 below and a target of 15, 12 roses give 0.7. The divisor is at least 1, so equal
    // targets don't divide by zero, and counts outside the row end at 0 or 1.
    return std::clamp(static_cast<float>(count - below) / static_cast<float>(std::max(1, leaf.TargetNum - below)), 0.0f,
                      1.0f);
}

void ClimbRow::Grow(int count, float seconds)
{
    // Flowers open when the stalk passes the mark: from 0.2 to 0.8 in one second, that is after
    // 0.75 seconds. This holds only while the fill below moves linearly. A row without fill starts
    // at 1 and never blossoms here.
    if (const float from = fill ? fill->Value() : 1, to = PartOf(count); from < InBloom && to >= InBloom)
        After(seconds * (InBloom - from) / (to - from), [this] { Blossom(); });
    if (fill)
        fill->ValueTo(PartOf(count), seconds).Ease(Ease::Linear);
    if (!handleAnim)
        return;
    handleAnim->SetActive(count < leaf.TargetNum);
    handleAnim->SetClip("active", true);
    After(seconds, [this] { handleAnim->PlayThenLoop("stop", "idle"); });
}

// One flower after the other, when the stalk has come as far.
void ClimbRow::Blossom()
{
    constexpr float Apart = 0.1f, Opening = 0.3f;
    flowerArray->SetActive(true);
    float delay = 0;
    for (SceneObject* flower : flowerArray->Children()) {
        flower->SetScale(0);
        Sequence()
            .Wait(delay)
            .Append(flower->ScaleTo(1.5f, Opening).Ease(Ease::InCubic))
            .Append(flower->ScaleTo(1, 0.1f))
            .OwnedBy(flower);
        delay += Apart;
    }
    // With five flowers the delay ends at 0.5, so the effect plays at 0.8 seconds, just when the
    // last one, begun at 0.4, has settled.
    After(delay + Opening, [this] { flowerEffect->Play(); });
}

void ClimbRow::TakePrize()
{
    SoundExtension::PlayAudio("SFX_DecorationObjectFinished");
    ApplyLook(*this, LookOf(true));
    // Comes after ApplyLook, so that this has the last word on whether the chest shows.
    SetChestActive(leaf.ChestType > 0 && !itemSlot); // on a step it stays, empty
    ShowChest(true);
}

void ClimbRow::LeaveSight(float delay)
{
    constexpr float Away = 1000;
    // The branch leaves on the side where it stands; one exactly in the middle goes right.
    const float side = Branch->Position().x < 0 ? -Away : Away;
    Branch->MoveXTo(side, 0.6f).Delay(delay).Ease(Ease::InQuart);
}
