/*
 * Plays a tour step by step in a running game, and fails with the step, its line and the likely
 * cause. Play cuts the text into steps, Do looks up the method for a step's first word, and that
 * method reads the remaining words. Most steps get the game through client(), which starts it on
 * first use, so settings that the start reads must come earlier. After a step, Watch turns
 * unexpected errors in the log into a failure, unless `_allowed` has a part of them. Random play,
 * damaged syncs and the comparison after a restart are built from the same pieces, and `_played`
 * records steps so that a failure can be repeated.
 */
#include "demo/tour/Tour.h"

#include <unistd.h>

#include <algorithm>
#include <csignal>
#include <cstdio>

#include "core/application/IApplicationStatusService.h"
#include "core/commands/CommandList.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/server/RKSyncManager.h"
#include "core/commands/time/SchedulerService.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "core/start/GameConnection.h"
#include "demo/FakeServers.h"
#include "demo/look/SampleCells.h"
#include "demo/tour/Damage.h"
#include "demo/tour/PlayerSnapshot.h"
#include "demo/tour/Target.h"
#include "demo/tour/Wanderer.h"
#include "engine/device/FileRoot.h"
#include "engine/device/Screen.h"
#include "engine/input/TouchRobot.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Templates.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Inspection.h"
#include "game/towndefence/ITownDefenceMetaManager.h"
#include "gui/core/GUIDialog.h"
#include "gui/core/IGUIManager.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "gui/core/canvas/UIBlocker.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"

