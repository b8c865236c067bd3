#pragma once

#include <memory>

#include "libs/base/Namespaces.h"

namespace engine {

struct Voice;

// A sound that was played. Copies refer to the same sound; a default-constructed handle refers to none.
class SoundHandle {
 public:
  explicit operator bool() const { return _voice != nullptr; }
  bool isPlaying() const;
  void Stop();
  void FadeOut(float seconds);

 private:
  friend class Audio;
  std::shared_ptr<Voice> _voice;
};

}  // namespace engine
