#pragma once

#include "core/commands/Command.h"
#include "demo/rules/Rules.h"

// A turn's messages as the client's own records.
namespace demo {

template <commands::CommandClass T>
T Kept(Turn& turn) {
  return FromJson<T>(turn.Kept(std::string(T::COMMAND_NAME)));
}

template <commands::CommandClass T>
void Change(Turn& turn, const T& message) {
  turn.Change(std::string(T::COMMAND_NAME)) = ToJsonValue(message);
}

template <commands::CommandClass T>
void Say(Turn& turn, const T& message) {
  turn.Say(std::string(T::COMMAND_NAME), ToJsonValue(message));
}

// A feature's notes as a record, which is written back when the rule is done with it. Only one at a time.
template <class Record>
class Noted {
 public:
  explicit Noted(Turn& turn) : _turn(turn), _record(FromJson<Record>(turn.Notes(Record::Feature))) {}
  ~Noted() { _turn.Notes(Record::Feature) = ToJsonValue(_record); }
  Noted(const Noted&) = delete;
  Record* operator->() { return &_record; }
  Record& operator*() { return _record; }

 private:
  Turn& _turn;
  Record _record;
};

}  // namespace demo
