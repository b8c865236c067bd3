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

  // With the ident; not for those of a sync.
  TavrekEventWrapper<const std::string&> onOfferActivated, onOfferDeactivated;
  struct Bought {
    const std::vector<Reward>& rewards;
    bool isShown = false;  // for the window that shows them to the player
  };
  TavrekEventWrapper<Bought&> onOfferBought;
  TavrekEventWrapper<> onPaymentProductReceived;

  // After each login: begins to talk to the store.
  virtual void Init() = 0;
  // The store has told its prices.
  virtual bool paymentInitialized() const = 0;
  // What he pays with in the store, for the server.
  virtual void UpdateUserCurrency(const std::string& currency) = 0;

  // ---- offers
  virtual Offers GetOffers() const = 0;
  virtual const std::vector<std::string>& GetOffersIdsDev()
      const = 0;  // all that the server knows, if it has said
  // Null when the player has no such offer, or the store hasn't its product.
  virtual std::shared_ptr<ProductWrapper> GetOffer(const std::string& offer) = 0;
  // Those for the side bar, and those that pop up; the weightiest first.
  virtual Offers GetHudOffers() const = 0;
  virtual Offers GetFullScreenOffers() const = 0;
  // The first of those for the side bar, or null. Nothing here asks these two.
  std::shared_ptr<const RKOfferItem> GetHudOffer() const {
    const Offers all = GetHudOffers();
    return all.empty() ? nullptr : all.front();
  }
  bool HasSeveralHudOffers() const { return GetHudOffers().size() > 1; }
  // All special offers lose their badges, for good.
  virtual void MakeSpecialOfferSeen() = 0;

  // ---- buying
  // `callBack` hears once whether it was bought, perhaps at once; after a reconnect it hears nothing.
  virtual void BuyOffer(const std::string& offer, Delegate<bool> callBack) = 0;
  // For developers: the server takes it as paid, and the store isn't asked.
  virtual void BuyOfferByDevCommand(const std::string& offer, Delegate<bool> callBack) = 0;
  // Since the last sync, and not offered again.
  virtual const std::set<std::string>& purchasedOffers() const = 0;
};

}  // namespace payments
