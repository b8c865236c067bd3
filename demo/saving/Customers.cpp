#include "demo/saving/PlayerStateReport.h"
#include "game/customers/ICustomerManager.h"
#include "game/customers/bubbles/CustomersTransactionBubbles.h"
#include "game/customers/deals/OfferTransaction.h"
#include "game/customers/models/Visitor.h"

namespace saving {
namespace {

using namespace customers;
using Action = CustomerActionType;
using Source = CustomerModSource;

// Adds the effects of haggling on price and energy to the customer's record. A real server would add them
// itself; the client keeps them only in the open deal.
void Book(OfferTransaction& deal, RKCustomerData& record) {
  const Visitor& visitor = *deal.visitor();
  const CustomerTemplate& kind = visitor.customerTemplate();
  const std::tuple<Action, Source, FloatContainer> ways[] = {
      {Action::surcharge, Source::surcharge, kind.surcharge_price_mod},
      {Action::discount, Source::discount, kind.discount_price_mod},
      {Action::pay_more, Source::pay_more, kind.pay_more_price_mod},
      {Action::pay_less, Source::pay_less, kind.pay_less_price_mod}};

  Action haggled = Action::cancel;
  for (const auto& [action, source, factor] : ways) {
    if (!visitor.ActionAlreadyDone(action)) continue;
    record.amount_modifiers.Set(source, factor);
    haggled = action;
  }

  // The sum of these entries is the energy that the player loses or gains if he cancels the deal.
  record.energy.Clear();
  int32_t smallTalk = deal.smallTalkPrise().value_or(0);
  if (smallTalk) record.energy.Set(Action::roll_energy, -smallTalk);
  if (int32_t rest = deal.GetEnergyPrice(Action::cancel) + smallTalk) record.energy.Set(haggled, rest);
}

}  // namespace

void ReportCustomers(PlayerStateReport& report) {
  RKCustomerSyncCommand sync;
  for (const auto& customer : report.Get<ICustomerManager>().GetCustomers())
    if (!customer->IsCustomerDestroyedOnServer() && !customer->ActionAlreadyDone(Action::leave))
      sync.data.Set(customer->ident(), customer->record());

  for (const auto& bubble : report.Get<CustomersTransactionBubbles>().customersBubbles())
    if (OfferTransaction* deal = bubble ? bubble->transaction().get() : nullptr)
      if (RKCustomerData* record = sync.data.Find(deal->visitor()->ident())) Book(*deal, *record);
  report.Add(sync);
}

}  // namespace saving
