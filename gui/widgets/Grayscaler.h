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

// Shows things in grey that are locked or not available: the pictures and ornaments below its objects, unless
// they have a material of their own. Bars and shards keep their colours; texts fade to half.
class Grayscaler final : public Component {
 public:
  MEMBER_ENUM(GrayscalerMode, int32_t, Half = 0, Full)
  struct Settings {
    std::vector<Ref<SceneObject>> objects, except;  // each with all below it
    FIELDS(objects, except)
  };

  bool hasEmptySettings() const { return _settings.empty(); }
  // Adds its own object to those that turn grey.
  void GrabOwner() { _settings.push_back({.objects = {&object()}}); }
  Ref<Material> material() const;

  // With `forceUpdate` it does so even when it is in that state already, because new pictures may have come
  // since.
  void SetGrayscaleMode(bool active, bool forceUpdate = false);
  void SetTextAlpha(bool isActive);

 private:
  SETTING(std::vector<Ref<Text>>, _controlText);
  SETTING(GrayscalerMode, _mode, GrayscalerMode::Half);
  SETTING(std::vector<Settings>, _settings);

  std::optional<bool> _isActive;
};

}  // namespace gui
