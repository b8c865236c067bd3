#pragma once

#include "gui/core/Presenter.h"
#include "gui/outposts/OutpostBarWindow.h"

namespace ads {
class IAdManager;
}
namespace commands {
class IRKCommandDispatcher;
}
namespace gui {
class NotificationView;
}
namespace outposts {
class IOutpostsManager;
}

namespace outposts_gui {

// The main window in an outpost. The player leaves the outpost when this window closes.
class OutpostGuiWindow final : public OverOutpost<GUIDialog> {
 public:
  Event<> onDesignClick, onMapClick, onBankButtonClicked, onBoostClicked;

  UIMode uiMode() const override { return UIMode::Shop | UIMode::ShowScreenAnimation | WithOutpostHeader; }
  BubbleTag visibleBubbles() const override {
    return BubbleTag::MapItemUpgradeOutpost | BubbleTag::OutpostDefault | BubbleTag::OutpostCounter;
  }

  void Init(const OutpostState& outpostState);

 private:
  void OnCreated() override;

  AUTHORED(ButtonProxy, _designButton);
  AUTHORED(ButtonProxy, _bankButton);
  AUTHORED(ButtonProxy, _mapButton);
  AUTHORED(ButtonProxy, _boostButton);
  AUTHORED(NotificationView, _adNotificationView);
};

// Opens OutpostGuiWindow and handles all its buttons except the design button, which OutpostPresenter
// handles.
class OutpostGUIWindowPresenter final : public Presenter {
 public:
  OutpostGUIWindowPresenter(IOutpostsManager& outposts, ads::IAdManager& ads,
                            IRKCommandDispatcher& dispatcher)
      : _outposts(outposts), _ads(ads), _dispatcher(dispatcher) {}

  Ref<OutpostGuiWindow> Show();

 private:
  void ShowGlobalMap();

  IOutpostsManager& _outposts;
  ads::IAdManager& _ads;
  IRKCommandDispatcher& _dispatcher;
  Ref<OutpostGuiWindow> _window;
};

}  // namespace outposts_gui
