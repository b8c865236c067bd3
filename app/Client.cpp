/*
 * Runs the game from the preparation of the device to the last save. The constructor sets the
 * engine's shared objects and names the services, Start attaches the listeners and loads the first
 * scene, and Run draws frames until the player quits, the trial time is over or another player
 * logs in. In the last case End stores the login, and Play passes it with the window to a new
 * client. Callbacks in the late phase of each frame follow the progress, look for the splash
 * screen and measure the idle load, while console exceptions add to the error count that decides
 * the result.
 */
#include "app/Client.h"

#include <sys/resource.h>

#include <chrono>
#include <cstdio>
#include <thread>

#include "app/Components.h"
#include "app/Services.h"
#include "app/StartProgress.h"
#include "core/application/IApplicationStatusService.h"
#include "core/application/InitializationHelper.h"
#include "core/commands/IsDeveloperBuild.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "core/login/IKinswayConnect.h"
#include "core/scenes/PermanentSceneObjects.h"
#include "core/settings/LocalUserSettings.h"
#include "core/start/ForgetPlayer.h"
#include "core/start/GameConnection.h"
#include "core/start/GameStateReporter.h"
#include "debug/DebugUISpawner.h"
#include "demo/saving/Reporter.h"
#include "engine/assets/Assets.h"
#include "engine/audio/Audio.h"
#include "engine/device/Preferences.h"
#include "engine/device/services/Browser.h"
#include "engine/device/services/GamesSignIn.h"
#include "engine/device/services/RewardedAds.h"
#include "engine/device/services/Store.h"
#include "engine/net/HostMap.h"
#include "engine/render/FrameRenderer.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"
#include "gui/common/splash/SplashCanvasView.h"
#include "gui/common/splash/windows/StartWindows.h"
#include "gui/core/canvas/GUICanvasGlobalContainer.h"
#include "libs/base/Clock.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"
#include "libs/tasks/BrambleTasksUtilities.h"
#include "social_sdk/ProviderType.h"
#include "social_sdk/common/KinswaySettings.h"

