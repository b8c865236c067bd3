#pragma once

#include <map>
#include <memory>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "gui/hud/topbar/ITopBarPresenter.h"

namespace gui {

class GUIAnimationSetter;

// What a slot can show while the top bar has the order `setName`.
struct TopBarModeSet {
  TopBarModeSetName setName = TopBarModeSetName::Main;
  TopBarMode topBarMode = {};
  FIELDS(setName, topBarMode)
};

// Animates the widgets of a slot: they drop in and out, or turn over if one replaces another.
class TopBarSlotAnimations final : public Component {
 public:
  static constexpr std::string_view TemplatePath = "GlobalCanvas/TopBars/TopBarSlotAnimations";
  void PlayAnimation(const Ref<ITopBarPresenter>& bar, bool active, bool isFlip);

 private:
  // The slot's widgets share these animations. If a second widget needs one, the first jumps to its end.
  AUTHORED(GUIAnimationSetter, _showAnim);
  AUTHORED(GUIAnimationSetter, _hideAnim);
  AUTHORED(GUIAnimationSetter, _flipShowAnim);
  AUTHORED(GUIAnimationSetter, _flipHideAnim);
  std::map<const ITopBarPresenter*, Ref<GUIAnimationSetter>> _activeAnimations;
};

// A place in the top bar. It shows those of its widgets that the window on top asks for. Each widget is
// created when it is first needed.
class TopBarSlot final : public Component {
 public:
  TopBarMode GetElements(TopBarModeSetName setName) const;
  void SetMode(TopBarMode topBarMode, TopBarModeSetName setName);

 private:
  void RefreshModes(TopBarMode wanted);
  ITopBarPresenter& WidgetOf(TopBarMode flag);

  SETTING(std::vector<TopBarModeSet>, _topBarModeSets);
  std::map<TopBarMode, std::shared_ptr<ITopBarPresenter>> _presenters;
  Ref<TopBarSlotAnimations> _slotAnimations;
  TopBarMode _currentMode = {};
};

}  // namespace gui
