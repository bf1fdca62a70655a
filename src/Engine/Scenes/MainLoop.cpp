/*
 * Drives the game frame by frame and gives systems, components, posted functions and waiting tasks
 * their turns. A component enters the schedule as a new one, is started once, and from then on
 * stands in the lists that its wishes name. Callbacks may add or remove work while a list is being
 * walked, so each queue is either walked by index or taken out whole before its entries run. What
 * ends during a frame is gathered and freed at the end of Step.
 */
#include "Engine/Scenes/MainLoop.h"

#include <algorithm>
#include <chrono>
#include <mutex>
#include <stdexcept>
#include <utility>

#include "Engine/Basics/Log.h"

namespace Larkspur::Engine {
namespace {

// Loops nest: the constructor puts the new loop here and remembers the outer one, so they must end
// in reverse order.
MainLoop* currentLoop = nullptr;

std::mutex postLock;
std::vector<std::function<void()>> posted;

void RunPosted() {
    std::vector<std::function<void()>> functions;
    {
        // Held only for the swap. A function that posts another one would otherwise lock the mutex
        // twice; as it is, the new one waits for the next frame.
        const std::lock_guard guard(postLock);
        functions.swap(posted);
    }
    for (const auto& function : functions) {
        try {
            function();
        } catch (...) {
            LogCaught("A function for the main loop");
        }
    }
}

}  // namespace

void PostToMainLoop(std::function<void()> function) {
    const std::lock_guard guard(postLock);
    posted.push_back(std::move(function));
}

GameTime& Time() { return MainLoop::Current().time; }

// ------------------------------------------------------------- components

void ComponentSchedule::Call(Component& component, void (Component::*call)()) {
    try {
        (component.*call)();
    } catch (...) {
        LogFailure(component);
    }
}

void ComponentSchedule::LogFailure(const Component& component) {
    LogCaught(Format("{0} of \"{1}\"", std::type_index(typeid(component)), component.Object().Name()));
}

void ComponentSchedule::Add(Component& component) {
    // A component that was disabled and enabled again has already had its OnStart, so it goes
    // straight into the lists.
    if (component._isStarted) Join(component);
    else _newOnes.push_back(&component);
}

void ComponentSchedule::Remove(Component& component) {
    // Entries are blanked, not erased, because a walk may be under way and erasing would shift the
    // entries behind its index.
    for (auto* list : {&_newOnes, &_updates, &_lateUpdates, &_fixedUpdates}) {
        if (const auto place = std::ranges::find(*list, &component); place != list->end()) *place = nullptr;
    }
}

void ComponentSchedule::Join(Component& component) {
    if (component._wishes.update) _updates.push_back(&component);
    if (component._wishes.lateUpdate) _lateUpdates.push_back(&component);
    if (component._wishes.fixedUpdate) _fixedUpdates.push_back(&component);
}

void ComponentSchedule::StartNewOnes() {
    for (std::size_t index = 0; index < _newOnes.size(); ++index) {  // a start may bring new ones
        auto* component = _newOnes[index];
        if (!component) continue;
        // Marked and joined before OnStart: if that disables the component, Remove finds it in the
        // lists and takes it out again.
        component->_isStarted = true;
        Join(*component);
        Call(*component, &Component::OnStart);
    }
    _newOnes.clear();
}

void ComponentSchedule::Walk(List& list, void (Component::*call)()) {
    // Taken once, so that components which join during the walk wait for the next one.
    const auto count = list.size();
    for (std::size_t index = 0; index < count; ++index) {
        if (auto* component = list[index]) Call(*component, call);
    }
    std::erase(list, nullptr);
}

// ------------------------------------------------------------- the loop

MainLoop::MainLoop() : _outer(std::exchange(currentLoop, this)) {}

MainLoop::~MainLoop() {
    // Ending components still reach this loop through Current and may use the systems. So scenes
    // and tasks go first, then the systems, the newest first, and the outer loop returns last.
    scenes.EndAll();
    TaskPromiseBase::EndAllFree();
    DestroyWhatIsDue();
    while (!_systems.empty()) _systems.pop_back();
    currentLoop = _outer;
}

MainLoop& MainLoop::Current() {
    if (!currentLoop) throw std::logic_error("there is no main loop");
    return *currentLoop;
}

bool MainLoop::Exists() { return currentLoop != nullptr; }

void MainLoop::Step(float frameTime, bool isDrawn) {
    time._real += frameTime;
    // Only the real time takes the whole of a long frame. The cut keeps one slow frame from
    // causing a long run of physics steps below.
    time._unscaledFrameTime = std::min(frameTime, GameTime::LongestFrame);
    time._frameTime = time._unscaledFrameTime * time.scale;
    time._unscaled += time._unscaledFrameTime;
    time._scaled += time._frameTime;
    ++time._frameCount;

    for (const auto& system : _systems) system->OnFrameStart();

    schedule.StartNewOnes();
    constexpr double rounding = 1e-6;  // a frame of exactly one step must not miss it
    // With a step of 0.02 and 0.05 seconds of scaled time, steps run up to 0.02 and 0.04, and 0.01
    // is left for later frames. The scale is read before each step, so a fixed update that sets it
    // to 0 stops the rest.
    while (time.scale > 0 && time._fixed + time.fixedStep <= time._scaled + rounding) {
        // Copied, so that a callback that changes fixedStep cannot make the physics differ from
        // what was added to the clock.
        const float step = time.fixedStep;
        time._fixed += step;
        for (const auto& system : _systems) system->OnFixedUpdate();
        schedule.FixedUpdate();
        for (const auto& system : _systems) system->OnPhysicsStep(step);
        schedule.StartNewOnes();
    }
    for (const auto& system : _systems) system->OnUpdate();
    schedule.Update();
    RunPosted();
    ResumeWaits(LoopStep::Update);

    schedule.StartNewOnes();  // before anybody sees them
    schedule.LateUpdate();
    ResumeWaits(LoopStep::LateUpdate);

    for (const auto& system : _systems) system->OnLayout();
    if (isDrawn) {
        for (const auto& system : _systems) system->OnDraw();
    }
    ResumeWaits(LoopStep::EndOfFrame);
    DestroyWhatIsDue();
}

void MainLoop::StepForDisplay(float frameTime) {
    using RealClock = std::chrono::steady_clock;
    constexpr std::chrono::milliseconds unseen{12};  // of the 16 between two pictures
    // The first frame takes the whole frame time and leaves 0 for the others, including the drawn
    // one, so game time does not run faster in a hurry.
    const auto start = RealClock::now();
    while (_hurries > 0 && RealClock::now() - start < unseen) Step(std::exchange(frameTime, 0.0f), false);
    Step(frameTime);
}

void MainLoop::Run(float seconds, float frameTime) {
    // Half a frame of tolerance rounds to the nearest count: 0.055 seconds at 0.02 give three
    // frames, 0.045 give two.
    for (float left = seconds; left > frameTime / 2; left -= frameTime) Step(frameTime);
}

void MainLoop::ResumeWaits(LoopStep step) {
    auto& queue = _waits[static_cast<int>(step)];
    Link now;
    // Taken out first, so that a task which waits again while it is resumed joins the queue for
    // the next time, not this walk.
    now.TakeAllOf(queue);
    while (!now.IsAlone()) {
        auto& wait = static_cast<FrameWait&>(Wait::Of(*now.Next()));
        bool isDue = true;
        std::exception_ptr error;  // of its condition: it belongs to whoever waits
        try {
            isDue = wait.IsDue();
        } catch (...) {
            error = std::current_exception();
        }
        if (isDue) wait.Resume(std::move(error));
        else now.Next()->JoinEndOf(queue);
    }
}

void MainLoop::DestroyWhatIsDue() {
    // Destruction may ask for more destruction, so this repeats until both lists are empty. Each
    // list is exchanged for an empty one before it is worked through, since callbacks may add to
    // it.
    while (!_toDestroy.empty() || !_ended.empty()) {
        for (const auto& destroy : std::exchange(_toDestroy, {})) destroy();
        const auto ended = std::exchange(_ended, {});  // their memory goes here
    }
}

}  // namespace Larkspur::Engine
