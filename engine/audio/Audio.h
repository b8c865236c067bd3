#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/audio/SoundGroup.h"
#include "engine/audio/Speaker.h"

namespace engine {

class SceneObject;

// A sound that was played. Copies stand for the same one; a default one for none.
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

// All sound and music. It gives the same answers whether the machine has a speaker or not.
class Audio {
 public:
  // Before that, and where this machine has no speaker, there is silence. False then.
  bool OpenSpeaker() { return _speaker.Open(); }
  // While it isn't, nothing is played.
  bool isReady = true;

  // ---- groups: the SoundGroup components of all scenes, in the order they were created
  const std::vector<Ref<SoundGroup>>& groups() const { return _groups; }
  Ref<SoundGroup> Find(std::string_view name) const;
  // A copy of the template that outlives the scenes. None when a group has its name already.
  Ref<SoundGroup> Create(const Ref<SceneObject>& groupTemplate);
  void Delete(std::string_view name);

  // ---- sounds. An empty variation leaves the choice to chance. None when there is no such group.
  SoundHandle Play(std::string_view group, std::string_view variation = {}, float delay = 0);

  // ---- music: one playlist at a time, over and over. Its file is Music/NAME.wav.
  void StartPlaylist(std::string name);
  void StopPlaylist();
  const std::string& playlist() const { return _playlist; }  // empty when none plays
  void SetPlaylistVolume(float volume) { _musicLevel->volume = volume; }
  float playlistVolume() const { return _musicLevel->volume; }

 private:
  friend class SoundGroup;
  std::shared_ptr<const Samples> Load(const std::string& name);

  std::vector<Ref<SoundGroup>> _groups;
  Speaker _speaker;
  std::unordered_map<std::string, std::shared_ptr<const Samples>> _known;
  std::shared_ptr<SoundLevel> _musicLevel = std::make_shared<SoundLevel>();
  std::shared_ptr<Voice> _music;
  std::string _playlist;
};

// Main thread only.
Audio& TheAudio();

}  // namespace engine
