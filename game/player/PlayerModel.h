#pragma once

#include "game/buffs/IModifyAgent.h"
#include "game/data/ILevelUpAbleEntity.h"
#include "game/economy/values/ModValue.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace data {
class IPlayerLevelsDict;
}

namespace player {

// The player's level and experience, and his shop's prestige. All are 0 until the server has sent them.
class PlayerModel final : public ILevelUpAbleEntity, public buffs::IModifyAgent, public Tracked {
 public:
  PlayerModel(IPlayerLevelsDict& levelsDict, IRKCommandDispatcher& dispatcher);

  Event<> onLevelUp;                         // also raised by every sync
  Event<int32_t> onChangeExp;                // by how much the experience has changed
  Event<int32_t, int32_t> onChangePrestige;  // the new prestige, and the change

  std::string ident() const { return "player"; }
  // The experience that the next level needs; INT32_MAX at the last level.
  int32_t nextLvlExp() const;
  // The client adds up the next two numbers from the shop's furniture, walls and floors.
  int32_t prestige() const { return _prestige; }
  int32_t staticCustomerLimit() const { return _staticCustomerLimit; }
  // The highest level that heroes may reach.
  const economy::IModValue<int32_t>& maxCharacterLevel() const { return _maxCharacterLevel; }
  int32_t GetMaxCharacterLevel() const { return _maxCharacterLevel.value(); }
  int32_t minGuildCapacity() const { return _minGuildCapacity; }

  // The next six functions are only for PlayerManager.
  void AddExp(int32_t amount);
  void SyncMaxLevel(int32_t level) { _maxCharacterLevel.SetSourceValue(level); }
  void SyncGuildCapacity(int32_t capacity) { _minGuildCapacity = capacity; }
  void UpdatePrestige(int32_t delta);
  void UpdateStaticCustomerLimit(int32_t delta) { _staticCustomerLimit += delta; }
  void ClearPrestige() { _prestige = _staticCustomerLimit = 0; }

  std::string sourceIdent() const override { return ident(); }
  int32_t experience() const override { return _experience; }
  int32_t level() const override { return _level; }
  std::string id() const override { return ident(); }
  const LevelList& levels() const override;
  void SetExp(int32_t exp) override;
  void SetLevel(int32_t level, bool force) override;

  ModTargetType modTargetType() const override { return ModTargetType::player; }
  void ModifySelf(ModFunction function, int32_t value, const Args& args) override;
  void ModifyBuff(ModFunction function, const buffs::BuffDataSum& sum) override;
  void ModFunctionUpdated(ModFunction function) override;

 private:
  IPlayerLevelsDict& _levelsDict;
  IRKCommandDispatcher& _dispatcher;
  mutable LevelList _levels;
  mutable const void* _levelsSource = nullptr;  // the data from which `_levels` was made
  int32_t _level = 0, _experience = 0, _prestige = 0, _staticCustomerLimit = 0, _minGuildCapacity = 0;
  economy::ModValue<int32_t> _maxCharacterLevel;
};

}  // namespace player
