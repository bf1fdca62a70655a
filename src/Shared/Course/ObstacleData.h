/*
 * Holds the authored data of each obstacle on a course and lets other code handle the records
 * through one base type. ObstacleData asks a record for its kind and for a copy of itself, and
 * ObstacleDataOf answers both from its template arguments, so a concrete record adds just its
 * fields and their description. The records hold plain values and no behaviour of their own. A new
 * kind needs an ObstacleType value, a record that passes itself and that value to ObstacleDataOf,
 * and a description that lists its new fields.
 */
#pragma once
// The records of placed obstacles, one kind a family. Distances are course units, angles degrees. A rotation that is all zero means none.
#include <memory>

#include "Engine/Math/Vectors.h"
#include "Shared/Simulation/SimulationEnums.h"
#include "Engine/Basics/Describe.h"

namespace Larkspur::Shared {

using Engine::Quaternion;
using Engine::Vector2;
using Engine::Vector3;

// The destructor is virtual, so a record of a concrete kind can be destroyed through a pointer to
// this base.
struct ObstacleData {
    virtual ~ObstacleData() = default;
    // The return type is written Shared::ObstacleType because inside the class the plain name
    // means this method, which hides the enum.
    virtual Shared::ObstacleType ObstacleType() const = 0;
    // The copy has an owner of its own, so changing it leaves the source record as it was.
    virtual std::shared_ptr<ObstacleData> Clone() const = 0;

