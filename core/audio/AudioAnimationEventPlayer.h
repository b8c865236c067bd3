#pragma once

#include <string>

#include "core/audio/AudioHelper.h"
#include "engine/scene/Component.h"

namespace core {

// Lets animations of the same scene object play a GUISound.
class AudioAnimationEventPlayer final : public Component {
 public:
  void PlaySound(const std::string& soundName) { AudioHelper::PlayGUISound(soundName); }
};

}  // namespace core
