#pragma once

#include <functional>
#include <string>

#include "libs/base/Records.h"

namespace base {

// Takes out of a JSON value what its reader doesn't understand, so that the rest can be read: the innermost
// entry of a list or map in which it stands.
class Sieve {
 public:
  using Read = std::function<void(const Json&)>;  // raises an error for what can't be read
  // Hears of each part that is taken out: "data/3/rewards/0", and why.
  using Tell = std::function<void(const std::string& part, const std::string& problem)>;

  // What a list loses with an item that can't be read.
  enum class Loss {
    item,   // just that: the others move up
    value,  // its value: `standIn` takes its place, because items are meant by their index
    list    // all: the entry that holds the list is taken out
  };
  using LossOf = std::function<Loss(const Codec& item, Json& standIn)>;  // `standIn` is null at first

  // An entry is worth nothing without one of its members, and is taken out with it. So is the whole value,
  // when `isEntry` is set; else the members of a record that stands in no list or map are taken out alone.
  Sieve(Tell tell, LossOf lossOf, bool isEntry)
      : _tell(std::move(tell)), _lossOf(std::move(lossOf)), _isEntry(isEntry) {}

  // False when the value can't be read even so. `part` is its own name.
  bool Clean(Json& value, const Codec& form, const Read& read, const std::string& part = "") {
    return Clean(value, form, read, part, _isEntry);
  }
  // Why a value couldn't be read that was tried last.
  const std::string& lastProblem() const { return _problem; }

 private:
  bool Clean(Json& value, const Codec& form, const Read& read, const std::string& part, bool isInEntry);
  bool CanRead(const Json& value, const Read& read);

  Tell _tell;
  LossOf _lossOf;
  bool _isEntry;
  std::string _problem;
};

}  // namespace base
