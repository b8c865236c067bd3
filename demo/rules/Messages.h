#pragma once

#include "core/commands/Command.h"
#include "demo/rules/Rules.h"

// Reads and writes the arguments of messages as the client's structs.
namespace demo {

// A shop from another version of the game may contain unreadable entries. TakeUnreadable removes and logs
// them, so that rules don't see them. PutBack adds them again before the shop is saved.
using CanRead = bool (*)(const Json& message);
Json TakeUnreadable(std::string_view name, Json& message, CanRead canRead);
void PutBack(Json& message, const Json& taken);

template <class T>
bool CanReadAs(const Json& message) {
  try {
    FromJson<T>(message);
    return true;
  } catch (const Error&) {
    return false;
  }
}

template <class T>
T FromKept(std::string_view name, const Json& kept) {
  try {
    return FromJson<T>(kept);
  } catch (const Error&) {
    Json rest = kept;
    TakeUnreadable(name, rest, CanReadAs<T>);
    return FromJson<T>(rest);
  }
}
template <class T>
void WriteKept(std::string_view name, Json& kept, const T& record) {
  Json unread;
  if (!CanReadAs<T>(kept)) unread = TakeUnreadable(name, kept, CanReadAs<T>);
  kept = ToJsonValue(record);
  PutBack(kept, unread);
}

template <commands::CommandClass T>
T Kept(RuleContext& context) {
  return FromKept<T>(T::COMMAND_NAME, context.Kept(std::string(T::COMMAND_NAME)));
}

template <commands::CommandClass T>
void Change(RuleContext& context, const T& message) {
  WriteKept(T::COMMAND_NAME, context.Change(std::string(T::COMMAND_NAME)), message);
}

template <commands::CommandClass T>
void Say(RuleContext& context, const T& message) {
  context.Say(std::string(T::COMMAND_NAME), ToJsonValue(message));
}

// A feature's notes as a struct that a rule can change. The destructor saves them, so there must be only one
// such object at a time for a feature.
template <class Record>
class EditableNotes {
 public:
  explicit EditableNotes(RuleContext& context)
      : _context(context), _record(FromKept<Record>(Record::Feature, context.Notes(Record::Feature))) {}
  ~EditableNotes() { WriteKept(Record::Feature, _context.Notes(Record::Feature), _record); }
  EditableNotes(const EditableNotes&) = delete;
  Record* operator->() { return &_record; }
  Record& operator*() { return _record; }

 private:
  RuleContext& _context;
  Record _record;
};

}  // namespace demo
