#pragma once
#include "Core/Infrastructures/IInfrastructure.h"

namespace Larkspur::Application {

/// The adapters of the outside services, each under its port.
class InfrastructureLocator : public Shared::ServiceLocator {};

}  // namespace Larkspur::Application
