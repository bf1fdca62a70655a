#pragma once
// Advertisements for things that nobody can buy: little films from the game's own world. They earn nothing, need no network and are always
// there, so nothing has to be loaded.
#include <memory>

#include "Engine/Tasks/Task.h"
#include "Services/AdNetwork.h"

namespace Larkspur::Services {

/// Where they are seen.
class FilmTheatre {
public:
    virtual ~FilmTheatre() = default;
    /// Another one than last time. True when it was seen to its end.
    virtual Engine::Task<bool> PlayNextFilm() = 0;
    virtual void ShowBanner(bool isShown) = 0;
    virtual Engine::Vector2 BannerSize() const = 0;  // in pixels of the window
};

class Films : public AdNetwork {
public:
    explicit Films(std::shared_ptr<FilmTheatre> theatre) : _theatre(std::move(theatre)) {}

    void Start() override { onStarted.Raise(true); }
    void Load(AdFormat format, const std::string& unitId) override;
    void Show(AdFormat format, const std::string& unitId) override;
    void HideBanner(const std::string&) override { _theatre->ShowBanner(false); }
    Engine::Vector2 BannerSize(const std::string&) const override { return _theatre->BannerSize(); }

private:
    Engine::Task<> Play(AdFormat format, std::string unitId);
    void Tell(AdFormat format, const std::string& unitId, AdNotice::Kind kind, std::string error = {}) const;

    std::shared_ptr<FilmTheatre> _theatre;
};

}  // namespace Larkspur::Services
