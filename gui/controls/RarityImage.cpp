/*
 * Gives a graphic the material, tint and blinking that fit a rarity, and takes them away again.
 * The material depends on the outline's weight, the tint only on the rarity.
 */
#include "gui/controls/RarityImage.h"

#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "gui/controls/GUISettings.h"
#include "gui/widgets/effects/UIBlinkEffect.h"
#include "gui/widgets/graphics/ManualDrawnImage.h"

namespace gui {

void RarityImage::SetImageRarityMaterial(const Ref<Graphic>& image, Rarity rarity,
                                         OutlineWeight outlineWeight) {
  image->SetMaterial(GetImageRarityMaterial(rarity, outlineWeight));
  image->SetColor(GetRarityImageColor(rarity));
  // The weights thick, thin and largest blink, but never on a ManualDrawnImage.
  bool blinks =
      rarity != Rarity::common && outlineWeight != OutlineWeight::large && !image.As<ManualDrawnImage>();
  SceneObject& object = image->object();
  // The effect is added only if it is needed. One left from an earlier rarity is fetched and
  // switched off.
  if (Ref<UIBlinkEffect> blink = blinks ? object.GetOrAdd<UIBlinkEffect>() : object.Get<UIBlinkEffect>())
    blink->SetRarity(blinks);
}

void RarityImage::ClearRarity(const Ref<Graphic>& image) {
  image->SetMaterial({});
  image->SetColor(Color::White());
  if (Ref<UIBlinkEffect> blink = image->object().Get<UIBlinkEffect>()) blink->SetRarity(false);
}

Ref<Material> RarityImage::GetImageRarityMaterial(Rarity rarity, OutlineWeight outlineWeight) {
  // A rare item with a thin outline gets "GUI/UIMaterials/thinOutlineMaterial"; a common one gets
  // "GUI/UIMaterials/normalMaterial" whatever the weight.
  std::string kind = rarity == Rarity::common ? "normal" : NameOf(outlineWeight) + "Outline";
  return Material::Named("GUI/UIMaterials/" + kind + "Material");
}

Color RarityImage::GetRarityImageColor(Rarity rarity) {
  switch (rarity) {
    case Rarity::uncommon:
      return Rgb(0x8CFF4C);
    case Rarity::rare:
      return Rgb(0x5BFAFF);
    case Rarity::epic:
      return Rgb(0xE18EFF);
    case Rarity::legendary:
      return Rgb(0xFFFD40);
    default:
      return Color::White();
  }
}

}  // namespace gui
