/*
 * Runs the interface of a wagon round: commands from the game are turned into bubbles, window
 * updates and the end window. Bubbles aren't kept here, since BindTo ties each to its entity's
 * events and it then works on its own. The window is kept, and Initialize must have loaded it
 * before the clock, score and order commands arrive, because their handlers use it directly.
 * Choices made in the end window go back to the facade.
 */
#include "gui/wagon/round/WagonGameHubPresenter.h"

#include <string>
#include <string_view>
#include <utility>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/views/ScreenConsumeAnimationCommand.h"
#include "core/scenes/SceneType.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "game/wagon/IWagonGameFacade.h"
#include "game/wagon/WagonCommands.h"
#include "game/wagon/WagonGUISettings.h"
#include "game/wagon/WagonGameData.h"
#include "game/wagon/customers/WagonCustomerEntity.h"
#include "game/wagon/customers/WagonCustomerView.h"
#include "game/wagon/customers/WagonOrderEntity.h"
#include "game/wagon/furniture/WagonEntity.h"
#include "game/wagon/furniture/WagonFurniture.h"
#include "game/wagon/furniture/WagonFurnitureViews.h"
#include "gui/controls/GUIConstants.h"
#include "gui/core/IGUIManager.h"
#include "gui/wagon/end/WagonEndWindow.h"
#include "gui/wagon/round/WagonBubbles.h"
#include "gui/wagon/round/WagonGuiWindow.h"
#include "gui/widgets/bubbles/BubbleParameters.h"
#include "gui/widgets/bubbles/BubbleTag.h"
#include "gui/widgets/bubbles/IBubbleManager.h"
#include "libs/base/Numbers.h"

