// Loads every authored file the way the game does and names each mistake. Ends with 1 if there is any.
#include <functional>
#include <iostream>

#include "Common/Utilities/Settings.h"
#include "Engine/Assets/Files.h"
#include "Engine/Assets/Material.h"
#include "Engine/Assets/PhysicsMaterial.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Scenes/Layers.h"
#include "Engine/Scenes/MainLoop.h"
#include "Engine/Scenes/Template.h"
#include "Game/Game.h"
#include "Shared/Course/EndlessLevelData.h"
#include "Shared/Course/MapEnvironmentData.h"

namespace fs = std::filesystem;
using namespace Larkspur;
using namespace Larkspur::Engine;

namespace {

/// Checks one file; `name` is its path below the folder, without the ending.
using Check = std::function<void(const std::string& name)>;

template <class T>
void OpenAsset(const std::string& name) { AssetKind<T>::Open(name); }

void BuildTemplate(const std::string& name) {
    auto& object = Instantiate(*AssetKind<Template>::Open(name));
    object.DestroyNow();
}

/// Who reads which files: a folder of assets/, or one file in it.
const std::map<std::string, Check> checks{
    {"art", [](const std::string&) {}},  // the baker reads these
    {"courses", [](const std::string& name) { Shared::LoadCourse(name); }},
    {"endless.json", [](const std::string&) { Shared::EndlessLevelDataList::Load(); }},
    {"layers.json", [](const std::string&) { CollisionMask(0); }},
    {"materials", OpenAsset<Material>},
    {"physics-materials", OpenAsset<PhysicsMaterial>},
    {"settings.json", [](const std::string&) { Common::Settings::Get(); }},
    {"templates", BuildTemplate},
    {"worlds.json", [](const std::string&) { Shared::BaseMapConfig::Load(); }},
};

}  // namespace

int main() {
    int files = 0, mistakes = 0;
    const auto report = [&](const std::string& message) {
        std::cerr << "error: " << message << "\n";
        ++mistakes;
    };
    try {
        Game::RegisterComponentTypes();
        MainLoop loop;
        loop.Add<PhysicsWorld>();
        for (const auto& entry : fs::recursive_directory_iterator(AssetFolder())) {
            if (entry.path().extension() != ".json") continue;
            ++files;
            const auto path = fs::relative(entry.path(), AssetFolder());
            const auto check = checks.find(path.begin()->string());
            if (check == checks.end()) {
                report("assets/" + path.string() + ": nothing in the game reads this file");
                continue;
            }
            try {
                check->second(path.lexically_relative(*path.begin()).replace_extension().string());
            } catch (const std::exception& error) {
                report(error.what());
            }
        }
    } catch (const std::exception& error) {
        report(error.what());
    }
    std::cout << files << " authored files, " << mistakes << " mistakes\n";
    return mistakes > 0;
}
