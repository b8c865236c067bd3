#pragma once

#include <memory>
#include <string>

#include "core/commands/payloads/store/RKOfferItem.h"

namespace payments {

// An offer with what it costs this player.
class ProductWrapper {
 public:
  ProductWrapper(std::shared_ptr<const RKOfferItem> offerItem, std::string currencySymbol)
      : _offerItem(std::move(offerItem)), _currencySymbol(std::move(currencySymbol)) {}
  virtual ~ProductWrapper() = default;

  const RKOfferItem& offerItem() const { return *_offerItem; }
  const std::string& ident() const { return _offerItem->ident; }
  const std::vector<Reward>& contents() const { return _offerItem->contents; }
  const RKOfferItem::ClientData& clientData() const { return _offerItem->client; }

  virtual double price() const = 0;
  const std::string& currencySymbol() const { return _currencySymbol; }

 private:
  std::shared_ptr<const RKOfferItem> _offerItem;
  std::string _currencySymbol;
};

}  // namespace payments
