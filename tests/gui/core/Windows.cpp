// Tests of windows, popups and the back key.
#include <doctest/doctest.h>

#include "core/start/IResyncedUI.h"
#include "engine/ui/Canvas.h"
#include "game/goals/TutorialCanvasChangeStateCommand.h"
#include "game/scene/RKSetPostEffectCommand.h"
#include "gui/common/splash/BindSplashLockCheckDelegateCommand.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/core/GUIDialog.h"
#include "gui/core/GUITriggers.h"
#include "gui/core/HighPriorityGuiCatalogue.h"
#include "gui/core/IActiveTooltip.h"
#include "gui/core/IUserActivitySchedulerService.h"
#include "tests/support/TestWindows.h"

using namespace gui;

namespace {

using Layers = GUICanvasGlobalContainer;

// A window whose properties the test sets.
struct Sheet : GUIDialog {
  // These overrides read plain fields, so a test can set them between loading and showing a
  // window.
  UIMode uiMode() const override { return mode; }
  TopBarMode uiTopBarMode() const override { return topBar; }
  bool hidePrevious() const override { return hides; }
  bool animateChangeVisible() const override { return fades; }

  // The base version is called by its qualified name, because a plain uiMode() would reach the
  // override above and read this field before it has a value.
  UIMode mode = GUIDialog::uiMode();
  TopBarMode topBar = TopBarMode::none;
  bool hides = true, fades = false;
};
// Adds nothing to Sheet, but is a class of its own, so that lookups by exact class and by base
// class give different results.
struct ThickSheet final : Sheet {};

struct Tooltip final : IActiveTooltip {
  bool hasActiveTooltip() const override { return shows; }
  void Clear() override { shows = false; }
  bool shows = false;
};

struct Windows : TestWindows {
  Windows() {
    TheComponentList().Add<Sheet, ThickSheet>();
    for (const char* name : {"A", "B", "C", "D"})
      TheTemplates().Put(std::string("GUI/GUIDialog/") + name,
                         R"({ "use": "window", "Sheet": {}, "/board": { "use": "dialog", "height": 400 } })");
    // The first three handlers keep only the latest value they were sent, so a test reads the
    // state that the screen was last told to take.
    dispatcher().AddHandler(this, &Windows::OnTopBar);
    dispatcher().AddHandler(this, &Windows::OnPostEffect);
    dispatcher().AddHandler(this, &Windows::OnTutorial);
    dispatcher().AddHandler(this, &Windows::OnSplashQuestion);
  }

  // Runs setUp after loading and before Show, so that the window already has its properties when
  // the manager works out what to hide and which mode to use.
  Ref<Sheet> Open(const char* name, const std::function<void(Sheet&)>& setUp = [](Sheet&) {}) {
    Ref<Sheet> window = windows().LoadWindow<Sheet>(name);
    setUp(*window);
    window->Show();
    return window;
  }
  // The popup exists as soon as it is queued, so the caller can close or change it while it still
  // waits its turn. The result is null if the name has no template.
  Ref<Sheet> Popup(const char* name, MessagePriority priority = MessagePriority::normal) {
    return windows().EnqueueMessageWindow<Sheet>(priority, name);
  }
  // Waits for the animations, and returns the names of the visible windows, from the back to the front.
  std::string Seen() {
    Wait();
    std::string names;
    // A window counts as visible only if both its layer and the window itself have some opacity,
    // hence the product. Windows come before popups, so "DB" means window D with popup B above it.
    for (const Ref<SceneObject>& layer : {Layers::windowsContainer(), Layers::messagesContainer()})
      for (const Ref<Sheet>& window : layer->GetAllInChildren<Sheet>())
        if (layer->GetOrAdd<CanvasGroup>()->alpha() * window->object().Get<CanvasGroup>()->alpha() > 0)
          names += window->name();
    return names;
  }
  size_t Existing() { return SceneObject::FindAll<GUIDialog>().size(); }

  void OnTopBar(const OpenWindowTrigger& trigger) { topBar = trigger.topBarMode; }
  void OnPostEffect(const scene::RKSetPostEffectCommand& command) { effect = NameOf(command.mode); }
  void OnTutorial(const goals::TutorialCanvasChangeStateCommand& command) {
    tutorial = NameOf(command.action);
  }
  void OnSplashQuestion(BindSplashLockCheckDelegateCommand& question) {
    // The delegate reads the flag at each call, so a test can lock and unlock the splash screen
    // after the question was answered.
    question.getSplashLockedDelegate = [this] { return splashLocks; };
  }

