#pragma once
// The two ends of a course: the depot from which the van sets out, and the recipient's house with the finish line.
#include "CrestlineSystem/Map/ChunkMeshUtilities.h"
#include "Engine/Basics/Event.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Physics/ContactListener.h"
#include "Engine/Scenes/Template.h"
#include "Shared/Course/MapConfigData.h"

namespace Larkspur::CrestlineSystem {

/// Tells of every part of the van that enters its trigger.
class FinishLine : public Engine::Component, public Engine::ContactListener {
public:
    DESCRIBE(FinishLine)

    Engine::Event<> onVehicleCollide;
    void OnTriggerEnter(Engine::Collider& other) override {
        if (other.Object().tag == "Player") onVehicleCollide.Raise();
    }
};

/// Shows the player's depot as far as it has grown.
class MapDepotDisplayer : public Engine::Component {
public:
    struct DepotVisualData {
        std::string spriteName;  // as the save calls it
        Engine::Asset<Engine::Sprite> sprite;
        Engine::Vector3 position, scale{1, 1, 1};
        DESCRIBE(DepotVisualData, spriteName, sprite, position, scale)
    };
    std::vector<DepotVisualData> depotVisuals;
    Engine::Ref<Engine::SpriteRenderer> spriteRenderer;
    DESCRIBE(MapDepotDisplayer, depotVisuals, spriteRenderer)

    /// An unknown name is logged and changes nothing.
    void Display(const std::string& newDepotSpriteName);
};

/// Who waits at the end, and where he lives.
class MapCharacterHouseDisplayer : public Engine::Component {
public:
    Engine::Ref<Engine::SpriteRenderer> characterSprite, houseSprite;
    DESCRIBE(MapCharacterHouseDisplayer, characterSprite, houseSprite)

    /// What has no sprite stays as it is.
    void Display(const Shared::MapCharacterSpriteData& spriteData);
};

/// On the root of the start's and the end's template. Their places count even when an endless run hides what stands there.
class CourseEnd : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> content;  // all that can be seen or touched
    Engine::Ref<Engine::SceneObject> ground;   // becomes a level road ...
    float from = 0, to = 0;                    // ... from here to there
    std::vector<GroundGap> clearings;          // where nothing tall grows
    DESCRIBE(CourseEnd, content, ground, from, to, clearings)

    /// Gives everything the look of the run.
    void Build(const Shared::MapConfigData& mapConfig);

    void Hide() { content->SetActive(false); }
};

}  // namespace Larkspur::CrestlineSystem
