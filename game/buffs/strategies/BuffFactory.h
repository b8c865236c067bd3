#pragma once

#include <functional>
#include <memory>

#include "game/buffs/Buff.h"
#include "game/buffs/BuffData.h"
#include "game/data/ModFunction.h"

namespace buffs {

// A buff in the form in which a strategy stores it.
struct BuffInstance {
  virtual ~BuffInstance() = default;

  int32_t uid = 0, sourceIdent = 0;
  ModFunction buffFunction = ModFunction::none;
  BuffData buffData;
  double expTime = 0;

  // Takes the function, the values and the expiry time of `other`, but not the filters.
  void ReplaceBy(const BuffInstance& other);
  void PrintBuff() const;  // to the log, for debugging
};

// A buff with its filters. It applies to targets that have one of the tags and pass the predicate. A buff
// without tags gets the tag StorageBuffStrategy::GLOBAL_BUFF_TAG, which most targets have.
template <class T>
struct FiltratedBuff final : BuffInstance {
  std::vector<std::string> tags;
  std::function<bool(const T&)> secondaryFilterPredicate;  // empty: all targets pass

  bool Accepts(const T& target) const {
    return !secondaryFilterPredicate || secondaryFilterPredicate(target);
  }
};

// Converts buffs to the form in which the strategies store them.
class BuffFactory {
 public:
  // Returns null if the buff's targets aren't of class T.
  template <class T>
  static std::shared_ptr<FiltratedBuff<T>> Create(const Buff& buff) {
    return std::dynamic_pointer_cast<FiltratedBuff<T>>(CreateForItsTarget(buff));
  }

 private:
  static std::shared_ptr<BuffInstance> CreateForItsTarget(const Buff& buff);
};

}  // namespace buffs
