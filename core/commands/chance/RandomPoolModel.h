/*
 * Keeps the server's random numbers in named queues, each with a count of the draws not yet
 * reported. The commands fill the queues, and outgoing messages settle the counts.
 */
#pragma once

#include <deque>
#include <string>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/chance/IRandomPoolModel.h"
#include "libs/base/OrderedMap.h"

namespace commands {

class IRKCommandServer;
struct RKRndPoolPushCommand;
struct RKRndPoolSyncCommand;

class RandomPoolModel final : public IRandomPoolModel, public BaseRKCommandSubscriber {
 public:
  explicit RandomPoolModel(IRKCommandServer& server);
  static void BindHandlers(Handlers& on);

  int32_t GetServerRandom(std::string_view ident) override;
  int32_t GetServerRandom() override { return GetServerRandom(_defaultPoolName); }

  // The upper bound is exclusive, so 101 is needed to include 100.
  int32_t GetLocalRandom() override { return GetLocalRandom(101); }
  int32_t GetLocalRandom(int32_t maxValue) override { return GetLocalRandom(0, maxValue); }
  int32_t GetLocalRandom(int32_t minValue, int32_t maxValue) override;
  double GetLocalRandomFloat(double minValue, double maxValue) override;

  // For developers: logs the numbers that are left, and the one taken last.
  void PrintPool(std::string_view ident, int32_t lastUsed) const;

  // Drops unreported counts as well. Until new numbers arrive, GetServerRandom logs an error and
  // returns -1. The name of the default pool is kept.
  void OnReConnect() override { _serverRandomPools.Clear(); }

 private:
  struct RandomPoolEntry {
    // The front is the next number to hand out; pushes go to the back.
    std::deque<int32_t> pool;
    int32_t unSendedPeekNum = 0;  // numbers taken since the last report to the server
  };

  void OnSyncCommand(const RKRndPoolSyncCommand& command);
  void OnPoolPushCommand(const RKRndPoolPushCommand& command);
  void OnServerSendingMessage(const std::string& commandName);

  // Only a reference, so the server must outlive this model.
  IRKCommandServer& _server;
  OrderedMap<std::string, RandomPoolEntry> _serverRandomPools;
  // Used until the first sync names another pool.
  std::string _defaultPoolName = "default";
};

}  // namespace commands
