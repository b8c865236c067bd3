#pragma once

#include <string>

#include "core/commands/Command.h"

namespace goals {

// Opens a dialog, for callers that needn't know when it ends.
struct ShowDialogCommand : Command<"client.dialog.show"> {
  std::string name;
};

}  // namespace goals