namespace wagon_gui {
namespace {

// These bubbles belong to the wagon scene and share one tag. The offset shifts only vertically: 40
// gives {0, 40}.
BubbleParameters Over(const Ref<Transform>& anchor, float offset = 0) {
  return {.anchorTransform = anchor,
          .sceneType = {SceneType::wagonScene},
          .bubbleTag = BubbleTag::WagonGame,
          .scaling = BubbleScalingParametrs::DontScale(),
          .constantUIOffset = {0, offset}};
}

BubbleParameters Over(const WagonInteractableEntity& piece) {
  return Over(piece.furnitureView().bubbleAnchor, piece.furnitureView().verticalBubbleOffset);
}

}  // namespace

void WagonGameHubPresenter::BindHandlers(Handlers& on) {
  on(&WagonGameHubPresenter::InitWindow);
  on(&WagonGameHubPresenter::BindDispatcher);
  on(&WagonGameHubPresenter::BindWorkbench);
  on(&WagonGameHubPresenter::BindShelf);
  on(&WagonGameHubPresenter::BindOrder);
  on(&WagonGameHubPresenter::UpdateTime);
  on(&WagonGameHubPresenter::UpdateScore);
  on(&WagonGameHubPresenter::CompleteOrder);
  on(&WagonGameHubPresenter::ShowGameOver);
}

void WagonGameHubPresenter::Initialize() {
  _window = _guiManager.LoadWindow<WagonGuiWindow>();
  _window->onClosed.Add(this, &WagonGameHubPresenter::Dispose);
  _window->Show();
}

void WagonGameHubPresenter::Clear() {
  Dispose();
  // The field is emptied before Close runs, so handlers called by the closing find no window here.
  if (_window) std::exchange(_window, {})->Close();
}

// ---- bubbles

void WagonGameHubPresenter::BindDispatcher(const WagonCreateDispenserBubbleCommand& command) {
  using Bubble = WagonDispenserBubbleWidget;
  WagonDispenser& dispenser = *command.dispenser;
  // Both names go with the same class. The variant is for dispensers without charges, for which
  // BindTo leaves the charge text and bar untouched.
  std::string_view name = dispenser.isChargable() ? NameOfType<Bubble>() : Bubble::NonChargableVariant;
  _bubbleManager.AddNewBubble<Bubble>(Over(dispenser), name)->BindTo(dispenser);
}

void WagonGameHubPresenter::BindWorkbench(const WagonWorkbenchBubbleBindCommand& command) {
  auto bubble = _bubbleManager.AddNewBubble<WagonWorkbenchBubbleWidget>(Over(*command.workbench));
  bubble->BindTo(*command.workbench);
  // Handed out only after BindTo, because the receiver may call SetState, which needs the
  // workbench that BindTo stores.
  command.onBind(bubble);
}

void WagonGameHubPresenter::BindShelf(const WagonShelfBubbleBindCommand& command) {
  _bubbleManager.AddNewBubble<WagonShelfBubbleWidget>(Over(*command.shelf))->BindTo(*command.shelf);
}

void WagonGameHubPresenter::BindOrder(const WagonCreateOrderCommand& command) {
  WagonOrderEntity& order = *command.orderEntity;
  // The bubble is anchored to the customer's own transform, so the customer and its view must
  // exist when the command comes.
  _bubbleManager.AddNewBubble<WagonOrderBubbleWidget>(Over(&order.customer->view->transform()))
      ->BindTo(order);
}

// ---- clock and score

void WagonGameHubPresenter::InitWindow(const WagonGamePreparedCommand& command) {
  _window->Init(command.currentTime, command.scoreRange);
}

void WagonGameHubPresenter::UpdateTime(const WagonUpdateTimeCommand& command) {
  int32_t seconds = ToInt32(command.currentTime);
  // The window is updated only when the whole number changes: 10.4 followed by 10.3 updates it
  // once. The animation flag is passed along with that update.
  if (std::exchange(_lastIntTime, seconds) != seconds)
    _window->UpdateTime(command.currentTime, seconds <= SecondsToShowTimerAnimation);
}

void WagonGameHubPresenter::UpdateScore(const WagonUpdateScoreCommand& command) {
  _window->UpdateScore(command.score);
}

void WagonGameHubPresenter::CompleteOrder(const WagonCompleteOrderCommand& command) {
  const WagonOrderEntity& order = *command.orderEntity;
  // With a score below 1 there are no icons to send to the window.
  if (order.totalScore() < 1) return;
  // The same lookup as in the order's bubble, so the flying icon follows the same scale of moods.
  CustomerSatisfaction mood =
      WagonGUISettings::GetTimerVisualSettings(order.GetKoefIndex()).satisfactionEmoji;
  _dispatcher.DispatchCommand(ScreenConsumeAnimationCommand{
      .wPosition = order.customer->view->position(),
      .icon = std::string(NameOf(mood)),
      .iconPath = std::string(GUIConstants::EMOJI_ICON_PATH),
      .count = order.totalScore(),
      .hideAction = {HideActions::Action::MoveToGlobalPos, _window->GetConsumeAnimationTarget(), 0.5f}});
}

// ---- the end of the round

void WagonGameHubPresenter::ShowGameOver(const WagonGameTimoutCommand& command) {
  Ref<WagonEndWindow> window = _guiManager.LoadWindow<WagonEndWindow>();
  // Both listeners are added before Show, so a tap can't come before there is someone to handle
  // it.
  window->exitButtonClicked.Add(this, &WagonGameHubPresenter::OnEndGameExitButtonWindowClick);
  window->buyAdditionalTime.Add(this, &WagonGameHubPresenter::OnBuyAdditionalTime);
  window->Init(command, _wagonGameFacade.wagonGameData()->store);
  window->Show();
}

void WagonGameHubPresenter::OnEndGameExitButtonWindowClick(int32_t starsCount,
                                                           const std::vector<int32_t>& lots) {
  // The chosen lots are scheduled before FinishGame, while the round is still open.
  _wagonGameFacade.ScheduleBuyItems(lots);
  _wagonGameFacade.FinishGame(starsCount);
}

// Unlike the exit, this doesn't call FinishGame; the purchase is left to the facade.
void WagonGameHubPresenter::OnBuyAdditionalTime() { _wagonGameFacade.BuyAdditionalTime(); }

}  // namespace wagon_gui
