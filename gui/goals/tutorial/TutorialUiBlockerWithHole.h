#pragma once

#include <vector>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/Command.h"
#include "engine/ui/UIElement.h"

namespace goals_gui {

class TutorialCanvasView;

// Takes every touch but those on one control, which the player can then drag as usual.
class TutorialUiBlockerWithHole final : public UIElement {
 public:
  // The hole stays where the target has its place, also while that is dragged away from there.
  void Init(const Ref<RectTransform>& holeTarget);
  void UpdatePosition();
  void RequestDelete();
  void Delete();

 private:
  void LateFrame() override { UpdatePosition(); }  // its panel may still be opening

  AUTHORED(RectTransform, _hole);
  Ref<RectTransform> _holeTarget;
  Vector3 _place;  // within its parent
};

struct TutorialUiBlockerWithHoleFactory {
  MEMBER_ENUM(BlockerType, int32_t, drag_supply = 0)
  static Ref<TutorialUiBlockerWithHole> GetTutorialMarkerTemplate(const std::string& type);
};

struct TutorialCanvasUIBlockerDelete : Command<"internal.trigger.tutorial_canvas.ui_blocker_delete"> {
  Ref<TutorialUiBlockerWithHole> uiBlocker;
};

// Keeps all blockers, each on a canvas of its own that goes with it. None outlasts a reconnect.
class UIBlockerWithHoleTutorialCanvasPresenter final : public BaseRKCommandSubscriber {
 public:
  static void BindHandlers(Handlers& on);
  void OnReConnect() override;

  // None without a target.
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
