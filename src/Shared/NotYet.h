#pragma once
// Marks an operation that is declared but not written yet, so that whoever calls it can be built and tried before it:
//
//   Task<bool> ShopService::IsFreeBoxReady() { return NotYet(); }
//
// It names itself in the log, once, and answers nothing, no or zero. An optional needs `NotYet(); return {};`.
#include <source_location>

#include "Engine/Tasks/Task.h"

namespace Larkspur::Shared {

struct NotYetWritten {
    template <class T>
    operator T() && { return T{}; }
    template <class T>
    operator Engine::Task<T>() && { return Engine::Finished(T{}); }
    operator Engine::Task<>() && { return Engine::Finished(); }
};

NotYetWritten NotYet(std::source_location operation = std::source_location::current());

}  // namespace Larkspur::Shared
