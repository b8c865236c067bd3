#include "demo/rules/Rules.h"

// Declares a feature's function and calls it, so that its file needs no header.
#define FEATURE(function) \
  void function(Rules&);  \
  function(rules)

namespace demo {

// Every feature has its line here.
void ListAllRules(Rules& rules) {
  // clang-format off
  FEATURE(ListAchievementRules);
  FEATURE(ListAdditionRules);
  FEATURE(ListAdRules);
  FEATURE(ListBattlePassRules);
  FEATURE(ListBoosterRules);
  FEATURE(ListChanceRules);
  FEATURE(ListChatRules);
  FEATURE(ListCustomerRules);
  FEATURE(ListDailyBonusRules);
  FEATURE(ListDeveloperRules);
  FEATURE(ListDungeonRules);
  FEATURE(ListGuildBountyRules);
  FEATURE(ListGuildHelpRules);
  FEATURE(ListGuildRules);
  FEATURE(ListHeroRules);
  FEATURE(ListMailRules);
  FEATURE(ListOfferRules);
  FEATURE(ListOutpostRules);
  FEATURE(ListPlayerRules);
  FEATURE(ListQuestRules);
  FEATURE(ListRunGameRules);
  FEATURE(ListSettingsRules);
  FEATURE(ListShellGameRules);
  FEATURE(ListShopRules);
  FEATURE(ListSiegeRules);
  FEATURE(ListWagonRules);
  // clang-format on
}

}  // namespace demo
