#pragma once

#include <vector>

#include "game/data/offers/RKOffersShowCaseLayout.h"

namespace offers {

// The layout of one tab of the bank, the window in which the player buys offers.
struct OffersShowCaseLayout {
  const RKOffersShowCaseLayout* source = nullptr;
  // The groups and their elements in the order in which they are shown, without empty groups.
  std::vector<RKOffersShowCaseLayout::Group> groups;

  const std::string& ident() const { return source->client.ident; }
  const RKOffersShowCaseLayout::ClientData& clientData() const { return source->client; }
  const auto& elements() const { return source->elements; }
};

class IOffersShowCaseLayoutManager {
 public:
  static constexpr const char* DEFAULT_LAYOUT = "default";
  virtual ~IOffersShowCaseLayoutManager() = default;

  // For an unknown name, returns the default layout and logs an error.
  virtual OffersShowCaseLayout GetLayout(const std::string& layoutType) = 0;
  // All layouts in the order of their tabs. Their `groups` are empty.
  virtual std::vector<OffersShowCaseLayout> GetAllLayouts() const = 0;
  // Call this after the layouts were loaded again.
  virtual void UpdateLayout(const std::string& layoutType) = 0;
};

}  // namespace offers
