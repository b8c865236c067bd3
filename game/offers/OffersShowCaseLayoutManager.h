/*
 * Declares the layout manager, which keeps a single prepared layout and hands out copies of it. A
 * sync or a reconnect prepares the default layout again.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/offers/IOffersShowCaseLayoutManager.h"

namespace data {
class IOffersShowCaseLayoutDict;
}

namespace offers {

class OffersShowCaseLayoutManager final : public IOffersShowCaseLayoutManager,
                                          public BaseRKCommandSubscriber {
 public:
  OffersShowCaseLayoutManager(IRKCommandDispatcher& dispatcher, IOffersShowCaseLayoutDict& dict);
  void OnReConnect() override { UpdateDefaultLayout(); }

  OffersShowCaseLayout GetLayout(const std::string& layoutType) override;
  std::vector<OffersShowCaseLayout> GetAllLayouts() const override;
  // Skips the address check of GetLayout, since reloaded contents may sit at the same address.
  void UpdateLayout(const std::string& layoutType) override { CreateLayout(GetActiveLayout(layoutType)); }

 private:
  void UpdateDefaultLayout() { UpdateLayout(DEFAULT_LAYOUT); }
  // Falls back to the default layout, then to an empty one, so the reference can always be used.
  const RKOffersShowCaseLayout& GetActiveLayout(const std::string& layoutType) const;
  void CreateLayout(const RKOffersShowCaseLayout& source);

  IOffersShowCaseLayoutDict& _dict;
  // Its source is null at first, so the first GetLayout has to build.
  OffersShowCaseLayout _layout;  // the layout that was created last
};

}  // namespace offers
