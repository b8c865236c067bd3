#pragma once

#include <unordered_map>

#include "game/buffs/IBuffStrategy.h"
#include "game/buffs/strategies/BuffFactory.h"
#include "game/inventory/Storage.h"

namespace buffs {

// Stores the buffs for targets of class T by tag. To add up a target's buffs, GetModSum visits only the buffs
// with the target's tags.
template <class T>
class StorageBuffStrategy : public IBuffStrategy<T> {
 public:
  static constexpr std::string_view GLOBAL_BUFF_TAG = "global";  // for buffs without tags

  void AddBuff(const Buff& buff) final {
    Stored made = BuffFactory::Create<T>(buff);
    if (!made) return;
    auto [place, isNew] = _allBuffs.try_emplace(made->uid, made);
    Stored stored = place->second;
    if (isNew)
      RegisterBuff(stored);
    else
      stored->ReplaceBy(*made);
    TellTargets(stored->buffFunction);
  }

  void RemoveBuff(const Buff& buff) final {
    if (Stored made = BuffFactory::Create<T>(buff)) RemoveBuff(made);
  }

  void ClearForSource(int32_t sourceIdentCode) final {
    for (const Stored& stored : std::vector(_buffStorage.all()))
      if (stored->sourceIdent == sourceIdentCode) RemoveBuff(stored);
  }

  void Clear() final {
    _allBuffs.clear();
    _buffStorage.Clear();
  }

 protected:
  // Notifies all targets, also those to which the changed buff doesn't apply.
  virtual void TellTargets(ModFunction function) = 0;

  // The sum of the buffs for `function` that apply to the item. A buff with two of the item's `tags` counts
  // twice.
  BuffDataSum GetModSum(std::initializer_list<std::string_view> tags, const T& item,
                        ModFunction function) const {
    BuffDataSum sum;
    for (std::string_view tag : tags)
      if (const auto* filed = _buffStorage.GetByTag(tag))
        for (const Stored& buff : *filed)
          if (buff->buffFunction == function && buff->Accepts(item)) sum.Add(buff->buffData);
    return sum;
  }

 private:
  using Stored = std::shared_ptr<FiltratedBuff<T>>;

  void RegisterBuff(const Stored& buff) {
    _buffStorage.Add(buff);
    if (buff->tags.empty()) _buffStorage.AddWithTag(GLOBAL_BUFF_TAG, buff);
    for (const std::string& tag : buff->tags) _buffStorage.AddWithTag(tag, buff);
  }

  void RemoveBuff(Stored buff) {
    if (auto held = _allBuffs.extract(buff->uid)) {
      buff = held.mapped();
      _buffStorage.Remove(buff, {GLOBAL_BUFF_TAG});
      for (const std::string& tag : buff->tags) _buffStorage.RemoveWithTag(tag, buff);
    }
    TellTargets(buff->buffFunction);
  }

  std::unordered_map<int32_t, Stored> _allBuffs;
  inventory::StorageContainer<FiltratedBuff<T>> _buffStorage;
};

}  // namespace buffs
