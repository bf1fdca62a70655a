/*
 * Covers helpers that work apart from each other: encryption of text, asynchronous copies of
 * templates, a fallback for failed tasks, and a component that swaps scenes. Copies and scene
 * changes go forward only while the main loop is stepped, so those tests create a loop first.
 */
#include <gtest/gtest.h>

#include "Common/Utilities/AsyncUtilities.h"
#include "Common/Utilities/EncryptionUtilities.h"
#include "Common/Utilities/SceneLoader.h"
#include "Engine/Scenes/ComponentTypes.h"
#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Common {
namespace {

using namespace Engine;
using EncryptionUtilities::DecryptData;
using EncryptionUtilities::EncryptData;

TEST(Encryption, FollowsTheStandard) {
    const std::string key("\x2b\x7e\x15\x16\x28\xae\xd2\xa6\xab\xf7\x15\x88\x09\xcf\x4f\x3c", 16);
    const std::string text("\x6b\xc1\xbe\xe2\x2e\x40\x9f\x96\xe9\x3d\x7e\x11\x73\x93\x17\x2a", 16);
    EXPECT_TRUE(EncryptData(text, key).starts_with("Otd7tA16NmConsrzJGbv"));  // the published example
    // An empty text still fills one block of 16 bytes with padding, and Base64 makes 24 characters
    // of that.
    EXPECT_EQ(EncryptData("").size(), 24u);
    // 47 and 48 lie on both sides of a block's end: the first has room for one byte of padding,
    // the second needs another block.
    for (const auto& each : {std::string(), std::string("Grüße, 積荷"), std::string(47, 'x'), std::string(48, 'x')}) {
        EXPECT_EQ(DecryptData(EncryptData(each)), each);
    }
}

TEST(Encryption, RefusesWhatItCannotRead) {
    const auto text = EncryptData("parcels", "a key of 16 bytes");
    // "parcels" fits into one block and so gives 24 characters; cutting it to 23 spoils the
    // Base64.
    for (const auto& [wrong, key] : {std::pair<std::string, std::string>{text, "another key of 16"}, {"not Base64!!", "a key of 16 bytes"},
                                     {text.substr(0, 23), "a key of 16 bytes"}, {"", "a key of 16 bytes"}}) {
        EXPECT_THROW(DecryptData(wrong, key), std::runtime_error) << wrong;
    }
    EXPECT_THROW(EncryptData("x", "short"), std::invalid_argument);
}

TEST(AsyncUtilities, MakesCopiesWhileFramesGoOn) {
    MainLoop loop;
    ComponentTypes::Get().Add<AsyncInstantiateChecker>();
    const Asset<Template> source("scenes/Empty");
    const auto copy = AsyncUtilities::InstantiateAsync<SceneLoader>(source);
    CancellationSource cancel;
    const auto cancelled = AsyncUtilities::InstantiateAsync<SceneLoader>(source, {}, cancel.Token());
    loop.Step(0.01f);
    EXPECT_FALSE(copy.IsDone());
    // Comes after one step, while the copies are still being made.
    cancel.Cancel();
    loop.Run(0.1f);
    EXPECT_FALSE(copy.GetResult());  // the copy has no such component
    EXPECT_TRUE(cancelled.HasFailed());
    // One root for two requests: the cancelled one left nothing in the scene.
    EXPECT_EQ(loop.scenes.Active().Roots().size(), 1u);
}

TEST(SafeFetch, FallsBack) {
    LogCapture log;
    // The co_return is never reached, but it makes the lambda a coroutine. Without it, the
    // exception would leave fail() before SafeFetch is even called.
    const auto fail = []() -> Task<int> {
        throw std::runtime_error("offline");
        co_return 1;
    };
    EXPECT_EQ(AwaitableUtilities::SafeFetch(fail(), 7).GetResult(), 7);
    EXPECT_EQ(AwaitableUtilities::SafeFetch(Finished(3), 7).GetResult(), 3);
    EXPECT_TRUE(log.Has(LogLevel::Warning, "SafeFetch caught exception: offline"));
}

TEST(SceneLoader, ReplacesTheSceneAfterItsFrames) {
    MainLoop loop;
    loop.scenes.Create("Boot");
    // The name is set after the component was added, so the loader must not read it before the
    // frames run.
    SceneObject::Create("Loader").AddComponent<SceneLoader>().SceneName = "Empty";
    loop.Run(0.1f);
    ASSERT_EQ(loop.scenes.All().size(), 1u);
    EXPECT_EQ(loop.scenes.Active().Name(), "Empty");
    EXPECT_TRUE(loop.scenes.Active().IsLoaded());
}

}  // namespace
}  // namespace Larkspur::Common
