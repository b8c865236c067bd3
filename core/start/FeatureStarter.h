#pragma once

#include "libs/base/Ref.h"

namespace commands {
enum class BackName : int32_t;
class IRKCommandServer;
}  // namespace commands
namespace player {
struct Feature;
}

namespace core {

class IIoC;

// What begins once the player's state is there: chat, guild, achievements, the run of his heroes.
class FeatureStarter final : public Tracked {
 public:
  FeatureStarter(IIoC& ioc, commands::IRKCommandServer& server);

  // Call it after every sync.
  void Start();

 private:
  // Starts what depends on one back end, as soon as that is there, and again each time it comes back.
  void StartAt(commands::BackName back);
  void InitRunGame();
  void OnFeatureStatusChanged(const player::Feature& feature);
  void StartRun();
  void ShowBossBadge();

  IIoC& _ioc;
  commands::IRKCommandServer& _server;
};

}  // namespace core
