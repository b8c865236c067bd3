#pragma once

#include <string>

#include "core/commands/Command.h"

namespace offers {

struct ShowBankCommand : Command<"view.show.bank"> {
  std::string scrollTo;
};

// Opens the bank on its default tab. It scrolls to the offer of this ident, or to the header of this key.
void OpenBank(std::string scrollTo = {});

}  // namespace offers
