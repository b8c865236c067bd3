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

// Shows objects in grey while they are locked or not available. This affects pictures and ornaments in the
// given objects, except those with a material of their own. Progress bars and pieces of broken items keep
// their colours. The texts in `controlText` become half transparent.
class Grayscaler final : public Component {
 public:
  MEMBER_ENUM(GrayscalerMode, int32_t, Half = 0, Full)
  struct Settings {
    std::vector<Ref<SceneObject>> objects, except;  // including all their children
    FIELDS(objects, except)
  };

  bool hasEmptySettings() const { return _settings.empty(); }
  // Adds this component's own object to those that turn grey.
  void GrabOwner() { _settings.push_back({.objects = {&object()}}); }
  Ref<Material> material() const;

  // `forceUpdate` applies the state again even if it hasn't changed, because pictures may have been added.
  void SetGrayscaleMode(bool active, bool forceUpdate = false);
  void SetTextAlpha(bool isActive);

 private:
  SETTING(std::vector<Ref<Text>>, _controlText);
  SETTING(GrayscalerMode, _mode, GrayscalerMode::Half);
  SETTING(std::vector<Settings>, _settings);

  std::optional<bool> _isActive;
};

}  // namespace gui
