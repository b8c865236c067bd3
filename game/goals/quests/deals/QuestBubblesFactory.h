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

  // Creates one of the next two bubbles, by the script's word for it; another word raises an OutOfRangeError.
  Ref<customers::ICustomerBubble> CreateQuestBubble(customers::CustomerView& customer,
                                                    std::string_view questBubbleType,
                                                    ScenarioContext* context);

  // The bubble opens the deal of the context's quest, for as long as the context lives. It goes when the deal
  // is refused, or when the server has agreed to it. None when the deal is made already; a context without a
  // quest raises an error.
  Ref<customers::ITradeBubble> CreateQuestDealBubble(customers::CustomerView& customer,
                                                     ScenarioContext* context);
  // The caller listens for its tap, and deletes it.
  Ref<customers::ITappedBubble> CreateDialogBubble(customers::CustomerView& customer,
                                                   const ScenarioContext* context);

 private:
  customers::ICustomerScreens& _screens;
  customers::CustomersTransactionBubbles& _bubbles;
};

}  // namespace goals
