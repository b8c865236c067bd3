#pragma once

#include <string>

#include "core/commands/Command.h"

namespace goals {

// Opens a dialog that nobody waits for.
struct ShowDialogCommand : Command<"client.dialog.show"> {
  std::string name;
};

}  // namespace goals
