#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "core/network/RKMessage.h"
#include "demo/DataFile.h"
#include "demo/FakeServerData.h"
#include "demo/FakeServerSettings.h"
#include "demo/SavedShop.h"
#include "demo/Unread.h"
#include "demo/rules/Rules.h"

namespace demo {

// Messages that a back end sends together, `after` seconds after the command that they answer.
struct Answer {
  double after = 0;
  RKMessageSequance messages;
};

// The fake servers' back ends. They answer commands by the files in demo/town and the rules in demo/rules,
// and save the player's shop. The client works out nearly everything itself and reports it. The back ends
// send these reports back in the first sync of the next session.
class FakeBackEnds {
 public:
  static constexpr std::string_view Report = "town.keep";

  // Raises an ArgumentError if the settings name a saved shop that doesn't exist.
  explicit FakeBackEnds(FakeServerSettings settings = {});

  const FakeServerData& data() const { return _data; }
  // Reads the data files again, so that developers can edit them while the fake servers run.
  void ReadFiles();
  // Adds a file as if it were in demo/town. Its data replaces data of the same name.
  void Give(DataFile file);
  Event<> onGiven;

  // The account service's answer to a login to the player's account.
  Json login() const;
  // Whether a player with this login may play. If the login belongs to another account, this sets the current
  // shop aside and begins a new shop for that account.
  bool LetsIn(const std::string& requestAuth);

  // Returns all answers to a command. A transaction gets at least its result.
  std::vector<Answer> AnswersTo(const RKMessage& command);
  // Call it if an answer can't be sent any more, so that the servers don't wait for its confirmation.
  void Drop(const RKMessageSequance& answer);
  // Runs the rules for a command that another of the fake servers sends. There is no answer.
  void Hear(std::string_view command, const Json& args);
  Event<const RKMessage&> onCommand;  // raised before the command is answered
  // Called first for each command. If it returns answers, the data files and rules are skipped.
  std::function<std::optional<std::vector<Answer>>(const RKMessage&)> standIn;
  Rules rules;

  const SavedShop& shop() const { return _shop; }
  // Replaces the shop by an earlier state. Call it before a new session.
  void Restore(SavedShop shop);

 private:
  friend class RuleContext;
  void BeginShop(const Json& account);
  void TakeReport(RuleContext& context);
  void Write(const Json& answer, RuleContext& context);
  static std::vector<Answer> GroupAnswers(RuleContext& context, const RKMessage& command);
  void SetMark(RuleContext& context);
  static bool HasNews(const RuleContext& context);
  void WriteSync(RuleContext& context);

  FakeServerSettings _settings;
  SaveFile _file;
  FakeServerData _data;
  std::vector<DataFile> _given;
  std::map<std::string, Json> _dictionaries;  // the dictionaries that rules have asked for
  // After a command, `_shop` may lack the changes that the client makes itself and hasn't reported yet.
  // `_reported` is the last complete state: it is saved, and the next session begins with it.
  SavedShop _shop, _reported;
  // The numbered messages that the client must confirm before the shop is saved, and when the servers stop
  // waiting for them.
  std::map<int64_t, double> _unheard;
  int64_t _lastMark = 0;
  std::map<std::string, Unread> _unread;  // what the client couldn't read of the first sync, by message
  std::vector<std::function<void(RuleContext&)>> _afterReport;
  bool _isLossTold = false;  // the client was told that the shop can't be saved
};

}  // namespace demo
