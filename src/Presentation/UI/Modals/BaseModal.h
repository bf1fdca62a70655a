#pragma once
// Dialogs with a title, a text and buttons. Any view opens one with its own record; the answer comes back through the record's callbacks,
// which run before the dialog goes:
//
//   ShowModal<GenericSmallModal>(DynamicModalConfig{{{}, "Leave this road?", "You start over."},
//                                                   {{"Stay", {}, ButtonStyle::Ok}, {"Leave", [this] { Leave(); }, ButtonStyle::No}}});
#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Scenes/Template.h"
#include "Presentation/UI/Modals/ModalConfigs.h"

namespace Larkspur::Presentation::UI {

template <class TConfig>
class BaseModal : public Common::Modal<TConfig> {
public:
    std::vector<Engine::Ref<Engine::Button>> closeButtons;  // without an answer; there only when the record lets the dialog be closed
    Engine::Ref<Engine::Text> titleText, bodyText;
    DESCRIBE_DERIVED(BaseModal, Common::Modal<TConfig>, closeButtons, titleText, bodyText)

    /// Its X first.
    bool GoBack() override {
        return std::ranges::any_of(closeButtons, [](const auto& button) { return button && button->Tap(); }) || Common::Modal<TConfig>::GoBack();
    }

protected:
    const TConfig& Config() const { return *this->_modalConfig; }

    void OnInitialize() override {
        for (const auto& button : closeButtons) {
            if (button) button->onClick.Subscribe(*this, [this] { this->Close(); });
        }
    }
    void UpdateModal(const TConfig& modalConfig) override {
        _title.Show(titleText, modalConfig.Title);
        _body.Show(bodyText, modalConfig.Message);
        for (const auto& button : closeButtons) {
            if (button) button->Object().SetActive(modalConfig.IsClosable);
        }
    }

private:
    /// Shows a record's words, or those of the template when there are none.
    class AuthoredText {
    public:
        void Show(const Engine::Ref<Engine::Text>& text, const std::string& words) {
            if (!text) return;
            if (!_own) _own = text->label;
            if (words.empty()) text->label = *_own;
            else text->SetText(words);
        }

    private:
        std::optional<Engine::Label> _own;
    };
    AuthoredText _title, _body;
};

/// A dialog with one button of its own.
template <class TConfig = OneButtonModalConfig>
class OneButtonModal : public BaseModal<TConfig> {
public:
    Engine::Ref<Engine::Button> confirmButton;
    DESCRIBE_DERIVED(OneButtonModal, BaseModal<TConfig>, confirmButton)

protected:
    void OnInitialize() override {
        BaseModal<TConfig>::OnInitialize();
        confirmButton->onClick.Subscribe(*this, [this] { this->Answer(this->Config().OnConfirm); });
        if (!this->enterButton) this->enterButton = confirmButton;
    }
};

/// A dialog that takes yes and no.
template <class TConfig = TwoButtonModalConfig>
class TwoButtonModal : public OneButtonModal<TConfig> {
public:
    Engine::Ref<Engine::Button> cancelButton;
    DESCRIBE_DERIVED(TwoButtonModal, OneButtonModal<TConfig>, cancelButton)

protected:
    void OnInitialize() override {
        OneButtonModal<TConfig>::OnInitialize();
        cancelButton->onClick.Subscribe(*this, [this] { this->Answer(this->Config().OnCancel); });
        if (!this->escapeButton) this->escapeButton = cancelButton;
    }
};

/// A dialog whose row of buttons is made from its record.
template <class TConfig>
class DynamicModal : public BaseModal<TConfig> {
public:
    Engine::Ref<Engine::LayoutGroup> buttonContainer;
    Engine::Asset<Engine::Template> buttonPrefab;
    Engine::Ref<Engine::Image> picture;  // if it has one that may change
    DESCRIBE_DERIVED(DynamicModal, BaseModal<TConfig>, buttonContainer, buttonPrefab, picture)

protected:
    void UpdateModal(const TConfig& modalConfig) override {
        BaseModal<TConfig>::UpdateModal(modalConfig);
        if (picture) picture->Disguise(modalConfig.Picture);
        this->enterButton = this->escapeButton = nullptr;
        auto& row = buttonContainer->Object();
        while (!row.Children().empty()) row.Children().front()->DestroyNow();
        const auto& buttons = modalConfig.CustomButtons;
        const float count = static_cast<float>(buttons.size());
        const float room = (Engine::Rectangle::Of(row).Size().x - buttonContainer->spacing * (count - 1)) / count;
        for (const auto& config : buttons) {
            auto& object = Engine::Instantiate(*buttonPrefab, &row);
            auto& box = Engine::Rectangle::Of(object);
            box.SetWidth(std::min(box.Size().x, room));
            object.template GetComponent<OverlayButton>()->UpdateUI(config.Style, config.Text);
            auto& button = *object.template GetComponent<Engine::Button>();
            button.onClick.Subscribe(*this, [this, answer = config.OnClick] { this->Answer(answer); });
            const bool isRefusal = config.Style == ButtonStyle::No || config.Style == ButtonStyle::Cancel;
            (isRefusal ? this->escapeButton : this->enterButton) = button;
        }
    }
};

/// For everything that needs no dialog of its own.
struct GenericSmallModal : DynamicModal<DynamicModalConfig> {
    DESCRIBE_DERIVED(GenericSmallModal, DynamicModal)
};
struct GenericLargeModal : DynamicModal<DynamicModalConfig> {
    DESCRIBE_DERIVED(GenericLargeModal, DynamicModal)
};
struct GenericErrorModal : DynamicModal<DynamicModalConfig> {
    DESCRIBE_DERIVED(GenericErrorModal, DynamicModal)
};

}  // namespace Larkspur::Presentation::UI
