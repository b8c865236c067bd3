// The steps of scripts (docs/scripts.md) that open windows, close them, or wait for them.
#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "core/settings/ILocalUserSettings.h"
#include "core/utils/StringExtensions.h"
#include "game/craft/blueprints/BlueprintItem.h"
#include "game/dungeons/team/IPendingRunService.h"
#include "game/goals/dialogs/ICharacterDialogService.h"
#include "game/goals/scenario/Scenario.h"
#include "game/shop/items/ShopItemData.h"
#include "gui/common/settings/IPushPermissionPopupService.h"
#include "gui/common/splash/BindSplashLockCheckDelegateCommand.h"
#include "gui/common/splash/SplashScreenCommands.h"
#include "gui/common/splash/SplashScreenShowScreenBlockerTrigger.h"
#include "gui/core/GUIDialog.h"
#include "gui/core/IGUIManager.h"
#include "gui/core/canvas/UIBlocker.h"
#include "gui/customisation/PlayerEditorWindowPresenter.h"
#include "gui/goals/ScriptNames.h"
#include "gui/goals/steps/AllSteps.h"
#include "gui/widgets/lists/CarouselPresenter.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace goals_gui {
namespace {

using Windows = LazyInjection<IGUIManager>;

// ---- closing windows, and waiting for windows

void CloseWindowStep(const StepLine&, std::string windowId) {
  // A window that isn't there needs no closing, so this is neither logged nor treated as an error.
  if (Ref<IGUIDialog> window = Windows()->GetWindow(TemplateName(windowId))) window->CloseWith({});
}

// True as soon as the window is missing from the stack, so a window that was never opened counts
// as closed. One that is merely covered by another is still in the stack and keeps the script
// waiting.
bool WaitClosedWindowStep(std::string windowId) { return !Windows()->WindowInStack(TemplateName(windowId)); }

// Waits until the window has been on top for WaitTime, because a popup may still cover it. Touches are
// only blocked during WaitTime.
class WaitOpenWindowStep final : public BaseScenarioStep {
 public:
  static constexpr double WaitTime = 0.15;
  WaitOpenWindowStep(StepLine line, std::string windowId)
      : BaseScenarioStep(std::move(line)), _windowId(std::move(windowId)) {}

  // Called repeatedly, with _blockRequest as the state: empty means that the window hasn't been on
  // top yet, set means that the wait is running since _startWaitTime.
  void UpdateStep() override {
    if (isComplete() || !_windows->currentWindow()) return;
    // "Message" stands for any popup instead of a window, and completes without the wait.
    if (_windowId == "Message") {
      if (_windows->isShowingMessage()) Complete();
    } else if (_windows->isShowingMessage() || !IsCurrentWindow(_windowId)) {
      // Dropping the request also restarts the wait. If the window comes on top at 10.00 and a
      // popup covers it from 10.10 to 10.30, the step completes at about 10.45 and not at 10.15.
      Release();
    } else if (!_blockRequest) {
      _startWaitTime = TheClock().unscaledTime();
      _blockRequest = UIBlocker::BlockFor(this, WaitTime);
    } else if (TheClock().unscaledTime() - _startWaitTime >= WaitTime) {
      // Gives touches back before completing, so that the steps that follow don't start with this
      // block in place.
      Release();
      Complete();
    }
  }
  // The exchange empties the field before cancelling, so repeated calls cancel the request only
  // once.
  void Release() override {
    if (_blockRequest) std::exchange(_blockRequest, nullptr)->Cancel();
  }

