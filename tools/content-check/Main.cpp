// Loads every authored file the way the game does and names each mistake. Ends with 1 if there is any.
#include <functional>
#include <iostream>
#include <set>

#include "Common/GameAudio/SoundDatabase.h"
#include "Common/SkinGenerator/SkinGenerator.h"
#include "Common/Utilities/Settings.h"
#include "Core/Enums/LevelEnums.h"
#include "CrestlineSystem/Map/Surroundings.h"
#include "Engine/Assets/Files.h"
#include "Engine/Assets/Material.h"
#include "Engine/Assets/PhysicsMaterial.h"
#include "Engine/Assets/Sound.h"
#include "Engine/Audio/Mixer.h"
#include "Engine/Basics/Log.h"
#include "Engine/Data/Repetitions.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Interface/Text.h"
#include "Engine/Physics/PhysicsWorld.h"
#include "Engine/Scenes/Layers.h"
#include "Engine/Scenes/MainLoop.h"
#include "Engine/Scenes/Template.h"
#include "Engine/Text/Texts.h"
#include "Game/Game.h"
#include "Persistence/LegacyDataRecovery/LegacyItems.h"
#include "Presentation/GameDesign/GameDesignStartupConfig.h"
#include "Presentation/Infrastructures/Analytics/EcpmMonitorInfrastructure.h"
#include "Presentation/Infrastructures/Advertisement/MaxSDK/MaxSdkConfig.h"
#include "Presentation/Infrastructures/InstallReference/DefaultInstallReference.h"
#include "Presentation/Infrastructures/Leaderboard/SocialLeaderboardConfig.h"
#include "Presentation/UI/Map/MapScreen.h"
#include "Presentation/UI/Styles/StyleRules.h"
#include "Shared/Course/EndlessLevelData.h"
#include "Shared/Course/MapEnvironmentData.h"

namespace fs = std::filesystem;
using namespace Larkspur;
using namespace Larkspur::Engine;
using DesignTables = Presentation::GameDesign::GameDesignStartupConfig;

