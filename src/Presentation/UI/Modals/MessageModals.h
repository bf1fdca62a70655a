/*
 * Three of these dialogs take all they do from BaseModal and differ in nothing but their type.
 * MessageModal stands on the plain Modal instead and fills its own two labels. That matters for
 * empty texts: BaseModal falls back on the template's words, while MessageModal sets the empty
 * text as it is.
 */
#pragma once
// Messages without an answer.
#include "Presentation/UI/Modals/BaseModal.h"

namespace Larkspur::Presentation::UI {

struct GenericLargeOverlayModal : BaseModal<MessageModalConfig> {
    DESCRIBE_DERIVED(GenericLargeOverlayModal, BaseModal)
};

/// For good news.
struct PositiveLargeModal : BaseModal<MessageModalConfig> {
    DESCRIBE_DERIVED(PositiveLargeModal, BaseModal)
};

struct SmallTitleModal : BaseModal<MessageModalConfig> {
    DESCRIBE_DERIVED(SmallTitleModal, BaseModal)
};

struct PlainMessageConfig : Common::ModalConfig {
    std::string Title, Description;  // also when they are empty
};

/// Two texts and an OK.
class MessageModal : public Common::Modal<PlainMessageConfig> {
public:
    using Config = PlainMessageConfig;

    Engine::Ref<Engine::Text> titleLabel, descriptionLabel;
    Engine::Ref<Engine::Button> okButton;
    DESCRIBE_DERIVED(MessageModal, IModal, titleLabel, descriptionLabel, okButton)

protected:
    void OnInitialize() override {
        // The record has no callback to run, so an empty one is passed.
        okButton->onClick.Subscribe(*this, [this] { Answer({}); });
    }
    void UpdateModal(const Config& config) override {
        titleLabel->SetText(config.Title);
        descriptionLabel->SetText(config.Description);
    }
};

}  // namespace Larkspur::Presentation::UI
