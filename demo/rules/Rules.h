#pragma once

#include <functional>
#include <string>
#include <vector>

#include "demo/DataFile.h"

namespace demo {

class FakeBackEnds;

// A command that the town has received, and everything that a rule may do about it. What a rule changes in
// the shop is saved with the first report of a client that has received the answer; a rule itself remembers
// nothing.
class RuleContext {
 public:
  RuleContext(FakeBackEnds& backEnds, Json args);

  const Json& args() const { return _placeholders.args(); }
  double now() const;  // the server's time

  // ---- answering. A transaction that isn't refused succeeds; the files' answers follow those of rules.
  void Say(std::string message, Json args = Json::Object());
  void After(double seconds) { _after = seconds; }  // for the messages that follow
  void Refuse(std::string why);
  // Calls `rule` when the client has reported how this command has changed it. Capture by value.
  void AfterNextReport(std::function<void(RuleContext&)> rule);

  // ---- the player's shop. References hold until the next call of one of these.
  // The arguments that a message of the first sync would have now; null when there is no such message.
  Json Kept(const std::string& message);
  // The arguments that a new player would get.
  Json Written(const std::string& message);
  // The kept arguments, to change them: for messages that the client doesn't report.
  Json& Change(const std::string& message);
  // Replaces a member of the kept arguments, and saves that without waiting for a report: for a member that
  // the client doesn't keep.
  void KeepAtOnce(const std::string& message, const std::string& member, const Json& value);
  // Anything else that a feature's rules must remember. Null at first.
  Json& Notes(const std::string& feature);
  // Replaces a feature's notes, and saves them without waiting for a report.
  void NoteAtOnce(const std::string& feature, const Json& notes);
  int64_t NewId();
  int32_t levelOfPlayer();  // as last reported

  // ---- the world. What doesn't exist raises a KeyNotFoundError.
  // "dungeons" is demo/files/dict/dungeons.json.
  const Json& Dictionary(const std::string& name);
  // The value under "data" in the town's files.
  const Json& Data(const std::string& name) const;
  // The value with its placeholders filled in.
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

// What the town works out in C++, because only a server can invent it and no file can say it.
class Rules {
 public:
  using Rule = std::function<void(RuleContext&)>;
  void On(std::string_view command, Rule rule) { _byCommand[command].push_back(std::move(rule)); }
  // Called before the first sync is written, which already contains what the rule changes.
  void OnStart(Rule rule) { On("xserver.game_start", std::move(rule)); }
  // Called after each report of the client: for everything that depends on the player's state.
  void OnReport(Rule rule) { On("town.keep", std::move(rule)); }
  std::vector<Rule> Of(std::string_view command) const;

 private:
  OrderedMap<std::string, std::vector<Rule>> _byCommand;
};

void RegisterAllRules(Rules& rules);

}  // namespace demo
