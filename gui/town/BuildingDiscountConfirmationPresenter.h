#pragma once

#include <string>

#include "core/commands/payloads/social/GuildEnums.h"
#include "gui/core/Presenter.h"

namespace guild {
class IGuildManager;
}

namespace town_gui {

// Asks a guild's leader or officer to confirm the building in which members can invest at a discount.
class BuildingDiscountConfirmationPresenter final : public Presenter {
 public:
  explicit BuildingDiscountConfirmationPresenter(guild::IGuildManager& guild) : _guild(guild) {}

  bool CanShow(const std::string& buildingIdent, const std::string& chosenBuildingIdent, Rank rank) const;
  void Show(const std::string& buildingIdent);

 private:
  guild::IGuildManager& _guild;
};

}  // namespace town_gui
