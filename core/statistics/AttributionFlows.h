#pragma once

#include "core/statistics/StatHelper.h"

namespace core {

// What the store says of how the game was installed.
class AdjustInstallReferrerFlow final : public BaseStatFlow {
 public:
  TavrekStatEvent statType() const override { return TavrekStatEvent::arrived_install_referrer_raw; }
  // Sends it once for each installation.
  void SendRawInstallReferrerOneTime(std::string_view rawData) const;
};

// The answer of the publisher's server, when it wasn't a partner's name.
class AdjustPartnerRaw final : public BaseStatFlow {
 public:
  TavrekStatEvent statType() const override { return TavrekStatEvent::arrived_adjust_partner; }
  void SendRawPartnerError(std::string_view error) const;
};

}  // namespace core
