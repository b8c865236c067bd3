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

// Creates the bubbles over the customers of a quest's script, which open deals and dialogs.
class QuestBubblesFactory final {
 public:
  static constexpr std::string_view QuestBubbleType = "quest", DialogBubbleType = "dialog";

  QuestBubblesFactory(customers::ICustomerScreens& screens, customers::CustomersTransactionBubbles& bubbles)
      : _screens(screens), _bubbles(bubbles) {}

  // Creates a bubble of the given type: QuestBubbleType or DialogBubbleType. Throws an OutOfRangeError for
  // other types.
  Ref<customers::ICustomerBubble> CreateQuestBubble(customers::CustomerView& customer,
                                                    std::string_view questBubbleType,
                                                    ScenarioContext* context);

  // Creates the bubble for the deal of the script's quest. The bubble is deleted when the server has accepted
  // the deal, or when the quest is cancelled. Returns null if the deal was already made.
  Ref<customers::ITradeBubble> CreateQuestDealBubble(customers::CustomerView& customer,
                                                     ScenarioContext* context);
  // The caller must handle onTap, and delete the bubble.
  Ref<customers::ITappedBubble> CreateDialogBubble(customers::CustomerView& customer,
                                                   const ScenarioContext* context);

 private:
  customers::ICustomerScreens& _screens;
  customers::CustomersTransactionBubbles& _bubbles;
};

}  // namespace goals
