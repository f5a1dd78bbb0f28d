#include "game/ui/InterfaceLoadProfiler.h"

#include "game/framework/GameManager.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

namespace {

using Profiler = InterfaceLoadProfiler;

class InterfaceLoadProfilerTest : public GameUnderTest {
protected:
    InterfaceLoadProfilerTest()
    {
        Wait(0.1f);
        Profiler::Enabled = true;
    }
};

} // namespace

TEST_F(InterfaceLoadProfilerTest, sums_up_the_frames_the_player_saw)
{
    Profiler::Begin("a \"b\"");
    for (double frame : {10, 20, 40, 70, 120})
        Profiler::SampleFrame(frame);
    Profiler::CompensateSamplingOverhead(2); // off the last frame
    Profiler::End("a \"b\"", false);

    const Profiler::Record& record = Profiler::GetRecords().at(0);
    EXPECT_EQ(record.frameCount, 5);
    EXPECT_DOUBLE_EQ(record.avgFrameMs, 51.6);
    EXPECT_DOUBLE_EQ(record.peakFrameMs, 118);
    EXPECT_DOUBLE_EQ(record.p95FrameMs, 118);
    EXPECT_EQ(record.framesOver16Ms, 4);
    EXPECT_EQ(record.framesOver33Ms, 3);
    EXPECT_EQ(record.framesOver60Ms, 2);
    EXPECT_EQ(record.framesOver100Ms, 1);
    EXPECT_EQ(Profiler::ExportToJson(),
              R"({"records":[{"interfaceId":"a \"b\"","durationMs":0.00,"rawDurationMs":0.00,)"
              R"("samplingOverheadTotalMs":2.0000,"samplingOverheadAvgMs":2.0000,"samplingOverheadPeakMs":2.0000,)"
              R"("frameCount":5,"avgFrameMs":51.60,"peakFrameMs":118.00,"p95FrameMs":118.00,"framesOver16Ms":4,)"
              R"("framesOver33Ms":3,"framesOver60Ms":2,"framesOver100Ms":1,"platform":"Android","timestamp":")" +
                  record.timestamp + R"(","success":false,"frameSamplesMs":[10.00,20.00,40.00,70.00,118.00]}]})");
}

TEST_F(InterfaceLoadProfilerTest, measures_every_form_that_is_shown)
{
    GameManager::UI().ShowUIForm("LoadingMenu");
    ASSERT_TRUE(WaitUntil([] { return !Profiler::GetRecords().empty(); }));
    const Profiler::Record& record = Profiler::GetRecords().at(0);
    EXPECT_TRUE(record.success);
    EXPECT_GT(record.durationMs, 0);
    std::string stages;
    for (const Profiler::StageDuration& stage : record.stages)
        stages += stage.stageName + " ";
    EXPECT_EQ(stages, "ResourceLoading Initialization ShowPreparation UIGroupRefresh ActivationFrameWait ");

    const std::string file = Profiler::ExportToFile("");
    EXPECT_EQ(file, engine.options.dataFolder + "/InterfaceLoadProfiler.json");
    EXPECT_GT(std::filesystem::file_size(file), 100u);
    EXPECT_EQ(Profiler::ExportToFile("/no/such/folder/file"), "");

    Profiler::Enabled = false;
    GameManager::UI().ShowUIForm("WeakHintMenu");
    Wait(0.3f);
    EXPECT_EQ(Profiler::GetRecords().size(), 1u);
}
