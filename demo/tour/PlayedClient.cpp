/*
 * Plays the client against the fake servers in one process, on a clock that the code itself moves.
 * Begin creates the ticks, the servers and the client in this order, and End removes them in
 * reverse; a restart or a change of player is an End followed by a Begin with the date carried
 * over. Pass, Until, Jump and Away get their frames from Frame. Around each frame WaitForSockets
 * holds the game until both sides have received everything, which makes runs repeatable.
 */
#include "demo/tour/PlayedClient.h"

#include <chrono>
#include <thread>

#include "app/Client.h"
#include "core/native/NativeDialog.h"
#include "core/settings/LocalSettings.h"
#include "demo/FakeServerClock.h"
#include "demo/FakeServers.h"
#include "engine/device/Device.h"
#include "engine/device/Screen.h"
#include "engine/device/services/GamesSignIn.h"
#include "engine/net/HttpWorker.h"
#include "engine/render/FrameRenderer.h"
#include "engine/scene/FrameLoop.h"
#include "libs/base/Clock.h"
#include "libs/base/Random.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/utils/ITickProvider.h"

namespace demo {
namespace {

constexpr double FrameTime = 1.0 / 20, SmoothFrameTime = 1.0 / 60;
constexpr double FirstMorning = 1'800'003'600;  // a Friday, nine o'clock
constexpr double SocketPatience = 30;           // the most seconds that WaitForSockets waits

double MachineTime() {
  return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

void Sleep(double seconds) { std::this_thread::sleep_for(std::chrono::duration<double>(seconds)); }

}  // namespace

// Replaces the desktop's dialogs, which would block the game.
class PlayedClient::Dialogs final : public core::IDialogContext, public Tracked {
 public:
  void Show(const core::NativeDialogParams& params, Answer answer) override {
    // The order matters: Press turns a button's index into its NativeButtonType.
    _buttons = {params.PositiveButtonTitle, params.NeutralButtonTitle, params.NegativeButtonTitle};
    _answer = std::move(answer);
  }
  bool Press(const std::string& title) {
    auto button = std::ranges::find(_buttons, title);
    if (!_answer || button == _buttons.end()) return false;
    // Empties `_answer` before calling it, so that a dialog shown by the answer isn't lost and a
    // second press returns false.
    std::exchange(_answer, {})(core::NativeButtonType(button - _buttons.begin()));
    return true;
  }

