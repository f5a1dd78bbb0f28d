#pragma once

#include "engine/text/Text.h"
#include "game/progression/objectives/ObjectiveRow.h"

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
