#pragma once
// Fills described records from documents.
//
// Authored files are read strictly: an unknown member, a wrong type or a wrong name is an error that names file and place;
// enumerations stand there by name. Stored documents are read so that older ones fit: unknown members and empty entries of lists are
// skipped, missing members and nulls keep their value, enumerations are numbers (names do too); only what cannot be converted is an error.
// A constant field is written but never read.
// A type of your own takes part with an overload of ReadValue(DataReader&, const Value&, YourType&).
#include <array>
#include <limits>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Engine/Basics/Describe.h"
#include "Engine/Basics/Enum.h"
#include "Engine/Data/Value.h"
#include "Engine/Math/Curve.h"
#include "Engine/Math/Vectors.h"

namespace Larkspur::Engine {

enum class DocumentKind { Authored, Stored };

/// Where a reader is, and by which rules it reads.
class DataReader {
public:
    DataReader(std::string file, DocumentKind kind) : _file(std::move(file)), _kind(kind) {}
    virtual ~DataReader() = default;

    bool IsStrict() const { return _kind == DocumentKind::Authored; }
    const std::string& File() const { return _file; }

    /// Ends the reading with an error at the present place.
    [[noreturn]] void Fail(const std::string& message) const;
    [[noreturn]] void FailExpected(const char* expected, const Value& found) const;

    /// While it lives, the reader is inside this member or entry.
    class Inside {
    public:
        Inside(DataReader& reader, std::string_view name) : _reader(reader) { reader._place.push_back({name, 0}); }
        Inside(DataReader& reader, std::size_t index) : _reader(reader) { reader._place.push_back({{}, index}); }
        ~Inside() { _reader._place.pop_back(); }
        Inside(const Inside&) = delete;

    private:
        DataReader& _reader;
    };
    std::string Place() const;

private:
    struct Step {
        std::string_view name;  // empty: an entry of a list
        std::size_t index;
    };
    std::string _file;
    DocumentKind _kind;
    std::vector<Step> _place;
};

/// Kept as it stands, for whoever knows later what to make of it.
inline void ReadValue(DataReader&, const Value& value, Value& out) { out = value; }
void ReadValue(DataReader& reader, const Value& value, bool& out);
void ReadValue(DataReader& reader, const Value& value, float& out);
void ReadValue(DataReader& reader, const Value& value, double& out);
void ReadValue(DataReader& reader, const Value& value, std::string& out);
void ReadValue(DataReader& reader, const Value& value, Vector2& out);
void ReadValue(DataReader& reader, const Value& value, Vector3& out);
void ReadValue(DataReader& reader, const Value& value, Quaternion& out);
void ReadValue(DataReader& reader, const Value& value, Rect& out);
void ReadValue(DataReader& reader, const Value& value, Colour& out);
void ReadValue(DataReader& reader, const Value& value, Curve& out);
std::int64_t ReadWhole(DataReader& reader, const Value& value, std::int64_t least, std::int64_t most);
int ReadEnum(DataReader& reader, const Value& value, const EnumTable& table);
/// Checks that a value is a record and, when strict, that each of its members is one of `names`.
const Value::Record& ReadRecord(DataReader& reader, const Value& value, const std::vector<std::string_view>& names);

template <std::integral T>
void ReadValue(DataReader& reader, const Value& value, T& out) {
    constexpr auto most = sizeof(T) == 8 ? INT64_MAX : static_cast<std::int64_t>(std::numeric_limits<T>::max());
    out = static_cast<T>(ReadWhole(reader, value, static_cast<std::int64_t>(std::numeric_limits<T>::min()), most));
}

template <DescribedEnum T>
void ReadValue(DataReader& reader, const Value& value, T& out) { out = static_cast<T>(ReadEnum(reader, value, DescribeEnum(out))); }

template <class T>
void ReadValue(DataReader& reader, const Value& value, std::optional<T>& out) {
    if (value.IsNull()) out.reset();
    else ReadValue(reader, value, out.emplace());
}

template <class T>
void ReadValue(DataReader& reader, const Value& value, std::unique_ptr<T>& out) {
    if (value.IsNull()) out.reset();
    else ReadValue(reader, value, *(out = std::make_unique<T>()));
}

template <class T>
void ReadValue(DataReader& reader, const Value& value, std::vector<T>& out) {
    const auto* list = value.As<Value::List>();
    if (!list) reader.FailExpected("a list", value);
    out.clear();
    out.resize(list->size());  // entries are read in place: references in templates keep their address
    std::size_t next = 0;
    for (std::size_t index = 0; index < list->size(); ++index) {
        if (!reader.IsStrict() && (*list)[index].IsNull()) continue;
        const DataReader::Inside inside(reader, index);
        if constexpr (std::is_same_v<T, bool>) {  // a vector of these has no entries to refer to
            bool entry = false;
            ReadValue(reader, (*list)[index], entry);
            out[next++] = entry;
        } else {
            ReadValue(reader, (*list)[index], out[next++]);
        }
    }
    out.resize(next);
}

template <class T, std::size_t Count>
void ReadValue(DataReader& reader, const Value& value, std::array<T, Count>& out) {
    std::vector<T> list;
    ReadValue(reader, value, list);
    if (list.size() != Count) reader.Fail("expected " + std::to_string(Count) + " entries, not " + std::to_string(list.size()));
    std::ranges::move(list, out.begin());
}

/// A record whose members are entries by name.
template <class T>
void ReadValue(DataReader& reader, const Value& value, std::map<std::string, T>& out) {
    const auto* record = value.As<Value::Record>();
    if (!record) reader.FailExpected("a record", value);
    out.clear();
    for (const auto& member : *record) {
        const DataReader::Inside inside(reader, member.name);
        ReadValue(reader, member.value, out[member.name]);
    }
}

template <Described T>
void ReadValue(DataReader& reader, const Value& value, T& out) {
    std::vector<std::string_view> names;
    if (reader.IsStrict()) out.VisitFields([&](std::string_view name, const auto&) { names.push_back(name); });
    const auto& record = ReadRecord(reader, value, names);
    std::size_t next = 0;  // members mostly stand in the fields' order
    out.VisitFields([&]<class Field>(std::string_view name, Field& field) {
        for (std::size_t tried = 0; tried < record.size(); ++tried, ++next) {
            if (next >= record.size()) next = 0;
            if (record[next].name != name) continue;
            const auto& member = record[next++].value;
            if constexpr (!std::is_const_v<Field>) {
                const DataReader::Inside inside(reader, name);
                if (reader.IsStrict() || !member.IsNull()) ReadValue(reader, member, field);
            }
            return;
        }
    });
}

/// Reads a whole authored document into a record.
template <class T>
T ReadAuthored(const Value& document, const std::string& file) {
    DataReader reader(file, DocumentKind::Authored);
    T record{};
    ReadValue(reader, document, record);
    return record;
}

/// Reads a stored text into a new record; "null" leaves it new. Throws DataError, which names `source`.
template <class T>
T ReadStored(std::string_view json, const std::string& source) {
    const auto document = ParseJson(json, source);
    DataReader reader(source, DocumentKind::Stored);
    T record{};
    if (!document.IsNull()) ReadValue(reader, document, record);
    return record;
}

}  // namespace Larkspur::Engine
