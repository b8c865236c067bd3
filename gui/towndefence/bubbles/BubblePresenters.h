#pragma once

#include <deque>
#include <map>
#include <vector>

#include "gui/towndefence/bubbles/SiegeBubbles.h"

namespace towndefence_gui {

// Shows icons for events in a battle. Several icons for the same tower are shown one after the other.
class TownDefenceEmotionBubbleController : public Tracked {
 public:
  static constexpr float CloseTime = 2.5f;

  explicit TownDefenceEmotionBubbleController(IBubbleManager& bubbleManager)
      : _bubbleManager(bubbleManager) {}

  void ShowTowerBubble(Transform& root) { AddBubbleQueue(root, TownBubbleEmotionState::TowerDestroyed); }
  void ShowHeroKillBubble(Transform& root) { AddBubbleQueue(root, TownBubbleEmotionState::HeroKilled); }
  void ShowHeroEjectedBubble(Transform& root) { AddBubbleQueue(root, TownBubbleEmotionState::HeroEjected); }
  // Shows the icon for a killed horde at once, before waiting icons.
  void ShowTavrekBubble(Transform& root, const Vector3& offset);
  void Clear();  // removes all icons, and shows no new ones afterwards

 private:
  void AddBubbleQueue(Transform& root, TownBubbleEmotionState state);
  void ShowFirstOf(Transform& root);
  Ref<UIBubble> CreateBubble(Transform& root, TownBubbleEmotionState state);

  IBubbleManager& _bubbleManager;
  std::map<uint64_t, std::deque<TownBubbleEmotionState>> _bubblesQueue;  // the keys are object ids
  std::vector<Ref<UIBubble>> _activeBubbles;
  bool _isActive = true;
};

// The health bar over a horde, if this kind of horde has one. It is removed when this presenter is destroyed.
class TownDefenceHordePresenter : public Tracked {
 public:
  TownDefenceHordePresenter(IBubbleManager& bubbleManager, TownDefenceHorde& horde);
  ~TownDefenceHordePresenter();

  const Ref<TownDefenceHorde>& horde() const { return _horde; }

 private:
  void UpdateUI();

  Ref<TownDefenceHorde> _horde;
  Ref<TownDefenceHordeBubbleWidget> _bubble;
  float _maxHp;
};

// The bubble of a spawn point. It shows the next wave that is announced there, if any.
class TownDefenceWaveSpawnPresenter : public Tracked {
 public:
  static constexpr float PUNCH_ANIMATION_START_TIME = 5;  // seconds before the wave

  TownDefenceWaveSpawnPresenter(IBubbleManager& bubbleManager, TownDefenceWave& wave,
                                Ref<const GameState> gameState);
  ~TownDefenceWaveSpawnPresenter() { DeleteBubble(); }

  const Ref<Transform> point;
  Event<> onStartGame;

  void AddWave(TownDefenceWave& wave);
  void UpdateIndicator();

 private:
  void RemoveWave(const TownDefenceWave& wave);
  void OnWaveChanged();
  void OnBubbleClick();
  void DeleteBubble();

  IBubbleManager& _bubbleManager;
  Ref<const GameState> _gameState;
  std::vector<Ref<const TownDefenceWave>> _waves;
  Ref<TownDefenceWaveSpawnBubbleWidget> _bubble;
  bool _isGamePhase = false;  // whether the wave comes during the battle rather than at its start
};

}  // namespace towndefence_gui
