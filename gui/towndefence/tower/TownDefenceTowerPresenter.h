#pragma once

#include <optional>

#include "gui/towndefence/battle/ValueBind.h"
#include "gui/towndefence/tower/TownDefenceTowerBubbleWidget.h"

namespace towndefence_gui {

class TownDefenceDamageBubbleWidget;
class TownDefenceTowerControlBubbleWidget;

// Shows a tower's bubbles, and carries out the player's commands for the tower. The bubbles are removed when
// the tower falls or this presenter is destroyed.
class TownDefenceTowerPresenter : public Tracked {
 public:
  using Type = TownDefenderCharacterType;

  TownDefenceTowerPresenter(IBubbleManager& bubbleManager, TownDefenceGame& game, TownDefenceTower& tower);
  ~TownDefenceTowerPresenter() { DeleteBubbles(); }

  Event<const Ref<TownDefenceTower>&> onSelectTower;  // null when the tower's panel has closed
  Event<std::optional<Type>, float> onPreviewHero;
  Event<TownDefenceTower&> onTowerDestroyed;

  void SelectTower(const Ref<TownDefenceTower>& tower);
  void OnHeroCooldownFinished(uint32_t id, Type type);

 private:
  TowerStrength GetStrength() const;
  void UpdateTower();
  void OnMainBubbleClick();
  void InitSupplyButton();
  void AddHero(uint32_t id, Type type);
  void OnHeroAdded(const DefenderPtr& defender);
  void OnHeroRemoved(const DefenderPtr& defender);
  void OnDamageTaken(bool onHp);
  void OnDestroyed();
  void DeleteBubbles();

  IBubbleManager& _bubbleManager;
  const Ref<TownDefenceGame> _game;
  const Ref<TownDefenceTower> _tower;
  Ref<TownDefenceTowerBubbleWidget> _mainBubble;
  Ref<TownDefenceDamageBubbleWidget> _damageIndicator;
  Ref<TownDefenceTowerControlBubbleWidget> _controlBubble;
  bool _hasJustClosed = false;  // the current tap has closed the panel and must not reopen it
  ValueBind<TowerStrength> _strength;
  ValueBind<int32_t> _hp;
  ValueBind<float> _production;
};

}  // namespace towndefence_gui
