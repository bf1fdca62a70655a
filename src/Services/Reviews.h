#pragma once
// What players say of the game, in stars.
#include <filesystem>
#include <optional>

#include "Engine/Storage/StoredRecord.h"

namespace Larkspur::Services {

class Reviews {
public:
    virtual ~Reviews() = default;
    /// 1 to 5; nothing before the player has said anything.
    virtual std::optional<int> Stars() const = 0;
    virtual void Give(int stars) = 0;
};

/// Keeps the answer in a file.
class FileReviews : public Reviews {
public:
    explicit FileReviews(const std::filesystem::path& path) : _review(path) {}
    std::optional<int> Stars() const override { return _review->Stars; }
    void Give(int stars) override {
        _review->Stars = stars;
        _review.Store();
    }

private:
    struct Review {
        std::optional<int> Stars;
        DESCRIBE(Review, Stars)
    };
    Engine::StoredRecord<Review> _review;
};

}  // namespace Larkspur::Services
