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

// The whole client and the fake servers in one program, which controls their clocks. They communicate over
// real sockets, but no frame begins while messages are under way. So the same steps always lead to the same
// game, even on a busy computer.
class PlayedClient final : public Tracked {
 public:
  enum class Shown { never, atShots, inWindow };
  struct Phone {
    bool isNew = false;        // the game has never run on this phone: the player must log in
    std::string playGames;     // the code from the phone's games account; empty: not signed in
    bool isDeveloper = false;  // the game uses the development servers
    FIELDS(isNew, playGames, isDeveloper)
  };
  struct Options {
    Phone phone;
    std::string as;               // the name of a saved shop in demo/saves/; empty: a new player
    std::vector<DataFile> given;  // replaces data in the fake servers' files
    bool isLively = false;        // customers, stories and offers come by themselves
    Shown shown = Shown::never;
    bool realTime = false;  // plays at normal speed, not as fast as possible
    bool log = false;       // the whole log goes to the terminal
    int width = 540, height = 960;
    uint64_t seed = 1;
  };
  explicit PlayedClient(Options options);
  ~PlayedClient();

  // ---- time. Frames are as long as on a slow phone.
  void Frame();
  void Pass(double seconds);
  // Runs frames until `isSo` returns true. Returns false if that takes longer than `seconds`.
  bool Until(const std::function<bool()>& isSo, double seconds);
  // Sets the date of client and servers ahead, and runs one frame. Timers end, but the connection doesn't.
  void Jump(double seconds);
  // Puts the app into the background for this long. The servers go on, so the connection may be lost. If
  // `asleep` is true, the whole device sleeps: only the date changes, and the connection still exists
  // afterwards.
  void Away(double seconds, bool asleep);
  // Sets the clocks of client and servers back, for example to continue with a shop that was saved at that
  // time.
  void GoBackTo(double utc);

  bool isReady() const;
  // Ends the client and the servers with all static state. Starts both again `secondsAway` later, with the
  // files that they have saved.
  void Restart(double secondsAway = 0);
  void SetScreen(int width, int height);
  void SetPhone(Phone phone);
  // Presses a button of the phone's own dialog. Returns false if there is no such dialog or button.
  bool AnswerDialog(const std::string& button);
  // Takes a picture of a frame. Returns false if nothing can be drawn on this computer.
  bool Shoot(const std::string& file);

  FakeServers& town() { return *_town; }
  void Give(DataFile file);
  // What the servers have received, except reports: "xserver.game_ping {"key":1}".
  std::vector<std::string> commands;
  std::vector<std::string> log;
  std::vector<std::string> errors;  // from the log, with stack traces

 private:
  class Dialogs;
  void Begin(double utc, bool isFirst, std::optional<core::NextLogin> login = {});
  void End();
  void EndFrame();
  // Waits until client and servers have received everything that they have sent each other.
  void WaitForSockets();
  void Hear(const ConsoleLine& line);
  void OnCommand(const RKMessage& command);

  Options _options;
  std::unique_ptr<SimpleTickProvider> _ticks;
  std::unique_ptr<FakeServers> _town;
  std::unique_ptr<app::Client> _client;
  Ref<Dialogs> _dialogs;
  double _machineAhead = 0;  // by how many seconds the computer's clock is ahead of the game's
};

}  // namespace demo
