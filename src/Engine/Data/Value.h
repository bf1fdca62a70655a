#pragma once
// A JSON document in memory: null, bool, whole number, number, text, list or record with its members in order.
#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace Larkspur::Engine {

/// Something is wrong in a file: its name, the place in it, and what was expected.
class DataError : public std::runtime_error {
public:
    DataError(const std::string& file, const std::string& place, const std::string& message)
        : std::runtime_error(file + (place.empty() ? "" : ": " + place) + ": " + message) {}
};

template <class T>
struct Named {
    std::string name;
    T value;
};

class Value {
public:
    using Member = Named<Value>;
    using List = std::vector<Value>;
    using Record = std::vector<Member>;

    Value() = default;
    Value(bool value) : _value(value) {}
    Value(std::int64_t value) : _value(value) {}
    Value(int value) : Value(static_cast<std::int64_t>(value)) {}
    Value(double value) : _value(value) {}
    /// Keeps the shortest text that reads back as this number: 0.1f is 0.1.
    Value(float value);
    Value(std::string value) : _value(std::move(value)) {}
    Value(std::string_view value) : Value(std::string(value)) {}
    Value(const char* value) : Value(std::string(value)) {}
    Value(List value) : _value(std::move(value)) {}
    Value(Record value) : _value(std::move(value)) {}

    bool IsNull() const { return std::holds_alternative<std::monostate>(_value); }
    template <class T>
    const T* As() const { return std::get_if<T>(&_value); }
    template <class T>
    T* As() { return std::get_if<T>(&_value); }
    /// Whole numbers count as numbers too.
    bool IsNumber() const { return As<std::int64_t>() || As<double>(); }
    double Number() const { return As<std::int64_t>() ? static_cast<double>(*As<std::int64_t>()) : *As<double>(); }
    /// "a text", "a list" ..., for messages.
    const char* KindName() const;

    /// A record's member, or nothing.
    const Value* Find(std::string_view name) const;
    /// A record's member; it is added if it is missing. Turns null into a record.
    Value& operator[](std::string_view name);

private:
    std::variant<std::monostate, bool, std::int64_t, double, std::string, List, Record> _value;
};

/// Reads a document; `file` names it in errors. Refuses a member that is there twice. Comments are allowed.
Value ParseJson(std::string_view text, const std::string& file);

enum class JsonLayout { Compact, Indented };
std::string WriteJson(const Value& value, JsonLayout layout);

}  // namespace Larkspur::Engine
