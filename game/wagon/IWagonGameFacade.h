#pragma once

#include "libs/base/Namespaces.h"

namespace wagon {

// The wagon game, for all who are no part of it.
class IWagonGameFacade {
 public:
  virtual ~IWagonGameFacade() = default;

  // Whether the window on top lets the widget of its event show.
  virtual void WaitAndSendTryStartEvent(bool isWidgetVisible) = 0;
};

}  // namespace wagon
