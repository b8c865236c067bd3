#pragma once

#include <atomic>
#include <memory>
#include <thread>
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
  // These belong to the speaker.
  double position = 0;  // below 0: it starts later
  float volume = 1;
};

// The device that makes sound, once it is opened. Without one, voices are dropped. Only a thread of its own
// talks to the sound server: one that hangs holds up nobody, and one that was restarted is found again.
class Speaker {
 public:
  static constexpr int Rate = 44100;

  Speaker();
  ~Speaker();
  void Open();
  // Whether voices are taken: false before Open, and where this machine has no device.
  bool isOpen() const;
  void Play(std::shared_ptr<Voice> voice);
  // A paused speaker is silent, and no voice goes on.
  void SetPaused(bool paused);
  bool isPaused() const;

 private:
  struct Shared;  // with its thread, which may outlive it
  std::shared_ptr<Shared> _shared;
  std::thread _thread;
};

}  // namespace engine
