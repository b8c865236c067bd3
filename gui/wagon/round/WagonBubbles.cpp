/*
 * Draws the bubbles over the wagon's furniture and customers during a round. BindTo connects a
 * bubble to one entity, whose events then drive the drawing. Bubbles with a timer share a base:
 * BindTimer subscribes, a tick updates the bar and then calls the subclass hook, and completion
 * detaches the timer before the completion hook runs. By default that hook hides the bubble, while
 * a workbench bubble goes to its Completed state. A dispenser bubble is detached earlier, so that
 * it stays.
 */
#include "gui/wagon/round/WagonBubbles.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "core/events/TavrekEventListenerStrategy.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/Text.h"
#include "game/data/games/WagonGameTemplate.h"
#include "game/wagon/WagonGameSoundManager.h"
#include "game/wagon/WagonTimerComponent.h"
#include "game/wagon/customers/WagonOrderEntity.h"
#include "game/wagon/furniture/WagonFurniture.h"
#include "game/wagon/furniture/WagonProductView.h"
#include "gui/controls/SetShown.h"
#include "gui/core/assets/GOUtils.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace wagon_gui {
namespace {

constexpr float DeliveredAlpha = 0.7f;

void ShowProduct(const Ref<Image>& image, const WagonProductTemplate& product) {
  GOUtils::LoadAddressableIcon(image, product.icon);
}

}  // namespace

// ---- WagonTimerBubble

void WagonTimerBubble::BindTimer(WagonTimerComponent& timer) {
  _timer = &timer;
  timer.complete.AddListener(this, &WagonTimerBubble::OnComplete,
                             TavrekEventListenerStrategy::SessionOneShot);
  timer.tick.AddListener(this, &WagonTimerBubble::OnTick);
  UpdateIndicators();
}

void WagonTimerBubble::ClearTimer() {
  // The field is emptied first, so a second call removes nothing. The debug text then finds no
  // timer and reads Done.
  if (Ref<WagonTimerComponent> timer = std::exchange(_timer, {})) {
    timer->complete.RemoveListener(this, &WagonTimerBubble::OnComplete);
    timer->tick.RemoveListener(this, &WagonTimerBubble::OnTick);
  }
  RedrawDebugText();
}

void WagonTimerBubble::UpdateIndicators() {
  // Rounding up keeps the text from reaching 0 while time remains: 2.1 shows as 3. The text is set
  // only when the number changes, and _lastTimerText starts at -1 so that the first call writes
  // it.
  int32_t seconds = ToInt32(std::ceil(_timer->timeLeft));
  if (_text && std::exchange(_lastTimerText, seconds) != seconds) _text->SetText(std::to_string(seconds));
  float shown = _reverse ? _timer->timeLeft : _timer->timePassed();
  // With startTime 12 and timeLeft 3, a reversed bar is a quarter full. A startTime of 0 gives an
  // empty bar instead of a division by zero.
  _indicator->SetFillAmount(_timer->startTime > 0 ? shown / _timer->startTime : 0);
  RedrawDebugText();
}

void WagonTimerBubble::OnTick() {
  UpdateIndicators();
  OnTickImplementation();
}

void WagonTimerBubble::OnComplete() {
  // Detached first, so the hook may hide the bubble or, for a workbench, keep it until BindTimer
  // is called for the next production.
  ClearTimer();
  OnCompleteImplementation();
}

void WagonTimerBubble::RedrawDebugText() {
  if (!_debugText) return;
  _debugText->object().SetActive(isDebugMode());
  if (isDebugMode())
    _debugText->SetText(_timer ? Format("{0:F1}/{1:F1}", _timer->timeLeft, _timer->startTime) : "Done");
}

// ---- WagonDispenserBubbleWidget

void WagonDispenserBubbleWidget::BindTo(WagonDispenser& dispenser) {
  _dispenser = &dispenser;
  dispenser.coolDownStarted.Add(this, &WagonDispenserBubbleWidget::OnCoolDownStarted);
  dispenser.coolDownFinished.Add(this, &WagonDispenserBubbleWidget::OnCoolDownFinished);
  ShowProduct(_itemIconImage, dispenser.product);
  SwitchPanels(false);
  RedrawDebugText();
  // A dispenser without charges needs no more than its icon, so its charge text and bar stay as
  // authored.
  if (!dispenser.isChargable()) return;
  dispenser.chargesChanged.Add(this, &WagonDispenserBubbleWidget::RedrawCharges);
  RedrawCharges(dispenser.charges(), dispenser.maxCharges);
}

void WagonDispenserBubbleWidget::RedrawCharges(int32_t currentCharges, int32_t maxCharges) {
  _chargesText->SetText(std::to_string(currentCharges));
  // The casts matter: whole-number division would turn 3 of 4 charges into 0 instead of 0.75.
  if (_chargesProgressImage) _chargesProgressImage->SetFillAmount(float(currentCharges) / float(maxCharges));
}

void WagonDispenserBubbleWidget::SwitchPanels(bool isTimer) {
  _timerPanel->SetActive(isTimer);
  _chargesPanel->SetActive(!isTimer);
}

