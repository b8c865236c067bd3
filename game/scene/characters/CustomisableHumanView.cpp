/*
 * Dresses a figure from two sources: customisations, which make up its looks, and inventory items,
 * which are worn over them. `_customisation` holds the chosen looks even while gear covers them;
 * `_equipped` holds what was put on the body from both sources. Both pass through InternalEquip,
 * which has `_skin` place the object, dyes it, sets the animation pack and refreshes items whose
 * variant depends on the new one. Customisations that lose a conflict stay placed, but
 * ResolveMergeConflicts switches their renderers off. Gender and colours must come first, because
 * template names and colour shifts are derived from them.
 */
#include "game/scene/characters/CustomisableHumanView.h"

#include <algorithm>

#include "core/assets/IInstantiateService.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Templates.h"
#include "game/data/items/InventoryItemTemplate.h"
#include "game/scene/characters/AnimationSettings.h"
#include "game/scene/characters/CombinedHumanSkin.h"
#include "game/scene/characters/SkinPartSettings.h"
#include "game/scene/render/ReColorConstants.h"
#include "game/scene/render/ShaderProperies.h"
#include "libs/base/Console.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace scene {
namespace {

using customisation::Tags;

bool IsColorVairant(CustomisationSlot slot) {
  return slot == CustomisationSlot::SkinColor || slot == CustomisationSlot::HairColor;
}

// Whether the variants or colours of other items depend on this item.
bool IsBaseCustomisationSlot(const CustomisationItemTemplate& item) {
  return IsColorVairant(item.client.slot) || item.client.slot == CustomisationSlot::Gender;
}

bool HasTag(const Tags& tags, const Tags& among) {
  return std::ranges::any_of(tags, [&](const std::string& tag) { return among.contains(tag); });
}

const AnimationPack* FindPack(const std::string& name) {
  const AnimationPack* pack = AnimationConstants::GetAnimationPreset(name);
  if (!pack) CustomLog::LogError("No animation pack with name " + name + " found in settings");
  return pack;
}

}  // namespace

CustomisableHumanView::MetaPtr CustomisableHumanView::CustomisationMeta::From(
    const customisation::CustomisationItem& item) {
  return std::make_shared<CustomisationMeta>(CustomisationMeta{std::string(item.ident()), item.client(),
                                                               item.color, item.tags, item.conflicting_tags,
                                                               item.lastUse, item.hidden});
}

CustomisableHumanView::CustomisableHumanView(const Ref<SceneObject>& container, EquipFlow equipFlow)
    : _container(container), _equipFlow(equipFlow) {
  if (container) _skin = container->GetInChildren<CombinedHumanSkin>();
}

CustomisableHumanView::CustomisableHumanView(const Ref<SceneObject>& container, const Gear& inventory,
                                             Items customisation, std::string inventoryColor,
                                             EquipFlow equipFlow)
    : CustomisableHumanView(container, equipFlow) {
  if (!container) {
    CustomLog::LogError("Container not found");
    return;
  }
  // Base items go first, since other items look them up to build their template names and colour
  // shifts. Gear follows, so that the remaining customisations find their slots covered and aren't
  // built just to be removed. Conflicts are left to the last call, when everything is on.
  customisation::SortBySlot(customisation);
  ResetCustomisationsInternal(customisation, IsBaseCustomisationSlot);
  ResetInventory(inventory, std::move(inventoryColor));
  ResetCustomisations(customisation, std::not_fn(IsBaseCustomisationSlot));
}

void CustomisableHumanView::Clear() {
  _equipped.clear();
  _customisation.clear();
  if (_skin) _skin->ClearAll();
}

CustomisableHumanView::MetaPtr CustomisableHumanView::WornIn(CustomisationSlot slot) const {
  auto found = std::ranges::find(_customisation, slot, [](const MetaPtr& meta) { return meta->data.slot; });
  return found == _customisation.end() ? nullptr : *found;
}

// The pointer leads into the vector and is invalid after the next item is added to or erased from
// `_equipped`.
CustomisableHumanView::EquipMeta* CustomisableHumanView::PlacedIn(CustomisationSlot slot) {
  auto found = std::ranges::find(_equipped, slot, [](const EquipMeta& thing) { return thing.data.slot; });
  return found == _equipped.end() ? nullptr : &*found;
}

CustomisableHumanView::EquipMeta* CustomisableHumanView::Placed(const std::string& ident) {
  auto found = std::ranges::find(_equipped, ident, &EquipMeta::ident);
  return found == _equipped.end() ? nullptr : &*found;
}

// ---- the figure's looks

void CustomisableHumanView::ResetCustomisations(const Items& items, const Filter& filter) {
  ResetCustomisationsInternal(items, filter);
  if (resolves()) ResolveMergeConflicts(nullptr);
}