  TopBarMode topBar{};
  std::string effect, tutorial;
  bool splashLocks = false;
};

}  // namespace

TEST_CASE_FIXTURE(Windows, "a window raises each of its events once") {
  Ref<Sheet> window = windows().LoadWindow<Sheet>("A");
  std::string told;
  for (auto [event, name] : {std::pair(&window->onShow, "show "),
                             {&window->onShown, "shown "},
                             {&window->onReady, "ready "},
                             {&window->onReadyOnce, "once "},
                             {&window->onHide, "hide "},
                             {&window->onClosing, "closing "},
                             {&window->onClosed, "closed "}})
    event->Add([&told, name] { told += name; }).Keep();
  window->onClosing.Add(window.get(), &Sheet::Close);  // must not raise the events again
  CHECK(Seen() == "");

  window->Show();
  window->Show();
  CHECK(Seen() == "A");
  // Taking the text also clears it, so each later check sees only its own events. The second Show
  // added nothing.
  CHECK(std::exchange(told, "") == "show once ready shown ");

  window->Hide();
  window->ShowWith(true);
  window->Hide();  // ignored: the window is modal now
  CHECK(Seen() == "A");
  // The second showing raises onReady again, but not onReadyOnce.
  CHECK(std::exchange(told, "") == "hide show ready shown ");

  window->Close();
  CHECK(window->isActive());  // still fading out
  // A second Close ends the fade at once, so the window is inactive right after it.
  window->Close();
  CHECK_FALSE(window->isActive());
  window->Show();  // ignored: the window is closed
  Wait(0.05);
  // Closing doesn't raise onHide, and neither the repeated Close nor the listener that calls Close
  // again adds a second "closing ".
  CHECK(told == "closing closed ");
  CHECK_FALSE(window);
  CHECK(TakeComplaints() == "");
}

TEST_CASE_FIXTURE(Windows, "a window ignores touches while it opens and closes") {
  Ref<Sheet> window = Open("A");
  Ref<SceneObject> close = window->object().FindDeep("closeButton");
  Wait(0.2);
  // After 0.2 seconds the window is still opening and the tap throws; 0.1 seconds later touches
  // are accepted.
  CHECK_THROWS(hand.Tap(close));
  Wait(0.1);
  int closed = 0;
  window->closeButton()->AddClickListener([&] { ++closed; });
  hand.Tap({20, 20});  // a tap beside the window clicks its close button
  CHECK(closed == 1);
  REQUIRE(window->isClosing());
  CHECK_THROWS(hand.Tap(close));

  // If a window closes just after a tap on its button, the click is dropped, so that nobody buys twice.
  TheTemplates().Put("GUI/GUIDialog/Offer",
                     R"({ "use": "window", "Sheet": {}, "/board/buy": { "use": "iconButton springy" } })");
  window = Open("Offer");
  Ref<ButtonProxy> buy = window->object().FindDeep("buy")->Get<ButtonProxy>();
  int bought = 0;
  buy->AddClickListener([&] { ++bought; });
  // The click of this button is delivered with a delay, and the window closes 0.1 seconds later,
  // before the listener has run.
  buy->InvokeClickIfActive();
  Wait(0.1);
  window->Close();
  Wait();
  CHECK(bought == 0);
}

TEST_CASE_FIXTURE(Windows, "a window that is shown again while it closes stays open") {
  // A fades out when B opens above it. As B closes at once, A has to return from the middle of
  // that fade.
  Ref<Sheet> below = Open("A", [](Sheet& it) { it.fades = true; });
  Wait();
  Open("B")->Close();
  CHECK(Seen() == "A");
}

TEST_CASE_FIXTURE(
    Windows, "the statistics take a button's names from its template, or use its own name and its window's") {
  TheTemplates().Put("GUI/GUIDialog/Bank", R"({ "use": "window", "Sheet": {}, "/pack": { "use": "face",
      "/buy": "face", "/picture": { "use": "area", "ButtonProxy": {} },
      "/gems": { "use": "face", "ButtonProxy": { "uiStatInfo": { "rootName": "store", "statName": "jewels" } } } } })");
  Ref<Sheet> bank = Open("Bank");
  // Returns the root name and the button's name as the statistics would get them, or an empty
  // string if nothing is to be sent.
  auto heardOf = [&](const char* name) {
    Ref<ButtonProxy> button = bank->object().FindDeep(name)->Get<ButtonProxy>();
    const UIStatInfo info = FullStatInfo(button->object(), button->statInfo());
    return info.statSend ? info.rootName + " " + info.statName : "";
  };
  CHECK(heardOf("buy") == "Bank buy");
  // The picture is a bare area with a ButtonProxy that names nothing, so it isn't reported. The
  // gems button is built likewise from a face, but brings names that replace its own.
  CHECK(heardOf("picture") == "");
  CHECK(heardOf("gems") == "store jewels");
}

