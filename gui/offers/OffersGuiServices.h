#pragma once

#include "libs/base/Namespaces.h"

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace offers_gui {

// Register the bank, the popups of special offers, and the side bar's widget for offers.
void RegisterOffersGuiSubscribers(SubscriberList& list);
void RegisterOffersGuiComponents(ComponentList& list);

}  // namespace offers_gui
