#pragma once

#include "game/events/merge/screen/NewPropMergedBoard.h"
#include "game/ui/widgets/TextPromptBox.h"

// Another present has come, and it gives the writer away a little more: a hedgehog comes from the right and says how.
class MergeNewGiftBoard_Valentine : public NewPropMergedBoard {
public:
    void Present(const std::string& picture, int rank);
    void Hide() override;

protected:
    void WhenCreated() override { posX = m_NPCTran->Position().x; }

private:
    static constexpr float Outside = 900, Time = 0.2f;

    Ref<Image> m_BlackBg;
    Ref<SceneObject> m_NPCTran;
    Ref<TextPromptBox> m_TextPromptBox;
    float posX = 0; // where he stands

    FIELDS(MergeNewGiftBoard_Valentine, NewPropMergedBoard, m_BlackBg, m_NPCTran, m_TextPromptBox)
};
