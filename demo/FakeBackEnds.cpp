#include "demo/FakeBackEnds.h"

#include <algorithm>

#include "demo/FakeServerClock.h"
#include "engine/device/Digests.h"
#include "engine/device/FileRoot.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Clock.h"
#include "libs/base/Console.h"
#include "libs/base/Text.h"

namespace demo {
namespace {

constexpr const char *Commit = "xclient.transaction_commit", *Rollback = "xclient.transaction_rollback";
// A numbered mark, which the client confirms in its next report (see demo/saving/Reporter.cpp), and the news
// that the shop is saved. Clients that don't send reports ignore both.
constexpr const char *Mark = "xclient.dev.town_mark", *Saved = "xclient.dev.town_saved";
constexpr double MarkLifetime = 60;  // seconds that the client has to confirm a `Mark`
// Messages that don't change the state that the client reports.
constexpr std::string_view Shown[] = {Commit,
                                      Saved,
                                      "xclient.error",
                                      "xclient.customers.plan_spawn",
                                      "xclient.achievements_update",
                                      "xclient.new_message"};
bool IsNews(const std::string& message) { return !std::ranges::count(Shown, message); }

std::string DigestOfDictionaries(const std::string& folder) {
  FileRoot files(folder);
  std::string all;
  if (files.FolderExists("dict"))
    for (const std::string& file : files.Files("dict")) all += *files.Read(file);
  return Md5(all);
}

}  // namespace

FakeBackEnds::FakeBackEnds(FakeServerSettings settings)
    : _settings(std::move(settings)), _file(_settings.save, _settings.saveOutlastsPower) {
  const std::optional<std::string>& as = _settings.beginAs;
  if (as && !as->empty() && !FileRoot(_settings.saves).FolderExists(*as))
    throw ArgumentError(Format("There is no saved shop {0}/{1}", _settings.saves, *as), "beginAs");
  if (as) _file.SetAside("makes room for a new one");
  _shop = _file.Read(DigestOfDictionaries(_settings.files));
  if (as) _shop.as = *as;
  TheFakeServerClock().GoOn(_shop.savedAt, _shop.ahead);
  _reported = _shop;
  RegisterAllRules(rules);
  ReadFiles();
}

void FakeBackEnds::ReadFiles() {
  _data = FakeServerData(_settings.data);
  if (!_shop.as.empty() && FileRoot(_settings.saves).FolderExists(_shop.as))
    for (const DataFile& file : ReadDataFiles(_settings.saves + "/" + _shop.as)) _data.Overlay(file);
  for (const DataFile& file : _given) _data.Overlay(file);
  _dictionaries.clear();
}

void FakeBackEnds::Give(DataFile file) {
  _data.Overlay(file);
  _given.push_back(std::move(file));
  onGiven.Raise();
}

Json FakeBackEnds::login() const {
  const Json* linked = _data.data.Find("account");
  const Json& account = linked && _shop.account.isNull() ? *linked : _shop.account;
  return account.isNull() ? _data.login : LoginOf(account, _data.login);
}

bool FakeBackEnds::LetsIn(const std::string& requestAuth) {
  if (requestAuth == login()["social"]["auth"]["request_auth"].AsText()) return true;
  const Json* others = _data.data.Find("otherAccounts");
  if (!others) return false;
  for (const auto& [code, account] : others->members()) {
    if (LoginOf(account, _data.login)["social"]["auth"]["request_auth"].AsText() != requestAuth) continue;
    BeginShop(account);
    return true;
  }
  return false;
}

void FakeBackEnds::BeginShop(const Json& account) {
  _file.SetAside("belongs to another account");
  Restore({.world = _shop.world, .as = account["as"].AsText(""), .account = account});
  _file.Write(_shop);
  ReadFiles();
  onGiven.Raise();
}

void FakeBackEnds::Restore(SavedShop shop) {
  _shop = _reported = std::move(shop);
  _afterReport.clear();
  _unread.clear();
  _unheard.clear();
}

std::vector<Answer> FakeBackEnds::AnswersTo(const RKMessage& command) {
  onCommand.Raise(command);
  if (auto answers = standIn ? standIn(command) : std::nullopt) return *answers;
  std::string name = command.cmd_id;
  Json args = command.args.text.empty() ? Json() : Json::Parse(command.args.text);
  const bool isRaw = name == "xserver.dev_produce_cmd";
  if (isRaw) {  // a command as text, from the developer menu
    name = args["cmd_name"].AsText();
    args = Json::Parse(args["command"].AsText("{}"));
  }
  if (name == "xserver.game_start") Restore(_reported);
  RuleContext context(*this, std::move(args));
  try {
    if (isRaw && name.starts_with("xclient.")) context.Say(name, context.args());
    if (name == Report) TakeReport(context);
    const Json::Array* written = _data.answers.Find(name);
    auto refuses = [](const Json& answer) { return !answer[Rollback].isNull(); };
    if (!written || std::ranges::none_of(*written, refuses))
      for (const Rules::Rule& rule : rules.Of(name)) {
        // A rule may fail if another version of the game has saved the shop. Even then, the other rules must
        // run, and the game must start.
        if (name == "xserver.game_start" || name == Report)
          CatchAndLog("a rule of the fake servers", [&] { rule(context); });
        else
          rule(context);
      }
    if (written)
      for (const Json& answer : *written) Write(answer, context);
  } catch (...) {
    TheConsole().Write(ConsoleKind::error,
                       Format("The fake back end fails at {0}: {1}", name, ErrorPtr::Current()->Describe()));
    context._said.clear();
    context.Refuse("the fake servers have a fault");
  }
  // Rules may change the shop, which is saved only when the client has confirmed the answer. So a `Mark` is
  // added. The answer to xserver.game_start already contains one.
  const bool hasRules = name == Report || !rules.Of(name).empty();
  if (hasRules && name != "xserver.game_start" && HasNews(context)) SetMark(context);
  return GroupAnswers(context, command);
}

// Joins successive messages that are sent at the same time into one answer. A transaction succeeds unless a
// rule or a file refuses it.
std::vector<Answer> FakeBackEnds::GroupAnswers(RuleContext& context, const RKMessage& command) {
  auto ends = [](const RuleContext::Message& said) { return said.name == Commit || said.name == Rollback; };
  context.After(0);
  if (std::ranges::none_of(context._said, ends)) context.Say(Commit);
  if (command.transaction_id == 0) std::erase_if(context._said, ends);

  std::vector<Answer> answers;
  for (const RuleContext::Message& said : context._said) {
    auto message = std::make_shared<RKMessage>();
    message->cmd_id = said.name;
    message->args.text = said.args.ToText();
    message->session_id = command.session_id;
    if (ends(said)) message->transaction_id = command.transaction_id;
    if (answers.empty() || answers.back().after != said.after) answers.push_back({.after = said.after});
    answers.back().messages.messages.push_back(std::move(message));
  }
  return answers;
}

// Adds a `Mark` after the last message that changes the player's state. The client confirms it in its next
// report. Messages that only show something may come much later.
void FakeBackEnds::SetMark(RuleContext& context) {
  context.After(0);
  for (const RuleContext::Message& said : context._said)
    if (IsNews(said.name)) context.After(std::max(context._after, said.after));
  context.Say(Mark, Json::Object{{"number", ++_lastMark}});
  _unheard[_lastMark] = TheClock().realTime() + context._after + MarkLifetime;
}

void FakeBackEnds::Drop(const RKMessageSequance& answer) {
  for (const auto& message : answer.messages)
    if (message->cmd_id == Mark) _unheard.erase(Json::Parse(message->args.text)["number"].AsWhole());
}

bool FakeBackEnds::HasNews(const RuleContext& context) {
  return std::ranges::any_of(context._said, IsNews, &RuleContext::Message::name);
}

void FakeBackEnds::Hear(std::string_view command, const Json& args) {
  RuleContext context(*this, args);
  for (const Rules::Rule& rule : rules.Of(command)) rule(context);
}

void FakeBackEnds::TakeReport(RuleContext& context) {
  const bool lacksSome = context.args()["lacksSome"].AsBool();
  for (const auto& [message, args] : context.args()["sync"].members()) {
    if (lacksSome) _unread[message] = Unread(context.Kept(message), args);
    Json report = args;
    if (auto unread = _unread.find(message); unread != _unread.end()) unread->second.AddTo(report);
    _shop.sync.Set(message, std::move(report));
  }
  for (const auto& waiting : std::exchange(_afterReport, {}))
    CatchAndLog("a rule of the fake servers", [&] { waiting(context); });
  // If the client hasn't received all answers yet, its report lacks their effects, so the shop isn't saved.
  // The client reports again when it has received them.
  for (const Json& mark : context.args()["heard"].items()) _unheard.erase(mark.AsWhole());
  std::erase_if(_unheard, [now = TheClock().realTime()](const auto& mark) { return now > mark.second; });
  if (!_unheard.empty() || HasNews(context)) return;
  _reported = _shop;
  const bool isLost = !_file.Write(_shop);
  if (isLost && !_isLossTold)
    context.Say("xclient.error",
                Json::Object{{"type", "disk"}, {"local_key", "error/disk_full/description"}});
  _isLossTold |= isLost;
  if (context.args()["leaves"].AsBool() && !isLost) context.Say(Saved);
}

void FakeBackEnds::Write(const Json& answer, RuleContext& context) {
  context.After(answer["after"].AsReal());
  for (const auto& [name, args] : answer.members()) {
    if (name == "sync")
      WriteSync(context);
    else if (name != "after")
      context.Say(name, context.Fill(args));
  }
}

void FakeBackEnds::WriteSync(RuleContext& context) {
  std::vector<std::string> names;
  for (const auto& [name, args] : _data.sync) names.push_back(name);
  for (const auto& [name, args] : _shop.sync)
    if (!_data.sync.Contains(name) && !name.starts_with("town.")) names.push_back(name);
  for (const std::string& name : names) context.Say(name, context.Kept(name));
}

}  // namespace demo
