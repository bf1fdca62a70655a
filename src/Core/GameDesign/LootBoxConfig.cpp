/*
 * Reads the loot box table and draws from it. Reading goes through LootBoxFile, where boxes name
 * their rolls, and replaces these names with shared pointers to the rolls. Each roll item is read
 * by matching its type name against the alternatives of the variant. Drawing picks one item by
 * weight and, for a MultiRollItem, once more among its sub-rolls.
 */
#include "Core/GameDesign/LootBoxConfig.h"

namespace Larkspur::Core {
namespace {

/// The form of the file.
struct LootBoxFile {
    struct Box {
        Core::LootBoxType LootBoxType = LootBoxType::FreeBox;
        bool HasAds = false;
        std::vector<std::string> Rolls;
        DESCRIBE(Box, LootBoxType, HasAds, Rolls)
    };
    std::map<std::string, std::vector<LootBoxRollItemRef>> Rolls;
    std::vector<Box> LootBoxes;
    int FreeBoxIntervalHours = 0;
    std::vector<LootBoxType> LootBoxRewardCycle;
    DESCRIBE(LootBoxFile, Rolls, LootBoxes, FreeBoxIntervalHours, LootBoxRewardCycle)
};

/// Tries the types one after another until one has this name.
template <std::size_t Index = 0>
void ReadRollItem(Engine::DataReader& reader, const std::string& type, const Engine::Value& members, LootBoxRollItem& out) {
    // Past the last alternative no name has matched. The constexpr test also ends the recursion of
    // the template.
    if constexpr (Index == std::variant_size_v<LootBoxRollItem>) {
        reader.Fail("there is no roll item \"" + type + "\"");
    } else if (type == std::variant_alternative_t<Index, LootBoxRollItem>::RecordName()) {
        ReadValue(reader, members, out.emplace<Index>());
    } else {
        ReadRollItem<Index + 1>(reader, type, members, out);
    }
}

const LootBoxRollItem& DrawByWeight(const std::vector<LootBoxRollItemRef>& items, Engine::Random& random) {
    if (items.empty()) throw std::invalid_argument("Weights array cannot be null or empty.");
    // 64 bits, so that the sum of many int weights does not overflow.
    std::int64_t sum = 0;
    for (const auto& item : items) {
        if (item.Weight < 0) throw std::invalid_argument("Weights cannot be negative.");
        sum += item.Weight;
    }
    if (sum == 0) throw std::logic_error("Sum of weights cannot be zero.");
    auto draw = static_cast<std::int64_t>(random.Double() * static_cast<double>(sum));  // below the sum
    // The first item that takes the draw below 0 wins. For weights 1, 3 and 6, a random 0.35 gives
    // draw 3, then 2, then -1: the second item. An item of weight 0 never wins.
    return std::ranges::find_if(items, [&](const auto& item) { return (draw -= item.Weight) < 0; })->RollItem;
}

}  // namespace

// Both draws use this one generator, so the second goes on where the first stopped. The result
// refers into items, which must outlive it.
const LootBoxRollItem& DrawRollItem(const std::vector<LootBoxRollItemRef>& items, Engine::Random random) {
    const auto& item = DrawByWeight(items, random);
    const auto* multi = std::get_if<MultiRollItem>(&item);
    if (!multi) return item;
    const auto& subItem = DrawByWeight(multi->SubRolls, random);
    // Checked when drawn, so a nested MultiRollItem in the table goes unnoticed here until a draw
    // hits it.
    if (std::holds_alternative<MultiRollItem>(subItem)) throw std::logic_error("Recursive multi roll item prohibited.");
    return subItem;
}

void ReadValue(Engine::DataReader& reader, const Engine::Value& value, LootBoxRollItemRef& out) {
    const auto* record = value.As<Engine::Value::Record>();
    if (!record) reader.FailExpected("a record", value);
    std::string type;
    Engine::Value::Record members;
    for (const auto& member : *record) {
        const Engine::DataReader::Inside inside(reader, member.name);
        if (member.name == "RollItem") Engine::ReadValue(reader, member.value, type);
        else if (member.name == "Weight") Engine::ReadValue(reader, member.value, out.Weight);
        else members.push_back(member);
    }
    // Only after the loop, since "RollItem" may stand behind the members whose type it decides.
    // Without a "Weight", the weight keeps the value it had.
    ReadRollItem(reader, type, members, out.RollItem);
}

void ReadValue(Engine::DataReader& reader, const Engine::Value& value, LootBoxConfig& out) {
    LootBoxFile file;
    Engine::ReadValue(reader, value, file);
    std::map<std::string, std::shared_ptr<const LootBoxRoll>> rolls;
    // Boxes that name the same roll get the same object, not copies of it.
    for (auto& [name, items] : file.Rolls) rolls[name] = std::make_shared<LootBoxRoll>(std::move(items));

    // Replaces whatever the config held before.
    out = {.LootBoxes = {}, .FreeBoxIntervalHours = file.FreeBoxIntervalHours, .LootBoxRewardCycle = std::move(file.LootBoxRewardCycle)};
    const Engine::DataReader::Inside inside(reader, "LootBoxes");
    for (std::size_t index = 0; index < file.LootBoxes.size(); ++index) {
        const auto& box = file.LootBoxes[index];
        const Engine::DataReader::Inside insideBox(reader, index);
        auto& design = out.LootBoxes.emplace_back(box.LootBoxType, std::vector<LootBoxRollRef>(), box.HasAds);
        for (const auto& name : box.Rolls) {
            const auto roll = rolls.find(name);
            if (roll == rolls.end()) reader.Fail("there is no roll \"" + name + "\"");
            design.Rolls.push_back({roll->second});
        }
    }
}

const LootBoxDesign* LootBoxConfig::GetLootBox(LootBoxType lootBoxType) const {
    // The first design of a type counts. The pointer leads into LootBoxes and is valid only while
    // that list stays unchanged.
    const auto found = std::ranges::find(LootBoxes, lootBoxType, &LootBoxDesign::LootBoxType);
    return found == LootBoxes.end() ? nullptr : &*found;
}

}  // namespace Larkspur::Core
