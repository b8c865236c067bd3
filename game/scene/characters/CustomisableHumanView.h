#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "core/container/LazyInjection.h"
#include "game/customisation/CustomisationItem.h"
#include "game/inventory/InventoryItemInfo.h"
#include "game/scene/characters/AnimationOverrideController.h"
#include "game/scene/characters/EquipFlow.h"
#include "game/scene/characters/SkinPart.h"

namespace core {
class IInstantiateService;
}

namespace scene {

class CombinedHumanSkin;

// Dresses one figure in gear and in looks. Looks are customisation items, for example hair. Each slot shows
// one item: gear covers the look in its slot until the gear is taken off. The code that shows the figure owns
// this object. Colours are names from the palettes; an empty name means no colour.
//
//   Ref<SceneObject> figure = instantiate.InstantiateCharacter("EmptyCharacter", parent);
//   CustomisableHumanView view(figure, gear, manager.GetRandomCustomisationFor(heroes), "dye_red");
class CustomisableHumanView {
 public:
  using EquipFlow = scene::EquipFlow;
  using Items = customisation::CustomisationItems;
  using Gear = std::vector<inventory::InventoryItemInfo>;
  using Filter = std::function<bool(const CustomisationItemTemplate&)>;

  // A customisation item that the figure wears, perhaps hidden below gear.
  struct CustomisationMeta {
    std::string ident;
    ClientData data;
    std::string color;
    customisation::Tags selfTags, conflictingTags;
    double lastUse = 0;   // when it was put on; if two items conflict, the older one is hidden
    bool hidden = false;  // because it conflicts with another item

    static std::shared_ptr<CustomisationMeta> From(const customisation::CustomisationItem& item);
  };
  using MetaPtr = std::shared_ptr<CustomisationMeta>;

  // `container` is a figure that wears nothing yet.
  explicit CustomisableHumanView(const Ref<SceneObject>& container,
                                 EquipFlow equipFlow = EquipFlow::Standard);
  CustomisableHumanView(const Ref<SceneObject>& container, const Gear& inventory, Items customisation,
                        std::string inventoryColor, EquipFlow equipFlow = EquipFlow::Standard);

  EquipFlow equipFlow() const { return _equipFlow; }
  void Clear();

  // ---- looks
  const std::vector<MetaPtr>& customisation() const { return _customisation; }
  // Adds these looks to those that the figure already has. To replace all of them, call Clear first.
  void ResetCustomisations(const Items& items, const Filter& filter = {});
  void EquipCustomisation(MetaPtr meta) { EquipCustomisationInternal(std::move(meta), resolves()); }
  // If `itemName` is given, only an item with this name is taken off.
  void RemoveCustomisation(CustomisationSlot slot, const std::string& itemName = {}) {
    RemoveCustomisationInternal(slot, itemName, resolves());
  }
  void SetColor(CustomisationSlot slot, const customisation::CustomisationItemPtr& colorItem);
  // For several changes in a row: pass true for `resolveMergeConflicts` only with the last change.
  void EquipCustomisationInternal(MetaPtr meta, bool resolveMergeConflicts);
  void RemoveCustomisationInternal(CustomisationSlot slot, const std::string& itemName,
                                   bool resolveMergeConflicts);

  // ---- gear. `inventoryColor` colours the gear, and all looks that are put on later.
  void ResetInventory(const Gear& inventory, std::string inventoryColor);
  void EquipInventoryItem(const InventoryItemTemplate* template_, Rarity rarity);
  void EquipInventoryItem(const std::string& ident, const ClientData& clientData, Rarity rarity);
  void RemoveInventoryItem(const std::string& ident);

  // ---- looks and gear
  // Takes the item off. Looks that it covered are shown again.
  void Unequip(const std::string& ident);
  // Updates items whose variant depends on the new item, such as a skin colour. Hides hair below a hat.
  void RefreshVariants(const ClientData* newClientData = nullptr);

  // ---- animations
  void SetAnimationKey(Animator::Name key, bool value) { animation().SetAnimationKey(key, value); }
  void SetAnimationTrigger(Animator::Name trigger) { animation().SetAnimationTrigger(trigger); }
  void ApplyAnimationOverride(const std::string& targetClip, const std::string& overrideClip) {
    animation().SingleOverride(targetClip, overrideClip);
  }
  void SetAdditionalAnimationPack(const AnimationPack& pack) { animation().UsePreset(pack); }
  Ref<Animator> GetAnimator() { return animation().animator(); }

 private:
  // One item that is on the body.
  struct EquipMeta {
    std::string ident;
    bool isInventory = false;
    std::string color;
    ClientData data;
    Rarity rarity = Rarity::common;
    SkinPart part = SkinPart::Torso;
  };
  // The variant of an item that fits the figure: a template for the gender, and a column of the colour
  // texture for the skin or hair.
  struct CustomisationSetting {
    std::string templateName;
    std::optional<int32_t> colorShift;
  };

  bool resolves() const { return _equipFlow == EquipFlow::ResolveMergeConflicts; }
  MetaPtr WornIn(CustomisationSlot slot) const;
  EquipMeta* PlacedIn(CustomisationSlot slot);
  EquipMeta* Placed(const std::string& ident);

  void ResetCustomisationsInternal(const Items& items, const Filter& filter);
  void RemoveCustomisation(MetaPtr meta);
  void InternalEquip(EquipMeta thing);
  SkinPart EquipSkinPart(const EquipMeta& thing);
  void TakeOff(const EquipMeta& thing);
  CustomisationSetting GetCustomisationSettings(const ClientData& data) const;
  void ReColorByUV(int32_t colorShift, SkinPart part);
  void Recolor(const EquipMeta& thing);
  void ManageHair(const EquipMeta& hairMeta);

  void ResolveMergeConflicts(const ClientData* newClientData);
  customisation::Tags ConstructDisableList() const;
  void SetRendersActiveByLogicSlot(CustomisationSlot slot, bool active);

  AnimationOverrideController& animation();
  void SetAnimationPack(const std::string& packName);
  void RemoveAnimationPack(const std::string& packName);

  std::vector<EquipMeta> _equipped;
  std::vector<MetaPtr> _customisation;
  Ref<CombinedHumanSkin> _skin;
  std::optional<AnimationOverrideController> _animationOverride;
  Ref<SceneObject> _container;
  EquipFlow _equipFlow;
  std::string _inventoryColor;
  LazyInjection<IInstantiateService> _instantiateService;
};

}  // namespace scene
