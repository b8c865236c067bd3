#pragma once

#include <string>

#include "libs/base/Records.h"

namespace commands {

// The player's volume and language settings. The server stores them with his account.
struct RKGameSettings {
  static constexpr const char* NotExist = "settings_not_exist_on_server";

  float sound_volume = 1, music_volume = 1;
  std::string locale = NotExist;  // "en_US"
  FIELDS(sound_volume, music_volume, locale)

  // False if the server hasn't stored any settings yet.
  bool Exist() const { return locale != NotExist; }
};

}  // namespace commands
