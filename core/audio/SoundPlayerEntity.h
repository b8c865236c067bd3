#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>

#include "engine/audio/SoundHandle.h"
#include "engine/scene/Component.h"

namespace core {

// Plays sounds of an object in the scene, mostly at events of its animations. Each sound is named by its
// group and its own name: "WagonGroup@horn".
class SoundPlayerEntity final : public Component {
 public:
  // PlaySingle and PlayLoop play nothing when `checker` returns false.
  void SetAllowPlayChecker(std::function<bool()> checker) { _allowPlayChecker = std::move(checker); }

  void PlaySingle(const std::string& groupAndName);
  // Plays the sound from its beginning, even if it is already playing. It stops when this object is
  // destroyed.
  void StopSingleWithStopOnDestroy(const std::string& groupAndName);
  // Replaces a loop of the same name that is still playing. Loops go on after this object is destroyed.
  void PlayLoop(const std::string& groupAndName);
  void StopLoop(const std::string& groupAndName);

 protected:
  void Destroyed() override;

 private:
  bool IsAllowed() const { return !_allowPlayChecker || _allowPlayChecker(); }
  static SoundHandle Play(std::string_view groupAndName);

  std::map<std::string, SoundHandle> _loops, _singles;
  std::function<bool()> _allowPlayChecker;
};

}  // namespace core
