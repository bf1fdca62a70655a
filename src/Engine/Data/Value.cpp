/*
 * Turns JSON text into a tree of Values and back. ParseJson lets the library's event parser drive
 * ValueBuilder, which puts each value straight into its final spot: _open is the path of
 * containers still being filled, and the last of them receives what comes next. WriteJson walks a
 * tree by recursion and appends to a single string. Numbers keep their kind on the way, since
 * whole ones stay 64-bit integers and finite doubles are written so that they are read as doubles
 * again.
 */
#include "Engine/Data/Value.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <nlohmann/json.hpp>

namespace Larkspur::Engine {
namespace {

/// Builds a Value from the parser's events and refuses repeated members, which the library would drop silently.
class ValueBuilder : public nlohmann::json_sax<nlohmann::json> {
public:
    explicit ValueBuilder(const std::string& file) : _file(file) {}
    Value root;

    bool null() override { return Add({}); }
    bool boolean(bool value) override { return Add(value); }
    bool number_integer(number_integer_t value) override { return Add(static_cast<std::int64_t>(value)); }
    bool number_unsigned(number_unsigned_t value) override {
        // 9223372036854775807 stays a whole number; one more no longer fits and becomes a double.
        return value <= INT64_MAX ? Add(static_cast<std::int64_t>(value)) : Add(static_cast<double>(value));
    }
    bool number_float(number_float_t value, const string_t&) override { return Add(value); }
    bool string(string_t& value) override { return Add(std::move(value)); }
    bool binary(binary_t&) override { return false; }
    bool start_object(std::size_t) override { return Open(Value::Record()); }
    bool key(string_t& name) override {
        // The value stays empty until the next event, when Place writes it into this last member.
        _open.back()->As<Value::Record>()->push_back({std::move(name), {}});
        return true;
    }
    bool end_object() override {
        std::vector<std::string_view> names;
        for (const auto& member : *_open.back()->As<Value::Record>()) names.push_back(member.name);
        // Sorting brings equal names together, so comparing neighbours is enough. Only the views
        // are sorted; the record keeps the order of the document.
        std::ranges::sort(names);  // a file from outside may have very many
        if (const auto twice = std::ranges::adjacent_find(names); twice != names.end()) throw DataError(_file, std::string(*twice), "stands here twice");
        return Close();
    }
    bool start_array(std::size_t) override { return Open(Value::List()); }
    bool end_array() override { return Close(); }
    bool parse_error(std::size_t, const std::string&, const nlohmann::detail::exception& error) override {
        std::string message = error.what();  // "[json.exception.parse_error.101] parse error at line 3, column 7: ..."
        if (const auto at = message.find("at line "); at != std::string::npos) message = message.substr(at + 3);
        throw DataError(_file, "", message);
    }

private:
    // Gives back the value where it has settled: as the root when nothing is open, as a new entry
    // of an open list, or in the member that key() has just added to an open record.
    Value& Place(Value value) {
        if (_open.empty()) return root = std::move(value);
        if (auto* list = _open.back()->As<Value::List>()) return list->emplace_back(std::move(value));
        return _open.back()->As<Value::Record>()->back().value = std::move(value);
    }
    bool Add(Value value) {
        Place(std::move(value));
        return true;
    }
    bool Open(Value value) {
        // Tested before the push, so 201 containers may be open at once and the next is refused.
        // This also bounds the recursion of WriteValue for parsed documents.
        if (_open.size() > 200) throw DataError(_file, "", "is nested too deeply");
        // The pointer must go to the value inside its parent, since the argument itself is gone
        // after this call.
        _open.push_back(&Place(std::move(value)));
        return true;
    }
    bool Close() {
        _open.pop_back();
        return true;
    }

