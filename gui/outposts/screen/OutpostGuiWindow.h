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

// The main window in an outpost. The visit ends when this window closes.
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

// Handles all buttons of the window except the one for furniture.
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
