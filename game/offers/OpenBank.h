#pragma once

#include <string>

#include "core/commands/Command.h"

namespace offers {

struct ShowBankCommand : Command<"view.show.bank"> {
  std::string scrollTo;
};

// Opens the bank, the window in which the player buys offers, and scrolls to an offer or a header. `scrollTo`
// is the offer's ident or the key of the header's text.
void OpenBank(std::string scrollTo = {});

}  // namespace offers
