#pragma once
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Text.h"

namespace Larkspur::Presentation::UI {

/// A button that says what a thing costs: gems, coins, a film, or time. The template shop/price.
class PriceButton : public Engine::Component {
public:
    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::Image> ground, icon;
    Engine::Ref<Engine::Text> label, oldPrice;
    DESCRIBE(PriceButton, button, ground, icon, label, oldPrice)

    /// With the price before a discount struck through beside it.
    void ShowGems(std::string price, std::string before = {}) { Show("items/gem", "kit/button-green", std::move(price), std::move(before)); }
    void ShowCoins(std::string price) { Show("items/coin", "kit/button-green", std::move(price)); }
    void ShowFilm() { Show("icons/film", "kit/button-blue", Engine::Texts::Get()("free")); }
    /// Cannot be tapped until something else is shown.
    void ShowCountdown(std::string time) {
        Show("icons/clock", "kit/button-grey", std::move(time));
        button->interactable = false;
    }

private:
    void Show(const char* picture, const char* colour, std::string text, std::string before = {}) {
        button->interactable = true;
        icon->sprite = picture;
        ground->sprite = colour;
        label->SetText(std::move(text));
        oldPrice->Object().SetActive(!before.empty());
        oldPrice->SetText(std::move(before));
    }
};

}  // namespace Larkspur::Presentation::UI
