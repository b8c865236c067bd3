/*
 * Draws single stats and keeps groups of them in order. A group is given its views once or
 * repeatedly through SetViews, then Show picks a view for each stat by the stat that the view was
 * set up with. Taps travel from a view's button through its onClick event to the group, which
 * opens the tooltip. SetMainStat has to follow Show, since showing a view clears its main-stat
 * mark.
 */
#include "gui/heroes/stats/CharacterStatView.h"

#include <algorithm>

#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"

namespace heroes_gui {

void CharacterStatView::Created() {
  _button->AddClickListener({this, [this] { onClick.Raise(*this); }});
}

// With isDiff, a value that isn't negative gets a plus sign: 5 becomes "+5", and 0 becomes "+0". A
// negative number brings its own sign.
void CharacterStatView::Show(int32_t value, bool isDiff) {
  SetVisible(true);
  ShowAsBaseStat(false);
  GUIConstants::LoadStatIcon(_icon, _stat);
  if (!isDiff) return UpdateValue(value);
  _text->SetColor(GUIConstants::settings().text_colors.positiveText);
  _text->SetText(TextValueFormatter::FormatNumerical(Format(value < 0 ? "{0}" : "+{0}", value)));
}

void CharacterStatView::UpdateValue(int32_t value) {
  _text->SetColor(GUIConstants::settings().text_colors.normalText);
  _text->SetText(TextValueFormatter::FormatNumerical(value));
}

void CharacterStatView::SetAsLast() { object().SetAsLastSibling(); }
void CharacterStatView::ShowAsBaseStat(bool active) { _canvasGroup->SetAlpha(active ? 1 : 0); }
void CharacterStatView::SetVisible(bool active) { object().SetActive(active); }

// ---- CharacterStatsGroupView

void CharacterStatsGroupView::SetViews(const std::vector<Ref<CharacterStatView>>& statViews) {
  // Unsubscribing from the old views first lets the same views be set again without a tap raising
  // the tooltip twice.
  for (const auto& view : _statViews) view->onClick.Remove(this, &CharacterStatsGroupView::ShowTooltip);
  _statViews = statViews;
  for (const auto& view : _statViews) view->onClick.Add(this, &CharacterStatsGroupView::ShowTooltip);
}

void CharacterStatsGroupView::Show(std::span<const CharacterStatData> data, bool isDiff) {
  // Views whose stat isn't in `data` stay hidden after this.
  for (const auto& view : _statViews) view->SetVisible(false);
  for (auto [stat, value] : data) {
    // Moving each view to the end of its siblings as it is shown leaves the shown ones in the
    // order of `data`. A stat without a view throws, and the stats before it are already on screen
    // by then.
    auto view = std::ranges::find(_statViews, stat, [](const auto& one) { return one->stat(); });
    if (view == _statViews.end()) throw ArgumentError(Format("No view for the stat {0}", stat), "data");
    (*view)->Show(value, isDiff);
    (*view)->SetAsLast();
  }
}

void CharacterStatsGroupView::SetMainStat(Stats stat) {
  // Stats::none clears the mark everywhere, even on a view whose own stat is none.
  for (const auto& view : _statViews) view->ShowAsBaseStat(stat != Stats::none && view->stat() == stat);
}

void CharacterStatsGroupView::ShowTooltip(CharacterStatView& view) {
  TooltipLibrary::ShowDescription(&view.object(), LocalizationUtils::GetStatTitleKey(view.stat()),
                                  Format(GUIConstants::STAT_SPRITE_PATH, view.stat()),
                                  LocalizationUtils::GetStatDescriptionKey(view.stat()));
}

// ---- CharacterCardStatView

void CharacterCardStatView::Init(Stats stat, int32_t value, bool isMain, bool useInPool) {
  GUIConstants::LoadStatIcon(_statIcon, stat, {.isPool = useInPool});
  _statValue->SetText(TextValueFormatter::FormatNumerical(value));
  _mainStatStatusIcon->SetActive(isMain);
}

}  // namespace heroes_gui