namespace {

/// Checks one file; `name` is its path below the folder, without the ending.
using Check = std::function<void(const std::string& name)>;

// The asset itself is dropped: a file passes if opening it throws nothing, and main reports what
// it throws.
template <class T>
void OpenAsset(const std::string& name) { AssetKind<T>::Open(name); }

// Reads one table into a new set of tables, so this finds mistakes within the file. Whether the
// tables fit together shows in main, when the whole design is opened.
void ReadDesignTable(const std::string& name) {
    DesignTables tables;
    ReadTable(tables, "design", name);
}

/// Whatever players read of in the design tables has a name, and so has all that can happen on the road.
void CheckNames(const Core::GameDesignConfig& design, const std::function<void(const std::string&)>& report) {
    // Looks in the language in force, which MeasureTexts has set back to English before this runs;
    // hence the file named in the message.
    const auto require = [&](const std::string& term) {
        if (!Texts::Get().Has(term)) report("assets/texts/en.json: there is no text for " + term);
    };
    for (const auto& chapter : design.LevelConfig.Chapters) require("Chapter_" + std::to_string(chapter.ChapterNumber));
    for (const auto& character : design.CharacterConfig.Characters) require("Character_" + character.ID);
    for (const auto& skin : design.CosmeticConfig.GetAll<Shared::SkinItems>()) require(skin.Id());
    for (const auto& topper : design.CosmeticConfig.GetAll<Shared::TopperItems>()) require(topper.Id());
    for (const auto& trail : design.CosmeticConfig.GetAll<Shared::TrailItems>()) require(trail.Id());
    for (const auto& wheel : design.CosmeticConfig.GetAll<Shared::WheelItems>()) require(wheel.Id());
    const auto& achievements = design.AchievementConfig;
    const auto& boosters = achievements.UsedBoosters;
    for (const auto* list : {&achievements.CompletedDeliveries, &achievements.DeliveredBoxes, &boosters.FreezeBoosterAchievements,
                             &boosters.TurboBoosterAchievements, &boosters.JumpBoosterAchievements, &boosters.MonsterBoosterAchievements}) {
        for (const auto& achievement : *list) require("achieved_" + achievement.AchievementId);
    }
    for (const auto stunt : EnumValues<Core::StuntType>()) {
        // CleanDelivery may go without a text. Each other value of the enum needs one, so a newly
        // added stunt is reported until it has a name.
        if (stunt != Core::StuntType::CleanDelivery) require(Format("Stunt_{0}", stunt));
    }
    for (const auto reason : EnumValues<Core::LoseReason>()) {
        if (reason != Core::LoseReason::None && reason != Core::LoseReason::Quit) require(Format("LoseReason_{0}", reason));
    }
}

/// The places of a text that values fill in: "0" for each {0} and {0:N0}.
std::set<char> PlaceholdersOf(const std::string& text) {
    std::set<char> numbers;
    // Takes the one character after each brace: "{0} of {1:N0}" gives 0 and 1. The set forgets
    // order and repetition, so a translation may move a value or use it twice. A brace at the very
    // end has nothing after it and ends the search.
    for (std::size_t at = text.find('{'); at != std::string::npos && at + 1 < text.size(); at = text.find('{', at + 1)) numbers.insert(text[at + 1]);
    return numbers;
}

/// Every language has the same texts as English, and they fill in the same values.
void CompareLanguages(const std::function<void(const std::string&)>& report) {
    const auto english = Texts::Read("en");
    for (const auto& code : Texts::Languages()) {
        const auto texts = Texts::Read(code);
        const auto file = "assets/texts/" + code + ".json: ";
        // This loop goes from English to the language, for missing terms and changed placeholders;
        // the next goes the other way, for terms that English lacks.
        for (const auto& [term, text] : english) {
            const auto own = texts.find(term);
            if (own == texts.end()) report(file + "there is no text for " + term);
            else if (PlaceholdersOf(own->second) != PlaceholdersOf(text)) report(file + "\"" + term + "\" fills in other values than the English text");
        }
        for (const auto& [term, text] : texts) {
            if (!english.contains(term)) report(file + "nothing in English is called \"" + term + "\"");
        }
    }
}

// Goes further than opening the file, since the objects are really made. They are destroyed at
// once, so the templates do not pile up in the one loop that main keeps.
void BuildTemplate(const std::string& name) {
    auto& object = Instantiate(*AssetKind<Template>::Open(name));
    object.DestroyNow();
}

/// Paths of the texts that are larger than their places, or had to become much smaller than they were meant to be.
void FindTightTexts(SceneObject& object, const std::string& path, std::set<std::string>& out) {
    // The smallest share of the styled size that is accepted: for a style of 40, a text laid out
    // at 27 is reported and one at 30 is not.
    constexpr float readable = 0.7f;
    if (auto* text = object.GetComponent<Text>(); text && !text->Shown().empty()) {
        const auto place = text->Box().Area();
        const auto& layout = text->Layout();
        // One unit of overhang is let pass: in a place 200 wide, 200.8 fits and 202 does not. A
        // text that hugs is excused from this, but not from the size check below.
        const bool isOutside = !text->hugs && (layout.bounds.width > place.width + 1 || layout.bounds.height > place.height + 1);
        if (isOutside || layout.size < readable * text->label.Style().size) out.insert(path + ": \"" + text->Shown() + "\"");
    }
    // Each step down adds a name, so an entry reads like template/child/grandchild: "text".
    // Siblings with the same name and text fall together in the set.
    for (const auto& child : object.Children()) FindTightTexts(*child, path + "/" + child->Name(), out);
}

/// Only what is seen is laid out.
void ShowTexts(SceneObject& object) {
    // Whatever has a Rectangle and a text in its tree is switched on, so the parents on the way to
    // a text are shown as well. Other objects stay as they are.
    if (object.GetComponent<Rectangle>() && !object.GetComponentsInChildren<Text>(true).empty()) object.SetActive(true);
    for (const auto& child : object.Children()) ShowTexts(*child);
}

/// Lays out every template in every language, and names the texts that only fit in English.
void MeasureTexts() {
    const LogCapture quiet;  // each template has been built before, and has said what is odd about it
    std::vector<std::string> names;
    const auto folder = AssetFolder() / "templates";
    for (const auto& entry : fs::recursive_directory_iterator(folder)) {
        if (entry.path().extension() == ".json") names.push_back(fs::relative(entry.path(), folder).replace_extension().string());
    }
    const auto findPlaces = [&](const std::string& name) {
        std::set<std::string> tight;
        auto& object = Instantiate(*Asset<Template>(name));
        // The order counts: the size, then what is shown, then the layout, and only then the
        // measuring. A template without a canvas keeps the size it was made with.
        if (object.GetComponent<Canvas>()) Rectangle::Of(object).SetSize({1920, 1080});
        ShowTexts(object);
        ArrangeTree(object);
        FindTightTexts(object, name, tight);
        object.DestroyNow();
        return tight;
    };
    // Cuts at the first ": ", so that places can be compared across languages, where the text
    // after it differs.
    const auto placeOf = [](const std::string& found) { return found.substr(0, found.find(": ")); };
    std::set<std::string> known;  // places that are too small for the English text already: code fills them
    for (const auto& name : names) {
        // These are gathered before the first change of language, so English has to be the
        // language in force when MeasureTexts is called.
        for (const auto& found : findPlaces(name)) known.insert(placeOf(found));
    }
    for (const auto& code : Texts::Languages()) {
        Texts::Get().ChangeLanguage(code);
        for (const auto& name : names) {
            for (const auto& found : findPlaces(name)) {
                // Only printed: it does not go through report, so a text that is too long leaves
                // the count of mistakes and the exit code alone.
                if (!known.contains(placeOf(found))) std::cout << "assets/texts/" << code << ".json: too long for its place in " << found << "\n";
            }
        }
    }
    Texts::Get().ChangeLanguage("en");
}

/// Who reads which files: a folder of assets/, or one file in it.
const std::map<std::string, Check> checks{
    {"art", [](const std::string&) {}},  // the baker reads these
    {"audio",
     [](const std::string& name) {
         if (name == "mixer") MixerFile::Get();
         else if (name == "sounds") Common::SoundDatabase::Get();
         else OpenAsset<Sound>(name);
     }},
    {"courses", [](const std::string& name) { Shared::LoadCourse(name); }},
    {"design", ReadDesignTable},
    {"endless.json", [](const std::string&) { Shared::EndlessLevelDataList::Load(); }},
    {"layers.json", [](const std::string&) { CollisionMask(0); }},
    {"legacy-items.json", [](const std::string&) { Persistence::LegacyItemConstants::FindGameItem({}, ""); }},
    {"materials", OpenAsset<Material>},
    {"physics-materials", OpenAsset<PhysicsMaterial>},
    {"skins.json", [](const std::string&) { Common::SkinGenerator::Check(); }},
    {"outside",
     [](const std::string& name) {
         using namespace Presentation::Infrastructures;
         // The names are listed one by one, so a new file in this folder is a mistake until its
         // reader is entered here.
         if (name == "boards") SocialLeaderboardConfig::Get();
         else if (name == "ad-units") MaxSdkConfig::Get();
         else if (name == "install-references") InstallReferenceConfigs::Get();
         else if (name == "ad-reports") Presentation::Infrastructures::EcpmMonitorConfig::Get();
         else if (name == "remote-config") ReadAuthoredFile("outside/remote-config.json");
         else throw DataError("assets/outside/" + name + ".json", "", "nothing in the game reads this file");
     }},
    {"settings.json", [](const std::string&) { Common::Settings::Get(); }},
    {"styles", Presentation::UI::ReadStyle},
    {"surroundings.json", [](const std::string&) { CrestlineSystem::Surroundings::Check(); }},
    {"templates", BuildTemplate},
    {"texts", [](const std::string& language) { Texts::Read(language); }},
    {"worlds.json", [](const std::string&) { RefuseRepetitions(*Shared::BaseMapConfig::Load(), "assets/worlds.json"); }},
};

}  // namespace

