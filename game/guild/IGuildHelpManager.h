#pragma once

#include <string>
#include <vector>

#include "core/commands/payloads/social/GuildEnums.h"
#include "game/data/guild/DealHelpType.h"
#include "libs/base/Event.h"
#include "libs/base/OrderedMap.h"

namespace data {
struct PriceContainer;
struct Reward;
}  // namespace data
namespace payloads {
struct GuildHelpRequest;
}

namespace guild {

// The board on which guild members ask for help with an upgrade of furniture or an extension of the shop.
class IGuildHelpManager {
 public:
  using Requests = OrderedMap<std::string, GuildHelpRequest>;
  virtual ~IGuildHelpManager() = default;

  Event<> onHelpRequestsChanged;  // also raised when the time of a guild mate's request is over

  // The requests of all members, by their keys. Requests whose time is over stay until the server removes
  // them.
  virtual const Requests& HelpRequests() const = 0;
  // The requests of the player's guild mates whose time isn't over, the latest first.
  virtual std::vector<GuildHelpRequest> RequestsOfMates() const = 0;
  // The keys of the guild mates' requests that the player can help with for free (DealHelpType::deal_free).
  virtual std::vector<std::string> GetAllFreeHelps() const = 0;

  // ---- asking for help. The player may have only one open request of each type.
  virtual bool HasAsked(HelpRequestType type) const = 0;
  virtual void RequestMapItem(const std::string& ident) = 0;
  virtual void RequestExpand(const std::string& ident) = 0;
  virtual void RequestOutpostMapItem(const std::string& ident) = 0;
  // Removes the player's own request, without telling the server. `itemId` is the id of the furniture or, for
  // an extension of the shop, the name of its map. Returns false if there is no such request.
  virtual bool TryDeleteHelpRequest(const std::string& itemId) = 0;

  // ---- helping
  virtual void GetRequestHelpList() = 0;  // asks the server for all requests again
  virtual bool CanApplyHelpRequest(const std::string& hkey, DealHelpType dealType) const = 0;
  // Helps a guild mate. `price` is paid only for deal_hard. `granted` is called when the server has agreed.
  virtual void ApplyGuildRequest(const std::string& hkey, bool isFree, DealHelpType dealType,
                                 const PriceContainer* price, Delegate<> granted) = 0;
  virtual const Reward* GetRewardForDealType(DealHelpType dealType) const = 0;
};

}  // namespace guild
