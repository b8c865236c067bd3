#pragma once

#include "core/statistics/StatHelper.h"

namespace core {

// Reports what the phone's store says about how the game was installed.
class AdjustInstallReferrerFlow final : public BaseStatFlow {
 public:
  TavrekStatEvent statType() const override { return TavrekStatEvent::arrived_install_referrer_raw; }
  // Sends the data only once for each installation.
  void SendRawInstallReferrerOneTime(std::string_view rawData) const;
};

// Reports the error if the server can't say which advertising partner has brought the player to the game.
class AdjustPartnerRaw final : public BaseStatFlow {
 public:
  TavrekStatEvent statType() const override { return TavrekStatEvent::arrived_adjust_partner; }
  void SendRawPartnerError(std::string_view error) const;
};

}  // namespace core
