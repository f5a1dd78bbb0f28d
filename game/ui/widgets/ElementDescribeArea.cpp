/*
 * Fills in a list of descriptions after a frame's end: whether each is locked, where its text lies
 * and which level opens it.
 */
#include "game/ui/widgets/ElementDescribeArea.h"

#include "engine/scene/SceneObject.h"
#include "game/framework/PlayerSettings.h"
#include "game/framework/language/LocalizedText.h"

COMPONENT(ElementDescribeArea)

Routine ElementDescribeArea::Describe(std::vector<Ref<ElementDescribeArea>> areas, std::vector<int> levels)
{
    co_await EndOfFrame(); // the texts are laid out
    const int nowLevel = PlayerSettings::NowLevel();
    // Entries without a partner in the other list are left out.
    for (size_t i = 0; i < std::min(areas.size(), levels.size()); ++i) {
        // A level of 10 is locked at 9 and open at 10.
        areas[i]->SetLockState(nowLevel < levels[i]);
        areas[i]->SetTextPosition();
        areas[i]->SetLevelText(levels[i]);
    }
}

void ElementDescribeArea::SetLockState(bool isLock)
{
    lockText->SetActive(isLock);
    if (!isLock) // the name has the whole line, which languages from right to left begin at its other end
        titleText->SetSize({describeText->Size().x, titleText->Size().y});
}

void ElementDescribeArea::SetLevelText(int num)
{
    lockText->Get<LocalizedText>()->SetParameterValue("LevelNum", std::to_string(num));
}

void ElementDescribeArea::SetTextPosition()
{
    // Indexed by the number of lines: two give -17, three give 0. With more than three the text
    // stays where it is.
    static constexpr float Heights[] = {-34, -34, -17, 0};
    if (const int lines = describeText->LineCount(); lines <= 3)
        textObject->SetLocalPosition(Vec3(textObject->LocalPosition().x, Heights[lines]));
}
