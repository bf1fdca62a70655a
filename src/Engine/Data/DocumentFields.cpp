/*
 * Looks fields up by name and turns them into numbers or texts. Absence and null are separate
 * cases: Field throws for the first, and each getter decides about the second.
 */
#include "Engine/Data/DocumentFields.h"

namespace Larkspur::Engine {

// The number 12 gives 12 and the list [1, 2] gives [1,2]; a text comes without quotes.
std::string TextOf(const Value& value) { return value.As<std::string>() ? *value.As<std::string>() : WriteJson(value, JsonLayout::Compact); }

const Value& DocumentFields::Field(const char* name) const {
    const auto* value = _document.Find(name);
    if (!value) throw DataError(_source, name, "is missing");
    return *value;
}

std::int64_t DocumentFields::Whole(const char* name) const {
    // A number written as 5.0 is held as a double, so it is refused too.
    const auto* number = Field(name).As<std::int64_t>();
    if (!number) throw DataError(_source, name, "expected a whole number");
    return *number;
}

std::string DocumentFields::Text(const char* name) const {
    const auto& value = Field(name);
    if (value.IsNull()) throw DataError(_source, name, "is empty");
    return TextOf(value);
}

std::string DocumentFields::OptionalText(const char* name) const {
    const auto& value = Field(name);
    if (value.IsNull()) return {};
    if (!value.As<std::string>()) throw DataError(_source, name, "expected a text");
    return *value.As<std::string>();
}

}  // namespace Larkspur::Engine
