/*
 * Collects the rewards of bought offers and of offers paid for by watching an ad, and shows them
 * in one window after the other. Both events lead to `Enqueue`, which tries to open a window at
 * once if none is showing; the closing of a window then brings up the next. `SetRoot` has to be
 * called before purchases count, because without a visible host they are ignored.
 */
#include "gui/offers/ProductRewardsQueue.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "game/ads/IAdManager.h"
#include "game/inventory/boosters/RewardTagHelper.h"
#include "gui/core/GUITriggers.h"
#include "gui/core/IGUIManager.h"
#include "gui/rewards/windows/OffersRewardWindow.h"

namespace offers_gui {

ProductRewardsQueue::ProductRewardsQueue(payments::IPaymentManager& paymentManager) {
  paymentManager.onOfferBought.AddListener(this, &ProductRewardsQueue::OnOfferBought);
  LazyInjection<ads::IAdManager>()->onShowAdSucceed.Add(this, &ProductRewardsQueue::OnAdsOfferBought);
}

void ProductRewardsQueue::SetRoot(const Ref<SceneObject>& windowRoot, const Ref<GUIDialog>& rootDialog) {
  _windowRoot = windowRoot;
  _rootDialog = rootDialog;
}

// The host is the window in which the player makes purchases. While it isn't visible, the queue ignores
// purchases.
bool ProductRewardsQueue::isHostShown() const {
  return _rootDialog && _rootDialog->isShowed() && !_rootDialog->isClosing();
}

void ProductRewardsQueue::OnOfferBought(payments::IPaymentManager::Bought& bought) {
  // One battle pass day among the rewards is enough to leave the whole purchase unhandled and
  // unmarked.
  if (!isHostShown() || std::ranges::count(bought.rewards, RewardType::battle_pass_day, &Reward::type) > 0)
    return;
  // `bought` is a reference, so the code that raised the event can see that the rewards were taken
  // up here.
  bought.isShown = true;
  for (const Reward& reward : bought.rewards) Enqueue(reward, reward.client.tags, reward.client.icon);
}

void ProductRewardsQueue::OnAdsOfferBought(const std::shared_ptr<RKOfferItem>& offer) {
  if (!isHostShown()) return;
  const auto& contentMap = offer->client.content_map;
  for (size_t i = 0; i < offer->contents.size(); ++i) {
    const Reward& reward = offer->contents[i];
    // The map runs parallel to the contents but may be shorter. With 3 contents and 2 entries, the
    // third reward uses its own tags and gets no icon from the map.
    bool isMapped = i < contentMap.size();
    Enqueue(reward, isMapped && !contentMap[i].tags.empty() ? contentMap[i].tags : reward.client.tags,
            isMapped ? contentMap[i].icon : "");
  }
}

void ProductRewardsQueue::Enqueue(const Reward& reward, const std::vector<std::string>& tags,
                                  const std::string& icon) {
  if (!inventory::RewardTagHelper::NeedToShow(tags)) return;
  _pendingBoughtProducts.push_back({reward, icon});
  // While a reward is showing, new ones just wait in the queue. The top bar is hidden once, when
  // the first window has opened.
  if (!_showingRewards && (_showingRewards = TryShowNextReward())) ShowTopBar(false);
}

bool ProductRewardsQueue::TryShowNextReward() {
  if (_pendingBoughtProducts.empty()) return false;
  // Moved out first, because `pop_front` destroys the element.
  RewardContext next = std::move(_pendingBoughtProducts.front());
  _pendingBoughtProducts.pop_front();
  auto window =
      LazyInjection<IGUIManager>()->LoadSubDialog<rewards_gui::OffersRewardWindow>(_windowRoot, _rootDialog);
  if (!window) return false;
  window->Init(next.reward, next.iconOverride);
  window->onClosing.Add(this, &ProductRewardsQueue::OnRewardClosing);
  window->Show();
  return true;
}

void ProductRewardsQueue::OnRewardClosing() {
  // If the host has closed, and the reward with it, _rootDialog is null.
  if (!_rootDialog || TryShowNextReward()) return;
  ShowTopBar(true);
  _showingRewards = false;
  onAllRewardsHandled.Raise();
}

void ProductRewardsQueue::ShowTopBar(bool isShown) {
  // The trigger repeats the host's own `uiMode`, so that just the top bar differs.
  if (isHostShown())
    LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
        OpenWindowTrigger{.topBarMode = isShown ? _rootDialog->uiTopBarMode() : TopBarMode::none,
                          .uiMode = _rootDialog->uiMode()});
}

}  // namespace offers_gui
