/*
 * Keeps services in a list, in order of registration, each under one exact type. Both ways of
 * registering end in Add, which stores a service only after every check has passed, and lookups go
 * through Find.
 */
#include "Shared/Services/ServiceLocator.h"

#include <algorithm>

#include "Engine/Basics/Log.h"

namespace Larkspur::Shared {

using namespace Engine;

void ServiceLocator::Register(std::shared_ptr<IService> service) {
    const auto* object = service.get();
    // typeid on the object gives its actual class. A null pointer gets IService as a stopgap,
    // since Add rejects it anyway.
    const std::type_index type = object ? typeid(*object) : typeid(IService);
    Add(std::move(service), type, true);
}

void ServiceLocator::Add(std::shared_ptr<IService> service, std::type_index type, bool isOne) {
    // Null comes first: RegisterAs passes isOne as false for it, and the type mismatch branch
    // dereferences the service.
    if (!service) {
        LogError("ServiceLocator Register Error: You are trying to register a null service.");
    } else if (Find(type)) {
        LogError("{0} {1} Error: The type: {2} has already been registered.", "ServiceLocator", "Register", type);
    } else if (!isOne) {
        const auto& object = *service;
        LogError("{0} {1} Error: The type {2} is not assignable from {3}.", "ServiceLocator", "Register", type, std::type_index(typeid(object)));
    } else {
        _services.push_back({type, std::move(service)});
    }
}

const ServiceLocator::Entry* ServiceLocator::Find(std::type_index type) const {
    const auto found = std::ranges::find(_services, type, &Entry::type);
    // Points into the vector, so it holds only until the next registration.
    return found == _services.end() ? nullptr : &*found;
}

IService* ServiceLocator::Get(std::type_index type) const {
    const auto* entry = Find(type);
    if (!entry) LogError("{0} {1} Error: The type: {2} has not been registered yet.", "ServiceLocator", "Get", type);
    return entry ? entry->service.get() : nullptr;
}

std::vector<IService*> ServiceLocator::GetAll() const {
    std::vector<IService*> all;
    for (const auto& entry : _services) all.push_back(entry.service.get());
    return all;
}

void ServiceLocator::EndAll() {
    for (std::size_t index = _services.size(); index > 0; --index) _services[index - 1].service->EndLife();
}

}  // namespace Larkspur::Shared
