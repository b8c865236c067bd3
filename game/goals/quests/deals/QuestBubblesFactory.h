#pragma once

#include <string_view>

#include "game/customers/bubbles/ICustomerBubbles.h"
#include "game/goals/scenario/ScenarioContext.h"

namespace customers {
class CustomersTransactionBubbles;
class CustomerView;
class ICustomerScreens;
}  // namespace customers

namespace goals {

// The bubbles by which the people of a script speak to the player.
class QuestBubblesFactory final {
 public:
  static constexpr std::string_view QuestBubbleType = "quest", DialogBubbleType = "dialog";

  QuestBubblesFactory(customers::ICustomerScreens& screens, customers::CustomersTransactionBubbles& bubbles)
      : _screens(screens), _bubbles(bubbles) {}

  // One of the next two, by the script's word for it; another word raises an OutOfRangeError.
  Ref<customers::ICustomerBubble> CreateQuestBubble(customers::CustomerView& customer,
                                                    std::string_view questBubbleType,
                                                    ScenarioContext* context);

  // It opens the deal of the context's quest, for as long as the context lives, and goes when that is refused
  // or the server has agreed to it. None for a deal that is made already; a context without one raises an
  // error.
  Ref<customers::ITradeBubble> CreateQuestDealBubble(customers::CustomerView& customer,
                                                     ScenarioContext* context);
  // The caller hears its tap, and deletes it.
  Ref<customers::ITappedBubble> CreateDialogBubble(customers::CustomerView& customer,
                                                   const ScenarioContext* context);

 private:
  customers::ICustomerScreens& _screens;
  customers::CustomersTransactionBubbles& _bubbles;
};

}  // namespace goals
