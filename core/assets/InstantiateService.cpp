/*
 * Turns the short name of a template into a scene object under a given parent. The public methods
 * differ mainly in the folder they put before the name and in the default they allow. They pass
 * the full path to the private Instantiate, which looks it up, logs a miss, tries the default if
 * there is one, and copies what it found. GetWallTemplate skips that path and returns the template
 * itself, while InstantiateItemView goes on to colour the copy by rarity. No method changes the
 * service's fields, so calls can come in any order.
 */
#include "core/assets/InstantiateService.h"

#include "core/assets/IResourceManager.h"
#include "core/scenes/IRenderSettings.h"
#include "engine/render/Renderer.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace core {
namespace {

// Both defaults are full paths, because Instantiate looks a default up as it is, without adding a
// folder. This one also replaces missing wall items, buildings and expand previews, although it
// lies in the inventory's folder.
constexpr const char* DefaultItem = "Inventory\\Templates\\default_inv_item";
// Replaces missing map items and external static items.
constexpr const char* DefaultMapItem = "Shop\\Items\\chest_t1";

}  // namespace

// Makes at most two lookups. For example, InstantiateMapItem with the path "lamp" looks for
// Shop\Items\lamp. If that is missing, it logs "Item template lamp not found, instantinating
// default" and copies Shop\Items\chest_t1 instead.
Ref<SceneObject> InstantiateService::Instantiate(const std::string& path, const Ref<SceneObject>& parent,
                                                 const std::string& what, const char* defaultPath) {
  Ref<SceneObject> found = _resourceManager.getResource<SceneObject>(path);
  if (!found) {
    // Logged even when the default then replaces the template, so that a wrong path is noticed
    // although something appears on the screen.
    CustomLog::LogError(what + " not found" + (defaultPath ? ", instantinating default" : ""));
    // If the default is missing too, nothing more is logged and `found` stays null.
    if (defaultPath) found = _resourceManager.getResource<SceneObject>(defaultPath);
  }
  // Callers get a copy, so they can change it, as InstantiateItemView does, without changing the
  // template. Null is passed on, so callers have to check the result.
  return found ? found->Copy(parent) : found;
}

// ---- the shop

Ref<SceneObject> InstantiateService::InstantiateMapItem(const std::string& path,
                                                        const Ref<SceneObject>& parent) {
  return Instantiate("Shop\\Items\\" + path, parent, "Item template " + path, DefaultMapItem);
}

Ref<SceneObject> InstantiateService::InstantiateWallItem(const std::string& path,
                                                         const Ref<SceneObject>& parent) {
  return Instantiate("Shop\\WallItems\\" + path, parent, "Item template " + path, DefaultItem);
}

Ref<SceneObject> InstantiateService::InstantiateBuilding(const std::string& path,
                                                         const Ref<SceneObject>& parent) {
  return Instantiate("Shop\\Building\\" + path, parent, "Item template " + path, DefaultItem);
}

// Unlike InstantiateBuilding, which reads the same folder, this makes no copy, logs nothing and
// has no default. Callers should only read from the result, because it is the template that
// buildings are copied from.
Ref<SceneObject> InstantiateService::GetWallTemplate(const std::string& path) {
  return _resourceManager.getResource<SceneObject>("Shop\\Building\\" + path);
}

Ref<SceneObject> InstantiateService::InstantiateExternalStaticItem(const std::string& name,
                                                                   const Ref<SceneObject>& parent) {
  // The log gets this full path, whereas most other methods log only the name that they were
  // given.
  std::string path = "Shop\\ExternalStaticItems\\" + name;
  return Instantiate(path, parent, "ExternalStaticItem template " + path, DefaultMapItem);
}

Ref<SceneObject> InstantiateService::InstantiateExpandPreview(const std::string& path,
                                                              const Ref<SceneObject>& parent) {
  return Instantiate("Shop\\Preview\\" + path, parent, "Item template " + path, DefaultItem);
}

// ---- items, consumables and previews

Ref<SceneObject> InstantiateService::InstantiateItemView(const std::string& path, data::Rarity rarity,
                                                         const Ref<SceneObject>& parent,
                                                         bool useRarityOutline) {
  // From here on, the view may be the default item. It is then coloured by the rarity that was
  // asked for, like the real one.
  Ref<SceneObject> view =
      Instantiate("Inventory\\Templates\\" + path, parent, "Item template " + path, DefaultItem);
  // The view is null if the default is missing as well. Common items keep the look of their
  // template, and so do all items if the service was created without render settings.
  if (!view || rarity == data::Rarity::common || !_renderSettings) return view;
  // An item may have several renderers, for example one for each shoe.
  for (const Ref<Renderer>& renderer : view->GetAllInChildren<Renderer>()) {
    // The flag controls only the outline value. The rim colour below is set for every rarity that
    // gets this far.
    if (useRarityOutline)
      renderer->properties().SetFloat("_Rarity_Value", _renderSettings->rarityValue(rarity));
    renderer->properties().SetColor("_Rarity_RimColor", _renderSettings->rimColor(rarity));
  }
  return view;
}

// Has no default: if the template is missing, the error is logged and the caller gets null. The
// same holds for the preview parts, shell game and booster previews, characters and cutscenes
// below.
Ref<SceneObject> InstantiateService::InstantiateConsumables(const std::string& path,
                                                            const Ref<SceneObject>& parent) {
  return Instantiate("Inventory\\Templates\\Consumables/" + path, parent, "Item template " + path);
}

Ref<SceneObject> InstantiateService::InstantiatePreviewPart(const std::string& path,
                                                            const Ref<SceneObject>& parent) {
  return Instantiate("PreviewParts\\Templates\\" + path, parent, "Item template " + path);
}

Ref<SceneObject> InstantiateService::InstantiateShellItemPreview(const std::string& path,
                                                                 const Ref<SceneObject>& parent) {
  return Instantiate("ShellGame\\Preview\\" + path, parent, "Item template " + path);
}

Ref<SceneObject> InstantiateService::InstantiateBoosterPreview(const std::string& path,
                                                               const Ref<SceneObject>& parent) {
  return Instantiate("LootBoxes\\Preview\\" + path, parent, "Item template " + path);
}

// ---- characters and cutscenes

Ref<SceneObject> InstantiateService::InstantiateCharacter(const std::string& path,
                                                          const Ref<SceneObject>& parent) {
  return Instantiate("Characters\\Template\\" + path, parent, "Item template " + path);
}

Ref<SceneObject> InstantiateService::InstantiateCustomisation(const std::string& name,
                                                              data::CustomisationSlot slot,
                                                              const Ref<SceneObject>& parent) {
  // `folder` must come first in this declaration, because `path` is built from it.
  std::string folder = Format("Characters\\Template\\Customisation\\{0}/", slot), path = folder + name;
  // The default comes from the folder of the same slot, so a missing part is replaced by one that
  // fits there: SLOT/hat_7 becomes SLOT/default_1. The temporary string behind c_str() lives until
  // Instantiate returns, which is long enough because Instantiate doesn't keep the pointer.
  return Instantiate(path, parent, "Customisation template " + path, (folder + "default_1").c_str());
}

Ref<SceneObject> InstantiateService::InstantiateCutscene(const std::string& sceneName,
                                                         const Ref<SceneObject>& parent) {
  std::string path = "Cutscenes\\" + sceneName;
  return Instantiate(path, parent, "Item template " + path);
}

}  // namespace core
