#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Component.h"

namespace engine {

struct SoundLevel;

// One of the sounds in a group. Its file is Audio/GROUP/NAME.wav among the program's resources; GROUP is the
// name of the group's template.
struct SoundVariation {
  std::string name;
  bool loops = false;
  FIELDS(name, loops)
};

// Sounds that are made louder, muted and paused together. A group has the name of its object and lives as
// long as the object. Templates list its variations:
//
//   { "name": "GUISounds", "SoundGroup": { "variations": [
//     { "name": "click" }, { "name": "hum", "loops": true } ] } }
class SoundGroup : public Component {
 public:
  SoundGroup();

  const std::string& name() const;
  const std::vector<SoundVariation>& variations() const { return _variations; }

  float volume() const;
  void SetVolume(float volume);
  bool isMuted() const;
  void SetMuted(bool muted);
  // Pauses all sounds of the group. They continue when another one is played.
  void Pause();
  bool isPaused() const;

 protected:
  void Created() override;
  void Destroyed() override;

 private:
  friend class Audio;
  SETTING(std::vector<SoundVariation>, _variations);
  std::string _folder;                 // the folder of the group's files
  std::shared_ptr<SoundLevel> _level;  // shared with the speaker
};

}  // namespace engine
