/*
 * Copies its settings into the properties of a private material, in frames where a setting has
 * changed. That material is made at the first write and lives until this component is destroyed.
 */
#include "gui/widgets/graphics/MapPathView.h"

#include "engine/scene/SceneObject.h"

namespace gui {

void MapPathView::Created() {
  if (!_mapPathImage) _mapPathImage = object().Get<Image>();
}

void MapPathView::Destroyed() {
  if (_material) _material->Destroy();
}

void MapPathView::Frame() {
  Written now{_progress, _progressDistance, _pathTexture, _gradientTexture};
  // `_written` starts empty, so the first frame writes even the default values.
  if (std::exchange(_written, now) == now) return;
  if (!_material)
    _material = _mapPathImage->material() ? _mapPathImage->material()->Copy() : Material::Create();
  _material->SetFloat("_FinishGradient", _progress);
  // A progress of 0.6 with a distance of 0.1 puts the start at 0.5.
  _material->SetFloat("_StartGradient", _progress - _progressDistance);
  _material->SetTexture("_PathTex", _pathTexture);
  _material->SetTexture("_GradientTex", _gradientTexture);
  _mapPathImage->SetMaterial(_material);
}

}  // namespace gui
