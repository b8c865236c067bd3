#pragma once

#include <functional>
#include <string>
#include <vector>

#include "demo/DataFile.h"

namespace demo {

class FakeBackEnds;

// A command that the fake servers have received, with everything that a rule needs to handle it. A rule has
// no state of its own, but changes the player's shop. The shop is saved when the client has received the
// answer and has sent a report.
class RuleContext {
 public:
  RuleContext(FakeBackEnds& backEnds, Json args);

  const Json& args() const { return _placeholders.args(); }
  double now() const;  // the server's time

  // ---- answering. A command succeeds unless a rule refuses it. Answers from the files in demo/town follow
  // those of the rules.
  void Say(std::string message, Json args = Json::Object());
  void After(double seconds) { _after = seconds; }  // delays the messages that follow
  void Refuse(std::string why);
  // Calls `rule` when the client has reported the effects of this command. A lambda must capture by value.
  void AfterNextReport(std::function<void(RuleContext&)> rule);

  // ---- the player's shop. References are valid until the next call of one of these functions.
  // The arguments that this message would have if a session began now; null if it isn't sent then.
  Json Kept(const std::string& message);
  // The arguments that this message has for a new player.
  Json Written(const std::string& message);
  // Returns this message's saved arguments, to be changed. The client's next report may overwrite the change.
  Json& Change(const std::string& message);
  // Replaces a member of the message's arguments, and saves the shop without waiting for a report. Use it for
  // values that don't depend on the client's state.
  void KeepAtOnce(const std::string& message, const std::string& member, const Json& value);
  // What a feature's rules must remember besides messages; null at first.
  Json& Notes(const std::string& feature);
  // Replaces a feature's notes, and saves them at once.
  void NoteAtOnce(const std::string& feature, const Json& notes);
  int64_t NewId();
  int32_t levelOfPlayer();  // from the client's last report

  // ---- the game's data. Names that don't exist raise a KeyNotFoundError.
  // The dictionary in a file: "dungeons" is demo/files/dict/dungeons.json.
  const Json& Dictionary(const std::string& name);
  // The value with this name under "data" in the files of demo/town.
  const Json& Data(const std::string& name) const;
  Json Fill(Json written) { return _placeholders.Fill(std::move(written)); }

 private:
  friend class FakeBackEnds;
  struct Message {
    double after;
    std::string name;
    Json args;
  };

  FakeBackEnds& _backEnds;
  Placeholders _placeholders;
  double _after = 0;
  std::vector<Message> _said;
};

// The functions that handle commands for which answers from files aren't enough.
class Rules {
 public:
  using Rule = std::function<void(RuleContext&)>;
  void On(std::string_view command, Rule rule) { _byCommand[command].push_back(std::move(rule)); }
  // Calls the rule before a session's first sync is written, which will contain the rule's changes.
  void OnStart(Rule rule) { On("xserver.game_start", std::move(rule)); }
  // Calls the rule after each report of the client. Use it for everything that depends on the player's state.
  void OnReport(Rule rule) { On("town.keep", std::move(rule)); }
  std::vector<Rule> Of(std::string_view command) const;

 private:
  OrderedMap<std::string, std::vector<Rule>> _byCommand;
};

void RegisterAllRules(Rules& rules);

}  // namespace demo
