/*
 * Maps a type of defender to its icon names and localisation keys. The loading methods pick one
 * column of a shared table and leave the image untouched when there is no name. The key methods
 * build their result from the type alone, without the table.
 */
#include "gui/towndefence/battle/TownDefendersHelper.h"

#include "gui/controls/GUIConstants.h"
#include "libs/base/Text.h"

namespace towndefence_gui {

namespace {

struct Icons {
  std::string_view slot, mini, corner;
};

// The enum's value is the row index, so the rows must follow the order of its enumerators: value 1
// takes the second row, with "ava_champ". A value outside the five rows gives empty names.
Icons IconsOf(TownDefenderCharacterType type) {
  constexpr Icons byType[] = {{"Hero", "ava_hero", "Class_Slot_Defender"},
                              {"Defender", "ava_champ", "Class_Slot_Hero"},
                              {"Mayor", "ava_master", "Class_Slot_Resource"},
                              {"Master", "ava_worker", "Class_Slot_Master"},
                              {"Player", "ava_player", "Class_Slot_Player"}};
  return size_t(type) < std::size(byType) ? byType[size_t(type)] : Icons();
}

void Load(const Ref<Image>& image, std::string_view name) {
  if (!name.empty()) GUIConstants::LoadDefenderTypeIcon(image, name);
}

}  // namespace

void TownDefendersHelper::LoadTypeIcon(const Ref<Image>& image, Type type) {
  Load(image, IconsOf(type).slot);
}
void TownDefendersHelper::LoadTypeMiniIcon(const Ref<Image>& image, Type type) {
  Load(image, IconsOf(type).mini);
}
void TownDefendersHelper::LoadTypeCornerIcon(const Ref<Image>& image, Type type) {
  Load(image, IconsOf(type).corner);
}
std::string TownDefendersHelper::GetTooltipIcon(Type type) {
  return GUIConstants::LoadDefenderTypeIcon.Address(IconsOf(type).mini);
}
std::string TownDefendersHelper::GetTypeTitleKey(Type type) {
  return Format("tooltip/siege/ability/{0}/title", type);
}
std::string TownDefendersHelper::GetTypeDescriptionKey(Type type) {
  return Format("tooltip/siege/ability/{0}/description", type);
}

}  // namespace towndefence_gui
