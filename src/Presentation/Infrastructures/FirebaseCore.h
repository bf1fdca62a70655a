#pragma once
#include "Core/Infrastructures/Authentication.h"

namespace Larkspur::Presentation::Infrastructures {

/// The cloud's stand-in lives on this device and is always there.
class FirebaseCore : public Core::IFirebaseCore {};

}  // namespace Larkspur::Presentation::Infrastructures
