#pragma once

#include "core/statistics/StatHelper.h"

namespace core {

// What the store says about how the game was installed.
class AdjustInstallReferrerFlow final : public BaseStatFlow {
 public:
  TavrekStatEvent statType() const override { return TavrekStatEvent::arrived_install_referrer_raw; }
  // Sends the data only once for each installation.
  void SendRawInstallReferrerOneTime(std::string_view rawData) const;
};

// Reports what the publisher's server has answered instead of the name of a partner.
class AdjustPartnerRaw final : public BaseStatFlow {
 public:
  TavrekStatEvent statType() const override { return TavrekStatEvent::arrived_adjust_partner; }
  void SendRawPartnerError(std::string_view error) const;
};

}  // namespace core
