/*
 * Reads a story's panels once and then plays them page by page on a clock of its own. OnCreated
 * loads and checks the panels, OnEnabled sets the clock back, OnUpdate moves it on, plays sounds
 * and turns pages, and Draw works out the picture from _page and _time. No piece remembers
 * anything between frames: its place, turn, size and opacity follow from the time handed to it,
 * which counts from the moment its paper came to rest.
 */
#include "Presentation/UI/Story/StoryPlayer.h"

#include <numbers>

#include "Engine/Animation/Ease.h"
#include "Engine/Assets/Files.h"
#include "Engine/Audio/AudioSource.h"
#include "Engine/Graphics/SpriteRenderer.h"
#include "Engine/Time/GameTime.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

namespace {

// Seconds.
constexpr float paperSlide = 0.55f, pieceSlide = 0.5f, popping = 0.35f, fading = 0.25f, pageLeaves = 0.45f;

}  // namespace

// A slide comes from afar while it fades in, an arrive comes the same way but opaque, a pop grows
// from nothing, and a fade turns opaque in its place.
DEFINE_ENUM(StoryEntrance, slide, arrive, pop, fade)

/// A line of panels.json.
struct StoryPiece {
    struct Idle {
        float turn = 0, every = 1;  // degrees, seconds
        Vector2 move;
        DESCRIBE(Idle, turn, every, move)
    };
    std::string sprite;
    float x = 0, y = 0;  // its joint, from the page's lower left corner
    StoryEntrance enter = StoryEntrance::slide;
    Vector2 from;             // how far away it starts to slide
    std::optional<float> at;  // seconds after its panel has come to rest; none: it lies on the panel from the start
    float turn = 0, scale = 1;
    Idle idle;
    std::string mask;
    DESCRIBE(StoryPiece, sprite, x, y, enter, from, at, turn, scale, idle, mask)

    Asset<Sprite> picture, cut;

    /// As it looks so long after its panel has come to rest.
    void Draw(Painter& painter, const Matrix& panel, float time) const;
};

struct StoryPanel {
    StoryPiece paper;
    std::vector<StoryPiece> pieces;
};

namespace {

void DrawAt(Painter& painter, const Sprite& sprite, const Matrix& plane, const Look& look) {
    const auto corner = sprite.size * sprite.pivot;
    DrawSprite(painter, look, sprite, plane, {-corner.x, -corner.y, sprite.size.x, sprite.size.y});
}

Matrix Moved(const Matrix& plane, Vector2 way, float turn = 0, float scale = 1) {
    return plane * Matrix::FromParts(Vector3(way, 0), Quaternion::AboutZ(turn), {scale, scale, 1});
}

/// How far the paper still has to slide.
Vector2 WayLeft(const StoryPiece& paper, float time) { return paper.from * (1 - Evaluate(Ease::CubicOut, Clamp01(time / paperSlide))); }

std::map<std::string, StoryPanel> ReadPanels(const std::string& story) {
    const auto file = "art/" + story + "/panels.json";
    std::map<std::string, StoryPanel> panels;
    // Stays valid while more panels are added, since a std::map does not move its entries.
    StoryPanel* panel = nullptr;
    for (auto& piece : ReadAuthored<std::vector<StoryPiece>>(ReadAuthoredFile(file), "assets/" + file)) {
        const auto find = [&](const std::string& name) {
            const Asset<Sprite> sprite(name.empty() ? "" : story + "/" + name);
            if (sprite && !sprite.Exists()) throw DataError("assets/" + file, piece.sprite, "there is no sprite \"" + sprite.Name() + "\"");
            return sprite;
        };
        piece.picture = find(piece.sprite);
        piece.cut = find(piece.mask);
        // The list is flat: "1-1-back" opens the panel "1-1", and what follows belongs to it until
        // the next paper.
        if (constexpr std::string_view paperEnd = "-back"; piece.sprite.ends_with(paperEnd)) {
            panel = &panels[piece.sprite.substr(0, piece.sprite.size() - paperEnd.size())];
            panel->paper = std::move(piece);
        } else if (panel) {
            panel->pieces.push_back(std::move(piece));
        } else {
            throw DataError("assets/" + file, piece.sprite, "stands before the first paper");
        }
    }
    return panels;
}

}  // namespace

