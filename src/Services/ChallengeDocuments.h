#pragma once
#include <map>
#include <memory>

#include "Services/DocumentStore.h"
#include "Services/GameServices.h"

namespace Larkspur::Services {

/// A document store that also knows what others count together from the boards: which land has come farthest, in "leaderboard_countries",
/// and how many drivers reach a round distance, in "endless_data". Both are made anew whenever they are read.
class ChallengeDocuments : public FileDocumentStore {
public:
    ChallengeDocuments(std::filesystem::path folder, std::shared_ptr<GameServices> services, std::string worldBoard, std::map<std::string, std::string> boardsOfLands)
        : FileDocumentStore(std::move(folder)), _services(std::move(services)), _worldBoard(std::move(worldBoard)), _boardsOfLands(std::move(boardsOfLands)) {}
    Engine::Task<std::vector<Document>> Query(DocumentQuery query) override;

private:
    Engine::Task<std::vector<Document>> CompareLands(int limit);
    Engine::Task<std::vector<Document>> CountRoundDistances();

    std::shared_ptr<GameServices> _services;
    std::string _worldBoard;
    std::map<std::string, std::string> _boardsOfLands;  // by the land's code
};

}  // namespace Larkspur::Services
