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

// The board on which members ask each other to shorten an upgrade or an expansion.
class IGuildHelpManager {
 public:
  using Requests = OrderedMap<std::string, GuildHelpRequest>;
  virtual ~IGuildHelpManager() = default;

  Event<> onHelpRequestsChanged;  // the requests have changed, or one has ended

  // The requests of all members, by their keys. Requests whose time is over stay until the server removes
  // them.
  virtual const Requests& HelpRequests() const = 0;
  // The requests of the player's guild mates whose time isn't over, the latest first.
  virtual std::vector<GuildHelpRequest> RequestsOfMates() const = 0;
  // The keys of those requests of guild mates that the player can help with for free.
  virtual std::vector<std::string> GetAllFreeHelps() const = 0;

  // ---- asking for help. The player may have only one open request of each type.
  virtual bool HasAsked(HelpRequestType type) const = 0;
  virtual void RequestMapItem(const std::string& ident) = 0;
  virtual void RequestExpand(const std::string& ident) = 0;
  virtual void RequestOutpostMapItem(const std::string& ident) = 0;
  // Returns false if the player has no request for this piece of furniture.
  virtual bool TryDeleteHelpRequest(const std::string& itemId) = 0;

  // ---- helping
  virtual void GetRequestHelpList() = 0;  // asks the server for all requests again
  virtual bool CanApplyHelpRequest(const std::string& hkey, DealHelpType dealType) const = 0;
  // `granted` is called when the server has agreed.
  virtual void ApplyGuildRequest(const std::string& hkey, bool isFree, DealHelpType dealType,
                                 const PriceContainer* price, Delegate<> granted) = 0;
  virtual const Reward* GetRewardForDealType(DealHelpType dealType) const = 0;
};

}  // namespace guild
