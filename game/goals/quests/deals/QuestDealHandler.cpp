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
  // When the quest is cancelled, the bubble is removed, so that the player can't pay for the deal any more.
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

// The bubble is removed from the list until the server has answered, so that the counter's arrow buttons skip
// this customer.
void QuestDealHandler::OnConfirm() {
  _bubbles.RemoveBubble(_bubble);
  if (_bubble) _bubble->SetVisible(false);  // the previous call may have ended the quest
  _questService.SendQuestDeal(_quest->ident(), *_quest->customerModel()->wrapper(),
                              {this, [this](bool isGranted) {
                                 if (isGranted)
                                   OnBuy();
                                 else if (_bubble)
                                   _bubbles.AddBubble(_bubble);
                               }});
}

// The bubble is removed first, because cancelling the quest may destroy this handler.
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
