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

// Sits on the root of a figure and holds what the figure wears, one item for each part of the body. Also
// knows all of the figure's renderers. CustomisableHumanView decides which item goes where.
class CombinedHumanSkin : public Component, public IRenderContainer {
 public:
  // The figure's own renderers, then those of its parts in the order they came.
  const Renderers& renderers() const override { return _renderers; }

  // In edit mode what is taken off is destroyed at once, not at the end of the frame.
  void Init(bool inEditMode);
  // Returns the new part's object; empty if the instance couldn't be put on.
  virtual Ref<SceneObject> ReplacePart(SkinPart part, PartType type, const Vector3& localTransition,
                                       const Vector3& localRotation, const Vector3& equipScale,
                                       const Ref<SceneObject>& instance, Rarity rarity);
  virtual void ClearPart(SkinPart part);
  void ClearAll();

  bool HasPart(SkinPart part) const { return _skinParts.contains(part); }  // unused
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

// The dummy of a showcase. It has parts of its own, each of which shows while nothing is worn in its place.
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

// Hides a figure and shows it again as it was. The caller keeps the list between the two.
struct RenderContainerUtils {
  static void DisableRenderers(const IRenderContainer& container, Renderers& disabledParts);
  static void EnableRenderers(const IRenderContainer& container, const Renderers& disabledParts);
};

}  // namespace scene