void WagonDispenserBubbleWidget::OnCoolDownStarted() {
  // Binding redraws the bar and the seconds at once, so the timer panel doesn't appear with values
  // from the last cooldown.
  BindTimer(_dispenser->timer);
  SwitchPanels(true);
}

// A WagonTimerBubble is removed when its timer ends, but the dispenser's bubble must stay. So this is called
// just before, and disconnects it from the timer.
void WagonDispenserBubbleWidget::OnCoolDownFinished() {
  ClearTimer();
  SwitchPanels(false);
}

// ---- workbenches

void BubbleIngredientWidget::Init(const WagonProductTemplate& product) { ShowProduct(_ingredient, product); }

void BubbleIngredientWidget::SetReady(bool isReady) {
  _ready->SetAlpha(isReady ? 1 : 0);
  _ingredient->SetAlpha(isReady ? DeliveredAlpha : 1);
}

void WagonWorkbenchBubbleWidget::BindTo(WagonWorkbench& workbench) {
  _workbench = &workbench;
  BindTimer(workbench.timer);
  for (const Ref<Image>& image : {_completedProduct, _productionProduct, _recipeProduct})
    if (image) ShowProduct(image, workbench.product);
  MakeAsMany(_ingredientWidgetsSlots, workbench.ingredients.size());
  // There can be more slots than ingredients: with three slots and two ingredients, the third is
  // switched off and Init isn't called on it.
  for (size_t i = 0; i < _ingredientWidgetsSlots.size(); ++i) {
    _ingredientWidgetsSlots[i]->object().SetActive(i < workbench.ingredients.size());
    if (i < workbench.ingredients.size()) _ingredientWidgetsSlots[i]->Init(workbench.ingredients[i]);
  }
}

void WagonWorkbenchBubbleWidget::SetState(State state) {
  // An unknown state switches off all three roots before the error is logged.
  _freeStateRoot->SetActive(state == State::Free);
  _inProductionStateRoot->SetActive(state == State::InProduction);
  _completedStateRoot->SetActive(state == State::Completed);
  if (state == State::Free)
    for (const Ref<BubbleIngredientWidget>& slot : _ingredientWidgetsSlots) slot->SetReady(false);
  else if (state == State::InProduction)
    BindTimer(_workbench->timer);
  else if (state != State::Completed)
    CustomLog::LogError(Format("unexpected state:: {0}", int32_t(state)));
}

void WagonWorkbenchBubbleWidget::FillIngredient(size_t index) {
  if (index < _ingredientWidgetsSlots.size()) _ingredientWidgetsSlots[index]->SetReady(true);
}

// ---- WagonShelfBubbleWidget

void WagonShelfBubbleWidget::BindTo(WagonShelf& shelf) {
  shelf.stashedProductChanged.Add(this, &WagonShelfBubbleWidget::OnProductChanged);
  _contentPanel->SetActive(false);
}

void WagonShelfBubbleWidget::OnProductChanged(const Ref<WagonProductView>& product) {
  _contentPanel->SetActive(bool(product));
  if (product) ShowProduct(_itemIconImage, product->product());
}

// ---- the customers' orders

void WagonOrderBubbleItemWidget::Init(const WagonProductTemplate& product) {
  ShowProduct(_iconImage, product);
  object().SetActive(true);
  _completedIndicator->SetActive(false);
}

void WagonOrderBubbleItemWidget::SetCompleted() {
  _completedIndicator->SetActive(true);
  _iconImage->SetAlpha(DeliveredAlpha);
}

void WagonOrderBubbleWidget::BindTo(WagonOrderEntity& order) {
  _order = &order;
  BindTimer(order.timer);
  // Items are created in the sequence of order.products, because OnPartCompleted uses the part's
  // index on _items. The template is switched off only after the copying, and Init activates each
  // copy.
  for (const WagonProductTemplate& product : order.products)
    _items.emplace_back(Copy(_itemTemplate, _itemPanel))->Init(product);
  _itemTemplate->object().SetActive(false);
  WagonGameSoundManager::PlaySound(_orderCreateSound);
  order.orderPartCompleted.Add(this, &WagonOrderBubbleWidget::OnPartCompleted);
  order.orderCompleted.Add(this, &WagonOrderBubbleWidget::OnOrderCompleted);
}

void WagonOrderBubbleWidget::OnPartCompleted(size_t partIndex) {
  WagonGameSoundManager::PlaySound(_giveOrderPartSound);
  _items[partIndex]->SetCompleted();
}

void WagonOrderBubbleWidget::OnTickImplementation() {
  CustomerSatisfaction mood =
      WagonGUISettings::GetTimerVisualSettings(_order->GetKoefIndex()).satisfactionEmoji;
  // _drawnMood starts as easy, so the authored sprites stay until the mood first differs from it.
  if (std::exchange(_drawnMood, mood) == mood) return;
  auto sprites = std::ranges::find(_progressSprites, mood, &ProgressSpriteInfo::emoji);
  // A mood without sprites leaves the old ones in place. It is already stored in _drawnMood, so
  // the list isn't searched again on the next tick.
  if (sprites == _progressSprites.end()) return;
  _satisfactionImage->SetSprite(sprites->emojiSprite);
  _indicator->SetSprite(sprites->progressBarSprite);
}

}  // namespace wagon_gui
