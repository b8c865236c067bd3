/*
 * Finds a colour by the family part of a class id, ignoring the final digit.
 */
#include "gui/heroes/widgets/ClassBackColor.h"

#include "gui/controls/GUISettings.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace heroes_gui {

Color ClassBackColor::GetColorByClass(std::string_view classId) {
  static constexpr std::pair<std::string_view, uint32_t> Families[] = {{"assault_class_", 0xE34A40},
                                                                       {"scout_class_", 0x8555D2},
                                                                       {"support_class_", 0x336DEB},
                                                                       {"champ_", 0xFDD450}};
  // What precedes the digit must equal a family exactly: "scout_class_2" gives 0x8555D2, but
  // "scout_class_4" and "scout_class_" get the default. The empty test comes first because back()
  // needs a character.
  if (!classId.empty() && classId.back() >= '1' && classId.back() <= '3')
    for (auto [family, color] : Families)
      if (classId.substr(0, classId.size() - 1) == family) return Rgb(color);
  CustomLog::Log(Format("Can't found color for {0}", classId));
  return Rgb(0xF2E8D7);
}

}  // namespace heroes_gui
