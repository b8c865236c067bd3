#pragma once

#include <memory>
#include <set>
#include <string>
#include <vector>

#include "core/events/TavrekEventWrapper.h"

namespace data {
struct Reward;
}
namespace payloads {
struct RKOfferItem;
}

namespace payments {

class ProductWrapper;

// The offers that the player can buy, for money or for a currency of the game. The server decides which.
class IPaymentManager {
 public:
  using Offers = std::vector<std::shared_ptr<const RKOfferItem>>;
  virtual ~IPaymentManager() = default;

  // Raised with the offer's ident, but not for the changes by the sync after each login.
  TavrekEventWrapper<const std::string&> onOfferActivated, onOfferDeactivated;
  struct Bought {
    const std::vector<Reward>& rewards;
    bool isShown = false;  // set by a listener that shows the rewards to the player
  };
  TavrekEventWrapper<Bought&> onOfferBought;
  TavrekEventWrapper<> onPaymentProductReceived;

  // Connects to the store. Call it after each login.
  virtual void Init() = 0;
  // Whether the list of products was ever loaded. The store's prices may still be missing.
  virtual bool paymentInitialized() const = 0;
  // Tells the server in which currency the player pays in the store.
  virtual void UpdateUserCurrency(const std::string& currency) = 0;

  // ---- offers
  virtual Offers GetOffers() const = 0;
  virtual const std::vector<std::string>& GetOffersIdsDev() const = 0;
  // Null if the player has no such offer, or if the store has sent no price for its product.
  virtual std::shared_ptr<ProductWrapper> GetOffer(const std::string& offer) = 0;
  // The next two functions return the offers with the highest `show_weight` first.
  virtual Offers GetHudOffers() const = 0;         // for the side bar
  virtual Offers GetFullScreenOffers() const = 0;  // offers that pop up
  // The first offer for the side bar, or null.
  std::shared_ptr<const RKOfferItem> GetHudOffer() const {
    const Offers all = GetHudOffers();
    return all.empty() ? nullptr : all.front();
  }
  bool HasSeveralHudOffers() const { return GetHudOffers().size() > 1; }
  // Removes the badges of all special offers, for good.
  virtual void MakeSpecialOfferSeen() = 0;

  // ---- buying
  // `callBack` gets true if the offer was bought, and false otherwise. It may be called before BuyOffer
  // returns. If the game reconnects first, `callBack` isn't called.
  virtual void BuyOffer(const std::string& offer, Delegate<bool> callBack) = 0;
  // For developers: the server treats the offer as paid, and the store asks for no money.
  virtual void BuyOfferByDevCommand(const std::string& offer, Delegate<bool> callBack) = 0;
  // The offers that were bought since the last sync, and that the server hasn't offered again.
  virtual const std::set<std::string>& purchasedOffers() const = 0;
};

}  // namespace payments