namespace app {

using namespace engine;

namespace {

// The processor time that all threads have used since the start, in seconds.
double ProcessorTime() {
  rusage usage{};
  getrusage(RUSAGE_SELF, &usage);
  // A timeval has whole seconds and millionths: 2 s and 500000 µs give 2.5. The sum covers time in
  // the program and in the system.
  auto seconds = [](const timeval& time) { return double(time.tv_sec) + double(time.tv_usec) * 1e-6; };
  return seconds(usage.ru_utime) + seconds(usage.ru_stime);
}

// Linux counts ru_maxrss in kilobytes, so 204800 gives 200 MB. It is a peak and doesn't sink when
// memory is freed.
double PeakMegabytes() {
  rusage usage{};
  getrusage(RUSAGE_SELF, &usage);
  return double(usage.ru_maxrss) / 1024;
}

}  // namespace

bool Client::Play(Options options) {
  // The window is kept outside the client, so that it can outlive one client and pass to the next.
  // It is null in the first round, and the constructor then opens one if the options ask for it.
  for (std::unique_ptr<GameWindow> window;;) {
    auto client = std::make_unique<Client>(options, std::move(window));
    // A sign-in with Google succeeds at once: the fake servers accept any code.
    TheGamesSignIn().status = SignInStatus::Success;
    TheGamesSignIn().serverCode = "any";
    const bool well = client->Run();
    if (!client->_loginOfNextRun) return well;
    // The preferences are wiped for the first client at most. Later ones still forget the previous
    // player, because `login` is set.
    options.isNew = false;
    options.login = client->_loginOfNextRun;
    // Taken out before the reset below, which would otherwise destroy the window with its client.
    // BeginAnew and ResetRun then run when the old client is gone.
    window = std::move(client->_window);
    client.reset();
    if (window)
      window->BeginAnew();
    else
      ResetRun();
  }
}

Client::Client(Options options, std::unique_ptr<GameWindow> window)
    : _options(std::move(options)), _window(std::move(window)) {
  // This must come before a window is created below. Later `_window` would be set in a first run
  // too, and frames would be skipped although there is no earlier picture to keep.
  TheFrameRenderer().skipsFrames = _showsLastRun = _window != nullptr;
  // A screenshot needs something to draw on, so without a display the game is drawn in a hidden
  // window, even if `sight` was none.
  if (!_options.screenshot.empty() && !GameWindow::hasDisplay()) _options.sight = Sight::memory;
  if (_options.sight != Sight::none && !_window)
    _window = std::make_unique<GameWindow>(GameWindow::Options{
        .title = "Town Shop",
        .isExact = _options.quiet,  // tours tap on given pixels, so the size must be exact
        .hidden = _options.sight == Sight::memory,
    });
  TheConsole().printing = _options.log;
  // Attached before the steps below, so exceptions that they log are counted too.
  TheConsole().onLine.Add(this, &Client::OnConsoleLine);
  if (!_options.town.empty()) TheHostMap().Set("*", _options.town);
  // PrepareLogin comes after both steps, so it decides by the login provider that is left after
  // them.
  if (_options.isNew || _options.login) core::ForgetPlayer();
  if (_options.isNew) ThePreferences().DeleteAll();
  PrepareLogin(_options);
  TheStore().outcome = Store::Outcome::asked;
  TheRewardedAds().outcome = RewardedAds::Outcome::asked;
  // Start asks the container for services and loads a scene, so both must be named by then.
  NameServices();
  NameComponents();
  TheAssets().AddGeneratedFolder("Content/");
  core::InitializationHelper::AddHook(core::StartHookMoment::InitOnFirstStartHomeThread,
                                      core::PermanentSceneObjects::init);
  if (_window && _window->isOnDesktop()) {
    TheAudio().OpenSpeaker();
    TheBrowser().hasDesktop = true;
  }
}

Client::~Client() = default;

void Client::PrepareLogin(const Options& options) {
  core::UserLocalIntSetting provider = core::LocalUserSettings().socialProvider;
  // A value below 1 counts as no provider: 0 becomes Guest and is saved, while an earlier choice
  // of 1 or more is kept.
  if (!options.choosesLogin && provider.value() < 1) {
    provider.SetValue(int32_t(social_sdk::ProviderType::Guest));
    provider.Save();
  }
  // The publisher's token signs the logins of guests. The fake servers don't check it, so any token will do.
  social_sdk::KinswaySettings::Conf sdk = social_sdk::KinswaySettings::config();
  if (!options.town.empty() && sdk.guest.clientToken.empty()) sdk.guest.clientToken = "any";
  social_sdk::KinswaySettings::SetConfig(std::move(sdk));
}

void Client::Start() {
  _progress = std::make_unique<StartProgress>();
  core::TheGame::ioc().Require<core::GameConnection>().onAnotherPlayer.Add(this, &Client::End);
  if (_options.login) {
    core::TheGame::ioc().Require<core::IKinswayConnect>().SetNextLogin(*_options.login);
    core::TheGame::ioc().Require<core::GameStateReporter>().ContinueAttempt(_options.login->initTimeHash);
  }
  // Without the fake servers there is no reporter, and Leave returns at once.
  if (!_options.town.empty()) _reporter = std::make_unique<saving::Reporter>(core::TheGame::ioc());
  _progress->onStepChanged.Add(this, &Client::SayStep);
  TheFrameLoop().at(FramePhase::late).Add(_progress.get(), &StartProgress::Update);
  TheFrameLoop().at(FramePhase::late).Add(this, &Client::FindSplash);
  TheFrameLoop().at(FramePhase::late).Add(this, &Client::MeasureIdle);
  gui::GUICanvasGlobalContainer::Install();
  if constexpr (commands::IsDeveloperBuild) debug::DebugUISpawner::Install();
  // Loaded last, when the listeners above are in place.
  TheScenes().Load("BootScene");
}

// Needs Start to have run, as `_progress` is null before. A splash screen that hasn't been found
// yet doesn't count as being there.
bool Client::isReady() const { return _progress->isReady() && !(_splash && _splash->isPictureThere()); }

void Client::Leave() {
  if (!_reporter) return;
  // Six frames with pauses of 25 ms take at least 0.15 seconds, and each try below calls this
  // twice.
  auto talk = [] {
    for (int frame = 0; frame < 6; ++frame) {
      TheFrameLoop().RunFrame();
      if (!TheClock().isByHand()) std::this_thread::sleep_for(std::chrono::milliseconds(25));
    }
  };
  // A phone may end an app five seconds after the player leaves it, so fewer tries are made then.
  const bool isOnlyAway = TheFrameLoop().isPaused() && !TheFrameLoop().isQuitting();
  // Twelve tries take about 3.6 seconds and twenty about 6. If the player quits during the shorter
  // wait, this method returns, and Run calls it again with the longer one.
  const int patience = isOnlyAway ? 12 : 20;  // each try takes 0.3 seconds
  _reporter->BeginLast();
  for (int tries = 0; tries < patience && _reporter->hasShop() && !_reporter->isSaved(); ++tries) {
    // The player has come back, or quits.
    if (isOnlyAway && (!TheFrameLoop().isPaused() || TheFrameLoop().isQuitting())) return;
    // With a clock moved by hand there are no pauses, so the time they would take, 2 × 6 × 25 ms,
    // is added here.
    if (tries > 0 && TheClock().isByHand()) TheClock().Advance(0.3);
    talk();  // nothing is reported until the server has answered the last purchase
    // This event also gives the player the rewards whose windows are still open.
    core::TheGame::ioc().Require<core::IApplicationStatusService>().OnApplicationSaveTempDataEvent.Raise();
    _reporter->ReportLast();
    talk();
  }
}

bool Client::Run() {
  // A hidden window counts as no window. The constructor may have left the provider open for the
  // player to choose, so PrepareLogin runs again with that option cleared.
  _isAlone = !_window || !_window->isOnDesktop();
  // Without a window nobody can choose a login, so a new player becomes a guest.
  if (_isAlone && std::exchange(_options.choosesLogin, false)) PrepareLogin(_options);
  Start();
  while (!TheFrameLoop().isQuitting() && !_loginOfNextRun) {
    // Leave is called in the frame where the pause begins, not in each paused frame.
    const bool wasPaused = TheFrameLoop().isPaused();
    TheFrameLoop().RunFrame();
    if (!wasPaused && TheFrameLoop().isPaused()) Leave();
    if (_options.seconds && TheClock().realTime() > *_options.seconds) break;
    if (_window) _window->WaitForFrame();
  }
  // Another player has logged in, so this client saves nothing more.
  if (_loginOfNextRun) return false;
  bool well = _errors == 0 && _progress->isReady();
  // `&=` evaluates its right side in any case, so a run that already failed still leaves its
  // picture.
  if (!_options.screenshot.empty()) well &= SaveScreenshot(_options.screenshot);
  if (_window) _window->Hide();  // the player needn't see how long saving takes
  Leave();
  SayFigures();
  if (!_options.seconds) return true;
  if (!_progress->isReady()) std::puts("The game was not ready at the end.");
  if (_errors > 0) std::puts(Format("There were {0} errors.", _errors).c_str());
  return well;
}

void Client::Say(const std::string& line) const {
  if (!_options.quiet) std::puts(line.c_str());
}

void Client::SayStep(const StartStep& step) {
  // Indexed by the number of the stage, so the texts must follow the order of StepStage, and a new
  // stage needs a text.
  static constexpr const char* how[] = {"", " …", ": done", ": failed"};
  if (step.stage != StepStage::waiting) Say(step.name + how[int(step.stage)]);
}

void Client::OnConsoleLine(const ConsoleLine& line) {
  if (line.kind != ConsoleKind::exception) return;
  ++_errors;
  // The error is counted above even if it isn't printed. With `log` the console prints it already.
  if (!_options.log && !_options.quiet)
    std::fprintf(stderr, "%s\n  %s\n", line.text.c_str(), line.trace.c_str());
}

// The game creates the splash screen some frames after the start.
void Client::FindSplash() {
  if (_splash) return;
  for (const Ref<gui::SplashCanvasView>& splash : SceneObject::FindAll<gui::SplashCanvasView>()) {
    _splash = splash;
    // The new splash screen replaces the last picture of the previous run, so drawing starts
    // again.
    if (std::exchange(_showsLastRun, false)) TheFrameRenderer().skipsFrames = false;
    splash->errorWindow->onShown.Add(this, &Client::HandleError);
    splash->forceUpdateWindow->onShown.Add(this, &Client::SayError);
  }
}

void Client::SayError(const std::string& title, const std::string& message) { Say(title + ": " + message); }

void Client::HandleError(const std::string& title, const std::string& message) {
  SayError(title, message);
  if (_isAlone) ConfirmError();
}

// Confirms an error after five seconds, as there is no player to do it.
IBrambleTask<> Client::ConfirmError() {
  co_await tasks::BrambleTasksUtilities::Delay(std::chrono::seconds(5));
  // The window may have been closed during the wait.
  if (_splash->errorWindow->object().isActive()) _splash->errorWindow->Confirm();
}

void Client::MeasureIdle() {
  double now = TheClock().realTime();
  // Waits for one second after the game is ready, so that work left from the start doesn't count,
  // and stops once there is a result. If it is ready at 8.0 s, measuring begins in the first frame
  // from 9.0 s and ends more than a second later. With 0.05 s of processor time in 1 s the share
  // is 0.05, printed as 5.0 %. Several busy threads can bring it above 100 %.
  if (!_progress->isReady() || _idleShare || now < _progress->readyAfter() + 1) return;
  if (_idleBegan == 0) {
    _idleBegan = now;
    _idleProcessor = ProcessorTime();
  } else if (now > _idleBegan + 1) {
    _idleShare = (ProcessorTime() - _idleProcessor) / (now - _idleBegan);
  }
}

void Client::SayFigures() const {
  // These lines are printed even with `quiet`. A figure that wasn't reached, as in a short trial,
  // is left out.
  if (_progress->readyAfter() > 0)
    std::puts(Format("Ready after {0:F0} ms.", _progress->readyAfter() * 1000).c_str());
  std::puts(Format("Most memory at a time: {0:F0} MB.", PeakMegabytes()).c_str());
  if (_idleShare) std::puts(Format("Processor time of an idle second: {0:F1} %.", *_idleShare * 100).c_str());
}

}  // namespace app
