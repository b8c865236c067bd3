#pragma once

#include "libs/base/Namespaces.h"

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace offers_gui {

// The bank, the popups of special offers, and their widget in the side bar.
void RegisterOffersGuiSubscribers(SubscriberList& list);
void RegisterOffersGuiComponents(ComponentList& list);

}  // namespace offers_gui
