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

// Bubbles by which the player uses furniture. Each piece has its own IInteraction while it is in the scene.
namespace customers {

class IArcadeManager;

class IInteraction : public Tracked {
 public:
  virtual ~IInteraction() = default;
  virtual void OnPreSync() = 0;    // hides the bubble
  virtual void OnSyncReady() = 0;  // shows the bubble again if it is needed
};

// Shows a bubble while the arcade holds rewards. A tap on it gives them to the player.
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

// A tap on the workbench's bubble shortens the running crafts. Then the bubble fills until the workbench is
// ready again.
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
