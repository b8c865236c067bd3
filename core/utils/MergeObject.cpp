/*
 * Applies a JSON diff to records, maps and lists. The public Merge functions write a value as
 * JSON, pass it with the diff to Changed, and read the result back. Changed picks a helper by the
 * codec's kind, and the helpers for records, maps and lists call it again for their contents, so
 * diffs can be nested. Command prefixes are taken off the keys on the way. Of a command on an
 * outer key, only Remove also governs the keys below it.
 */
#include "core/utils/MergeObject.h"

#include "libs/base/Clock.h"
#include "libs/base/Numbers.h"

// To change a member, MergeObject converts it to JSON, changes that, and reads it back. So each type that can
// be read and written can be merged.

namespace core {
namespace {

using enum MergeCommand;
using Kind = Codec::Kind;

Json Changed(const Codec& codec, Json current, const Json& value, MergeCommand command);

const Codec& WithoutOptional(const Codec& codec) {
  return codec.kind == Kind::optional ? WithoutOptional(*codec.item()) : codec;
}

const RecordTable::Field* FieldOf(const RecordTable& table, std::string_view key) {
  std::string_view name = MergeObject::getFieldName(key);
  const RecordTable::Field* field = table.Find(name);
  // Only an exact match with the field's key counts; anything else that Find returns is treated as
  // an unknown key.
  return field && field->key == name ? field : nullptr;
}

// Null sets a record to its initial value, and other types to 0 or empty.
Json ChangedMember(const Codec& codec, Json current, std::string_view key, const Json& value,
                   MergeCommand outer) {
  MergeCommand command = MergeObject::getMergeCommand(key);
  // A plain key replaces a list, also an optional one: "tags": ["c"] turns ["a", "b"] into ["c"].
  // Null then empties the list, while a record or map needs "=" for that.
  if (command == Merge && WithoutOptional(codec).kind == Kind::list) command = Set;
  // Under an outer Remove the value doesn't matter: "-hero": {"level": 7} resets the level.
  if (outer == Remove || (command == Set && value.isNull())) return nullptr;
  return Changed(codec, command == Set ? Json() : std::move(current), value, command);
}

Json ChangedRecord(const RecordTable& table, Json current, const Json& diff, MergeCommand command) {
  for (const auto& [key, value] : diff.members()) {
    const RecordTable::Field* field = FieldOf(table, key);
    if (!field) continue;
    Json& member = current.Member(field->key);
    member = ChangedMember(*field->codec, member, key, value, command);
  }
  return current;
}

// Lists inside a map differ from lists in a record: a plain key keeps the command Merge, so
// ChangedList appends to the old entry.
Json ChangedMap(const Codec& item, const Json& current, const Json& diff, MergeCommand outer) {
  Json::Object entries = current.members();
  for (const auto& [key, value] : diff.members()) {
    std::string_view name = MergeObject::getFieldName(key);
    MergeCommand command = MergeObject::getMergeCommand(key);
    // Removing ignores the value, so "-axe": null is enough. "=axe": null instead keeps an
    // existing entry and sets it to null, but doesn't create a missing one.
    if (outer == Remove || command == Remove)
      entries.Remove(name);
    else if (command != Set)
      entries[name] = Changed(item, entries[name], value, command);
    else if (!value.isNull())
      entries[name] = Changed(item, {}, value, command);
    else if (Json* entry = entries.Find(name))
      *entry = nullptr;
  }
  return entries;
}

// Appends for each command except Remove. Set replaces a member or entry because ChangedMember and
// ChangedMap pass no current items then. A single value works like a list of one, and Remove takes
// out only the first match for each value.
Json ChangedList(const Codec& item, const Json& current, const Json& diff, MergeCommand command) {
  Json::Array items = current.items();
  for (const Json& value : diff.isArray() ? diff.items() : Json::Array{diff}) {
    // Converting first makes the comparison below work: in a list of whole numbers, "5" becomes 5
    // and so finds a stored 5. Dynamic values stay as they are, because Changed would take
    // prefixes off their keys.
    Json changed = item.kind == Kind::dynamic ? value : Changed(item, {}, value, Merge);
    if (command != Remove)
      items.push_back(std::move(changed));
    else if (auto place = std::ranges::find(items, changed); place != items.end())
      items.erase(place);
  }
  return items;
}

// Merge and Set both give the new number. With unsigned arguments, 3 - 5 wraps around, and the
// conversion back to int64_t in ChangedNumber gives -2.
template <class Number>
Number Sum(Number a, Number b, MergeCommand command) {
  return command == Add ? a + b : command == Remove ? a - b : b;
}

// Accepts numbers as text, too. If the member is a whole number, digits after the text's decimal point are
// ignored.
Json ChangedNumber(const Codec& codec, const Json& current, const Json& value, MergeCommand command) {
  const std::string& text = value.AsText();
  // The kind is the same for all numbers, so the codec's address tells real members from whole
  // ones.
  if (&codec == &CodecOf<double>() || &codec == &CodecOf<float>()) {
    std::optional<double> number = value.isText() ? ParseNumber<double>(text) : value.AsReal();
    if (!number) throw FormatError("\"" + text + "\" is no number");
    return Sum(current.AsReal(), *number, command);
  }
  // Text is cut at the point, but a real number is rounded: "12.9" gives 12, while 12.9 gives 13.
  std::optional<int64_t> number = value.isText() ? ParseNumber<int64_t>(text.substr(0, text.find('.')))
                                  : value.kind() == JsonKind::real ? ToInt64(RoundToEven(value.AsReal()))
                                                                   : value.AsWhole();
  if (!number) throw FormatError("\"" + text + "\" is no number");
  // Unsigned, because this may overflow. Reading the member raises an error if the result doesn't fit its
  // type.
  return int64_t(Sum(uint64_t(current.AsWhole()), uint64_t(*number), command));
}

Json Changed(const Codec& codec, Json current, const Json& value, MergeCommand command) {
  switch (codec.kind) {
    case Kind::optional:
      return Changed(*codec.item(), std::move(current), value, command);
    case Kind::record:
      return value.isObject() ? ChangedRecord(*codec.record(), std::move(current), value, command) : current;
    case Kind::map:
      return value.isObject() ? ChangedMap(*codec.item(), current, value, command) : current;
    case Kind::list:
      return ChangedList(*codec.item(), current, value, command);
    case Kind::number:
      return ChangedNumber(codec, current, value, command);
    case Kind::dynamic:
      // Passes its own codec on for the entries, so objects inside objects are merged too. Other
      // values replace the old one, even numbers under "+".
      return value.isObject() ? ChangedMap(codec, current, value, command) : value;
    default:
      return value;  // converted when the member is read
  }
}

// ---- reading and writing members

Json Write(const Codec& codec, const void* value) {
  std::string text;
  JsonWriter out(text);
  codec.write(codec, value, out, GameJson);
  return Json::Parse(text);
}

void Read(const Codec& codec, void* value, const Json& json) {
  std::string text = json.ToText();
  JsonReader in(text);
  codec.read(codec, value, in, GameJson);
}

}  // namespace

MergeCommand MergeObject::getMergeCommand(std::string_view sourceFieldName) {
  switch (sourceFieldName.empty() ? '\0' : sourceFieldName[0]) {
    case '+':
      return Add;
    case '-':
      return Remove;
    case '=':
      return Set;
    default:
      // Qualified, because inside the class the plain name Merge means the member functions.
      return MergeCommand::Merge;
  }
}

// `initial` and `trial` must be separate objects of the record's type. `trial` takes each new
// value first, and `initial` supplies the state from which the real member is then read.
void MergeObject::Merge(const RecordTable& table, void* record, const void* initial, void* trial,
                        const Json& diff, MergeCommand command, const OnComplete& onComplete) {
  for (const auto& [key, value] : diff.members()) {
    const RecordTable::Field* field = FieldOf(table, key);
    if (!field) continue;
    const Codec& codec = *field->codec;
    void* member = RecordTable::MemberOf(*field, record);
    Json changed = ChangedMember(codec, Write(codec, member), key, value, command);
    Read(codec, RecordTable::MemberOf(*field, trial),
         changed);  // raises an error, before any change, if the value doesn't fit
    // Without this, fields that the JSON lacks would keep their old values.
    codec.copy(codec, member, RecordTable::MemberOf(*field, initial));
    Read(codec, member, changed);

    // Only maps that are direct members of the record are reported. The names have no prefixes and
    // include removed entries.
    if (!onComplete || codec.kind != Kind::map || !value.isObject()) continue;
    std::vector<std::string> names;
    for (const auto& entry : value.members()) names.emplace_back(getFieldName(entry.key));
    onComplete(names);
  }
}

// Has no trial object, so a failed read could leave `value` half changed. Merged therefore passes
// a copy, which replaces the caller's container only on success.
void MergeObject::Merge(const Codec& codec, void* value, const Json& diff, MergeCommand command) {
  Read(codec, value, Changed(codec, Write(codec, value), diff, command));
}

// Without a trigger name, even an empty diff updates the time. Prefixes are ignored, so "+gold"
// matches the trigger "gold".
void MergeObject::setUpdateTime(IUpdateTimeHolder& source, const Json& diff) {
  std::optional<std::string> trigger = source.triggerFieldName();
  bool isTriggered = !trigger || std::ranges::any_of(diff.members(), [&](const auto& entry) {
    return getFieldName(entry.key) == *trigger;
  });
  if (isTriggered) source.SetUpdatedOnClient(TheClock().utcNow());
}

}  // namespace core
