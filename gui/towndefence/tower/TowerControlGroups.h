#pragma once

#include <optional>

#include "engine/ui/Sprite.h"
#include "engine/ui/UIElement.h"
#include "game/towndefence/battle/TowerDefender.h"
#include "gui/towndefence/SiegeGuiForward.h"
#include "libs/base/Event.h"

namespace towndefence_gui {

class DragButtonWithBar;
class TownDefenceHeroWidget;

// A slot for a character in a tower.
class TowerControlSlotButton final : public UIElement {
 public:
  Event<TowerControlSlotButton&> onClick;

  const DefenderPtr& defender() const { return _defender; }
  void SetDefender(DefenderPtr defender);  // null empties the slot
  void SetLocked(bool isLocked);

 private:
  void Created() override;

  AUTHORED(ButtonProxy, _button);
  AUTHORED(Image, _image);
  Ref<Sprite> _defaultSprite;
  DefenderPtr _defender;
};

// What a tower's panel shows first: the button for supplies, and the slots for characters.
class TowerControlMainGroup final : public UIElement {
 public:
  Event<const TowerControlSlotButton&> onSlotClick;

  DragButtonWithBar& addSupply() const { return *_addSupply; }
  void SetShown(bool isShown);
  void InitDefenders(Ref<const GameState> state, const TownDefenceTower& tower);
  // Puts the defender into the slot that was tapped last or, if that is taken, into the first free one.
  void AddDefender(const DefenderPtr& defender);
  void RemoveDefender(const DefenderPtr& defender);

 private:
  void LateFrame() override;
  void OnSlotClick(TowerControlSlotButton& slot);
  void CheckSlots();

  AUTHORED(CanvasGroup, _canvasGroup);
  AUTHORED(DragButtonWithBar, _addSupply);
  AUTHORED_LIST(TowerControlSlotButton, _slotButtons, 2);

  Ref<const GameState> _state;
  Ref<TowerControlSlotButton> _activeSlot;
  bool _hasReserve = true;
};

// Lets the player choose a defender for a slot. Around the current one are the candidates: the first of each
// type in the reserve. The first tap selects a candidate, the second puts him into the slot.
class TowerControlSelectGroup final : public UIElement {
 public:
  using Type = TownDefenderCharacterType;

  Event<uint32_t, Type> onAddHero, onRemoveHero;
  Event<std::optional<Type>, float> onPreviewHero;  // a defender's type and range; nullopt ends the preview
  Event<> onClose;

  void InitHeroes(Ref<const GameState> state) { _state = std::move(state); }
  void Show(DefenderPtr currentDefender);  // `currentDefender` may be null
  void Hide();
  void OnHeroCooldownFinished(uint32_t id, Type type);

 private:
  void Created() override;
  void Frame() override;
  void RefreshHeroes();
  void OnCandidateClick(const Ref<TownDefenceHeroWidget>& widget);
  void ExplainCandidate(const Ref<TownDefenceHeroWidget>& widget);
  void OnRemoveClick();
  void RemoveDefender();
  void SetRemoveButtonState(bool isArmed);
  void DeselectHero();
  void Close();

  AUTHORED(CanvasGroup, _canvasGroup);
  AUTHORED(TownDefenceHeroWidget, _currentDefenderWidget);
  AUTHORED_LIST(TownDefenceHeroWidget, _heroes, 5);
  AUTHORED(ButtonProxy, _radialBackButton);
  AUTHORED(CanvasGroup, _removeGroup);
  AUTHORED(ButtonProxy, _removeButton);
  AUTHORED(RectTransform, _imageTransform);
  AUTHORED(TownDefenceHeroWidget, _removeDefender);
  AUTHORED(GUIAnimationSetter, _showAnimation);

  Ref<const GameState> _state;
  DefenderPtr _currentDefender;
  Ref<TownDefenceHeroWidget> _selectedHero;
  bool _confirmRemove = false, _isActive = false;
};

}  // namespace towndefence_gui
