/*
 * Puts item objects on a figure's body and keeps the list of its renderers in step. ReplacePart
 * clears the part and lets the combiner attach the new object, then SavePart records it in
 * `_skinParts` and appends its renderers to `_renderers`; ClearPart undoes both.
 * SlotViewCombinedSkin switches default parts on and off around these steps. RenderContainerUtils
 * works on the resulting list, to hide a figure and show it again.
 */
#include "game/scene/characters/CombinedHumanSkin.h"

#include <algorithm>

#include "core/utils/EngineUtils.h"
#include "engine/render/Renderer.h"
#include "game/scene/characters/SkinPartSettings.h"
#include "game/scene/render/RenderConstants.h"
#include "game/scene/render/ShaderProperies.h"
#include "game/scene/render/lights/VolumeLightableObject.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace scene {
namespace {

bool Holds(const Renderers& renderers, const Ref<Renderer>& renderer) {
  return std::ranges::find(renderers, renderer) != renderers.end();
}

}  // namespace

void CombinedHumanSkin::Created() {
  if (!_combiner) Init(false);  // already done if the figure was dressed while it was inactive
}

// Sets the list back to the body's own renderers, so it belongs before the first item is put on.
void CombinedHumanSkin::Init(bool inEditMode) {
  _inEditMode = inEditMode;
  if (!_combiner) _combiner.emplace(object());
  _renderers = _staticRenderers;
}

Ref<SceneObject> CombinedHumanSkin::ReplacePart(SkinPart part, PartType type, const Vector3& localTransition,
                                                const Vector3& localRotation, const Vector3& equipScale,
                                                const Ref<SceneObject>& instance, Rarity rarity) {
  // Returns before ClearPart, so the item worn there stays.
  if (type == PartType::BlendShape) return {};
  if (type != PartType::BoneSlot && type != PartType::SkinnedMesh) {
    CustomLog::LogError(Format("Unknown skin part {0} for part {1}", part, instance ? instance->name() : ""));
    return {};
  }
  if (!_combiner) Init(false);
  // Comes before the null check, so that a call without an instance empties the part.
  ClearPart(part);
  if (!instance) return {};
  Ref<SceneObject> placed =
      type == PartType::BoneSlot
          ? _combiner->StitchBoneSlot(*instance, NameOf(part), localTransition, localRotation, equipScale)
          : _combiner->StitchSkinnedMesh(*instance, _inEditMode);
  if (!placed) return {};
  SavePart(part, placed);
  if (type == PartType::SkinnedMesh && rarity != Rarity::common)
    RenderConstants::SetRenderListRarity(GetPartRenderers(part), rarity);
  return placed;
}

void CombinedHumanSkin::SavePart(SkinPart part, const Ref<SceneObject>& object) {
  // Inactive children count too, so that a renderer switched on later can still be recoloured and
  // hidden.
  Renderers renderers = object->GetAllInChildren<Renderer>(Inactive::included);
  _renderers.insert(_renderers.end(), renderers.begin(), renderers.end());
  _skinParts[part] = {object, std::move(renderers)};
}

void CombinedHumanSkin::ClearPart(SkinPart part) {
  // Takes the entry out of the map but keeps its list of renderers alive for the next step.
  auto entry = _skinParts.extract(part);
  if (!entry) return;
  const Placed& placed = entry.mapped();
  std::erase_if(_renderers, [&](const Ref<Renderer>& renderer) { return Holds(placed.renderers, renderer); });
  if (placed.object) {
    if (_inEditMode)
      placed.object->DestroyNow();
    else
      placed.object->Destroy();
  }
}

// Relies on ClearPart to remove the entry from the map. An override must do so too, or this loop
// never ends.
void CombinedHumanSkin::ClearAll() {
  while (!_skinParts.empty()) ClearPart(_skinParts.begin()->first);
}

Ref<SceneObject> CombinedHumanSkin::GetSkinPart(SkinPart part) const {
  auto found = _skinParts.find(part);
  return found == _skinParts.end() ? Ref<SceneObject>() : found->second.object;
}

const Renderers& CombinedHumanSkin::GetPartRenderers(SkinPart part) const {
  // Lets the function return a reference when nothing is worn.
  static const Renderers none;
  auto found = _skinParts.find(part);
  return found == _skinParts.end() ? none : found->second.renderers;
}

void CombinedHumanSkin::RecolorPart(SkinPart part, const Color& color) {
  for (const Ref<Renderer>& renderer : GetPartRenderers(part))
    if (renderer) renderer->properties().SetColor(ShaderProperies::Recolor_Color, color);
}

// ---- SlotViewCombinedSkin

void SlotViewCombinedSkin::Created() {
  CombinedHumanSkin::Created();
  // Replaces the list from Init with the renderers of the whole dummy, including those that are
  // inactive now.
  _renderers = object().GetAllInChildren<Renderer>(Inactive::included);
  VolumeLightableObject::SetupLightForObject(&object(), LightSector::Shop);
}

Ref<SceneObject> SlotViewCombinedSkin::ReplacePart(SkinPart part, PartType type,
                                                   const Vector3& localTransition,
                                                   const Vector3& localRotation, const Vector3& equipScale,
                                                   const Ref<SceneObject>& instance, Rarity rarity) {
  Ref<SceneObject> placed = CombinedHumanSkin::ReplacePart(part, type, localTransition, localRotation,
                                                           equipScale, instance, rarity);
  // Must follow the base call, whose ClearPart may have just shown the default part again.
  ShowDefault(part, false);
  return placed;
}

void SlotViewCombinedSkin::ClearPart(SkinPart part) {
  CombinedHumanSkin::ClearPart(part);
  ShowDefault(part, true);
}

void SlotViewCombinedSkin::ShowDefault(SkinPart part, bool shown) {
  // Only the first default part for this slot is switched.
  for (const Ref<SkinPartSettings>& settings : _defaultParts)
    if (settings && settings->slot == part)
      return EngineUtils::SetActiveWithCheck(&settings->object(), shown);
}

void RenderContainerUtils::DisableRenderers(const IRenderContainer& container, Renderers& disabledParts) {
  for (const Ref<Renderer>& renderer : container.renderers()) {
    if (!renderer) continue;
    // Noted before it is switched off. A second call in a row with the same list would note every
    // renderer, and EnableRenderers would then show none.
    if (!renderer->isEnabled()) disabledParts.push_back(renderer);
    renderer->SetEnabled(false);
  }
}

void RenderContainerUtils::EnableRenderers(const IRenderContainer& container,
                                           const Renderers& disabledParts) {
  for (const Ref<Renderer>& renderer : container.renderers())
    if (renderer && !Holds(disabledParts, renderer)) renderer->SetEnabled(true);
}

}  // namespace scene
