#pragma once

#include <optional>

#include "engine/scene/SceneObject.h"
#include "game/guild/bounty/GuildBountyTask.h"
#include "gui/core/GUIView.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace guild_gui {

// A mark in a row of AutoSpawnIndicators. It is active or inactive.
class AutoSpawnIndicatorItemBase : public Component {
 public:
  virtual void ShowActive(bool isActive) = 0;
  void Hide() { object().SetActive(false); }
};

// A mark whose icon has another colour and size when it is active.
class AutoSpawnIndicatorItemOnOff final : public AutoSpawnIndicatorItemBase {
  void ShowActive(bool isActive) override;
  AUTHORED(Image, _icon);
  SETTING(Color, _activeColor);
  SETTING(Color, _inactiveColor);
  SETTING(Vector2, _activeSize);
  SETTING(Vector2, _inactiveSize);
};

// A mark with an object for each state, active or inactive. Without an object, the mark is invisible.
class AutoSpawnIndicatorItemTwoState final : public AutoSpawnIndicatorItemBase {
  void ShowActive(bool isActive) override;
  OPTIONAL(SceneObject, _activeState);
  OPTIONAL(SceneObject, _inactiveState);
};

// A row of marks, some of them active: for example, the points that a task gives. In templates it is
// `bountyPoints`.
class AutoSpawnIndicators final : public Component {
 public:
  // Shows `count` marks. Those from `fromActive` to `toActive` - 1 are active.
  void Set(int32_t fromActive, int32_t toActive, int32_t count);

 private:
  AUTHORED(AutoSpawnIndicatorItemBase, _activeIndicator);
  std::vector<Ref<AutoSpawnIndicatorItemBase>> _pool;
};

// The remaining time of a task that somebody has taken. In templates it is `bountyTimer`.
class BountyCountdown final : public Component {
 public:
  Event<> onEnded;  // raised once, when no time is left
  // 0 hides the countdown. Returns false if no time is left.
  bool Start(double endTime);
  void Stop() { _endTime = 0; }

 private:
  void Frame() override;
  bool ShowTime();

  AUTHORED(Text, _timerText);
  double _endTime = 0;
  std::optional<double> _secondsShown;
};

// What a task asks for: the item to craft, the reagent to collect, or else the task's `secondary_icon`.
class BountyTaskInfoWidget final : public GUIView {
 public:
  static std::string TemplateOf(BountyType type);
  void Init(const GuildBountyTask& task);

 private:
  AUTHORED(Image, _icon);
};

void ShowDifficulty(const Ref<Image>& background, const Ref<Text>& text, BountyTaskDifficulty difficulty);

}  // namespace guild_gui