    std::string _file;
    std::vector<Value*> _open;  // a parent does not grow while a child is open, so these stay valid
};

/// The bytes of the character that a text starts with; 0 when it is no valid UTF-8.
std::size_t CharacterLength(std::string_view text) {
    // Past the end this gives 0, which no later byte of a character may be, so a character that is
    // cut off counts as invalid.
    const auto byte = [&](std::size_t at) { return at < text.size() ? static_cast<unsigned char>(text[at]) : 0; };
    const int first = byte(0);
    // Bytes from 0x80 to 0xC1 only continue a character or would start an over-long one, and those
    // from 0xF5 on would lead past the last character.
    const std::size_t length = first < 0x80 ? 1 : first < 0xC2 ? 0 : first < 0xE0 ? 2 : first < 0xF0 ? 3 : first < 0xF5 ? 4 : 0;
    for (std::size_t at = 1; at < length; ++at) {
        const bool isSecond = at == 1;  // it tells over-long forms, surrogates and numbers past the last character
        // After 0xE0 the second byte must be at least 0xA0, so E0 80 80 is refused as over-long;
        // after 0xED it may be at most 0x9F, so the surrogate ED A0 80 is refused.
        const int least = isSecond && first == 0xE0 ? 0xA0 : isSecond && first == 0xF0 ? 0x90 : 0x80;
        const int most = isSecond && first == 0xED ? 0x9F : isSecond && first == 0xF4 ? 0x8F : 0xBF;
        if (byte(at) < least || byte(at) > most) return 0;
    }
    return length;
}

/// Bytes that are no characters become the replacement character: a reader would refuse the whole document for them.
void WriteText(std::string& out, std::string_view text) {
    out += '"';
    for (std::size_t at = 0; at < text.size(); ++at) {
        const char c = text[at];
        switch (c) {
            case '"': out += "\\\""; break;
            case '\\': out += "\\\\"; break;
            case '\n': out += "\\n"; break;
            case '\r': out += "\\r"; break;
            case '\t': out += "\\t"; break;
            default:
                if (static_cast<unsigned char>(c) < 0x20) {
                    constexpr char digits[] = "0123456789abcdef";
                    // The byte 0x1F gets the digits 1 and f after these two zeros.
                    out += "\\u00";
                    out += digits[c >> 4];
                    out += digits[c & 15];
                } else if (static_cast<unsigned char>(c) < 0x80) {
                    out += c;
                } else if (const auto length = CharacterLength(text.substr(at))) {
                    out += text.substr(at, length);
                    // The loop itself adds the last step.
                    at += length - 1;
                } else {
                    // Only this one byte is given up; the next one is tried as the start of a
                    // character again.
                    out += "\uFFFD";
                }
        }
    }
    out += '"';
}

void WriteNumber(std::string& out, double value) {
    // JSON has no form for infinities and NaN, so they come back as null, not as numbers.
    if (!std::isfinite(value)) {
        out += "null";
        return;
    }
    char buffer[40];
    const std::string_view text(buffer, static_cast<std::size_t>(std::to_chars(buffer, buffer + sizeof buffer, value).ptr - buffer));
    out += text;
    // A bare 5 would be read back as a whole number, so it becomes 5.0; 1e+30 is left alone.
    if (text.find_first_of(".e") == std::string_view::npos) out += ".0";
}

void WriteValue(std::string& out, const Value& value, JsonLayout layout, std::size_t depth) {
    const auto line = [&](std::size_t indent) {
        if (layout == JsonLayout::Indented) out.append("\n").append(indent * 2, ' ');
    };
    if (value.IsNull()) {
        out += "null";
    } else if (const auto* flag = value.As<bool>()) {
        out += *flag ? "true" : "false";
    } else if (const auto* whole = value.As<std::int64_t>()) {
        out += std::to_string(*whole);
    } else if (const auto* number = value.As<double>()) {
        WriteNumber(out, *number);
    } else if (const auto* text = value.As<std::string>()) {
        WriteText(out, *text);
    } else if (const auto* list = value.As<Value::List>()) {
        out += '[';
        for (const auto& entry : *list) {
            // The address tells the first entry, which gets no comma, from the others.
            if (&entry != &list->front()) out += ',';
            line(depth + 1);
            WriteValue(out, entry, layout, depth + 1);
        }
        // An empty list stays [] on one line even when indented.
        if (!list->empty()) line(depth);
        out += ']';
    } else {
        const auto& record = *value.As<Value::Record>();
        out += '{';
        for (const auto& member : record) {
            if (&member != &record.front()) out += ',';
            line(depth + 1);
            WriteText(out, member.name);
            out += layout == JsonLayout::Indented ? ": " : ":";
            WriteValue(out, member.value, layout, depth + 1);
        }
        if (!record.empty()) line(depth);
        out += '}';
    }
}

}  // namespace

// Goes through the shortest text of the float, so 0.1f is held as the double 0.1; plain widening
// would make it about 0.100000001490116 and write all those digits.
Value::Value(float value) {
    char buffer[40];
    const auto* end = std::to_chars(buffer, buffer + sizeof buffer, value).ptr;
    double number = value;
    std::from_chars(buffer, end, number);
    _value = number;
}

const char* Value::KindName() const {
    // Must stand in the order of the alternatives of _value, whose index picks the name.
    constexpr const char* names[] = {"nothing", "true or false", "a whole number", "a number", "a text", "a list", "a record"};
    return names[_value.index()];
}

const Value* Value::Find(std::string_view name) const {
    if (const auto* record = As<Record>()) {
        for (const auto& member : *record) {
            if (member.name == name) return &member.value;
        }
    }
    return nullptr;
}

// A missing member is added at the end as null, and a null value becomes a record first, so a tree
// can be built by assignments alone. The value must be null or a record. The reference holds only
// until the record grows.
Value& Value::operator[](std::string_view name) {
    if (IsNull()) _value = Record();
    auto& record = *As<Record>();
    for (auto& member : record) {
        if (member.name == name) return member.value;
    }
    return record.emplace_back(Member{std::string(name), {}}).value;
}

Value ParseJson(std::string_view text, const std::string& file) {
    ValueBuilder builder(file);
    // The result needs no look: syntax errors, repeated members and too deep nesting leave as a
    // DataError thrown by the builder.
    nlohmann::json::sax_parse(text, &builder, nlohmann::json::input_format_t::json, /*strict*/ true, /*ignore_comments*/ true);
    return std::move(builder.root);
}

std::string WriteJson(const Value& value, JsonLayout layout) {
    std::string out;
    WriteValue(out, value, layout, 0);
    return out;
}

}  // namespace Larkspur::Engine
