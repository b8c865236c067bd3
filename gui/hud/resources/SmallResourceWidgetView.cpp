/*
 * Puts the amount, icon, progress and locked look of one resource on the screen. The setters are
 * independent of one another and can be called in any order.
 */
#include "gui/hud/resources/SmallResourceWidgetView.h"

#include "core/utils/StringExtensions.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/GUIConstants.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/Grayscaler.h"

namespace gui {

void SmallResourceWidgetView::SetValue(int64_t value) {
  // The limit itself is still written in full: 10000 stays as it is, and 10001 is the first value
  // to be shortened. Without the short format, every value is written in full.
  if (!_useShortFormat || value <= 10000) return _quantity->SetText(std::to_string(value));
  NumberStyle style{.shortValue = true, .superShort = true, .adaptiveFraction = true};
  _quantity->SetText(
      WrapWithPercentSizeTag(TextValueFormatter::FormatNumerical(value, style), _shortFormatSizePercents));
}

void SmallResourceWidgetView::SetValueColor(const Color& color) { _quantity->SetColor(color); }

void SmallResourceWidgetView::SetIcon(ResourceType type) {
  GUIConstants::LoadResourceSprite(_icon, type, IconSize::small, {.isPool = true});
}

void SmallResourceWidgetView::SetIcon(const std::string& resourceName) {
  GUIConstants::LoadResourceSprite(_icon, resourceName, IconSize::small);
}

void SmallResourceWidgetView::SetIcon(const Ref<Sprite>& sprite) { GOUtils::SetIcon(_icon, sprite); }

// Views without a bar ignore this call and SetProgress, so callers needn't check for one.
void SmallResourceWidgetView::SetProgressVisible(bool isVisible) {
  if (_optionalProgressBar) _optionalProgressBar->object().SetActive(isVisible);
}

void SmallResourceWidgetView::SetProgress(float progress) {
  if (_optionalProgressBar) _optionalProgressBar->SetProgress(progress);
}

void SmallResourceWidgetView::Lock() {
  _icon->SetAlpha(0.5f);
  _lockIcon->SetActive(true);
  Ref<Grayscaler> grayscaler = _icon->object().GetOrAdd<Grayscaler>();
  // The icon may already carry a Grayscaler with settings of its own. Only an empty one is set up
  // here, so existing settings are kept.
  if (grayscaler->hasEmptySettings()) grayscaler->GrabOwner();
  grayscaler->SetGrayscaleMode(true, true);
}

}  // namespace gui
