/*
 * Puts up blockers with a hole over one control, and takes them down again. Each successful
 * ShowUIBlockerWithHole call creates a view of its own and fills it from a template. A blocker
 * leaves by sending a command about itself; the presenter's handler removes it, and then its view
 * if nothing is left inside. Hiding, showing and the cleanup after a reconnect work on the
 * presenter's `_views`.
 */
#include "gui/goals/tutorial/TutorialUiBlockerWithHole.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "engine/scene/Templates.h"
#include "gui/goals/tutorial/TutorialCanvasView.h"
#include "libs/logging/CustomLog.h"

namespace goals_gui {

void TutorialUiBlockerWithHole::Init(const Ref<RectTransform>& holeTarget) {
  _holeTarget = holeTarget;
  _place = holeTarget->transform().localPosition();
}

// Pivot and size are copied on each call, because they may change as well as the position. Without
// a target the hole keeps its last place and size.
void TutorialUiBlockerWithHole::UpdatePosition() {
  if (!_holeTarget) return;
  _hole->SetPivot(_holeTarget->pivot());
  _hole->SetSize(_holeTarget->size());
  // `_place` is relative to the parent, so the hole follows the parent but not the target. With
  // `_place` (10, 0, 0) and an unrotated, unscaled parent at (100, 0, 0), the hole is at (110, 0,
  // 0), wherever the target is dragged.
  _hole->transform().SetPosition(_holeTarget->object().parent()->transform().PointToWorld(_place));
}

void TutorialUiBlockerWithHole::RequestDelete() {
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(TutorialCanvasUIBlockerDelete{.uiBlocker = this});
}

// Destroys this object alone. The view and `_views` are tidied only on the way through
// RequestDelete.
void TutorialUiBlockerWithHole::Delete() { object().Destroy(); }

// An empty type gives the base template, and `drag_supply` the one whose path ends in
// `_drag_supply`. An unknown type is logged and then gets the base template too.
Ref<TutorialUiBlockerWithHole> TutorialUiBlockerWithHoleFactory::GetTutorialMarkerTemplate(
    const std::string& type) {
  std::string path = "GlobalCanvas/UIBlockers/BaseUiBlockerWithHole";
  if (type == NameOf(BlockerType::drag_supply))
    path += "_" + type;
  else if (!type.empty())
    CustomLog::LogError("Unexpected marker type " + type);
  return TheTemplates().Find(path)->Get<TutorialUiBlockerWithHole>();
}

// ---- UIBlockerWithHoleTutorialCanvasPresenter

void UIBlockerWithHoleTutorialCanvasPresenter::BindHandlers(Handlers& on) {
  on(&UIBlockerWithHoleTutorialCanvasPresenter::DeleteUIBlocker);
}

Ref<TutorialUiBlockerWithHole> UIBlockerWithHoleTutorialCanvasPresenter::ShowUIBlockerWithHole(
    const Ref<RectTransform>& holeTarget, const std::string& blockerType) {
  if (!holeTarget) return {};
  auto blockerTemplate = TutorialUiBlockerWithHoleFactory::GetTutorialMarkerTemplate(blockerType);
  return _views.emplace_back(TutorialCanvasView::Create())
      ->InitUiBlockerWithHole(holeTarget, blockerTemplate);
}

void UIBlockerWithHoleTutorialCanvasPresenter::DeleteUIBlocker(const TutorialCanvasUIBlockerDelete& command) {
  if (!command.uiBlocker) return;
  Ref<TutorialCanvasView> view = command.uiBlocker->object().GetInParents<TutorialCanvasView>();
  view->DeleteUiBlockerWithHole(command.uiBlocker);
  // The view goes only with its last blocker, and only if it was still in `_views`. Once
  // OnReConnect has emptied the list, erase returns 0, and a late command doesn't destroy the view
  // a second time.
  if (view->tutorialUiBlockers().empty() && std::erase(_views, view)) view->object().Destroy();
}

void UIBlockerWithHoleTutorialCanvasPresenter::OnReConnect() {
  // The list is emptied before the first Destroy, so a delete command that arrives during the loop
  // can't change the vector being walked.
  for (const Ref<TutorialCanvasView>& view : std::exchange(_views, {}))
    if (view) view->object().Destroy();
}

void UIBlockerWithHoleTutorialCanvasPresenter::SetShown(bool isShown) {
  for (const Ref<TutorialCanvasView>& view : _views)
    if (view) view->object().SetActive(isShown);
}

}  // namespace goals_gui
