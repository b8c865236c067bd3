#pragma once

#include "debug/menu/DebugUIData.h"

namespace debug {

DebugUIMenu AllPages();

// Each file of this folder lists its own pages.
void ListDiagnosticPages(DebugUIMenu& menu);
void ListFeaturePages(DebugUIMenu& menu);
void ListHeroPages(DebugUIMenu& menu);
void ListNotificationPages(DebugUIMenu& menu);
void ListOfferPages(DebugUIMenu& menu);
void ListPlayerPages(DebugUIMenu& menu);
void ListRewardPages(DebugUIMenu& menu);
void ListShopPages(DebugUIMenu& menu);
void ListSocialPages(DebugUIMenu& menu);

}  // namespace debug
