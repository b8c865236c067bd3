/*
 * Reports the customisation items that the player has bought, as one sync message that holds the
 * value 1 under the ident of each item.
 */
#include "core/commands/payloads/player/CustomisationPayloads.h"
#include "demo/keep/Report.h"
#include "game/customisation/CustomisationItem.h"
#include "game/customisation/ICustomisationManager.h"

namespace keep {

void ReportCustomisation(Report& report) {
  auto& manager = report.Get<customisation::ICustomisationManager>();
  RKSyncCustomisation bought;
  for (const auto& item : manager.boughtItems()) bought.data.Set(std::string(item->ident()), 1);
  report.Add(bought);
}

}  // namespace keep
