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

// Messages of a back end that leave together, so many seconds after the command that they answer.
struct Answer {
  double after = 0;
  RKMessageSequance messages;
};

// The back ends of the town: it answers commands by files and rules, and keeps the player's shop. The client
// works out nearly everything itself and reports it; the town believes that, and plays it back as the next
// first sync.
class FakeBackEnds {
 public:
  static constexpr std::string_view Report = "town.keep";

  // Raises an ArgumentError if the saved shop to begin from doesn't exist.
  explicit FakeBackEnds(FakeServerSettings settings = {});

  const FakeServerData& data() const { return _data; }
  // Reads the files anew, so that they can be edited while the town runs.
  void ReadFiles();
  // Lays something in the form of the town's files over them, from now on.
  void Give(DataFile file);
  Event<> onGiven;

  // What the account service answers to a login, as the player's account gets it.
  Json login() const;
  // Whether a player with this login may play. Another account has a shop of its own, which replaces the
  // present one.
  bool LetsIn(const std::string& requestAuth);

  // All answers to a command; none when no file and no rule has any.
  std::vector<Answer> AnswersTo(const RKMessage& command);
  // Call it when the client will never get this answer.
  void Drop(const RKMessageSequance& answer);
  // Hears a command of another service of the town, which wants no answer.
  void Hear(std::string_view command, const Json& args);
  Event<const RKMessage&> onCommand;  // before it is answered
  // Called first. When it returns answers, the town ignores the command.
  std::function<std::optional<std::vector<Answer>>(const RKMessage&)> standIn;
  Rules rules;

  const SavedShop& shop() const { return _shop; }
  // For a new session: goes back to an earlier state of the shop.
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
  // The shop now, and as it was at the last report of a client that had received everything from the town.
  // Only the latter is complete: it is the one that is saved, and a new start goes back to it.
  SavedShop _shop, _reported;
  std::map<int64_t, double> _unheard;  // marks that the client hasn't heard yet, and when they count as lost
  int64_t _lastMark = 0;
  std::map<std::string, Unread> _unread;  // by message, of a first sync that the client couldn't read whole
  std::vector<std::function<void(RuleContext&)>> _afterReport;
  bool _isLossTold = false;  // the player was told that the shop can't be saved
};

}  // namespace demo
