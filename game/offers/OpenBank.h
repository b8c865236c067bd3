#pragma once

#include <string>

#include "core/commands/Command.h"

namespace offers {

struct ShowBankCommand : Command<"view.show.bank"> {
  std::string scrollTo;
};

// Opens the window in which the player buys offers, at the offer with this ident or the header with this key.
void OpenBank(std::string scrollTo = {});

}  // namespace offers
