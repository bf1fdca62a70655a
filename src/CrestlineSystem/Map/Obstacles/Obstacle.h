#pragma once
// The base of everything that a course puts in the way. An obstacle is made from the template of its type, which is inactive; it takes
// its record, is switched on, builds itself, and sleeps while it is far from the camera.
#include "Engine/Physics/Rigidbody.h"
#include "Engine/Scenes/SceneObject.h"
#include "Shared/Course/MapEnvironmentData.h"
#include "Shared/Course/ObstacleData.h"
#include "Shared/Updates/Updatables.h"

namespace Larkspur::CrestlineSystem {

class Obstacle : public Engine::Component, public Shared::IFrameUpdatable {
public:
    /// Before the object is active for the first time. Throws std::bad_cast when the record is of another family.
    void Load(std::shared_ptr<const Shared::ObstacleData> data, const Shared::MapEnvironmentData& environment);
    /// All that wants to be called during the run.
    virtual Shared::UpdatableCollection GetAllUpdatables() { return {{this}, {}, {}}; }
    /// Back to how it was at the start of the run; also called once when the whole course stands.
    virtual void ReSetup() {}
    /// Wakes it, or lets it sleep.
    void SetActive(bool isActive);

    int UpdateInterval() const override { return 1; }
    /// Sleeps unless it is less than a view's width away from the middle of the view.
    void ManagedUpdate() override;

    void OnEnabled() override;
    void OnDisabled() override { Cleanup(); }

protected:
    /// Checks the record's family and keeps it.
    virtual void Read(const Shared::ObstacleData& data) = 0;
    /// Builds everything that follows from the record.
    virtual void Generate() = 0;
    virtual void Cleanup() {}
    /// How far it reaches to each side, for records that do not say.
    virtual float CalculateCameraBoundsWidth() const = 0;
    /// The middle of what reaches so far.
    virtual float CentreX() const { return Object().Position().x; }
    virtual void OnActiveChanged(bool isActive);

    const Shared::MapEnvironmentData& Environment() const { return *_environment; }

private:
    std::shared_ptr<const Shared::ObstacleData> _data;
    const Shared::MapEnvironmentData* _environment = nullptr;
    std::vector<Engine::Ref<Engine::Rigidbody>> _rigidBodies;  // those that the last build left
    bool _isAwake = true;
};

/// An obstacle with a record of its own family.
template <class Data>
class ObstacleOf : public Obstacle {
protected:
    const Data& Record() const { return *_record; }

private:
    void Read(const Shared::ObstacleData& data) override { _record = &dynamic_cast<const Data&>(data); }
    const Data* _record = nullptr;  // kept alive by the base
};

}  // namespace Larkspur::CrestlineSystem
