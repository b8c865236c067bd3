#pragma once

#include "engine/ui/UIElement.h"
#include "game/data/ResourceType.h"

namespace engine {
class CanvasGroup;
class Image;
}  // namespace engine

namespace town_gui {

// The icon of a resource that a building produces. While the icon is hidden, its place stays empty.
class FactoryResourceView final : public UIElement {
 public:
  void Show(ResourceType resourceType);
  void Hide();

 private:
  AUTHORED(CanvasGroup, _canvasGroup);
  AUTHORED(Image, _image);
};

}  // namespace town_gui
