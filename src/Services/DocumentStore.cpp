/*
 * Keeps each document as sealed JSON in its collection's folder, with folder and file names made
 * by FileNameOf. Queries and counts read the whole collection and then filter, sort and cut it in
 * memory, so their cost grows with the folder. Reads and writes of one path share the SafeFile
 * that _files made at its first use. Replace gives a task that ends only when the write has
 * reported back.
 */
#include "Services/DocumentStore.h"

#include <algorithm>
#include <set>

#include "Engine/Basics/Log.h"
#include "Engine/Data/Writing.h"
#include "Engine/Scenes/MainLoop.h"
#include "Engine/Time/DateTime.h"
#include "Services/FileNames.h"

namespace Larkspur::Services {

using namespace Engine;
namespace fs = std::filesystem;

namespace {

constexpr const char* documentEnding = ".json";

// The pointer leads into the document, so it holds only until that document is changed, moved or
// destroyed. Of several fields with one name the first counts.
const Value* FindField(const Document& document, std::string_view name) {
    const auto found = std::ranges::find(document, name, &Value::Member::name);
    return found == document.end() ? nullptr : &found->value;
}

/// Numbers before texts, everything else last.
bool IsLess(const Value& one, const Value& other) {
    if (one.IsNumber() && other.IsNumber()) return one.Number() < other.Number();
    if (one.As<std::string>() && other.As<std::string>()) return *one.As<std::string>() < *other.As<std::string>();
    const auto rank = [](const Value& value) { return value.IsNumber() ? 0 : value.As<std::string>() ? 1 : 2; };
    // Two values of the last kind count as equal, which keeps this an ordering that sort can work
    // with.
    return rank(one) < rank(other);
}

}  // namespace

std::optional<Document> FileDocumentStore::ReadDocument(const fs::path& path) {
    std::optional<Document> document;
    // An entry already there is reused, and a new one is made only for an unknown path. The
    // document stays empty unless the text turns out to be a record.
    _files.try_emplace(path, path).first->second.Read(
        [&](const std::string& text) {
            const auto value = ParseJson(Unseal(text), path.string());
            if (!value.As<Document>()) throw DataError(path.string(), "", "is no document");
            document = *value.As<Document>();
        },
        [&](const std::exception& error) { LogError("[DocumentStore] {0} cannot be read: {1}", path.string(), error); });
    return document;
}

std::vector<Document> FileDocumentStore::ReadCollection(const std::string& collection) {
    // A file and its backup come down to the same path, and the set lets it be read only once.
    std::set<fs::path> paths;
    std::error_code error;
    // With the error code, a folder that does not exist gives an empty collection instead of an
    // exception.
    for (const auto& entry : fs::directory_iterator(_folder / FileNameOf(collection), error)) {
        auto path = entry.path();
        while (path.has_extension() && path.extension() != documentEnding) path.replace_extension();  // a backup may be all that is left
        // A name without the ending loses all its extensions in the loop and is skipped here. Dots
        // in an id do not disturb this, since FileNameOf writes them as %2E.
        if (path.has_extension()) paths.insert(path);
    }
    std::vector<Document> documents;
    for (const auto& path : paths) {
        if (auto document = ReadDocument(path)) documents.push_back(std::move(*document));
    }
    return documents;
}

Task<std::vector<Document>> FileDocumentStore::Query(DocumentQuery query) {
    auto documents = ReadCollection(query.collection);
    if (const auto& field = query.orderField; !field.empty()) {
        // This must come before sorting, because the comparison dereferences what FindField gives.
        std::erase_if(documents, [&](const Document& document) { return !FindField(document, field); });
        std::ranges::sort(documents, [&](const Document& one, const Document& other) {
            // Descending swaps the two sides. Negating the result instead would call equal values
            // less than each other, which sort does not allow.
            return query.isDescending ? IsLess(*FindField(other, field), *FindField(one, field)) : IsLess(*FindField(one, field), *FindField(other, field));
        });
    }
    // A negative limit counts as 0; converted directly it would become a huge size.
    const auto limit = static_cast<std::size_t>(std::max(query.limit, 0));
    if (documents.size() > limit) documents.resize(limit);
    co_return documents;
}

Task<std::int64_t> FileDocumentStore::CountAbove(std::string collection, std::string field, std::int64_t amount) {
    co_return std::ranges::count_if(ReadCollection(collection), [&](const Document& document) {
        const auto* value = FindField(document, field);
        // Only numbers strictly above count: for 100, the values 100, 250 and the text "300" give
        // 1.
        return value && value->IsNumber() && value->Number() > static_cast<double>(amount);
    });
}

Task<std::optional<Document>> FileDocumentStore::Read(std::string collection, std::string id) {
    co_return ReadDocument(_folder / FileNameOf(collection) / (FileNameOf(id) + documentEnding));
}

Task<> FileDocumentStore::Replace(std::string collection, std::string id, Document document, std::string timeField) {
    if (!timeField.empty()) document.push_back({timeField, DateTime::UtcNow().ToJsonText()});
    const auto path = _folder / FileNameOf(collection) / (FileNameOf(id) + documentEnding);
    Completion<> done;
    _files.try_emplace(path, path).first->second.Write(Seal(WriteJson(document, JsonLayout::Indented)), [done](const std::exception* error) {
        // The message is copied into an exception of its own, because the posted function runs
        // later and cannot rely on the pointer.
        const auto failure = error ? std::make_exception_ptr(std::runtime_error(error->what())) : nullptr;
        // The task is completed from the main loop, not from within the callback of the write.
        PostToMainLoop([done, failure]() mutable { failure ? done.SetError(failure) : done.SetResult(); });
    });
    return done.GetTask();
}

}  // namespace Larkspur::Services
