#pragma once

#include <string>

#include "core/container/LazyInjection.h"
#include "game/customers/bubbles/ICustomerBubbles.h"
#include "game/shop/MapPointers.h"

namespace commands {
class ISchedulerService;
}
namespace craft {
class IWorkbenchManager;
}
namespace shop {
class VisualMapItem;
}

// The bubbles by which the player uses a piece of furniture. Each lasts as long as its piece is in the scene.
namespace customers {

class IArcadeManager;

class IInteraction : public Tracked {
 public:
  virtual ~IInteraction() = default;
  virtual void OnPreSync() = 0;    // it hides
  virtual void OnSyncReady() = 0;  // it looks at its piece anew
};

// While the arcade holds a reward, a tap takes it.
class ArcadeInteraction final : public IInteraction {
 public:
  explicit ArcadeInteraction(Ref<shop::VisualMapItem> item);
  ~ArcadeInteraction() override { Hide(); }

  void OnPreSync() override { Hide(); }
  void OnSyncReady() override;

 private:
  void OnStateChanged(const std::string& id, bool holdsReward);
  void Show();
  void Hide();
  void Refresh();
  void OnClick();

  Ref<shop::VisualMapItem> _item;
  std::string _mapId;
  Ref<IArcadeBubble> _bubble;
  LazyInjection<IArcadeManager> _arcades;
};

// A tap hurries the crafts; then the bubble fills until the bench is ready again.
class WorkbenchInteraction final : public IInteraction {
 public:
  explicit WorkbenchInteraction(Ref<shop::VisualMapItem> item);
  ~WorkbenchInteraction() override { OnPreSync(); }

  void OnPreSync() override;
  void OnSyncReady() override;

 private:
  void Show();
  void ResetTimer();
  void OnClick();

  Ref<shop::VisualMapItem> _item;
  std::string _mapId, _timerId;
  shop::MapItemWrapperPtr _mapItemWrapper;
  Ref<IWorkbenchBubble> _bubble;
  Subscription _progress;
  LazyInjection<craft::IWorkbenchManager> _workbenches;
  LazyInjection<ISchedulerService> _scheduler;
};

}  // namespace customers