 private:
  std::vector<std::string> _buttons;
  Answer _answer;
};

PlayedClient::PlayedClient(Options options) : _options(std::move(options)) { Begin(FirstMorning, true); }
PlayedClient::~PlayedClient() = default;

void PlayedClient::Begin(double utc, bool isFirst, std::optional<core::NextLogin> login) {
  TheClock().SetByHand(utc);
  Chance().Seed(_options.seed);
  TheDevice().language = SystemLanguage::English;
  TheDevice().preferredLocales.clear();
  TheConsole().onLine.Add(this, &PlayedClient::Hear);
  SetPhone(_options.phone);
  auto dialogs = std::make_unique<Dialogs>();
  _dialogs = dialogs.get();
  core::NativeDialogHelper::SetContext(std::move(dialogs));

  _ticks = std::make_unique<SimpleTickProvider>();
  FakeServerSettings settings{.save = TheDevice().persistentFolder + "/town/shop.json",
                              .saveOutlastsPower = false};
  // Only the first start loads the chosen shop. Later ones go on with the file in `save`.
  if (isFirst) settings.beginAs = _options.as;
  _town = std::make_unique<FakeServers>(*_ticks, settings);
  // Without `isLively` these events don't come by themselves, because they would disturb tours that test
  // something else.
  if (!_options.isLively)
    _town->backEnds().Give(
        {"the stage",
         Json::Parse(R"({"data": {"customersCome": false, "wagonComes": false, "dailyBonusComes": false,
                                                 "specialOffersCome": false, "storiesAreTold": false,
                                                 "siegesCome": false}})")});
  for (const DataFile& file : _options.given) _town->backEnds().Give(file);
  _town->backEnds().onCommand.Add(this, &PlayedClient::OnCommand);

  using Sight = app::Client::Sight;
  Sight sight = _options.shown == Shown::never     ? Sight::none
                : _options.shown == Shown::atShots ? Sight::memory
                                                   : Sight::window;
  _client = std::make_unique<app::Client>(app::Client::Options{.town = _town->address(),
                                                               .choosesLogin = _options.phone.isNew,
                                                               .login = std::move(login),
                                                               .sight = sight,
                                                               .log = _options.log,
                                                               .quiet = true});
  if (_options.phone.isDeveloper)
    FindAsset<core::LocalServerSettings>("Settings/LocalServerSettings")->debug = 1;
  if (_options.shown != Shown::inWindow) SetScreen(_options.width, _options.height);
  TheFrameRenderer().skipsFrames = _options.shown != Shown::inWindow;
  // What a tour sends between two frames, for example as the servers, always arrives in the next one.
  TheFrameLoop().at(FramePhase::input).Add(this, &PlayedClient::WaitForSockets);
  TheFrameLoop().at(FramePhase::endOfFrame).Add(this, &PlayedClient::EndFrame);
  _machineAhead = MachineTime() - TheClock().realTime();
  _client->Start();
}

void PlayedClient::End() {
  // The client goes before the servers it is connected to, and they before the ticks they were
  // given.
  _client.reset();
  _town.reset();
  _ticks.reset();
  ResetRun();
}

void PlayedClient::Restart(double secondsAway) {
  _client->Leave();
  // The date is read before End, because End resets the static state.
  double utc = TheClock().utcNow() + secondsAway;
  End();
  Begin(utc, false);
}

void PlayedClient::Give(DataFile file) {
  _town->backEnds().Give(file);
  // Begin makes new servers after a restart, and they get the file from this list.
  _options.given.push_back(std::move(file));
}

bool PlayedClient::isReady() const { return _client->isReady(); }

void PlayedClient::SetScreen(int width, int height) {
  _options.width = width;
  _options.height = height;
  // The shorter side stays equally long in inches: 1080 pixels give 320 dpi, 540 give 160.
  TheScreen().SetDpi(float(std::min(width, height)) / 1080 * 320);
  TheScreen().SetSize(width, height);
}

void PlayedClient::SetPhone(Phone phone) {
  // The sign-in below takes effect at once, but `isNew` and `isDeveloper` only count at the next
  // Begin.
  _options.phone = std::move(phone);
  TheGamesSignIn().serverCode = _options.phone.playGames;
  TheGamesSignIn().status = _options.phone.playGames.empty() ? SignInStatus::Canceled : SignInStatus::Success;
}

bool PlayedClient::AnswerDialog(const std::string& button) { return _dialogs->Press(button); }

bool PlayedClient::Shoot(const std::string& file) {
  // One frame is really drawn for the picture, which also moves the game on by 1/60 s.
  bool skipped = std::exchange(TheFrameRenderer().skipsFrames, false);
  TheFrameLoop().Step(SmoothFrameTime);
  TheFrameRenderer().skipsFrames = skipped;
  return _client->SaveScreenshot(file);
}

void PlayedClient::Frame() {
  if (std::optional<core::NextLogin> login = _client->loginOfNextRun()) {
    double utc = TheClock().utcNow();
    End();
    Begin(utc, false, std::move(login));
  }
  if (!_options.realTime) return TheFrameLoop().Step(FrameTime);
  double behind = MachineTime() - _machineAhead - TheClock().realTime();
  // A delay of up to 1 s is made up in steps of at most 0.25 s. After 3 s, the offset grows by 3
  // instead, and the delay is forgotten.
  if (behind > 1) _machineAhead += behind;  // the computer was busy: the game doesn't catch up
  TheFrameLoop().Step(std::clamp(behind, SmoothFrameTime, 0.25));
}

void PlayedClient::Pass(double seconds) {
  Until([] { return false; }, seconds);
}

// The small margin absorbs rounding, so that 1 s takes 20 frames of 0.05 s and not 21. `isSo` is
// asked before the time is checked, so success in the last frame counts; with 0 seconds it is
// asked once and no frame runs.
bool PlayedClient::Until(const std::function<bool()>& isSo, double seconds) {
  // Measures with utcNow, which goes on when the client restarts for another player.
  for (double end = TheClock().utcNow() + seconds - 1e-6; !isSo(); Frame())
    if (TheClock().utcNow() >= end || TheFrameLoop().isQuitting()) return false;
  return true;
}

void PlayedClient::Jump(double seconds) {
  TheClock().SetByHand(TheClock().utcNow() + seconds);
  Frame();
}

void PlayedClient::Away(double seconds, bool asleep) {
  TheFrameLoop().ChangeFocus(false);
  TheFrameLoop().ChangePause(true);
  _client->Leave();
  WaitForSockets();
  if (asleep) {
    TheClock().SetByHand(TheClock().utcNow() + seconds);
  } else {
    // The game's clock gains `seconds` while the computer's stands nearly still. Without this
    // correction, real-time play would sleep that long in EndFrame.
    _machineAhead -= seconds;
    // Steps of at most 1 s let the servers tick on the way: 2.5 s become 1, 1 and 0.5.
    for (double left = seconds; left > 0; left -= 1) {
      TheClock().Advance(std::min(left, 1.0));
      _ticks->Update();
      WaitForSockets();
    }
  }
  TheFrameLoop().ChangePause(false);
  TheFrameLoop().ChangeFocus(true);
  if (asleep) return Frame();
  // The next frame would last as long as the player was away. Time is scaled down for that frame, so that the
  // game goes on where it was.
  const float scale = TheClock().timeScale();
  // After 9.95 s away the frame lasts 10 s; the factor 0.05 / 10 = 0.005 turns it into the usual
  // 0.05 s.
  TheClock().SetTimeScale(scale * float(FrameTime / (seconds + FrameTime)));
  // Puts the old scale back within that one frame; the subscription is held only until this
  // function returns.
  const Subscription asBefore =
      TheFrameLoop().at(FramePhase::input).Add([scale] { TheClock().SetTimeScale(scale); });
  Frame();
}

void PlayedClient::GoBackTo(double utc) {
  TheClock().SetByHand(utc);
  TheFakeServerClock().GoOn(utc, 0);  // sets the servers' clock back, which never happens by itself
}

void PlayedClient::EndFrame() {
  // The first wait lets the frame's messages arrive before the tick, the second those that the
  // tick sends.
  WaitForSockets();
  _ticks->Update();
  WaitForSockets();
  if (_options.realTime) Sleep(TheClock().realTime() + _machineAhead - MachineTime());
}

void PlayedClient::WaitForSockets() {
  // Equal traffic on both sides means that nothing is still on its way between them.
  auto isQuiet = [this] {
    SocketTraffic client = WebSocket::traffic();
    return client.changing == 0 && client == _town->traffic() && ResettableSingleton<HttpWorker>().isIdle();
  };
  // The pauses get longer: frequent checks would slow down the threads that this function waits for.
  double pause = 50e-6;
  // Uses the computer's time, as the game's clock stands still here. The pause doubles from 50 µs
  // up to 2 ms.
  for (double end = MachineTime() + SocketPatience; !isQuiet(); pause = std::min(2 * pause, 2e-3)) {
    Sleep(pause);
    if (MachineTime() < end) continue;
    TheFrameLoop().Quit();
    throw TimeoutError("Messages between the client and the fake servers don't arrive");
  }
}

void PlayedClient::Hear(const ConsoleLine& line) {
  // An error goes into both lists. Census empties `log` but not `errors`.
  log.push_back(line.text);
  if (line.kind >= ConsoleKind::error)
    errors.push_back(line.trace.empty() ? line.text : line.text + "\n" + line.trace);
}

void PlayedClient::OnCommand(const RKMessage& command) {
  if (command.cmd_id != FakeBackEnds::Report) commands.push_back(command.cmd_id + " " + command.args.text);
}

}  // namespace demo