    Vector3 position;             // below the course's parent object
    float cameraBoundsWidth = 0;  // half the width near which it wakes; 0 or less: computed
    DESCRIBE(ObstacleData, position, cameraBoundsWidth)
};

/// Gives a record its type and its copy.
template <class Data, Shared::ObstacleType Type, class Base = ObstacleData>
struct ObstacleDataOf : Base {
    Shared::ObstacleType ObstacleType() const override { return Type; }
    // The cast holds only if Data is the very class that derives from this base; naming another
    // record there would be undefined behaviour. Copying as Data keeps the derived fields: a
    // FailZoneData of width 4 comes back as a FailZoneData of width 4, not cut down to a bare
    // ObstacleData.
    std::shared_ptr<ObstacleData> Clone() const override { return std::make_shared<Data>(static_cast<const Data&>(*this)); }
};

struct AnalyticsReportPointData : ObstacleDataOf<AnalyticsReportPointData, ObstacleType::AnalyticsReportPoint> {
    std::string eventName;
    Vector2 triggerOffset, triggerSize;
    DESCRIBE_DERIVED(AnalyticsReportPointData, ObstacleData, eventName, triggerOffset, triggerSize)
};

// The platform has a position and a turn of its own beside the inherited position. The turn is a
// single angle, not a quaternion as in IceSurfaceData.
struct BasicPlatformData : ObstacleDataOf<BasicPlatformData, ObstacleType::BasicPlatform> {
    float width = 0, height = 0;
    Vector3 platformPosition;
    float platformRotation = 0;
    DESCRIBE_DERIVED(BasicPlatformData, ObstacleData, width, height, platformPosition, platformRotation)
};

// Derives from ObstacleData directly and answers neither ObstacleType nor Clone, so it stays
// abstract and can't be created by itself.
struct BridgeFields : ObstacleData {
    float segmentTension = 0;  // frequency of the joints between planks
    float segmentSpacing = 0;
    float mass = 7.5f;         // of each plank
    // Unsigned: subtracting one from the default 0 wraps round to a huge count, so test for 0
    // before doing arithmetic with it.
    unsigned segmentsToMake = 0;
    bool isDestructionEnabled = false;
    float timeTillCollapseInSeconds = 0.5f;
    Vector3 segmentParent, frontRope, backRope;  // for authors only
    Vector3 start, end;        // of the deck
    DESCRIBE_DERIVED(BridgeFields, ObstacleData, segmentTension, segmentSpacing, mass, segmentsToMake, isDestructionEnabled,
                     timeTillCollapseInSeconds, segmentParent, frontRope, backRope, start, end)
};
// Passing BridgeFields as the third argument puts it between ObstacleDataOf and ObstacleData. Both
// bridge kinds thus share one set of fields and can be handled as BridgeFields, while ObstacleType
// still tells them apart.
struct BridgeData : ObstacleDataOf<BridgeData, ObstacleType::Bridge, BridgeFields> {};
struct HalloweenBridgeData : ObstacleDataOf<HalloweenBridgeData, ObstacleType::HalloweenBridge, BridgeFields> {};

// Adds no fields: the inherited position and cameraBoundsWidth are the whole record.
struct CrashMarkerData : ObstacleDataOf<CrashMarkerData, ObstacleType::CrashMarker> {};

struct DrawBridgeData : ObstacleDataOf<DrawBridgeData, ObstacleType::DrawBridge> {
    float leftWidth = 0, rightWidth = 0, leftHeight = 0, rightHeight = 0;  // of the two leaves
    float leftSpeed = 0, rightSpeed = 0;                                   // degrees a second
    // One angle here, while the two anchors below store their starting rotations as three Euler
    // angles.
    float drawBridgeRotation = 0;
    Vector3 drawBridgePosition, leftAnchorPosition, rightAnchorPosition;   // below the obstacle
    Vector3 leftAnchorStartingRotation, rightAnchorStartingRotation;       // Euler angles
    Vector3 leftPlatformLocalPosition, rightPlatformLocalPosition;
    DESCRIBE_DERIVED(DrawBridgeData, ObstacleData, leftWidth, rightWidth, leftHeight, rightHeight, leftSpeed, rightSpeed, drawBridgeRotation,
                     drawBridgePosition, leftAnchorPosition, rightAnchorPosition, leftAnchorStartingRotation, rightAnchorStartingRotation,
                     leftPlatformLocalPosition, rightPlatformLocalPosition)
};

struct FailZoneData : ObstacleDataOf<FailZoneData, ObstacleType::FailZone> {
    float width = 0, height = 0;
    DESCRIBE_DERIVED(FailZoneData, ObstacleData, width, height)
};

struct HangingPlatformData : ObstacleDataOf<HangingPlatformData, ObstacleType::HangingPlatform> {
    float width = 0, height = 0, mass = 0, angularDrag = 0;
    Vector3 skyAnchorPosition, platformPosition;
    DESCRIBE_DERIVED(HangingPlatformData, ObstacleData, width, height, mass, angularDrag, skyAnchorPosition, platformPosition)
};

struct IceSurfaceData : ObstacleDataOf<IceSurfaceData, ObstacleType::IceSurface> {
    float width = 0, height = 0;
    // Four zeros are a marker and not a usable rotation: the quaternion that turns nothing has a
    // real part of 1, and one of length 0 can't be normalised. Test for the marker before rotating
    // with it.
    Quaternion rotation{0, 0, 0, 0};
    DESCRIBE_DERIVED(IceSurfaceData, ObstacleData, width, height, rotation)
};

struct SwingingPlatformData : ObstacleDataOf<SwingingPlatformData, ObstacleType::SwingingPlatform> {
    float width = 0, height = 0;
    Vector3 skyAnchorPosition, platformPosition;
    float leftJointXPosition = 0, rightJointXPosition = 0;  // of the ropes, from the sky anchor
    // A whole cycle takes 2 * pi / speed seconds: at speed 2 about 3.14.
    float speed = 0;                                        // of the swing's phase, radians a second
    float platformEndWaitTime = 0;                          // exponent that lengthens the rest at each end
    float maxRotationInDegrees = 0;
    // A value of 1 starts the phase at 0, 0.5 at pi / 2, and the default 0 at pi.
    float platformStartPositionOffset = 0;                  // the phase starts at (1 - value) * pi
    DESCRIBE_DERIVED(SwingingPlatformData, ObstacleData, width, height, skyAnchorPosition, platformPosition, leftJointXPosition,
                     rightJointXPosition, speed, platformEndWaitTime, maxRotationInDegrees, platformStartPositionOffset)
};

struct TutorialPointData : ObstacleDataOf<TutorialPointData, ObstacleType::TutorialPoint> {
    std::string TutorialId;
    float TriggerRadius = 1;
    DESCRIBE_DERIVED(TutorialPointData, ObstacleData, TutorialId, TriggerRadius)
};

/// How a water surface's picture moves.
struct WaterScrollerData {
    float amplitude = 0.5f;
    float skewDamp = 0.1f;
    float scrollSpeed = -0.2f;
    DESCRIBE(WaterScrollerData, amplitude, skewDamp, scrollSpeed)
};

struct WaterBuoyancyData {
    float density = 60, linearDrag = 5, angularDrag = 5;
    float flowAngle = 90, flowMagnitude = 0, flowVariation = 50;
    DESCRIBE(WaterBuoyancyData, density, linearDrag, angularDrag, flowAngle, flowMagnitude, flowVariation)
};

struct WaterAreaData : ObstacleDataOf<WaterAreaData, ObstacleType::WaterArea> {
    float width = 0, height = 0;
    // Needs the same test for all zeros as the rotation of IceSurfaceData.
    Quaternion localRotation{0, 0, 0, 0};
    // Two separate records, so the top and the front picture can move differently; both start from
    // the same defaults.
    WaterScrollerData topWaterScrollerData, frontWaterScrollerData;
    WaterBuoyancyData waterBuoyancyData;
    DESCRIBE_DERIVED(WaterAreaData, ObstacleData, width, height, localRotation, topWaterScrollerData, frontWaterScrollerData, waterBuoyancyData)
};

}  // namespace Larkspur::Shared
