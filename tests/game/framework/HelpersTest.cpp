#include "game/framework/AnviloUtility.h"
#include "game/framework/GameEventMessage.h"
#include "tests/game/framework/FrameworkTest.h"

using HelpersTest = FrameworkTest;

TEST_F(HelpersTest, what_others_gave_us_is_called_safely)
{
    int sum = 0;
    EXPECT_TRUE(AnviloUtility::InvokeSafely(ActionOf<int, int>([&](int a, int b) { sum = a + b; }), 1, 2));
    EXPECT_EQ(sum, 3);
    EXPECT_TRUE(AnviloUtility::InvokeSafely(Action()));
    EXPECT_FALSE(AnviloUtility::InvokeSafely([] { throw std::runtime_error("meant to be thrown"); }));
    EXPECT_FALSE(AnviloUtility::InvokeSafely([] { throw 1; }));
    EXPECT_EQ(log.Said(), "meant to be thrown\nsomething was thrown that is no exception\n");
}

TEST_F(HelpersTest, a_fatal_message_stops_whoever_says_it)
{
    EXPECT_THROW(Log::Fatal("no {0}"), std::runtime_error);
    Log::Error("{0}-{1}", 1, 2);
    EXPECT_EQ(log.Said(), "1-2\n");
    LogWitness all(LogLevel::Debug);
    Log::Debug("quiet");
    EXPECT_EQ(all.Said(), "<color=#888888>quiet</color>\n");
    Log::SetLogHelper(nullptr);
    EXPECT_NO_THROW(Log::Fatal("nobody listens"));
}

TEST_F(HelpersTest, a_message_carries_its_arguments_once)
{
    GameEventMessage* message = GameEventMessage::Create({1, "two"});
    message->AddArgs(3.0);
    EXPECT_EQ(message->Items().size(), 3u);
    EXPECT_EQ(message->Items()[1].As<std::string>(), "two");
    ReferencePool::Release(message);
    EXPECT_TRUE(message->Items().empty());
}
