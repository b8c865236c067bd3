/*
 * Animates one piece of furniture on two levels: the component's own transform jumps over the
 * floor by tiles, while `_item` only changes its height. `_currentAnimation` decides which lift or
 * landing may begin, and NewSequence replaces the running one, so that a single sequence controls
 * the height. Moving notes in `_isMoving` that the finger has moved, and SetActivePosition uses up
 * that note to lift the piece. The flags for wrong places and upgrades take effect in
 * SetMovingState, which sets the colour and creates or destroys the arrows.
 */
#include "game/shop/handling/MovingItem.h"

#include "core/audio/AudioHelper.h"
#include "core/container/LazyInjection.h"
#include "engine/motion/Tweens.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Physics.h"
#include "engine/scene/Templates.h"
#include "game/shop/handling/MovingDownEffect.h"
#include "game/shop/handling/SelectedItemArrowsView.h"
#include "game/shop/scene/MapItemVisualSettings.h"
#include "gui/widgets/animation/IParticleService.h"

namespace shop {
namespace {

constexpr const char* ArrowsTemplate = "Shop/Utils/SelectedItemArrowsView";
constexpr float LandingLifeTime = 3;

const auto& Motions() { return MapItemVisualSettings::Settings().movingMapItemsAnimation; }

}  // namespace

// Records the authored collider size and height, to which ChangeUp and the landing animations
// return.
void MovingItem::Created() {
  _defaultSize = _clickCollider->size;
  _startY = _item->localPosition().y;
  SetActiveRender(false);
}

void MovingItem::Init(std::string id, const MapPosition& mapPosition, Vector2 size,
                      std::optional<Vector2> sizeExtension, std::string templateName) {
  // Must be worked out before the fields are overwritten. If the size is unchanged, existing
  // arrows aren't laid out again.
  bool isResized = size != _size || sizeExtension != _sizeExtension;
  // Drops a pending lift, since the piece now stands where the map says.
  _isMoving = false;
  _size = size;
  _sizeExtension = sizeExtension;
  _movingItemData = {std::move(id), mapPosition};
  _templateName = std::move(templateName);
  if (_arrowsView && isResized) _arrowsView->Init(_size, _sizeExtension);
  Vector2 place = mapPosition.visualPosition();
  // The grid's y becomes z in the scene, and the height is kept. Rotation counts quarter turns, so
  // 3 gives 270 degrees.
  transform().SetLocalPosition({place.x, transform().localPosition().y, place.y});
  transform().SetLocalEuler({0, float(mapPosition.rotation * 90), 0});
}

// ---- following the finger

void MovingItem::Bind(const Vector3& bindingPoint) {
  // Keeps the distance between the piece and the finger. A piece at x = 4 that is gripped at 4.3
  // gets -0.3, so a finger at 6.3 later asks for a move of exactly 2.
  _bindingDiff = transform().localPosition() - bindingPoint;
}

void MovingItem::Press(const Vector3& bindingPoint) {
  Bind(bindingPoint);
  AnimateUp(Motions().dragDetectionDelay);
}

Vector3 MovingItem::Moving(const Vector3& movingVector) {
  Vector3 place = transform().localPosition(), way = movingVector - place + _bindingDiff;
  // True for any offset, even one too small to move the piece by a tile.
  _isMoving = way != Vector3();
  float tile = MapArithmetic::tileMultiplicator();
  // Counts whole tiles but at least one, so an offset that passes `_sensitive` always moves the
  // piece. With tiles of 1, 0.6 gives 1 and 2.7 gives 2.
  auto tiles = [tile](float offset) { return std::max(1.f, std::trunc(std::abs(offset) / tile)); };
  float stepsX = way.x < -_sensitive ? -tiles(way.x) : way.x >= _sensitive ? tiles(way.x) : 0;
  float stepsZ = way.z < -_sensitive ? -tiles(way.z) : way.z > _sensitive ? tiles(way.z) : 0;
  // Unless both directions reach two tiles, only the larger offset counts. With tiles of 1, (2.7,
  // 0.6) moves the piece by (2, 0), while (2.7, -3.2) moves it by (2, -3). If both offsets are
  // equal, z wins.
  if (tiles(way.x) < 2 || tiles(way.z) < 2) (std::abs(way.x) > std::abs(way.z) ? stepsZ : stepsX) = 0;
  transform().SetLocalPosition(place + Vector3(stepsX, 0, stepsZ) * tile);
  return transform().localPosition();
}

void MovingItem::ChangeUp(bool isSelected) {
  // Starts from `_defaultSize` and not from the current size, so repeated calls don't make the
  // collider grow further.
  _clickCollider->size = isSelected ? _defaultSize + Vector3::One() : _defaultSize;
}

void MovingItem::CalculateBoxCollider() {
  // The box starts inside out, so the first renderer sets all its sides. If none counts, `low`
  // stays above `high` and the collider is left as it was.
  Vector3 low = Vector3::One() * 1e9f, high = -low;
  for (const Ref<Renderer>& renderer : object().GetAllInChildren<Renderer>()) {
    // The search for "shadow" is case-sensitive, so a renderer named "Shadow" would be included.
    if (renderer == _activeRender || renderer->object().name().find("shadow") != std::string::npos) continue;
    auto [center, size] = renderer->bounds();
    for (float Vector3::* axis : {&Vector3::x, &Vector3::y, &Vector3::z}) {
      low.*axis = std::min(low.*axis, center.*axis - size.*axis / 2);
      high.*axis = std::max(high.*axis, center.*axis + size.*axis / 2);
    }
  }
  if (low.x > high.x) return;
  _clickCollider->center = (low + high) / 2;
  // `_defaultSize` must change too, or the next ChangeUp would bring back the old size.
  _clickCollider->size = _defaultSize = high - low;
}

// ---- highlight, colours and arrows

void MovingItem::SetActiveRender(bool isActive) {
  if (_activeRender) _activeRender->SetEnabled(isActive);
  if (_shadowRender) _shadowRender->SetEnabled(!isActive);
}

void MovingItem::ChangeColor(bool isSelected) {
  SetActiveRender(isSelected);
  SetActivePosition();
}

// The state is stored as well as applied, so that later updates of the colour keep the arrows.
void MovingItem::StartMoving() { SetMovingState(_isMovingState = true); }

void MovingItem::StopMoving() { SetMovingState(_isMovingState = false); }

void MovingItem::SetWrongPosition(bool isWrongPos) {
  // A good verdict only resets the flag and the collider here; the caller must then call
  // SetActivePosition to update the colour. For a wrong one, the flag must be set before
  // SetMovingState reads it.
  _hasWrongPos = isWrongPos;
  ChangeUp(isWrongPos);
  if (!isWrongPos) return;
  AnimateOnlyFly(true);
  SetMovingState(_isMovingState);
}

void MovingItem::SetActivePosition() {
  // Clears the note, so one move causes one lift. A trial piece goes straight to hovering; any
  // other is lifted first, and only if it is in the state Down.
  if (std::exchange(_isMoving, false)) {
    if (_isTrial)
      AnimateOnlyFly();
    else
      AnimateUp(0);
  }
  SetMovingState(_isMovingState);
}

void MovingItem::SetMovingState(bool isActive) {
  // Without a highlight renderer, or with `_changeColor` off, there are no arrows either.
  if (!_changeColor || !_activeRender) return;
  const auto& colors = MapItemVisualSettings::Settings().selectedMapItemsColors;
  // The colour of a wrong place takes precedence over those for moving and normal pieces.
  bool isWrong = _canNotUpgrade || _hasWrongPos;
  _activeRender->properties().SetColor("_Color", isWrong    ? colors.wrongMapItemColor
                                                 : isActive ? colors.movingMapItemColor
                                                            : colors.normalMapItemColor);
  if (!isActive) {
    if (auto arrows = std::exchange(_arrowsView, nullptr)) arrows->object().DestroyNow();
    return;
  }
  if (!_arrowsView) {
    _arrowsView = TheTemplates().Copy<SelectedItemArrowsView>(ArrowsTemplate, &object());
    // The arrows must be laid out before StartAnimation, which takes their current positions as
    // the resting ones.
    _arrowsView->Init(_size, _sizeExtension);
    _arrowsView->StartAnimation();
  }
  _arrowsView->SetColor(isWrong ? colors.wrongMapItemColor : colors.movingArrowsColor);
}

// ---- lifting and putting down

Sequence& MovingItem::NewSequence() {
  // Two sequences would pull `_item` to different heights. The result refers to `_upSequence`
  // itself, so callers can go on adding to it.
  _upSequence.Kill();
  return _upSequence = Sequence(this);
}

Tween MovingItem::MoveTo(float height, float seconds, Ease ease) const {
  return TweenLocalMove(_item, Axis::y, height, seconds).SetEase(ease);
}

void MovingItem::AnimateUp(float delay) {
  // A piece that is waiting, rising or hovering isn't lifted again. During the delay the state is
  // PrepareUp, by which AnimateEndDrag recognises a short touch.
  if (_currentAnimation != CurrentAnimation::Down) return;
  _currentAnimation = delay > 0 ? CurrentAnimation::PrepareUp : CurrentAnimation::Up;
  NewSequence()
      .AppendInterval(delay)
      .Append([this] { _currentAnimation = CurrentAnimation::Up; })
      .Append(MoveTo(_upY, Motions().takeUpDuration, Motions().upCurve))
      .OnComplete([this] { AnimateOnlyFly(); });
}

void MovingItem::AnimateOnlyFly(bool instantUp) {
  // A piece that is already hovering goes on undisturbed.
  if (std::exchange(_currentAnimation, CurrentAnimation::Flying) == CurrentAnimation::Flying) return;
  // With `_upY` at 1 and an amplitude of 0.2, the piece hovers between 0.8 and 1. `instantUp` puts
  // it at 0.8 at once; otherwise it takes half a period to get there. Both ways end at the top,
  // where Hover begins without a jump.
  float low = _upY - Motions().flyOffsetAmplutude, half = Motions().flyDuration / 2;
  Sequence& first = NewSequence();
  if (instantUp)
    _item->SetLocalPosition({_item->localPosition().x, low, _item->localPosition().z});
  else
    first.Append(MoveTo(low, half, Ease::linear));
  first.Append(MoveTo(_upY, half, Ease::linear)).OnComplete(this, &MovingItem::Hover);
}

void MovingItem::Hover() {
  // Each direction takes half of flyDuration, and the loop runs until NewSequence replaces it.
  NewSequence()
      .Append(MoveTo(_upY - Motions().flyOffsetAmplutude, Motions().flyDuration / 2, Ease::linear))
      .SetLoops(Endless, LoopType::yoyo);
}

void MovingItem::AnimateUpDown() {
  const auto& motions = Motions();
  // The state is Down from the start, so AnimateOnlyDown won't cut this short, but AnimateUp may.
  _currentAnimation = CurrentAnimation::Down;
  // The dust comes fxDelay before the landing: with 0.2 up, 0.3 down and a delay of 0.1, at 0.4 of
  // 0.5 seconds. If the delay exceeds the descent, it comes when the descent begins.
  NewSequence()
      .Append(MoveTo(_upY, motions.upDuration, motions.upCurve))
      .Append(MoveTo(_startY, motions.downDuration, motions.downCurve))
      .Insert(motions.upDuration + std::max(0.f, motions.downDuration - motions.fxDelay),
              {this, &MovingItem::ShowLanding});
}

void MovingItem::AnimateOnlyDown(bool withFx) {
  if (std::exchange(_currentAnimation, CurrentAnimation::Down) == CurrentAnimation::Down) return;
  // The time shrinks with the height that is left, so a piece halfway up needs half of
  // downDuration. `_upY` must differ from `_startY`, as their difference is the divisor.
  float seconds = Motions().downDuration * (_item->localPosition().y - _startY) / (_upY - _startY);
  NewSequence().Append(MoveTo(_startY, seconds, Motions().downCurve));
  if (withFx)
    _upSequence.Insert(std::max(0.f, seconds - Motions().fxDelay), {this, &MovingItem::ShowLanding});
}

void MovingItem::AnimateEndDrag() {
  // In the state PrepareUp the piece hasn't left the floor yet, so it raises no dust. In a wrong
  // place it keeps hovering.
  if (!_hasWrongPos) AnimateOnlyDown(_currentAnimation != CurrentAnimation::PrepareUp);
}

void MovingItem::RevertAnimState() {
  ChangeUp(false);
  // Both flags must be cleared before SetActivePosition, which would otherwise lift the piece
  // again or keep the wrong colour.
  _isMoving = _hasWrongPos = false;
  SetActivePosition();
  AnimateOnlyDown();
}

void MovingItem::ShowLanding() {
  Ref<SceneObject> effect = LazyInjection<gui::IParticleService>()->AddEffect(
      Motions().effectName, transform().position(), LandingLifeTime, true);
  if (Ref<MovingDownEffect> dust = effect ? effect->Get<MovingDownEffect>() : nullptr)
    dust->Init(data().mapPosition.rotation % 2 ? Vector2{_size.y, _size.x} : _size);
  AudioHelper::PlayGUISound(GUISound::furniture_picked);
}

}  // namespace shop