 private:
  std::string _windowId;
  Windows _windows;
  std::shared_ptr<BlockRequest> _blockRequest;  // blocks touches during WaitTime
  // Only meaningful while _blockRequest is set.
  double _startWaitTime = 0;
};

// ---- lists and tabs

ENUM(CarouselItemType, int32_t, none = 0, blueprint, decor)

void ScrollTo(CarouselPresenter& list, CarouselItemType kind, const std::string& name) {
  using Blueprint = std::shared_ptr<craft::BlueprintItem>;
  // Items of decor are matched by name and blueprints by ident. The list's element type is
  // compared by name before the search for a blueprint, and a list of another type is logged
  // instead of searched. Blueprint entries may be empty and are then passed over.
  if (kind == CarouselItemType::decor)
    list.InstantScrollToItem<shop::ShopItemData>([&](const auto& item) { return item.name() == name; });
  else if (kind != CarouselItemType::blueprint)
    CustomLog::LogError("Unexpected carousel type : " + NameOf(kind));
  else if (list.GetElementType() == NameOfType<Blueprint>())
    list.InstantScrollToItem<Blueprint>([&](const auto& item) { return item && item->ident() == name; });
  else
    CustomLog::LogError(Format("Unexpected type:: {0}", list.GetElementType()));
}

// Doesn't wait, despite its name: it looks at the current window once. If that is the wrong one or
// has no carousel, the error is logged and nothing scrolls.
void WaitScrollCarouselStep(const StepLine&, TextList words) {
  if (words.size() < 3) throw FormatError("The step needs a window, a kind of item and its name");
  auto kind = tryParseEnum<CarouselItemType>(words[1]);
  Ref<GUIDialog> window = Windows()->currentWindow().As<GUIDialog>();
  // Also empty if the current window isn't a GUIDialog, although the message speaks only of null.
  if (!window) return CustomLog::LogError("can not find carousel view - current window is null");
  if (!IsCurrentWindow(words[0]))
    return CustomLog::LogError("can not find carousel view current window: " + window->name() +
                               " expected window: " + words[0]);
  // The view alone isn't enough, since the scrolling is done by its presenter, which may not be
  // set.
  Ref<ScrollRectCarouselView> view = window->object().GetInChildren<ScrollRectCarouselView>();
  if (!view || !view->carouselPresenter()) return CustomLog::LogError(window->name() + " is not a carousel");
  ScrollTo(*view->carouselPresenter(), kind, words[2]);
}

// T is deduced from both arguments, so the value must have exactly the type of the setting: a
// std::string for the inventory tab, an int32_t for the character tab. A mismatch doesn't compile.
template <class T>
void Overwrite(UserLocalSettingsValue<T>& setting, T value) {
  setting.Delete();
  setting.SetValue(std::move(value));
  setting.Save(true);  // `true` writes the value even if it hasn't changed
}

// Stores the tab under the setting that `type` selects. An unknown type changes nothing and isn't
// reported.
void SetSaveTabStep(const StepLine&, std::string type, std::string tab, std::string subTab) {
  // Parses only when called, because some tabs are words and must not be rejected. With the type
  // "dungeon", "2" is stored as the number 2, while "abc" throws before Overwrite has touched the
  // old value.
  auto number = [&] {
    if (std::optional<int32_t> parsed = ParseNumber<int32_t>(tab)) return *parsed;
    throw FormatError(Format("The tab of {0} is no integer: {1}", type, tab));
  };
  ILocalUserSettings& settings = *LazyInjection<ILocalUserSettings>();
  if (type == "inventory") Overwrite(settings.inventorySaveTab, tab);
  if (type == "character") Overwrite(settings.characterSaveTab, number());
  if (type == "buy_character") Overwrite(settings.buyCharacterSaveTab, number());
  if (type == "dungeon") Overwrite(settings.dungeonSaveTab, number());
  if (type == "windows") Overwrite(settings.windowsSaveTab, tab);
  if (type == "furniture") Overwrite(settings.furnitureSaveTab, tab);
  if (type == "surface") Overwrite(settings.surfaceSaveTab, tab);
  // Only blueprints have a second level of tabs; for other types `subTab` is ignored.
  if (type != "blueprint") return;
  Overwrite(settings.bluePrintTab, tab);
  Overwrite(settings.bluePrintSubTab, subTab);
}

// ---- steps that open a window

// Waits until a main screen, such as the shop or the town, is on top. Then shows a dialog until its end.
class ShowDialogStep final : public BaseScenarioStep {
 public:
  ShowDialogStep(StepLine line, std::string dialogId)
      : BaseScenarioStep(std::move(line)), _dialogId(std::move(dialogId)) {}

  void UpdateStep() override {
    // Tested on each update, also after the dialog has been requested, so the step can't complete
    // while another screen is on top.
    if (isComplete() || !IsOnMainScreen()) return;
    // A popup delays only the start of the dialog. The handler doubles as a flag: once it is set,
    // the dialog isn't requested again, and if none is returned, the next update tries again.
    if (!_handler && !_windows->isShowingMessage())
      _handler = LazyInjection<ICharacterDialogService>()->ShowDialog(_dialogId);
    if (_handler && _handler->done()) Complete();
  }

 private:
  // Compares the class name of the current window with a fixed list, so a new or renamed main
  // screen must be entered here, or dialogs won't start on it.
  bool IsOnMainScreen() const {
    static constexpr std::string_view possibleWindows[] = {
        "ShopGuiWindow",         "CityGuiWindow",   "ShopExpandWindow",          "BuildingWindow",
        "TowerDefenceGuiWindow", "CharacterWindow", "BlueprintTalentTreeWindow", "RunGameGuiWindow",
        "GlobalMapWindow",       "OutpostGuiWindow"};
    Ref<GUIDialog> window = _windows->currentWindow().As<GUIDialog>();
    return window && std::ranges::count(possibleWindows, window->componentClass().name()) > 0;
  }

