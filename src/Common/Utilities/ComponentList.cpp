/*
 * Adds the component types of this library to the registry it is handed; a new type of Common
 * belongs in this list.
 */
#include "Common/Utilities/ComponentList.h"

#include "Common/GameAudio/AudioPlayer.h"
#include "Common/MVVMBase/Modal.h"
#include "Common/SpriteSheets/SpriteAssetPacker.h"
#include "Common/Utilities/SceneLoader.h"

namespace Larkspur::Common {

void RegisterComponentTypes(Engine::ComponentTypes& types) { types.Add<AudioPlayer, ModalOverlay, SceneLoader, AsyncInstantiateChecker, SpriteAssetPacker>(); }

}  // namespace Larkspur::Common
