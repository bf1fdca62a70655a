#pragma once
// Long-lived objects are found by type, not passed down call chains. A locator keeps one object a type until the process ends.
// Mistakes are logged, never thrown; a failed lookup gives nothing.
#include <memory>
#include <typeindex>
#include <vector>

#include "Engine/Basics/Life.h"

namespace Larkspur::Shared {

/// Everything that a locator holds.
class IService : public Engine::Lifetime {};

/// Ends the lives of its services before they go.
class ServiceLocator {
public:
    ServiceLocator() = default;
    ServiceLocator(const ServiceLocator&) = delete;
    ~ServiceLocator() { EndAll(); }

    /// Registers a service under its own class.
    void Register(std::shared_ptr<IService> service);

    /// Registers a service under an interface (or base) that it implements.
    template <class AsType>
    void RegisterAs(std::shared_ptr<IService> service) {
        const bool isOne = dynamic_cast<AsType*>(service.get()) != nullptr;
        Add(std::move(service), typeid(AsType), isOne);
    }

    template <class T>
    T* Get() const { return dynamic_cast<T*>(Get(typeid(T))); }
    IService* Get(std::type_index type) const;
    /// In the order in which they were registered.
    std::vector<IService*> GetAll() const;

    /// Ends the life of every service, the last one first. They can still be found.
    void EndAll();

private:
    struct Entry {
        std::type_index type;
        std::shared_ptr<IService> service;
    };
    void Add(std::shared_ptr<IService> service, std::type_index type, bool isOne);
    const Entry* Find(std::type_index type) const;

    std::vector<Entry> _services;
};

}  // namespace Larkspur::Shared
