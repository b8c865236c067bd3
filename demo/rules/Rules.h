#pragma once

#include <functional>
#include <string>
#include <vector>

#include "demo/DataFile.h"

namespace demo {

class TownHall;

// A command that the town has heard, and all that a rule may do about it. What a rule leaves in the shop is
// saved with the first report of a client that has heard the answer; a rule itself remembers nothing.
class Turn {
 public:
  Turn(TownHall& hall, Json args);

  const Json& args() const { return _placeholders.args(); }
  double now() const;  // the server's time

  // ---- answering. A transaction that isn't refused succeeds; the files' answers follow those of rules.
  void Say(std::string message, Json args = Json::Object());
  void After(double seconds) { _after = seconds; }  // for what is said from here on
  void Refuse(std::string why);
  // Goes on when the client has reported what this command did to it. Capture by value.
  void AfterNextReport(std::function<void(Turn&)> rule);

  // ---- the player's shop. References hold until the next call of one of these.
  // The arguments that a message of the first sync would have now; null when there is no such message.
  Json Kept(const std::string& message);
  // Those that a new player would have.
  Json Written(const std::string& message);
  // The same, to change them: for messages that the client doesn't report.
  Json& Change(const std::string& message);
  // Replaces one of them and saves that without waiting for a report: for what has no other half in the
  // client. The others may have one.
  void KeepAtOnce(const std::string& message, const std::string& member, const Json& value);
  // Whatever else a feature's rules must remember. Null at first.
  Json& Notes(const std::string& feature);
  // Replaces them, and saves that without waiting for a report.
  void NoteAtOnce(const std::string& feature, const Json& notes);
  int64_t NewId();
  int32_t levelOfPlayer();  // as last reported

  // ---- the world. What doesn't exist raises a KeyNotFoundError.
  // "dungeons" is demo/files/dict/dungeons.json.
  const Json& Dictionary(const std::string& name);
  // What stands under "data" in the town's files.
  const Json& Data(const std::string& name) const;
  // With its placeholders filled in.
  Json Fill(Json written) { return _placeholders.Fill(std::move(written)); }

 private:
  friend class TownHall;
  struct Message {
    double after;
    std::string name;
    Json args;
  };

  TownHall& _hall;
  Placeholders _placeholders;
  double _after = 0;
  std::vector<Message> _said;
};

// What the town works out in C++, because only a server can invent it and no file can say it.
class Rules {
 public:
  using Rule = std::function<void(Turn&)>;
  void On(std::string_view command, Rule rule) { _byCommand[command].push_back(std::move(rule)); }
  // Before the first sync is written, which has what the rule changes.
  void OnStart(Rule rule) { On("xserver.game_start", std::move(rule)); }
  // After each report of the client: for what falls due by the player's state.
  void OnReport(Rule rule) { On("town.keep", std::move(rule)); }
  std::vector<Rule> Of(std::string_view command) const;

 private:
  OrderedMap<std::string, std::vector<Rule>> _byCommand;
};

void ListAllRules(Rules& rules);

}  // namespace demo
