#pragma once

#include "engine/motion/Tween.h"

namespace engine {
class Image;
}

namespace gui {

// Switches on the lamp of a button in the side bar. The lamp blinks until the sequence is killed or `owner`
// has ended.
Sequence BlinkLamp(const Tracked* owner, const Ref<Image>& lamp);

}  // namespace gui
