#pragma once

#include "core/commands/Command.h"
#include "demo/rules/Rules.h"

// Reads and writes a turn's messages as the client's own records.
namespace demo {

// What another version has kept may hold entries that this one can't read. Rules don't see them, the log
// names them, and they stay in the shop.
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
T Kept(Turn& turn) {
  return FromKept<T>(T::COMMAND_NAME, turn.Kept(std::string(T::COMMAND_NAME)));
}

template <commands::CommandClass T>
void Change(Turn& turn, const T& message) {
  WriteKept(T::COMMAND_NAME, turn.Change(std::string(T::COMMAND_NAME)), message);
}

template <commands::CommandClass T>
void Say(Turn& turn, const T& message) {
  turn.Say(std::string(T::COMMAND_NAME), ToJsonValue(message));
}

// A feature's notes as a record, which is written back when the rule is done with it. Don't use two at a
// time.
template <class Record>
class Noted {
 public:
  explicit Noted(Turn& turn)
      : _turn(turn), _record(FromKept<Record>(Record::Feature, turn.Notes(Record::Feature))) {}
  ~Noted() { WriteKept(Record::Feature, _turn.Notes(Record::Feature), _record); }
  Noted(const Noted&) = delete;
  Record* operator->() { return &_record; }
  Record& operator*() { return _record; }

 private:
  Turn& _turn;
  Record _record;
};

}  // namespace demo
