/*
 * Builds the bubble that a quest's script shows over a customer, choosing between a deal and a
 * dialog by the given type name. Both kinds read the quest from the scenario's context, put the
 * new bubble's id on the customer and register the bubble with the transaction bubbles. A deal
 * also gets a handler, which is stored back in the context; a dialog works without a quest and
 * leaves its taps to the caller.
 */
#include "game/goals/quests/deals/QuestBubblesFactory.h"

#include "core/commands/payloads/quests/QuestDealWrapper.h"
#include "core/container/IoCUtility.h"
#include "core/container/TheGame.h"
#include "game/customers/ICustomerScreens.h"
#include "game/customers/bubbles/CustomersTransactionBubbles.h"
#include "game/customers/models/CustomerModels.h"
#include "game/customers/view/CustomerView.h"
#include "game/goals/quests/IQuestService.h"
#include "game/goals/quests/deals/QuestDealHandler.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace goals {
namespace {

// The pointer form of any_cast returns null instead of throwing, so a null context or an entry of
// another type simply gives no quest.
QuestPtr QuestOf(const ScenarioContext* context) {
  const auto* quest = std::any_cast<QuestPtr>(context ? context->Find(QuestConstants::QuestIdent) : nullptr);
  return quest ? *quest : nullptr;
}

}  // namespace

Ref<customers::ICustomerBubble> QuestBubblesFactory::CreateQuestBubble(customers::CustomerView& customer,
                                                                       std::string_view questBubbleType,
                                                                       ScenarioContext* context) {
  if (questBubbleType == QuestBubbleType) return CreateQuestDealBubble(customer, context);
  if (questBubbleType == DialogBubbleType) return CreateDialogBubble(customer, context);
  throw OutOfRangeError(Format("Bubble not created {0}", questBubbleType));
}

Ref<customers::ITradeBubble> QuestBubblesFactory::CreateQuestDealBubble(customers::CustomerView& customer,
                                                                        ScenarioContext* context) {
  QuestPtr quest = QuestOf(context);
  // A null context also ends here, because it yields no quest. That is why the context can be
  // dereferenced further down without another check.
  if (!quest || !quest->customerModel()) throw InvalidOperationError("The script has no quest with a deal");
  const QuestDealWrapper& deal = *quest->customerModel()->wrapper();
  if (deal.objective().completed) {
    CustomLog::LogError("Quest deal " + quest->ident() + " completed");
    return nullptr;
  }

  Ref<customers::ITradeBubble> bubble = _screens.AddQuestDealBubble(customer.bubleTransform(), deal);
  if (!bubble) return nullptr;
  customer.SetBubbleId(bubble->bubbleId());
  _bubbles.AddBubble(bubble);
  auto handler = IoCUtility::InstantiateWithDependencies<QuestDealHandler>(TheGame::ioc());
  // Init subscribes the handler to the bubble's click and to the quest's cancellation, so it needs
  // the finished bubble and must run before a tap can open the deal.
  handler->Init(customer.bubleTransform(), quest, bubble);
  context->Set(QuestConstants::QuesDealHandler, handler);
  return bubble;
}

Ref<customers::ITappedBubble> QuestBubblesFactory::CreateDialogBubble(customers::CustomerView& customer,
                                                                      const ScenarioContext* context) {
  // Stays unknown when the context holds no quest. The story_quest flag wins over the quest's own
  // type, so a flagged quest of any type gets the story kind.
  QuestData::Type kind = QuestData::Type::unknown;
  if (QuestPtr quest = QuestOf(context))
    kind = quest->data().client.story_quest ? QuestData::Type::story : quest->type();

  Ref<customers::ITappedBubble> bubble =
      _screens.AddDialogBubble(customer.bubleTransform(), customer.model().get(), kind);
  if (!bubble) return nullptr;
  customer.SetBubbleId(bubble->bubbleId());
  _bubbles.AddQuestBubble(bubble);
  return bubble;
}

}  // namespace goals
