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

// Creates the bubbles over the characters of a script.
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

  // A tap on the bubble opens the deal of the context's quest, as long as the context exists. The bubble is
  // deleted when the server has accepted the deal, or the quest is cancelled. Returns an empty reference
  // if the deal was already made. Throws if the context has no quest with a deal.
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
