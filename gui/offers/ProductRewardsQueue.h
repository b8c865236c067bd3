#pragma once

#include <deque>

#include "game/payments/IPaymentManager.h"
#include "gui/offers/parts/OfferParts.h"
#include "libs/base/Event.h"

namespace gui {
class GUIDialog;
}

namespace offers_gui {

// Shows the rewards of purchases inside the window where they are made (the host), one after the other.
// Meanwhile the top bar is hidden.
class ProductRewardsQueue final : public Tracked {
 public:
  explicit ProductRewardsQueue(payments::IPaymentManager& paymentManager);

  Event<> onAllRewardsHandled;  // raised when the last reward's window closes
  void SetRoot(const Ref<SceneObject>& windowRoot, const Ref<GUIDialog>& rootDialog);
  void Clear() { SetRoot({}, {}); }
  bool showingRewards() const { return _showingRewards; }

 private:
  struct RewardContext {
    Reward reward;
    std::string iconOverride;
  };

  bool isHostShown() const;
  void OnOfferBought(payments::IPaymentManager::Bought& bought);
  void OnAdsOfferBought(const std::shared_ptr<RKOfferItem>& offer);
  void Enqueue(const Reward& reward, const std::vector<std::string>& tags, const std::string& icon);
  bool TryShowNextReward();
  void OnRewardClosing();
  void ShowTopBar(bool isShown);

  Ref<SceneObject> _windowRoot;
  Ref<GUIDialog> _rootDialog;
  std::deque<RewardContext> _pendingBoughtProducts;
  bool _showingRewards = false;
};

}  // namespace offers_gui
