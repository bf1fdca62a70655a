// Takes a picture of the game without a display, through the real renderer.
//
//   picture-taker template NAME    a template by itself
//   picture-taker scene NAME       a scene
//   picture-taker screen NAME      the game from its start, and then this screen or dialog, such as HomeScreen or GenericErrorModal
//   picture-taker film NUMBER      what plays for a reward, from 0
//   picture-taker run COURSE       the scripted driver on a course; "endless" is one, too: each seed is another road
//   picture-taker level NUMBER     the same in the whole game: he taps Play and drives by the HUD; "level week" is the weekly challenge
//
//   --after SECONDS   of game time, or of real time for a level; 0.1 without it
//   --from X          of a run or a level: the time counts from where the van passes this place
//   --strip N S       takes N pictures instead of one, every S seconds: picture-1.png, picture-2.png ...
//   --frame S         how long a frame of the game lasts, 0.02 s without it
//   --save FILE       of a screen: the player's save; only what differs from a new player's need stand there
//   --language CODE   of a screen or a level, such as de
//   --tap PATH        of a screen: presses this button of it, then goes on for half a second; may stand several times
//   --touch X Y S     touches this pixel after S seconds, for as long as a quick finger does; may stand several times
//   --press KEY S     the same for a key, such as Escape 6; of a level, S seconds after Play
//   --pedals TIMES    of a run: who drives, in place of the scripted driver, such as G0-2,B2-3 for the gas and then the brake
//   --booster NAME S  of a run: fires it S seconds after the start, such as TurboBoost 3
//   --wear NAME       of a run: items for the van, as the catalogue calls them, such as Skins.Flames or Trails.Bubbles
//   --level NUMBER    of a run: the van's parts, 1 to 25
//   --stack NAME      of a run: what lies on the roof, such as four-golden
//   --style NAME      of a run: the driver's habits, such as HoldsGas
//   --seed N          of a run: one seed always gives the same drive
//   --size W H        1920 1080 without it
//   --view X Y SIZE   the middle of the picture in the world, and half its height; else the scene's own camera looks
//   --follow X Y SIZE the same, but counted from the van, which stays in the picture
//   --out FILE        picture.png without it
#include <SDL.h>

#include <filesystem>
#include <fstream>
#include <functional>
#include <iostream>
#include <sstream>

#include "Common/MVVMBase/MvvmRepo.h"
#include "Common/MVVMBase/Router.h"
#include "Common/MVVMBase/ViewKeys.h"
#include "CrestlineSystem/TestDrive/TestDrive.h"
#include "Engine/Graphics/ArtPages.h"
#include "Engine/Graphics/Camera.h"
#include "Engine/Graphics/Renderer.h"
#include "Engine/Interface/Interface.h"
#include "Engine/Math/Random.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Scenes/Template.h"
#include "Engine/Storage/SafeFile.h"
#include "Game/Game.h"
#include "Presentation/GameDesign/GameDesignStartupConfig.h"
#include "Presentation/UI/Home/HomeScreen.h"
#include "Presentation/UI/Outside/FilmScreen.h"
#include "Presentation/UI/Preview/DialogSamples.h"
#include "Presentation/UI/Preview/TestScreen.h"
#include "Presentation/UI/Run/GameplayScreen.h"
#include "Presentation/UI/Startup.h"
#include "tests/Game/ReturningPlayer.h"
#include "tests/TemporaryDataFolder.h"
#include "tools/driver/HudDriver.h"

using namespace Larkspur;
using namespace Larkspur::Engine;

