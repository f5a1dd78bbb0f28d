#include "engine/scene/Scene.h"
#include "game/tools/SheetState.h"
#include "tests/GameUnderTest.h"

namespace {

constexpr int Unfolded = 480, Folded = 640;

// A state of the game, and something there that has its place from others.
struct Stands {
    const char* state;
    const char* thing;
};

class Phone : public GameUnderTest {
public:
    Phone(const char* state, int height)
    {
        Fold(height);
        game.Start();
        const SheetState opened = SheetState::ReadAll("tests/sheets", state).front();
        Play(opened.way + opened.steps + "; wait 1");
    }

    void Fold(int height)
    {
        engine.window.Resize(270, height);
        Wait(0.5f);
    }

    float HeightOf(const char* thing) { return engine.scene.Find(thing)->WorldPosition().y; }

private:
    void TestBody() override {}
};

class FoldedPhoneTest : public testing::TestWithParam<Stands> {};

} // namespace

TEST_P(FoldedPhoneTest, shows_things_where_they_are_when_they_are_opened_there)
{
    const auto [state, thing] = GetParam();
    const float usual = Phone(state, Folded).HeightOf(thing);
    Phone phone(state, Unfolded);
    phone.Fold(Folded);
    EXPECT_NEAR(phone.HeightOf(thing), usual, 0.01f) << thing;
}

INSTANTIATE_TEST_SUITE_P(States, FoldedPhoneTest,
                         testing::Values(Stands{"guides/first thing", "finger"},
                                         Stands{"guides/first party stick", "marker"},
                                         Stands{"town/town first gift", "guideBoxObj"},
                                         Stands{"balloon/balloon race", "Handle"}, Stands{"cup/cup lost", "CurSelf"},
                                         Stands{"lava/lava explained", "guideTip"},
                                         Stands{"lava/lava step", "headIconArray"}));
