#pragma once
// The baked pages of drawn art. A page goes to the graphics card when it is first drawn; when all textures together would take more
// than the budget, those pages leave that have not been drawn for the longest time.
#include "Engine/Graphics/Texture.h"
#include "Engine/Graphics/Window.h"
#include "Engine/Tasks/Task.h"

namespace Larkspur::Engine {

class ArtPage : public Texture {
public:
    static constexpr std::size_t MemoryBudget = 150'000'000;
    /// A page's file holds the picture and two smaller copies.
    static constexpr int Levels = 3;

    /// The page that holds this sprite; not loaded yet.
    static std::shared_ptr<Texture> Of(const Sprite& sprite);
    /// Loads those of them that are pages and not there yet, beside the game. Drawn for the first time all at once, they would hold it up.
    static Task<> LoadAhead(std::vector<Texture*> textures);
    /// Whether any of that still goes on. Who plays faster than real time has to wait for it.
    static bool IsLoadingAhead();
    /// What is drawn from here on belongs to a new frame. Pages of the present frame never leave.
    static void StartFrame();
    /// Lets go of every page that the last picture did without.
    static void ReleaseUnseen();

    /// Where the processor draws, textures lie in the game's own memory, and the C library keeps that of small ones when they have left. A worker
    /// gives it back to the system; meanwhile the game may falter, so best when little moves.
    static Task<> GiveMemoryBack();

    ArtPage(std::string name, const BakedArt::Page& page, bool isTile);
    /// A missing or damaged page shows nothing, and the log says why.
    unsigned Handle() override;

private:
    /// On the card already, or still pixels.
    struct Content {
        unsigned handle = 0;
        std::shared_ptr<const char[]> pixels;
        int window = Window::Number();  // on whose card; another one may be open by now
    };
    /// Both may run on a worker.
    std::shared_ptr<const char[]> Unpack() const;
    Content LoadBesideTheGame() const;
    void Place(const Content& content);
    /// The page that has not been seen for the longest time; false if the last picture needs all.
    static bool ReleaseOldest();
    /// Beside the game; several may ask for it at a time.
    Task<> Load();

    std::string _name;
    bool _isTile;
    long _lastFrame = 0;
    std::optional<Task<>> _loading;  // the last time
};

}  // namespace Larkspur::Engine
