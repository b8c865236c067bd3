#pragma once

#include <optional>

#include "gui/heroes/widgets/WidgetForward.h"

namespace data {
struct PerkTemplate;
}

namespace heroes_gui {

struct HazardViewModel {
  std::string hazardIcon, hazardName;
};

// The texts and icons of a perk.
struct PerkViewModel {
  static PerkViewModel Of(const PerkTemplate& perk);

  std::string perkId, perkIcon, perkName;
  int32_t perkCount = 0;                  // how many of these the player's heroes have
  std::optional<HazardViewModel> hazard;  // the first hazard that the perk blocks

  std::string countText() const;
};

// Shows which hazard in dungeons a perk blocks. Hidden for a perk that blocks none. In templates it is
// `heroHazardPanel`.
class HazardPanel final : public UIElement {
 public:
  void SetHazardData(const std::optional<HazardViewModel>& hazard);

 private:
  AUTHORED(Image, _hazardIcon);
  AUTHORED(Text, _hazardName);
};

}  // namespace heroes_gui
