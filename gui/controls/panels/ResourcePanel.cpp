/*
 * Fills a panel with an icon, a name and a value, and fits its size to them. The methods that set
 * everything load the icon, then the name if the panel has one, and then the value, which passes
 * through FormatNumerical except for timers. Most end in UpdateSize; after SetTimer,
 * SetBaseProperty or SetPropertyValue the caller has to do that if the size matters. The tooltip
 * reads fields that come from the template or from SetStatProperty.
 */
#include "gui/controls/panels/ResourcePanel.h"

#include "core/commands/time/TimeUtils.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Controls.h"
#include "game/data/PriceContainer.h"
#include "gui/controls/GUIConstants.h"
#include "gui/localisation/TextFitting.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"

namespace gui {

void ResourcePanel::Created() {
  if (_tooltipButton) _tooltipButton->onClick.Add(this, &ResourcePanel::ShowTooltip);
}

void ResourcePanel::SetResource(const std::string& ident, std::string_view value, bool isPool) {
  LoadIcon(ident, _useSmallIcons, isPool);
  // The check spares the lookup of a text that a panel without a name couldn't show.
  if (_propertyName) SetPropertyName(Localized(LocalizationUtils::GetResourceNameKey(ident)));
  SetPropertyValueDirect(value);
}

void ResourcePanel::SetReward(const PriceContainer& price, bool isPool) {
  if (price.type == RewardType::resource) SetResource(price.item, std::to_string(price.count), isPool);
}

void ResourcePanel::SetStatProperty(const std::string& iconName, std::string name, std::string_view value) {
  GUIConstants::LoadStatIcon(_icon, iconName);
  _tooltipSprite = Format(GUIConstants::STAT_SPRITE_PATH, iconName);
  _tooltipTitle = LocalizationUtils::GetStatTitleKey(iconName);
  _tooltipString = LocalizationUtils::GetStatDescriptionKey(iconName);
  SetPropertyName(std::move(name));
  SetPropertyValueDirect(value);
}

void ResourcePanel::SetProperty(std::string_view id, const std::string& spriteID, std::string_view value,
                                bool useSmallIcon, bool isPool) {
  // In a list the panel's own setting overrides the argument: SetPrestige passes false, yet a row
  // with _useSmallIcons on gets the small icon.
  LoadIcon(spriteID, isPool ? _useSmallIcons : useSmallIcon, isPool);
  SetBaseProperty(id, value);
  UpdateSize();
}

void ResourcePanel::SetTimer(double duration, bool isPool) {
  LoadIcon("time", isPool, false);
  SetBaseProperty("time", "");
  // Written directly, over the empty value from the line above, so that the time string isn't
  // formatted as a number.
  _propertyValue->SetText(TimeUtils::ToTimeString(duration, false));
}

void ResourcePanel::SetBaseProperty(std::string_view name, std::string_view value) {
  if (_propertyName) SetPropertyName(Localized(Format(GeneralLocName, name)));
  SetPropertyValue(value);
}

void ResourcePanel::SetPropertyValue(std::string_view value) {
  _propertyValue->SetText(TextValueFormatter::FormatNumerical(value));
}

void ResourcePanel::SetPropertyValueDirect(std::string_view value) {
  SetPropertyValue(value);
  UpdateSize();
}

void ResourcePanel::SetPropertyName(std::string name) {
  if (_propertyName) _propertyName->SetText(std::move(name));
}

void ResourcePanel::SetPropertyIcon(const std::string& fullPath) {
  GOUtils::LoadAddressableIcon(_icon, fullPath);
}

void ResourcePanel::LoadIcon(const std::string& name, bool useSmallIcon, bool isPool) {
  // The bool is cast to the enum, so false and true pick the sizes with the values 0 and 1.
  // Reordering IconSize would change the icons.
  GUIConstants::LoadResourceSprite(_icon, name, IconSize(useSmallIcon), {.isPool = isPool});
}

void ResourcePanel::UpdateSize() {
  // Comes before the rebuild, so that the layout works with the fitted text.
  if (_textFitContainer) _textFitContainer->UpdateTextFit();
  RebuildLayout(object());
}

void ResourcePanel::UpdateInfoSize() {
  if (!_infoRect) return;
  // The wider text counts, as name and value share the icon's side. With a value of 60, a name of
  // 90 and an icon of 40, the width is 90 + 40 + 20 = 150.
  float texts = std::max(_numeric ? _numeric->width() : _propertyValue->preferredWidth(),
                         _propertyName ? _propertyName->preferredWidth() : 0);
  _infoRect->SetWidth(texts + _icon->rectTransform().width() + 20);
  _infoRect->SetAnchoredPosition({});
}

void ResourcePanel::ShowTooltip() {
  // The button needs no check, since this runs only as its click handler.
  TooltipLibrary::ShowDescription(&_tooltipButton->object(), _tooltipTitle, _tooltipSprite, _tooltipString);
}

void ResourceChangePanel::SetFromText(std::string text) { _from->SetText(std::move(text)); }

void ResourceChangePanel::SetTxtActive(bool isActive) { _from->object().SetActive(isActive); }

}  // namespace gui
