/*
 * Checks that references within a cloned object lead to the clone's own parts, while those to the
 * outside stay as they are.
 */
#include "tests/FrameRunner.h"

namespace {

class Card : public Component {
public:
    int worth = 1;
    Ref<SceneObject> picture;
    Ref<Card> next;
    std::vector<Ref<SceneObject>> corners;
    int timesCreated = 0;

protected:
    void WhenCreated() override { ++timesCreated; }

    // The count isn't listed here, and a clone begins with 0 whatever the original had.
    FIELDS(Card, Component, worth, picture, next, corners)
};

using CloneTest = FrameRunner;

} // namespace

TEST_F(CloneTest, a_clone_refers_to_its_own_parts_and_wakes_by_itself)
{
    Card& other = Add("other").Add<Card>();
    Card& card = Add("card").Add<Card>();
    card.worth = 7;
    card.picture = card.AddChild("picture");
    // One reference inward and one outward in the same list, so each has to be decided by itself.
    card.corners = {card.picture, other.ThisObject()};
    card.next = other;
    card.SetAnchors({0, 0}, {1, 1});
    // The clone is made asleep, so its creation hook waits for SetActive.
    card.SetActive(false);

    Card& clone = *card.Clone().Get<Card>();
    EXPECT_EQ(clone.worth, 7);
    EXPECT_EQ(clone.picture, clone.Find("picture"));
    EXPECT_EQ(clone.corners, (std::vector<Ref<SceneObject>>{clone.picture, other.ThisObject()}));
    EXPECT_EQ(clone.next, &other);
    EXPECT_EQ(clone.AnchorMax(), (Vec2{1, 1}));
    EXPECT_EQ(clone.timesCreated, 0);
    clone.SetActive(true);
    EXPECT_EQ(clone.timesCreated, 1);
}
