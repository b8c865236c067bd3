#pragma once

#include <optional>

#include "engine/ui/Image.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Shows on the image of a path how much of the path was travelled. To do so, it changes a copy of the image's
// material.
class MapPathView final : public Component {
 public:
  void SetProgress(float progress) { _progress = progress; }  // takes effect in the next frame
  const Ref<Texture>& gradientTexture() const { return _gradientTexture; }

 private:
  struct Written {
    float progress, distance;
    Ref<Texture> path, gradient;
    bool operator==(const Written&) const = default;
  };

  void Created() override;
  void Destroyed() override;
  void Frame() override;

  OPTIONAL(Image, _mapPathImage);  // by default, the image on this component's object
  SETTING(float, _progress, 0);
  // The length of the gradient at the end of the travelled part, as a share of the path.
  SETTING(float, _progressDistance, 0);
  SETTING(Ref<Texture>, _pathTexture);
  SETTING(Ref<Texture>, _gradientTexture);
  std::optional<Written> _written;
  Ref<Material> _material;
};

}  // namespace gui
