#pragma once
#include <string>
#include <vector>

#include "Common/MVVMBase/Presenter.h"
#include "Core/Infrastructures/Platform.h"

namespace Larkspur::InterfaceAdapter {

struct LanguageDataView {
    Core::Language LanguageData;
};

struct SettingsViewModel : Common::ViewModel {
    bool IsMusicEnabled = false;
    bool IsSfxEnabled = false;
    std::vector<LanguageDataView> AvailableLanguages;
    LanguageDataView SelectedLanguage;
    std::string SelectedCountryISOCode;        // may be empty
    bool IsAndroidLoginButtonVisible = false;  // the player can sign in, and has not
};

}  // namespace Larkspur::InterfaceAdapter
