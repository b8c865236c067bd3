#pragma once

#include <set>
#include <string>

#include "core/commands/payloads/shop/CustomerEnums.h"
#include "engine/Math.h"
#include "libs/base/Namespaces.h"
#include "libs/base/Ref.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace customers {
class OfferTransaction;
}
namespace data {
class IBlueprintTalentIndicatorLibrary;
}

namespace shop_gui {

// Shows a hint above the counter's window when one of the player's talents has changed a deal.
class CustomerTalentsIndicatorsHelper final : public Tracked {
 public:
  static constexpr float DISCOUNT_SELL_PRICE_EFFECT_DELAY = 0.3f;

  CustomerTalentsIndicatorsHelper(IRKCommandDispatcher& dispatcher,
                                  IBlueprintTalentIndicatorLibrary& library);

  void ShowForAction(CustomerActionType action, const Vector3& from);
  // Shows a hint if a talent of the player lowers the seller's price, once per seller and connection.
  void ShowDiscountSellPriceEffectIfExist(const customers::OfferTransaction& deal, const Vector3& from);

 private:
  bool Show(CustomerThrowsType talent, const Vector3& from);
  void Forget() { _customerShownEffects.clear(); }

  IRKCommandDispatcher& _dispatcher;
  IBlueprintTalentIndicatorLibrary& _library;
  std::set<std::string> _customerShownEffects;
};

}  // namespace shop_gui