namespace {

struct PedalTime {
    char pedal;  // G or B
    float start, end;
};

struct Order {
    std::string kind, name, out = "picture.png";
    int width = 1920, height = 1080;
    float after = 0.1f;
    int pictures = 1;
    float secondsBetween = 0, frame = 0.02f;
    std::optional<Vector3> view;  // x, y, size
    bool isViewFollowing = false;
    std::optional<float> from;
    std::optional<Shared::BoosterType> booster;
    float boosterAfter = 0;
    Core::CosmeticSet cosmetics;
    int partLevel = 13;
    std::string stack;
    Tools::DrivingStyle style = Tools::DrivingStyle::Careful;
    std::optional<std::uint64_t> seed;
    std::string save = Game::returningPlayer, language;
    std::vector<std::string> taps;
    std::vector<std::pair<Key, float>> presses;
    std::vector<std::pair<Vector2, float>> touches;
    std::vector<PedalTime> pedals;
};

void Wear(Core::CosmeticSet& cosmetics, const std::string& name) {
    const auto point = name.find('.');
    const auto kind = name.substr(0, point), item = name.substr(std::min(point, name.size() - 1) + 1);
    const auto read = [&](const char* ofKind, auto& worn) {
        const auto found = kind == ofKind ? EnumFromName<std::remove_reference_t<decltype(worn)>>(item) : std::nullopt;
        if (found) worn = *found;
        return found.has_value();
    };
    if (!read("Skins", cosmetics.Skin) && !read("Toppers", cosmetics.Topper) && !read("Trails", cosmetics.Trail) && !read("Wheels", cosmetics.Wheel)) {
        throw std::invalid_argument("there is nothing to wear called " + name);
    }
}

std::vector<PedalTime> ReadPedals(const std::string& text) {
    std::vector<PedalTime> times;
    std::istringstream words(text);
    for (std::string word; std::getline(words, word, ',');) {
        PedalTime time{};
        if (std::sscanf(word.c_str(), "%c%f-%f", &time.pedal, &time.start, &time.end) != 3 || (time.pedal != 'G' && time.pedal != 'B')) {
            throw std::invalid_argument("pedals are pressed like G0-2,B2-3 and not like " + word);
        }
        times.push_back(time);
    }
    return times;
}

Order ReadOrder(const std::vector<std::string>& words) {
    Order order;
    std::size_t next = 0;
    const auto word = [&] {
        if (next == words.size()) throw std::invalid_argument("too few words; the head of tools/picture-taker/Main.cpp says how to call it");
        return words[next++];
    };
    const auto number = [&] { return std::stof(word()); };
    order.kind = word();
    order.name = word();
    while (next < words.size()) {
        const auto option = word();
        if (option == "--after") order.after = number();
        else if (option == "--strip") order.pictures = static_cast<int>(number()), order.secondsBetween = number();
        else if (option == "--size") order.width = static_cast<int>(number()), order.height = static_cast<int>(number());
        else if (option == "--save") {
            std::ifstream file(word());
            order.save.assign(std::istreambuf_iterator(file), {});
        } else if (option == "--language") order.language = word();
        else if (option == "--tap") order.taps.push_back(word());
        else if (option == "--view" || option == "--follow") {
            order.view = {number(), number(), number()};
            order.isViewFollowing = option == "--follow";
        } else if (option == "--from") order.from = number();
        else if (option == "--frame") order.frame = number();
        else if (option == "--pedals") order.pedals = ReadPedals(word());
        else if (option == "--touch") {
            const Vector2 pixel{number(), number()};
            order.touches.emplace_back(pixel, number());
        }
        else if (option == "--booster") {
            order.booster = EnumFromName<Shared::BoosterType>(word());
            order.boosterAfter = number();
            if (!order.booster) throw std::invalid_argument("there is no such booster");
        } else if (option == "--wear") Wear(order.cosmetics, word());
        else if (option == "--level") order.partLevel = static_cast<int>(number());
        else if (option == "--stack") order.stack = word();
        else if (option == "--press") {
            const auto key = EnumFromName<Key>(word());
            if (!key) throw std::invalid_argument("there is no such key");
            order.presses.emplace_back(*key, number());
        } else if (option == "--seed") order.seed = std::stoull(word());
        else if (option == "--style") {
            const auto style = EnumFromName<Tools::DrivingStyle>(word());
            if (!style) throw std::invalid_argument("there is no such style");
            order.style = *style;
        } else if (option == "--out") order.out = word();
        else throw std::invalid_argument("there is no option " + option);
    }
    return order;
}

/// Looks where the order says and takes the pictures: just what a window would show, before anything else happens.
class Photographer : public LoopSystem {
public:
    explicit Photographer(Renderer& renderer) : _renderer(renderer) {}

