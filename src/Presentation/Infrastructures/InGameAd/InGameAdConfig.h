/*
 * Makes scene objects from the templates it holds and returns the component T of the new object.
 * The manager is created without a parent, the two kinds of quad under the given one.
 */
#pragma once
#include "Engine/Scenes/Template.h"

namespace Larkspur::Presentation::Infrastructures {

/// What advertisements beside the road would be made of.
struct InGameAdConfig {
    Engine::Asset<Engine::Template> blimpQuadAd, billboardQuadAd, adManager;
    std::string gameKey, androidId, iosId, textureKey;
    DESCRIBE(InGameAdConfig, blimpQuadAd, billboardQuadAd, adManager, gameKey, androidId, iosId, textureKey)

    template <class T>
    T* InstantiateAdManager() const { return Engine::Instantiate(*adManager).GetComponent<T>(); }
    // The asset must be filled in beforehand, since it is dereferenced at once.
    template <class T>
    T* InstantiateBillboardAd(Engine::SceneObject& parent) const { return Engine::Instantiate(*billboardQuadAd, &parent).GetComponent<T>(); }
    template <class T>
    T* InstantiateBlimpAd(Engine::SceneObject& parent) const { return Engine::Instantiate(*blimpQuadAd, &parent).GetComponent<T>(); }
};

}  // namespace Larkspur::Presentation::Infrastructures
