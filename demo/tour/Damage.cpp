/*
 * Makes damaged variants of a message and keeps one for each different effect on the client.
 * DamagesOf walks the message's JSON beside the tables that describe its fields, changes one place
 * at a time, and reads the whole message again as the client's command would. DamagedSync uses
 * this on the answers to a session's start: it records them once, lists their damages, and from
 * then on replays the recording, with the message that `damage` names replaced. Lost compares the
 * shop from the beginning with the present one.
 */
#include "demo/tour/Damage.h"

#include <algorithm>
#include <map>
#include <set>

#include "core/commands/CommandList.h"
#include "libs/base/Text.h"

namespace demo {
namespace {

constexpr std::string_view Start = "xserver.game_start";
constexpr size_t HugeText = 100'000, HugeList = 1'000;

class Saboteur {
 public:
  Saboteur(const RKMessage& message, const commands::CommandList::Entry& entry)
      : _message(message.cmd_id), _entry(entry), _args(Json::Parse(message.args.text)) {
    // The undamaged reading comes first, under the empty name and with a count of 0. Damages that
    // change nothing then fall on this entry: after three of them its `standsFor` is 3.
    Add("", Reading(), 0);
    Codec codec{.kind = Codec::Kind::record};
    Visit(_args, &codec, &entry.table(), _message, _message);
  }
  std::vector<Damage> damages;

 private:
  // The command that the client reads from `_args`, as text; nullopt if it can't read `_args`.
  std::optional<std::string> Reading() const {
    // A new command for each reading, so that no field keeps a value from the reading before. It
    // is written back through its table, so that variants are compared by what was read and not by
    // their own text.
    std::shared_ptr<commands::IRKCommand> command = _entry.make();
    std::string text = _args.ToText();
    try {
      _entry.Read(*command, text);
    } catch (const Error&) {
      return std::nullopt;
    }
    text.clear();
    JsonWriter out(text);
    _entry.table().Write(command->record(), out, GameJson);
    return text;
  }

  void Add(const std::string& name, const std::optional<std::string>& reading, int count = 1) {
    auto [known, isNew] = _byReading.try_emplace(reading, damages.size());
    // `standsFor` starts at 0 because the next line adds `count`. All unreadable variants share
    // the key nullopt, and so a single entry.
    if (isNew) damages.push_back({_message, name, _args.ToText(), reading.has_value(), 0});
    damages[known->second].standsFor += count;
  }

  // Damages `place` with the first value that the client can read, or the last one if it can't read any.
  void Try(Json& place, const std::string& name, const std::vector<Json>& values) {
    Json sound = std::move(place);
    std::optional<std::string> reading;
    for (auto value = values.begin(); value != values.end() && !reading; ++value) {
      place = *value;
      reading = Reading();
    }
    // Must come before `place` is restored, because Add stores the text of `_args` with the damage
    // in it.
    Add(name, reading);
    place = std::move(sound);
  }

  void Spoil(Json& value, const Codec* codec, const std::string& path) {
    auto is = [&](Codec::Kind kind) { return codec && codec->kind == kind; };
    Try(value, path + " null", {nullptr});
    Try(value, path + " of the wrong type", {value.isText() ? Json(7) : Json("seven")});
    Try(value, path + " of the wrong form",
        {value.isArray() ? Json::Parse(R"({"a":1})") : Json::Parse("[1]")});
    if (value.isNumber() || is(Codec::Kind::number) || is(Codec::Kind::enumeration)) {
      // The values go from the greatest to the smallest, and Try stops at the first readable one.
      // A field that takes nothing above INT32_MAX thus gets INT32_MAX.
      Try(value, path + " huge", {1e308, 3e38, INT64_MAX, UINT32_MAX, INT32_MAX, INT16_MAX, INT8_MAX});
      Try(value, path + " hugely negative", {-1e308, -3e38, INT64_MIN, INT32_MIN, INT16_MIN, INT8_MIN});
      if (!codec) {  // the number's type is unknown
        Try(value, path + " huge for 64 bits", {INT64_MAX});
        Try(value, path + " huge for 32 bits", {INT32_MAX});
      }
    } else if (value.isText() && ParseNumber<int64_t>(value.AsText())) {
      Try(value, path + " huge", {std::to_string(INT64_MAX), std::to_string(INT32_MAX)});
      Try(value, path + " hugely negative", {std::to_string(INT64_MIN), std::to_string(INT32_MIN)});
    } else if (value.isText() || is(Codec::Kind::text)) {
      Try(value, path + " huge", {std::string(HugeText, 'w')});
    } else if (value.isArray() || is(Codec::Kind::list)) {
      Json::Array many = value.items();
      // A list of 3 gets 997 copies of its first element; one with more than 1,000 elements isn't
      // cut.
      many.resize(std::max(HugeList, many.size()), Json(value[0]));
      Try(value, path + " huge", {many});
    }
  }

