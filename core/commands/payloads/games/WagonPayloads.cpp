/*
 * Adds the wagon event's commands to the given list, and reads two tables of a game's
 * configuration: one turns a score into stars, the other a customer's waiting time into a
 * percentage of the score. Both are searched from the front, so they must be in ascending order.
 */
#include "core/commands/payloads/games/WagonPayloads.h"

#include "core/commands/CommandList.h"

namespace payloads {

void RegisterWagonPayloads(CommandList& list) {
  list.Add<RKSyncWagonGameCommand>();
  list.Add<RKWagonAvailableCommand>();
  list.Add<RKWagonTryStartEventCommand>();
  list.Add<RKWagonGameDestroyCommand>();
  list.Add<RKWagonGamePrepareGameInstanceCommand>();
  list.Add<RKWagonGameInitInstanceCommand>();
  list.Add<RKWagonGameUpdateCommand>();
  list.Add<RKWagonGameFinishInstanceCommand>();
  list.Add<RKWagonGameFinalizeInstanceCommand>();
  list.Add<RKWagonGameTryBuyExtraTimeCommand>();
  list.Add<RKWagonGameBuyStoreLotsCommand>();
  list.Add<RKWagonGameBuyStoreLotCommand>();
  list.Add<RKWagonInitGameCommand>();
  list.Add<WagonSessionConfig>();
  list.Add<RKWagonGameRunCommand>();
  list.Add<RKWagonGameTickSpawnCommand>();
  list.Add<RKWagonGameSetTickCommand>();
  list.Add<RKWagonGameSpawnCustomerCommand>();
  list.Add<RKWagonGameDealCompleteCommand>();
  list.Add<RKWagonGameCustomerLeaveCommand>();
  list.Add<RKWagonGameFinishGameCommand>();

  list.AddForDevelopers<RK_Dev_WagonGameGetAllLevelCommand>();
  list.AddForDevelopers<RK_Dev_WagonGameLevelListCommand>();
  list.AddForDevelopers<RK_Dev_WagonGamePrepareDebugGameInstanceCommand>();
  list.AddForDevelopers<RK_Dev_WagonGameFinishInstanceCommand>();
  list.AddForDevelopers<RK_Dev_WagonGameTestEventCommand>();
}

// Counts thresholds up to the first one not reached: with score_range 100, 200, 300, a score of
// 250 gives 2 stars and exactly 300 gives 3.
int32_t WagonLevelConfig::GetScoreStarsByScore(int32_t gameScore) const {
  int32_t stars = 0;
  while (stars < std::ssize(gameplay.score_range) && gameplay.score_range[stars] <= gameScore) ++stars;
  return stars;
}

int32_t WagonSessionConfig::GetKoefIndex(float stageSpend) const {
  int32_t count = int32_t(config.score_tips_coef.size());
  // `stage` is a percentage and stageSpend a fraction: with stages 50, 80, 100, a value of 0.6
  // passes over 0.5 and returns index 1.
  for (int32_t i = 0; i < count; ++i)
    if (stageSpend <= float(config.score_tips_coef[i].stage) / 100) return i;
  // Beyond the last stage the last element still applies; an empty table gives the -1 that
  // GetScoreKoef checks before indexing.
  return count - 1;
}

int32_t WagonSessionConfig::GetScoreKoef(float stageSpend, int32_t& koefIndex) const {
  koefIndex = GetKoefIndex(stageSpend);
  return koefIndex < 0 ? 0 : config.score_tips_coef[koefIndex].koef;
}

}  // namespace payloads
