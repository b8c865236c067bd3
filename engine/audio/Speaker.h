#pragma once

#include <atomic>
#include <memory>
#include <thread>
#include <vector>

namespace engine {

// Settings that all sounds of a group share. They may change while the sounds play.
struct SoundLevel {
  std::atomic<float> volume = 1;
  std::atomic<bool> muted = false, paused = false;
  std::atomic<bool> ended = false;  // the group is gone, so its sounds end
};

// Sound at the speaker's rate, one channel, from -1 to 1.
using Samples = std::vector<float>;

// One sound on its way through the speaker.
struct Voice {
  std::shared_ptr<const Samples> samples;
  std::shared_ptr<const SoundLevel> level;
  bool loops = false;
  double speed = 1;               // 0.5 plays the samples half as fast, an octave lower
  double end = 0;                 // the real time at which the sound ends; used only by the main thread
  std::atomic<float> fading = 0;  // volume lost with each sample; if negative, the volume rises up to 1
  std::atomic<bool> stopped = false;
  // The speaker's thread changes these.
  double position = 0;  // in samples; below 0 the sound hasn't started yet
  float volume = 1;
};

// The sound device. Before the device is opened, and on machines without one, voices are dropped. Only the
// speaker's own thread talks to the sound server, so a server that hangs doesn't block the game. A server
// that was restarted is found again.
class Speaker {
 public:
  static constexpr int Rate = 44100;

  Speaker();
  ~Speaker();
  void Open();
  // Whether voices are played: false before Open, and when this machine has no sound device.
  bool isOpen() const;
  void Play(std::shared_ptr<Voice> voice);
  // A paused speaker is silent, and its voices stand still.
  void SetPaused(bool paused);
  bool isPaused() const;

 private:
  struct Shared;  // shared with the speaker's thread, which may outlive the speaker
  std::shared_ptr<Shared> _shared;
  std::thread _thread;
};

}  // namespace engine
