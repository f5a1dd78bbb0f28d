/*
 * Checks the pools that lend out scene objects: how they reuse, preload, take back and finally let
 * go of them. Objects arrive some time after they are asked for, so the fixture's Spawn waits for
 * the callback before it returns. Whether an object was reused is told by its address, and whether
 * it still exists by a Ref, which turns false once the object is gone.
 */
#include "game/framework/GameManager.h"
#include "game/framework/pools/ObjectPoolComponent.h"
#include "tests/GameUnderTest.h"

#include <limits>

namespace {

class ObjectPoolTest : public GameUnderTest {
protected:
    ObjectPoolTest()
    {
        AddLayout("Spark", R"(<Object size="10 10"/>)");
        log.Said(); // of the start
    }

    // Runs the game until the callback has delivered the object; if the wait ends without it, the
    // result is null. The place (1, 2) and the turn of 30 are what the first test looks for
    // afterwards.
    SceneObject* Spawn(const std::string& pool = "Sparks")
    {
        SceneObject* target = nullptr;
        pools.Spawn<EffectObject>("Spark", pool, {1, 2}, 30, &parent,
                                  [&](EffectObject& spark) { target = spark.Target(); });
        WaitUntil([&] { return target; });
        return target;
    }

    ObjectPoolComponent& pools = GameManager::ObjectPool();
    SceneObject& parent = engine.scene.Root().AddChild("Parent");
};

} // namespace

TEST_F(ObjectPoolTest, uses_what_is_idle_before_it_makes_more)
{
    SceneObject* first = Spawn();
    SceneObject* second = Spawn();
    EXPECT_NE(first, second);

    pools.Unspawn("Sparks", *first);
    EXPECT_FALSE(first->IsActive());
    EXPECT_TRUE(first->IsBelow(pools));
    // Giving the same object back again only leaves a message. It does not get into the pool a
    // second time.
    pools.Unspawn("Sparks", *first);
    EXPECT_EQ(log.Said(), "object Spark is not in use\n");

    // With the parent turned by 10, the checks below show that place and turn are meant in the
    // world: the object still ends at 30, not 40.
    parent.SetRotation(10);
    EXPECT_EQ(Spawn(), first);
    EXPECT_EQ(first->Parent(), &parent);
    EXPECT_EQ(first->WorldPosition(), Vec3(1, 2));
    EXPECT_NEAR(first->WorldRotation(), 30, 0.01f);
}

TEST_F(ObjectPoolTest, lets_go_what_lay_idle_for_long)
{
    ObjectPool& pool = *pools.CreateObjectPool<EffectObject>("Sparks", 1, 1, 10);
    // A name that is taken returns the existing pool, whatever numbers come with it. Asked for
    // with another type of object, the same name gives null.
    EXPECT_EQ(pools.CreateObjectPool<EffectObject>("Sparks", 5, 5, 5), &pool);
    EXPECT_EQ(pools.GetObjectPool<TileItemObject>("Sparks"), nullptr);
    SceneObject* first = Spawn();
    SceneObject* second = Spawn();
    Spawn();
    pools.Unspawn("Sparks", *first);
    Wait(7);
    pools.Unspawn("Sparks", *second); // one too many, but none is old enough
    EXPECT_EQ(pool.Count(), 3);
    // By now the first object has been idle for about 16 seconds and the second for 9, on either
    // side of the 10 given above, so only the first goes. The third is in use and outlasts
    // ReleaseAllUnused as well.
    Wait(9); // it looks every five seconds
    EXPECT_EQ(pool.Count(), 2);
    pools.ReleaseAllUnused();
    EXPECT_EQ(pool.Count(), 1);

    constexpr float Never = std::numeric_limits<float>::infinity();
    // With infinity given, an idle object is still there after a minute.
    ObjectPool& lasting = *pools.CreateObjectPool<EffectObject>("Lasting", Never, 0, Never);
    pools.Unspawn("Lasting", *Spawn("Lasting"));
    Wait(60);
    EXPECT_EQ(lasting.Count(), 1);
}

