/*
 * Keeps a list of the running boosters, each with its start time. A start resets the booster,
 * activates it with a power taken from the van's speed and enhances the stack. An update then
 * raises the share of time passed, ends what is over and drops one booster that is no longer
 * active. Listeners may restart the run from inside an event, so entries are looked up anew after
 * one.
 */
#include "CrestlineSystem/Boosters/BoosterLauncher.h"

#include <algorithm>
#include <utility>

#include "Engine/Tasks/FrameWait.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::CrestlineSystem {

using Shared::BoosterType;

// Falls as the van gets faster: speed 6 gives 1 - 6 / 15 = 0.6, and a van rolling backwards is
// held at 1.
float BoosterLauncher::GetBoosterPowerPercentage() const {
    constexpr float noPowerSpeed = 15;
    return std::clamp(1 - vehicle->GetVelocity().x / noPowerSpeed, 0.1f, 1.0f);
}

// The pointer leads into the vector, so it holds only until an entry is added or removed.
BoosterLauncher::Running* BoosterLauncher::Find(const IVehicleBooster& booster) {
    const auto place = std::ranges::find(_activeBoosters, &booster, &Running::booster);
    return place == _activeBoosters.end() ? nullptr : &*place;
}

bool BoosterLauncher::ActivateBooster(BoosterType boosterType) {
    struct Entry {
        IVehicleBooster* booster;
        const Engine::Asset<Engine::Sound>& line;
    };
    const std::array<Entry, 4> boosters{{{stackFreeze.Get(), stackFreezeBramble}, {turboBoost.Get(), turboBoostBramble},
                                         {monsterMini.Get(), monsterMiniBramble}, {jumpGlide.Get(), jumpGlideBramble}}};
    const auto entry = std::ranges::find(boosters, boosterType, [](const Entry& each) { return each.booster->BoosterType(); });
    if (entry == boosters.end()) throw std::out_of_range("boosterType");
    auto& booster = *entry->booster;
    const bool isStarted = !Find(booster);
    if (isStarted) {
        _activeBoosters.push_back({&booster, Engine::Time().Scaled()});
        // Activate does not clear what an earlier run left, such as the glide's elapsed time; this
        // does.
        booster.Reset();
        booster.Activate(GetBoosterPowerPercentage());
        Say(entry->line).Forget();
    }
    // Also done when the ice found no parcels: its entry is dropped by a later update, which ends
    // the enhancement if nothing else runs.
    if (!vehicle->stack->IsStackEnhanced()) vehicle->stack->ToggleEnhancedStack(true);
    return isStarted && booster.IsActive();  // there is no ice without parcels
}

// Takes the sound by value because the coroutine goes on after the caller has returned.
Engine::Task<> BoosterLauncher::Say(Engine::Asset<Engine::Sound> line) {
    co_await Engine::Delay(0.6, _talk.Token());
    audioPlayer->PlayOnce(line);
}

void BoosterLauncher::ManagedUpdate() {
    if (_activeBoosters.empty()) return;
    for (const auto& running : std::vector(_activeBoosters)) {  // whoever hears of an end may restart the run
        if (Find(*running.booster)) Watch(*running.booster);
    }
    DropEndedOne();
}

void BoosterLauncher::Watch(IVehicleBooster& booster) {
    const auto elapsed = static_cast<float>(Engine::Time().Scaled() - Find(booster)->startTime);
    onBoosterElapsedTimeChange.Raise(booster.BoosterType(), elapsed / booster.Duration());
    // A listener may have restarted the run and emptied the list, so the entry is sought again.
    auto* running = Find(booster);
    if (!running) return;
    const bool isOver = !booster.HasInternalDeactivation() && elapsed >= booster.Duration();
    // A glide still in the air stays active after this, so later updates ask again until it lands.
    if (isOver) booster.Deactivate();
    // A glide that lands early ends by itself and must be told of too; a stack that thaws early is not.
    const bool hasLanded = booster.BoosterType() == BoosterType::JumpGlide && !booster.IsActive() && !running->isFinishReported;
    if (!isOver && !hasLanded) return;
    // Set before the event, as a listener may remove the entry.
    running->isFinishReported = true;
    onBoosterFinished.Raise(booster.BoosterType());
}

void BoosterLauncher::DropEndedOne() {
    const auto ended = std::ranges::find_if(_activeBoosters, [](const Running& running) { return !running.booster->IsActive(); });
    if (ended == _activeBoosters.end()) return;
    const auto type = ended->booster->BoosterType();
    _activeBoosters.erase(ended);
    // Comes before the event: a listener that starts a booster there enhances the stack again, and
    // that must last.
    if (_activeBoosters.empty()) vehicle->stack->ToggleEnhancedStack(false);
    onBoosterReady.Raise(type);
}

std::vector<Engine::AudioSource*> BoosterLauncher::Sounds() const {
    auto sounds = Object().GetComponentsInChildren<Engine::AudioSource>();
    std::ranges::copy(jumpGlide->parachute.object->GetComponentsInChildren<Engine::AudioSource>(), std::back_inserter(sounds));
    return sounds;
}

void BoosterLauncher::Restart() {
    // Silences lines still waiting; the fresh source lets later ones speak.
    std::exchange(_talk, {}).Cancel();
    for (const auto& running : std::exchange(_activeBoosters, {})) running.booster->Reset();
    for (auto* sound : Sounds()) sound->Stop();  // one that pauses would go on with the next try
}

}  // namespace Larkspur::CrestlineSystem
