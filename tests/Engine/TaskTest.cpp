/*
 * Runs coroutines of the type Task on a MainLoop that each test creates and steps by hand, then
 * checks what they did. Most of them append marks to a string, so one comparison shows both what
 * happened and in which order. Waits for frames and times go on when the loop is stepped, whereas
 * a completion or a cancelled token reaches its waiters at once. The string is declared before the
 * loop, because coroutines that end with the loop may still write to it.
 */
#include "Engine/Tasks/Task.h"

#include <gtest/gtest.h>

#include <thread>

#include "Engine/Basics/Log.h"
#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Engine {
namespace {

// Holds only a reference to the story, which must outlive the component. The '~' of the destructor
// shows whether a task was ended before or after its object.
struct Step : Component {
    explicit Step(std::string& story) : story(story) {}
    ~Step() override { story += '~'; }
    std::string& story;

    Task<int> Wait() {
        try {
            co_await Delay(100);
        } catch (const Cancelled&) {
            // Without the rethrow the coroutine would go on to co_return 1, and whoever awaits it
            // would take the cancelled wait for a success.
            story += 'c';
            throw;
        }
        co_return 1;
    }
    // The '!' is written only if the other task delivers a result; an error or a cancellation
    // leaves through co_await.
    Task<> WaitForOther(Task<int> other) {
        co_await other;
        story += '!';
    }
};

Task<int> Answer(int value) { co_return value; }
// The coroutine keeps the reference to the story but copies of step and mark, so the story must
// live until the wait has ended.
Task<> Record(std::string& story, LoopStep step, char mark) {
    co_await FrameWait(step, {}, {});
    story += mark;
}
// The text is taken by value because it is read after a wait, when a temporary made by the caller
// would be gone. The error arises in a later frame, not during the call.
Task<> Fail(std::string text) {
    co_await NextFrame();
    throw std::runtime_error(text);
}

TEST(Task, RunsToItsFirstRealWait) {
    std::string story;
    MainLoop loop;
    // A coroutine starts within the call and runs up to the first wait that is not yet over, which
    // is why "1" is there before any step.
    const auto run = [](std::string& story) -> Task<> {
        story += std::to_string(co_await Answer(1));  // finished: does not wait
        co_await NextFrame();
        story += '2';
    };
    const auto task = run(story);
    EXPECT_EQ(story, "1");
    loop.Step(0.01f);
    EXPECT_EQ(story, "12");
    EXPECT_TRUE(task.IsDone());
}

TEST(Task, WaitsEndAtTheirStepsAndClocks) {
    std::string story;
    MainLoop loop;
    // Started in the reverse of the expected order, so that "ule" can only come from the order of
    // the steps within a frame.
    Record(story, LoopStep::EndOfFrame, 'e').Forget();
    Record(story, LoopStep::LateUpdate, 'l').Forget();
    Record(story, LoopStep::Update, 'u').Forget();
    loop.Step(0.01f);
    EXPECT_EQ(story, "ule");

    const auto after = [&](double seconds, Clock clock, char mark) -> Task<> {
        co_await Delay(seconds, clock);
        story += mark;
    };
    story.clear();
    // At scale 0 the scaled clock stands still. The 0.1 s that follow are enough for the unscaled
    // wait of 0.05 s, but not for the real one of 0.5 s.
    loop.time.scale = 0;
    const auto scaled = after(0.05, Clock::Scaled, 's'), unscaled = after(0.05, Clock::Unscaled, 'u'), real = after(0.5, Clock::Real, 'r');
    loop.Run(0.1f);
    EXPECT_EQ(story, "u");
    loop.Step(0.5f);  // one slow frame: 0.1 s of the game, 0.5 s in reality
    EXPECT_EQ(story, "ur");
    loop.time.scale = 1;
    // Only now does the scaled wait make progress: it needs 0.05 s of these 0.1 s.
    loop.Run(0.1f);
    EXPECT_EQ(story, "urs");
}

TEST(Task, HandsItsResultOrErrorToEveryAwaiter) {
    MainLoop loop;
    Completion<std::string> source;
    std::string story;
    const auto listen = [](std::string& story, Task<std::string> task) -> Task<> { story += co_await task; };
    const auto one = listen(story, source.GetTask()), two = listen(story, source.GetTask());
    source.SetResult("a");
    // The first result stands. A second one neither replaces it nor wakes the listeners again, so
    // each adds a single "a".
    source.SetResult("b");
    EXPECT_EQ(story, "aa");

    LogCapture log;
    {
        const auto failing = Fail("broken");
        // Awaiting hands the error on to the outer task, where GetResult throws it. It therefore
        // does not go to the log.
        const auto waiting = [](Task<> task) -> Task<> { co_await task; }(failing);
        loop.Run(0.1f);
        EXPECT_THROW(waiting.GetResult(), std::runtime_error);
        EXPECT_EQ(log.Lines().size(), 0u);  // somebody knows
        // Nobody awaits a forgotten task, so the log is the only place where its error can appear.
        Fail("unseen").Forget();
        loop.Run(0.1f);
    }
    EXPECT_TRUE(log.Has(LogLevel::Error, "unseen"));
}

TEST(Task, ErrorsOfConditionsBelongToWhoeverWaits) {
    MainLoop loop;
    std::string story;
    const auto wait = [](std::function<bool()> condition) -> Task<> { co_await WaitUntil(condition); };
    // A condition that throws ends its own wait only; the other wait is still tested and finishes.
    // Likewise the first posted call fails without keeping the second from running.
    const auto failing = wait([]() -> bool { throw std::runtime_error("unknown"); });
    const auto other = wait([] { return true; });
    LogCapture log;
    PostToMainLoop([] { throw std::runtime_error("posted"); });
    PostToMainLoop([&] { story += "next"; });
    loop.Step(0.01f);
    EXPECT_THROW(failing.GetResult(), std::runtime_error);
    EXPECT_TRUE(other.IsDone());
    EXPECT_TRUE(log.Has(LogLevel::Error, "posted"));
    EXPECT_EQ(story, "next");
}

TEST(Task, WaitsNoLongerThanItsLimit) {
    const auto two = [](double seconds) -> Task<int> {
        co_await Delay(seconds);
        co_return 2;
    };
    // Declared outside the block so that the task can be asked after its loop is gone.
    std::optional<Task<int>> closed;
    {
        MainLoop loop;
        // The first needs 0.1 s of the 0.5 s allowed and gives 2; the second needs 1 s and is
        // given up at 0.5 s, within the 0.7 s run below.
        const auto quick = WithTimeout(two(0.1), 0.5), slow = WithTimeout(two(1), 0.5);
        closed = WithTimeout(two(9), 10);
        loop.Run(0.7f);
        EXPECT_EQ(quick.GetResult(), 2);
        EXPECT_THROW(slow.GetResult(), TimedOut);
    }
    EXPECT_THROW(closed->GetResult(), Cancelled);  // a game that closes has not timed out
}

TEST(Task, EndsWithItsObjectBeforeTheDestructor) {
    std::string story;
    LogCapture log;
    MainLoop loop;
    auto& first = SceneObject::Create("First").AddComponent<Step>(story);
    auto& second = SceneObject::Create("Second").AddComponent<Step>(story);
    const auto inner = first.Wait();
    // The outer task belongs to an object that stays alive, so it can fail only through the inner
    // one that it awaits.
    const auto outer = second.WaitForOther(inner);
    first.Object().Destroy();
    loop.Step(0.01f);
    // The wait is cancelled first and the object destroyed afterwards, so the coroutine could
    // still use its members in the catch block. There is no '!', as the outer task never got a
    // result.
    EXPECT_EQ(story, "c~");
    EXPECT_TRUE(outer.HasFailed());  // who awaits it is cancelled too
    EXPECT_EQ(log.Lines().size(), 0u);
}

TEST(Task, EndsWithTheMainLoop) {
    std::string story;
    {
        MainLoop loop;
        // The lambda is a temporary that is gone after this statement, so the story comes in as a
        // parameter; a capture would be read from a destroyed closure.
        [](std::string& story) -> Task<> {
            // The loop below has no end of its own, so 'g' appears only if the locals of the
            // suspended coroutine are destroyed with the main loop.
            struct Guard {
                std::string& story;
                ~Guard() { story += 'g'; }
            } guard{story};
            while (true) co_await NextFrame();
        }(story).Forget();
        loop.Run(0.1f);
    }
    EXPECT_EQ(story, "g");
}

TEST(Task, TokensCancelWaits) {
    std::string story;
    MainLoop loop;
    CancellationSource source;
    const auto wait = [&](CancellationToken token) -> Task<> {
        try {
            co_await Delay(10, token);
        } catch (const Cancelled&) {
            story += 'c';
        }
    };
    const auto one = wait(source.Token()), two = wait(source.Token());
    source.Cancel();
    // The token is cancelled already, so this wait ends inside the call and adds the third 'c'.
    const auto late = wait(source.Token());
    EXPECT_EQ(story, "ccc");
}

TEST(Task, CombinesTasks) {
    MainLoop loop;
    // Both answers are finished when they are combined, so the result is there without a step.
    EXPECT_EQ(WhenAll(Answer(1), Answer(2)).GetResult(), std::tuple(1, 2));
    // The result is the place of the winner, counted from 0: the second delay is the shorter one,
    // hence 1.
    const auto race = WhenAny(DelayTask(1), DelayTask(0.05));
    loop.Run(0.2f);
    EXPECT_EQ(race.GetResult(), 1u);
}

TEST(Task, WorkersReturnToTheMainLoop) {
    MainLoop loop;
    const auto here = std::this_thread::get_id();
    const auto task = [](std::thread::id here) -> Task<bool> {
        const auto there = co_await RunOnWorker([] { return std::this_thread::get_id(); });
        // The work ran on another thread, yet the code after co_await is back on the thread that
        // steps the loop.
        co_return there != here && std::this_thread::get_id() == here;
    }(here);
    const auto broken = RunOnWorker([]() -> int { throw std::runtime_error("no"); });
    // Workers need real time, so each try sleeps a millisecond and then steps the loop, which lets
    // the waiting coroutine go on. The limit of 1000 tries keeps a lost result from hanging the
    // test.
    for (int tries = 0; tries < 1000 && !(task.IsDone() && broken.IsDone()); ++tries) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        loop.Step(0.01f);
    }
    EXPECT_TRUE(task.GetResult());
    EXPECT_THROW(broken.GetResult(), std::runtime_error);
}

}  // namespace
}  // namespace Larkspur::Engine
