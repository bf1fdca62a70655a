/*
 * Opens a mail link made from the support address in the settings and the given subject, and falls
 * back to a dialog containing that address when the link could not be opened.
 */
#include "Presentation/UI/Outside/WriteToSupport.h"

#include "Common/MVVMBase/MvvmRepo.h"
#include "Common/Utilities/Settings.h"
#include "Engine/Network/OpenLink.h"
#include "Presentation/UI/Modals/BaseModal.h"

namespace Larkspur::Presentation::UI {

using namespace Engine;

Task<> WriteToSupport(std::string subject) {
    const auto& address = Common::Settings::Get().supportAddress;
    if (co_await OpenLink(MailLink(address, subject))) co_return;
    const auto& texts = Texts::Get();
    Common::MvvmRepo::GetModal<GenericSmallModal>()->InternalShow(
        {{{}, texts("settings_no_mail"), texts("settings_no_mail_body", address)}, {{texts("i_see"), {}, ButtonStyle::Ok}}});
}

}  // namespace Larkspur::Presentation::UI
