#pragma once

#include "engine/Math.h"
#include "engine/ui/UIElement.h"
#include "gui/craft/common/ReusedWidgets.h"

namespace craft {
class BlueprintItem;
}
namespace data {
struct Requirement;
}
namespace engine {
class CanvasGroup;
class Image;
class RawImage;
class Text;
}  // namespace engine

namespace craft_gui {

// One level of a blueprint: its bonus, and how many crafts it takes.
class MilestoneWidget final : public UIElement {
 public:
  struct Model {
    std::string itemIcon, mileStoneIcon;  // addresses
    bool isBp = false;
    std::string localize, value;
    int32_t goal = 0;
    bool reached = false;
  };

  void Init(const Model& model);
  void SetReached(bool reached);

 private:
  AUTHORED(Image, _icon);
  AUTHORED(Text, _localizeText);
  AUTHORED(Text, _value);
  AUTHORED(CanvasGroup, _canvasGroup);
  AUTHORED(Image, _itemIcon);
  AUTHORED(Text, _goal);
  AUTHORED(SceneObject, _check);
  AUTHORED(SceneObject, _activeBack);
  AUTHORED(SceneObject, _inactiveBack);
  AUTHORED(SceneObject, _bpBack);
  SETTING(Color, _reached);
  SETTING(Color, _inReached);
};

// The levels of a blueprint, except the first, which needs no crafts.
class MilestonePanelController final : public UIElement {
 public:
  void Init(const BlueprintItem& blueprint);

 private:
  SETTING(std::string, _template);
  ReusedWidgets<MilestoneWidget> _items;
};

// A crafter, and the level that the blueprint requires of him.
class RequirementWidgetView final : public UIElement {
 public:
  void SetValue(const std::string& workerId, int32_t level);

 private:
  AUTHORED(RawImage, _icon);
  AUTHORED(Text, _value);
};

class RequirementContainer final : public UIElement {
 public:
  void Init(const std::vector<Requirement>& requirements);

 private:
  SETTING(std::string, _template);
  ReusedWidgets<RequirementWidgetView> _widgets;
};

}  // namespace craft_gui
