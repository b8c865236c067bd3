#pragma once

#include <memory>

#include "gui/controls/panels/InfoWidgets.h"
#include "gui/outposts/OutpostBarWindow.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace ads {
class AdActionSkipTimeOutpost;
}
namespace engine {
class CanvasGroup;
}
namespace gui {
class BuyButton;
class ScrollRectCarouselView;
}  // namespace gui

// Windows that offer some hours of an outpost's income for watching a video.
namespace outposts_gui {

// What the player gets from an outpost for watching a video, even if the outpost's income changes meanwhile.
struct OutpostSkipTimeViewModel {
  std::string outpostIcon;
  std::vector<std::pair<std::string, double>> skippedResources;
  double skipTime = 0;  // hours
  bool canShow = false;
  std::shared_ptr<ads::AdActionSkipTimeOutpost> adSkipAction;
};

// Shows an outpost, what the player gets from it for watching a video, and the button that starts the video.
class OutpostSkipOffer final : public UIElement {
 public:
  void Init(const OutpostSkipTimeViewModel& model, std::string_view infoKey);
  void OnBuy(Delegate<> onSkipTimeClick);

 private:
  AUTHORED(Image, _outpostIcon);
  AUTHORED(Text, _infoText);
  AUTHORED_LIST(ParamWidget, _resourceWidgets, 3);
  AUTHORED(BuyButton, _skipButton);
};

class OutpostSkipTimeWindow final : public OutpostBarWindow<GUIDialog> {
 public:
  static constexpr std::string_view InfoLocal = "gui/window/outpost_skip_time_one/info";

  Event<> onSkipTimeClick;

  UIMode uiMode() const override { return GUIDialog::uiMode() | WithOutpostHeader; }
  void Init(const OutpostSkipTimeViewModel& model);

 private:
  void OnCreated() override;

  AUTHORED(OutpostSkipOffer, _offer);
  AUTHORED(CanvasGroup, _skipButtonGroup);
};

class OutpostSkipTimeView final : public BaseScrollElement {
 public:
  static constexpr std::string_view InfoGlobal = "gui/window/outpost_skip_time/info";

  Event<> onSkipTimeClick;

  void SetModel(const OutpostSkipTimeViewModel& model) { _offer->Init(model, InfoGlobal); }

 private:
  void OnCreated() override;

  AUTHORED(OutpostSkipOffer, _offer);
};

class AllOutpostsSkipTimeWindow final : public GUIDialog {
 public:
  AUTHORED(ScrollRectCarouselView, carouselView);

  TopBarMode uiTopBarMode() const override { return TopBarMode::hard | TopBarMode::soft; }
};

}  // namespace outposts_gui
