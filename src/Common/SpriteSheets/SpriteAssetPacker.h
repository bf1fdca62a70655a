#pragma once
// Puts many sprites on few textures at run time, so that they are drawn in few calls. Queue them with ids, Process, ask for them by id.
// Dispose before the next set.
#include <map>

#include "Engine/Basics/Event.h"
#include "Engine/Graphics/Texture.h"
#include "Engine/Scenes/Component.h"

namespace Larkspur::Common {

class SpriteAssetPacker : public Engine::Component {
public:
    Engine::Event<> OnProcessCompleted;

    float m_pixelsPerUnit = 100;
    int m_textureSize = 1024;  // of each sheet's edges
    DESCRIBE(SpriteAssetPacker, m_pixelsPerUnit, m_textureSize)

    void AddSpriteToPack(Engine::Asset<Engine::Sprite> sprite, std::string customID) { _itemsToRaster.push_back({std::move(sprite), std::move(customID)}); }
    /// In half the size unless in high definition; sprites with a texture of their own keep theirs. Throws std::length_error for a sprite
    /// that no sheet can hold and std::invalid_argument for an id that is there twice; then nothing has been packed.
    void Process(bool isHD);
    /// None for an unknown id. The sheet lives as long as somebody has one of its sprites.
    Engine::Asset<Engine::Sprite> GetSprite(const std::string& id) const;
    void Dispose();

private:
    struct SpriteToPack {
        Engine::Asset<Engine::Sprite> sprite;
        std::string id;
    };
    std::vector<SpriteToPack> _itemsToRaster;
    std::map<std::string, Engine::Asset<Engine::Sprite>> _sprites;
};

}  // namespace Larkspur::Common
