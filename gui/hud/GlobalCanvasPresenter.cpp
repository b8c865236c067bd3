/*
 * Creates the HUD view and drives it from dispatched commands. When a window opens, its trigger
 * carries a top bar mode and a UI mode: the first chooses panels, slots and navigation, and the
 * second sets the camera, the outpost header and the slot set. Warnings take their position from
 * the current window's warning mode, except the reboot warning, which has its own mode. The stored
 * modes let a change be compared with the previous one and let slots be looked up between changes.
 */
#include "gui/hud/GlobalCanvasPresenter.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "engine/scene/Templates.h"
#include "engine/ui/Text.h"
#include "game/scene/camera/CameraManager.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/GUIUtils.h"
#include "gui/core/IGUIManager.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "gui/hud/GlobalCanvasView.h"
#include "gui/hud/navigation/NavigationAreaContext.h"
#include "gui/hud/topbar/TopBarSlot.h"
#include "gui/hud/warnings/WarningHelper.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

std::optional<int32_t> PositionFor(WarningMode mode) {
  // The first entry for the mode wins. A mode without an entry gives no position, and the callers
  // then show no warning.
  for (const WarningSettings& entry : GUIConstants::settings().warningTopPosition)
    if (entry.mode == mode) return entry.position;
  return {};
}

}  // namespace

GlobalCanvasPresenter::GlobalCanvasPresenter(IGUIManager& guiManager, IRKCommandDispatcher& dispatcher)
    : _guiManager(guiManager),
      _view(TheTemplates().Copy<GlobalCanvasView>(GlobalCanvasView::TemplatePath,
                                                  GUICanvasGlobalContainer::windowsContainer()->parent())),
      _navigation(dispatcher, _view->navigationMenuWidget()) {
  // `_mode` is still `none` here, so the panels start in that mode until the first window trigger
  // arrives.
  _view->SetPanels(_mode);
  dispatcher.onSyncReady.Add(_view.get(), &GlobalCanvasView::HideRebootWarning);
}

// DestroyNow, because the HUD's widgets use services that are destroyed with this presenter.
GlobalCanvasPresenter::~GlobalCanvasPresenter() {
  // The view may already be gone, for example when the game ends.
  if (_view) _view->object().DestroyNow();
}

void GlobalCanvasPresenter::BindHandlers(Handlers& on) {
  // The parameter type of each method tells which command it handles. A new handler must be added
  // to this list to receive its command.
  on(&GlobalCanvasPresenter::ChangeTopBarModeAndCameraMode);
  on(&GlobalCanvasPresenter::ShowWarning);
  on(&GlobalCanvasPresenter::ShowWorkerWarning);
  on(&GlobalCanvasPresenter::ShowRebootWarning);
  on(&GlobalCanvasPresenter::ShowCameraResetButton);
  on(&GlobalCanvasPresenter::HideCameraResetButton);
  on(&GlobalCanvasPresenter::BindNavigationMenu);
  on(&GlobalCanvasPresenter::NavigateNavigationMenu);
  on(&GlobalCanvasPresenter::ReturnNavigationMenu);
  on(&GlobalCanvasPresenter::AttachOutpostHeader);
  on(&GlobalCanvasPresenter::ClearOutpostHeader);
}

// ---- access to parts of the HUD

TopBarModeSetName GlobalCanvasPresenter::GetCurrentTopBarModeSet() const {
  // Follows the UI mode of the last window trigger; before the first trigger that is UIMode::None.
  return HasFlag(_lastUIMode, UIMode::OutpostTopBarOrder) ? TopBarModeSetName::Outpost
                                                          : TopBarModeSetName::Main;
}

Ref<SceneObject> GlobalCanvasPresenter::GetSlotTransform(TopBarMode element) const {
  // Quests have their own widget outside the slots, so the search below is not used for them.
  if (element == TopBarMode::quests) return _view->questsBarWidget();
  for (const Ref<TopBarSlot>& slot : _view->slots())
    if (HasFlag(slot->GetElements(GetCurrentTopBarModeSet()), element)) return &slot->object();
  return {};
}

Ref<SceneObject> GlobalCanvasPresenter::GetAchievementIndicatorView() const {
  return _view ? _view->achievementIndicatorView() : nullptr;
}

// ---- top bar and camera

void GlobalCanvasPresenter::ChangeTopBarModeAndCameraMode(const OpenWindowTrigger& trigger) {
  if (!_view) return;  // when the game ends, windows may close after the HUD was destroyed
  // Stored before ChangeTopBarMode, whose slots ask GetCurrentTopBarModeSet, which reads this
  // field. In the other order they would get the set of the previous window.
  _lastUIMode = trigger.uiMode;
  ChangeTopBarMode(trigger.topBarMode);
  ChangeCameraMode(trigger.uiMode);
  _view->outpostHeaderRoot()->SetActive(HasFlag(trigger.uiMode, UIMode::OutpostHeader));
}

void GlobalCanvasPresenter::ChangeTopBarMode(TopBarMode mode) {
  TopBarMode lastMode = std::exchange(_mode, mode);
  _view->SetPanels(mode);
  // An open navigation menu belongs to the previous window, so it closes even if the new mode
  // allows navigation.
  _navigation.Hide();
  for (const Ref<TopBarSlot>& slot : _view->slots()) slot->SetMode(mode, GetCurrentTopBarModeSet());
  // Animates only when the bar changes between hidden and shown. From `none` to `quests` it plays
  // AnimateShow; from `quests` to `offers` it plays nothing.
  if (bool isHidden = mode == TopBarMode::none; isHidden != (lastMode == TopBarMode::none)) {
    if (isHidden)
      _view->AnimateHide();
    else
      _view->AnimateShow();
  }
  if (HasFlag(mode, TopBarMode::allowNavigation))
    _navigation.Enable();
  else
    _navigation.Disable();
}

