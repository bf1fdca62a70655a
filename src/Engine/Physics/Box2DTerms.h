#pragma once
// Between the engine's terms and Box2D's, which turns in radians. Only the .cpp files of this folder know Box2D.
#include <box2d/box2d.h>

#include "Engine/Math/Vectors.h"

namespace Larkspur::Engine {

inline b2Vec2 ToBox(Vector2 v) { return {v.x, v.y}; }
inline Vector2 FromBox(b2Vec2 v) { return {v.x, v.y}; }

/// The component that a body, fixture or joint of Box2D stands for.
template <class T, class Thing>
T* OwnerOf(Thing& thing) { return reinterpret_cast<T*>(thing.GetUserData().pointer); }

/// What rests on a thing that game code moves must notice.
inline void WakeNeighbours(b2Body& body) {
    for (auto* edge = body.GetContactList(); edge; edge = edge->next) {
        if (edge->contact->IsTouching()) edge->other->SetAwake(true);
    }
}

}  // namespace Larkspur::Engine
