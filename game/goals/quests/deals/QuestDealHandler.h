#pragma once

#include <memory>

#include "game/customers/bubbles/ICustomerBubbles.h"

namespace customers {
class CustomersTransactionBubbles;
class ICustomerScreens;
}  // namespace customers
namespace engine {
class SceneObject;
}

namespace goals {

class IQuestService;
class Quest;

// When the player taps the bubble over a quest's customer, this class opens the counter's window with the
// deal. If the player closes the window without accepting or refusing the deal, the bubble stays.
class QuestDealHandler final : public Tracked {
 public:
  QuestDealHandler(customers::CustomersTransactionBubbles& bubbles, customers::ICustomerScreens& screens,
                   IQuestService& questService)
      : _bubbles(bubbles), _screens(screens), _questService(questService) {}

  // The quest must have a customer.
  void Init(Ref<SceneObject> bubbleTransform, std::shared_ptr<Quest> quest,
            Ref<customers::ITradeBubble> bubble);

 private:
  void ShowWindow(bool userNotDirectlyClickOnBubble);
  void OnConfirm();
  void OnCancel();
  void OnBuy();

  customers::CustomersTransactionBubbles& _bubbles;
  customers::ICustomerScreens& _screens;
  IQuestService& _questService;
  std::shared_ptr<Quest> _quest;
  Ref<customers::ITradeBubble> _bubble;
  Ref<SceneObject> _bubbleTransform;
};

}  // namespace goals
