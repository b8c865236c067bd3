/*
 * Keeps one switch for reporting purchases: it is off at first, and each UpdateAuthData sets it
 * anew, which also undoes an earlier ForceEnableEvents.
 */
#pragma once

#include "external/IPurchaseAnalyticsHelper.h"

namespace external {

class PurchaseAnalyticsHelper final : public IPurchaseAnalyticsHelper {
 public:
  void UpdateAuthData(const std::string& userId, const std::string& serverInstance) override {
    _enableEvents = serverInstance.find("prod") != std::string::npos;
  }
  void SendExternalPurchaseEvents(double dollars) override;
  void ForceEnableEvents() override { _enableEvents = true; }

 private:
  bool _enableEvents = false;
};

}  // namespace external
