#include "CrestlineSystem/Map/Obstacles/WaterArea.h"

#include "Engine/Time/GameTime.h"
#include "Shared/Simulation/CrestlineConstants.h"

namespace Larkspur::CrestlineSystem {

using Engine::Vector2;
using Engine::Vector3;

void WaterScroller::Build(float width, float surface, const Engine::Asset<Engine::Sprite>& picture) {
    auto material = std::make_shared<Engine::Material>(*Engine::Asset<Engine::Material>(picture.Name()));
    material->tint.a = opacity;
    meshRenderer->materials = {Engine::Asset<Engine::Material>(std::move(material))};
    _width = width;
    const float half = width / 2;
    Engine::Mesh mesh;
    mesh.vertices = {{-half, surface, farDepth}, {half, surface, farDepth}, {-half, surface - fall, nearDepth}, {half, surface - fall, nearDepth}};
    mesh.uvs.resize(mesh.vertices.size());
    mesh.triangles = {{0, 1, 2, 1, 3, 2}};
    meshRenderer->mesh = Engine::Asset<Engine::Mesh>(std::make_shared<Engine::Mesh>(std::move(mesh)));
    UpdateUVs({});
}

void WaterScroller::UpdateUVs(const Shared::WaterScrollerData& data) {
    const float time = static_cast<float>(Engine::Time().Scaled()), drift = data.scrollSpeed * time, sway = data.amplitude * std::sin(time);
    const float bottom = pictureTop - fall - (farDepth - nearDepth) * Shared::CrestlineConstants::CameraObliqueness;
    auto& mesh = *meshRenderer->mesh;
    mesh.uvs = {{drift + sway * data.skewDamp, pictureTop}, {drift + sway * data.skewDamp + _width, pictureTop}, {drift + sway, bottom}, {drift + sway + _width, bottom}};
}

void WaterSplash::OnTriggerEnter(Engine::Collider& other) {
    auto found = std::ranges::find(_swimmers, Engine::Ref(other.Object()), &Swimmer::object);
    if (found == _swimmers.end()) {
        auto& splash = Engine::Instantiate(*particles, &Object());
        found = _swimmers.insert(found, {other.Object(), splash.GetComponent<Engine::ParticleSystem>()});
    }
    found->splash->Play();
    if (auto* sound = found->splash->Object().GetComponent<Engine::AudioSource>()) sound->Play();
    OnUpdate();
}

void WaterSplash::OnTriggerExit(Engine::Collider& other) {
    const auto found = std::ranges::find(_swimmers, Engine::Ref(other.Object()), &Swimmer::object);
    if (found != _swimmers.end()) found->splash->Stop();
}

void WaterSplash::OnUpdate() {
    constexpr float aboveSurface = 0.05f;
    for (const auto& swimmer : _swimmers) {
        if (swimmer.object) swimmer.splash->Object().SetLocalPosition({Object().ToLocal(swimmer.object->Position()).x, _surface + aboveSurface});
    }
}

void WaterArea::Generate() {
    Object().SetLocalRotation(Record().localRotation.Normalized());
    const float surface = Record().height / 2;
    const auto& sprites = Environment().obstacleSprites;
    behindVan->Build(Record().width, surface, sprites.waterSurface);
    beforeVan->Build(Record().width, surface, sprites.waterSurface);
    front->Build(Record().width, surface, sprites.waterFront);
    waterSplash->SetSurface(surface);

    const auto& water = Record().waterBuoyancyData;
    waterBuoyancy->density = water.density;
    waterBuoyancy->linearDrag = water.linearDrag;
    waterBuoyancy->angularDrag = water.angularDrag;
    waterBuoyancy->flowAngle = water.flowAngle;
    waterBuoyancy->flowMagnitude = water.flowMagnitude;
    waterBuoyancy->flowVariation = water.flowVariation;
    waterBuoyancy->surfaceLevel = surface;
    waterBuoyancy->Object().GetComponent<Engine::BoxCollider>()->SetSize({Record().width, Record().height});
}

void WaterArea::ManagedUpdate() {
    Obstacle::ManagedUpdate();
    behindVan->UpdateUVs(Record().topWaterScrollerData);
    beforeVan->UpdateUVs(Record().topWaterScrollerData);
    front->UpdateUVs(Record().frontWaterScrollerData);
}

void WaterArea::OnActiveChanged(bool isActive) {
    waterBuoyancy->Object().SetActive(isActive);
    for (auto* sheet : {&behindVan, &beforeVan, &front}) (*sheet)->Object().SetActive(isActive);
}

}  // namespace Larkspur::CrestlineSystem
