#pragma once
#include "Core/GameDesign/GameDesignConfig.h"
#include "Core/Infrastructures/Platform.h"
#include "Services/GameServices.h"

namespace Larkspur::Presentation::Infrastructures {

/// The drivers of the post, as others on the boards: everybody on the world's, and each on that of his land.
class PostDrivers : public Services::OtherDrivers {
public:
    PostDrivers(const Core::GameDesignConfig& design, std::shared_ptr<Core::ITimeProvider> clock)
        : _drivers(design.DriverConfig), _challenge(design.ChallengeConfig), _clock(std::move(clock)) {}
    std::string Week() const override;
    std::vector<Services::BoardEntry> EntriesOf(const std::string& boardId) const override;

private:
    const Core::DriverConfig& _drivers;
    const Core::ChallengeConfig& _challenge;
    std::shared_ptr<Core::ITimeProvider> _clock;
};

}  // namespace Larkspur::Presentation::Infrastructures
