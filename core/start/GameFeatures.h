#pragma once

#include "libs/base/Ref.h"

namespace player {
struct Feature;
}

namespace core {

class IIoC;

// What begins once the player's state is there: chat, guild, achievements, the run of his heroes.
class GameFeatures final : public Tracked {
 public:
  explicit GameFeatures(IIoC& ioc) : _ioc(ioc) {}

  // After every sync.
  void Start();

 private:
  void InitRunGame();
  void OnFeatureStatusChanged(const player::Feature& feature);
  void StartRun();
  void ShowBossBadge();

  IIoC& _ioc;
};

}  // namespace core
