#pragma once

#include <string>

#include "game/data/town/TownDefenceEnums.h"
#include "gui/towndefence/SiegeGuiForward.h"
#include "libs/base/Ref.h"

namespace towndefence_gui {

// The icons and texts for the types of defenders. There are no icons for `Type::garrison`.
struct TownDefendersHelper {
  using Type = TownDefenderCharacterType;

  static void LoadTypeIcon(const Ref<Image>& image, Type type);
  static void LoadTypeMiniIcon(const Ref<Image>& image, Type type);
  static void LoadTypeCornerIcon(const Ref<Image>& image, Type type);
  static std::string GetTooltipIcon(Type type);
  static std::string GetTypeTitleKey(Type type);
  static std::string GetTypeDescriptionKey(Type type);
};

}  // namespace towndefence_gui
