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

class FakeServers;

// The whole client and its town in one program, which sets their clock. They talk over real sockets, but no
// frame begins while anything is under way between them: the same moves give the same game, however busy the
// machine is. This holds for every frame, also for those that pass during the moves of a TouchRobot.
class PlayedClient final : public Tracked {
 public:
  enum class Shown { never, atShots, inWindow };
  struct Phone {
    bool isNew = false;        // the game has never run on this phone: the player is asked for his login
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
    bool realTime = false;  // frames follow the machine's clock
    bool log = false;       // the whole log goes to the terminal
    int width = 540, height = 960;
    uint64_t seed = 1;
  };
  explicit PlayedClient(Options options);
  ~PlayedClient();

  // ---- time. Frames are as long as on a slow phone.
  void Frame();
  void Pass(double seconds);
  // Runs frames until `isSo` holds. False when it doesn't within this time.
  bool Until(const std::function<bool()>& isSo, double seconds);
  // Moves the calendar of client and town ahead: timers end, but nothing moves and no connection times out.
  void Jump(double seconds);
  // Puts the app into the background for this long: no frame runs, and the town goes on. On a device that
  // sleeps only the calendar goes on, so the connection survives.
  void Away(double seconds, bool asleep);
  // Sets both clocks back to an earlier moment, as when the game goes on with the shop of that moment.
  void GoBackTo(double utc);
  // Waits until client and town have received all that they sent each other. Each frame ends with this.
  void WaitForSockets();

  // ---- the client
  bool isReady() const;
  // Ends client and town with all static state, and starts both again with the files that they have left.
  void Restart(double secondsAway = 0);
  void SetScreen(int width, int height);
  void SetPhone(Phone phone);
  // Presses a button of the phone's own dialog. False when there is no such dialog or button.
  bool AnswerDialog(const std::string& button);
  // Takes a picture of a frame. False when nothing can be drawn here.
  bool Shoot(const std::string& file);

  // ---- what has happened
  FakeServers& town() { return *_town; }
  void Give(DataFile file);
  std::vector<std::string> commands;  // that the town has heard: "xserver.game_ping {"key":1}"
  std::vector<std::string> log;
  std::vector<std::string> errors;  // in the log

 private:
  class Dialogs;
  void Begin(double utc, bool isFirst, std::optional<core::NextLogin> login = {});
  void End();
  void EndFrame();
  void Hear(const ConsoleLine& line);
  void OnCommand(const RKMessage& command);

  Options _options;
  std::unique_ptr<SimpleTickProvider> _ticks;
  std::unique_ptr<FakeServers> _town;
  std::unique_ptr<app::Client> _client;
  Ref<Dialogs> _dialogs;
  double _machineAhead = 0;  // how far the machine's clock is ahead of the game's
};

}  // namespace demo
