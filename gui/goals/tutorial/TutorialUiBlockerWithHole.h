#pragma once

#include <vector>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/Command.h"
#include "engine/ui/UIElement.h"

namespace goals_gui {

class TutorialCanvasView;

// Blocks all touches except those on one control.
class TutorialUiBlockerWithHole final : public UIElement {
 public:
  // The hole stays at the target's original place, even while the player drags the target away from there.
  void Init(const Ref<RectTransform>& holeTarget);
  void UpdatePosition();
  void RequestDelete();
  void Delete();

 private:
  void LateFrame() override { UpdatePosition(); }  // the target moves while its panel opens

  AUTHORED(RectTransform, _hole);
  Ref<RectTransform> _holeTarget;
  Vector3 _place;  // the target's original place, relative to its parent
};

struct TutorialUiBlockerWithHoleFactory {
  MEMBER_ENUM(BlockerType, int32_t, drag_supply = 0)
  static Ref<TutorialUiBlockerWithHole> GetTutorialMarkerTemplate(const std::string& type);
};

struct TutorialCanvasUIBlockerDelete : Command<"internal.trigger.tutorial_canvas.ui_blocker_delete"> {
  Ref<TutorialUiBlockerWithHole> uiBlocker;
};

// Creates and destroys the TutorialUiBlockerWithHole objects. A reconnect destroys all of them.
class UIBlockerWithHoleTutorialCanvasPresenter final : public BaseRKCommandSubscriber {
 public:
  static void BindHandlers(Handlers& on);
  void OnReConnect() override;

  // Returns an empty Ref if `holeTarget` is empty.
  Ref<TutorialUiBlockerWithHole> ShowUIBlockerWithHole(const Ref<RectTransform>& holeTarget,
                                                       const std::string& blockerType);
  void Continue() { SetShown(true); }
  void Stop() { SetShown(false); }

 private:
  void DeleteUIBlocker(const TutorialCanvasUIBlockerDelete& command);
  void SetShown(bool isShown);

  std::vector<Ref<TutorialCanvasView>> _views;
};

}  // namespace goals_gui
