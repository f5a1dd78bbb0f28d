#pragma once

#include "game/progression/objectives/ObjectiveChest.h"
#include "game/progression/objectives/ObjectiveRow.h"

// A goal whose prize waits in a chest. The whole row is its button. Those of today open on the panel after a level, and
// here only the big ones do.
class NewObjectiveColumn : public ObjectiveRow {
public:
    void Show(const Content& newContent) override;
    bool CanBeClaimed() const override { return Shown().isAllTime && ObjectiveRow::CanBeClaimed(); }
    Routine ShowClaim(Borrower& form) override;

    void FillTo(int progress); // the chest swells when that reaches the goal
    ObjectiveChest& Chest() const { return *m_Chest; }

private:
    Ref<ObjectiveChest> m_Chest;
    OptionalRef<SceneObject> m_FullEffect;

    FIELDS(NewObjectiveColumn, ObjectiveRow, m_Chest, m_FullEffect)
};
