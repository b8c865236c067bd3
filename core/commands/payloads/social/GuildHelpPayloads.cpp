/*
 * Registers the requests and messages with which guild members ask for and give help; each is
 * added by its type, without a parsing function.
 */
#include "core/commands/payloads/social/GuildHelpPayloads.h"

#include "core/commands/CommandList.h"

namespace payloads {

void RegisterGuildHelpPayloads(CommandList& list) {
  list.Add<RKGuildHelpRequestCommand>();
  list.Add<RKGuildHelpRequestApplyCommand>();
  list.Add<RKGuildHelpRequestListCommand>();
  list.Add<RKGuildGetHelpRequestListCommand>();
  list.Add<RKGuildGetHelpRequestCommand>();
  list.Add<RKGuildHelpRequestUpdateCommand>();
  list.Add<RKGuildHelpRequestDeleteCommand>();
}

}  // namespace payloads
