#pragma once

#include "engine/motion/Tween.h"
#include "gui/heroes/widgets/WidgetForward.h"

namespace heroes_gui {

// `Pending`: the player hasn't chosen one of the slot's new perks yet.
ENUM(PerkSlotState, int32_t, Locked = 0, Empty, Active, Pending)

struct PerkData {
  int32_t slot = 0;
  PerkSlotState state = PerkSlotState::Locked;
  // `isHeroPreview`: the hero isn't hired yet.
  bool inDungeon = false, isHeroPreview = false;
  std::string icon;     // only for an active slot
  std::string reqText;  // only for a locked slot
};

class PerkSlotView final : public UIElement {
 public:
  // onLockedClick: a locked slot. onPreviewClick: an empty slot, and the hero isn't hired yet. onClick:
  // others.
  Event<int32_t> onClick;
  Event<const Ref<SceneObject>&> onPreviewClick;
  Event<const Ref<SceneObject>&, int32_t> onLockedClick;

  void Show(const PerkData& data);
  void SetVisible(bool visible) { object().SetActive(visible); }
  void SetInDungeon(bool inDungeon);

 private:
  void Created() override;
  void Enabled() override { _animation.Play(); }
  void Disabled() override { _animation.Pause(); }
  void Click();

  AUTHORED(CanvasGroup, _lockedGroup);
  AUTHORED(CanvasGroup, _emptyGroup);
  AUTHORED(CanvasGroup, _activeGroup);
  AUTHORED(CanvasGroup, _pendingGroup);
  AUTHORED(Text, _lvlReq);
  AUTHORED(Image, _icon);
  AUTHORED(ButtonProxy, _button);
  AUTHORED(CanvasGroup, _animationGroup);  // pulsates to draw attention
  SETTING(float, _animationInterval, 2);

  PerkData _data;
  Sequence _animation;
};

// Says that a new level has opened a perk slot.
class NewPerkSlotView final : public UIElement {
 public:
  Event<> onClick;

 private:
  void Created() override;

  AUTHORED(Text, _text);
  AUTHORED(ButtonProxy, _button);
};

// A locked slot, which only shows a padlock.
class LockedPerkView final : public UIElement {
 public:
  Event<const Ref<SceneObject>&> onClick;
  void SetVisible(bool visible) { object().SetActive(visible); }

 private:
  void Created() override;

  AUTHORED(ButtonProxy, _button);
};

}  // namespace heroes_gui
