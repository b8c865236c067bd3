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

// Sound with one channel. The values are from -1 to 1.
using Samples = std::vector<float>;

// One sound that the speaker plays.
struct Voice {
  std::shared_ptr<const Samples> samples;
  std::shared_ptr<const SoundLevel> level;
  bool loops = false;
  double speed = 1;  // 0.5 plays the samples half as fast, an octave lower
  // The sound's estimated end, in Clock::realTime. Only for the main thread.
  double end = 0;
  // How much `volume` falls with each sample. If negative, it rises up to 1.
  std::atomic<float> fading = 0;
  std::atomic<bool> stopped = false;
  // The speaker's thread changes these.
  double position = 0;  // in samples; below 0 the sound hasn't started yet
  float volume = 1;
};

// Plays voices on the sound device. Without an open device, voices are dropped. Only the speaker's own thread
// talks to the operating system's sound server, so the game goes on if the sound server hangs. After a
// restart of the server, the speaker connects again.
class Speaker {
 public:
  static constexpr int Rate = 44100;

  Speaker();
  ~Speaker();
  void Open();
  // Whether voices are played: false before Open, and when this machine has no sound device.
  bool isOpen() const;
  void Play(std::shared_ptr<Voice> voice);
  // Pauses all sounds, or lets them continue where they were paused.
  void SetPaused(bool paused);
  bool isPaused() const;

 private:
  struct Shared;  // shared with the speaker's thread, which may outlive the speaker
  std::shared_ptr<Shared> _shared;
  std::thread _thread;
};

}  // namespace engine
