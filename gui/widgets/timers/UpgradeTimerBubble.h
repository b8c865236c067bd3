#pragma once

#include <memory>

#include "game/shop/scene/IMapItemBubbles.h"
#include "gui/widgets/bubbles/TimerType.h"
#include "gui/widgets/bubbles/UIBubble.h"

namespace commands {
class Timer;
}
namespace engine {
class Button;
class Text;
}  // namespace engine

namespace gui {

class CustomProgressBar;

// Shows one of the scheduler's timers: the remaining time, a bar, and a button that asks the guild for help.
// It is a bubble over what is being built, or a part of a window.
class UpgradeTimerBubble : public UIBubble, public virtual shop::UpgradeTimerEvents {
 public:
  Event<double /*total*/, double /*left*/> onTimerUpdate;  // every second

  // If the scheduler has no timer of this name, the upgrade counts as complete.
  void Init(TimerType type, const std::string& timer_id, bool isComplete);
  using UIBubble::Init;

  bool isComplete() const { return _isComplete; }
  TimerType BubbleTimerType() const { return _type; }
  Ref<Transform> button() const;  // for the tutorial's markers
  bool GuildHelpButtonActive() const;
  // Shows the icon for an expansion of the shop or, if `isSpecific` is false, for an upgrade.
  void SetSpecificTypeUpgrade(bool isSpecific);

 protected:
  void OnAwake() override;
  int32_t customSortMultiplier() const override { return -10; }

 private:
  void SetTimer(float progress);
  void UpdateComplete(bool isComplete);
  void LeaveTimer();
  void UpdateGuildHelpButton();
  void ClickHelp();

  OPTIONAL(Text, _time);
  OPTIONAL(CustomProgressBar, _progressBar);
  OPTIONAL(SceneObject, _completeGO);
  OPTIONAL(SceneObject, _logoNormalUpgrade);
  OPTIONAL(SceneObject, _logoTypeUpgrade);
  OPTIONAL(Button, _openUpgradeBtn);
  OPTIONAL(Button, _onGuildHelpButton);

  TimerType _type = TimerType::MapItem;
  std::string _itemId;
  std::shared_ptr<Timer> _timer;  // null when the timer has ended
  bool _isComplete = false;
};

// The timer above a piece of furniture. The timer is hidden while the furniture is selected.
class MapItemUpgradeTimerBubble final : public UpgradeTimerBubble, public shop::IMapItemUpgradeBubble {
 public:
  void SetMapItemLevelUpgrade(int32_t level);
  void ShowUpgrade(const std::string& timerName, bool isComplete, int32_t currentLevel) override;
  void Select(bool selected) override { SetSuppressed(selected); }
  void Delete() override { Hide(); }

 private:
  AUTHORED(Text, _level);
};

}  // namespace gui
