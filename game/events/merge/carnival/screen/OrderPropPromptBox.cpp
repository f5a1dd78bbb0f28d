/*
 * Fills a box with the pictures of the whole line a prop belongs to, frames the prop's own rank
 * and pops the box up.
 */
#include "game/events/merge/carnival/screen/OrderPropPromptBox.h"

#include "engine/scene/SceneObject.h"
#include "game/events/merge/carnival/board/CarnivalStage.h"
#include "game/events/merge/period/MergeActivityBase.h"
#include "game/framework/AnviloExtension.h"

COMPONENT(OrderPropPromptBox)

void OrderPropPromptBox::Show(const MergeActivityBase& activity, int propId, Vec3 position)
{
    constexpr float Rest = 0.1f, Time = 0.15f;
    // Stops the tween of an earlier showing, which would go on scaling the body.
    Hide();
    // Both lists share the index, so curBg needs a frame for every entry of props.
    for (size_t i = 0; i < props.size(); ++i) {
        const int rank = static_cast<int>(i) + 1;
        props[i]->SetSprite(activity.PictureOf(CarnivalStage::PropOf(CarnivalStage::LineOf(propId), rank)));
        curBg[i]->SetActive(rank == CarnivalStage::RankOf(propId));
    }
    AnviloExtension::SetPositionX(*tip, position.x);
    body->SetScale(0);
    SetActive(true);
    Sequence().Wait(Rest).Append(body->ScaleTo(1.1f, Time)).Append(body->ScaleTo(1, Time)).OwnedBy(&body->ThisObject());
}

void OrderPropPromptBox::Hide()
{
    body->KillTweens();
    SetActive(false);
}
