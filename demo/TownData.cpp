/*
 * Answers commands from JSON files. The constructor reads the login answer and then the files of
 * each feature folder, from which Take gathers sync messages and, by command, answers. AnswersTo
 * looks a command up and has Write turn each stored answer into messages, while Fill replaces
 * marks such as "$time" by the time or the command's own arguments. The stored answers keep their
 * marks, so they serve for any number of commands.
 */
#include "demo/TownData.h"

#include "engine/device/FileRoot.h"
#include "libs/base/Clock.h"
#include "libs/base/Guarded.h"
#include "libs/base/Text.h"

namespace demo {
namespace {

Json ReadFile(const engine::FileRoot& files, std::string_view name) {
  return Json::Parse(files.Read(name).value_or("null"), JsonReader::relaxed);
}

// "$time", "$time+60" or "$args.price.0.count"; other texts stand for themselves.
Json Fill(const std::string& text, const Json& args) {
  // For "$time+60" the rest is "+60", which adds a minute; a bare "$time" leaves an empty rest and
  // adds 0.
  if (text.starts_with("$time")) return TheClock().utcNow() + ParseNumber<double>(text.substr(5)).value_or(0);
  if (!text.starts_with("$args")) return text;
  const Json* value = &args;
  for (const std::string& key : Split(std::string_view(text).substr(5), '.')) {
    // The text after "$args" begins with a dot, so the first key is empty.
    if (key.empty()) continue;
    // In "$args.price.0.count" the 0 is an index if price is a list, else the name of a member.
    std::optional<uint32_t> index = ParseNumber<uint32_t>(key);
    value = value->isArray() && index ? &(*value)[size_t(*index)] : &(*value)[key];
  }
  return *value;
}

Json Fill(Json value, const Json& args) {
  if (value.isText()) return Fill(value.AsText(), args);
  if (value.isArray())
    for (Json& item : value.itemsToChange()) item = Fill(std::move(item), args);
  if (value.isObject())
    for (auto& [key, member] : value.membersToChange()) member = Fill(std::move(member), args);
  return value;
}

bool EndsTransaction(const std::string& message) {
  return message == "xclient.transaction_commit" || message == "xclient.transaction_rollback";
}

}  // namespace

TownData::TownData(const std::string& folder) {
  engine::FileRoot files(folder);
  Guarded("login.json", [&] { _login = ReadFile(files, "login.json"); });
  for (const std::string& feature : files.Folders(""))
    for (const std::string& file : files.Files(feature))
      if (file.ends_with(".json")) Guarded(file.c_str(), [&] { Take(ReadFile(files, file)); });
}

void TownData::Take(const Json& feature) {
  for (const auto& [message, args] : feature["sync"].members()) _sync.Set(message, args);
  for (const auto& [command, answer] : feature["answers"].members()) {
    // Several files may answer the same command: their answers add up, in the order of reading.
    Json::Array& answers = _answers[command];
    if (answer.isArray())
      answers.insert(answers.end(), answer.items().begin(), answer.items().end());
    else
      answers.push_back(answer);
  }
}

std::vector<Answer> TownData::AnswersTo(const RKMessage& command) const {
  std::vector<Answer> answers;
  if (const Json::Array* written = _answers.Find(command.cmd_id))
    for (const Json& answer : *written) answers.push_back(Write(answer, command));

  // Whoever buys something only cares to be told when it goes wrong.
  bool isOpen = command.transaction_id != 0;
  // A command with transaction 7 gets a commit added at the end, unless one of its answers already
  // holds a commit or a rollback.
  for (const Answer& answer : answers)
    for (const auto& message : answer.messages.messages) isOpen = isOpen && !EndsTransaction(message->cmd_id);
  if (isOpen) answers.push_back(Write(Json::Object{{"xclient.transaction_commit", Json::Object()}}, command));
  return answers;
}

Answer TownData::Write(const Json& answer, const RKMessage& command) const {
  Json args = command.args.text.empty() ? Json() : Json::Parse(command.args.text);
  Answer written{.after = answer["after"].AsReal()};
  auto add = [&](const std::string& name, const Json& messageArgs) {
    auto message = std::make_shared<RKMessage>();
    message->cmd_id = name;
    message->args.text = Fill(messageArgs, args).ToText();
    message->session_id = command.session_id;
    // Only a message that ends the transaction carries its id.
    if (EndsTransaction(name)) message->transaction_id = command.transaction_id;
    written.messages.messages.push_back(std::move(message));
  };
  for (const auto& [name, value] : answer.members()) {
    // "sync" stands for all gathered sync messages; its own value isn't used.
    if (name == "sync")
      for (const auto& [message, messageArgs] : _sync) add(message, messageArgs);
    else if (name != "after")
      add(name, value);
  }
  return written;
}

}  // namespace demo
