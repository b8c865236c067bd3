/*
 * Turns a combined name into a group and a sound for AudioHelper, and keeps some of the returned
 * handles under the full name, so that a later call can stop the sound.
 */
#include "core/audio/SoundPlayerEntity.h"

#include "core/audio/AudioHelper.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {

SoundHandle SoundPlayerEntity::Play(std::string_view groupAndName) {
  size_t split = groupAndName.find('@');
  if (split == std::string_view::npos) {
    CustomLog::LogError(Format("Cant find @ in {0} to split group from name", groupAndName));
    return {};
  }
  // For "WagonGroup@horn", `split` is 10: the group is the first 10 characters, and the sound's
  // name begins at 11.
  return AudioHelper::PlaySound(groupAndName.substr(0, split), groupAndName.substr(split + 1));
}

void SoundPlayerEntity::PlaySingle(const std::string& groupAndName) {
  if (IsAllowed()) Play(groupAndName);
}

void SoundPlayerEntity::StopSingleWithStopOnDestroy(const std::string& groupAndName) {
  // The first call for a name creates an empty handle here. Unlike PlaySingle, this function
  // doesn't ask `_allowPlayChecker`.
  SoundHandle& sound = _singles[groupAndName];
  sound.Stop();
  sound = Play(groupAndName);
}

void SoundPlayerEntity::PlayLoop(const std::string& groupAndName) {
  if (!IsAllowed()) return;
  SoundHandle& loop = _loops[groupAndName];
  loop.Stop();
  loop = Play(groupAndName);
}

void SoundPlayerEntity::StopLoop(const std::string& groupAndName) { _loops[groupAndName].Stop(); }

void SoundPlayerEntity::Destroyed() {
  // PlaySingle keeps no handle, so its sounds aren't stopped here.
  for (auto& [name, sound] : _singles) sound.Stop();
}

}  // namespace core
