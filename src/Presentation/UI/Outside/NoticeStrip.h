#pragma once
#include <deque>

#include "Engine/Interface/Text.h"
#include "Engine/Interface/Image.h"
#include "Engine/Tasks/Task.h"

namespace Larkspur::Presentation::UI {

/// Slides into the top of the menu's screens, one notice after the other. What comes during a run or behind a dialog waits until it
/// can be read.
class NoticeStrip : public Engine::Component {
public:
    struct Picture {
        std::string Key;  // what the notice is about
        Engine::Asset<Engine::Sprite> Sprite;
        DESCRIBE(Picture, Key, Sprite)
    };
    Engine::Ref<Engine::Rectangle> strip;
    Engine::Ref<Engine::Image> picture;
    Engine::Ref<Engine::Text> text;
    std::vector<Picture> pictures;
    float seconds = 5;  // that a notice stays
    DESCRIBE(NoticeStrip, strip, picture, text, pictures, seconds)

    using Words = std::function<Engine::Task<std::string>()>;
    /// The words are asked for when it is its turn; without any it no longer holds.
    void Add(std::string key, Words words) { _waiting.push_back({std::move(key), std::move(words)}); }
    void OnEnabled() override { _calmFor = 0; }
    void OnUpdate() override;

private:
    struct Notice {
        std::string key;
        Words words;
    };
    Engine::Task<> ShowNext();

    std::deque<Notice> _waiting;
    float _calmFor = 0;  // seconds without a dialog
    bool _isShowing = false;
};

}  // namespace Larkspur::Presentation::UI
