#pragma once

#include "libs/base/Ref.h"

namespace core {

class IIoC;
class IKinswayConnect;

// Those who must know who plays: the statistics, the advertisements, the store. Most of them belong to other
// makers, and none of them can keep the player out of the game.
class OutsideServices final : public Tracked {
 public:
  OutsideServices(IKinswayConnect& kinsway, IIoC& ioc) : _kinsway(kinsway), _ioc(ioc) {}

  void OnLogin();
  // The same player has another account now.
  void UpdateAuthData();
  // He is about to enter the game.
  void Start();

 private:
  void InitAds();

  IKinswayConnect& _kinsway;
  IIoC& _ioc;
};

}  // namespace core
