/*
 * Hands the engine's component types to a registry, one group for each area. The types are
 * template arguments, so each must be declared by one of the headers above and named in one of the
 * lists; nothing here notices one that was left out.
 */
#include "Engine/ComponentList.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Audio/AudioSource.h"
#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/LineRenderer.h"
#include "Engine/Graphics/MeshRenderer.h"
#include "Engine/Graphics/ParticleSystem.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Covering.h"
#include "Engine/Interface/InputField.h"
#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Interface/PathLine.h"
#include "Engine/Interface/ScrollView.h"
#include "Engine/Interface/Text.h"
#include "Engine/Physics/BuoyancyEffector.h"
#include "Engine/Physics/Colliders.h"
#include "Engine/Physics/Joints.h"
#include "Engine/Physics/Rigidbody.h"
#include "Engine/Scenes/Template.h"
#include "Engine/Text/WorldText.h"

namespace Larkspur::Engine {

// Works on the registry it is given and keeps nothing itself, so each further registry needs a
// call of its own.
void RegisterComponentTypes(ComponentTypes& types) {
    types.Add<AudioSource, Animator>();
    // drawing
    types.Add<Camera, SpriteRenderer, SpriteMask, MeshRenderer, LineRenderer, ParticleSystem, WorldText>();
    // interface
    types.Add<Rectangle, Canvas, CanvasGroup, Clipping, Covering, Image, Text, LayoutGroup, Button, PointerTrigger, Switch, Slider, ScrollView, PathLine, InputField>();
    // physics
    types.Add<Rigidbody, BoxCollider, CircleCollider, CapsuleCollider, PolygonCollider, EdgeCollider, BuoyancyEffector>();
    types.Add<WheelJoint, SliderJoint, HingeJoint, FixedJoint, DistanceJoint, SpringJoint>();
}

}  // namespace Larkspur::Engine
