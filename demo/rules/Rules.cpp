#include "demo/rules/Rules.h"

#include "demo/TownClock.h"
#include "demo/TownHall.h"

namespace demo {

Turn::Turn(TownHall& hall, Json args) : _hall(hall), _placeholders(std::move(args), hall._shop.nextId) {}

double Turn::now() const { return TheTownClock().now(); }

void Turn::Say(std::string message, Json args) {
  _said.push_back({_after, std::move(message), std::move(args)});
}

void Turn::Refuse(std::string why) {
  Say("xclient.transaction_rollback", Json::Object{{"error_msg", std::move(why)}, {"fatal", 0}});
}

void Turn::AfterNextReport(std::function<void(Turn&)> rule) { _hall._afterReport.push_back(std::move(rule)); }

Json Turn::Kept(const std::string& message) {
  const Json* kept = _hall._shop.sync.Find(message);
  return kept ? *kept : Written(message);
}

Json Turn::Written(const std::string& message) {
  const Json* written = _hall._data.sync.Find(message);
  return written ? Fill(*written) : Json();
}

Json& Turn::Change(const std::string& message) {
  if (!_hall._shop.sync.Contains(message)) _hall._shop.sync.Set(message, Kept(message));
  return _hall._shop.sync.At(message);
}

void Turn::KeepAtOnce(const std::string& message, const std::string& member, const Json& value) {
  for (SavedShop* shop : {&_hall._shop, &_hall._reported}) {
    if (!shop->sync.Contains(message)) shop->sync.Set(message, Written(message));
    shop->sync.At(message).Member(member) = value;
  }
  _hall._file.Write(_hall._reported);
}

Json& Turn::Notes(const std::string& feature) { return _hall._shop.notes[feature]; }

void Turn::NoteAtOnce(const std::string& feature, const Json& notes) {
  _hall._shop.notes.Set(feature, notes);
  _hall._reported.notes.Set(feature, notes);
  _hall._file.Write(_hall._reported);
}

int64_t Turn::NewId() { return _hall._shop.nextId++; }

int32_t Turn::levelOfPlayer() { return int32_t(Kept("xclient.sync.player")["level"].AsWhole(1)); }

const Json& Turn::Dictionary(const std::string& name) {
  auto& read = _hall._dictionaries;
  if (!read.contains(name)) {
    Json content = ReadDataFile(_hall._settings.files + "/dict/" + name + ".json").content;
    if (content.members().empty()) throw KeyNotFoundError("There is nothing in the dictionary " + name);
    read[name] = std::move(content);
  }
  return read[name];
}

const Json& Turn::Data(const std::string& name) const {
  if (const Json* data = _hall._data.data.Find(name)) return *data;
  throw KeyNotFoundError("No file of the town has the data " + name);
}

std::vector<Rules::Rule> Rules::Of(std::string_view command) const {
  const std::vector<Rule>* rules = _byCommand.Find(command);
  return rules ? *rules : std::vector<Rule>();
}

}  // namespace demo
