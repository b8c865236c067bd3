#include "demo/saving/PlayerStateReport.h"

// Declares a feature's function and calls it, so that the feature needs no header.
#define FEATURE(function)            \
  void function(PlayerStateReport&); \
  function(report)

namespace saving {

// Each feature has a line here, in any order.
void ReportAll(PlayerStateReport& report) {
  // clang-format off
  FEATURE(ReportBuffs);
  FEATURE(ReportBuildings);
  FEATURE(ReportCounters);
  FEATURE(ReportCraft);
  FEATURE(ReportCustomers);
  FEATURE(ReportCustomisation);
  FEATURE(ReportDungeons);
  FEATURE(ReportEconomy);
  FEATURE(ReportHeroes);
  FEATURE(ReportPayments);
  FEATURE(ReportPlayer);
  FEATURE(ReportInventory);
  FEATURE(ReportQuests);
  FEATURE(ReportRunGame);
  FEATURE(ReportShop);
  // clang-format on
}

}  // namespace saving