TEST_F(ObjectPoolTest, lets_go_what_somebody_chooses_of_the_idle)
{
    ObjectPool& pool = *pools.CreateObjectPool<EffectObject>("Sparks", 12, 1, 12);
    const Ref<SceneObject> used = Spawn();
    const std::vector<Ref<SceneObject>> idle{Spawn(), Spawn()};
    for (const Ref<SceneObject>& spark : idle)
        pools.Unspawn("Sparks", *spark);
    // The function is offered only the idle objects, in the order they were given back, and
    // decides alone: it is told 2 but returns one, and only that one is destroyed.
    pool.Release([&](const std::vector<ObjectBase*>& candidates, int toReleaseCount, double) {
        EXPECT_EQ(candidates.size(), 2u);
        EXPECT_EQ(toReleaseCount, 2);
        return std::vector{candidates.back()};
    });
    EXPECT_TRUE(used && idle[0]);
    EXPECT_FALSE(idle[1]);
}

TEST_F(ObjectPoolTest, never_hands_out_what_went_with_its_parent)
{
    // Objects made ahead for a parent lie idle below it, not below the pool, so they can be
    // destroyed along with it behind the pool's back.
    pools.PreloadObjectPool<EffectObject>("Sparks", "Spark", &parent, 1);
    Wait(0.1f);
    EXPECT_EQ(parent.Children().size(), 1u);
    SceneObject& old = parent.Child(0);
    old.Destroy();
    EXPECT_NE(Spawn(), &old);
}

TEST_F(ObjectPoolTest, takes_back_after_a_time_only_what_it_gave_then)
{
    std::vector<Ref<SceneObject>> shown;
    auto show = [&] {
        // The count from before the call tells a new arrival from the earlier ones.
        size_t before = shown.size();
        pools.SpawnWithRecycle<EffectObject>("Spark", "Sparks", 1, {}, 0, &parent,
                                             [&](EffectObject& spark) { shown.push_back(spark.Target()); });
        EXPECT_TRUE(WaitUntil([&] { return shown.size() > before; }));
    };
    // The object is lent for 1 second at 0, given back at 0.6 and lent again at once. At 1.2 the
    // first time has run out, but it must not end the second loan, which lasts until about 1.6 and
    // is over at 1.8.
    show();
    Wait(0.6f);
    pools.Unspawn("Sparks", *shown[0]); // early
    show();
    EXPECT_EQ(shown.at(1), shown[0]);
    Wait(0.6f);
    EXPECT_TRUE(shown[0]->IsActive());
    Wait(0.6f);
    EXPECT_FALSE(shown[0]->IsActive());
}

TEST_F(ObjectPoolTest, makes_objects_ahead_one_after_another)
{
    int made = 0;
    pools.PreloadObjectPool<EffectObject>("Sparks", "Spark", nullptr, 0);
    EXPECT_EQ(log.Said(), "PreloadObjectPool: preloadNum = 0, 不会加载任何资源\n");
    EXPECT_FALSE(pools.HasObjectPool("Sparks"));

    pools.PreloadObjectPool<EffectObject>("Sparks", "Spark", &parent, 16, [&](SceneObject&) { ++made; });
    // The objects are not all made in one go, or the game would stall; after 0.2 seconds some of
    // the 16 are still to come.
    Wait(0.2f);
    EXPECT_LT(made, 16);
    EXPECT_TRUE(WaitUntil([&] { return made == 16; }));
    Wait(0.1f);
    EXPECT_EQ(pools.GetObjectPool<EffectObject>("Sparks")->CanReleaseCount(), 16);
    for (SceneObject* spark : parent.Children())
        EXPECT_FALSE(spark->IsActive());
}

TEST_F(ObjectPoolTest, a_pool_takes_its_objects_along)
{
    Ref<SceneObject> spark = Spawn();
    bool arrived = false;
    // This request is still open when the pool is destroyed. Its callback must not run later, nor
    // may an object turn up below the parent.
    pools.Spawn<EffectObject>("Spark", "Sparks", {}, 0, &parent, [&](EffectObject&) { arrived = true; });
    EXPECT_TRUE(pools.DestroyObjectPool("Sparks"));
    EXPECT_FALSE(spark);
    Wait(0.2f); // one was still on its way
    EXPECT_FALSE(arrived);
    EXPECT_TRUE(parent.Children().empty());

    SceneObject& homeless = parent.AddChild("Homeless");
    // The pool of that name is gone, yet the object does not stay behind below its parent.
    pools.Unspawn("Sparks", homeless);
    EXPECT_TRUE(parent.Children().empty());
}
