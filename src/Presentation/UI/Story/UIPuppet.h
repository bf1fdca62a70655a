#pragma once
// A jointed figure of the interface that never stands still: it goes from one pose to another, in any order. Parts and poses stand in
// assets/art/puppet/parts.json (tools/drawing/STYLE.md says more). Its feet stand on the middle of its object's rectangle.
#include <map>

#include "Engine/Interface/Graphic.h"

namespace Larkspur::Presentation::UI {

struct PuppetFile;
struct PuppetPose;

class UIPuppet : public Engine::Graphic {
public:
    std::string puppet;
    float crossFadeDuration = 0.3f;
    DESCRIBE_DERIVED(UIPuppet, Graphic, puppet, crossFadeDuration)

    UIPuppet();
    void OnCreated() override;
    void OnUpdate() override;
    void Draw(Engine::Painter& painter) override;

private:
    void ChangePose();
    Engine::Matrix FrameOf(const std::string& part) const;

    const PuppetFile* _file = nullptr;
    const PuppetPose *_pose = nullptr, *_lastPose = nullptr;
    float _time = 0, _seconds = 0;  // in this pose, and how long it holds
};

}  // namespace Larkspur::Presentation::UI
