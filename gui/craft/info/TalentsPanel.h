#pragma once

#include "engine/ui/UIElement.h"
#include "gui/craft/common/ReusedWidgets.h"

namespace craft {
struct SkillTreeNodeItem;
}
namespace engine {
class CanvasGroup;
class Image;
}  // namespace engine
namespace gui {
class ButtonProxy;
}

namespace craft_gui {

class BlueprintItemTalentView;

// The icon of a talent, faint until the talent is learnt. A tap shows an explanation.
class BlueprintTalentNodeView final : public UIElement {
 public:
  static constexpr float OpenTalentOpacity = 1, CloseTalentOpacity = 0.4f;

  void Init(const SkillTreeNodeItem& node);

 private:
  void Created() override;
  void ShowTooltip();

  AUTHORED(CanvasGroup, _canvasGroup);
  AUTHORED(Image, _image);
  AUTHORED(ButtonProxy, _button);

  std::string _description;
};

// An overview of the talents for one subtype of products. A tap opens their tree.
class TalentsPanel final : public UIElement {
 public:
  void Init(const std::string& subtype);  // `subtype` is empty for reagents, which have no talents

 private:
  void Created() override;
  void OpenTree();

  AUTHORED(BlueprintItemTalentView, _talentView);
  AUTHORED(SceneObject, _talentsRoot);
  SETTING(std::string, _talentNodeTemplate);
  ReusedWidgets<BlueprintTalentNodeView> _talentNodes;
};

}  // namespace craft_gui
