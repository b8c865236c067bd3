/*
 * Gives rules access to the player's shop, the answers and the game's data, all of which live in
 * FakeBackEnds and outlast a single command. The shop exists twice: `_shop` is the working copy
 * that rules read and change, and `_reported` is the copy that is written to the file. Reading
 * falls back from a saved message to the written data, with its placeholders filled in.
 */
#include "demo/rules/Rules.h"

#include "demo/FakeBackEnds.h"
#include "demo/FakeServerClock.h"

namespace demo {

RuleContext::RuleContext(FakeBackEnds& backEnds, Json args)
    : _backEnds(backEnds), _placeholders(std::move(args), backEnds._shop.nextId) {}

double RuleContext::now() const { return TheFakeServerClock().now(); }

void RuleContext::Say(std::string message, Json args) {
  _said.push_back({_after, std::move(message), std::move(args)});
}

void RuleContext::Refuse(std::string why) {
  Say("xclient.transaction_rollback", Json::Object{{"error_msg", std::move(why)}, {"fatal", 0}});
}

void RuleContext::AfterNextReport(std::function<void(RuleContext&)> rule) {
  _backEnds._afterReport.push_back(std::move(rule));
}

Json RuleContext::Kept(const std::string& message) {
  const Json* kept = _backEnds._shop.sync.Find(message);
  return kept ? *kept : Written(message);
}

Json RuleContext::Written(const std::string& message) {
  const Json* written = _backEnds._data.sync.Find(message);
  return written ? Fill(*written) : Json();
}

Json& RuleContext::Change(const std::string& message) {
  // Copies the whole message first, so that changing one member doesn't lose the others that so
  // far came from the written data.
  if (!_backEnds._shop.sync.Contains(message)) _backEnds._shop.sync.Set(message, Kept(message));
  return _backEnds._shop.sync.At(message);
}

void RuleContext::KeepAtOnce(const std::string& message, const std::string& member, const Json& value) {
  // `_shop` needs the value for the rules that follow, and `_reported` because it is what the file
  // gets. A copy without the message starts from Written, not Kept, so that unreported changes in
  // `_shop` don't slip into `_reported`.
  for (SavedShop* shop : {&_backEnds._shop, &_backEnds._reported}) {
    if (!shop->sync.Contains(message)) shop->sync.Set(message, Written(message));
    shop->sync.At(message).Member(member) = value;
  }
  _backEnds._file.Write(_backEnds._reported);
}

Json& RuleContext::Notes(const std::string& feature) { return _backEnds._shop.notes[feature]; }

void RuleContext::NoteAtOnce(const std::string& feature, const Json& notes) {
  _backEnds._shop.notes.Set(feature, notes);
  _backEnds._reported.notes.Set(feature, notes);
  _backEnds._file.Write(_backEnds._reported);
}

int64_t RuleContext::NewId() { return _backEnds._shop.nextId++; }

int32_t RuleContext::levelOfPlayer() { return int32_t(Kept("xclient.sync.player")["level"].AsWhole(1)); }

const Json& RuleContext::Dictionary(const std::string& name) {
  auto& read = _backEnds._dictionaries;
  if (!read.contains(name)) {
    Json content = ReadDataFile(_backEnds._settings.files + "/dict/" + name + ".json").content;
    // Thrown before the cache is filled, so the next call reads the file again.
    if (content.members().empty()) throw KeyNotFoundError("This dictionary is missing or empty: " + name);
    read[name] = std::move(content);
  }
  return read[name];
}

const Json& RuleContext::Data(const std::string& name) const {
  if (const Json* data = _backEnds._data.data.Find(name)) return *data;
  throw KeyNotFoundError("No file of the fake servers has the data " + name);
}

std::vector<Rules::Rule> Rules::Of(std::string_view command) const {
  const std::vector<Rule>* rules = _byCommand.Find(command);
  return rules ? *rules : std::vector<Rule>();
}

}  // namespace demo
