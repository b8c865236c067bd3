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

// Starts the features that need the player's state: chat, guild, achievements, the run game.
class FeatureStarter final : public Tracked {
 public:
  FeatureStarter(IIoC& ioc, commands::IRKCommandServer& server);

  // Called whenever the player's state has been loaded.
  void Start();

 private:
  // Starts the features that need the server `back`. Called whenever this server becomes available.
  void StartAt(commands::BackName back);
  void InitRunGame();
  void OnFeatureStatusChanged(const player::Feature& feature);
  void StartRun();
  void ShowBossBadge();

  IIoC& _ioc;
  commands::IRKCommandServer& _server;
};

}  // namespace core