void CustomisableHumanView::ResetCustomisationsInternal(const Items& items, const Filter& filter) {
  for (const auto& item : items)
    if (item && item->template_() && (!filter || filter(*item->template_())))
      EquipCustomisationInternal(CustomisationMeta::From(*item), false);
}

void CustomisableHumanView::EquipCustomisationInternal(MetaPtr meta, bool resolveMergeConflicts) {
  const ClientData& data = meta->data;
  // Makes no second entry when the same meta is equipped again, as Unequip does with a covered
  // item.
  if (std::ranges::find(_customisation, meta) == _customisation.end()) _customisation.push_back(meta);
  if (data.slot != CustomisationSlot::None) {
    auto other = std::ranges::find_if(
        _customisation, [&](const MetaPtr& worn) { return worn != meta && worn->data.slot == data.slot; });
    if (other != _customisation.end()) RemoveCustomisation(*other);
    // Gear covers this slot. The customisation stays in the list, and Unequip puts it on when the
    // gear is removed.
    if (const EquipMeta* there = PlacedIn(data.slot); there && there->isInventory) return;
  }
  // The figure's common dye, if there is one, takes precedence over the item's own colour.
  InternalEquip(
      {.ident = meta->ident, .color = _inventoryColor.empty() ? meta->color : _inventoryColor, .data = data});
  if (resolveMergeConflicts) ResolveMergeConflicts(&data);
}

void CustomisableHumanView::RemoveCustomisationInternal(CustomisationSlot slot, const std::string& itemName,
                                                        bool resolveMergeConflicts) {
  MetaPtr meta = WornIn(slot);
  if (!meta || (!itemName.empty() && itemName != meta->ident)) return;
  RemoveCustomisation(meta);
  RefreshVariants();
  if (resolveMergeConflicts) ResolveMergeConflicts(nullptr);
}

// Takes the pointer by value, because a caller may pass an element of `_customisation`, which the
// first step erases.
void CustomisableHumanView::RemoveCustomisation(MetaPtr meta) {
  std::erase(_customisation, meta);
  RemoveAnimationPack(meta->data.animation_pack);
  Unequip(meta->ident);
}

void CustomisableHumanView::SetColor(CustomisationSlot slot,
                                     const customisation::CustomisationItemPtr& colorItem) {
  MetaPtr meta = WornIn(slot);
  if (!meta) return TheConsole().Write(ConsoleKind::error, "No slot found for recolor");
  // Stored in the meta as well, so the choice isn't lost while gear covers the item and it has no
  // entry in `_equipped`.
  meta->color = colorItem ? colorItem->ident() : "";
  EquipMeta* thing = Placed(meta->ident);
  if (!thing) return;
  thing->color = meta->color;
  Recolor(*thing);
}

// ---- the figure's gear

void CustomisableHumanView::ResetInventory(const Gear& inventory, std::string inventoryColor) {
  _inventoryColor = std::move(inventoryColor);
  for (const inventory::InventoryItemInfo& item : inventory) EquipInventoryItem(item.template_, item.rarity);
}

void CustomisableHumanView::EquipInventoryItem(const InventoryItemTemplate* template_, Rarity rarity) {
  if (template_) EquipInventoryItem(template_->ident, template_->client, rarity);
}

void CustomisableHumanView::EquipInventoryItem(const std::string& ident, const ClientData& clientData,
                                               Rarity rarity) {
  // Uses TakeOff and not Unequip, which would put a covered customisation back on when gear
  // replaces gear. Items without a slot displace nothing here.
  if (clientData.slot != CustomisationSlot::None)
    if (const EquipMeta* there = PlacedIn(clientData.slot)) TakeOff(*there);
  InternalEquip(
      {.ident = ident, .isInventory = true, .color = _inventoryColor, .data = clientData, .rarity = rarity});
}

void CustomisableHumanView::RemoveInventoryItem(const std::string& ident) {
  Unequip(ident);
  RefreshVariants();
}

// ---- what is on the body

void CustomisableHumanView::InternalEquip(EquipMeta thing) {
  // An item without a template has nothing to place, but may still bring an animation pack or
  // change the variants of others.
  if (!thing.data.equipped_template.empty() && _skin) {
    thing.part = EquipSkinPart(thing);
    _equipped.push_back(thing);
    if (thing.data.slot == CustomisationSlot::Hat || thing.data.slot == CustomisationSlot::Hair)
      ManageHair(thing);
    Recolor(thing);
  }
  SetAnimationPack(thing.data.animation_pack);
  RefreshVariants(&thing.data);
}

