#pragma once
// What moves on the map: the land under its window, and the van from stop to stop. Places are in the world.
#include "Engine/Animation/Animate.h"
#include "Engine/Interface/ScrollView.h"
#include "Presentation/UI/Wardrobe/UIVehicle.h"

namespace Larkspur::Presentation::UI {

/// Brings a place into the middle, as far as the land reaches. Whatever the player moves himself has the right of way.
class MapContainerMover : public Engine::Component {
public:
    Engine::Ref<Engine::ScrollView> scrollView;
    DESCRIBE(MapContainerMover, scrollView)

    Engine::Task<> PositionContainer(Engine::Vector3 targetPosition, bool ignoreAnimation);

private:
    Engine::Animation _flight;
};

/// The player's van.
class MapPointerHandler : public Engine::Component {
public:
    Engine::Ref<UIVehicle> uiVehicle;
    DESCRIBE(MapPointerHandler, uiVehicle)

    void Dress(const Shared::VehicleCosmeticData& cosmetics);
    void StandAt(Engine::Vector3 position) { Object().SetPosition(position); }
    /// From where it stands, in one leap, and down on its springs.
    Engine::Task<> TranslatePointer(Engine::Vector3 endPosition);

private:
    std::optional<Shared::VehicleCosmeticData> _clothes;
};

}  // namespace Larkspur::Presentation::UI
