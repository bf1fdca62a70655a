/*
 * Spreads the making of copies over several frames: all callers draw on one time budget, and
 * whoever finds it used up waits for a later frame.
 */
#include "Common/Utilities/AsyncUtilities.h"

#include <chrono>

#include "Engine/Scenes/MainLoop.h"

namespace Larkspur::Common {
namespace {

using namespace Engine;
using Milliseconds = std::chrono::duration<double, std::milli>;

/// What the copies of the present frame have cost so far.
struct CopyBudget {
    long frame = -1;
    double spent = 0;

    bool HasRoom() {
        constexpr double mostPerFrame = 4;
        if (frame != Time().FrameCount()) *this = {Time().FrameCount(), 0};
        // Asked before a copy is made, so the last one may overrun: at 3.9 ms spent, another still
        // starts, however long it takes.
        return spent < mostPerFrame;
    }
} copyBudget;

}  // namespace

Task<Ref<SceneObject>> AsyncUtilities::InstantiateCopy(Asset<Template> source, Ref<SceneObject> parent, CancellationToken cancellation,
                                                       std::function<void(SceneObject&)> prepare) {
    co_await WaitUntil([] { return copyBudget.HasRoom(); }, cancellation);
    const auto start = std::chrono::steady_clock::now();
    const Ref<SceneObject> copy = Instantiate(*source, parent.Get());
    if (prepare) prepare(*copy);
    copyBudget.spent += Milliseconds(std::chrono::steady_clock::now() - start).count();
    try {
        co_await NextFrame(cancellation);
    } catch (const Cancelled&) {
        // The caller never receives this copy, so nobody else would remove it. It may already be
        // gone by now, hence the test.
        if (copy) copy->Destroy();
        throw;
    }
    co_return copy;
}

}  // namespace Larkspur::Common
