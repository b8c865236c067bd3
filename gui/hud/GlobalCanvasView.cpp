/*
 * Shows and hides the parts of the HUD, and passes warnings to their widgets. The mode flags given
 * to SetPanels choose the panels, while the show and hide animations are started separately. Texts
 * and colours for worker and reboot warnings are put together here, but an ordinary warning
 * arrives complete. The camera reset button holds one action at a time and disappears after a
 * click.
 */
#include "gui/hud/GlobalCanvasView.h"

#include "core/utils/StringExtensions.h"
#include "engine/ui/Canvas.h"
#include "game/wagon/IWagonGameFacade.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/GUIUtils.h"
#include "gui/core/canvas/IUISafeAreaManager.h"
#include "gui/hud/sidebar/BaseSidebarElement.h"
#include "gui/hud/warnings/WarningHelper.h"
#include "gui/hud/warnings/WarningViews.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "libs/logging/CustomLog.h"
#include "libs/logging/ILog.h"

namespace gui {

const std::string& GlobalCanvasView::itemName() const { return object().name(); }

void GlobalCanvasView::Created() {
  _cameraResetButton->AddClickListener(this, &GlobalCanvasView::OnCameraResetClick);
  LazyInjection<IUISafeAreaManager> safeArea;
  if (!safeArea) return;
  safeArea->IndentChange.Add(this, &GlobalCanvasView::FitSafeArea);
  // The event reports only later changes, so the present area is applied once by hand.
  FitSafeArea(safeArea->Indent());
}

// The indent itself is ignored; the anchors come from the manager.
void GlobalCanvasView::FitSafeArea(int) {
  LazyInjection<IUISafeAreaManager> safeArea;
  for (const Ref<RectTransform>& area : _safeAreas)
    area->SetAnchors(safeArea->anchorMin(), safeArea->anchorMax());
}

// ---- the top bar, and the widgets below it

void GlobalCanvasView::SetPanels(TopBarMode mode) {
  _mainPanel->SetActive(!HasFlag(mode, TopBarMode::none));
  _sidebarRoot->SetActive(!HasFlag(mode, TopBarMode::none));

  _defenceWidgetView->SetVisibility(HasFlag(mode, TopBarMode::defenceBuff));
  _offerWidgetView->SetVisibility(HasFlag(mode, TopBarMode::offers));
  _defenceWidget->SetVisibility(HasFlag(mode, TopBarMode::defence));
  _wagonGameEventWidget->SetVisibility(HasFlag(mode, TopBarMode::wagonGameEvent));
  // Called at each mode change, also with false when the new mode lacks the event.
  if (_wagonFacade) _wagonFacade->WaitAndSendTryStartEvent(HasFlag(mode, TopBarMode::wagonGameEvent));

  bool hasQuests = HasFlag(mode, TopBarMode::quests);
  CustomLog::log().LogFormat(LogLevels::Debug, "GlobalCanvasView", "QuestPanel active={0}", hasQuests);
  _questsBarWidget->SetActive(hasQuests);
}

void GlobalCanvasView::ShowMainPanelGroup(bool show) {
  // Acts through a canvas group, which is added if missing, and so leaves the active state set by
  // SetPanels alone.
  CanvasGroupExtension::Show(_mainPanel->GetOrAdd<CanvasGroup>(), show);
}

void GlobalCanvasView::AnimateShow() {
  // The opposite animation is cancelled first, so that the two don't move the bar at the same
  // time.
  _hideTopBar->Cancel();
  _showTopBar->Init();
}

void GlobalCanvasView::AnimateHide() {
  _showTopBar->Cancel();
  _hideTopBar->Init();
}

// ---- warnings

void GlobalCanvasView::ShowWarning(std::string text, const Color& color, int32_t topPosition) {
  _warning->Show(std::move(text), color, topPosition);
}

void GlobalCanvasView::ShowMasterLevelUpWarning(std::string_view masterId, std::string_view nameKey,
                                                int32_t topPosition) {
  const WarningColors& colors = GUIConstants::settings().warning_colors;
  // Only the name gets the worker level colour. The line above it keeps the neutral colour passed
  // to Show.
  std::string name =
      WrapWithColorTag(Localized(nameKey), "#" + GUIUtils::ColorToHexWithoutAlpha(colors.workerLevel));
  _workerWarning->LoadMaster(masterId);
  _workerWarning->Show(Localized("worker_warning/level_up") + "\n" + name, colors.neutral, topPosition);
}

void GlobalCanvasView::ShowRebootWarning(int32_t topPosition, double timeToReboot) {
  _rebootWarning->Show(WarningHelper::GetWarningText(NameOf(WarningCode::prepare_reboot)),
                       GUIConstants::settings().warning_colors.rebooting, topPosition, timeToReboot);
}

void GlobalCanvasView::HideRebootWarning() { _rebootWarning->Hide(); }

// ---- the button that resets the camera

void GlobalCanvasView::ShowCameraReset(Delegate<> cameraResetAction) {
  // A new action replaces an earlier one that was never clicked.
  _cameraResetAction = std::move(cameraResetAction);
  _cameraResetButton->object().SetActive(true);
}

void GlobalCanvasView::HideCameraReset() {
  _cameraResetAction = {};
  _cameraResetButton->object().SetActive(false);
}

void GlobalCanvasView::OnCameraResetClick() {
  // The action is moved out before the call, so it stays alive while it runs even if it leads to
  // HideCameraReset, which clears the field.
  std::exchange(_cameraResetAction, {})();
  HideCameraReset();
}

}  // namespace gui
