#pragma once

#include "game/customisation/CustomisationItem.h"
#include "game/customisation/ICustomisationEventSource.h"
#include "game/customisation/ICustomisationManager.h"

namespace customisation {

// Passes on the events of ICustomisationManager, so that a preview shows what the avatar really wears.
class CustomisationEventSourceToManagerConnector final : public ICustomisationEventSource {
 public:
  explicit CustomisationEventSourceToManagerConnector(ICustomisationManager& manager)
      : _added(manager.onItemAdd.Add([this](CustomisationItemPtr item) { onItemSelect.Raise(item); })),
        _removed(
            manager.onItemRemoved.Add([this](CustomisationItemPtr item) { onItemUnselect.Raise(item); })),
        _dyed(manager.onItemColorChanged.Add([this](CustomisationItemPtr item, CustomisationItemPtr color) {
          onCustomisationColorSelect.Raise(item->slot(), color);
        })) {}

 private:
  Subscription _added, _removed, _dyed;
};

}  // namespace customisation
