#pragma once

#include "engine/scene/Component.h"

namespace engine {

// Simulates a video on its object, but shows nothing.
class VideoPlayer : public Component {
 public:
  void Play() { _isPlaying = true; }
  void Pause() { _isPlaying = false; }
  bool isPlaying() const { return _isPlaying; }

 private:
  bool _isPlaying = false;
};

}  // namespace engine
