/*
 * Shows a bubble when a talent of the player has affected a deal. Both public methods pick a
 * talent and hand it to Show, which takes the text, icons and offset from the library and
 * dispatches the command for the animation. Sellers whose bubble has been shown are remembered by
 * ident until onPreConnect clears the set.
 */
#include "gui/shop/counter/CustomerTalentsIndicatorsHelper.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/views/ShowCommands.h"
#include "game/customers/deals/Transactions.h"
#include "game/customers/models/Visitor.h"
#include "game/data/craft/IBlueprintTalentIndicatorLibrary.h"
#include "gui/localisation/Texts.h"
#include "libs/logging/CustomLog.h"

namespace shop_gui {

CustomerTalentsIndicatorsHelper::CustomerTalentsIndicatorsHelper(IRKCommandDispatcher& dispatcher,
                                                                 IBlueprintTalentIndicatorLibrary& library)
    : _dispatcher(dispatcher), _library(library) {
  dispatcher.onPreConnect.Add(this, &CustomerTalentsIndicatorsHelper::Forget);
}

void CustomerTalentsIndicatorsHelper::ShowForAction(CustomerActionType action, const Vector3& from) {
  using enum CustomerActionType;
  using enum CustomerThrowsType;
  // Only these four actions have a talent with a bubble. Any other action, such as cancel, falls
  // through the loop and is logged as an error.
  constexpr std::pair<CustomerActionType, CustomerThrowsType> talents[] = {{surcharge, free_surcharge},
                                                                           {discount, bonus_discount},
                                                                           {change_item, free_suggest},
                                                                           {pay_more, bonus_pay_more}};
  for (auto [done, talent] : talents)
    if (done == action) return void(Show(talent, from));
  CustomLog::LogError(Format("Unexpected RKCustomerData.Action: {0}!", action));
}

void CustomerTalentsIndicatorsHelper::ShowDiscountSellPriceEffectIfExist(
    const customers::OfferTransaction& deal, const Vector3& from) {
  const auto* sale = dynamic_cast<const customers::SellerTransaction*>(&deal);
  std::string ident = deal.visitor()->ident();
  // The cast gives null for a deal that isn't a seller's, so that test has to come first.
  if (!sale || !sale->TryGetPriceModFromTalents() || _customerShownEffects.contains(ident)) return;
  // The seller is remembered only if the bubble was really sent. If the indicator is missing, a
  // later call tries again.
  if (Show(CustomerThrowsType::discount_sell_price, from)) _customerShownEffects.insert(std::move(ident));
}

bool CustomerTalentsIndicatorsHelper::Show(CustomerThrowsType talent, const Vector3& from) {
  // The library is searched by the name of the enum value, so its ids have to match those names.
  const BlueprintTalentIndicatorTemplate* indicator = _library.TryGetValue(NameOf(talent));
  if (!indicator) {
    CustomLog::LogError(Format("Can't get indicator from library with id: {0}!", talent));
    return false;
  }
  _dispatcher.DispatchCommand(RKShowMenuBubbleAnimation{.title = Localized(indicator->title),
                                                        .mainIcon = indicator->icon_mechanic,
                                                        .contentIcon = indicator->icon_effect,
                                                        .subContentIcon = indicator->icon_effect_secondary,
                                                        .startPosition = from,
                                                        .offset = indicator->offset});
  return true;
}

}  // namespace shop_gui
