/*
 * Hands out the random numbers that the server sent in advance, and tells the server how many were
 * used. A sync replaces the pools and a push extends one; GetServerRandom takes numbers from the
 * front and counts them. The next outgoing message then triggers a report of these counts. The
 * local functions draw from Chance() and touch neither pools nor counts.
 */
#include "core/commands/chance/RandomPoolModel.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/chance/RandomPoolCommands.h"
#include "libs/base/Random.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace commands {

RandomPoolModel::RandomPoolModel(IRKCommandServer& server) : _server(server) {
  _server.onSendingMessage.Add(this, &RandomPoolModel::OnServerSendingMessage);
}

void RandomPoolModel::BindHandlers(Handlers& on) {
  on(&RandomPoolModel::OnSyncCommand);
  on(&RandomPoolModel::OnPoolPushCommand);
}

int32_t RandomPoolModel::GetServerRandom(std::string_view ident) {
  RandomPoolEntry* entry = _serverRandomPools.Find(ident);
  // Both failures return before the counter changes, so a failed draw is never reported as a used
  // number.
  if (!entry || entry->pool.empty()) {
    CustomLog::LogError(
        entry ? Format("Failed to get random value from pool, pool *** {0} *** is empty!", ident)
              : Format("Unknown pool ident {0}", ident));
    return -1;
  }
  // Numbers leave in the order in which they arrived. Client and server stay in step only if both
  // use the same order and the same count.
  int32_t number = entry->pool.front();
  entry->pool.pop_front();
  ++entry->unSendedPeekNum;
  return number;
}

int32_t RandomPoolModel::GetLocalRandom(int32_t minValue, int32_t maxValue) {
  return Chance().Range(minValue, maxValue);
}
double RandomPoolModel::GetLocalRandomFloat(double minValue, double maxValue) {
  // Scales the unit value to the range: from 2 to 6, a unit value of 0.25 gives 2 + 4 * 0.25 = 3.
  return minValue + (maxValue - minValue) * Chance().Unit();
}

void RandomPoolModel::PrintPool(std::string_view ident, int32_t lastUsed) const {
  std::string text = Format("Pool [{0}], used: {1}, numbers left: ", ident, lastUsed);
  for (int32_t number : _serverRandomPools.At(ident).pool) text += Format("{0} ", number);
  CustomLog::LogWarning(text);
}

void RandomPoolModel::OnSyncCommand(const RKRndPoolSyncCommand& command) {
  // Also discards counts that weren't reported yet, since they belong to the old pools. If a name
  // comes twice, the first pool is kept.
  _serverRandomPools.Clear();
  for (const RndPoolData& pool : command.pools)
    if (!_serverRandomPools.TryAdd(pool.ident, {{pool.data.begin(), pool.data.end()}}))
      CustomLog::LogError(Format("The server has sent the random pool {0} twice", pool.ident));
  _defaultPoolName = command.default_pool;
}

void RandomPoolModel::OnPoolPushCommand(const RKRndPoolPushCommand& command) {
  std::deque<int32_t>& pool = _serverRandomPools[command.ident].pool;
  // Appends behind the numbers that are left, so those are still used first.
  pool.insert(pool.end(), command.data.begin(), command.data.end());
  CustomLog::Log(Format("Pushing {0} to random pool {1}", command.data.size(), command.ident));
}

// Called after each message to the server. Reports how many numbers were taken from each pool. The server
// expects this after the request that has used them.
void RandomPoolModel::OnServerSendingMessage(const std::string& commandName) {
  // The report is a message too. Without this check, sending one could enter the loop below again
  // while it is still running.
  if (commandName == RKRndPoolUseCommand::COMMAND_NAME) return;
  // The count is set to zero before the report goes out, so no number is reported twice. After
  // three draws the next message brings one report with count 3, and pools without draws send
  // none.
  for (auto& [ident, entry] : _serverRandomPools)
    if (int32_t count = std::exchange(entry.unSendedPeekNum, 0))
      _server.SendCommandToServer(RKRndPoolUseCommand{.ident = ident, .count = count});
}

}  // namespace commands
