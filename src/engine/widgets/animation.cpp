#include "engine/widgets/animation.h"

const ComponentType<Animation> c_animation{"c_animation"};

void Animation::play(int effect) { node().at("序列帧动画").show(0x33010000u + std::uint32_t(effect)); }
