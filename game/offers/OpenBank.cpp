/*
 * Opens the bank by dispatching a command, with the dispatcher fetched from the container on each
 * call.
 */
#include "game/offers/OpenBank.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"

namespace offers {

void OpenBank(std::string scrollTo) {
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(ShowBankCommand{.scrollTo = std::move(scrollTo)});
}

}  // namespace offers
