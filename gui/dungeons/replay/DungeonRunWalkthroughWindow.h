/*
 * Declares the window that the presenter of a replay fills and listens to, and that the replay's
 * actions reach only through the adaptor interface. The presenter subscribes to the events before
 * showing the window, and reads the fast-forward settings from it, while the clock itself is
 * changed by the presenter.
 */
#pragma once

#include "engine/motion/Ease.h"
#include "game/data/dungeons/DungeonEnums.h"
#include "gui/core/GUIDialog.h"
#include "gui/dungeons/replay/IDungeonRunWindowAdaptor.h"
namespace gui {
class SoftBlinkAnimation;
}

namespace dungeons_gui {

class DungeonHeaderWidget;
class DynamicHorizontalRewardLine;

// The window of a replay: the hazards above the map, and the rewards and the consumable below it.
class DungeonRunWalkthroughWindow final : public GUIDialog, public IDungeonRunWindowAdaptor {
 public:
  Event<> onSkip;
  // The start is no longer raised to anyone once CloseImpl has run, as that clears its listeners.
  Event<> onFastForwardStart, onFastForwardEnd;  // the end is also raised when the window closes

  AUTHORED(DungeonHeaderWidget, header);
  AUTHORED(RectTransform, dungeonMapContainer);
  // The time scale that fast forward eases up to. It has no effect unless it is above the current
  // scale.
  SETTING(float, maxTimeScale, 4);
  SETTING(Ease, fastForwardEase, Ease::outQuad);
  // In real seconds, because the tween ignores the time scale.
  SETTING(float, fastForwardEaseDuration, 0.4f);

  void SetConsumable(const MiscItemTemplate* consumable);  // null if there is none
  void SetDifficulty(Difficulty difficulty);

  UIMode uiMode() const override { return UIMode::None | UIMode::CameraLock; }
  BubbleTag visibleBubbles() const override { return BubbleTag::DungeonRun; }

  void TakeRewardFromWidget(DungeonRunCheckRewardAnimation& rewardWidget) override;
  Ref<SceneObject> GetRewardRoot() const override;
  void SetEffects(std::span<const HazardTemplate* const> hazards,
                  const std::function<bool(const HazardTemplate&)>& hasHazardFunc) override;
  void DisableEffect(const HazardTemplate& hazard) override;
  int32_t GetActiveHazardCount() const override;
  Ref<Image> GetConsumableIcon() const override { return _consumableImage; }
  Vector3 GetBonusReagentsSpawn() const override;
  Vector3 GetConsumableHazardDeactivatePosition() override;
  // Entries stay in the list until the window closes, and those that are empty by then are
  // skipped.
  void RegisterUsedPoolObject(const Ref<PoolObject>& poolObject) override {
    _poolObjects.push_back(poolObject);
  }

 private:
  void OnCreated() override;
  void CloseImpl() override;
  void RefreshSafeZone(int indentSize) override;
  void SetFastForward(bool isOn);

  AUTHORED(ButtonProxy, _skipButton);
  AUTHORED(ButtonProxy, _fastForwardButton);
  AUTHORED(SoftBlinkAnimation, _fastForwardIndicator);
  AUTHORED(CanvasGroup, _consumableContainer);
  AUTHORED(Image, _consumableImage);
  AUTHORED(Text, _consumableName);
  // May be empty, in which case the consumable's icon gives the position.
  AUTHORED_LIST(Transform, _consumableHazardsPosition, 3);
  AUTHORED(Image, _difficultyImage);
  AUTHORED(Text, _difficultyName);
  AUTHORED(DynamicHorizontalRewardLine, _rewards);

  std::vector<Ref<PoolObject>> _poolObjects;
  // Grows with each call and is reduced to the list's size only when it is used.
  size_t _index = 0;  // the index in `_consumableHazardsPosition` for the next hazard
};

}  // namespace dungeons_gui
