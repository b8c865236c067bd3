#pragma once

#include <string>
#include <vector>

#include "core/commands/Command.h"

namespace offers {

// Shows the selected offer on the whole screen. From there, the player can page through all of `allOffers`.
struct ShowFullscreenOfferCommand : Command<"view.show.offer.fullscreen"> {
  std::string selectedOfferIdent;
  std::vector<std::string> allOffers;
};

// Sent when the window with the offer has opened.
struct SaveLastOfferShowTimeCommand : Command<"view.show.offer.fullscreen_save_show"> {
  std::string offerIdent;
};

}  // namespace offers
