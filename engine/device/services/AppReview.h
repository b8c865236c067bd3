#pragma once

#include <functional>

#include "libs/base/Enums.h"

namespace engine {

ENUM(ReviewError, int32_t, NoError = 0, ErrorRequestingFlow, ErrorLaunchingFlow, PlayStoreNotFound)

// The dialog of the store that asks the player for a review, inside the game.
class AppReview {
 public:
  using Answer = std::function<void(ReviewError)>;
  // Call Launch after a Request that has succeeded. Launch answers when the dialog has closed.
  void Request(Answer answer);
  void Launch(Answer answer);

  // The answers of this simulated service.
  ReviewError requested = ReviewError::PlayStoreNotFound;
  ReviewError launched = ReviewError::NoError;
};

AppReview& TheAppReview();

}  // namespace engine
