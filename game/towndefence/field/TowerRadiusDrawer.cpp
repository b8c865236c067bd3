/*
 * Draws a flat ring for the defenders of one tower that have a range, and then the preview, if one
 * is set. The list of defenders is rebuilt in each drawn frame, so its raw pointers aren't carried
 * over from an earlier frame.
 */
#include "game/towndefence/field/TowerRadiusDrawer.h"

#include <algorithm>

#include "game/towndefence/battle/TownDefenceTower.h"
#include "game/towndefence/field/DrawInstances.h"
#include "game/towndefence/field/TowerView.h"
#include "libs/base/Clock.h"

namespace towndefence {

void TowerRadiusDrawer::SetPreview(TownDefenderCharacterType characterType, float radius) {
  _previewType = characterType;
  _previewRadius = radius;
}

void TowerRadiusDrawer::Frame() {
  if (!_tower) return;
  _drawList.clear();
  for (const DefenderPtr& defender : _tower->defenders())
    if (defender->attack_radius > 0) _drawList.push_back(defender.get());
  if (_drawList.empty()) return;

  // The largest ranges come first, so the cut to MaxRings drops the smallest: with eight
  // defenders, the two shortest ranges get no ring.
  std::ranges::sort(_drawList, std::greater(), &TowerDefender::attack_radius);
  _drawList.resize(std::min(_drawList.size(), MaxRings));
  for (const TowerDefender* defender : _drawList)
    DrawRing(_drawMesh, defender->characterType, defender->attack_radius, 0);

  if (_previewRadius <= 0) return;
  _previewRotationAngle += _previewRotationSpeed * TheClock().deltaTime();
  DrawRing(_previewMesh, _previewType, _previewRadius, _previewRotationAngle);
}

void TowerRadiusDrawer::DrawRing(const Ref<Mesh>& mesh, TownDefenderCharacterType type, float radius,
                                 float angle) {
  auto binding = std::ranges::find(_bindings, type, &RadiusBinding::character);
  _pBlock.SetColor("_Color", binding == _bindings.end() ? Color::White() : binding->color);
  // The mesh has a diameter of 1, so the scale is the diameter. Ranges count from the tower's
  // edge: a radius of 3 and a tower size of 1 give 8.
  Matrix place = Matrix::Placing(_tower->positionCached, Quaternion::FromEuler(0, angle, 0),
                                 Vector3::One() * (2 * (radius + _tower->view->size)));
  DrawInstances(mesh, {}, {&place, 1}, _pBlock);
}

}  // namespace towndefence
