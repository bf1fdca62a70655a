/*
 * Loads the stored review on construction and writes all of it back at each Give. The new stars
 * are set in memory first, so they hold there even if the write fails.
 */
#include "Services/Reviews.h"

#include "Engine/Basics/Log.h"
#include "Engine/Data/Reading.h"
#include "Engine/Data/Writing.h"

namespace Larkspur::Services {

using namespace Engine;

FileReviews::FileReviews(const std::filesystem::path& path) : _file(path) {
    const auto report = [&](const std::exception& error) { LogError("[Reviews] {0} cannot be read: {1}", path.string(), error); };
    // _review is assigned only after ReadStored has returned, so text that cannot be parsed leaves
    // it as it was.
    _file.Read([&](const std::string& text) { _review = ReadStored<Review>(text, path.string()); }, report);
}

void FileReviews::Give(int stars) {
    _review.Stars = stars;
    _file.Write(WriteJson(ToValue(_review), JsonLayout::Indented), [](const std::exception* error) {
        if (error) LogError("[Reviews] The answer is not stored: {0}", *error);
    });
}

}  // namespace Larkspur::Services
