#pragma once

#include "engine/motion/Tween.h"
#include "gui/core/Presenter.h"

namespace craft {
class ISkillTreeManager;
}

namespace craft_gui {

class BlueprintTalentTreeWindow;
class BlueprintTreeView;

// Shows the talents for one subtype of products. A swipe or the strip of icons below changes the subtype.
//
//   NewPresenter<BlueprintTalentTreePresenter>()->Show("blade");
class BlueprintTalentTreePresenter final : public Presenter {
 public:
  static constexpr float ENDLESS_SCROLL_ICONS_INTERVAL = 36;
  // As fractions of the tree's width: how far it follows the finger, and what distance changes the subtype.
  static constexpr float MaxDrag = 0.8f, MinSwipe = 0.25f;

  explicit BlueprintTalentTreePresenter(ISkillTreeManager& skillTreeManager)
      : _skillTreeManager(skillTreeManager) {}

  // The argument is the subtype that the player has changed to, or empty if he hasn't changed it.
  Event<const std::string&> onWindowClosed;

  void Show(const std::string& subtype);

 private:
  enum Slot { Left, Center, Right };

  const std::string& SubtypeIn(Slot slot) const;
  void InitTree(Slot slot, bool isUpgraded = false);
  void OnCenterChanged();
  void SetShift(float shift);
  void SlideHome();
  void Swipe(bool toPrevious);

  void OnDrag(float delta);
  void OnEndDrag();
  void OnScrollingProcess();
  void OnScrollFinished(bool toPrevious, bool silence);
  void OnTallentClicked(const std::string& talentId);
  void OnNodeUpgraded(uint32_t) { InitTree(Center, true); }
  void OnClose();
  float pageWidth() const;

  ISkillTreeManager& _skillTreeManager;

  Ref<BlueprintTalentTreeWindow> _window;
  std::vector<Ref<BlueprintTreeView>> _trees;  // indexed by Slot
  std::vector<std::string> _ring;              // all subtypes, beginning with the selected one
  std::string _cachedSubtype;
  float _shift = 0;  // how far the trees are moved to the right
  Tween _slide;
};

}  // namespace craft_gui
