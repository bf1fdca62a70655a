#include "CrestlineSystem/Map/MapItems/CoinPoint.h"

#include "CrestlineSystem/Map/MapItems/SurfaceDetector.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::CrestlineSystem {

using Engine::Vector3;

namespace {

// All coins share these: taken in quick succession, each rings a little higher than the one before.
float nextCoinPitch = 1;
double lastCoinTime = 0;

void RaiseCoinPitch() {
    constexpr double pause = 1;
    const double now = Engine::Time().Scaled();
    nextCoinPitch = now - lastCoinTime >= pause ? 1 : std::min(nextCoinPitch + 0.05f, 2.0f);
    lastCoinTime = now;
}

}  // namespace

void CoinPoint::OnEnabled() {
    _time = 0;
    _isTaken = false;
    lastCoinTime = Engine::Time().Scaled();
    Object().GetComponent<Engine::Collider>()->SetEnabled(true);
}

void CoinPoint::OnTriggerEnter(Engine::Collider& other) {
    if (_isTaken || other.Object().tag != "Player") return;
    _isTaken = true;
    _time = 0;
    Object().GetComponent<Engine::Collider>()->SetEnabled(false);
    RaiseCoinPitch();
}

void CoinPoint::OnUpdate() {
    constexpr float floatDistance = 0.2f, floatDuration = 1, hideDistance = 1.2f, hideDuration = 0.6f;
    _time += Engine::Time().FrameTime();
    if (!_isTaken) {
        const float phase = _time / floatDuration * std::numbers::pi_v<float>;
        picture->SetLocalPosition({0, floatDistance * (1 - std::cos(phase)) / 2, picture->LocalPosition().z});
        return;
    }
    const float share = std::min(_time / hideDuration, 1.0f);
    picture->SetLocalPosition({0, hideDistance * share, picture->LocalPosition().z});
    if (share == 1) onCollisionEntered.Raise(*this);
}

std::optional<Vector3> MapCoinPointGenerator::FindPosition(const Vector3& place) const { return SurfaceDetector::GetCorrectPosition(place.x); }

void MapCoinPointGenerator::Prepare(CoinPoint& coin, const Vector3&) {
    coin.onCollisionEntered.Clear();
    coin.onCollisionEntered.Subscribe(*this, &MapCoinPointGenerator::OnCoinCollected);
}

void MapCoinPointGenerator::OnCoinCollected(CoinPoint& coin) {
    Release(coin);
    onCoinCollected.Raise();
}

}  // namespace Larkspur::CrestlineSystem
