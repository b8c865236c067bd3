#pragma once

#include <string>

#include "game/data/CustomisationSlot.h"
#include "game/data/Rarity.h"
#include "libs/base/Ref.h"

namespace engine {
class SceneObject;
}

namespace core {

// Creates the scene objects of things that the server names: items, furniture, characters. Each kind has its
// own folder of templates. If a template is missing, an error is logged; some functions then use a default
// template, the others return null. Without a parent, the new object becomes a root of the scene.
class IInstantiateService {
 public:
  virtual ~IInstantiateService() = default;

  // ---- the shop
  virtual Ref<SceneObject> InstantiateMapItem(const std::string& path, const Ref<SceneObject>& parent) = 0;
  virtual Ref<SceneObject> InstantiateWallItem(const std::string& path, const Ref<SceneObject>& parent) = 0;
  virtual Ref<SceneObject> InstantiateBuilding(const std::string& path, const Ref<SceneObject>& parent) = 0;
  // Returns the template itself, not a copy in the scene. If the template is missing, returns null and logs
  // nothing.
  virtual Ref<SceneObject> GetWallTemplate(const std::string& path) = 0;
  virtual Ref<SceneObject> InstantiateExternalStaticItem(const std::string& name,
                                                         const Ref<SceneObject>& parent) = 0;
  virtual Ref<SceneObject> InstantiateExpandPreview(const std::string& path,
                                                    const Ref<SceneObject>& parent) = 0;

  // ---- items, consumables and previews
  // The edges of items that aren't common get the colour of their rarity. With `useRarityOutline`, they also
  // get the rarity's outline (IRenderSettings::rarityValue).
  virtual Ref<SceneObject> InstantiateItemView(const std::string& path, data::Rarity rarity,
                                               const Ref<SceneObject>& parent, bool useRarityOutline) = 0;
  virtual Ref<SceneObject> InstantiateConsumables(const std::string& path,
                                                  const Ref<SceneObject>& parent) = 0;
  virtual Ref<SceneObject> InstantiatePreviewPart(const std::string& path,
                                                  const Ref<SceneObject>& parent) = 0;
  virtual Ref<SceneObject> InstantiateShellItemPreview(const std::string& path,
                                                       const Ref<SceneObject>& parent) = 0;
  virtual Ref<SceneObject> InstantiateBoosterPreview(const std::string& path,
                                                     const Ref<SceneObject>& parent) = 0;

  // ---- characters and cutscenes
  virtual Ref<SceneObject> InstantiateCharacter(const std::string& path, const Ref<SceneObject>& parent) = 0;
  virtual Ref<SceneObject> InstantiateCustomisation(const std::string& name, data::CustomisationSlot slot,
                                                    const Ref<SceneObject>& parent) = 0;
  virtual Ref<SceneObject> InstantiateCutscene(const std::string& sceneName,
                                               const Ref<SceneObject>& parent) = 0;
};

}  // namespace core
