/*
 * Hands out parcels for reuse and makes a new one from the template only when none is waiting. The
 * last one put back is the first to go out again.
 */
#include "CrestlineSystem/Stack/PackagePool.h"

namespace Larkspur::CrestlineSystem {

Package& PackagePool::GetPackage(Shared::PackageType packageType, Shared::RunType runType) {
    // The new parcel goes into the pool first, so the lines below can take from the back either
    // way.
    if (_pool.empty()) _pool.push_back(Engine::Instantiate(*packageTemplate, &Object()).GetComponent<Package>());
    auto& package = *_pool.back();
    _pool.pop_back();
    package.Prepare(packageType, runType);
    package.Object().SetActive(true);
    return package;
}

void PackagePool::PoolPackage(Package& package) {
    package.Object().SetActive(false);
    package.Object().SetParent(&Object());
    package.Object().SetLocalPosition({});
    package.Object().SetLocalRotation({});
    _pool.push_back(&package);
}

}  // namespace Larkspur::CrestlineSystem
