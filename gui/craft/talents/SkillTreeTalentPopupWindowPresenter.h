#pragma once

#include "game/data/DealType.h"
#include "gui/core/Presenter.h"

namespace craft {
class ISkillTreeManager;
class SkillTreeItem;
}  // namespace craft

namespace craft_gui {

class SkillTreeTalentPopupWindow;

// Sells the next level of a talent.
class SkillTreeTalentPopupWindowPresenter final : public Presenter {
 public:
  explicit SkillTreeTalentPopupWindowPresenter(ISkillTreeManager& skillTreeManager)
      : _skillTreeManager(skillTreeManager) {}

  Event<uint32_t> onUpgraded;  // raised with the new level, or with 0 if nothing was bought

  void Show(const SkillTreeItem& skillTree, const std::string& nodeName);

 private:
  void Buy(DealType dealType);

  ISkillTreeManager& _skillTreeManager;
  Ref<SkillTreeTalentPopupWindow> _window;
  std::string _treeName, _nodeName;
};

}  // namespace craft_gui
