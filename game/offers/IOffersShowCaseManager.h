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

// One item of a tab: a header, or a slot with the offers that it can show now.
struct OfferData {
  using Product = std::shared_ptr<payments::ProductWrapper>;
  const RKOffersShowCaseLayout::Element* layout = nullptr;
  std::vector<Product> allSlotProducts;  // the highest weight first

  Product maxPriorityProduct() const { return allSlotProducts.empty() ? nullptr : allSlotProducts.front(); }
};

struct GroupData {
  std::string ident;
  int32_t spacing = 0, padding = 0;  // between the group's items, and below the last one
  std::vector<OfferData> offers;
};

// What one tab of the bank shows, from the top down.
struct OffersShowCaseData {
  std::string ident;
  const RKOffersShowCaseLayout::ClientData* clientData = nullptr;
  std::vector<GroupData> groups;

  bool Empty() const { return groups.empty(); }
};

// Fills the layouts of the bank with the player's offers. Active subscriptions and a premium pass that he has
// bought go to the bottom.
class IOffersShowCaseManager {
 public:
  virtual ~IOffersShowCaseManager() = default;

  Event<> offersChanged;  // may also be raised when nothing has changed

  // Never null. Returns the same object until something changes or another tab is asked for.
  virtual std::shared_ptr<const OffersShowCaseData> GetOffersData(const std::string& layoutType) = 0;
  virtual void Clear() = 0;
  // The tabs in their order, without groups.
  virtual std::vector<OffersShowCaseData> GetAllLayoutsTemplate() const = 0;
  // The tabs that have a slot for this offer.
  virtual std::vector<std::string> GetContainLayouts(const std::string& offer_id) const = 0;
};

}  // namespace offers
