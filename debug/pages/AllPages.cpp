#include "debug/pages/AllPages.h"

namespace debug {

DebugUIMenu AllPages() {
  DebugUIMenu menu;
  for (auto list : {ListDiagnosticPages, ListFeaturePages, ListHeroPages, ListNotificationPages,
                    ListOfferPages, ListPlayerPages, ListRewardPages, ListShopPages, ListSocialPages})
    list(menu);
  return menu;
}

}  // namespace debug