void GlobalCanvasPresenter::ChangeCameraMode(UIMode uiMode) {
  static constexpr std::pair<UIMode, ShopScreenMode> screenModes[] = {
      {UIMode::Design, ShopScreenMode::Build},
      {UIMode::Shop, ShopScreenMode::Shop},
      {UIMode::Expand, ShopScreenMode::Expand},
      {UIMode::Surface, ShopScreenMode::Surface},
      {UIMode::City, ShopScreenMode::City}};
  Ref<scene::CameraManager> camera = scene::CameraManager::instance();
  // Without a camera there is nothing to adapt, and the top bar has already been changed.
  if (!camera) return;
  // Passes the flag in both cases, so a window without CameraLock releases the lock of the one
  // before.
  camera->ChangeCameraState(scene::CameraStateFlag::Locked, HasFlag(uiMode, UIMode::CameraLock));
  camera->ChangeCameraSaveGroup(HasFlag(uiMode, UIMode::SaveShopCamera) ? scene::CameraSaveGroup::Shop
                                                                        : scene::CameraSaveGroup::None);
  // If none of these flags is set, the camera keeps its screen mode. If several are set, they are
  // applied in table order.
  for (auto [flag, screenMode] : screenModes)
    if (HasFlag(uiMode, flag)) camera->ChangeScreenMode(screenMode);
}

// ---- warnings

std::optional<int32_t> GlobalCanvasPresenter::WarningPosition() const {
  Ref<IGUIDialog> window = _guiManager.currentWindow();
  // No current window or no view means no position. This check also protects the callers, which
  // use `_view` only after they get a position.
  return window && _view ? PositionFor(window->warningMode()) : std::nullopt;
}

void GlobalCanvasPresenter::ShowWarning(const ShowWarningTrigger& trigger) {
  std::optional<int32_t> position = WarningPosition();
  if (!position) return;
  // The single injection is appended to the end, while the list below fills placeholders in the
  // whole text, including that appended part.
  std::string text = WarningHelper::GetWarningText(trigger.code, trigger.injection, trigger.context) +
                     trigger.localizedInjection;
  if (!trigger.localizedInjections.empty()) {
    std::vector<std::string> values;
    // Escaped so that tags inside a value appear as text and don't format the warning.
    for (const std::string& value : trigger.localizedInjections) values.push_back(EscapeTags(value));
    text = FormatArgsLoosely(text, std::vector<TextArg>(values.begin(), values.end()));
  }
  Color color = trigger.customColor.empty() ? GUIConstants::settings().warning_colors.standart
                                            : GUIUtils::HexToColor(trigger.customColor);
  // Logged first, because the next call moves the text away.
  CustomLog::Log("Warning shown: " + text);
  _view->ShowWarning(std::move(text), color, *position);
}

void GlobalCanvasPresenter::ShowWorkerWarning(const WorkerLevelTrigger& trigger) {
  if (std::optional<int32_t> position = WarningPosition())
    _view->ShowMasterLevelUpWarning(trigger.ident, trigger.titleKey, *position);
}

void GlobalCanvasPresenter::ShowRebootWarning(const RebootPreparingTrigger& trigger) {
  // Uses the fixed `rebooting` mode and not the current window's, so the warning appears even when
  // no window is open.
  if (std::optional<int32_t> position = PositionFor(WarningMode::rebooting))
    _view->ShowRebootWarning(*position, trigger.timeToReboot);
}

// ---- other commands

void GlobalCanvasPresenter::ShowCameraResetButton(const ShowCameraResetTrigger& trigger) {
  _view->ShowCameraReset(trigger.onResetClick);
}

void GlobalCanvasPresenter::HideCameraResetButton(const HideCameraResetTrigger&) { _view->HideCameraReset(); }

void GlobalCanvasPresenter::BindNavigationMenu(const BindNavigationMenuTrigger& trigger) {
  _navigation.Bind(trigger.navigationMenuButton, trigger.navigationAreaType);
}

void GlobalCanvasPresenter::NavigateNavigationMenu(const NavigationMenuNavigateTrigger& trigger) {
  _navigation.Navigate(trigger.toAreaType);
}

void GlobalCanvasPresenter::ReturnNavigationMenu(const NavigationMenuReturnTrigger& trigger) {
  _navigation.Return(*trigger.areaContext);
}

void GlobalCanvasPresenter::AttachOutpostHeader(const outposts::AttachOutpostHeaderCommand& command) {
  command.outpostHeaderWidget->SetParent(_view->outpostHeaderRoot(), Keep::local);
  // Places the header at its anchor in the new parent, whatever offset it had before.
  command.outpostHeaderWidget->transform().rect()->SetAnchoredPosition({});
}

void GlobalCanvasPresenter::ClearOutpostHeader(const outposts::ClearOutpostHeaderCommand&) {
  // Removes everything under the root, not only the header attached last.
  GUIUtils::DestroyChildren(_view->outpostHeaderRoot());
}

}  // namespace gui
