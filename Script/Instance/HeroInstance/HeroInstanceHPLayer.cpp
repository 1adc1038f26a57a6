// An overlay without content, reached only by its tag: the hero dungeons show their health on WorldBossHPLayer.
#include "Script/Common/Kit.h"

namespace {
class HeroInstanceHPLayer : public Screen {
public:
    static const ScreenStyle style;

private:
    void InitLayer() override {}
};

const ScreenStyle HeroInstanceHPLayer::style{
    .tag = UITagTable::HeroInstanceHPLayer, .file = "HeroInstanceHPUI", .layout = "HeroInstanceHPUI", .zOrder = 10};

const Route route{UITagTable::HeroInstanceHPLayer, [] { openScreen<HeroInstanceHPLayer>(); }};
}  // namespace
