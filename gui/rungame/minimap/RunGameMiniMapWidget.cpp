/*
 * Draws the mini map's parts: checkpoints with their ticks, tiles with a piece of road, the
 * hopping car and the shaking strip. Nothing here knows about segments or battles; the presenter
 * decides where tiles lie and which points are completed. A tile needs Init() before
 * CreatePoint(), since points are placed along the path that Init() stores. The setters for ticks
 * and shaking ignore repeated values, so they can be called at every progress update.
 */
#include "gui/rungame/minimap/RunGameMiniMapWidget.h"

#include <cmath>
#include <numbers>

#include "engine/motion/Tweens.h"
#include "engine/scene/ComponentList.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "gui/widgets/graphics/DottedLine.h"

namespace rungame_gui {

namespace {
constexpr float Pi = std::numbers::pi_v<float>;
}

bool RunGameMapCheckpointWidget::SetCompleted(bool isCompleted) {
  const std::optional<bool> before = std::exchange(_isCompleted, isCompleted);
  // An unchanged state must not disturb a tick that is still waiting or fading in. On the first
  // call `before` is empty and differs even from false, so the image is always set up once.
  if (before == isCompleted) return false;
  const bool appears = before.has_value() && isCompleted;
  _tween.Kill();
  _completedImage->object().SetActive(isCompleted);
  _completedImage->SetAlpha(isCompleted && !appears ? 1 : 0);
  if (appears) _tween = TweenAlpha(_completedImage, 1, _showDuration).SetDelay(_showDelay);
  return appears;
}

void RunGameMapTileWidget::Init(const MapTilePresetConfig& preset) {
  _backGroundImage->SetSprite(preset.sprite);
  _lineRenderer->SetPoints(preset.mapPathData.Points);
  _mapPath = MapPath(preset.mapPathData.Points, preset.mapPathData.CheckpointOffsets);
}

Ref<RunGameMapCheckpointWidget> RunGameMapTileWidget::CreatePoint(size_t index, bool isBoss,
                                                                  int32_t battleIndex) {
  Ref<RunGameMapCheckpointWidget> point = Copy(isBoss ? _bossCheckpoint : _simpleCheckpoint, &object());
  // at() throws if the preset has fewer offsets than the tile has checkpoints.
  const Vector2 place = _mapPath.GetPositionByOffset(_mapPath.CheckpointOffsets().at(index));
  // Path points count from the tile's corner, positions from its middle: 0.75 on a tile 200 wide
  // gives 50.
  point->rectTransform().SetAnchoredPosition((place - Vector2{0.5f, 0.5f}) * rectTransform().size());
  point->object().SetActive(true);
  point->BattleIndex = battleIndex;
  return point;
}

void RunGameMapPointerWidget::Animate() {
  _animation.Kill();
  _animation = TweenValue(this, 0.0f, 1.0f, _animationTime, [this](float t) {
                 // The sine is 0 at both ends and 1 halfway, so the car lands where it started.
                 _pointerRoot->SetAnchoredPosition(
                     {_pointerRoot->anchoredPosition().x, _animationAmplitude * std::sin(Pi * t)});
               }).SetEase(Ease::linear);
}

void RunGameMiniMapWidget::Created() {
  // Runs endlessly and is silenced by an amplitude of 0. The rest position is captured once, so
  // the shaking can't add up to a drift.
  TweenValue(this, 0.0f, 1.0f, 0.2f,
             [this, rest = _tilesParent->anchoredPosition()](float t) {
               // With a whole number of periods per loop, the end meets the start without a jump.
               const float angle = 2 * Pi * _mapShakePeriod * t;
               _tilesParent->SetAnchoredPosition(rest + Vector2{0.5f * std::cos(angle), std::sin(angle)} *
                                                            (_mapShakeAmplitude * _amplitude));
             })
      .SetEase(Ease::linear)
      .SetLoops(Endless);
}

void RunGameMiniMapWidget::SetTileParentAnimated(bool isAnimated) {
  if (std::exchange(_isAnimated, isAnimated) == isAnimated) return;
  _amplitudeChanger.Kill();
  // Starts from the current amplitude, so a change of direction during the fade causes no jump.
  _amplitudeChanger = TweenValue(this, _amplitude, isAnimated ? 1.0f : 0.0f, 0.1f,
                                 [this](float value) { _amplitude = value; });
}

void RunGameMiniMapWidget::SetTitleText(std::string text) { _titleText->SetText(std::move(text)); }
void RunGameMiniMapWidget::Show() { object().SetActive(true); }
void RunGameMiniMapWidget::Hide() { object().SetActive(false); }

void RegisterMiniMapComponents(ComponentList& list) {
  list.Add<RunGameMiniMapWidget, RunGameMapTileWidget, RunGameMapCheckpointWidget, RunGameMapPointerWidget>();
}

}  // namespace rungame_gui