  std::string _dialogId;
  Windows _windows;
  std::shared_ptr<CharacterDialogHandler> _handler;
};

// Normally a later cutscene removes the black screen. If the script fails or ends early, it is removed here.
void LiftBlackIfDisturbed(const StepLine& line) {
  // Captures nothing, so it can still run when the step that registered it is gone.
  auto lift = [] {
    LazyInjection<IRKCommandDispatcher>()->DispatchCommand(SplashScreenHideScreenBlockerOpaqueTrigger());
  };
  line.scenario().onDisturbed.Add(lift).Keep();
}

void ShowPlayerEditorWindowStep(const StepLine& line) {
  // Registered before the editor is shown, so that a script which is disturbed at any point from
  // here on is covered.
  LiftBlackIfDisturbed(line);
  // The black screen is requested in the callback given to Show, not right away, so it doesn't
  // hide the editor as it opens.
  NewPresenter<customisation_gui::PlayerEditorWindowPresenter>()->Show([] {
    LazyInjection<IRKCommandDispatcher>()->DispatchCommand(SplashScreenShowScreenBlockerOpaqueTrigger());
  });
}

class ShowPushPermissionStep final : public BaseScenarioStep {
 public:
  using BaseScenarioStep::BaseScenarioStep;

  void Execute() override {
    LazyInjection<IPushPermissionPopupService> popup;
    // If no popup was shown, no closing event will come, so the step must complete here or the
    // script would wait forever.
    if (!popup->TryShowPermission()) return Complete();
    popup->onWindowClosed.AddListener(this, &ShowPushPermissionStep::OnClosed);
  }
  // The player is asked even if the step is skipped.
  void Skip() override { Execute(); }

 private:
  void OnClosed() { Complete(); }
};

// ---- the splash screen

// Replaces the splash screen by a black screen, which a later cutscene removes.
class WaitSplashScreenHide final : public BaseScenarioStep {
 public:
  using BaseScenarioStep::BaseScenarioStep;

  // Ends in one of two ways: the splash is on its way out and gets replaced by black, or it isn't
  // locked and no black screen is needed. While it is locked and staying, the step keeps waiting.
  void UpdateStep() override {
    if (isComplete()) return;
    // The delegates may not be available at first, so the question is repeated on each update
    // until both are bound.
    if (!isBound()) _splash = _dispatcher->Ask(BindSplashLockCheckDelegateCommand());
    if (!isBound()) return;
    // Must be tested before the lock, because an unlocked splash ends the step without a black
    // screen.
    if (_splash.getSplashGoingToInactive()) {
      _dispatcher->DispatchCommand(SplashScreenShowScreenBlockerOpaqueTrigger{.withAnimation = true});
      LiftBlackIfDisturbed(_line);
      Complete();
    }
    if (!_splash.getSplashLockedDelegate()) Complete();
  }

 private:
  // UpdateStep calls both delegates, so one alone isn't enough.
  bool isBound() const { return _splash.getSplashLockedDelegate && _splash.getSplashGoingToInactive; }

  LazyInjection<IRKCommandDispatcher> _dispatcher;
  BindSplashLockCheckDelegateCommand _splash;
};

// Waits until the next dungeon run has a team. All touches are blocked meanwhile, so the player must choose
// the team before this step.
class WaitForDungeonRunTeamAssemble final : public BaseScenarioStep {
 public:
  using BaseScenarioStep::BaseScenarioStep;

  void Execute() override {
    // With a team already there, the step ends without ever blocking touches.
    if (IsAssembled()) return Complete();
    // The request travels with the command as its cancel handler and is kept here, because
    // cancelling it is how Release ends the block.
    _request = std::make_shared<DefaultCancellable>();
    LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
        SplashScreenShowScreenBlockerTrigger{.cancelHandler = _request});
  }
  // Puts up no blocker, so Release then has nothing to cancel.
  void Skip() override {}
  void UpdateStep() override {
    if (!IsAssembled()) return;
    // Ends the block first, so that the next step doesn't start under it.
    Release();
    Complete();
  }
  void Release() override {
    if (_request) std::exchange(_request, nullptr)->Cancel();
  }

 private:
  // One character in a slot is enough; the slots needn't be full.
  bool IsAssembled() const { return _pendingRun->pending() && !_pendingRun->charactersInSlots().empty(); }

  LazyInjection<dungeons::IPendingRunService> _pendingRun;
  std::shared_ptr<DefaultCancellable> _request;
};

}  // namespace

// The three entries with `completes` choose how they behave when skipped, and the other actions
// keep the catalogue's default. Step classes take no such argument, since they can override Skip.
void RegisterWindowSteps(StepCatalogue& steps) {
  using enum StepCatalogue::WhenSkipped;
  steps.AddAction("CloseWindowStep", CloseWindowStep);
  steps.AddWait("WaitClosedWindowStep", WaitClosedWindowStep, completes);
  steps.Add<WaitOpenWindowStep, std::string>();
  steps.AddAction("WaitScrollCarouselStep", WaitScrollCarouselStep, completes);
  steps.AddAction("SetSaveTabStep", SetSaveTabStep);
  steps.Add<ShowDialogStep, std::string>();
  steps.AddAction("ShowPlayerEditorWindowStep", ShowPlayerEditorWindowStep, completes);
  steps.Add<ShowPushPermissionStep>();
  steps.Add<WaitSplashScreenHide>();
  steps.Add<WaitForDungeonRunTeamAssemble>();
}

}  // namespace goals_gui
