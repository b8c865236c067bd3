/*
 * Builds one statistics event from a reason and the customer's id, stamina and type, and sends it
 * at once.
 */
#include "game/customers/CustomerStatFlow.h"

#include "game/customers/models/CustomerModel.h"

namespace customers {

void CustomerStatFlow::Send(std::string_view reason, const CustomerModel& customer,
                            std::string_view shopItemIdent) const {
  BrambleStatEventWrapper event = CreateEventWrapper();
  event.SetReason(reason)
      .SetULong("customer_uid", customer.identLong())
      .SetInt("stamina", customer.GetStamina())
      .SetStringPD("customer_type", NameOf(customer.type()));
  // Without furniture the key is left out altogether, not sent with an empty value.
  if (!shopItemIdent.empty()) event.SetStringPD("map_item_id", shopItemIdent);
  event.Send(AnalyticRichData::DefaultWithSessionData);
}

}  // namespace customers
