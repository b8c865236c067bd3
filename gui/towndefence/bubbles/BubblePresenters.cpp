/*
 * Creates the bubbles over towers, hordes and arrival points, and keeps them in step with the
 * battle. Emotion bubbles wait in a queue for each object, and the destruction of one bubble
 * brings up the next. A horde's bubble follows its damage event and disappears with its presenter.
 * An arrival point has one bubble for all its waves, which always describes the first wave in the
 * list; its fill is refreshed by UpdateIndicator, while added and spawned waves change its
 * content.
 */
#include "gui/towndefence/bubbles/BubblePresenters.h"

#include "game/scene/camera/CameraManager.h"
#include "game/towndefence/Ratio.h"
#include "game/towndefence/battle/GameState.h"
#include "game/towndefence/battle/TownDefenceHorde.h"
#include "game/towndefence/battle/TownDefenceWaveManager.h"
#include "game/towndefence/field/HordeEntity.h"
#include "gui/widgets/bubbles/IBubbleManager.h"

namespace towndefence_gui {

// ---- TownDefenceEmotionBubbleController

Ref<UIBubble> TownDefenceEmotionBubbleController::CreateBubble(Transform& root,
                                                               TownBubbleEmotionState state) {
  auto bubble = _bubbleManager.AddNewBubble<TownDefenceEmotionBubbleWidget>(SiegeBubbleOver(root));
  bubble->SetState(state);
  bubble->StartTimer(CloseTime);
  // Drops references that have become null, so the list doesn't grow with every bubble of a long
  // battle.
  std::erase(_activeBubbles, nullptr);
  return _activeBubbles.emplace_back(bubble);
}

void TownDefenceEmotionBubbleController::AddBubbleQueue(Transform& root, TownBubbleEmotionState state) {
  if (!_isActive) return;
  auto& queue = _bubblesQueue[root.object().id()];
  queue.push_back(state);
  // The front of the queue is the state on display, so a size of 1 means that nothing was showing.
  // Of three states queued at once for a tower, the first appears immediately and the others
  // follow one by one.
  if (queue.size() == 1) ShowFirstOf(root);
}

void TownDefenceEmotionBubbleController::ShowFirstOf(Transform& root) {
  const uint64_t id = root.object().id();
  CreateBubble(root, _bubblesQueue[id].front())->onDestroy.Add(this, [this, id](UIBubble& gone) {
    // Clear empties the queues before it deletes the bubbles. Without this check, pop_front would
    // run on an empty queue.
    if (!_isActive) return;
    _bubblesQueue[id].pop_front();
    // The anchor is looked up again because the object may have gone while the bubble was showing.
    if (!_bubblesQueue[id].empty() && gone.Anchor()) ShowFirstOf(*gone.Anchor());
  });
}

// Skips the queue, so several hordes that fall near the same target get their icons at once, each
// at its own offset.
void TownDefenceEmotionBubbleController::ShowTavrekBubble(Transform& root, const Vector3& offset) {
  if (_isActive) CreateBubble(root, TownBubbleEmotionState::TavrekKilled)->SetOffset(offset);
}

void TownDefenceEmotionBubbleController::Clear() {
  _isActive = false;
  _bubblesQueue.clear();
  // The loop runs over a list that was moved out, so handlers called during deletion can't disturb
  // it.
  for (const Ref<UIBubble>& bubble : std::exchange(_activeBubbles, {})) _bubbleManager.DeleteBubble(bubble);
}

// ---- TownDefenceHordePresenter

TownDefenceHordePresenter::TownDefenceHordePresenter(IBubbleManager& bubbleManager, TownDefenceHorde& horde)
    : _horde(&horde), _maxHp(horde.hp) {
  // The health at this moment counts as full: a horde bound with 120 that has 30 left shows a
  // quarter. A horde that hides its health gets neither bubble nor subscription.
  if (!horde.showHp()) return;
  _bubble =
      bubbleManager.AddNewBubble<TownDefenceHordeBubbleWidget>(SiegeBubbleOver(horde.view->transform()));
  horde.onDamageTaken.Add(this, &TownDefenceHordePresenter::UpdateUI);
  UpdateUI();
}

TownDefenceHordePresenter::~TownDefenceHordePresenter() {
  if (_bubble) _bubble->Hide();
}

void TownDefenceHordePresenter::UpdateUI() {
  if (_bubble) _bubble->SetHp(Ratio(_horde->hp, _maxHp));
}

// ---- TownDefenceWaveSpawnPresenter

TownDefenceWaveSpawnPresenter::TownDefenceWaveSpawnPresenter(IBubbleManager& bubbleManager,
                                                             TownDefenceWave& wave,
                                                             Ref<const GameState> gameState)
    : point(wave.focusPoint), _bubbleManager(bubbleManager), _gameState(std::move(gameState)) {
  AddWave(wave);
}

void TownDefenceWaveSpawnPresenter::AddWave(TownDefenceWave& wave) {
  _waves.push_back(&wave);
  // The wave removes itself from the list when it spawns.
  wave.onSpawned.Add(this, &TownDefenceWaveSpawnPresenter::RemoveWave);
  OnWaveChanged();
}

void TownDefenceWaveSpawnPresenter::RemoveWave(const TownDefenceWave& wave) {
  std::erase(_waves, &wave);
  if (_waves.empty())
    DeleteBubble();
  else
    OnWaveChanged();
}

// Needs at least one wave in the list; RemoveWave checks this before calling.
void TownDefenceWaveSpawnPresenter::OnWaveChanged() {
  const TownDefenceWave& wave = *_waves.front();
  // A wave with a spawn time above 0 gets a countdown bubble, any other the bubble that starts the
  // game. These are different widgets, so a change of kind needs a new one. With waves at 0 and
  // 30, the start bubble is replaced once the first wave has spawned.
  if (std::exchange(_isGamePhase, wave.spawnTime > 0) != (wave.spawnTime > 0)) DeleteBubble();
  if (!_bubble) {
    if (_isGamePhase)
      _bubble = _bubbleManager.AddNewBubble<TownDefenceWaveSpawnBubbleWidget>(SiegeBubbleOver(*point));
    else
      _bubble = _bubbleManager.AddNewBubble<TownDefenceStartGameBubbleWidget>(SiegeBubbleOver(*point));
    _bubble->InitTutorIdent(wave.spawnPositionName);
    _bubble->onClick.Add(this, &TownDefenceWaveSpawnPresenter::OnBubbleClick);
  }
  // Runs for a reused bubble too, as the next wave may bring another enemy.
  _bubble->InitEnemy(wave.enemyType);
}

void TownDefenceWaveSpawnPresenter::UpdateIndicator() {
  if (!_bubble) return;
  const GameState& state = *_gameState;
  // With a warning time of 10 and 4 seconds left, the fill is 0.6. Without an automatic start
  // nothing counts down, so the rest is 0 and the bubble is full.
  double left = _isGamePhase            ? _waves.front()->spawnTime - state.elapsed()
                : state.autoStartBattle ? state.prepareEndTime - state.currentTime
                                        : 0;
  _bubble->SetFill(1 - Ratio(left, _isGamePhase ? state.spawnWarningTime : state.preparePhaseDuration));
  if (left < PUNCH_ANIMATION_START_TIME) _bubble->StartPunchAnimation();
}

void TownDefenceWaveSpawnPresenter::OnBubbleClick() {
  if (!_bubble) return;
  // During preparation, a click on a bubble away from the screen's centre only moves the camera
  // there; a click on a centred one starts the game. Later, clicks only move the camera.
  if (_isGamePhase || !_bubble->IsCenterAtScreen())
    return scene::CameraManager::instance()->MoveToPoint({point->position().x, point->position().z},
                                                         _bubble->cameraMoveDuration);
  onStartGame.Raise();
}

void TownDefenceWaveSpawnPresenter::DeleteBubble() {
  if (Ref<UIBubble> bubble = std::exchange(_bubble, nullptr)) bubble->Hide();
}

}  // namespace towndefence_gui
