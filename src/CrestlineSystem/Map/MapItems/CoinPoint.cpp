/*
 * Bobs a coin above the road, and once the player touches it lets it rise and fade before it goes
 * back to its generator. The touch only starts the fade and the sound; the collected event comes
 * from OnUpdate when the fade is complete. The generator then returns the coin to its waiting
 * points and tells its own listeners.
 */
#include "CrestlineSystem/Map/MapItems/CoinPoint.h"

#include "Common/GameAudio/SoundDatabase.h"
#include "CrestlineSystem/Map/MapItems/SurfaceDetector.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::CrestlineSystem {

using Engine::Vector3;

namespace {

// All coins share these: taken in quick succession, each rings a little higher than the one before.
float nextCoinPitch = 1;
double lastCoinTime = 0;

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
    _heightWhenTaken = sprite->Object().LocalPosition().y;
    Object().GetComponent<Engine::Collider>()->SetEnabled(false);
    PlaySound();
}

void CoinPoint::PlaySound() {
    constexpr double pause = 1;
    const double now = Engine::Time().Scaled();
    // Coins less than a second apart climb by 0.05: 1, 1.05, 1.1 and so on up to 2. A second or
    // more since lastCoinTime starts again at 1.
    nextCoinPitch = now - lastCoinTime >= pause ? 1 : std::min(nextCoinPitch + 0.05f, 2.0f);
    lastCoinTime = now;
    audioPlayer->pitch = nextCoinPitch;
    audioPlayer->PlayOnce(Common::SoundDatabase::Get().GetClip(Common::GamePlaySoundType::CoinCollect));
}

void CoinPoint::OnUpdate() {
    constexpr float floatDistance = 0.2f, floatDuration = 1, hideDistance = 1.2f, hideDuration = 0.6f;
    _time += Engine::Time().FrameTime();
    const float share = _isTaken ? std::min(_time / hideDuration, 1.0f) : 0;
    // Untaken, the height swings from 0 to 0.2 in one second and back in the next. Taken at 0.1,
    // the coin ends at 1.3 after 0.6 seconds.
    const float height = _isTaken ? _heightWhenTaken + hideDistance * share : floatDistance * (1 - std::cos(_time / floatDuration * std::numbers::pi_v<float>)) / 2;
    sprite->Object().SetLocalPosition({0, height, sprite->Object().LocalPosition().z});
    sprite->colour.a = 1 - share;
    if (share == 1) onCollisionEntered.Raise(*this);
}

std::optional<Vector3> MapCoinPointGenerator::FindPosition(const Vector3& place) const { return SurfaceDetector::GetCorrectPosition(place.x); }

void MapCoinPointGenerator::Prepare(CoinPoint& coin, const Vector3&) {
    // Coins are used again, so a handler left from the last time would count one coin twice.
    coin.onCollisionEntered.Clear();
    coin.onCollisionEntered.Subscribe(*this, &MapCoinPointGenerator::OnCoinCollected);
}

void MapCoinPointGenerator::OnCoinCollected(CoinPoint& coin) {
    Release(coin);
    onCoinCollected.Raise();
}

}  // namespace Larkspur::CrestlineSystem
