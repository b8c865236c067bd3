#pragma once

#include "engine/motion/Tween.h"

namespace engine {
class Image;
}

namespace gui {

// Makes the lamp on a button in the side bar blink, until the returned sequence is killed or `owner` is
// destroyed.
Sequence BlinkLamp(const Tracked* owner, const Ref<Image>& lamp);

}  // namespace gui
