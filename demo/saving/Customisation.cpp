/*
 * Reports the customisation items that the player has bought, each as its ident with the value 1;
 * items not bought don't appear.
 */
#include "core/commands/payloads/player/CustomisationPayloads.h"
#include "demo/saving/PlayerStateReport.h"
#include "game/customisation/CustomisationItem.h"
#include "game/customisation/ICustomisationManager.h"

namespace saving {

void ReportCustomisation(PlayerStateReport& report) {
  auto& manager = report.Get<customisation::ICustomisationManager>();
  RKSyncCustomisation bought;
  for (const auto& item : manager.boughtItems()) bought.data.Set(std::string(item->ident()), 1);
  report.Add(bought);
}

}  // namespace saving
