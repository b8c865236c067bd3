/*
 * Builds the debug menu by passing one new, empty menu through each registration function in turn,
 * then returns it.
 */
#include "debug/pages/AllPages.h"

namespace debug {

DebugUIMenu AllPages() {
  DebugUIMenu menu;
  for (auto list :
       {RegisterDiagnosticPages, RegisterFeaturePages, RegisterHeroPages, RegisterNotificationPages,
        RegisterOfferPages, RegisterPlayerPages, RegisterRewardPages, RegisterShopPages, RegisterSocialPages})
    list(menu);
  return menu;
}

}  // namespace debug