SkinPart CustomisableHumanView::EquipSkinPart(const EquipMeta& thing) {
  CustomisationSetting setting = GetCustomisationSettings(thing.data);
  // For example, a hat without a template of its own gets the name `Worn/default_Hat`.
  if (thing.isInventory && !TheTemplates().Find("Inventory/Templates/" + setting.templateName))
    setting.templateName = Format("Worn/default_{0}", thing.data.slot);  // the item has no own template
  Ref<SceneObject> body = &_skin->object();
  Ref<SceneObject> instance =
      thing.isInventory
          ? _instantiateService->InstantiateItemView(setting.templateName, thing.rarity, body, false)
          : _instantiateService->InstantiateCustomisation(setting.templateName, thing.data.slot, body);
  Ref<SkinPartSettings> settings = instance ? instance->Get<SkinPartSettings>() : Ref<SkinPartSettings>();
  if (!settings) {
    CustomLog::LogError("No settings attachet to bodyPart " +
                        (instance ? instance->name() : setting.templateName));
    if (instance) instance->Destroy();  // otherwise it would lie at the figure's feet for ever
    return SkinPart::Torso;
  }
  SkinPart part = settings->slot;
  // ReplacePart also destroys what was on that part, so RefreshVariants can call this method for
  // an item that is already worn.
  bool placed =
      bool(_skin->ReplacePart(part, settings->type, settings->equipTranslate, settings->equipRotation,
                              settings->equipScale, instance, thing.rarity));
  if (placed && setting.colorShift) ReColorByUV(*setting.colorShift, part);
  return part;
}

void CustomisableHumanView::Unequip(const std::string& ident) {
  const EquipMeta* thing = Placed(ident);
  if (!thing) return;
  // The covered item is looked up before TakeOff, which erases `*thing`. A customisation covers
  // nothing, so only gear brings something back.
  bool covers = thing->isInventory && thing->data.slot != CustomisationSlot::None;
  MetaPtr covered = covers ? WornIn(thing->data.slot) : nullptr;
  TakeOff(*thing);
  if (covered) EquipCustomisation(covered);
}

void CustomisableHumanView::TakeOff(const EquipMeta& thing) {
  if (_skin) _skin->ClearPart(thing.part);
  RemoveAnimationPack(thing.data.animation_pack);
  // The index follows from the address, so `thing` must be an element of `_equipped` and not a
  // copy. It is unusable afterwards, hence the erasure comes last.
  _equipped.erase(_equipped.begin() + (&thing - _equipped.data()));
}

CustomisableHumanView::CustomisationSetting CustomisableHumanView::GetCustomisationSettings(
    const ClientData& data) const {
  CustomisationSetting setting{data.equipped_template, {}};
  std::vector<CustomisationSlot> slots = data.variantSlots;
  // Sorted, so that the template name doesn't depend on the order in the data. With the template
  // `coat` and the slots Gender, worn as `male`, and SkinColor, worn with colour column 3, the
  // result is the name `coat-male` and the shift 3.
  std::ranges::sort(slots);
  for (CustomisationSlot slot : slots) {
    MetaPtr worn = WornIn(slot);
    if (!worn) {
      CustomLog::LogError(Format("No slot for customisation {0} found, that needed for custiomisation {1}",
                                 slot, data.equipped_template));
      break;
    }
    if (IsColorVairant(slot))
      setting.colorShift = worn->data.color_column;
    else
      setting.templateName += "-" + worn->ident;
  }
  return setting;
}

void CustomisableHumanView::RefreshVariants(const ClientData* newClientData) {
  if (!_skin) return;
  for (EquipMeta& thing : _equipped) {
    // Only items that list the new item's slot among their variant slots are touched here. A new
    // colour just shifts the texture; another slot changes the template name, so the object is
    // built again.
    if (newClientData && std::ranges::count(thing.data.variantSlots, newClientData->slot) > 0) {
      if (IsColorVairant(newClientData->slot)) {
        ReColorByUV(newClientData->color_column, thing.part);
      } else {
        thing.part = EquipSkinPart(thing);
        // The new object has its own renderers, so the dye and the hidden state must be set again.
        Recolor(thing);
        auto worn = std::ranges::find(_customisation, thing.ident, &CustomisationMeta::ident);
        if (worn != _customisation.end()) SetRendersActiveByLogicSlot((*worn)->data.slot, !(*worn)->hidden);
      }
    }
    // Follows the steps above, which may have switched all strands on. It also runs without new
    // data, because a hat may have been removed.
    if (thing.data.slot == CustomisationSlot::Hair) ManageHair(thing);
  }
}

void CustomisableHumanView::ReColorByUV(int32_t colorShift, SkinPart part) {
  for (const Ref<Renderer>& renderer : _skin->GetPartRenderers(part))
    if (renderer)
      renderer->properties().SetFloat(ShaderProperies::UvShift,
                                      float(colorShift) * ShaderProperies::COLOR_COLUMN_SHIFT);
}

