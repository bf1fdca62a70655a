#pragma once
// Plays a story without words: pages of stamps that slide in one after the other, with pieces that come to life on them. What lies where,
// and how it comes, stands in panels.json beside the story's art (tools/drawing/STYLE.md says more); when, and what is heard, stands here:
//
//   "StoryPlayer": { "story": "comic", "pages": [
//       { "seconds": 6, "panels": { "1-1": 0, "1-2": 2.4 }, "sounds": [ { "at": 1, "play": "tutorial/harp" } ] } ] }
//
// The AudioSource of its object plays the sounds. It starts anew whenever it is switched on, also while the game is paused, and stays on the last page.
#include <map>

#include "Engine/Assets/Sound.h"
#include "Engine/Interface/Graphic.h"

namespace Larkspur::Presentation::UI {

struct StoryPanel;

class StoryPlayer : public Engine::Graphic {
public:
    struct Sound {
        float at = 0;
        Engine::Asset<Engine::Sound> play;
        DESCRIBE(Sound, at, play)
    };
    struct Page {
        float seconds = 5;
        std::map<std::string, float> panels;  // when each begins to slide in
        std::vector<Sound> sounds;
        DESCRIBE(Page, seconds, panels, sounds)
    };

    std::string story;  // the folder of its art
    std::vector<Page> pages;
    DESCRIBE_DERIVED(StoryPlayer, Graphic, story, pages)

    StoryPlayer();
    ~StoryPlayer() override;
    /// 1 when the last page is over, and on from there.
    float Progress() const;

    void OnCreated() override;
    void OnEnabled() override;
    void OnUpdate() override;
    void Draw(Engine::Painter& painter) override;

private:
    void DrawPage(Engine::Painter& painter, const Page& page, float time, Engine::Vector2 offset) const;

    std::map<std::string, StoryPanel> _panels;
    std::size_t _page = 0;
    float _time = 0;  // on this page
};

}  // namespace Larkspur::Presentation::UI
