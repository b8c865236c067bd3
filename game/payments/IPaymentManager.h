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

// The player's offers, and buying them. The server says which he has, and grants what they hold.
class IPaymentManager {
 public:
  using Offers = std::vector<std::shared_ptr<const RKOfferItem>>;
  virtual ~IPaymentManager() = default;

  // Raised with the offer's ident, but not for the offers of a sync.
  TavrekEventWrapper<const std::string&> onOfferActivated, onOfferDeactivated;
  struct Bought {
    const std::vector<Reward>& rewards;
    bool isShown = false;  // for the window that shows them to the player
  };
  TavrekEventWrapper<Bought&> onOfferBought;
  TavrekEventWrapper<> onPaymentProductReceived;

  // After each login: begins to talk to the store.
  virtual void Init() = 0;
  // Whether the store has told its prices.
  virtual bool paymentInitialized() const = 0;
  // Tells the server in which currency the player pays in the store.
  virtual void UpdateUserCurrency(const std::string& currency) = 0;

  // ---- offers
  virtual Offers GetOffers() const = 0;
  virtual const std::vector<std::string>& GetOffersIdsDev()
      const = 0;  // all that the server knows, if it has said
  // Null when the player has no such offer, or the store hasn't its product.
  virtual std::shared_ptr<ProductWrapper> GetOffer(const std::string& offer) = 0;
  // The offers for the side bar, and those that pop up; the weightiest first.
  virtual Offers GetHudOffers() const = 0;
  virtual Offers GetFullScreenOffers() const = 0;
  // The first offer for the side bar, or null. Nothing here calls these two.
  std::shared_ptr<const RKOfferItem> GetHudOffer() const {
    const Offers all = GetHudOffers();
    return all.empty() ? nullptr : all.front();
  }
  bool HasSeveralHudOffers() const { return GetHudOffers().size() > 1; }
  // Removes the badges of all special offers, for good.
  virtual void MakeSpecialOfferSeen() = 0;

  // ---- buying
  // `callBack` is called once, maybe at once, and says whether it was bought. After a reconnect it is never
  // called.
  virtual void BuyOffer(const std::string& offer, Delegate<bool> callBack) = 0;
  // For developers: the server takes it as paid, and the store isn't asked.
  virtual void BuyOfferByDevCommand(const std::string& offer, Delegate<bool> callBack) = 0;
  // The offers that were bought since the last sync, and not offered again.
  virtual const std::set<std::string>& purchasedOffers() const = 0;
};

}  // namespace payments
