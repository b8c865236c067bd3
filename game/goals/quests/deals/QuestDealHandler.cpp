#include "game/goals/quests/deals/QuestDealHandler.h"

#include "core/commands/payloads/quests/QuestDealWrapper.h"
#include "core/container/LazyInjection.h"
#include "game/customers/ICustomerScreens.h"
#include "game/customers/bubbles/CustomersTransactionBubbles.h"
#include "game/customers/models/CustomerModels.h"
#include "game/economy/prices/PendingPurchases.h"
#include "game/goals/quests/IQuestService.h"
#include "game/scene/camera/CameraManager.h"

namespace goals {

void QuestDealHandler::Init(Ref<SceneObject> bubbleTransform, QuestPtr quest,
                            Ref<customers::ITradeBubble> bubble) {
  _bubbleTransform = std::move(bubbleTransform);
  _quest = std::move(quest);
  _bubble = std::move(bubble);
  _bubble->onDealClick.Add(this, &QuestDealHandler::ShowWindow);
  // When the quest is cancelled, OnBuy removes the bubble, so that the player can't pay any more.
  _quest->onCancel.Add(this, [this](const QuestPtr&) { OnBuy(); });
}

void QuestDealHandler::ShowWindow(bool userNotDirectlyClickOnBubble) {
  if (LazyInjection<economy::PendingPurchases>()->isUnderWay("quest/" + _quest->ident())) return;
  _screens.ShowQuestDeal(
      _quest->customerModel()->wrapper(), _quest->isCancelable(),
      {.onConfirm = {this, &QuestDealHandler::OnConfirm}, .onCancel = {this, &QuestDealHandler::OnCancel}});
  _bubbles.SetVisualState(false);
  _bubbles.SetCurrent(_bubble);
  if (auto camera = scene::CameraManager::instance())
    camera->AnimateFlowToBubble(_bubbleTransform, userNotDirectlyClickOnBubble);
}

// Until the server has answered, the customer's bubble isn't in `_bubbles`, so that the arrow buttons in the
// counter's window skip him.
void QuestDealHandler::OnConfirm() {
  _bubbles.RemoveBubble(_bubble);
  // The quest may have been cancelled while the player was asked to confirm the payment.
  if (_bubble) _bubble->SetVisible(false);
  _questService.SendQuestDeal(_quest->ident(), *_quest->customerModel()->wrapper(),
                              {this, [this](bool isGranted) {
                                 if (isGranted)
                                   OnBuy();
                                 else if (_bubble)
                                   _bubbles.AddBubble(_bubble);
                               }});
}

// OnBuy removes the bubble. This comes first, because cancelling the quest may destroy this handler.
void QuestDealHandler::OnCancel() {
  OnBuy();
  _questService.CancelQuest(QuestPtr(_quest)->ident());
}

void QuestDealHandler::OnBuy() {
  Ref<customers::ITradeBubble> bubble = std::exchange(_bubble, {});
  if (!bubble) return;
  _bubbles.RemoveBubble(bubble);
  if (bubble) bubble->Delete();
}

}  // namespace goals
