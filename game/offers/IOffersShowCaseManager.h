#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/data/offers/RKOffersShowCaseLayout.h"
#include "libs/base/Event.h"

namespace payments {
class ProductWrapper;
}

namespace offers {

// An element on a tab of the bank's window: a header, or a slot for offers.
struct OfferData {
  using Product = std::shared_ptr<payments::ProductWrapper>;
  const RKOffersShowCaseLayout::Element* layout = nullptr;
  std::vector<Product> allSlotProducts;  // the highest weight first

  Product maxPriorityProduct() const { return allSlotProducts.empty() ? nullptr : allSlotProducts.front(); }
};

struct GroupData {
  std::string ident;
  int32_t spacing = 0, padding = 0;  // between the group's offers, and below the last one
  std::vector<OfferData> offers;
};

// One tab of the bank (the window in which the player buys offers). The first group is at the top.
struct OffersShowCaseData {
  std::string ident;
  const RKOffersShowCaseLayout::ClientData* clientData = nullptr;
  std::vector<GroupData> groups;

  bool Empty() const { return groups.empty(); }
};

// Decides which offers are shown in the bank, the window where the player buys them. Subscriptions and passes
// that he already has are at the bottom.
class IOffersShowCaseManager {
 public:
  virtual ~IOffersShowCaseManager() = default;

  Event<> offersChanged;  // may also be raised when nothing has changed

  // Never null. Repeated calls for the same tab return the same object until the offers change.
  virtual std::shared_ptr<const OffersShowCaseData> GetOffersData(const std::string& layoutType) = 0;
  virtual void Clear() = 0;
  // All tabs in their order, with empty `groups`.
  virtual std::vector<OffersShowCaseData> GetAllLayoutsTemplate() const = 0;
  // The tabs that have a slot for this offer.
  virtual std::vector<std::string> GetContainLayouts(const std::string& offer_id) const = 0;
};

}  // namespace offers
