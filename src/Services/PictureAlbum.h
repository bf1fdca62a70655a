#pragma once
// Where players keep the pictures that they take of the game.
#include <filesystem>

namespace Larkspur::Services {

class PictureAlbum {
public:
    virtual ~PictureAlbum() = default;
    /// Puts a copy into it and says where. Throws when it can't. Not for the main thread, since disks take their time.
    virtual std::filesystem::path Add(const std::filesystem::path& picture) = 0;
};

/// The desktop's folder of pictures. Each copy gets a name that is still free there.
class PicturesFolder : public PictureAlbum {
public:
    std::filesystem::path Add(const std::filesystem::path& picture) override;

    /// As the desktop has it in its list of folders, or else ~/Pictures.
    static std::filesystem::path Find();
};

}  // namespace Larkspur::Services
