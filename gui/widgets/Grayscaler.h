#pragma once

#include <optional>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Material;
class Text;
}  // namespace engine

namespace gui {

// Shows locked or unavailable objects in grey. Only images and MeshPatternDecorations turn grey, and only if
// they have no material of their own. Progress bars and ManualDrawnImages keep their colours. The texts in
// `_controlText` become half transparent.
class Grayscaler final : public Component {
 public:
  MEMBER_ENUM(GrayscalerMode, int32_t, Half = 0, Full)
  struct Settings {
    std::vector<Ref<SceneObject>> objects, except;  // both include all objects below these
    FIELDS(objects, except)
  };

  bool hasEmptySettings() const { return _settings.empty(); }
  // Adds this component's own object to those that turn grey.
  void GrabOwner() { _settings.push_back({.objects = {&object()}}); }
  Ref<Material> material() const;

  // With `forceUpdate`, the images are updated even if `active` hasn't changed. This is needed after images
  // were added.
  void SetGrayscaleMode(bool active, bool forceUpdate = false);
  void SetTextAlpha(bool isActive);

 private:
  SETTING(std::vector<Ref<Text>>, _controlText);
  SETTING(GrayscalerMode, _mode, GrayscalerMode::Half);
  SETTING(std::vector<Settings>, _settings);

  std::optional<bool> _isActive;
};

}  // namespace gui
