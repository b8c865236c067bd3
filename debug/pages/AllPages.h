#pragma once

#include "debug/menu/DebugUIData.h"

namespace debug {

DebugUIMenu AllPages();

// Each function adds the pages of one file, such as HeroPages.cpp.
void RegisterDiagnosticPages(DebugUIMenu& menu);
void RegisterFeaturePages(DebugUIMenu& menu);
void RegisterHeroPages(DebugUIMenu& menu);
void RegisterNotificationPages(DebugUIMenu& menu);
void RegisterOfferPages(DebugUIMenu& menu);
void RegisterPlayerPages(DebugUIMenu& menu);
void RegisterRewardPages(DebugUIMenu& menu);
void RegisterShopPages(DebugUIMenu& menu);
void RegisterSocialPages(DebugUIMenu& menu);

}  // namespace debug
