/*
 * Chooses which light preset is active and remembers it, and turns rarities into colours and
 * shader values. The methods that set or restore a light pass through SetGlobalSettingsInternal,
 * which finds the preset, applies it and records it in the shared Lighting state. They differ
 * mainly in the conditions under which they leave the light alone. SetRenderSettings has to name a
 * scene light before SetSceneMode has one to return to.
 */
#include "game/scene/render/RenderConstants.h"

#include "core/container/LazyInjection.h"
#include "core/scenes/ISceneController.h"
#include "engine/render/Renderer.h"
#include "game/scene/render/DynamicMaterialSettings.h"
#include "game/scene/render/ShaderProperies.h"
#include "gui/core/IGUIManager.h"
#include "libs/logging/CustomLog.h"

namespace scene {
namespace {

struct Lighting {
  // The first is the light to return to after a window, the second the last one applied. Both are
  // empty until a light is set.
  std::string sceneSettingsName, currentSettingsName;
  RenderSettingsGroup currentGroup = RenderSettingsGroup::Scene;
  LazyInjection<IDynamicMaterialSettingsManager> dynamicMaterials;
};

// Conditions under which a light isn't applied: the current light has the same group, or the same name.
struct Unless {
  bool sameGroup = false, sameName = false;
};

bool SetGlobalSettingsInternal(const std::string& name, Unless unless) {
  Lighting& lighting = ResettableSingleton<Lighting>();
  if (unless.sameName && name == lighting.currentSettingsName) return false;
  const RenderSettings* preset = RenderConstants::settings().Find(name);
  if (!preset) {
    CustomLog::LogError("unable to find settings with name " + name);
    return false;
  }
  if (unless.sameGroup && preset->group == lighting.currentGroup) return false;
  preset->Apply();
  lighting.dynamicMaterials->Apply(preset->group);
  // Recorded only once the preset is applied, so an unknown name leaves the state as it was.
  lighting.currentSettingsName = preset->name;
  lighting.currentGroup = preset->group;
  return true;
}

void ApplyIfNamed(const std::string& name, Unless unless) {
  // An empty name means that no light is chosen, which isn't an error to log.
  if (!name.empty()) SetGlobalSettingsInternal(name, unless);
}

}  // namespace

const GlobalRenderSettings& RenderConstants::settings() {
  static const GlobalRenderSettings defaults;
  Ref<GlobalRenderSettings> found = FindAsset<GlobalRenderSettings>("Settings/GlobalRenderSettings");
  return found ? *found : defaults;
}

// ---- light

void RenderConstants::SetRenderSettings(const std::string& name, bool isSceneSettings) {
  if (SetGlobalSettingsInternal(name, {.sameName = true}) && isSceneSettings)
    ResettableSingleton<Lighting>().sceneSettingsName = name;
}

const RenderSettings* RenderConstants::sceneSettings() {
  return settings().Find(ResettableSingleton<Lighting>().sceneSettingsName);
}

void RenderConstants::SetSceneMode() {
  // Portrait values go back to scale 1 even if the light itself needs no change.
  settings().photoSettings.Apply(1);
  ApplyIfNamed(ResettableSingleton<Lighting>().sceneSettingsName, {.sameGroup = true, .sameName = true});
}

void RenderConstants::SetUIMode() {
  ApplyIfNamed(settings().previewSettingsName, {.sameGroup = true, .sameName = true});
}

void RenderConstants::RestoreSceneMode() {
  settings().photoSettings.Apply(1);
  // No conditions here: the current light is applied again although its name and group match.
  ApplyIfNamed(ResettableSingleton<Lighting>().currentSettingsName, {});
  RestoreGrid();
}

void RenderConstants::RestoreUIMode() {
  ApplyIfNamed(ResettableSingleton<Lighting>().currentSettingsName, {.sameGroup = true});
}

void RenderConstants::RestoreGrid() {
  Ref<Material> floor = settings().GetFloorMaterial(LazyInjection<ISceneController>()->ActiveScene());
  // Without a floor material or a window manager the keyword stays as it is.
  if (LazyInjection<gui::IGUIManager> windows; floor && windows)
    floor->SetKeyword(ShaderProperies::Grid_key, HasFlag(windows->uiMode(), gui::UIMode::Design));
}

// ---- rarity

Color RenderConstants::rimColor(Rarity rarity) {
  for (const RimColor& rim : settings().rimColors)
    if (rim.rarity == rarity) return rim.color;
  return Color::Clear();
}

float RenderConstants::rarityValue(Rarity rarity) {
  // The values are distinct levels of an 8-bit channel: 255 for uncommon, then 252, 250 and 248,
  // and for the rest 0.9568 * 255, about 244.
  switch (rarity) {
    case Rarity::uncommon:
      return 1;
    case Rarity::rare:
      return 252.0f / 255;
    case Rarity::epic:
      return 250.0f / 255;
    case Rarity::legendary:
      return 248.0f / 255;
    default:
      return 0.9568f;
  }
}

void RenderConstants::SetRenderListRarity(const Renderers& renderers, Rarity rarity) {
  Color color = rimColor(rarity);
  for (const Ref<Renderer>& renderer : renderers)
    if (renderer) renderer->properties().SetColor(ShaderProperies::Rarity_RimColor, color);
}

}  // namespace scene
