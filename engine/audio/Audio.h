#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <tuple>
#include <unordered_map>
#include <vector>

#include "engine/audio/SoundBook.h"
#include "engine/audio/SoundGroup.h"
#include "engine/audio/SoundHandle.h"
#include "engine/audio/SoundWorker.h"
#include "engine/audio/Speaker.h"
#include "libs/base/Random.h"

namespace engine {

class SceneObject;
struct Vector3;

// All sound and music. On computers without a speaker it works the same, only silently.
class Audio {
 public:
  // Before this call, and on computers without a speaker, nothing is heard.
  void OpenSpeaker() { _speaker.Open(); }
  // Pauses all sounds and music, or lets them go on.
  void SetPaused(bool paused) { _speaker.SetPaused(paused); }
  bool isPaused() const { return _speaker.isPaused(); }
  // While this is false, no new sounds are played. Music isn't affected.
  bool isReady = true;

  // ---- groups: the SoundGroup components of all scenes, in the order they were created
  const std::vector<Ref<SoundGroup>>& groups() const { return _groups; }
  Ref<SoundGroup> Find(std::string_view name) const;
  // Makes a group from a template. The group stays when scenes are unloaded. If `name` is empty, the group
  // gets the template's name. Returns none when there is a group of that name already.
  Ref<SoundGroup> Create(const Ref<SceneObject>& groupTemplate, std::string name = {});
  void Delete(std::string_view name);

  // ---- sounds. An empty `variation` means a random one. If the group doesn't exist, the handle is empty.
  SoundHandle Play(std::string_view group, std::string_view variation = {}, float delay = 0) {
    return Play(group, variation, delay, 1);
  }
  // Plays a sound at a place in the scene. It is loudest in the middle of the player's view.
  SoundHandle PlayAt(const Vector3& place, std::string_view group, std::string_view variation = {},
                     float delay = 0);
  static float LoudnessAt(const Vector3& place);  // from 0 to 1

  // ---- music
  // Stops the previous playlist and repeats the new one. Plays the recording Music/NAME.wav, or else the
  // computed tune of this name, or else the recording or tune that is named after the current scene. If a
  // tune has several names, a recording with its original name is found, too. A computed tune continues as if
  // it had never stopped.
  void StartPlaylist(std::string name);
  // The name of the current scene. It may change the music.
  void SetPlace(std::string place);
  void StopPlaylist();
  const std::string& playlist() const { return _playlist; }  // empty when none plays
  void SetPlaylistVolume(float volume) { _musicLevel->volume = volume; }

 private:
  friend class SoundGroup;
  SoundHandle Play(std::string_view group, std::string_view variation, float delay, float volume);
  std::shared_ptr<const Samples> Load(const std::string& name);
  // Plays the sound that the SoundBook finds for this name. Returns the sound's length in seconds.
  double PlayComputed(const std::shared_ptr<Voice>& voice, const std::string& name);
  std::optional<std::string> Recording();  // the recorded file to play, if there is one
  std::shared_ptr<const Tune> TuneToPlay();

  std::vector<Ref<SoundGroup>> _groups;
  Speaker _speaker;
  std::unordered_map<std::string, std::shared_ptr<const Samples>> _known;
  std::shared_ptr<SoundLevel> _musicLevel = std::make_shared<SoundLevel>();
  std::shared_ptr<Voice> _music;
  std::string _playlist, _place;
  SoundBook _book;
  struct Computed {
    std::shared_ptr<Samples> samples;  // empty until a worker has computed them
    double heard = 0;
  };
  // The keys: a sound, the number of its variant, and whether it loops.
  std::map<std::tuple<const ComputedSound*, int, bool>, Computed> _computed;
  // Not Chance(): sounds must not change the game's random numbers.
  Random _variety{1};
  std::shared_ptr<const Tune> _tune;  // none while a recording plays
  std::optional<std::string> _recording;
  std::map<const Tune*, double> _begun;  // when each tune was first heard
  // These must be the last members, so that they are destroyed first: their threads use the speaker.
  // _composer computes music and loops. That takes long, so _worker computes all other sounds.
  SoundWorker _composer, _worker;
};

// Main thread only.
Audio& TheAudio();

}  // namespace engine
