/*
 * Dresses the two ends of a course: lays ground under them and puts the configured pictures on a
 * depot or a character's house. Build does the ground first, then passes the names and sprites to
 * whichever displayers it finds among its children.
 */
#include "CrestlineSystem/Map/StartEndPoints.h"

#include "CrestlineSystem/Map/MapChunkPool.h"
#include "Engine/Basics/Log.h"

namespace Larkspur::CrestlineSystem {

void MapDepotDisplayer::Display(const std::string& newDepotSpriteName) {
    const auto found = std::ranges::find(depotVisuals, newDepotSpriteName, &DepotVisualData::spriteName);
    // An unknown name is logged, and the depot keeps its former look and place.
    if (found == depotVisuals.end()) return Engine::LogError("Couldn't find depot visual data for : {0}", newDepotSpriteName);
    Object().SetLocalPosition(found->position);
    Object().SetLocalScale(found->scale);
    spriteRenderer->sprite = found->sprite;
}

void MapCharacterHouseDisplayer::Display(const Shared::MapCharacterSpriteData& spriteData) {
    // Each picture is replaced only if there is one, so the template's own stays otherwise.
    if (spriteData.HouseSprite) houseSprite->sprite = spriteData.HouseSprite;
    if (spriteData.CharacterSprite) characterSprite->sprite = spriteData.CharacterSprite;
}

void CourseEnd::Build(const Shared::MapConfigData& mapConfig) {
    // In the course's space, so that the pictures of the ground go on without a seam.
    const auto place = Object().LocalPosition();
    // Cancels the object's own place: at x 100 the ground moves by -100, and a point at -10 is
    // given as 90.
    ground->SetLocalPosition(-place);
    std::vector<Engine::Vector3> points;
    constexpr float step = 0.5f;
    for (float x = from; x <= to; x += step) points.push_back(place + Engine::Vector3{x, 0});
    // A copy, so that building again does not shift the clearings twice.
    auto placedClearings = clearings;
    for (auto& clearing : placedClearings) clearing = {place.x + clearing.from, place.x + clearing.to};
    BuildGround(*ground, points, {}, placedClearings, mapConfig.EnvironmentData());

    if (auto* depot = Object().GetComponentInChildren<MapDepotDisplayer>()) depot->Display(mapConfig.DepotName());
    if (auto* house = Object().GetComponentInChildren<MapCharacterHouseDisplayer>()) house->Display(mapConfig.CharacterSpriteData());
}

}  // namespace Larkspur::CrestlineSystem
