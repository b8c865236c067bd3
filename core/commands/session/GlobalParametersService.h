/*
 * Holds the player's statistics as a local copy of the server's last sync command.
 * SyncGlobalParameters replaces the whole copy and notes the time, from which PlayedTotal counts
 * on. The Increment functions change only this copy and send nothing, so the next sync overwrites
 * what they added.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/session/IGlobalParametersService.h"
#include "core/commands/session/SessionCommands.h"

namespace commands {

class GlobalParametersService final : public IGlobalParametersService, public BaseRKCommandSubscriber {
 public:
  static void BindHandlers(Handlers& on);

  void IncrementPaymentComplete() override { ++_parameters.payment_count; }
  void IncrementRunnerWinBoss() override { ++_parameters.runner_bosses_killed; }
  int64_t PlayedTotal() const override;
  int32_t RunnerBossesKilled() const override { return _parameters.runner_bosses_killed; }
  int32_t PaymentCount() const override { return _parameters.payment_count; }

 private:
  void SyncGlobalParameters(const RKGlobalParametersSyncCommand& command);

  RKGlobalParametersSyncCommand _parameters;
  int64_t _receivedTime = 0;  // in seconds since the program started
};

}  // namespace commands
