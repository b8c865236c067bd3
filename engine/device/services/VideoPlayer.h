#pragma once

#include "engine/scene/Component.h"

namespace engine {

// Plays a film on its object. Here no film is shown.
class VideoPlayer : public Component {
 public:
  void Play() { _isPlaying = true; }
  void Pause() { _isPlaying = false; }
  bool isPlaying() const { return _isPlaying; }

 private:
  bool _isPlaying = false;
};

}  // namespace engine
