#pragma once

#include <memory>
#include <optional>
#include <string>

#include "core/login/NextLogin.h"
#include "engine/render/GameWindow.h"
#include "libs/base/Console.h"
#include "libs/tasks/IBrambleTask.h"

namespace gui {
class SplashCanvasView;
}

namespace saving {
class Reporter;
}

namespace app {

using namespace base;
using tasks::IBrambleTask;

class StartProgress;
struct StartStep;

// The whole client: sets up the engine and the game's services, starts the game and runs its frames until the
// player closes the window. It reports its progress in the terminal, and also runs without a display.
//
// Each player has a client of his own. If another player logs in, this client ends, and Play creates a new
// one with `loginOfNextRun`.
class Client final : public Tracked {
 public:
  // Where the game is drawn. There is a window only when the machine has a display.
  enum class Sight { window, memory, none };
  struct Options {
    std::string town;               // the address of the fake servers; if empty, the real servers are used
    std::optional<double> seconds;  // a trial run ends after this time
    std::string screenshot;         // if set, the last frame is saved to this file
    bool isNew = false;             // the device forgets what it knows of the player
    bool choosesLogin = false;  // on a new device the player is asked how to log in; otherwise he is a guest
    std::optional<core::NextLogin> login;  // another player, who replaces the one that the device knows
    Sight sight = Sight::window;
    bool log = false;    // the terminal shows the whole log, otherwise only what the player may want to know
    bool quiet = false;  // hides the client's own messages about its progress and errors
  };
  // `window` is the previous client's window, if the game goes on in it.
  explicit Client(Options options, std::unique_ptr<engine::GameWindow> window = nullptr);
  ~Client();

  // Runs the game until it is closed, and restarts it if another player logs in. If `options.seconds` is set,
  // returns false if the game wasn't ready, had errors or couldn't save the screenshot.
  static bool Play(Options options);

  // Prepares the login on this device. Without `choosesLogin`, a player who has never logged in becomes a
  // guest. The constructor calls this.
  static void PrepareLogin(const Options& options);

  // Starts the game, but runs no frames: the caller does that.
  void Start();
  bool isReady() const;  // the player is in the game, and the splash screen is gone
  const std::optional<core::NextLogin>& loginOfNextRun() const { return _loginOfNextRun; }
  // Reports the player's last changes to the fake servers, and waits until they are saved. This takes a few
  // frames, or some seconds on a bad connection. Call this also when the game goes into the background, where
  // the system may end it.
  void Leave();
  bool SaveScreenshot(const std::string& file) { return _window && _window->SaveScreenshot(file); }

 private:
  bool Run();
  void End(const core::NextLogin& login) { _loginOfNextRun = login; }
  void Say(const std::string& line) const;
  void SayStep(const StartStep& step);
  void OnConsoleLine(const ConsoleLine& line);
  void FindSplash();
  void SayError(const std::string& title, const std::string& message);
  void HandleError(const std::string& title, const std::string& message);
  IBrambleTask<> ConfirmError();
  void MeasureIdle();
  void SayFigures() const;

  Options _options;
  std::unique_ptr<engine::GameWindow> _window;
  std::optional<core::NextLogin> _loginOfNextRun;
  std::unique_ptr<StartProgress> _progress;
  std::unique_ptr<saving::Reporter> _reporter;
  Ref<gui::SplashCanvasView> _splash;
  // The previous run's last picture stays until there is a splash screen.
  bool _showsLastRun = false;
  bool _isAlone = false;  // no window is shown, so nobody can press a button
  int _errors = 0;
  // For measuring how much processor time the game uses per second while the player does nothing.
  double _idleBegan = 0, _idleProcessor = 0;
  std::optional<double> _idleShare;
};

}  // namespace app
