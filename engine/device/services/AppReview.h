#pragma once

#include <functional>

#include "libs/base/Enums.h"

namespace engine {

ENUM(ReviewError, int32_t, NoError = 0, ErrorRequestingFlow, ErrorLaunchingFlow, PlayStoreNotFound)

// The store's dialog that asks the player for a review without leaving the game.
class AppReview {
 public:
  using Answer = std::function<void(ReviewError)>;
  // Request prepares the dialog; after its success, Launch shows it, and answers when it has closed.
  void Request(Answer answer);
  void Launch(Answer answer);

  // What Request and Launch answer in this simulated service.
  ReviewError requested = ReviewError::PlayStoreNotFound;
  ReviewError launched = ReviewError::NoError;
};

AppReview& TheAppReview();

}  // namespace engine
