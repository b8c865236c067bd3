#pragma once

#include <string>

#include "core/commands/Command.h"

namespace localisation {

// The player has chosen another language.
struct ChangeLocaleTrigger : commands::Command<"gui.trigger.changelang"> {
  std::string code;  // for example "en_US"
};

}  // namespace localisation
