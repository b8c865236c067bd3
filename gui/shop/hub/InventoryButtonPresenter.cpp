/*
 * Decides whether the shop's inventory button shows its title or a fill bar. A stock change sets
 * `_dirty` and redraws at once if the window is open; otherwise the window's next show event
 * redraws with that flag. The finished animation clears it. UpdateButtonView reads the count and
 * the limit afresh on each call, so the events carry no numbers.
 */
#include "gui/shop/hub/InventoryButtonPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/panels/InventoryGuiHelper.h"
#include "gui/shop/hub/ShopGuiWindow.h"

namespace shop_gui {

InventoryButtonPresenter::InventoryButtonPresenter(inventory::IInventoryManager& inventory, Limits& limits,
                                                   IRKCommandDispatcher& dispatcher)
    : _inventoryManager(inventory), _inventoryLimitService(limits), _dispatcher(dispatcher) {
  inventory.onStackChanged.AddListener(this, &InventoryButtonPresenter::OnStackChanged);
  dispatcher.onSyncReady.Add(this, &InventoryButtonPresenter::OnSyncReady);
}

void InventoryButtonPresenter::Bind(const Ref<ShopGuiWindowInventoryButtonWidget>& view,
                                    const Ref<GUIDialog>& rootWindow) {
  _view = view;
  _rootWindow = rootWindow;
  view->onAnimationCompleted.Add(this, &InventoryButtonPresenter::OnAnimationCompleted);
  rootWindow->onShow.Add(this, &InventoryButtonPresenter::OnRootWindowShow);
}

void InventoryButtonPresenter::OnStackChanged(const inventory::IInventoryManager::Stack&,
                                              inventory::ItemSource source, int32_t) {
  // Changes that come from a sync aren't news for the player. OnSyncReady redraws after it without
  // an animation.
  if (source == inventory::ItemSource::Sync) return;
  _dirty = true;
  if (_rootWindow && _rootWindow->isShowed()) UpdateButtonView(true);
}

void InventoryButtonPresenter::OnRootWindowShow() {
  // Before the sync is complete the counts aren't final, and OnSyncReady will draw the button
  // later.
  if (_dispatcher.syncComplete()) UpdateButtonView(_dirty);
}

void InventoryButtonPresenter::UpdateButtonView(bool needToAnimate) {
  if (!_view) return;
  using State = ShopGuiWindowInventoryButtonWidget::State;
  int32_t limit = _inventoryLimitService.overallLimit(), count = _inventoryManager.GetItemsCount();
  bool isFull = count >= limit;
  // Testing `isFull` first caps the bar and avoids a division by zero: 105 of 100 gives 1, and so
  // does 0 of 0.
  float fill = isFull ? 1 : float(count) / float(limit);
  bool isWorthTelling = fill >= GUIConstants::settings().inventoryIndicatorSettings.limitToShowProgressBar;
  if (!isFull && !(isWorthTelling && needToAnimate)) return _view->SwitchTo(State::Title, false, false);
  // Exactly one flag is true. A full inventory keeps the bar; at 95 of 100, if that reaches the
  // setting's threshold, the title comes back after a while.
  _view->SwitchTo(State::Progress, !isFull, isFull);
  _view->SetProgress(fill);
  _view->SetProgressText(InventoryGuiHelper::ConstructInventoryIndicatorText(
      count, limit, "<color=#{0}>{1}</color>/{2}", Color::White()));
}

}  // namespace shop_gui
