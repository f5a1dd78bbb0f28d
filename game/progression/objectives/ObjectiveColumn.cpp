/*
 * Fills a goal's row with its prize, and shows either the claim button or the title in the same
 * row. ObjectivePanel awaits ShowClaim before it folds the row away.
 */
#include "engine/scene/LayoutLook.h"
#include "engine/text/Text.h"
#include "game/framework/AnviloExtension.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/progression/objectives/ObjectivePrize.h"
#include "game/progression/objectives/ObjectiveRow.h"
#include "game/rewards/slots/RewardTip.h"

// A row of the goals: one that shows its prize, and a button for it once it is reached.
class ObjectiveColumn : public ObjectiveRow {
public:
    void Show(const Content& newContent) override;
    Routine ShowClaim(Borrower& form) override;

private:
    Ref<SceneObject> m_RewardTitle; // until it is reached
    Ref<Image> m_RewardImage;
    Ref<Text> m_RewardText;

    FIELDS(ObjectiveColumn, ObjectiveRow, m_RewardTitle, m_RewardImage, m_RewardText)
};
COMPONENT(ObjectiveColumn)

void ObjectiveColumn::Show(const Content& newContent)
{
    ApplyLook(*this, newContent.IsReached() ? "reached" : "goal");
    ObjectiveRow::Show(newContent);
    const ItemData prize = ObjectivePrize::Of(*newContent.objective);
    // Button and title are never seen together. CanBeClaimed goes by the content shown, so the
    // base Show has to run before this.
    m_ClaimButton->SetActive(CanBeClaimed());
    m_RewardTitle->SetActive(!CanBeClaimed());
    m_RewardImage->SetSprite(AnviloUtility::GetItemSpriteKey(prize.type.Type()));
    AnviloExtension::SetItemText(*m_RewardText, prize.num, prize.type, true);
}

Routine ObjectiveColumn::ShowClaim(Borrower& form)
{
    // The prize rises from a point straight above or below the button, at the height of the
    // prize's picture.
    const Vec3 place{m_ClaimButton->WorldPosition().x, m_RewardImage->WorldPosition().y, 0};
    RewardTip::Show(form, "ObjectiveRewardGetTip", ObjectivePrize::Of(*Shown().objective), place);
    SoundExtension::PlayAudio(SoundType::SFX_DecorationObjectFinished);
    // Nothing is awaited here, so the row starts to fold while the prize is still in the air.
    co_return;
}
