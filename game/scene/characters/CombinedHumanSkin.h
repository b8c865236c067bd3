#pragma once

#include <map>
#include <optional>
#include <vector>

#include "game/data/Rarity.h"
#include "game/scene/characters/SkinPart.h"
#include "game/scene/characters/SkinnedRendererCombiner.h"
#include "game/scene/render/IRenderContainer.h"

namespace scene {

class SkinPartSettings;

// Sits on the root of a figure. Contains the items that the figure wears, at most one on each part of the
// body, and all of the figure's renderers. CustomisableHumanView decides which item goes where.
class CombinedHumanSkin : public Component, public IRenderContainer {
 public:
  // The renderers of the body, then those of the worn items, oldest first.
  const Renderers& renderers() const override { return _renderers; }

  // With `inEditMode`, items that are taken off are destroyed at once, not at the end of the frame.
  void Init(bool inEditMode);
  // Returns the object that is now worn there, or an empty Ref if `instance` couldn't be put on.
  virtual Ref<SceneObject> ReplacePart(SkinPart part, PartType type, const Vector3& localTransition,
                                       const Vector3& localRotation, const Vector3& equipScale,
                                       const Ref<SceneObject>& instance, Rarity rarity);
  virtual void ClearPart(SkinPart part);
  void ClearAll();

  bool HasPart(SkinPart part) const { return _skinParts.contains(part); }
  Ref<SceneObject> GetSkinPart(SkinPart part) const;
  // Empty if nothing is worn on this part.
  const Renderers& GetPartRenderers(SkinPart part) const;
  // A transparent colour removes the dye.
  void RecolorPart(SkinPart part, const Color& color);

 protected:
  void Created() override;

  Renderers _renderers;

 private:
  struct Placed {
    Ref<SceneObject> object;
    Renderers renderers;
  };
  void SavePart(SkinPart part, const Ref<SceneObject>& object);

  SETTING(Renderers, _staticRenderers);
  std::map<SkinPart, Placed> _skinParts;
  std::optional<SkinnedRendererCombiner> _combiner;
  bool _inEditMode = false;
};

// The dummy of a showcase. On each part of the body where it wears no item, it shows the default part from
// `_defaultParts`.
class SlotViewCombinedSkin : public CombinedHumanSkin {
 public:
  Ref<SceneObject> ReplacePart(SkinPart part, PartType type, const Vector3& localTransition,
                               const Vector3& localRotation, const Vector3& equipScale,
                               const Ref<SceneObject>& instance, Rarity rarity) override;
  void ClearPart(SkinPart part) override;

 protected:
  void Created() override;

 private:
  void ShowDefault(SkinPart part, bool shown);

  SETTING(std::vector<Ref<SkinPartSettings>>, _defaultParts);
};

// Hides a figure and shows it again, except the renderers that were already hidden: `disabledParts`.
struct RenderContainerUtils {
  static void DisableRenderers(const IRenderContainer& container, Renderers& disabledParts);
  static void EnableRenderers(const IRenderContainer& container, const Renderers& disabledParts);
};

}  // namespace scene
