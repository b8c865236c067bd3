#pragma once

#include <string>

#include "game/data/CustomisationSlot.h"
#include "game/data/Rarity.h"
#include "libs/base/Ref.h"

namespace engine {
class SceneObject;
}

namespace core {

// Creates the scene objects of items, furniture, characters and other things whose names come from the
// server. Each kind of thing has its own folder of templates. If a template is missing, an error is logged.
// Some functions then use a default template, and all others return null. Without a parent, the new object
// becomes a root of the scene.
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
  // The edges of items that aren't common are tinted in the colour of their rarity. With `useRarityOutline`,
  // these items also get the rarity's value for outlines (IRenderSettings::rarityValue).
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
