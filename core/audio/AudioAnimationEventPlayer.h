#pragma once

#include <string>

#include "core/audio/AudioHelper.h"
#include "engine/scene/Component.h"

namespace core {

// An animation of the same scene object can call PlaySound. `soundName` is the name of a GUISound.
class AudioAnimationEventPlayer final : public Component {
 public:
  void PlaySound(const std::string& soundName) { AudioHelper::PlayGUISound(soundName); }
};

}  // namespace core
