#pragma once

#include <string>
#include <vector>

#include "game/data/guild/DealHelpType.h"
#include "libs/base/Event.h"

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
  virtual ~IGuildHelpManager() = default;

  Event<const std::vector<GuildHelpRequest>&> onGetRequestHelpList;
  Event<const std::string& /*hkey*/> onGuildHelpRequestRemove;
  Event<const GuildHelpRequest*> onGuildHelpRequestUpdate;  // new, changed or helped; may be null

  // ---- asking
  virtual void RequestMapItem(const std::string& ident) = 0;
  virtual void RequestExpand(const std::string& ident) = 0;
  virtual void RequestOutpostMapItem(const std::string& ident) = 0;
  // False when there is none for this piece of furniture.
  virtual bool TryDeleteHelpRequest(const std::string& itemId) = 0;

  // ---- helping
  virtual void GetRequestHelpList() = 0;
  virtual bool CanApplyHelpRequest(const std::string& hkey, DealHelpType dealType) const = 0;
  // `granted` is called when the server has agreed.
  virtual void ApplyGuildRequest(const std::string& hkey, bool isFree, DealHelpType dealType,
                                 const PriceContainer* price, Delegate<> granted) = 0;
  virtual const Reward* GetRewardForDealType(DealHelpType dealType) const = 0;
};

}  // namespace guild
