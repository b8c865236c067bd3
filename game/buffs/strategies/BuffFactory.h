#pragma once

#include <functional>
#include <memory>

#include "game/buffs/Buff.h"
#include "game/buffs/BuffData.h"
#include "game/data/ModFunction.h"

namespace buffs {

// A buff as a strategy keeps it.
struct BuffInstance {
  virtual ~BuffInstance() = default;

  int32_t uid = 0, sourceIdent = 0;
  ModFunction buffFunction = ModFunction::none;
  BuffData buffData;
  double expTime = 0;

  // Renews the buff; the targets that it applies to stay the same.
  void ReplaceBy(const BuffInstance& other);
  void PrintBuff() const;  // to the log, when a developer looks for a fault; nothing here calls it
};

// A buff with the targets that it applies to: those under its tags, or all, as far as they pass its test.
template <class T>
struct FiltratedBuff final : BuffInstance {
  std::vector<std::string> tags;
  std::function<bool(const T&)> secondaryFilterPredicate;  // none: all pass

  bool Accepts(const T& target) const {
    return !secondaryFilterPredicate || secondaryFilterPredicate(target);
  }
};

// Reads a buff's filters as the kind of its targets understands them.
class BuffFactory {
 public:
  // Null when the buff is for another kind of target.
  template <class T>
  static std::shared_ptr<FiltratedBuff<T>> Create(const Buff& buff) {
    return std::dynamic_pointer_cast<FiltratedBuff<T>>(CreateForItsTarget(buff));
  }

 private:
  static std::shared_ptr<BuffInstance> CreateForItsTarget(const Buff& buff);
};

}  // namespace buffs
