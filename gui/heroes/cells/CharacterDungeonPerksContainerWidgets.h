#pragma once

#include <functional>
#include <span>

#include "game/heroes/PerkSlot.h"
#include "gui/heroes/widgets/WidgetForward.h"

namespace heroes_gui {

// The small icon of one perk slot. A perk that blocks a hazard of the chosen dungeon is drawn larger.
class CharacterDungeonPerkWidget final : public UIElement {
 public:
  static constexpr float ActiveSize = 60, ActiveIconSize = 60, InActiveSize = 48;
  MEMBER_ENUM(State, int32_t, empty = 0, notEmpty, pending)
  struct StateBinding {
    State state = State::empty;
    Ref<SceneObject> root;
    FIELDS(state, root)
  };

  AUTHORED(Image, icon);

  void SetState(State state);
  void SetIsActive(bool canBlockSomeDungeonHazard, bool characterSelected);
  void Show() { object().SetActive(true); }
  void Hide() { object().SetActive(false); }
  bool IsHidden() const { return !object().isActive(); }

  float iconPadding() const { return _state == State::empty ? 0 : _activeIconHalfPadding; }
  float Width() const { return IsHidden() ? 0 : _size - 2 * iconPadding(); }
  void SetPosition(float x);

 private:
  AUTHORED(Image, _blockingHazardBorder);
  AUTHORED(Image, _notification);
  OPTIONAL(SceneObject, _blickEffect);
  SETTING(std::vector<StateBinding>, _stateBindings);
  SETTING(bool, _useHazardBorder, false);
  SETTING(Ref<Sprite>, _coveredBorder);
  SETTING(Ref<Sprite>, _unCoveredBorder);
  SETTING(Ref<Sprite>, _coveredNotif);
  SETTING(Ref<Sprite>, _unCoveredNotif);
  SETTING(float, _activeIconHalfPadding, 0);

  State _state = State::empty;
  float _size = InActiveSize;
};

// A hero's perk slots in a row. In templates it is `heroPerkRow`. A `heroHazardPerkRow` also marks the perks
// that block a hazard of the chosen dungeon.
class CharacterDungeonPerksContainerWidgets final : public UIElement {
 public:
  using IsPerkActive = std::function<bool(const PerkSlot&)>;

  void UpdatePerkWidgets(std::span<const PerkSlot> perks, const IsPerkActive& isPerkActive,
                         bool isCharactedSelected);
  // Draws all perks large. Use this where the player isn't choosing heroes for a dungeon.
  void UpdatePerkWidgets(std::span<const PerkSlot> perks);
  void ClearAllPerks();
  void UpdateContainerLayout();
  void SetNewPerkAvailableStatusVisibleState(bool isVisible);

 private:
  AUTHORED_LIST(CharacterDungeonPerkWidget, _perkWidgets, 3);
  OPTIONAL(Text, _newPerkAvailableStatus);
  SETTING(float, _defaultSpacing, 6);
};

}  // namespace heroes_gui
