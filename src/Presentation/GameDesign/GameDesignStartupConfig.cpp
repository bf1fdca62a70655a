/*
 * Fills the design tables from the files of one folder, adds the maps, and refuses the whole set
 * if a rule is broken. Open walks the described fields, derives a file name from each and has
 * ReadTable fill the field. Level indexes, base map and courses follow, and the rule check comes
 * last, when it can see everything.
 */
#include "Presentation/GameDesign/GameDesignStartupConfig.h"

#include "Engine/Assets/Files.h"
#include "Presentation/GameDesign/DesignRules.h"
#include "Shared/Course/CourseFile.h"

namespace Larkspur::Presentation::GameDesign {
namespace {

/// "carPartsConfig" is read from car-parts.
std::string TableFileName(std::string_view field) {
    // Cuts at the last "Config" and turns each capital into a hyphen and its small letter:
    // "abTestConfig" becomes "abTest", then "ab-test".
    std::string name;
    for (const char letter : field.substr(0, field.rfind("Config"))) {
        if (letter >= 'A' && letter <= 'Z') name.append({'-', static_cast<char>(letter - 'A' + 'a')});
        else name += letter;
    }
    return name;
}

}  // namespace

void ReadTable(GameDesignStartupConfig& config, const std::string& folder, const std::string& name) {
    const auto file = folder + "/" + name + ".json";
    bool isFound = false;
    config.VisitFields([&]<class TTable>(std::string_view field, TTable& table) {
        if (TableFileName(field) != name) return;
        // A reading error is thrown before the assignment, so a wrong file leaves the table as it
        // was.
        table = Engine::ReadAuthored<TTable>(Engine::ReadAuthoredFile(file), "assets/" + file);
        isFound = true;
    });
    if (!isFound) throw Engine::DataError("assets/" + file, "", "there is no such design table");
}

Core::GameDesignConfig GameDesignStartupConfig::Run() {
    // Values go by position, and the order differs from that of the struct: boosterConfig follows
    // mapDataConfig here.
    return {cosmeticConfig, shopConfig, gameBalanceConfig, lootBoxConfig, dailyRewardConfig, routeRewardConfig, levelConfig, carPartsConfig,
            characterConfig, mapDataConfig, boosterConfig, upgradeConfig, stackConfig, challengeConfig, abTestConfig, appUpdateConfig,
            achievementConfig, endlessRewardConfig, luckyBrambleConfig, ladderConfig, reviveConfig, slotMachineRewardConfig, boosterShopConfig,
            coreLoopConfig, driverConfig};
}

}  // namespace Larkspur::Presentation::GameDesign

namespace Larkspur::Engine {

using Presentation::GameDesign::GameDesignStartupConfig;

bool AssetKind<GameDesignStartupConfig>::Exists(const std::string& name) { return std::filesystem::is_directory(AssetFolder() / name); }

std::unique_ptr<GameDesignStartupConfig> AssetKind<GameDesignStartupConfig>::Open(const std::string& name) {
    auto config = std::make_unique<GameDesignStartupConfig>();
    config->VisitFields([&](std::string_view field, auto&) {
        ReadTable(*config, name, Presentation::GameDesign::TableFileName(field));
    });
    // Has to follow the reading, since ReadTable replaces levelConfig as a whole.
    config->levelConfig.SetChapterLevelIndexes();
    config->levelConfig.BaseMapConfig = Shared::BaseMapConfig::Load();
    for (const auto& course : Shared::CourseNames()) config->mapDataConfig.Maps.push_back(Shared::LoadCourse(course));

    std::string mistakes;
    // Joins all broken rules, one per line, so that a single failure shows them together.
    for (const auto& mistake : Presentation::GameDesign::FindMistakes(*config)) mistakes += (mistakes.empty() ? "" : "\n") + mistake;
    if (!mistakes.empty()) throw std::runtime_error(mistakes);
    return config;
}

}  // namespace Larkspur::Engine
