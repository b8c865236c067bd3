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

// One mark in a row, which is active or not.
class AutoSpawnIndicatorItemBase : public Component {
 public:
  virtual void ShowActive(bool isActive) = 0;
  void Hide() { object().SetActive(false); }
};

// Shows the state by the colour and the size of one icon.
class AutoSpawnIndicatorItemOnOff final : public AutoSpawnIndicatorItemBase {
  void ShowActive(bool isActive) override;
  AUTHORED(Image, _icon);
  SETTING(Color, _activeColor);
  SETTING(Color, _inactiveColor);
  SETTING(Vector2, _activeSize);
  SETTING(Vector2, _inactiveSize);
};

// Has an object for each state. If a state has none, the mark is invisible.
class AutoSpawnIndicatorItemTwoState final : public AutoSpawnIndicatorItemBase {
  void ShowActive(bool isActive) override;
  OPTIONAL(SceneObject, _activeState);
  OPTIONAL(SceneObject, _inactiveState);
};

// A row of marks, which are copies of the first one. In templates, the row of a task's points is
// `bountyPoints`.
class AutoSpawnIndicators final : public Component {
 public:
  // Activates the marks from `fromActive` up to the one before `toActive`.
  void Set(int32_t fromActive, int32_t toActive, int32_t count);

 private:
  AUTHORED(AutoSpawnIndicatorItemBase, _activeIndicator);
  std::vector<Ref<AutoSpawnIndicatorItemBase>> _pool;
};

// The remaining time of a task that somebody has taken. In templates it is `bountyTimer`.
class BountyCountdown final : public Component {
 public:
  Event<> onEnded;  // raised once, and never during Start
  // Without an end time the countdown is hidden. Returns false if no time is left.
  bool Start(double endTime);
  void Stop() { _endTime = 0; }

 private:
  void Frame() override;
  bool ShowTime();

  AUTHORED(Text, _timerText);
  double _endTime = 0;
  std::optional<double> _secondsShown;
};

// What a task is about: the good, the reagent, or its own icon.
class BountyTaskInfoWidget final : public GUIView {
 public:
  static std::string TemplateOf(BountyType type);
  void Init(const GuildBountyTask& task);

 private:
  AUTHORED(Image, _icon);
};

void ShowDifficulty(const Ref<Image>& background, const Ref<Text>& text, BountyTaskDifficulty difficulty);

}  // namespace guild_gui
