/*
 * Shows one line of talk in a bubble at a person's place on the map, then lets it shrink away by
 * itself. ShowTalk puts the tail at the place, within the space between the side columns, then
 * turns the bubble, writes the words and shifts the body towards the middle. That order matters,
 * because the shift depends on both the final place and the size that the words give the body.
 */
#include "game/meta/decoration/area/DecorationBGDialogBubble.h"

#include "engine/ui/LayoutGroup.h"
#include "engine/ui/TextFit.h"
#include "game/framework/sound/SoundExtension.h"

#include <algorithm>

COMPONENT(DecorationBGDialogBubble)

namespace {

constexpr float ButtonsBegin = 360; // from the middle of the map: events have a column on each side

} // namespace

void DecorationBGDialogBubble::ShowTalk(const IdleDialogueData& dialogueData, const DialogBubblePlace& place)
{
    if (!dialogueData.SoundEffect.empty())
        SoundExtension::PlayAudio(dialogueData.SoundEffect);
    ShowTalk(dialogueData.Dialogue, place);
}

void DecorationBGDialogBubble::ShowTalk(const std::string& term, const DialogBubblePlace& place)
{
    constexpr float ReadingTime = 2.5f;
    if (!place.dialogBubblePosRef)
        return;
    SetActive(true);
    SetWorldPosition(place.dialogBubblePosRef->WorldPosition());
    StandBetweenButtons();
    Face(place);
    Write(term);
    LeanInwards(place.dialogFaceLeft);

    scaleRoot->KillTweens(); // those of the line before
    scaleRoot->SetScale(0);
    // A negative width mirrors the whole bubble for those who face the other way.
    scaleRoot->ScaleTo({place.dialogFaceLeft ? 1.0f : -1.0f, 1, 1}, 0.5f).Ease(Ease::OutQuart);
    scaleRoot->ScaleTo(0, 0.4f).Ease(Ease::InQuart).Delay(ReadingTime);
}

void DecorationBGDialogBubble::Hide()
{
    scaleRoot->KillTweens();
    SetActive(false);
}

// A mirrored bubble turns its words back, so that they read as usual.
void DecorationBGDialogBubble::Face(const DialogBubblePlace& place)
{
    const Vec3 side(place.dialogFaceLeft ? 1 : -1, 1, 1);
    talkText->SetScale(side);
    bg->SetPivot({0.5f, place.useEdgeUp ? 1.0f : 0.0f});
    // Just one of the three edges is shown, and useEdgeUp wins over useTriangleEdge.
    edgeUp->SetActive(place.useEdgeUp);
    edge->SetActive(!place.useEdgeUp && !place.useTriangleEdge);
    triangleEdge->SetActive(!place.useEdgeUp && place.useTriangleEdge);
}

// The body is as large as the words need, up to the width from which they wrap.
void DecorationBGDialogBubble::Write(const std::string& term)
{
    talkText->SetTerm(term);
    // The text is fitted first, since the body is then laid out around it.
    if (auto* fit = talkText->Get<TextFit>())
        fit->Fit();
    if (auto* group = bg->Get<LayoutGroup>())
        group->RebuildNow();
}

void DecorationBGDialogBubble::StandBetweenButtons()
{
    // The tail stays within 315 on either side: a person at 400 gets it at 315.
    constexpr float LeastBesideTail = 45, Outermost = ButtonsBegin - LeastBesideTail;
    Vec3 position = LocalPosition();
    position.x = std::clamp(position.x, -Outermost, Outermost);
    SetLocalPosition(position);
}

void DecorationBGDialogBubble::LeanInwards(bool facesLeft)
{
    constexpr float UsualBesideTail = 100;
    const float x = LocalPosition().x;
    const float besideTail = std::min(UsualBesideTail, ButtonsBegin - std::abs(x));
    // At 315 only 45 are left beside the tail. A body 300 wide reaches 150 from its middle, so it
    // shifts by 105 and ends exactly at 360. The shift is never larger than the tail's distance
    // from the middle of the map.
    const float lean = std::clamp(bg->Size().x / 2 - besideTail, 0.0f, std::abs(x));
    Vec3 position = bg->LocalPosition();
    // In a mirrored bubble a positive shift goes left, so the sign depends on both the side of the
    // map and the facing.
    position.x = (x < 0) == facesLeft ? lean : -lean;
    bg->SetLocalPosition(position);
}
