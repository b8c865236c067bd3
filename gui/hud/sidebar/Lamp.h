#pragma once

#include "engine/motion/Tween.h"

namespace engine {
class Image;
}

namespace gui {

// Switches the lamp of a button in the side bar on. It blinks until the sequence is killed or its owner gone.
Sequence BlinkLamp(const Tracked* owner, const Ref<Image>& lamp);

}  // namespace gui
