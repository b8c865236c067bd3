/*
 * Puts 3D models of items, blueprints, loot boxes, reagents and other goods into a preview scene.
 * Each presenter first calls ShowScene and then Setup3DPreview with a model name, a rarity and a
 * kind. Overloads that take a name look up or convert it and pass the result on. Blueprints also
 * get a backing, chosen by a type that has to be set before the names are read.
 */
#include "gui/controls/previews/ItemPreviews.h"

#include "core/utils/StringExtensions.h"
#include "game/data/craft/IBlueprintLibrary.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/data/items/ReagentTemplate.h"
#include "game/inventory/goods/InventoryItem.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

using Kind = PreviewItemPresenter::InstantiateObjectType;

// May return null for an unknown name; the callers then do nothing, and the present preview stays.
const InventoryItemTemplate* FindItem(std::string_view ident) {
  return LazyInjection<IInventoryLibrary>()->GetEntryByName(ident);
}

}  // namespace

void PreviewInventoryItemPresenter::Show(const inventory::InventoryItem& item) {
  Show(item.template_(), item.rarity());
}

void PreviewInventoryItemPresenter::Show(const InventoryItemTemplate& template_, Rarity rarity) {
  ShowScene();
  Setup3DPreview(template_.client.preview_template, rarity, Kind::ItemView,
                 template_.client.preview_scale_factor);
}

void PreviewInventoryItemPresenter::Show(std::string_view item, Rarity rarity) {
  if (const InventoryItemTemplate* found = FindItem(item)) Show(*found, rarity);
}

// ---- blueprints

void PreviewBlueprintPresenter::Show(const InventoryItemTemplate& itemTemplate) {
  // Must come before currentSettings, which reads the stored type.
  SetBlueprintType(DetermineBpType(itemTemplate));
  ShowScene();
  // Divided by below, so a blueprint's item needs a scale other than 0.
  const float scale = itemTemplate.client.preview_scale_factor;
  Setup3DPreview(itemTemplate.client.preview_template, Rarity::common, Kind::ItemView, scale);
  if (Ref<SceneObject> drawing = AddToCreatedPreview(currentSettings().blueprintBackName)) {
    // Cancels the item's offset and scale, so that the blueprint is in the middle and has its usual size.
    drawing->transform().SetLocalPosition(previewTransform->transform().localPosition() * (-1 / scale));
    // With scale 2 and the item at height 4, the drawing gets height -2 and scale 0.5. The
    // parent's scale turns these into -4 and 1, which cancels the offset and the enlargement.
    drawing->transform().SetLocalScale(Vector3::One() * (1 / scale));
  }
}

void PreviewBlueprintPresenter::Show(std::string_view itemIdent) {
  if (const InventoryItemTemplate* found = FindItem(itemIdent)) Show(*found);
}

void PreviewBlueprintPresenter::ShowUnderlayOnlyForItem(const InventoryItemTemplate& itemTemplate,
                                                        bool animated) {
  SetBlueprintType(DetermineBpType(itemTemplate));
  ShowScene();
  BlueprintSettings settings = currentSettings();
  // No item model is set up here, so there is no offset or scale to cancel as in Show.
  AddDecorToCreatedPreview(animated ? settings.blueprintBackNameAnimated : settings.blueprintBackName);
}

auto PreviewBlueprintPresenter::DetermineBpType(const InventoryItemTemplate& itemTemplate) -> BlueprintType {
  // An item without a blueprint counts as common.
  return itemTemplate.blueprint && itemTemplate.blueprint->isUpgradable() ? BlueprintType::gold
                                                                          : BlueprintType::common;
}

// Builds both names from the current type; for gold the animated one is
// "blueprint_preview_back_gold_anim".
auto PreviewBlueprintPresenter::currentSettings() const -> BlueprintSettings {
  std::string name =
      _currentType == BlueprintType::gold ? "blueprint_preview_back_gold" : "blueprint_preview_back";
  return {name, name + "_anim"};
}

// ---- loot boxes, reagents, resources and tokens

void PreviewBoosterPresenter::Show(const std::string& ident) {
  ShowScene();
  // Boosters are shown at 0.3 of the size, other kinds at full size, so _miscType has to be right
  // before this call.
  Setup3DPreview(ident, Rarity::common, Kind::LootBox, _miscType == MiscType::booster ? 0.3f : 1);
}

void PreviewReagentPresenter::Show(const ReagentTemplate& reagent) { Show(reagent.ident); }

void PreviewReagentPresenter::Show(const std::string& reagentIdent) {
  ShowScene();
  Setup3DPreview(reagentIdent, Rarity::common, Kind::Reagent);
}

void PreviewResourcePresenter::Show(ResourceType type) {
  // Returns before ShowScene, so an unsupported type is logged and leaves the scene untouched.
  if (type != ResourceType::scroll) return CustomLog::LogError(Format("unsupported resource type {0}", type));
  ShowScene();
  Setup3DPreview(NameOf(type), Rarity::common, Kind::Consumables);
}

void PreviewResourcePresenter::Show(std::string_view resourceIdent) {
  // Goes through the enum overload, so names meet the same limit to scrolls.
  Show(tryParseEnum<ResourceType>(resourceIdent));
}

void PreviewRankExpPresenter::Show(const std::string& champIdent) {
  ShowScene();
  Setup3DPreview(champIdent, Rarity::common, Kind::Consumables);
  // Set after the model; the other Show methods here don't choose a camera position themselves.
  SetCameraPos(scene::CameraPositions::Close);
}

}  // namespace gui
