#pragma once

#include <string>

#include "libs/base/Records.h"

namespace commands {

// How loud the player wants the game, and in which language. The server keeps it with his account.
struct RKGameSettings {
  static constexpr const char* NotExist = "settings_not_exist_on_server";

  float sound_volume = 1, music_volume = 1;
  std::string locale = NotExist;  // "en_US"
  FIELDS(sound_volume, music_volume, locale)

  // False when a server that knows no settings has sent them.
  bool Exist() const { return locale != NotExist; }
};

}  // namespace commands
