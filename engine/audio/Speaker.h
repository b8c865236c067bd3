#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <mutex>
#include <vector>

namespace engine {

// What all sounds of a group have in common; changed while they play.
struct SoundLevel {
  std::atomic<float> volume = 1;
  std::atomic<bool> muted = false, paused = false;
  std::atomic<bool> ended = false;  // and all its sounds with it
};

// Sound at the speaker's rate, one channel, from -1 to 1.
using Samples = std::vector<float>;

// One sound on its way through the speaker.
struct Voice {
  std::shared_ptr<const Samples> samples;
  std::shared_ptr<const SoundLevel> level;
  bool loops = false;
  double speed = 1;               // of the samples: 0.5 is half as fast, and an octave lower
  double end = 0;                 // in real time, as the main thread sees it
  std::atomic<float> fading = 0;  // how much volume it loses with each sample; below 0 it rises up to 1
  std::atomic<bool> stopped = false;
  // The speaker's own.
  double position = 0;  // below 0: it starts later
  float volume = 1;
};

// The device that makes sound, once it is opened. Without one, voices are dropped.
class Speaker {
 public:
  static constexpr int Rate = 44100;

  ~Speaker();
  // False where this machine has none.
  bool Open();
  bool isOpen() const { return _device != 0; }
  void Play(std::shared_ptr<Voice> voice);
  // Adds the next part of all voices to `out`. The device calls it on a thread of its own.
  void Mix(float* out, int count);

 private:
  uint32_t _device = 0;
  std::mutex _lock;
  std::vector<std::shared_ptr<Voice>> _voices;
};

}  // namespace engine
