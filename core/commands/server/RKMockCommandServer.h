#pragma once

#include "core/commands/IRKCommandServer.h"

namespace commands {

// Replaces the server while the player visits a neighbour's shop. Everything that the visited shop's services
// send is dropped, and no transaction ever gets an answer.
class RKMockCommandServer final : public IRKCommandServer {
 public:
  double waitingTime() const override { return 0; }
  void SetSessionId(uint32_t) override {}
  void EndSession() override {}
  void ForgetWaiting() override {}
  bool IsOpen(BackName) const override { return false; }
  void TellIfClosed(BackName, double) override {}
  void FillBackNames(const OrderedMap<std::string, std::string>&) override {}
  void Pause() override {}
  void Activate() override {}

 private:
  void Send(std::shared_ptr<IRKCommand>, BackName, std::unique_ptr<RKBaseTransaction>) override {}
};

}  // namespace commands
