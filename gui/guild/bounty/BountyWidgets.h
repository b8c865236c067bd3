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

// A mark in a row of them, lit or not.
class AutoSpawnIndicatorItemBase : public Component {
 public:
  virtual void ShowActive(bool isActive) = 0;
  void Hide() { object().SetActive(false); }
};

// One icon, in two colours and sizes.
class AutoSpawnIndicatorItemOnOff final : public AutoSpawnIndicatorItemBase {
  void ShowActive(bool isActive) override;
  AUTHORED(Image, _icon);
  SETTING(Color, _activeColor);
  SETTING(Color, _inactiveColor);
  SETTING(Vector2, _activeSize);
  SETTING(Vector2, _inactiveSize);
};

// An object for each state. In a state that has none the mark isn't there.
class AutoSpawnIndicatorItemTwoState final : public AutoSpawnIndicatorItemBase {
  void ShowActive(bool isActive) override;
  OPTIONAL(SceneObject, _activeState);
  OPTIONAL(SceneObject, _inactiveState);
};

// A row of marks, copied from its first. The kit has a task's points as `bountyPoints`.
class AutoSpawnIndicators final : public Component {
 public:
  // Those from `fromActive` on are lit, up to the one before `toActive`.
  void Set(int32_t fromActive, int32_t toActive, int32_t count);

 private:
  AUTHORED(AutoSpawnIndicatorItemBase, _activeIndicator);
  std::vector<Ref<AutoSpawnIndicatorItemBase>> _pool;
};

// The time that is left of a task which somebody has taken: `bountyTimer` in the kit.
class BountyCountdown final : public Component {
 public:
  Event<> onEnded;  // once, and never from within Start
  // Without an end time it hides itself. False when the time is over already.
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
