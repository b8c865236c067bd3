#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "core/login/NextLogin.h"
#include "demo/DataFile.h"
#include "libs/base/Event.h"
#include "libs/base/Records.h"

namespace app {
class Client;
}
namespace base {
struct ConsoleLine;
}
namespace network {
struct RKMessage;
}
namespace utils {
class SimpleTickProvider;
}

namespace demo {

class Town;

// The whole client and its town in one program, with the clock in hand. They talk over real sockets, but no
// frame begins while anything is under way between them: the same moves give the same game, however busy the
// machine is. This holds for every frame, also for those that a Hand lets go by.
class Stage final : public Tracked {
 public:
  enum class Shown { never, atShots, inWindow };
  struct Phone {
    bool isNew = false;        // the game has never run on it: the player is asked for his login
    std::string playGames;     // the code of the account that he signs in with there; empty: he doesn't
    bool isDeveloper = false;  // the game on it talks to the development backend
    FIELDS(isNew, playGames, isDeveloper)
  };
  struct Options {
    Phone phone;
    std::string as;               // the saved shop to begin from: demo/saves/NAME/; empty: a new player
    std::vector<DataFile> given;  // laid over the town's files
    bool isLively = false;        // customers, stories, offers and all else come by themselves
    Shown shown = Shown::never;
    bool realTime = false;  // frames wait for the machine's clock
    bool log = false;       // the whole log in the terminal
    int width = 540, height = 960;
    uint64_t seed = 1;
  };
  explicit Stage(Options options);
  ~Stage();

  // ---- time. Frames are as long as on a slow phone.
  void Frame();
  void Pass(double seconds);
  // False when it isn't so after that long.
  bool Until(const std::function<bool()>& isSo, double seconds);
  // The calendar of client and town leaps ahead: timers end, but nothing moves and no line times out.
  void Jump(double seconds);
  // The app is in the background for so long: no frame runs, and the town goes on. On a device that sleeps
  // only the calendar does, and the line outlasts that.
  void Away(double seconds, bool asleep);
  // Both are back in an earlier moment, as when the shop of that moment is taken up again.
  void GoBackTo(double utc);
  // Until client and town know all that they have sent each other. Each frame ends so.
  void WaitForSockets();

  // ---- the client
  bool isReady() const;
  // Ends client and town with all static state, and starts both again on the files that they left.
  void Restart(double secondsAway = 0);
  void SetScreen(int width, int height);
  void SetPhone(Phone phone);
  // Presses a button of the phone's own dialog. False when there is no such dialog or button.
  bool AnswerDialog(const std::string& button);
  // Takes a frame. False when nothing can be drawn here.
  bool Shoot(const std::string& file);

  // ---- what has happened
  Town& town() { return *_town; }
  void Give(DataFile file);
  std::vector<std::string> commands;  // that the town has heard: "xserver.game_ping {"key":1}"
  std::vector<std::string> log;
  std::vector<std::string> errors;  // of the log

 private:
  class Dialogs;
  void Begin(double utc, bool isFirst, std::optional<core::NextLogin> login = {});
  void End();
  void EndFrame();
  void Hear(const ConsoleLine& line);
  void OnCommand(const RKMessage& command);

  Options _options;
  std::unique_ptr<SimpleTickProvider> _ticks;
  std::unique_ptr<Town> _town;
  std::unique_ptr<app::Client> _client;
  Ref<Dialogs> _dialogs;
  double _machineAhead = 0;  // of the game's clock
};

}  // namespace demo
