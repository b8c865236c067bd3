/*
 * Draws one amount in the top bar: an icon, a number, and optionally a limit with a progress bar
 * and a plus button. One of the two init methods has to run before the first value is set, because
 * storing a value and building its text both depend on whether the limit is shown. After that,
 * each new value passes through Store, and UpdateFontSizeAndColor then fits the text. Taps on the
 * body and the plus button go out as events, while the optional tooltip button is handled here.
 */
#include "gui/hud/topbar/ResourceWidgetView.h"

#include "core/utils/StringExtensions.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Controls.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/animation/GUIAnimationSetter.h"
#include "gui/widgets/graphics/SlicedFilledImage.h"
#include "gui/widgets/tooltips/Tooltip.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"

namespace gui {

void ResourceWidgetView::Created() {
  _addButton->AddClickListener(this, onClickAddButton);
  _objectButton->onClick.Add(this, &ResourceWidgetView::OnBodyClick);
  if (_tooltipButton) _tooltipButton->onClick.Add(this, &ResourceWidgetView::ShowTooltip);
}

void ResourceWidgetView::Init(ResourceType resourceType, bool showLimit, bool addButton) {
  _resourceType = resourceType;
  _isShowingLimit = showLimit;
  GUIConstants::LoadResourceSprite(_resourceIcon, resourceType, IconSize::small);
  _progress->object().SetActive(showLimit);
  _progress->SetSprite(GUIConstants::settings().resourcesProgressBarColorData.GetByResource(resourceType));
  SetShowAdd(addButton);
}

void ResourceWidgetView::InitAsMiscType(MiscType miscType) {
  _miscType = miscType;
  GUIConstants::LoadResourceSprite(_resourceIcon, miscType, IconSize::small);
  _progress->object().SetActive(false);
  SetShowAdd(false);
}

void ResourceWidgetView::SetValue(int64_t value, int64_t limit) {
  Store(value, limit);
  // Stops a running count first, so that it can't write over the number set here.
  _animChangeText->Cancel();
  _resourceValue->SetText(
      TextValueFormatter::FormatNumerical(Format(pattern(), value), {.shortValue = true}));
  UpdateFontSizeAndColor();
}

void ResourceWidgetView::UpdateValue(int64_t value, int64_t limit, int64_t addValue) {
  // The old number has to be read before Store replaces it, as the count starts from there.
  int64_t from = _value;
  Store(value, limit);
  // The size is worked out from the text on screen, which the count changes, so
  // UpdateFontSizeAndColor is also handed over as a callback.
  _animChangeText->InitNumberScroll(from, value, pattern(), true,
                                    {this, &ResourceWidgetView::UpdateFontSizeAndColor});
  if (addValue > 0 || _resourceType == ResourceType::energy) _animChangeResource->Init();
  UpdateFontSizeAndColor();
}

void ResourceWidgetView::Store(int64_t value, int64_t limit) {
  _value = value;
  _limit = limit;
  // 12 of 20 fills the bar to 0.6. A limit of 0 gives an empty bar instead of a division by zero.
  if (_isShowingLimit) _progress->SetFillAmount(limit == 0 ? 0 : float(value) / float(limit));
}

std::string ResourceWidgetView::pattern() const {
  // Only the limit is filled in here, so 20 gives "{0}/20". The callers put the amount into {0},
  // and the count in UpdateValue needs it open.
  return _isShowingLimit ? "{0}/" + std::to_string(_limit) : "{0}";
}

void ResourceWidgetView::UpdateFontSizeAndColor() {
  // Without the plus button the length counts as 0, so a text of any length gets the normal size
  // of 42. With it, "12/200" has 6 characters and gets 36, and "120/200" has 7 and gets 30.
  size_t length = _isPlusActive ? Utf16Length(_resourceValue->text()) : 0;
  float size = length > 6 ? 30 : length == 6 ? 36 : NormalFontSize;
  _resourceValue->SetFontSize(size);
  _resourceValue->SetMaxFontSize(size);  // a text that doesn't fit becomes smaller than this
  // While the warning plays, the colour is left to it. The size has been set by then.
  if (_animWarning->isPlaying()) return;
  _resourceValue->SetColor(_miscType && _value == 0 ? GUIConstants::settings().resourceIcons.NoEnoughColor
                                                    : _textColor);
}

void ResourceWidgetView::SetShowAdd(bool isActive) {
  // Has to be set before UpdateFontSizeAndColor runs, which reads it to choose a size for the
  // narrower text.
  _isPlusActive = isActive;
  _addButton->object().SetActive(isActive);
  _resourceValue->rectTransform().SetWidth(isActive ? TextWithPlusWidth : TextWidth);
  UpdateFontSizeAndColor();
}

void ResourceWidgetView::SetBorder(bool isShown) {
  if (_line) _line->SetActive(isShown);
}

void ResourceWidgetView::ShowNotEnoughAnimation() {
  _animWarning->Cancel();
  // UpdateFontSizeAndColor leaves the colour alone during a warning, so the normal one is put back
  // here before the restart.
  _resourceValue->SetColor(_textColor);
  _animWarning->Init();
}

void ResourceWidgetView::ShowTooltip() {
  // With a misc type, _resourceType still has its default, so the texts below wouldn't fit.
  if (_miscType) return TooltipLibrary::ShowBoosterTooltip(&object(), *_miscType);
  std::string title = Localized(LocalizationUtils::GetResourceNameKey(_resourceType));
  bool isMoney = _resourceType == ResourceType::soft || _resourceType == ResourceType::hard;
  // The widget shortens its number, so for big amounts of these two the title gives it without
  // shortValue.
  if (isMoney && TextValueFormatter::IsBigValue(_value))
    title += ": " + TextValueFormatter::FormatNumerical(_value);
  std::string description = Localized(LocalizationUtils::GetResourceDescriptionKey(_resourceType));
  Tooltip::ShowTooltip(
      &object(),
      {TooltipTextIconData(title, GUIConstants::LoadResourceSprite.Address(_resourceType, IconSize::small)),
       TooltipTextData(WrapWithColorTag(description, "#B8A39D"))});
}

}  // namespace gui
