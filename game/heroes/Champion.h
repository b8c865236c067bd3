#pragma once

#include "game/heroes/Character.h"

namespace heroes {

// The data of one champion, besides his template.
struct ChampionParameters {
  uint32_t uid = 0;
  int32_t level = 1, exp = 0, rank = 0;
  uint32_t rankExp = 0;
  std::string skin;  // empty for his default looks
};

// A special character, who exists only once. Rank 1 unlocks him. He wears no gear and takes no buffs.
class Champion final : public Character {
 public:
  Champion(const ChampionTemplate& template_, ChampionParameters parameters, Customisations skinItem,
           double statToPowerKoef);

  Event<Champion&> onRankExpChanged;

  const ChampionTemplate& template_() const {
    return static_cast<const ChampionTemplate&>(Character::template_());
  }
  CharacterType characterType() const override { return CharacterType::champion; }
  ModTargetType modTargetType() const override { return ModTargetType::champion; }
  const std::string& heroClass() const override { return class_(); }
  const std::string& archtype() const override { return class_(); }
  int32_t power() const override { return PowerOf(double(wits()) + perception() + combat()); }

  const std::string& skin() const { return _skin; }
  void SetSkin(std::string skin) { _skin = std::move(skin); }
  scene::CharacterLooks looks() const override;

  int32_t rank() const { return _rank; }
  const MilestoneData* GetRankMilestoneData(int32_t rank) const { return template_().ranks.Find(rank); }
  // Whether there is a next rank, and the player has enough tokens (`rankExp`) for it.
  bool CanRankUp() const {
    const MilestoneData* next = GetRankMilestoneData(_rank + 1);
    return next && int64_t(_rankExp) >= next->goal;
  }
  // Sets the rank. The caller must update the stats and skills. Returns false if the champion has no such
  // rank.
  bool TryRank(int32_t rank);

  uint32_t rankExp() const { return _rankExp; }
  void SetRankExp(uint32_t rankExp);
  void ChangeRankExp(int32_t delta);  // the result is at least 0

 private:
  void CheckForModifiation(ModFunction function) override;

  std::string _skin;
  int32_t _rank;
  uint32_t _rankExp;
};

}  // namespace heroes
