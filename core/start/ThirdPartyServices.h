#pragma once

#include "libs/base/Ref.h"

namespace core {

class IIoC;
class IKinswayConnect;

// The services that must know who plays: the statistics, the advertisements, the store. Most of them belong
// to third parties, and none of them can keep the player out of the game.
class ThirdPartyServices final : public Tracked {
 public:
  ThirdPartyServices(IKinswayConnect& kinsway, IIoC& ioc) : _kinsway(kinsway), _ioc(ioc) {}

  void OnLogin();
  // The same player has another account now.
  void UpdateAuthData();
  // The player is about to enter the game.
  void Start();

 private:
  void InitAds();

  IKinswayConnect& _kinsway;
  IIoC& _ioc;
};

}  // namespace core
