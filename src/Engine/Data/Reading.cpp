/*
 * Turns parsed values into the engine's basic types and refuses what does not fit with a DataError
 * that carries file and place. The reader keeps its place as a stack, pushed and popped by Inside,
 * so a failure deep in a document can name the whole path to it. Vectors, rectangles and
 * quaternions are assigned only after all their numbers have passed, so a refused one leaves its
 * target as it was.
 */
#include "Engine/Data/Reading.h"

namespace Larkspur::Engine {
namespace {

// Wants exactly Count numbers. A wrong length is reported with the whole list as what was found, a
// wrong entry with that entry: [1, "a"] for a Vector2 fails with "expected [x, y], found a text".
template <std::size_t Count>
std::array<float, Count> ReadNumbers(DataReader& reader, const Value& value, const char* expected) {
    std::array<float, Count> numbers{};
    const auto* list = value.As<Value::List>();
    // FailExpected does not return, which is why the lines below may use the list without another
    // test.
    if (!list || list->size() != Count) reader.FailExpected(expected, value);
    for (std::size_t index = 0; index < Count; ++index) {
        if (!(*list)[index].IsNumber()) reader.FailExpected(expected, (*list)[index]);
        numbers[index] = static_cast<float>((*list)[index].Number());
    }
    return numbers;
}

}  // namespace

void DataReader::Fail(const std::string& message) const { throw DataError(_file, Place(), message); }

void DataReader::FailExpected(const char* expected, const Value& found) const {
    Fail(std::string("expected ") + expected + ", found " + found.KindName());
}

// Joins the steps from the outermost inwards. The steps "parts", 2 and "name" give
// "parts[2].name": an index gets brackets, and a name gets a dot unless it comes first. At the top
// of a document the place is empty.
std::string DataReader::Place() const {
    std::string place;
    for (const auto& step : _place) {
        if (step.name.empty()) place += "[" + std::to_string(step.index) + "]";
        else place.append(place.empty() ? "" : ".").append(step.name);
    }
    return place;
}

void ReadValue(DataReader& reader, const Value& value, bool& out) {
    if (!value.As<bool>()) reader.FailExpected("true or false", value);
    out = *value.As<bool>();
}

void ReadValue(DataReader& reader, const Value& value, double& out) {
    if (!value.IsNumber()) reader.FailExpected("a number", value);
    out = value.Number();
}

void ReadValue(DataReader& reader, const Value& value, float& out) {
    double number = 0;
    ReadValue(reader, value, number);
    out = static_cast<float>(number);
}

void ReadValue(DataReader& reader, const Value& value, std::string& out) {
    if (!value.As<std::string>()) reader.FailExpected("a text", value);
    out = *value.As<std::string>();
}

void ReadValue(DataReader& reader, const Value& value, Vector2& out) {
    const auto [x, y] = ReadNumbers<2>(reader, value, "[x, y]");
    out = {x, y};
}

void ReadValue(DataReader& reader, const Value& value, Vector3& out) {
    const auto* list = value.As<Value::List>();
    // The list [3, 4] becomes (3, 4, 0). Any other length goes to the branch below, which refuses
    // all but three.
    if (list && list->size() == 2) {  // on the plane
        const auto [x, y] = ReadNumbers<2>(reader, value, "[x, y, z]");
        out = {x, y, 0};
    } else {
        const auto [x, y, z] = ReadNumbers<3>(reader, value, "[x, y, z]");
        out = {x, y, z};
    }
}

void ReadValue(DataReader& reader, const Value& value, Quaternion& out) {
    if (value.IsNumber()) {  // a turn about z
        out = Quaternion::AboutZ(static_cast<float>(value.Number()));
        return;
    }
    const auto [x, y, z, w] = ReadNumbers<4>(reader, value, "degrees or [x, y, z, w]");
    out = {x, y, z, w};
}

void ReadValue(DataReader& reader, const Value& value, Rect& out) {
    const auto [x, y, width, height] = ReadNumbers<4>(reader, value, "[x, y, width, height]");
    out = {x, y, width, height};
}

void ReadValue(DataReader& reader, const Value& value, Colour& out) {
    const auto* text = value.As<std::string>();
    if (!text || !Colour::TryParse(*text, out)) reader.Fail("expected a colour such as \"#FFE9AE\"");
}

// Keys come in two forms, told apart by their length: four numbers bring their slopes along, two
// leave them to Curve::Through. Each form is gathered in a vector of its own, so the order between
// the two would be lost; a list must therefore keep to one. An empty list goes to Through without
// points.
void ReadValue(DataReader& reader, const Value& value, Curve& out) {
    const auto* list = value.As<Value::List>();
    if (!list) reader.FailExpected("a list of keys", value);
    std::vector<std::pair<float, float>> points;
    std::vector<Curve::Key> keys;
    for (std::size_t index = 0; index < list->size(); ++index) {
        const DataReader::Inside inside(reader, index);
        const auto& entry = (*list)[index];
        const auto* key = entry.As<Value::List>();
        if (key && key->size() == 4) {
            const auto [time, number, slopeIn, slopeOut] = ReadNumbers<4>(reader, entry, "[time, value, slope in, slope out]");
            keys.push_back({time, number, slopeIn, slopeOut});
        } else {
            const auto [time, number] = ReadNumbers<2>(reader, entry, "[time, value]");
            points.push_back({time, number});
        }
    }
    if (!keys.empty() && !points.empty()) reader.Fail("has keys with slopes and keys without");
    out = keys.empty() ? Curve::Through(points) : Curve(keys);
    // Tested on the finished curve, so one check serves both forms.
    if (!std::ranges::is_sorted(out.Keys(), {}, &Curve::Key::time)) reader.Fail("times must grow");
}

// Both bounds are included. The overload for integers passes the limits of its type, so that its
// cast loses nothing: 300 for an unsigned byte ends here with "300 is out of range".
std::int64_t ReadWhole(DataReader& reader, const Value& value, std::int64_t least, std::int64_t most) {
    const auto* whole = value.As<std::int64_t>();
    if (!whole) reader.FailExpected("a whole number", value);
    if (*whole < least || *whole > most) reader.Fail(std::to_string(*whole) + " is out of range");
    return *whole;
}

int ReadEnum(DataReader& reader, const Value& value, const EnumTable& table) {
    const auto* name = value.As<std::string>();
    // A stored number is taken without a look into the table, so one that has no name there still
    // passes. In an authored file a number leaves both name and entry null and ends in the error
    // below.
    if (!reader.IsStrict() && !name) return static_cast<int>(ReadWhole(reader, value, INT32_MIN, INT32_MAX));
    const auto* entry = name ? table.Find(*name) : nullptr;
    if (!entry) {
        std::string known;
        for (const auto& each : table.Entries()) known.append(known.empty() ? "" : ", ").append(each.name);
        reader.Fail((name ? "\"" + *name + "\" is" : std::string("this is")) + " none of " + known);
    }
    return entry->number;
}

// When the reader is not strict, the names are not looked at, and the overload for described
// records passes them empty.
const Value::Record& ReadRecord(DataReader& reader, const Value& value, const std::vector<std::string_view>& names) {
    const auto* record = value.As<Value::Record>();
    if (!record) reader.FailExpected("a record", value);
    if (reader.IsStrict()) {
        for (const auto& member : *record) {
            if (std::ranges::find(names, member.name) != names.end()) continue;
            std::string known;
            for (const auto name : names) known.append(known.empty() ? "" : ", ").append(name);
            reader.Fail("does not know \"" + member.name + "\"; it has " + (known.empty() ? "no members" : known));
        }
    }
    return *record;
}

}  // namespace Larkspur::Engine
