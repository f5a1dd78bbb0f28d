#include "game/framework/GameManager.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

using GameTest = GameUnderTest;

TEST_F(GameTest, has_a_layer_for_every_type_of_form)
{
    Wait(0.1f);
    for (UIFormType type : AllOf<UIFormType>())
        EXPECT_EQ(GameManager::UI().GetUIGroup(type) == nullptr, type == UIFormType::None) << ToText(type);
}