namespace demo {
namespace {

// Time limits, in seconds of the game's clock.
constexpr double StartPatience = 60, TapPatience = 5, ExpectPatience = 2, UntilPatience = 60,
                 InputPatience = 15;
constexpr int BooksEvery = 50;  // after this many random moves, client and servers are compared
constexpr double WindowsOpen = 0.6, LookEvery = 0.1, AfterDamage = 2, RestartTakes = 2;
// What the game logs if the connection breaks or can't be made.
constexpr const char* LineIsLost[] = {"The connection was lost", "Reconnection failed with error",
                                      "Connection error :::"};
// The game logs these if the player closes a video early, as if the video had failed.
constexpr const char* VideoIsLeft[] = {"Ad onFailedToShowVideo", "Cancel ugrade: showing add failed",
                                       "failed to grant hard reward", "Showing ads failed"};

// Step methods report failures with this. Play adds the tour's name and line, while Wander and
// Spoil may collect the message and go on.
[[noreturn]] void Fail(std::string why) { throw InvalidOperationError(std::move(why)); }

bool Contains(const std::string& text, const std::string& part) {
  return text.find(part) != std::string::npos;
}

// Looks once, without waiting. Empty if the window isn't there or its button can't be reached.
std::optional<Vector2> ErrorButton() {
  StepReader button("errorWindow/confirmButton");
  return Target(button).Touch().point;
}

// Confirms an error, as a player does who wants to get back into the game.
void ConfirmError() {
  if (std::optional<Vector2> point = ErrorButton()) TouchRobot().Tap(*point);
}

// Whether the player can use the game: one of its controls is in reach, or there are none. If the UIBlocker
// blocks input, it must be waiting for a tap.
bool TakesInput(std::string* explains) {
  // The blocker is asked first, because the controls below it may look reachable one by one.
  // `explains` may be null, which saves the work of finding a reason.
  if (Ref<gui::UIBlocker> blocker = gui::GUICanvasGlobalContainer::uiBlocker();
      blocker && blocker->isBlocking()) {
    if (explains) *explains = "Input is blocked: the UIBlocker isn't lifted";
    return blocker->waitsForTap();
  }
  std::vector<Ref<SceneObject>> controls = FindControls();
  std::ranges::reverse(controls);  // windows are last in the tree: try them first
  if (FirstInReach(controls)) return true;
  // After the reversal, the first control is the last one in the tree, so the reason comes from
  // the window that is probably on top.
  if (explains && !controls.empty()) *explains = "Input is blocked: " + AimAt(*controls.front()).obstacle;
  return controls.empty();
}

// Whether one of the game's timers ends about now.
bool IsTimeUp() {
  core::IIoC& ioc = core::TheGame::ioc();
  const double now = ioc.Require<commands::IServerTimeModel>().GetTime();
  auto& scheduler = dynamic_cast<commands::SchedulerService&>(ioc.Require<commands::ISchedulerService>());
  // Counts timers on both sides of now: at second 100, those that end after 98 and before 102. One
  // that has just ended may not be settled with the servers yet.
  return std::ranges::any_of(scheduler.timers(), [now](const auto& timer) {
    return std::abs(timer.value->ExpiredTime - now) < RestartTakes;
  });
}

// Whether the player has finished a battle, and the servers haven't sent the result yet.
bool IsResultDue() {
  auto& sieges = core::TheGame::ioc().Require<towndefence::ITownDefenceMetaManager>();
  return sieges.defenceStatus() == payloads::DefenceStatus::safely && sieges.readyToShowBattleUpdate();
}

// Aborts the program if this object isn't destroyed within two minutes, because the program hangs then.
struct Watchdog {
  // The alarm runs on the machine's time, since the game's clock stands still when the program
  // hangs. A process has a single alarm, so two of these must not overlap: the end of the inner
  // one would cancel the outer one.
  Watchdog() {
    std::signal(SIGALRM, [](int) { std::abort(); });
    alarm(120);
  }
  ~Watchdog() { alarm(0); }
};

}  // namespace

Tour::Tour(Options options) : _options(std::move(options)) {}
Tour::~Tour() = default;

void Tour::Play(std::string_view text) {
  Script script;
  for (const std::string& line : Split(text, '\n'))
    if (std::optional<Script::Step> step = script.AddLine(line)) Play(*step);
  if (std::optional<Script::Step> rest = script.Finish()) Play(*rest);
}

void Tour::Play(const Script::Step& step) {
  try {
    // Whatever is thrown in here, by a step, by the reader or by the game, leaves as one
    // TourError.
    Do(step.text);
  } catch (...) {
    std::string why = ErrorPtr::Current()->message();
    // An error in the game's log is probably the cause.
    if (_client)
      for (const std::string& error : std::exchange(_client->errors, {}))
        if (std::ranges::none_of(_allowed, [&](const std::string& part) { return Contains(error, part); }))
          why += "\nIn the log: " + error;
    // A game that is never shown has no picture to take.
    std::string picture = _options.folder + "/failed.png";
    if (_client && _options.client.shown != PlayedClient::Shown::never && _client->Shoot(picture))
      why += "\nSee " + picture;
    throw TourError(Format("{0}:{1}: {2}\n{3}", _options.name, step.line ? std::to_string(step.line) : "end",
                           step.text, why));
  }
}

// Gives the last move time to take effect. The tour fails if the player can't use the game in the
// end, or if an error is logged meanwhile.
void Tour::Finish() { Play(Script::Step{"until input " + NumberText(InputPatience)}); }

void Tour::Do(std::string_view step) {
  // The steps `sent` and `log` look only at what has happened since the last `move`.
  enum Kind { other, move };
  static constexpr struct {
    std::string_view name;
    void (Tour::*play)(StepReader&);
    Kind kind = other;
  } steps[] = {
      {"as", &Tour::As},
      {"seed", &Tour::Seed},
      {"lively", &Tour::Lively},
      {"screen", &Tour::SetScreen},
      {"phone", &Tour::SetPhone},
      {"launch", &Tour::Launch},
      {"allow", &Tour::Allow},
      {"tap", &Tour::Tap, move},
      {"hold", &Tour::Hold, move},
      {"drag", &Tour::Drag, move},
      {"fling", &Tour::Fling, move},
      {"pinch", &Tour::Pinch, move},
      {"type", &Tour::Type, move},
      {"key", &Tour::Press, move},
      {"answer", &Tour::Answer, move},
      {"wait", &Tour::Wait},
      {"jump", &Tour::Jump, move},
      {"away", &Tour::Away, move},
      {"until", &Tour::Until},
      {"expect", &Tour::Expect},
      {"shot", &Tour::Shot},
      {"inspect", &Tour::Inspect},
      {"tree", &Tour::Tree},
      {"show", &Tour::Show, move},
      {"open", &Tour::Open, move},
      {"hide", &Tour::Hide},
      {"given", &Tour::Given},
      {"say", &Tour::Say, move},
      {"cut", &Tour::DropConnection, move},
      {"trouble", &Tour::SetTrouble, move},
      {"restart", &Tour::Restart, move},
      {"wander", &Tour::Wander},
      {"retell", &Tour::Retell},
      {"refuse", &Tour::Refuse},
      {"damage", &Tour::Spoil},
      {"tend", &Tour::Tend},
  };
  StepReader words(step);
  std::string name = words.Word("a step"), names;
  for (const auto& known : steps) {
    names += Format(" {0}", known.name);
    if (known.name != name) continue;
    // After the game has quit, restart is the one step that still makes sense. Others would wait
    // for frames that don't come.
    if (_client && TheFrameLoop().isQuitting() && known.play != &Tour::Restart) Fail("The game has quit");
    if (known.kind == move) {
      // Marks the ends of both lists before the step runs, so that what the step itself causes
      // counts as new. This also starts the game if it isn't running.
      _commandsSeen = client().commands.size();
      _logSeen = client().log.size();
    }
    // Recorded before it is played, so that a failing step is in the record, too. `wander` is left
    // out because its moves come through here one by one; with both, a replay would make them
    // twice.
    if (known.play != &Tour::Wander) _played.emplace_back(step);
    (this->*known.play)(words);
    // The method must have read its words by now; leftover words are an error, but the step has
    // already been played.
    words.ExpectEnd();
    return Watch();
  }
  // The loop has passed the whole table, so the list of names is complete.
  Fail("There is no such step. These are:" + names);
}

void Tour::Watch() {
  if (!_client) return;
  // Takes the errors out of the client, so that each is judged once, after the step during which
  // it came.
  std::vector<std::string> errors = std::exchange(_client->errors, {});
  for (const char* part : VideoIsLeft)
    std::erase_if(errors, [part](const std::string& error) { return Contains(error, part); });
  Complain("In the log:", std::move(errors));
}

// A finding that contains an allowed part is dropped. The list is a copy, so the caller's own list
// stays whole.
void Tour::Complain(const char* what, std::vector<std::string> findings) const {
  for (const std::string& part : _allowed)
    std::erase_if(findings, [&](const std::string& finding) { return Contains(finding, part); });
  if (!findings.empty()) Fail(Format("{0}\n  {1}", what, Join(findings, "\n  ")));
}

PlayedClient& Tour::client() {
  if (!_client) {
    // `_client` is set before the wait, because WaitForGame uses it directly. If the wait fails,
    // the client stays, and Play can still add its log and a picture to the error.
    _client = std::make_unique<PlayedClient>(_options.client);
    WaitForGame();
  }
  return *_client;
}

void Tour::WaitForGame() {
  if (!_client->Until([this] { return _client->isReady(); }, StartPatience))
    Fail("The game isn't ready in time");
}

void Tour::As(StepReader& words) {
  // The options are handed over when the client is created. A later change would have no effect,
  // so it is refused.
  if (_client) Fail("This must come before the game starts");
  _options.client.as = words.Text("the name of a saved shop");
}

void Tour::Seed(StepReader& words) {
  if (_client) Fail("This must come before the game starts");
  _options.client.seed = uint64_t(words.Whole("a number"));
}

void Tour::Lively(StepReader&) {
  if (_client) Fail("This must come before the game starts");
  _options.client.isLively = true;
}

// Works before and after the start: the options serve a later start, and a running client is told
// directly.
void Tour::SetScreen(StepReader& words) {
  int width = words.Whole("a width"), height = words.Whole("a height");
  if (std::min(width, height) < 100 || std::max(width, height) > 4096)
    Fail("Screens have 100 to 4096 pixels");
  _options.client.width = width;
  _options.client.height = height;
  if (_client) _client->SetScreen(width, height);
  if (words.Take("notch")) {
    // The safe area is set on the running screen, so this starts the game, already with the new
    // size.
    client();
    // With a screen of 540 x 960 and a notch of 60, the safe area is 900 high. The notch is the
    // middle third of the strip above it: 180 wide, from x 180.
    float notch = float(words.Whole("its height")), free = float(height) - notch;
    TheScreen().SetSafeArea({0, 0, float(width), free}, {{float(width) / 3, free, float(width) / 3, notch}});
  }
  if (_client) _client->Frame();
}

void Tour::SetPhone(StepReader& words) {
  _options.client.phone = FromJson<PlayedClient::Phone>(words.Value());
  if (_client) _client->SetPhone(_options.client.phone);
}

void Tour::Launch(StepReader&) {
  if (_client) Fail("The game is already running");
  // Unlike client(), this doesn't wait until the game is ready, so that the next steps can watch
  // it start.
  _client = std::make_unique<PlayedClient>(_options.client);
  _client->Frame();
}

// Holds for the rest of the tour, not just for the next step.
void Tour::Allow(StepReader& words) { _allowed.insert(words.Text("a part of the complaint")); }

// Waits until the object can be touched, and then a few frames for it to stop moving.
Vector2 Tour::PointOn(const Target& target) {
  Aim aim;
  // The condition also stores its result in `aim`. After the time limit, `aim` therefore holds the
  // latest obstacle.
  client().Until([&] { return (aim = target.Touch()).point.has_value(); }, TapPatience);
  // Stops as soon as two frames in a row give the same point, and after ten frames at the latest.
  // A pixel doesn't move, so it is taken at once. If the object disappears on the way, the loop
  // ends and its obstacle is the error.
  for (int frames = 0; frames < 10 && aim.point && !target.isPoint(); ++frames) {
    client().Frame();
    if (Aim before = std::exchange(aim, target.Touch()); before.point == aim.point) break;
  }
  if (!aim.point) Fail(aim.obstacle);
  return *aim.point;
}

void Tour::Tap(StepReader& words) { TouchRobot().Tap(PointOn(Target(words))); }

void Tour::Hold(StepReader& words) {
  Vector2 point = PointOn(Target(words));
  TouchRobot().Hold(point, float(words.Seconds(1)));
}

void Tour::Drag(StepReader& words) { Move(words, false); }
void Tour::Fling(StepReader& words) { Move(words, true); }

void Tour::Move(StepReader& words, bool flings) {
  Vector2 from = PointOn(Target(words)), to;
  // The y axis of points goes up, so "up" is +1, although tours count pixels from the top.
  constexpr std::pair<const char*, Vector2> directions[] = {
      {"left", {-1, 0}}, {"right", {1, 0}}, {"up", {0, 1}}, {"down", {0, -1}}};
  // Take removes the word that matches, so the search also reads it. Words that don't match stay
  // for the next test.
  auto way = std::ranges::find_if(directions, [&](const auto& known) { return words.Take(known.first); });
  if (way != std::end(directions))
    to = from + way->second * float(words.Whole("how many pixels"));
  else if (words.Take("to"))
    to = PointOn(Target(words));
  else
    Fail("This needs `to TARGET`, or left, right, up or down and how many pixels");
  // A fling reads no duration, so a number after its target is left over and refused as a surplus
  // word.
  if (flings)
    TouchRobot().Fling(from, to);
  else
    TouchRobot().Drag(from, to, float(words.Seconds(0.3)));
}

void Tour::Pinch(StepReader& words) {
  Vector2 middle = PointOn(Target(words));
  int from = words.Whole("the fingers' distance before"), to = words.Whole("their distance after");
  TouchRobot().Pinch(middle, float(from), float(to));
}

void Tour::Type(StepReader& words) { TouchRobot().Type(words.Text("a text")); }

void Tour::Press(StepReader& words) {
  std::string name = words.Word("a key");
  // The phone's back button reaches the game as the escape key.
  std::optional<Key> key = name == "back" ? Key::escape : ParseEnum<Key>(name);
  if (!key) Fail("There is no such key. These are: back enter backspace tab space left right up down");
  // `key tab 3` presses three times. Zero or a negative number presses nothing and isn't an error.
  for (int times = words.empty() ? 1 : words.Whole("how often"); times > 0; --times) TouchRobot().Press(*key);
}

void Tour::Answer(StepReader& words) {
  std::string button = words.Text("the title of a button");
  // The condition itself presses the button: it is tried again and again until a dialog with that
  // button is there.
  if (!client().Until([&] { return _client->AnswerDialog(button); }, TapPatience))
    Fail("The phone shows no dialog with this button");
}

void Tour::Wait(StepReader& words) { client().Pass(words.Seconds()); }
void Tour::Jump(StepReader& words) { client().Jump(words.Seconds()); }
void Tour::Away(StepReader& words) {
  AllowLostLine();
  // Logged if the player leaves again within half a second.
  _allowed.insert("last status unexpected");
  // The word comes before the duration, as in `away asleep 5m`.
  const bool asleep = words.Take("asleep");
  client().Away(words.Seconds(), asleep);
}
void Tour::Until(StepReader& words) { Await(words, UntilPatience); }
void Tour::Expect(StepReader& words) { Await(words, ExpectPatience); }

void Tour::Await(StepReader& words, double patience) {
  client();
  bool wanted = !words.Take("no");
  // Looks at the word without taking it, because ReadCondition has to read it.
  bool wantsIn = wanted && !words.empty() && words.next() == "ready";
  Condition condition = ReadCondition(words);
  double seconds = words.Seconds(patience);
  // Looks about ten times per second of the game's clock, so `expect` gives up after about 20
  // looks. Null instead of a text spares each look the search for a reason.
  for (double waited = 0; waited < seconds && condition(nullptr) != wanted; waited += LookEvery) {
    // When waiting for the game to be ready, an error window would stand in the way for good. With
    // any other condition it stays, since the tour may want to see it.
    if (wantsIn) ConfirmError();
    _client->Pass(LookEvery);
    // An unexpected error in the log ends the wait at once instead of after the time limit.
    Watch();
  }
  std::string instead = "It is so";
  // Looks once more and asks for the reason this time. So the condition is checked even if the
  // wait was 0 seconds, and may still come true at the last moment.
  if (condition(&instead) != wanted) Fail(instead);
}

// Reads the words right away and returns a function that holds copies of them, as it is called
// many times after the reader has moved on.
Tour::Condition Tour::ReadCondition(StepReader& words) {
  if (words.Take("ready"))
    return [this](std::string* explains) {
      if (explains && !_client->isReady()) *explains = "The game isn't ready";
      return _client->isReady();
    };
  if (words.Take("input")) return TakesInput;

  if (words.Take("kept")) {
    std::string message = words.Word("a message's name"), part = words.Text("a part of its JSON");
    return [=, this](std::string* explains) {
      // Looks up the message on each call, because what the servers keep changes while the game
      // runs.
      const Json* kept = _client->town().backEnds().shop().sync.Find(message);
      std::string text = kept ? kept->ToText() : "nothing";
      if (explains) *explains = "The fake servers keep " + text;
      return kept && Contains(text, part);
    };
  }

  bool isCommand = words.Take("sent");
  if (isCommand || words.Take("log")) {
    // The space after the name makes it match as a whole: xserver.game doesn't fit the line of
    // xserver.game_ping.
    std::string start = isCommand ? words.Word("a command's name") + " " : "";
    // For `sent`, the part is optional and is recognized by its quote, because a duration may
    // follow instead. For `log` it is required.
    std::string part = !isCommand || words.next().starts_with('"') ? words.Text("a part of the line") : "";
    return [=, this](std::string* explains) {
      // Skips what was there before the last move. Otherwise an old line could satisfy a condition
      // about the new move.
      auto lines = isCommand ? std::span(_client->commands).subspan(_commandsSeen)
                             : std::span(_client->log).subspan(_logSeen);
      if (explains) *explains = "Since the last move there was:\n  " + Join(lines, "\n  ");
      return std::ranges::any_of(
          lines, [&](const std::string& line) { return line.starts_with(start) && Contains(line, part); });
    };
  }

  return [target = Target(words)](std::string* explains) {
    std::vector<Ref<SceneObject>> found = target.Find();
    if (explains) *explains = found.empty() ? target.WhyMissing() : "There is " + found.front()->path();
    return !found.empty();
  };
}

void Tour::Shot(StepReader& words) {
  std::string file = FileRoot(_options.folder).PathOf(words.Text("a name for the picture") + ".png");
  // Windows get 0.6 seconds to finish opening; `now` takes the picture at once.
  client().Pass(words.Take("now") ? 0 : WindowsOpen);
  if (!_client->Shoot(file)) Fail("The picture couldn't be taken");
  std::puts(file.c_str());
  // The picture is saved and its path printed before the check, so it is there to look at if the
  // check fails. The remaining words, such as `lasting`, go to the check.
  Inspect(words);
}

void Tour::Inspect(StepReader& words) {
  client();
  std::vector<std::string> flaws = FlawsOnScreen();
  if (words.Take("lasting") && !flaws.empty()) {
    _client->Pass(WindowsOpen);
    std::vector<std::string> later = FlawsOnScreen();
    // Keeps the flaws that are reported again in the same words 0.6 seconds later. What was caught
    // in the middle of an animation drops out.
    std::erase_if(flaws, [&](const std::string& flaw) { return std::ranges::count(later, flaw) == 0; });
  }
  Complain("On the screen:", flaws);
}

void Tour::Tree(StepReader& words) {
  client().Pass(WindowsOpen);
  std::string tree;
  if (words.empty()) {
    tree = PrintScreen();
    for (const Ref<SceneObject>& control : FindControls()) {
      // Adds the controls that aren't on a canvas, with the pixel to tap or the reason why they
      // can't be tapped.
      if (control->transform().rect()) continue;
      Aim aim = AimAt(*control);
      tree +=
          (aim.point ? control->path() + " can be tapped at " + PixelName(*aim.point) : aim.obstacle) + "\n";
    }
  } else {
    Target target(words);
    for (const Ref<SceneObject>& object : target.Find()) tree += PrintTree(*object);
    if (tree.empty()) Fail(target.WhyMissing());
  }
  std::fputs(tree.c_str(), stdout);
}

// Reads the name of a template, or adds the step's own template to `folder` under a new name.
std::string Tour::TemplateName(StepReader& words, const std::string& folder) const {
  std::string name = words.Word("a template");
  if (name.starts_with('{')) {
    // The step is already in `_played`, so the count is different for the next template: the
    // seventh recorded step gives Shown7. The template's text is kept before the name replaces it.
    std::string text = std::exchange(name, Format("Shown{0}", _played.size()));
    TheTemplates().Put(folder + name, text);
  }
  return name;
}

void Tour::Show(StepReader& words) {
  // Removes the previous showcase, and starts the game if it isn't running: the templates below
  // need it.
  Hide(words);
  Ref<SceneObject> original = TheTemplates().Find(TemplateName(words, ""));
  if (!original) Fail("There is no such template");
  _showcase = SceneObject::Create("Showcase");
  if (original->transform().rect()) {
    _showcase->Add<CanvasScaler>();
    // A canvas template can't be drawn without a canvas around it. The high sorting order puts it
    // in front of canvases with a lower one.
    _showcase->Add<Canvas>()->SetSortingOrder(1000);
  }
  // Activates the copy and leaves the template as it is, so that it can be shown again.
  original->Copy(_showcase)->SetActive(true);
  FillListsWithSamples(*_showcase);
  _client->Frame();
}

void Tour::Open(StepReader& words) {
  client();
  std::string name = TemplateName(words, "GUI/GUIDialog/");
  std::optional<gui::MessagePriority> priority;
  if (words.Take("popup") && !(priority = ParseEnum<gui::MessagePriority>(words.Word("a priority"))))
    Fail("There is no such priority");
  auto& windows = core::TheGame::ioc().Require<gui::IGUIManager>();
  Ref<gui::GUIDialog> window = priority ? windows.EnqueueMessageWindow<gui::GUIDialog>(*priority, name)
                                        : windows.LoadWindow<gui::GUIDialog>(name);
  if (!window) Fail("There is no such window");
  // A window with a priority is in the manager's queue, which decides when to show it. A window
  // without one is shown here.
  if (!priority) window->Show();
  FillListsWithSamples(window->object());
  FillPricesWithSamples(window->object());
  _client->Frame();
}

void Tour::Hide(StepReader&) {
  client();
  if (_showcase) _showcase->DestroyNow();
}

// ---- the fake servers

void Tour::Given(StepReader& words) {
  DataFile file{_options.name, words.Value()};
  // The data to sync belongs to the start of the game, so it is refused once the game runs. Other
  // data can be given at any time.
  if (_client && !file.content["sync"].isNull()) Fail("Data to sync must be given before the game starts");
  if (_client)
    _client->Give(std::move(file));
  else
    _options.client.given.push_back(std::move(file));
}

void Tour::Say(StepReader& words) {
  std::string message = words.Word("the name of a message");
  int64_t nextId = 1;
  client().town().Say(message, Placeholders({}, nextId).Fill(words.Value()));
  // Lets the game run for a moment, so that errors caused by the message are found after this step
  // and not after the next one.
  _client->Pass(LookEvery);
}

// Lets the servers send one of the saved shop's messages again.
void Tour::Retell(StepReader& words) {
  const auto number = size_t(words.Whole("a number"));
  _allowed.insert("already been added");  // the client logs this if quests are sent twice
  std::vector<std::pair<std::string, Json>> kept;
  // Takes just the messages to the client, and copies them, so that the list doesn't depend on the
  // saved shop while the message is sent.
  for (const auto& [name, args] : client().town().backEnds().shop().sync)
    if (name.starts_with("xclient.")) kept.emplace_back(name, args);
  if (kept.empty()) return;
  // Any number will do: with 7 messages, 10 picks the one at index 3. This suits random moves,
  // which can't know how many there are.
  const auto& [name, args] = kept[number % kept.size()];
  client().town().Say(name, args);
  _client->Pass(LookEvery);
}

// Lets the servers refuse the next request that needs an answer. The player is told the reason only with the
// word `typed`.
void Tour::Refuse(StepReader& words) {
  _allowed.insert({"not today", "Ad request canceled by server"});
  const char* reason = words.Take("typed") ? R"({"type": "throw", "error_msg": "not today", "fatal": 0})"
                                           : R"({"error_msg": "not today", "fatal": 0})";
  client().town().backEnds().standIn =
      [reason, isDone = false](const RKMessage& command) mutable -> std::optional<std::vector<demo::Answer>> {
    // The order of the tests matters: a command without a transaction must not use up the single
    // refusal. After that refusal, this leaves the commands to others by returning nothing.
    if (command.transaction_id == 0 || std::exchange(isDone, true)) return std::nullopt;
    auto refusal = std::make_shared<RKMessage>();
    refusal->cmd_id = "xclient.transaction_rollback";
    refusal->args.text = reason;
    // The answer carries the ids of the request, so that it belongs to the transaction being
    // refused.
    refusal->session_id = command.session_id;
    refusal->transaction_id = command.transaction_id;
    demo::Answer answer;
    answer.messages.messages.push_back(std::move(refusal));
    return std::vector{std::move(answer)};
  };
}

void Tour::AllowLostLine() { _allowed.insert(std::begin(LineIsLost), std::end(LineIsLost)); }

void Tour::DropConnection(StepReader&) {
  // The errors are allowed before the line is cut, because they may be logged while this step
  // still runs.
  AllowLostLine();
  client().town().DropLines();
  _client->Pass(LookEvery);
}

void Tour::SetTrouble(StepReader& words) {
  AllowLostLine();
  // Slow servers may not have sent the data of a dungeon's room yet.
  _allowed.insert("Failed to find run for selected room");
  client().town().trouble = FromJson<Trouble>(words.Value().ToText());
}

void Tour::Restart(StepReader& words) {
  const bool compares = words.Take("same");
  client();
  if (!compares) {
    _client->Restart(words.Seconds(0));
    return WaitForGame();
  }
  // A result that arrived between the two snapshots would look like a difference, so it is awaited
  // first. The comparison goes on even if it doesn't come in time.
  _client->Until([] { return !IsResultDue(); }, InputPatience);  // waits for a battle's result
  // Customers and battles go on until the game ends, and begin again before the player sees his shop. So the
  // state is read when the game is saved, and again right after the next sync.
  std::optional<PlayerSnapshot> before;
  // Declared after `before`, so it is released first, and the handler can't write to a variable
  // that is gone.
  const Subscription look =
      core::TheGame::ioc().Require<core::IApplicationStatusService>().OnApplicationSaveTempDataEvent.Add(
          [&before] { before = PlayerSnapshot::Read(); });
  _client->Restart(words.Seconds(0));
  // Also reached if the game wasn't saved during the restart: then nothing has filled `before`.
  if (!before) Fail("The game had an unfinished purchase, deal or reward, and couldn't be saved");
  // The client replaces the dispatcher if another player logs in.
  _client->Until([] { return core::TheGame::ioc().Require<commands::IRKCommandDispatcher>().syncComplete(); },
                 StartPatience);
  // Must come before WaitForGame: once the game is ready, customers and timers would already have
  // changed the shop.
  const std::optional<PlayerSnapshot> after = PlayerSnapshot::Read();
  WaitForGame();
  if (!after) Fail("The game starts with an unfinished purchase, deal or reward");
  Complain("The shop is not as it was left:", before->DifferencesTo(*after));
}

void Tour::Spoil(StepReader& words) {
  std::string start = words.next().starts_with('"') ? words.Text("how the names begin") : "";
  // `every 10 from 3` plays the damages 3, 13, 23 and so on. At least 1 is used, since the
  // remainder below can't be taken with 0.
  int every = words.Take("every") ? std::max(words.Whole("a number"), 1) : 1;
  int from = words.Take("from") ? words.Whole("a number") : 0;
  DamagedSync sync(client().town().backEnds());
  std::vector<Damage> damages = sync.Damages(core::TheGame::ioc().Require<commands::CommandList>(), start);
  // Each sync begins at this same moment. Otherwise the results would depend on how long the
  // earlier ones took.
  const double then = TheClock().utcNow();
  int number = -1, played = 0, covered = 0, harmless = 0;
  std::vector<std::string> findings;
  for (const Damage& damage : damages) {
    // A damage without a name stands for changes that make no difference to the client. These are
    // counted but get no number.
    if (damage.name.empty()) harmless += damage.standsFor;
    if (damage.name.empty()) continue;
    if (++number < from || (number - from) % every != 0) continue;
    std::puts(Format("{0}: {1}", number, damage.name).c_str());  // printed first, because the game may crash
    ++played;
    covered += damage.standsFor;
    // `sync` keeps a pointer into `damages`, so the list must not change during the loop.
    sync.damage = &damage;
    Watchdog watchdog;
    try {
      ReconnectAt(then);
      Suffer(sync);
    } catch (const Error& error) {
      // One failure doesn't end the loop. The findings are reported together when all chosen
      // damages have been played.
      findings.push_back(damage.name + ": " + error.message());
      std::puts(("  " + error.message()).c_str());
    }
  }
  std::puts(Format("Played {0} syncs for {1} damages; {2} more damages change nothing for the client.",
                   played, covered, harmless)
                .c_str());
  Complain("Damaged syncs that the game can't handle:", findings);
  if (played == 0) Fail("There is no such damage");

  // Ends with an undamaged sync, so that later steps begin with the whole shop.
  sync.damage = nullptr;
  ReconnectAt(then);
  WaitForGame();
}

void Tour::ReconnectAt(double utc) {
  _client->Jump(60);  // ends time limits, because setting the clock back would prolong them
  _client->GoBackTo(utc);
  core::TheGame::ioc().Require<core::GameConnection>().SoftReconnect();
  // Waits until the old connection is really given up. Otherwise Suffer could take the old ready
  // state for a successful login. Goes on after a second in any case.
  _client->Until([this] { return !_client->isReady(); }, 1);
  // Suffer judges by the errors in the log, so those of the previous damage must be gone.
  _client->errors.clear();
  _client->log.clear();
  _client->commands.clear();
  // The lists are empty now. With the old marks, `sent` and `log` would start beyond their ends.
  _logSeen = _commandsSeen = 0;
}

// Plays on after a sync with one damaged message. Fails
// - if the player can't get into the game, although the message isn't vital,
// - if the client can't read the message, but the log has no error that names it,
// - if the saved shop has lost data after an error.
void Tour::Suffer(const DamagedSync& sync) {
  // `sync.damage` must be set here; Spoil does so before each call.
  const Damage& damage = *sync.damage;
  // Cuts the log at 600 characters, so that a flood of errors doesn't bury the finding.
  auto said = [this] { return Join(_client->errors, "\n").substr(0, 600); };
  double waited = 0;
  // Ends when the game is ready, or when errors were logged and the error window's button can be
  // reached. The button is looked for only after an error, which keeps the usual case fast. Gives
  // up after about 25 rounds of 0.6 seconds.
  for (; !_client->isReady() && (_client->errors.empty() || !ErrorButton()); _client->Pass(WindowsOpen))
    if ((waited += WindowsOpen) > InputPatience)
      Fail("The game neither starts nor shows an error. " + said());
  if (_client->isReady())
    _client->Pass(AfterDamage);
  else if (!commands::RKSyncManager::IsVital(damage.message))
    Fail("The player can't get into the game. " + said());
  auto names = [&](const std::string& error) { return Contains(error, damage.message); };
  // A message that can still be read needs no error. For an unreadable one, some error must
  // contain its name, so that the cause can be found.
  if (!damage.isReadable && std::ranges::none_of(_client->errors, names))
    Fail("No error in the log names the damaged message");
  std::string blocked;
  if (!_client->Until([&] { return TakesInput(&blocked); }, InputPatience)) Fail(blocked + ". " + said());
  // Lost data counts here only if errors were logged as well.
  if (std::string lost = sync.Lost(); !lost.empty() && !_client->errors.empty())
    Fail("The save has lost " + lost + said());
}

void Tour::Wander(StepReader& words) {
  Wanderer wanderer(uint64_t(words.Whole("a seed")));
  int count = words.Whole("how many moves");
  const bool goesOn = words.Take("on");
  // Keeps each message once, so that one fault met a hundred times is printed and written a single
  // time.
  std::set<std::string> findings;
  for (int i = 0; i < count; ++i) {
    Watchdog watchdog;
    try {
      // Calls Do and not Play, so that the plain message arrives in the handler below. The step is
      // also recorded, which keeps the waiting in a replay the same.
      Do("until input " + NumberText(InputPatience));
      // With 50, this happens before the moves with i = 49, 99 and so on.
      if (i % BooksEvery == BooksEvery - 1) CompareBooks();
      for (const std::string& step : wanderer.NextMove()) {
        Do(step);
        if (!TheFrameLoop().isQuitting()) continue;
        // The other steps of this move were chosen for a screen that is gone, so they are dropped
        // after the restart.
        Do("restart");  // a random tap has ended the game
        break;
      }
    } catch (...) {
      // `_played` also holds the steps before `wander`, so the file begins like this tour and
      // leads to the same failure.
      std::string why = ErrorPtr::Current()->message(), steps = Join(_played, "\n") + "\n";
      std::string name = goesOn ? Format("move{0}", i) : "failed";
      bool isNew = findings.insert(why).second;
      if (isNew) FileRoot(_options.folder).Write(name + ".tour", steps);
      if (!goesOn)
        Fail(
            Format("{0}\n\nThe same steps as a tour, in {1}/failed.tour:\n{2}", why, _options.folder, steps));
      if (isNew) std::puts(Format("{0}/{1}.tour: {2}", _options.folder, name, why).c_str());
      // If input stays blocked, each later move would fail in the same way. A restart gives the
      // remaining moves a chance.
      if (Contains(why, "Input is blocked")) Do("restart");
    }
  }
  if (goesOn)
    std::puts(Format("{0} moves touched {1} different controls.", count, wanderer.controlsTouched()).c_str());
  // With `on`, findings don't stop the play, but the step still fails at the end.
  if (!findings.empty()) Fail(Format("Things that went wrong: {0}", findings.size()));
}

// Restarts the game to check that client and servers have the same state. First waits for timers that would
// end during the restart, for example of a craft.
void Tour::CompareBooks() {
  // Ends the troubles and any pending refusal from earlier moves. They would cause differences
  // that aren't the game's fault.
  Do("trouble {}");
  _client->town().backEnds().standIn = nullptr;
  Do("away 1");  // while away, the player gets the rewards that open windows still show
  int waits = 0;
  // Waits in rounds of 4 seconds while a timer is about to end, 20 rounds at most, which is 80
  // seconds of the game's clock.
  do {
    Do("wait 4");
  } while (_client->isReady() && IsTimeUp() && ++waits < 20);
  // The connection may be gone at this point. Then there is no complete state to compare, and the
  // next moves go on.
  if (!_client->isReady()) return;
  // A craft whose end the servers have refused ends only with the restart, and changes the shop.
  if (waits == 20) return Do("restart");
  auto& sieges = core::TheGame::ioc().Require<towndefence::ITownDefenceMetaManager>();
  // A battle goes on while the game restarts, so the two states would differ without any fault.
  if (sieges.defenceStatus() != payloads::DefenceStatus::battle) Do("restart same");
}

void Tour::Tend(StepReader& words) {
  // Measured on the machine's clock, unlike other durations in tours. How many moves are made
  // depends on how fast the machine is.
  double end = TheClock().realTime() + words.Seconds();
  size_t played = _played.size();
  while (TheClock().realTime() < end) {
    for (const std::string& step : _autoPlayer.NextMove()) Do(step);
    // Removes these moves from the played steps: the step `tend` makes them again.
    _played.resize(played);
  }
}

}  // namespace demo