void CustomisableHumanView::Recolor(const EquipMeta& thing) {
  const bool isDyed = thing.isInventory || !thing.data.color_palette.empty();
  if (_skin && isDyed) _skin->RecolorPart(thing.part, ReColorConstants::GetColor(thing.color));
}

void CustomisableHumanView::ManageHair(const EquipMeta& hairMeta) {
  Ref<SceneObject> hair = _skin->GetSkinPart(hairMeta.part);
  Ref<HairSettings> settings = hair ? hair->GetInChildren<HairSettings>() : Ref<HairSettings>();
  if (!settings) return;
  // Whether the item in this slot is hidden by a conflicting item. A hidden hat doesn't cover any hair.
  auto hasLost = [this](CustomisationSlot slot) {
    MetaPtr worn = WornIn(slot);
    return resolves() && worn && worn->hidden;
  };
  const EquipMeta* hatMeta = hasLost(CustomisationSlot::Hat) ? nullptr : PlacedIn(CustomisationSlot::Hat);
  Ref<SceneObject> hatObject = hatMeta ? _skin->GetSkinPart(hatMeta->part) : Ref<SceneObject>();
  Ref<HatSettings> hat = hatObject ? hatObject->GetInChildren<HatSettings>() : Ref<HatSettings>();
  bool lost = hasLost(hairMeta.data.slot);
  for (const Ref<Renderer>& strand : settings->hairParts) {
    if (!strand) continue;
    auto isCalled = [&](const std::string& name) { return EqualsIgnoreCase(name, strand->object().name()); };
    // Without a hat all strands of visible hair show. With one, just those that it names do, so a
    // hat with an empty list hides them all.
    strand->SetEnabled(!lost && (!hat || std::ranges::any_of(hat->activeHairParts, isCalled)));
  }
}

// ---- items that conflict with each other

void CustomisableHumanView::ResolveMergeConflicts(const ClientData* newClientData) {
  Tags banned = ConstructDisableList();
  for (const MetaPtr& meta : _customisation) {
    meta->hidden = HasTag(meta->selfTags, banned);
    SetRendersActiveByLogicSlot(meta->data.slot, !meta->hidden);
  }
  // Comes last: ManageHair reads the flags set above, and the loop may have switched on strands
  // that a hat covers.
  RefreshVariants(newClientData);
}

// The item used last wins. Suppose a hat has the tag `hat` and conflicts with `tall`, and a hairdo
// has the tag `tall` and no conflicts. If the hat was used last, it is kept and bans `tall`, so
// the result is {tall}. If the hairdo was used last, `tall` is kept, the hat loses and bans its
// own tag, so the result is {hat}.
Tags CustomisableHumanView::ConstructDisableList() const {
  std::vector<MetaPtr> latestFirst = _customisation;
  // Stable, so items with equal `lastUse` keep their order in `_customisation`.
  std::ranges::stable_sort(latestFirst, std::greater(), &CustomisationMeta::lastUse);
  Tags banned, kept;
  for (const MetaPtr& meta : latestFirst) {
    // An item that is already banned must not ban others.
    if (HasTag(meta->selfTags, banned)) continue;
    bool loses = HasTag(meta->conflictingTags, kept);
    if (!loses) kept.insert(meta->selfTags.begin(), meta->selfTags.end());
    // A kept tag is never banned, and a banned item's tags are never kept, so the two sets share
    // no tag.
    for (const std::string& tag : loses ? meta->selfTags : meta->conflictingTags)
      if (!kept.contains(tag)) banned.insert(tag);
  }
  return banned;
}

void CustomisableHumanView::SetRendersActiveByLogicSlot(CustomisationSlot slot, bool active) {
  const EquipMeta* thing = PlacedIn(slot);
  if (!thing || !_skin) return;
  for (const Ref<Renderer>& renderer : _skin->GetPartRenderers(thing->part))
    if (renderer) renderer->SetEnabled(active);
}

// ---- animations

AnimationOverrideController& CustomisableHumanView::animation() {
  if (!_animationOverride)
    _animationOverride.emplace(_container ? _container->GetInChildren<Animator>() : Ref<Animator>());
  return *_animationOverride;
}

void CustomisableHumanView::SetAnimationPack(const std::string& packName) {
  if (packName.empty()) return;
  if (const AnimationPack* pack = FindPack(packName)) animation().UsePreset(*pack);
}

void CustomisableHumanView::RemoveAnimationPack(const std::string& packName) {
  // Without a controller no pack is in use, so none is created just to clear one.
  if (packName.empty() || !_animationOverride) return;
  if (const AnimationPack* pack = FindPack(packName)) _animationOverride->ClearPreset(*pack);
}

}  // namespace scene