void StoryPiece::Draw(Painter& painter, const Matrix& panel, float time) const {
    Vector2 way{x, y};
    float angle = turn, size = scale, alpha = 1, rest = time;
    if (at) {
        const bool isSliding = enter == StoryEntrance::slide || enter == StoryEntrance::arrive;
        const float seconds = isSliding ? pieceSlide : enter == StoryEntrance::pop ? popping : fading;
        // For a slide with at = 1, time 1.25 gives 0.25 / 0.5 = 0.5; CubicOut makes that 0.875, so
        // an eighth of the way is left.
        const float share = Clamp01((time - *at) / seconds);
        if (share == 0) return;
        // Idling counts from the end of the entrance, where the sine is 0 and the cosine 1, so it
        // begins without a jump.
        rest = time - *at - seconds;
        if (isSliding) way = way + from * (1 - Evaluate(Ease::CubicOut, share));
        if (enter == StoryEntrance::pop) size *= Evaluate(Ease::BackOut, share);
        if (enter == StoryEntrance::slide || enter == StoryEntrance::fade) alpha = Clamp01((time - *at) / fading);
    }
    if (rest > 0) {
        const float turns = rest / idle.every * 2 * std::numbers::pi_v<float>;
        angle += idle.turn * std::sin(turns);
        way = way + idle.move * ((1 - std::cos(turns)) / 2);
    }
    DrawAt(painter, *picture, Moved(panel, way, angle, size), {.colour = Colour().WithAlpha(alpha), .layering = cut ? Layering::InsideMasks : Layering::Plain});
}

// Constructor and destructor stand here because _panels needs the whole StoryPanel to be made and
// destroyed, and the header only declares it.
StoryPlayer::StoryPlayer() { takesTaps = false; }
StoryPlayer::~StoryPlayer() = default;

void StoryPlayer::OnCreated() {
    _panels = ReadPanels(story);
    // DrawPage looks panels up with at(), so a wrong name has to fail here and not in the middle
    // of drawing.
    for (const auto& page : pages) {
        for (const auto& [name, start] : page.panels) {
            if (!_panels.contains(name)) throw std::invalid_argument("the story \"" + story + "\" has no panel \"" + name + "\"");
        }
    }
}

void StoryPlayer::OnEnabled() {
    Graphic::OnEnabled();
    _page = 0;
    _time = 0;
}

float StoryPlayer::Progress() const {
    float before = 0, all = 0;
    for (std::size_t index = 0; index < pages.size(); ++index) {
        if (index < _page) before += pages[index].seconds;
        all += pages[index].seconds;
    }
    return (before + _time) / all;
}

void StoryPlayer::OnUpdate() {
    const float last = _time;
    _time += Time().UnscaledFrameTime();
    // The window takes in its start but not its end, so a sound on the border of two frames is not
    // played twice.
    for (const auto& sound : pages[_page].sounds) {
        if (sound.at >= last && sound.at < _time) Object().GetComponent<AudioSource>()->PlayOnce(sound.play);
    }
    // The overshoot goes to the next page: 6.02 s on a page of 6 leaves 0.02. The last page has no
    // next one, so its time runs on and its pieces keep idling.
    if (_time >= pages[_page].seconds && _page + 1 < pages.size()) {
        _time -= pages[_page].seconds;
        ++_page;
    }
}

void StoryPlayer::Draw(Painter& painter) {
    DrawPage(painter, pages[_page], _time, {});
    if (_page == 0 || _time >= pageLeaves) return;
    const auto& old = pages[_page - 1];  // is pulled off the table
    // The old page's clock runs on past its end, so its pieces do not jump as it falls.
    DrawPage(painter, old, old.seconds + _time, {0, -Box().Size().y * 1.1f * Evaluate(Ease::CubicIn, _time / pageLeaves)});
}

/// First all papers, then the pieces: some lean into the next panel.
void StoryPlayer::DrawPage(Painter& painter, const Page& page, float time, Vector2 offset) const {
    const auto area = Box().Area();
    const auto plane = Moved(Object().WorldMatrix(), Vector2{area.x, area.y} + offset);
    for (const auto& [name, start] : page.panels) {
        const auto& paper = _panels.at(name).paper;
        if (time >= start) DrawAt(painter, *paper.picture, Moved(plane, Vector2{paper.x, paper.y} + WayLeft(paper, time - start)), {});
    }
    for (const auto& [name, start] : page.panels) {
        if (time < start) continue;
        const auto& [paper, pieces] = _panels.at(name);
        // Pieces are placed from the page's corner, not from the paper, so they share only the way
        // that the paper has left.
        const auto panel = Moved(plane, WayLeft(paper, time - start));
        const auto drawMask = [&](const Asset<Sprite>& mask, Layering layering) {
            if (mask) DrawAt(painter, *mask, Moved(panel, {paper.x, paper.y}), {.layering = layering});
        };
        Asset<Sprite> mask;
        for (const auto& piece : pieces) {
            // Pieces with the cuts A, A, none, B put A up once, take it off before the third and
            // put B up before the fourth; the call after the loop takes B off, so no mask reaches
            // the next panel.
            if (piece.cut != mask) {
                drawMask(mask, Layering::NoMask);
                drawMask(piece.cut, Layering::Mask);
                mask = piece.cut;
            }
            piece.Draw(painter, panel, time - start - paperSlide);
        }
        drawMask(mask, Layering::NoMask);
    }
}

}  // namespace Larkspur::Presentation::UI
