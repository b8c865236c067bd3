/*
 * Switches groups of graphics between no material and a grey one. SetGrayscaleMode walks through
 * the objects of each setting and swaps the material where TurnsGrey agrees, while the texts only
 * change their alpha. The last state is remembered to avoid repeating the walk.
 */
#include "gui/widgets/Grayscaler.h"

#include <algorithm>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/widgets/graphics/ManualDrawnImage.h"
#include "gui/widgets/graphics/MeshPatternDecoration.h"
#include "gui/widgets/graphics/SlicedFilledImage.h"

namespace gui {
namespace {

bool TurnsGrey(const Ref<Graphic>& graphic, const Grayscaler::Settings& settings) {
  auto spares = [&](const Ref<SceneObject>& except) { return except && graphic->object().IsBelow(*except); };
  // The sliced and manually drawn kinds are ruled out explicitly, even where they also pass as an
  // Image.
  bool isPicture = (graphic.As<Image>() || graphic.As<RawImage>()) && !graphic.As<BaseSlicedFilledImage>() &&
                   !graphic.As<ManualDrawnImage>();
  return (isPicture || graphic.As<MeshPatternDecoration>()) && std::ranges::none_of(settings.except, spares);
}

}  // namespace

Ref<Material> Grayscaler::material() const {
  const GUIMaterials& materials = GUIConstants::settings().materials;
  return _mode == GrayscalerMode::Full ? materials.grayScale_full : materials.grayScaler_half;
}

void Grayscaler::SetGrayscaleMode(bool active, bool forceUpdate) {
  // Comes before the early return, so the texts are updated at each call.
  SetTextAlpha(active);
  // `_isActive` is empty at first and equals neither true nor false, so the first call does the
  // full walk.
  if (std::exchange(_isActive, active) == active && !forceUpdate) return;
  // Only one of the two gets the grey material and the other stays empty. The same comparison
  // below therefore works in both directions.
  Ref<Material> from, to;
  (active ? to : from) = material();
  for (const Settings& settings : _settings)
    for (const Ref<SceneObject>& top : settings.objects) {
      if (!top) continue;
      // Includes inactive objects, so that they have the right look when they are shown later.
      for (const Ref<Graphic>& graphic : top->GetAllInChildren<Graphic>(Inactive::included))
        if (graphic->material() == from && TurnsGrey(graphic, settings)) graphic->SetMaterial(to);
    }
}

void Grayscaler::SetTextAlpha(bool isActive) {
  for (const Ref<Text>& text : _controlText)
    if (text) text->SetAlpha(isActive ? 0.5f : 1);
}

}  // namespace gui
