#pragma once
// A run without the game around it, for trials that put the van somewhere on the road and see what becomes of it.
#include "CrestlineSystem/TestDrive/TestDrive.h"

namespace Larkspur::Tools {

class PlacedVan {
public:
    explicit PlacedVan(CrestlineSystem::TestDrive& testDrive);
    PlacedVan(const PlacedVan&) = delete;

    /// As after a revive, with all its parcels; it has come to rest.
    void PlaceAt(float x);
    void Press(bool gas, bool brake) const;
    void Step() { _loop.Step(tick); }

    CrestlineSystem::CrestlineFacade& Run() const { return *_run; }
    CrestlineSystem::Vehicle& Vehicle() const { return _run->vehicleSubsystem->Vehicle(); }
    float X() const { return Vehicle().GetPosition().x; }
    /// Since it was placed: into a hole.
    bool HasFallen() const { return _hasFallen; }

    static constexpr float tick = 0.02f;  // a frame

private:
    Engine::MainLoop _loop;
    Engine::Ref<CrestlineSystem::CrestlineFacade> _run;
    bool _hasFallen = false;
};

}  // namespace Larkspur::Tools
