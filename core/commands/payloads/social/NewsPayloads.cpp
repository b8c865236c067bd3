/*
 * Makes the news commands known to the command list, with the fake news request registered for
 * developers only.
 */
#include "core/commands/payloads/social/NewsPayloads.h"

#include "core/commands/CommandList.h"

namespace payloads {

void RegisterNewsPayloads(CommandList& list) {
  list.Add<RKSyncNewsFeedCommand>();
  list.Add<RKActivateNewsCommand>();
  list.Add<RKNewsReadCommand>();

  list.AddForDevelopers<RK_DEV_RequesFakeNews>();
}

}  // namespace payloads
