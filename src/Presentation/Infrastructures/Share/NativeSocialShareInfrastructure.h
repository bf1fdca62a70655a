#pragma once
#include "Common/MVVMBase/MvvmRepo.h"
#include "Core/Infrastructures/Platform.h"
#include "Engine/Basics/Log.h"
#include "Engine/Text/Texts.h"
#include "Presentation/UI/Modals/BaseModal.h"
#include "Services/PictureAlbum.h"

namespace Larkspur::Presentation::Infrastructures {

/// Puts the picture where the player finds it, and tells him where that is. What he does with it then is his own business.
class NativeSocialShareInfrastructure : public Core::ISocialShare {
public:
    Engine::Task<> Initialize() override {
        FinishInitialization(true);
        co_return;
    }

    /// Ends when the player has read it. A picture in a folder has no words, so title and message go unused.
    Engine::Task<> ShareFileAsync(std::string filePath, std::string, std::string) override {
        if (filePath.empty()) throw std::invalid_argument("File path cannot be null or empty. (filePath)");
        if (!std::filesystem::exists(filePath)) throw std::runtime_error("File not found. " + filePath);
        std::filesystem::path copy;
        try {
            copy = co_await Engine::RunOnWorker([album = _album, filePath] { return album->Add(filePath); });
        } catch (const std::exception& error) {
            Engine::LogError("Failed to share file: {0}", error);
            throw;
        }
        const auto& texts = Engine::Texts::Get();
        const auto name = (copy.parent_path().filename() / copy.filename()).string();  // "Pictures/Bramble Post 1.png"
        co_await Common::MvvmRepo::GetModal<UI::GenericSmallModal>()->InternalShow(
            UI::DynamicModalConfig{{{}, texts("shared"), texts("shared_body", name)}, {{texts("i_see"), {}, UI::ButtonStyle::Ok}}});
    }

private:
    std::shared_ptr<Services::PictureAlbum> _album = std::make_shared<Services::PicturesFolder>();
};

}  // namespace Larkspur::Presentation::Infrastructures
