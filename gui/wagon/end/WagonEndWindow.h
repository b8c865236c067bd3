#pragma once

#include <deque>
#include <vector>

#include "core/commands/payloads/games/WagonPayloads.h"
#include "engine/motion/Tween.h"
#include "gui/core/GUIDialog.h"
#include "gui/hud/TopBarMode.h"
#include "gui/wagon/end/WagonEndFlyingStars.h"
#include "gui/wagon/end/WagonEndWidgets.h"

namespace engine {
class SceneObject;
class Text;
}  // namespace engine
namespace gui {
class ButtonProxy;
class Tooltip;
}  // namespace gui
namespace wagon {
struct WagonGameTimoutCommand;
}

namespace wagon_gui {

// Opens when the time of a round is over. The player spends the earned stars on rewards and leaves, or buys
// more time.
class WagonEndWindow final : public GUIDialog {
 public:
  // Raised when the window begins to close. exitButtonClicked passes the number of earned stars, and the
  // chosen rewards' indexes in Init's `store`, the most expensive first.
  Event<int32_t, const std::vector<int32_t>&> exitButtonClicked;
  Event<> buyAdditionalTime;

  TopBarMode uiTopBarMode() const override {
    return _canBuyAdditionTime ? TopBarMode::hard : TopBarMode::none;
  }
  void Init(const WagonGameTimoutCommand& result, const std::vector<WagonStoreItem>& store);
  void ShowExtraTimeTooltip(bool autoClose);

 private:
  using Lot = WagonEndRewardItemViewModel;
  static constexpr int32_t MaxStars = 3;

  void OnCreated() override;
  void InitStars(int32_t score, const std::vector<int32_t>& scoreRange);
  void InitLots(const std::vector<WagonStoreItem>& store);
  void InitExtraTime(const ExtraTimeData& extraTime, bool endGameShown);
  void OnFirstShown();
  void OnItemClicked(Lot& lot);
  void OnExitButtonClicked();
  void ContinueExit();
  void OnBuyAdditionalTime();

  AUTHORED_LIST(StarWagonEndWindowWidget, _stars, 3);
  AUTHORED(SceneObject, _extraTimeLabelPanel);
  AUTHORED(Text, _extraTimeLabelText);
  AUTHORED(ButtonProxy, _extraTimeLabelButton);
  AUTHORED(SceneObject, _extraTimeTooltipAnchor);
  AUTHORED(Text, _timeText);
  AUTHORED(Text, _scoreText);
  AUTHORED_LIST(WagonEndRewardsRowWidget, _rewardRows, 3);  // the most expensive first
  AUTHORED(ButtonProxy, _exitButton);
  AUTHORED(ButtonProxy, _buyAdditionalTimeButton);
  AUTHORED(Text, _buyAdditionalTimeText);
  SETTING(WagonEndFlyingStarsSettings, _flyingStarsSettings);

  WagonEndFlyingStars _flyingStars;
  std::deque<Lot> _rewardItems;
  int32_t _starsCount = 0, _starsAvailable = 0;
  bool _canBuyAdditionTime = false;
  Ref<Tooltip> _tooltip;
  Sequence _toolTipAutoCloseTween;
};

}  // namespace wagon_gui
