/*
 * Plays a story film over the game between two curtains, and shows or removes a banner.
 * ScreenTheatre makes the screen from a template, picks the next film in turn and awaits Play,
 * which tells whether the film ran to its end. Closing merely sets a flag that Play waits for, and
 * Escape taps the same button. Play pauses the game's music, and OnDisabled resumes it.
 */
#include "Presentation/UI/Outside/FilmScreen.h"

#include "Common/GameAudio/AudioPlayer.h"
#include "Engine/Animation/Animate.h"
#include "Engine/Graphics/Window.h"
#include "Engine/Input/Input.h"
#include "Engine/Scenes/Template.h"
#include "Engine/Storage/Preferences.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

namespace {

constexpr float curtainSeconds = 0.35f;
// Nothing here resets it: IsOpen relies on the reference testing false once the screen is gone.
Ref<FilmScreen> openScreen;

}  // namespace

bool FilmScreen::IsOpen() { return bool(openScreen); }

void FilmScreen::OnCreated() {
    closeButton->onClick.Subscribe(*this, [this] { _isLeft = true; });
    theatre->SetActive(false);
    leftCurtain->SetAnchors({0, 0}, {0.5f, 1});
    rightCurtain->SetAnchors({0.5f, 0}, {1, 1});
    for (auto& curtain : {leftCurtain, rightCurtain}) curtain->SetOffsets({}, {});
}

Task<bool> FilmScreen::Play(int film) {
    const auto index = static_cast<std::size_t>(film);
    // With one page left, Progress measures this film alone and OnUpdate can read its length from
    // the front. An index out of range throws here, before the music is paused.
    player->pages = {StoryPlayer::Page(player->pages.at(index))};
    title->SetTerm(titles.at(index).name);
    openScreen = *this;
    Input::Current().GiveKeysTo(*this);
    _gameMusic = Common::AudioPlayer::Instance().musicAudioSource;
    _gameMusic->Pause();

    PlaceCurtain(0);
    co_await MoveCurtain(true);
    theatre->SetActive(true);
    music->Play();
    co_await MoveCurtain(false);
    co_await WaitUntil([this] { return player->Progress() >= 1 || _isLeft; });
    // Read before the curtain closes, since a film left just before its end could still run out
    // behind it.
    const bool isSeen = player->Progress() >= 1;
    Animate(*music, music->volume, 0, {.seconds = curtainSeconds, .clock = Clock::Unscaled});
    co_await MoveCurtain(true);
    theatre->SetActive(false);
    co_await MoveCurtain(false);
    Object().SetActive(false);  // whoever has waited may want to be tapped at once
    Object().Destroy();
    co_return isSeen;
}

void FilmScreen::OnUpdate() {
    if (Input::Current().WasPressed(Key::Escape, *this)) closeButton->Tap();
    const float left = theatre->IsActive() ? std::max(1 - player->Progress(), 0.0f) : 1;
    ring->fill = left;
    // Rounded up, so 0 appears only at the end: a film of 10 seconds at progress 0.75 has 2.5 left
    // and shows 3.
    secondsLeft->SetText(std::to_string(static_cast<int>(std::ceil(left * player->pages.front().seconds))));
}

void FilmScreen::OnDisabled() {
    // Empty when the screen goes before Play has reached the music.
    if (_gameMusic) _gameMusic->Resume();
}

Task<> FilmScreen::MoveCurtain(bool isClosing) {
    co_await Animate(*this, {.seconds = curtainSeconds, .ease = Ease::CubicInOut, .clock = Clock::Unscaled},
                     [this, isClosing](float share) { PlaceCurtain(isClosing ? share : 1 - share); });
}

/// It opens as wide as the stage, or as the whole game.
void FilmScreen::PlaceCurtain(float closed) {
    const float width = theatre->IsActive() ? Canvas::ReferenceSize.x : Rectangle::Of(Object()).Size().x;
    // Each half moves by half the opening: at a width of 1000, closed 0 gives 500, 0.5 gives 250
    // and 1 gives 0.
    const float way = (1 - closed) * width / 2;
    leftCurtain->SetOffset({-way, 0});
    rightCurtain->SetOffset({way, 0});
}

namespace {

SceneObject& Put(const char* name) {
    auto& object = Instantiate(*Asset<Template>(name));
    // Kept in the permanent scene, so that it doesn't go with the scene that is being played.
    object.MoveToScene(MainLoop::Current().scenes.Permanent());
    return object;
}

}  // namespace

Task<bool> ScreenTheatre::PlayNextFilm() {
    constexpr auto nextFilm = "NextFilm";
    auto& preferences = Preferences::Get();
    const Ref screen(Put("screens/film").GetComponent<FilmScreen>());
    // The remainder is taken on reading, so a stored number beyond the list still fits: with 3
    // films, 5 plays film 2 and stores 3, which next plays film 0.
    const int film = preferences.GetInt(nextFilm).value_or(0) % static_cast<int>(screen->titles.size());
    // Stored before playing, so after a failure the turn still moves on.
    preferences.Set(nextFilm, film + 1);
    try {
        co_return co_await screen->Play(film);
    } catch (const std::exception&) {
        if (screen) screen->Object().Destroy();  // it would cover the game for good
        throw;
    }
}

void ScreenTheatre::ShowBanner(bool isShown) {
    if (isShown && !_banner) _banner = Put("screens/film-banner");
    if (!isShown && _banner) _banner->Destroy();
}

Vector2 ScreenTheatre::BannerSize() const {
    if (!_banner) return {};
    const auto strip = Rectangle::Of(*_banner->Find("Strip")).AreaIn(*_banner);
    // The heights give the scale from the banner's units to the screen's: a strip 100 high in a
    // banner of 1000, on a screen of 2000, comes out as 200.
    return Vector2{strip.width, strip.height} * (Window::ScreenSize().y / Rectangle::Of(*_banner).Size().y);
}

}  // namespace Larkspur::Presentation::UI
