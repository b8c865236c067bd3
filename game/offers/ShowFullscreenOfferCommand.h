#pragma once

#include <string>
#include <vector>

#include "core/commands/Command.h"

namespace offers {

// Sent to the queue of reward windows: shows this offer on the whole screen, with the others to page through.
struct ShowFullscreenOfferCommand : Command<"view.show.offer.fullscreen"> {
  std::string selectedOfferIdent;
  std::vector<std::string> allOffers;
};

// Sent when the offer has popped up.
struct SaveLastOfferShowTimeCommand : Command<"view.show.offer.fullscreen_save_show"> {
  std::string offerIdent;
};

}  // namespace offers
