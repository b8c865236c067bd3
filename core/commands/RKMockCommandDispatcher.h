#pragma once

#include "core/commands/IRKCommandDispatcher.h"

namespace commands {

// The dispatcher for the services of a neighbour's shop that the player visits. It drops all commands.
// syncComplete returns true, because these services don't wait for the player's state.
class RKMockCommandDispatcher final : public IRKCommandDispatcher {
 public:
  bool syncComplete() const override { return true; }
  void AddSubscriber(BaseRKCommandSubscriber&) override {}
  void RemoveSubscriber(BaseRKCommandSubscriber&) override {}
  void OnPreLogin() override {}
  void CreateAutoSubscribers() override {}

 private:
  void Deliver(const std::shared_ptr<IRKCommand>&) override {}
  void AddHandler(std::string_view, AliveFlag, std::function<void(IRKCommand&)>) override {}
  void RemoveHandler(std::string_view) override {}
};

}  // namespace commands
