/*
 * Answers two collection names with documents worked out from the boards and passes other names on
 * to the file store. Both calculations ask for whole boards, so a land's sum covers everybody on
 * it. Of the query they heed only the limit, and that only for lands; order field and direction
 * play no part.
 */
#include "Services/ChallengeDocuments.h"

#include <algorithm>
#include <cmath>

#include "Engine/Text/Texts.h"

namespace Larkspur::Services {

using namespace Engine;

namespace {

constexpr int everybody = std::numeric_limits<int>::max();

}  // namespace

Task<std::vector<Document>> ChallengeDocuments::Query(DocumentQuery query) {
    if (query.collection == "leaderboard_countries") return CompareLands(query.limit);
    if (query.collection == "endless_data") return CountRoundDistances();
    return FileDocumentStore::Query(std::move(query));
}

Task<std::vector<Document>> ChallengeDocuments::CompareLands(int limit) {
    std::vector<std::pair<std::int64_t, std::string>> lands;
    for (const auto& [land, board] : _boardsOfLands) {
        std::int64_t distance = 0;
        // Each score loses its fraction before it is added: 10.9 and 5.9 make 15, not 16.
        for (const auto& entry : co_await _services->GetScores(board, everybody)) distance += static_cast<std::int64_t>(entry.score);
        lands.emplace_back(distance, land);
    }
    // Pairs compare by distance first and then by code, both descending, so lands with equal
    // distances still have a fixed order.
    std::ranges::sort(lands, std::greater());
    std::vector<Document> documents;
    for (const auto& [distance, land] : lands) {
        const auto order = static_cast<std::int64_t>(documents.size()) + 1;
        if (order <= limit) documents.push_back({{"Country", land}, {"Order", order}, {"Record", std::to_string(distance)}});
    }
    co_return documents;
}

Task<std::vector<Document>> ChallengeDocuments::CountRoundDistances() {
    const auto world = co_await _services->GetScores(_worldBoard, everybody);
    std::vector<Document> documents;
    for (const int distance : {250, 500, 1000, 1500, 2000, 3000, 4000, 5000, 6000, 7000, 8000, 9000, 10'000}) {
        const auto arrived = std::ranges::count_if(world, [&](const BoardEntry& entry) { return entry.score >= distance; });
        // With 2 of 3 drivers there, this gives 67. The 1 stands in for the size of an empty
        // board, which then shows 0% instead of dividing by zero.
        const auto share = std::lround(100.0 * static_cast<double>(arrived) / static_cast<double>(std::max<std::size_t>(world.size(), 1)));
        documents.push_back({{"Distance", distance}, {"Label", FormatForPlayer("{0:N0} M", distance)}, {"Percentage", std::to_string(share) + "%"}});
    }
    co_return documents;
}

}  // namespace Larkspur::Services
