/*
 * Animates the pin and the clouds that lie over the map. PinView owns its endless swing in
 * _shakeAnimation and kills it before it starts another one or hides. CloudsPackView keeps no
 * sequence: it returns one, which the caller can join with those of other packs.
 */
#include "gui/town/map/MapOverlays.h"

#include "engine/motion/Tweens.h"
#include "engine/scene/SceneObject.h"
#include "gui/controls/ButtonProxy.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace town_gui {

void PinView::Created() { _buttonProxy->AddClickListener(this, onClickAction); }

void PinView::Show() { object().SetActive(true); }

void PinView::Hide() {
  _shakeAnimation.Kill();
  object().SetActive(false);
}

void PinView::SetPosition(const Vector3& position) { _root->SetPosition(position); }

void PinView::SetAnimationActive(bool isActive) {
  _shakeAnimation.Kill();
  // The swing begins at one end, so the yoyo loop runs evenly between 30 and -30 degrees with the
  // default angle. A still pin is set upright.
  _root->SetLocalEuler({0, 0, isActive ? _angle : 0});
  if (!isActive) return;
  _shakeAnimation = Sequence(this)
                        .Append(TweenLocalRotate(_root, {0, 0, -_angle}, _duration / 2))
                        .Append(TweenLocalRotate(_root, {0, 0, _angle}, _duration / 2))
                        .SetLoops(Endless, LoopType::yoyo);
}

Sequence CloudsPackView::MoveCloudsAnim(size_t packedPos) {
  if (_positions.empty()) {
    CustomLog::LogError("Can't get pos pack at: -1");
    return Sequence();
  }
  // Counts past the end use the last entry: with 4 entries, 6 open outposts give index 3. The
  // check for empty _positions keeps size() - 1 from wrapping around.
  const std::vector<float>& cloudsY = _positions[std::min(packedPos, _positions.size() - 1)].cloudsY;
  if (cloudsY.size() != _cloudPanels.size()) {
    CustomLog::LogError(
        Format("Positions count: {0} != clouds count: {1}", cloudsY.size(), _cloudPanels.size()));
    return {};
  }
  Sequence moves(this);
  for (size_t i = 0; i < cloudsY.size(); ++i)
    moves.Insert(0, TweenAnchored(_cloudPanels[i], Axis::y, cloudsY[i], _duration).SetEase(_animationCurve));
  return moves;
}

}  // namespace town_gui
