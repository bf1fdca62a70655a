#pragma once
// Keeps parcels that are not in use. They lie switched off below the pool's own object.
#include "CrestlineSystem/Stack/Package.h"
#include "Engine/Scenes/Template.h"

namespace Larkspur::CrestlineSystem {

class PackagePool : public Engine::Component {
public:
    Engine::Asset<Engine::Template> packageTemplate;  // must be inactive
    DESCRIBE(PackagePool, packageTemplate)

    /// An active parcel of this kind below the pool's object.
    Package& GetPackage(Shared::PackageType packageType, Shared::RunType runType);
    void PoolPackage(Package& package);

private:
    std::vector<Package*> _pool;
};

}  // namespace Larkspur::CrestlineSystem
