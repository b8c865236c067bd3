#pragma once

#include <optional>

#include "gui/towndefence/battle/ValueBind.h"
#include "gui/towndefence/tower/TownDefenceTowerBubbleWidget.h"

namespace towndefence_gui {

class TownDefenceDamageBubbleWidget;
class TownDefenceTowerControlBubbleWidget;

// Shows one tower in its bubbles, which go when it falls or with this, and tells what the player asks of it.
class TownDefenceTowerPresenter : public Tracked {
 public:
  using Type = TownDefenderCharacterType;

  TownDefenceTowerPresenter(IBubbleManager& bubbleManager, TownDefenceTower& tower);
  ~TownDefenceTowerPresenter() { DeleteBubbles(); }

  Event<int32_t> onAddSupplies;
  Event<uint32_t, Type> onAddCharacter, onRemoveCharacter;
  Event<const Ref<TownDefenceTower>&> onSelectTower;  // none: its panel has closed
  Event<std::optional<Type>, float> onPreviewHero;
  Event<TownDefenceTower&> onTowerDestroyed;

  void SetGameState(Ref<const GameState> state) { _state = std::move(state); }
  void SelectTower(const Ref<TownDefenceTower>& tower);
  void OnHeroCooldownFinished(uint32_t id, Type type);

 private:
  TowerStrength GetStrength() const;
  void UpdateTower();
  void OnMainBubbleClick();
  void InitSupplyButton();
  void OnHeroAdded(const DefenderPtr& defender);
  void OnHeroRemoved(const DefenderPtr& defender);
  void OnDamageTaken(bool onHp);
  void OnDestroyed();
  void DeleteBubbles();

  IBubbleManager& _bubbleManager;
  const Ref<TownDefenceTower> _tower;
  Ref<const GameState> _state;
  Ref<TownDefenceTowerBubbleWidget> _mainBubble;
  Ref<TownDefenceDamageBubbleWidget> _damageIndicator;
  Ref<TownDefenceTowerControlBubbleWidget> _controlBubble;
  bool _hasJustClosed = false;  // by the press of the tap that isn't over yet
  ValueBind<TowerStrength> _strength;
  ValueBind<int32_t> _hp;
  ValueBind<float> _production;
};

}  // namespace towndefence_gui
