/*
 * Offers one method for each kind of failure, and all of them go through Send, which differs only
 * in the reason text and the optional furniture.
 */
#pragma once

#include <string_view>

#include "core/statistics/StatHelper.h"

namespace customers {

class CustomerModel;

// Sends statistics to the publisher: why customers couldn't reach what they wanted.
class CustomerStatFlow final : public BaseStatFlow {
 public:
  TavrekStatEvent statType() const override { return TavrekStatEvent::customer_client_flow; }

  void FireNoTarget(const CustomerModel& customer) const { Send("no_target", customer); }
  void FirePathInterrupt(const CustomerModel& customer, std::string_view shopItemIdent) const {
    Send("move_interrupt", customer, shopItemIdent);
  }
  // Shares its reason with FirePathInterrupt. In the event, only the missing map_item_id tells the
  // two apart.
  void FireInterruptArcade(const CustomerModel& customer) const { Send("move_interrupt", customer); }
  void FireCounterOccupied(const CustomerModel& customer) const { Send("counter_occupied", customer); }

 private:
  void Send(std::string_view reason, const CustomerModel& customer,
            std::string_view shopItemIdent = {}) const;
};

}  // namespace customers
