/*
 * Checks that a component is told once when it comes into view and once when it leaves, with no
 * frame drawn.
 */
#include "engine/render/ClipArea.h"
#include "engine/render/DrawList.h"
#include "tests/engine/render/DrawingTest.h"

class Witness : public Component {
public:
    std::vector<bool> told;

protected:
    void WhenSeen(bool isSeen) override { told.push_back(isSeen); }
    FIELDS(Witness, Component)
};

class VisibilityTest : public DrawingTest {};

TEST_F(VisibilityTest, components_hear_when_they_come_into_the_picture_and_leave_it)
{
    SceneObject& area = canvas->AddChild("area");
    area.SetSize({400, 400});
    area.Add<ClipArea>();
    SceneObject& object = area.AddChild("object");
    object.SetSize({100, 100});
    Witness& witness = object.Add<Witness>();
    // Takes the notes away as it returns them, so each answer holds only what is new.
    auto told = [&] {
        DrawList::Current().TellWhoIsSeen();
        return std::exchange(witness.told, {});
    };
    EXPECT_EQ(told(), std::vector<bool>{true});
    EXPECT_EQ(told(), std::vector<bool>{});
    object.SetPosition({300, 0}); // on the screen, but outside the clip area
    EXPECT_EQ(told(), std::vector<bool>{false});
    // Now it spans x 150 to 250 and the clip area ends at 200: being half inside is enough. At 300
    // it began at 250.
    object.SetPosition({200, 0});
    EXPECT_EQ(told(), std::vector<bool>{true});
    area.SetActive(false);
    EXPECT_EQ(told(), std::vector<bool>{false});
}
