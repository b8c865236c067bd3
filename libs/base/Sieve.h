#pragma once

#include <functional>
#include <string>

#include "libs/base/Records.h"

namespace base {

// Removes from a JSON value what its reader doesn't understand, so that the rest can be read. For each
// unreadable part, the innermost list item or map entry around it is removed.
class Sieve {
 public:
  using Read = std::function<void(const Json&)>;  // raises an error for unreadable JSON
  // Called for each part that is removed or replaced. `part` is its path: "data/3/rewards/0".
  using Tell = std::function<void(const std::string& part, const std::string& problem)>;

  // What happens to a list if one of its items can't be read.
  enum class Loss {
    item,   // only the item is removed, so the items after it get lower indexes
    value,  // `standIn` replaces the item, so that the other items keep their index
    list    // the whole list counts as unreadable
  };
  // Chooses the Loss for lists of such items. For Loss::value it may set `standIn`, which is null otherwise.
  using LossOf = std::function<Loss(const Codec& item, Json& standIn)>;

  // If a record inside a list or map has a member that can't be read, the whole record counts as unreadable.
  // For other records, `isEntry` decides. False: only the member is removed. True: Clean returns false.
  Sieve(Tell tell, LossOf lossOf, bool isEntry)
      : _tell(std::move(tell)), _lossOf(std::move(lossOf)), _isEntry(isEntry) {}

  // Returns false if the value can't be read even after parts were removed. `part` is the value's name, with
  // which the paths for `Tell` begin.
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