TEST_CASE_FIXTURE(Windows, "a window without a template isn't opened, and changes nothing") {
  Ref<Sheet> window = Open("A");
  CHECK_FALSE(windows().LoadWindow<Sheet>("Nothing"));
  CHECK_FALSE(Popup("Nothing"));
  CHECK(TakeComplaints().find("resource at path 'GUI/GUIDialog/Nothing' is missing!") != std::string::npos);
  // Only A counts: the two failed requests left nothing in the stack.
  CHECK(windows().currentWindowStackSize() == 1);
}

// ---- several windows

TEST_CASE_FIXTURE(Windows, "windows hide those below them, and may close in any order") {
  // D doesn't hide what is below it, so C stays visible behind it, while C itself hides A and B.
  Ref<Sheet> a = Open("A"), b = Open("B"), c = Open("C"), d = Open("D", [](Sheet& it) { it.hides = false; });
  CHECK(Seen() == "CD");
  // B is hidden in the middle of the stack, so closing it changes nothing on the screen.
  b->Close();
  CHECK(Seen() == "CD");
  CHECK_FALSE(windows().WindowInStack("B"));
  d->Close();
  CHECK(windows().prevDialog() == d.get());
  CHECK(Seen() == "C");

  SUBCASE("the window below appears again") {
    // B has already gone, so the next window below C is A.
    c->Close();
    CHECK(Seen() == "A");
  }
  SUBCASE("the window below is blocked") {
    windows().SetBlockWindowQueue(true);
    c->Close();
    CHECK(Seen() == "");
  }
  SUBCASE("a destroyed window is skipped") {
    // Nobody called Close here, so the manager has to notice by itself that the window no longer
    // exists.
    c->object().DestroyNow();
    CHECK(windows().currentWindow() == a.get());
  }
}

TEST_CASE_FIXTURE(Windows, "windows are found by their name, their exact class, or a base class") {
  // Without a name, the window gets that of its class. It is in the stack from loading on, though
  // it is never shown here.
  Ref<ThickSheet> thick = windows().LoadWindow<ThickSheet>();
  CHECK(windows().GetWindow("ThickSheet") == thick.get());
  CHECK(windows().WindowInStack<ThickSheet>());
  CHECK_FALSE(windows().WindowInStack<Sheet>());
  Ref<Sheet> top = Open("A");
  // The search by base class finds both windows and lists the topmost first.
  CHECK(windows().GetAllWindows<Sheet>() == std::vector<Ref<Sheet>>{top, thick});
}

TEST_CASE_FIXTURE(Windows,
                  "a window with SetHardClose stays open only if it is the lowest when all are closed") {
  auto hard = [](Sheet& it) { it.SetHardClose(true); };
  Ref<Sheet> a = Open("A", hard), b = Open("B"), c = Open("C", hard);
  // The inner dialog sits in A's object but belongs to C. It must go with C although A stays,
  // which leaves one dialog in existence.
  Ref<Sheet> inner = windows().LoadSubDialog<Sheet>(&a->object(), c, "D");
  windows().CloseWindowsInStack();
  Wait();
  CHECK(windows().currentWindow() == a.get());
  CHECK(Existing() == 1);
}

