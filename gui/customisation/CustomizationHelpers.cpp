/*
 * Turns customisation data into what the player sees: slot icons, item icons and localized slot
 * names. An item's icon text decides how it is shown: a colour becomes a tinted common swatch,
 * anything else is the name of a sprite. Bad data gives an error in the log or a visible fallback
 * instead of stopping the window.
 */
#include "gui/customisation/CustomizationHelpers.h"

#include <map>

#include "engine/ui/Image.h"
#include "gui/controls/GUIConstants.h"
#include "gui/localisation/Texts.h"
#include "libs/logging/CustomLog.h"

namespace customisation_gui {

void CustomizationIconHelper::SetPlayerCustomizationFilter(CustomisationSlot slot,
                                                           const Ref<Image>& iconImage) {
  constexpr IconLoader LoadFilter{.pattern = "Content/Filters/PlayerCustomization/{0}", .lowerCase = true};
  LoadFilter(iconImage, slot);
}

void CustomizationIconHelper::SetCustomisationItemIcon(const CustomisationItem& item,
                                                       const Ref<Image>& iconImage) {
  // The image keeps whatever it showed before.
  if (item.icon().empty()) return CustomLog::LogError(Format("can not load icon {0}", item.ident()));
  bool isColor = item.icon().starts_with('#');
  // "#FF8800" loads "color_pick" and tints it orange; "Hat_Red" loads "hat_red" and stays
  // untinted.
  GUIConstants::LoadCustomisationItemIcon(iconImage, isColor ? "color_pick" : ToLower(item.icon()),
                                          {.isPool = true});
  // White removes the tint that a colour item may have left on a reused image.
  iconImage->SetColor(isColor ? GetColor(item) : Color::White());
}

Color CustomizationIconHelper::GetColor(const CustomisationItem& item) {
  // A text that starts with '#' but can't be parsed gives white without an error in the log.
  if (item.icon().starts_with('#')) return Color::Parse(item.icon()).value_or(Color::White());
  CustomLog::LogError(Format("not a color: {0}", item.ident()));
  return Color::White();
}

std::string CustomizationItemLocalizationHelper::GetLocalizedSlotName(CustomisationSlot slot) {
  using enum CustomisationSlot;
  // Built on the first call and then shared. The views point to literals, so they stay valid.
  static const std::map<CustomisationSlot, std::string_view> SlotLocalizationKeys{
      {SkinColor, "gui/window/customisation/color_skin/title"},
      {HairColor, "gui/window/customisation/color_hair/title"},
      {Hair, "gui/window/customisation/hair/title"},
      {Shave, "gui/window/customisation/beard/title"},
      {Gender, "gui/window/customisation/constitution/title"},
      {Head, "Head"},
      {Torso, "gui/window/customisation/costume/title"},
      {Hat, "gui/window/customisation/hat/title"},
      {Feet, "gui/window/customisation/shoes/title"},
      {Accessory, "gui/window/customisation/accessory/title"},
      {Glasses, "gui/window/customisation/glasses/title"},
      {Hands, "gui/window/customisation/gloves/title"},
      {Detail, "Detail"}};
  auto key = SlotLocalizationKeys.find(slot);
  // A slot without an entry shows its name in the message, so the gap is easy to spot on the
  // screen. A new slot needs an entry above.
  return key == SlotLocalizationKeys.end() ? "not found key " + NameOf(slot) : Localized(key->second);
}

}  // namespace customisation_gui
