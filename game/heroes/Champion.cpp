/*
 * Adapts the common character to champions, who have ranks of their own, fixed looks from the
 * template, and stats without buffs.
 */
#include "game/heroes/Champion.h"

#include "game/buffs/BuffData.h"
#include "game/scene/CharacterLooks.h"
#include "libs/base/Numbers.h"

namespace heroes {

Champion::Champion(const ChampionTemplate& template_, ChampionParameters parameters, Customisations skinItem,
                   double statToPowerKoef)
    : Character(template_, parameters.uid, parameters.level, parameters.exp, std::move(skinItem),
                statToPowerKoef),
      _skin(std::move(parameters.skin)),
      _rank(parameters.rank),
      _rankExp(parameters.rankExp) {}

scene::CharacterLooks Champion::looks() const {
  scene::CharacterLooks looks = Character::looks();
  looks.skeleton = template_().skeleton;
  looks.picture = "Content/Champion/" + template_().client.icon;
  return looks;
}

bool Champion::TryRank(int32_t rank) {
  // A rank without milestone data is refused and the old one stays.
  if (!GetRankMilestoneData(rank)) return false;
  _rank = rank;
  return true;
}

void Champion::SetRankExp(uint32_t rankExp) {
  _rankExp = rankExp;
  onRankExpChanged.Raise(*this);
}

// The sum is made in double because unsigned arithmetic would wrap: 10 with a delta of -15 gives
// -5, which ends up as 0, not as a number above four billion.
void Champion::ChangeRankExp(int32_t delta) { SetRankExp(ToUint32(double(_rankExp) + delta)); }

// The empty sum stands for no buffs. ModifyBuff must still be called, since it is what sets the
// value from its source.
void Champion::CheckForModifiation(ModFunction function) { ModifyBuff(function, buffs::BuffDataSum()); }

}  // namespace heroes
