#pragma once
// The game's own little cinema. A curtain falls over whatever is there, rises on the film and, when that is over, gives the game back. It lies above
// everything, takes all taps and keys, and runs on while the game stands still. An X, or Escape, ends a film early.
#include "Engine/Audio/AudioSource.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Text.h"
#include "Presentation/UI/Story/StoryPlayer.h"
#include "Services/Films.h"

namespace Larkspur::Presentation::UI {

/// One showing. The pages of its player are the films.
class FilmScreen : public Engine::Component {
public:
    Engine::Ref<Engine::SceneObject> theatre;  // all that the curtain hides
    Engine::Ref<StoryPlayer> player;
    std::vector<Engine::Term> titles;  // of the films, in their order
    Engine::Ref<Engine::Text> title, secondsLeft;
    Engine::Ref<Engine::Image> ring;   // empties
    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<Engine::Rectangle> leftCurtain, rightCurtain;
    Engine::Ref<Engine::AudioSource> music;
    DESCRIBE(FilmScreen, theatre, player, titles, title, secondsLeft, ring, closeButton, leftCurtain, rightCurtain, music)

    /// True when it was seen to its end. The screen has gone then, so that the player sees what the film has earned him.
    Engine::Task<bool> Play(int film);
    /// Something is playing.
    static bool IsOpen();

    void OnCreated() override;
    void OnUpdate() override;
    void OnDisabled() override;

private:
    Engine::Task<> MoveCurtain(bool isClosing);
    void PlaceCurtain(float closed);

    Engine::Ref<Engine::AudioSource> _gameMusic;  // rests meanwhile
    bool _isLeft = false;
};

/// Shows films on the screen: all of them in turn, across starts of the game.
class ScreenTheatre : public Services::FilmTheatre {
public:
    Engine::Task<bool> PlayNextFilm() override;
    void ShowBanner(bool isShown) override;
    Engine::Vector2 BannerSize() const override;

private:
    Engine::Ref<Engine::SceneObject> _banner;
};

}  // namespace Larkspur::Presentation::UI