TEST_CASE_FIXTURE(Windows, "the HUD and the camera follow the topmost window") {
  std::vector<UIMode> modes;
  // The subscription has to be held in a variable for as long as the modes are recorded.
  Subscription hearing = windows().uiModeChanged.Add([&](UIMode mode) { modes.push_back(mode); });
  constexpr UIMode shop = UIMode::Shop | UIMode::ShowScreenAnimation;
  constexpr UIMode bank =
      UIMode::DontChangePostEffectStack | UIMode::HideTutorialCanvas | UIMode::Block3dInput | UIMode::Pause;
  // Puts what the handlers heard and the state of two layers into one line, in the order post
  // effect, tutorial, blocked, animated, top bar.
  auto screen = [&] {
    return effect + " " + tutorial + (Layers::behindUIBlocker()->isActive() ? " blocked" : "") +
           (Layers::screenAnimationLayer()->isActive() ? " animated" : "") + " " + NameOf(topBar);
  };

  Open("A", [&](Sheet& it) { it.mode = shop, it.topBar = TopBarMode::menu; });
  CHECK(screen() == "mode3d Show animated menu");
  Ref<Sheet> usual = Open("B");
  CHECK(screen() == "modeUI Show none");
  Ref<Sheet> top = Open("C", [&](Sheet& it) { it.mode = bank, it.topBar = TopBarMode::hard; });
  // The mode of C leaves the post effect alone, so "modeUI" is still the one that B set. The other
  // flags hide the tutorial, block the input behind the interface and pause the game.
  CHECK(screen() == "modeUI Hide blocked hard");
  CHECK(windows().isGameOnPause());

  usual->Close();
  top->Close();
  Wait();
  CHECK(screen() == "mode3d Show animated menu");
  // Closing B below the top raised no change, so the list goes straight from C's mode back to A's.
  CHECK(modes == std::vector{shop, UIMode::None | UIMode::Blur | UIMode::CameraLock, bank, shop});

  // When a window begins to close, the HUD and camera follow the one below, even if it was already visible.
  Open("D", [](Sheet& it) { it.hides = false; })->Close();
  CHECK(screen() == "mode3d Show animated menu");
}

TEST_CASE_FIXTURE(Windows, "a window in the catalogue is reused, without traces of its last use") {
  auto& catalogue = const_cast<HighPriorityGuiCatalogue&>(GUIConstants::GetHighPriorityGuiCatalogue());
  catalogue.names = {"B"};
  Open("A");
  Ref<Sheet> first = Open("B");
  // The second round repeats the checks on a window that has already been reused once.
  for (int use = 0; use < 2; ++use) {
    CHECK(Seen() == "B");
    hand.Tap(first->closeButton());
    CHECK(first->isShowed());  // the window is still fading out
    CHECK(Seen() == "A");
    // The same object comes back even though it was closed, and the next round or the check after
    // Reset finds it in working order.
    CHECK(Open("B") == first);
  }
  windows().Reset();
  CHECK(Seen() == "");
  // Reset destroys the reusable window too, rather than keeping it for later.
  CHECK(Existing() == 0);
}

// ---- popups

TEST_CASE_FIXTURE(Windows, "popups wait for the splash screen, and are shown by priority and age") {
  Open("D", [](Sheet& it) { it.topBar = TopBarMode::menu; });
  // These popups only queue up until StartHandlingMessages is called. B then comes first by its
  // priority, and A before C because it is older.
  Ref<Sheet> a = Popup("A"), b = Popup("B", MessagePriority::high), c = Popup("C");
  CHECK(Seen() == "D");
  windows().StartHandlingMessages();
  CHECK(Seen() == "DB");
  // A higher sibling index is drawn later, so popups cover the canvas that lies over the windows.
  CHECK(Layers::dynamicCanvasOverWindows()->siblingIndex() < Layers::messagesContainer()->siblingIndex());
  b->Close();
  CHECK(Seen() == "DA");
  // While a popup is open its own top bar mode counts, not the menu of window D.
  CHECK(topBar == TopBarMode::none);
  a->Close();
  // D was visible behind B and A while more popups waited. Behind C, the last in the queue, it is
  // hidden.
  CHECK(Seen() == "C");
  CHECK(windows().isShowingMessage());

  SUBCASE("the last one closes") { c->Close(); }
  SUBCASE("it is destroyed without being closed") { c->object().Destroy(); }
  SUBCASE("the next one was closed while it waited") {
    Ref<Sheet> next = Popup("A");
    c->Close();
    next->Close();
  }
  CHECK(Seen() == "D");
  CHECK_FALSE(windows().isShowingMessage());
  CHECK(topBar == TopBarMode::menu);
}

TEST_CASE_FIXTURE(Windows, "a popup is hidden only while a more urgent one is open") {
  windows().StartHandlingMessages();
  Ref<Sheet> a = Popup("A");
  CHECK(Seen() == "A");
  // B has the same priority as A, so it waits instead of covering it.
  Popup("B");
  CHECK(Seen() == "A");
  Ref<Sheet> urgent = Popup("C", MessagePriority::mergeAccountFlow);
  CHECK(Seen() == "C");
  urgent->Close();
  // A was only hidden, not closed, so it returns ahead of B, which is still waiting.
  CHECK(a->isShowed());
  CHECK(Seen() == "A");
}

