#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>

#include "engine/audio/SoundHandle.h"
#include "engine/scene/Component.h"

namespace core {

// Plays the sounds of a thing in the scene, mostly when one of its animations says so. A text names each:
// "WagonGroup@horn" is the horn in the wagon's group.
class SoundPlayerEntity final : public Component {
 public:
  // Asked before PlaySingle and PlayLoop; they are silent when it says no.
  void SetAllowPlayChecker(std::function<bool()> checker) { _allowPlayChecker = std::move(checker); }

  void PlaySingle(const std::string& groupAndName);
  // Plays a sound that stops when it is played again, or when this object is destroyed.
  void StopSingleWithStopOnDestroy(const std::string& groupAndName);
  // There is one loop of each name, which outlives this object.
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
