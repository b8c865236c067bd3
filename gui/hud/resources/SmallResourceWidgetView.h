#pragma once

#include "engine/ui/UIElement.h"
#include "game/data/ResourceType.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Image;
class Sprite;
class Text;
}  // namespace engine

namespace gui {

class CustomProgressBar;

// The icon and the amount of a resource. An optional bar shows the progress of the next unit.
class SmallResourceWidgetView final : public UIElement {
 public:
  static constexpr std::string_view TemplatePath = "GlobalCanvas/SmallResourceWidgetView";

  int32_t priceIndex = 0;

  void SetValue(int64_t value);
  void SetValueColor(const Color& color);
  const Ref<Image>& image() const { return _icon; }
  void SetIcon(ResourceType type);
  void SetIcon(const std::string& resourceName);
  void SetIcon(const Ref<Sprite>& sprite);
  void SetProgressVisible(bool isVisible);
  void SetProgress(float progress);
  // Shows that the town doesn't produce this resource yet.
  void Lock();

 private:
  AUTHORED(Image, _icon);
  AUTHORED(Text, _quantity);
  AUTHORED(SceneObject, _lockIcon);
  OPTIONAL(CustomProgressBar, _optionalProgressBar);
  SETTING(bool, _useShortFormat, false);
  SETTING(float, _shortFormatSizePercents, 86);
};

}  // namespace gui
