#pragma once

#include <functional>
#include <string>

#include "libs/base/Records.h"

namespace base {

// Removes from a JSON value what its reader doesn't understand, so that the rest can be read. For each
// problem it removes the innermost entry of a list or map that contains it.
class Sieve {
 public:
  using Read = std::function<void(const Json&)>;  // raises an error for what can't be read
  // Called for each part that is removed, with its path, "data/3/rewards/0", and the problem.
  using Tell = std::function<void(const std::string& part, const std::string& problem)>;

  // What a list loses with an item that can't be read.
  enum class Loss {
    item,   // only the item: the others move up
    value,  // only its value: `standIn` replaces it, so that the others keep their index
    list    // everything: the entry that contains the list is removed
  };
  using LossOf = std::function<Loss(const Codec& item, Json& standIn)>;  // `standIn` is null at first

  // If a member can't be read, the whole entry of a list or map that contains it is removed. A record outside
  // of them loses only the member, unless `isEntry` is set.
  Sieve(Tell tell, LossOf lossOf, bool isEntry)
      : _tell(std::move(tell)), _lossOf(std::move(lossOf)), _isEntry(isEntry) {}

  // Returns false if the value can't be read even after parts were removed. `part` is the value's own name.
  bool Clean(Json& value, const Codec& form, const Read& read, const std::string& part = "") {
    return Clean(value, form, read, part, _isEntry);
  }
  // Why the last value couldn't be read.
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
