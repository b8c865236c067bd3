#pragma once

#include <string>

#include "core/audio/AudioHelper.h"
#include "engine/scene/Component.h"

namespace core {

// Lets the animations of its object play interface sounds.
class AudioAnimationEventPlayer final : public Component {
 public:
  void PlaySound(const std::string& soundName) { AudioHelper::PlayGUISound(soundName); }
};

}  // namespace core
