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

// Dresses one figure: with its looks, one item for each slot, and with gear, which covers the looks of its
// slot. The code that shows the figure owns this object; the items that it puts on belong to the figure.
// Colours are names from the palettes; an empty name means no colour.
//
//   Ref<SceneObject> figure = instantiate.InstantiateCharacter("EmptyCharacter", parent);
//   CustomisableHumanView view(figure, gear, manager.GetRandomCustomisationFor(heroes), "dye_red");
class CustomisableHumanView {
 public:
  using EquipFlow = scene::EquipFlow;
  using Items = customisation::CustomisationItems;
  using Gear = std::vector<inventory::InventoryItemInfo>;
  using Filter = std::function<bool(const CustomisationItemTemplate&)>;

  // One of the figure's looks, whether it is visible or not.
  struct CustomisationMeta {
    std::string ident;
    ClientData data;
    std::string color;
    customisation::Tags selfTags, conflictingTags;
    double lastUse = 0;   // if two looks conflict, only the later one shows
    bool hidden = false;  // a conflicting look shows instead

    static std::shared_ptr<CustomisationMeta> From(const customisation::CustomisationItem& item);
  };
  using MetaPtr = std::shared_ptr<CustomisationMeta>;

  // Takes a figure that wears nothing yet.
  explicit CustomisableHumanView(const Ref<SceneObject>& container,
                                 EquipFlow equipFlow = EquipFlow::Standard);
  CustomisableHumanView(const Ref<SceneObject>& container, const Gear& inventory, Items customisation,
                        std::string inventoryColor, EquipFlow equipFlow = EquipFlow::Standard);

  EquipFlow equipFlow() const { return _equipFlow; }
  void Clear();

  // ---- looks
  const std::vector<MetaPtr>& customisation() const { return _customisation; }
  // Adds these looks to what the figure has: call Clear first for a whole new look.
  void ResetCustomisations(const Items& items, const Filter& filter = {});
  void EquipCustomisation(MetaPtr meta) { EquipCustomisationInternal(std::move(meta), resolves()); }
  // If a name is given, the item is taken off only if it has this name.
  void RemoveCustomisation(CustomisationSlot slot, const std::string& itemName = {}) {
    RemoveCustomisationInternal(slot, itemName, resolves());
  }
  void SetColor(CustomisationSlot slot, const customisation::CustomisationItemPtr& colorItem);
  // Use these for several changes in a row, and resolve conflicts only with the last one.
  void EquipCustomisationInternal(MetaPtr meta, bool resolveMergeConflicts);
  void RemoveCustomisationInternal(CustomisationSlot slot, const std::string& itemName,
                                   bool resolveMergeConflicts);

  // ---- gear. `inventoryColor` dyes the gear, and the looks that are put on afterwards.
  void ResetInventory(const Gear& inventory, std::string inventoryColor);
  void EquipInventoryItem(const InventoryItemTemplate* template_, Rarity rarity);
  void EquipInventoryItem(const std::string& ident, const ClientData& clientData, Rarity rarity);
  void RemoveInventoryItem(const std::string& ident);

  // ---- looks and gear
  // Takes the item off. Looks that gear had covered show again.
  void Unequip(const std::string& ident);
  // Rebuilds or recolours the items that depend on the slot of this new item. Hides hair below a hat.
  void RefreshVariants(const ClientData* newClientData = nullptr);

  // ---- animations
  void SetAnimationKey(Animator::Name key, bool value) { animation().SetAnimationKey(key, value); }
  void SetAnimationTrigger(Animator::Name trigger) { animation().SetAnimationTrigger(trigger); }
  void ApplyAnimationOverride(const std::string& targetClip, const std::string& overrideClip) {
    animation().SingleOverride(targetClip, overrideClip);
  }
  // Unused.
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
  // The template for the figure's gender, and the column of its skin or hair colour.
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