// Works in stages: each file by itself, then the languages against English, then the sizes of the
// texts, and last the design against texts, styles and the map.
int main() {
    int files = 0, mistakes = 0;
    const auto report = [&](const std::string& message) {
        std::cerr << "error: " << message << "\n";
        ++mistakes;
    };
    // A failure outside a single file's check, such as in the setup or a later stage, ends the
    // rest but still counts as a mistake.
    try {
        Game::RegisterComponentTypes();
        MainLoop loop;
        loop.Add<PhysicsWorld>();
        for (const auto& entry : fs::recursive_directory_iterator(AssetFolder())) {
            if (entry.path().extension() != ".json" && entry.path().extension() != ".ogg") continue;
            ++files;
            const auto path = fs::relative(entry.path(), AssetFolder());
            // The first part of the path chooses the check: "audio/driving/wind-loop.ogg" goes to
            // "audio". A file directly in the assets folder is looked up by its full name, as
            // "settings.json".
            const auto check = checks.find(path.begin()->string());
            if (check == checks.end()) {
                report("assets/" + path.string() + ": nothing in the game reads this file");
                continue;
            }
            try {
                // Without its first part and its ending, that path becomes "driving/wind-loop".
                // For a file at the top only "." remains, and the checks of those files ignore
                // their argument.
                check->second(path.lexically_relative(*path.begin()).replace_extension().string());
            } catch (const std::exception& error) {
                // Caught for each file, so one run goes through all files and does not stop at the
                // first mistake.
                report(error.what());
            }
        }
        // Each later stage builds on the ones before: a single mistake so far skips it, which
        // keeps follow-up errors out of the list.
        if (mistakes == 0) CompareLanguages(report);
        if (mistakes == 0) MeasureTexts();
        if (mistakes == 0) {
            const auto design = Asset<DesignTables>("design")->Run();  // opening them all checks that they fit together
            CheckNames(design, report);
            for (const auto& mistake : Presentation::UI::FindStyleMistakes(design)) report(mistake);
            Instantiate(*Asset<Template>("screens/map")).GetComponent<Presentation::UI::MapScreen>()->mapPanel->RequireLevels(design.LevelConfig);
        }
    } catch (const std::exception& error) {
        report(error.what());
    }
    std::cout << files << " authored files, " << mistakes << " mistakes\n";
    // Gives 1 for any number of mistakes. The count itself would not do: where only eight bits of
    // an exit code are kept, 256 would become 0.
    return mistakes > 0;
}