TEST_CASE_FIXTURE(Windows, "a reconnect leaves no window and no popup, and the screen is free again") {
  windows().StartHandlingMessages();
  Open("A");
  Open("B");
  Popup("C");
  Wait();
  Popup("D", MessagePriority::high);
  Popup("A", MessagePriority::low);
  Wait();
  ioc.Require<IResyncedUI>().ResetUI();
  TheFrameLoop().Step();
  CHECK(Existing() == 0);
  CHECK(windows().uiMode() == UIMode::None);

  Open("A", [](Sheet& it) { it.topBar = TopBarMode::menu; });
  CHECK(Seen() == "A");
  CHECK(topBar == TopBarMode::menu);

  Popup("C");
  Popup("D", MessagePriority::high);
  // B has the lowest priority of the three, yet it alone survives the Reset below, because
  // SetHardClose exempts it.
  Popup("B", MessagePriority::low)->SetHardClose(true);
  windows().Reset();
  CHECK(Seen() == "B");
}

TEST_CASE_FIXTURE(Windows,
                  "the back key closes the tooltip, then the popup, then the windows from top to bottom") {
  ioc.Register<IActiveTooltip, Tooltip>();
  windows().StartHandlingMessages();
  Open("A", [](Sheet& it) { it.closeButton()->SetButtonActive(false); });
  // B can't be closed by its button, but its top bar mode offers a close, and that is enough for
  // the back key.
  Open("B", [](Sheet& it) {
    it.closeButton()->SetButtonActive(false);
    it.topBar = TopBarMode::close;
  });
  Ref<Sheet> outer = Open("C");
  windows().LoadSubDialog<Sheet>(&outer->object(), outer, "A")->Show();
  Popup("D");
  Wait();
  static_cast<Tooltip&>(ioc.Require<IActiveTooltip>()).shows = true;

  splashLocks = true;
  // This press must be ignored while the splash screen locks the keys. Otherwise the sequence
  // below would run one step ahead.
  hand.Press(Key::escape);
  splashLocks = false;
  std::string seen;
  for (int i = 0; i < 5; ++i) {
    hand.Press(Key::escape);
    seen += Seen();
  }
  // The five presses close the tooltip, popup D, the dialog inside C, C and B. After them "D",
  // "CA", "C", "B" and "A" are visible, which together make this string.
  CHECK(seen == "DCACBA");
}

TEST_CASE_FIXTURE(Windows, "when the screen is free, one scheduled action runs, the most important first") {
  using enum UserActivitySchedulerSenderType;
  auto& scheduler = ioc.Require<IUserActivitySchedulerService>();
  std::string told;
  auto wish = [&](UserActivitySchedulerSenderType sender) {
    scheduler.TryScheduleForSafeTime(sender)
        ->OnReady([&, sender] { told += NameOf(sender) + " "; })
        .OnCancel([&, sender] { told += "no " + NameOf(sender) + " "; });
  };
  // The comma makes the wait happen first; then the text is taken and cleared for the next check.
  auto after = [&](double seconds) { return Wait(seconds), std::exchange(told, ""); };

  wish(DailyBonus), wish(NewSiege), wish(Offer), wish(NewSiege);
  scheduler.Cancel(Offer);
  // The second NewSiege replaced the first, which was told so, and Offer was cancelled by hand.
  // Nothing ran, as no window with SafeTimeWindow is open yet.
  CHECK(after(2) == "no NewSiege no Offer ");

  Open("A", [](Sheet& it) { it.mode = UIMode::SafeTimeWindow; });
  CHECK(after(0.9) == "");
  Ref<Sheet> other = Open("B");
  // B lacks the SafeTimeWindow mode, so while it is on top the actions keep waiting.
  CHECK(after(2) == "");
  other->Close();
  // NewSiege runs before DailyBonus although it was requested later. Even five seconds bring only
  // one action; the next one needs the screen to be covered and freed again.
  CHECK(after(5) == "NewSiege ");
  Open("B")->Close();
  CHECK(after(2) == "DailyBonus ");

  wish(Offer);
  Connect();
  // A new connection cancels what is still waiting.
  CHECK(told == "no Offer ");
}
