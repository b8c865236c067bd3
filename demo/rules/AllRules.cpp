#include "demo/rules/Rules.h"

// Declares a feature's function and calls it, so that the feature needs no header.
#define FEATURE(function) \
  void function(Rules&);  \
  function(rules)

namespace demo {

// Each feature has a line here.
void RegisterAllRules(Rules& rules) {
  // clang-format off
  FEATURE(RegisterAchievementRules);
  FEATURE(RegisterAdditionRules);
  FEATURE(RegisterAdRules);
  FEATURE(RegisterBattlePassRules);
  FEATURE(RegisterBoosterRules);
  FEATURE(RegisterChanceRules);
  FEATURE(RegisterChatRules);
  FEATURE(RegisterCustomerRules);
  FEATURE(RegisterDailyBonusRules);
  FEATURE(RegisterDeveloperRules);
  FEATURE(RegisterDungeonRules);
  FEATURE(RegisterGuildBountyRules);
  FEATURE(RegisterGuildHelpRules);
  FEATURE(RegisterGuildRules);
  FEATURE(RegisterHeroRules);
  FEATURE(RegisterMailRules);
  FEATURE(RegisterOfferRules);
  FEATURE(RegisterOutpostRules);
  FEATURE(RegisterPlayerRules);
  FEATURE(RegisterQuestRules);
  FEATURE(RegisterRunGameRules);
  FEATURE(RegisterSettingsRules);
  FEATURE(RegisterShellGameRules);
  FEATURE(RegisterShopRules);
  FEATURE(RegisterSiegeRules);
  FEATURE(RegisterWagonRules);
  // clang-format on
}

}  // namespace demo