  // `shape` is `path` with "*" in place of indices in lists and keys of maps.
  void Visit(Json& value, const Codec* codec, const RecordTable* table, const std::string& path,
             const std::string& shape) {
    while (codec && codec->kind == Codec::Kind::optional) codec = codec->item();
    if (codec && codec->record) table = codec->record();
    const Codec* item = codec && codec->item ? codec->item() : nullptr;
    if (codec && codec->kind == Codec::Kind::dynamic) codec = nullptr;
    if (_shapes.insert(shape + (value.isNull() ? "?" : "")).second) Spoil(value, codec, path);

    for (size_t i = 0; i < value.items().size(); ++i)
      Visit(value.itemsToChange()[i], item, nullptr, Format("{0}/{1}", path, i), shape + "/*");
    if (!value.isObject()) return;
    // The keys are copied, because the loop below adds and removes members.
    std::vector<std::string> keys;
    for (const auto& [key, member] : value.members()) keys.push_back(key);
    if (table)  // adds damaged values for fields that this message lacks
      for (const RecordTable::Field& field : table->fields())
        if (!value.members().Contains(field.key)) keys.push_back(field.key);
    for (const std::string& key : keys) {
      const RecordTable::Field* field = table ? table->Find(key) : nullptr;
      std::string inner = shape + "/" + (item ? "*" : key);
      const bool isThere = value.members().Contains(key);
      if (isThere && _shapes.insert(inner + " dropped").second) {
        Json without = value;
        without.membersToChange().Remove(key);
        Try(value, Format("{0}/{1} dropped", path, key), {without});
      }
      // Member creates a field that isn't there, so that it can be damaged in its place; the next
      // line removes it again.
      Visit(value.Member(key), field ? field->codec : item, nullptr, path + "/" + key, inner);
      if (!isThere) value.membersToChange().Remove(key);
    }
  }

  std::string _message;
  const commands::CommandList::Entry& _entry;
  Json _args;
  std::set<std::string> _shapes;
  // Keys: what the client reads from a damaged message; values: indices in `damages`.
  std::map<std::optional<std::string>, size_t> _byReading;
};

std::vector<Answer> Begin(FakeBackEnds& backEnds) {
  RKMessage start;
  start.cmd_id = Start;
  start.session_id = -1;  // matches any session
  return backEnds.AnswersTo(start);
}

}  // namespace

std::vector<Damage> DamagesOf(const RKMessage& message, const commands::CommandList& commands) {
  const commands::CommandList::Entry* entry = commands.Find(message.cmd_id);
  return entry && entry->make ? Saboteur(message, *entry).damages : std::vector<Damage>();
}

// The shop is copied before Begin can change it, which relies on the order of the members in the
// class. The answers are recorded before `standIn` takes over.
DamagedSync::DamagedSync(FakeBackEnds& backEnds)
    : _backEnds(backEnds), _shop(backEnds.shop()), _sound(Begin(backEnds)) {
  backEnds.standIn = [this](const RKMessage& command) -> std::optional<std::vector<Answer>> {
    if (command.cmd_id != Start) return std::nullopt;
    _backEnds.Restore(_shop);
    return Answers();
  };
}

// `standIn` captures `this` and must go first. With it gone, Begin gets the servers' own answers
// for the restored shop.
DamagedSync::~DamagedSync() {
  _backEnds.standIn = nullptr;
  _backEnds.Restore(_shop);
  Begin(_backEnds);
}

std::string DamagedSync::Lost() const {
  const Json::Object& kept = _backEnds.shop().sync;
  // A quest without objectives is completed at once, not lost.
  auto isOver = [&](const auto& quest) {
    const Json* over = kept.Find("xclient.sync.completed_quests");
    return over && std::ranges::count((*over)["completed_quests"].items(), Json(quest.key)) > 0;
  };
  std::string lost;
  for (auto [message, args] : _shop.sync) {
    if (message == "xclient.sync.customers") continue;  // customers change without any damage, too
    if (message == "xclient.sync.quests") args.Member("quests").membersToChange().RemoveIf(isOver);
    const Json* now = kept.Find(message);
    if (Unread missing(args, now ? *now : Json()); !missing.empty())
      lost += Format("{0}: {1}. ", message, missing.ToString());
  }
  return lost;
}

std::vector<Damage> DamagedSync::Damages(const commands::CommandList& commands,
                                         std::string_view start) const {
  std::vector<Damage> all;
  // Either text may be the longer one: "xclient.sync" selects many messages, and
  // "xclient.sync.player/level" still needs all of xclient.sync.player. The names are filtered
  // afterwards.
  for (const Answer& answer : _sound)
    for (const auto& message : answer.messages.messages)
      if (start.starts_with(message->cmd_id) || message->cmd_id.starts_with(start))
        std::ranges::move(DamagesOf(*message, commands), std::back_inserter(all));
  std::erase_if(
      all, [&](const Damage& damage) { return !damage.name.empty() && !damage.name.starts_with(start); });
  return all;
}

std::vector<Answer> DamagedSync::Answers() const {
  std::vector<Answer> answers = _sound;
  for (Answer& answer : answers)
    for (std::shared_ptr<RKMessage>& message : answer.messages.messages) {
      // `damage` is read at each start of a session, so the caller must keep it alive and can
      // change it in between.
      if (!damage || message->cmd_id != damage->message) continue;
      // The pointers are shared with `_sound`, so a new message is made instead of changing the
      // recorded one.
      message = std::make_shared<RKMessage>();
      message->cmd_id = damage->message;
      message->args.text = damage->args;
      message->session_id = -1;
    }
  return answers;
}

}  // namespace demo
