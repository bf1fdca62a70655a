#pragma once
// A store of documents that all players share: collections of records, each under an id of its own.
#include <filesystem>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Engine/Data/Value.h"
#include "Engine/Storage/SafeFile.h"
#include "Engine/Tasks/Task.h"

namespace Larkspur::Services {

using Document = Engine::Value::Record;

struct DocumentQuery {
    std::string collection;
    std::string orderField = {};  // documents without it are left out; empty: all, in no order
    bool isDescending = false;
    int limit = std::numeric_limits<int>::max();
};

/// Any answer may be late, never come, or be an error.
class DocumentStore {
public:
    virtual ~DocumentStore() = default;
    virtual Engine::Task<std::vector<Document>> Query(DocumentQuery query) = 0;
    /// How many documents have more than this in a field.
    virtual Engine::Task<std::int64_t> CountAbove(std::string collection, std::string field, std::int64_t amount) = 0;
    virtual Engine::Task<std::optional<Document>> Read(std::string collection, std::string id) = 0;
    /// Replaces the whole document. The store itself writes the present time into `timeField`, if one is named.
    virtual Engine::Task<> Replace(std::string collection, std::string id, Document document, std::string timeField) = 0;
};

/// Keeps it on this device: a folder for each collection, a file for each document.
class FileDocumentStore : public DocumentStore {
public:
    explicit FileDocumentStore(std::filesystem::path folder) : _folder(std::move(folder)) {}
    Engine::Task<std::vector<Document>> Query(DocumentQuery query) override;
    Engine::Task<std::int64_t> CountAbove(std::string collection, std::string field, std::int64_t amount) override;
    Engine::Task<std::optional<Document>> Read(std::string collection, std::string id) override;
    Engine::Task<> Replace(std::string collection, std::string id, Document document, std::string timeField) override;

private:
    std::optional<Document> ReadDocument(const std::filesystem::path& path);
    std::vector<Document> ReadCollection(const std::string& collection);

    std::filesystem::path _folder;
    std::map<std::filesystem::path, Engine::SafeFile> _files;
};

}  // namespace Larkspur::Services
