/*
 * Declares the service that creates scene objects from packaged templates, grouped by the part of
 * the game that shows them. The public methods build a path and share one private method for the
 * lookup, the logging, the default and the copy. The service holds only the two dependencies that
 * it gets when it is created.
 */
#pragma once

#include "core/assets/IInstantiateService.h"

namespace core {

// Declarations are enough here, because the header only stores a reference and a Ref. The source
// file includes the full types.
class IRenderSettings;
class IResourceManager;

class InstantiateService final : public IInstantiateService {
 public:
  // `renderSettings` may be null. Items are then created without any rarity colours.
  InstantiateService(IResourceManager& resourceManager, Ref<IRenderSettings> renderSettings)
      : _resourceManager(resourceManager), _renderSettings(std::move(renderSettings)) {}

  // Of the shop's methods, those that instantiate have a default template, so their result is null
  // only if the default is missing too.
  Ref<SceneObject> InstantiateMapItem(const std::string& path, const Ref<SceneObject>& parent) override;
  Ref<SceneObject> InstantiateWallItem(const std::string& path, const Ref<SceneObject>& parent) override;
  Ref<SceneObject> InstantiateBuilding(const std::string& path, const Ref<SceneObject>& parent) override;
  // Returns the template itself, not a copy, and null without a log entry if there is none.
  Ref<SceneObject> GetWallTemplate(const std::string& path) override;
  Ref<SceneObject> InstantiateExternalStaticItem(const std::string& name,
                                                 const Ref<SceneObject>& parent) override;
  Ref<SceneObject> InstantiateExpandPreview(const std::string& path, const Ref<SceneObject>& parent) override;

  // The only method here that changes the copy after creating it. `useRarityOutline` adds the
  // outline value to the rim colour, and neither is set for common items.
  Ref<SceneObject> InstantiateItemView(const std::string& path, data::Rarity rarity,
                                       const Ref<SceneObject>& parent, bool useRarityOutline) override;
  Ref<SceneObject> InstantiateConsumables(const std::string& path, const Ref<SceneObject>& parent) override;
  Ref<SceneObject> InstantiatePreviewPart(const std::string& path, const Ref<SceneObject>& parent) override;
  Ref<SceneObject> InstantiateShellItemPreview(const std::string& path,
                                               const Ref<SceneObject>& parent) override;
  Ref<SceneObject> InstantiateBoosterPreview(const std::string& path,
                                             const Ref<SceneObject>& parent) override;

  Ref<SceneObject> InstantiateCharacter(const std::string& path, const Ref<SceneObject>& parent) override;
  // The default depends on `slot`, so each slot's folder needs its own default_1.
  Ref<SceneObject> InstantiateCustomisation(const std::string& name, data::CustomisationSlot slot,
                                            const Ref<SceneObject>& parent) override;
  Ref<SceneObject> InstantiateCutscene(const std::string& sceneName, const Ref<SceneObject>& parent) override;

 private:
  // `what` names the template in the log. Returns null if the templates at `path` and `defaultPath` are
  // missing.
  Ref<SceneObject> Instantiate(const std::string& path, const Ref<SceneObject>& parent,
                               const std::string& what, const char* defaultPath = nullptr);

  // Not owned, so the resource manager must outlive this service.
  IResourceManager& _resourceManager;
  Ref<IRenderSettings> _renderSettings;
};

}  // namespace core
