#pragma once

#include "engine/Math.h"
#include "engine/scene/Authored.h"
#include "engine/ui/UIElement.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Image;
class RichText;
}  // namespace engine

namespace gui {

// Shows how many of an item the player has, on a background that grows with the number.
class InventoryCountWidget final : public UIElement {
 public:
  void Init(const Color& backColor);
  void UpdateCount(int64_t count);

 private:
  AUTHORED(Image, _back);
  AUTHORED(RichText, _count);
};

}  // namespace gui
