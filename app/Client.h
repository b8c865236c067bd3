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

namespace keep {
class Reporter;
}

namespace app {

using namespace base;
using tasks::IBrambleTask;

class StartProgress;
struct StartStep;

// The whole client: sets up the engine and the game's services, starts the game and runs its frames until the
// player closes the window. Without a display it says in the terminal how it goes.
//
// Another player is another run: when somebody else logs in than the device knows, this client is over, and
// the next one begins with `loginOfNextRun` after ResetRun.
class Client final : public Tracked {
 public:
  // Where its picture goes. A window is only there when the machine has a display.
  enum class Sight { window, memory, none };
  struct Options {
    std::string town;               // the address of the town's servers on this machine; empty: the real ones
    std::optional<double> seconds;  // a trial run of this length
    std::string screenshot;         // a file
    bool isNew = false;             // the device forgets what it knows of the player
    bool choosesLogin = false;      // on a new device the player is asked for his login; else he is a guest
    std::optional<core::NextLogin> login;  // another player's than the device knows, whom it forgets
    Sight sight = Sight::window;
    bool log = false;    // the whole log in the terminal, else only what the player may want to know
    bool quiet = false;  // not even that
  };
  // A window of the run before it is used again.
  explicit Client(Options options, std::unique_ptr<engine::GameWindow> window = nullptr);
  ~Client();

  // Until the end, whoever plays meanwhile. False when a trial run went wrong.
  static bool Play(Options options);

  // What the login needs of a device that plays with these options; the constructor calls it.
  static void PrepareLogin(const Options& options);

  // For whoever runs the frames himself.
  void Start();
  bool isReady() const;  // the player is in the game, and sees it
  const std::optional<core::NextLogin>& loginOfNextRun() const { return _loginOfNextRun; }
  // Tells the town the last moves, and waits until they are saved: a few frames, on a bad line some seconds.
  // Also when the player only puts the game away, for the system may end it then.
  void Leave();
  bool SaveScreenshot(const std::string& file) { return _window && _window->SaveScreenshot(file); }

 private:
  bool Run();
  void End(const core::NextLogin& login) { _loginOfNextRun = login; }
  void Say(const std::string& line) const;
  void SayStep(const StartStep& step);
  void Hear(const ConsoleLine& line);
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
  std::unique_ptr<keep::Reporter> _reporter;
  Ref<gui::SplashCanvasView> _splash;
  bool _showsLastRun = false;  // the window does, until this run has a splash of its own
  bool _isAlone = false;       // nobody can press a button
  int _errors = 0;
  // Processor time of one second in which nothing happened, in the share of a core.
  double _idleBegan = 0, _idleProcessor = 0;
  std::optional<double> _idleShare;
};

}  // namespace app
