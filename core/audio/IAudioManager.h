#pragma once

#include <string>
#include <string_view>

#include "engine/audio/SoundHandle.h"

namespace engine {
struct Vector3;
}

namespace core {

class AudioGroupLoader;

// Plays the game's music and sounds at the volumes that the player has set. Windows and features use
// AudioHelper instead.
class IAudioManager {
 public:
  static constexpr const char *MainMusicPlaylist = "MainMusic", *ShellGameMusicPlaylist = "ShellGameMusic",
                              *RunGameMusicPlaylist = "RunGameMusic";

  virtual ~IAudioManager() = default;

  // ---- music; off until the player's settings are applied
  virtual bool musicEnabled() const = 0;
  virtual void SetMusicEnabled(bool enabled) = 0;
  virtual void SetMusicVolume(float volume) = 0;
  virtual const std::string& musicPlaylist() const = 0;
  // Does nothing if this playlist is already chosen.
  virtual void SetMusicPlaylist(std::string playlist) = 0;

  // ---- sounds; `soundId` is the name of a sound in its group
  virtual bool soundEnabled() const = 0;
  virtual void SetSoundEnabled(bool enabled) = 0;
  virtual void SetSoundsVolume(float volume) = 0;
  virtual void PlaySound(std::string_view groupId, std::string_view soundId) = 0;
  // The delay is in seconds.
  virtual SoundHandle PlaySoundWithHandle(std::string_view groupId, std::string_view soundId,
                                          float delaySoundTime) = 0;
  virtual SoundHandle PlaySound3DWithHandle(std::string_view groupId, std::string_view soundId,
                                            const Vector3& position, float delaySoundTime) = 0;

  // ---- sound groups that are loaded only in certain scenes
  // Lets the loader create its group if the audio is ready. Groups of music are created only while music is
  // switched on.
  virtual void RegisterAudioLoader(AudioGroupLoader& loader) = 0;
  virtual void DeleteAudioLoader(AudioGroupLoader& loader) = 0;
};

}  // namespace core