    /// From now on, with a camera in place of the scene's, so that whatever comes and goes with the picture is there.
    void LookAt(Vector3 view, std::function<Vector3()> centre) {
        auto* scenes = Camera::Main();
        auto& camera = SceneObject::Create("PictureCamera").AddComponent<Camera>();
        camera.background = Colour{1, 1, 1, 1};
        if (scenes) {
            camera.obliqueness = scenes->obliqueness;
            camera.layers = scenes->layers;
            camera.background = scenes->background;
            while (!scenes->Object().Children().empty()) scenes->Object().Children().front()->SetParent(&camera.Object(), false);  // hills and weather
            scenes->SetEnabled(false);
        }
        camera.isMain = true;
        camera.size = view.z;
        _camera = camera;
        _place = [view, centre = std::move(centre)] { return Vector3{view.x, view.y, -20} + centre(); };
        OnLayout();
    }
    bool IsLooking() const { return _place != nullptr; }
    std::string Picture() const { return EncodePng(_picture); }

    void OnLayout() override {
        if (_camera) _camera->Object().SetPosition(_place());
    }
    void OnDraw() override { _picture = _renderer.TakePicture(); }

private:
    Renderer& _renderer;
    Engine::Picture _picture;
    Ref<Camera> _camera;
    std::function<Vector3()> _place;
};

/// A piece of the interface needs a canvas around it, and a camera for the canvas.
void PutOnCanvas(SceneObject& object) {
    auto& camera = *Instantiate(*Asset<Template>("kit/camera")).GetComponent<Camera>();
    camera.background = Colour{1, 1, 1, 1};
    camera.isMain = true;
    if (object.GetComponent<Canvas>()) return;
    auto& canvas = SceneObject::Create("Canvas");
    canvas.AddComponent<Canvas>();
    object.SetParent(&canvas, false);
}

/// Starts the game for a player who has a save, and goes from the home screen to this one.
Task<> ShowScreen(std::string name, std::string save, std::string language) {
    using Common::MvvmRepo;
    auto& scenes = MainLoop::Current().scenes;
    auto document = ParseJson(save, "the save");
    if (!language.empty()) document["Settings"]["Language"] = language;
    Game::StoreFirstSave(WriteJson(document, JsonLayout::Compact));
    co_await scenes.Load("Game", SceneLoading::Single);
    const Ref<SceneObject> boot = scenes.Active().Roots().front()->Find("Runner");
    co_await WaitUntil([boot] { return !boot; });
    const auto interface = Presentation::UI::ListScreensAndModals();
    const auto samples = Presentation::UI::ListDialogSamples();
    const auto isMeant = [&](const auto& entry) { return ShortTypeName(entry.type) == name; };
    if (const auto screen = std::ranges::find_if(interface.ScreensDict, isMeant); screen != interface.ScreensDict.end()) {
        if (screen->type == interface.DefaultScreenType) co_return;
        auto& shown = MvvmRepo::GetScreen(screen->type);
        MvvmRepo::GetScreen<Presentation::UI::GameplayScreen>()->GetRouter().ChangeState(&shown);
        co_await WaitUntil([&] { return shown.CanBeTouched() && shown.HasAppeared(); });
    } else if (name == "TestScreen") {
        Presentation::UI::TestScreen::Open();
    } else if (const auto sample = std::ranges::find_if(samples, [&](const auto& each) { return each.Name.starts_with(name); }); sample != samples.end()) {
        sample->Open();
    } else {
        throw std::invalid_argument("there is no screen or dialog called " + name);
    }
}

/// On whatever screen or dialog it is.
bool Tap(const std::string& path) {
    for (const auto& scene : MainLoop::Current().scenes.All()) {
        for (const auto& root : scene->Roots()) {
            auto* object = root->IsActive() ? root->Find(path) : nullptr;
            auto* button = object ? object->GetComponent<Button>() : nullptr;
            if (button && button->Tap()) return true;
        }
    }
    return false;
}

void Press(const CrestlineSystem::CrestlineActions& van, const std::vector<PedalTime>& pedals, float time) {
    const auto isPressed = [&](char pedal) {
        return std::ranges::any_of(pedals, [&](const PedalTime& each) { return each.pedal == pedal && time >= each.start && time < each.end; });
    };
    isPressed('G') ? van.Accelerate() : van.StopAcceleration();
    isPressed('B') ? van.Brake() : van.StopBrake();
}

void TakePicture(const Order& order) {
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    Game::RegisterComponentTypes();
    MainLoop loop;
    auto& window = loop.Add<Window>("Picture", order.width, order.height);
    loop.Add<Input>();
    loop.Add<Interface>();
    loop.Add<Common::ViewKeys>();
    loop.Add<PhysicsWorld>();
    auto& photographer = loop.Add<Photographer>(loop.Add<Renderer>(window));
    loop.scenes.Create("Pictures");

    const float frame = order.frame;
    const auto pass = [&](bool isSeen = false) {
        loop.Step(frame, isSeen);
        SafeFile::FlushAll();     // its seconds are shorter than the disk's
        while (ArtPage::IsLoadingAhead()) loop.Step(0, false);
    };
    const auto finish = [&](const auto& task) {
        constexpr float patience = 300;
        for (float time = 0; !task.IsDone(); time += frame) {
            if (time > patience) throw std::runtime_error("what was asked for does not come; the lines above may say why");
            pass();
        }
        return task.GetResult();
    };
    const TemporaryDataFolder playersFolder;
    std::optional<Tools::ScriptedDriver> driver;
    std::optional<Tools::HudDriver> player;
    Ref<CrestlineSystem::CrestlineFacade> run;
    if (order.kind == "template") {
        auto& object = Instantiate(*Asset<Template>(order.name));
        if (object.GetComponent<Rectangle>()) PutOnCanvas(object);
    } else if (order.kind == "scene") {
        finish(loop.scenes.Load(order.name, SceneLoading::Additive));
    } else if (order.kind == "screen") {
        finish(ShowScreen(order.name, order.save, order.language));
        constexpr float secondsToAnswer = 0.5f, patience = 3;  // some screens let nobody touch them while they come
        for (const auto& path : order.taps) {
            float time = 0;
            for (; time < secondsToAnswer || (time < patience && !Tap(path)); time += frame) pass();
            if (time >= patience) throw std::invalid_argument("there is nothing to tap called " + path);
        }
    } else if (order.kind == "film") {
        Instantiate(*Asset<Template>("kit/camera")).GetComponent<Camera>()->isMain = true;
        Instantiate(*Asset<Template>("screens/film")).GetComponent<Presentation::UI::FilmScreen>()->Play(std::stoi(order.name)).Forget();
    } else if (order.kind == "run") {
        CrestlineSystem::TestDrive drive;
        drive.course = order.name;
        drive.partLevel = order.partLevel;
        const Asset<Presentation::GameDesign::GameDesignStartupConfig> design("design");
        drive.cosmetics = design->cosmeticConfig.GetVehicleData(order.cosmetics);
        if (!order.stack.empty()) {
            const auto* stack = design->stackConfig.GetStackByID(order.stack);
            drive.stack = stack ? *stack : throw std::invalid_argument("there is no stack " + order.stack);
        }
        if (order.seed) Randomness() = Random(*order.seed);
        drive.seed = order.seed.value_or(drive.seed);
        drive.flags = {{60, "Fern", "Fern", Shared::FlagKind::Rival}, {110, "Best", "110 m", Shared::FlagKind::OwnBest}, {160, "160 m", "72%"}};
        run = finish(drive.Start());
        driver.emplace(*run, order.style, order.seed.value_or(1));
    } else if (order.kind == "level") {
        constexpr int withAllScreens = 20;
        const bool isWeek = order.name == "week";
        const int level = isWeek ? withAllScreens : std::stoi(order.name);
        finish(ShowScreen("HomeScreen", R"({"Resources":{"Coins":1240},"Progress":{"GameLevel":)" + std::to_string(level - 1) + "}}", order.language));
        player.emplace(order.style, order.seed.value_or(1));
        auto& home = *Common::MvvmRepo::GetScreen<Presentation::UI::HomeScreen>();
        while (!home.CanBeTouched()) loop.Step(frame);
        (isWeek ? home.endlessButton : home.playButton)->onClick.Raise();
    } else {
        throw std::invalid_argument("expected template, scene, screen, film, run or level, not " + order.kind);
    }
    const auto driven = [&]() -> CrestlineSystem::CrestlineFacade* { return player ? player->Run() : run.Get(); };
    const auto van = [&] { return driven() ? driven()->vehicleSubsystem->Vehicle().Object().Position() : Vector3(); };
    const auto centre = [&]() -> Vector3 {
        const auto place = van();
        return order.isViewFollowing ? Vector3{place.x, place.y, 0} : Vector3();
    };
    const bool needsCamera = order.view || (!player && !Camera::Main());
    float time = 0;
    const auto isNow = [&](float moment) { return time >= moment - frame / 2 && time < moment + frame / 2; };
    const auto play = [&](bool isSeen) {
        constexpr float tap = 0.06f;
        auto& input = Input::Current();
        if (player) player->Drive();
        if (needsCamera && !photographer.IsLooking() && (!player || driven())) photographer.LookAt(order.view.value_or(Vector3{0, 0, 5}), centre);
        for (const auto& [key, moment] : order.presses) {
            if (isNow(moment)) input.PressKey(key);
            if (isNow(moment + tap)) input.ReleaseKey(key);
        }
        for (const auto& [pixel, moment] : order.touches) {
            if (isNow(moment)) input.PressPointer(0, {pixel.x / static_cast<float>(order.width), 1 - pixel.y / static_cast<float>(order.height)});
            if (isNow(moment + tap)) input.ReleasePointer(0);
        }
        if (driver && order.pedals.empty()) driver->Drive();
        else if (run) Press(run->Actions(), order.pedals, time);
        if (run && order.booster && isNow(order.boosterAfter)) run->Actions().ActivateBooster(*order.booster);
        time += frame;
        pass(isSeen);
    };
    float start = 0;
    if (order.from) {
        constexpr float patience = 300;
        while (!driven() || van().x < *order.from) {
            play(false);
            if (time > patience) throw std::runtime_error("the van does not come to " + std::to_string(*order.from));
        }
        start = time;
    }
    for (int picture = 0; picture < order.pictures; ++picture) {
        const float moment = start + order.after + static_cast<float>(picture) * order.secondsBetween;
        while (time + frame < moment - frame / 2) play(false);
        play(true);
        auto path = std::filesystem::path(order.out);
        if (order.pictures > 1) path.replace_filename(path.stem().string() + "-" + std::to_string(picture + 1) + path.extension().string());
        std::ofstream file(path, std::ios::binary);
        file << photographer.Picture();
        if (!file.flush()) throw std::runtime_error(path.string() + " cannot be written");
    }
}

}  // namespace

int main(int count, char** arguments) {
    try {
        TakePicture(ReadOrder({arguments + 1, arguments + count}));
        return 0;
    } catch (const std::exception& error) {
        std::cerr << "error: " << error.what() << "\n";
        return 1;
    }
}
