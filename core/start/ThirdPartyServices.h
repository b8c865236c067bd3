#pragma once

#include "libs/base/Ref.h"

namespace core {

class IIoC;
class IKinswayConnect;

// The services that need the player's account: statistics, advertisements and the store. Most belong to third
// parties. Their errors never keep the player out of the game.
class ThirdPartyServices final : public Tracked {
 public:
  ThirdPartyServices(IKinswayConnect& kinsway, IIoC& ioc) : _kinsway(kinsway), _ioc(ioc) {}

  void OnLogin();
  // Call it when the player's account has changed.
  void UpdateAuthData();
  // Call it when the player is about to enter the game.
  void Start();

 private:
  void InitAds();

  IKinswayConnect& _kinsway;
  IIoC& _ioc;
};

}  // namespace core
