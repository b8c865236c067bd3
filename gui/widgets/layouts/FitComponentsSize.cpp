/*
 * Computes sizes and positions for rows and columns on demand, from what their elements measure at
 * that moment. A row keeps its total width in `_xSize`; the classes that adapt to a row read it,
 * so they update the row first. FitComponentsSizeLayout sets the font sizes before it updates its
 * row, because the text widths depend on them.
 */
#include "gui/widgets/layouts/FitComponentsSize.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "gui/controls/GUIConstants.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

// Looks at the direct parent only; an inactive object further up doesn't count.
bool IsOff(const RectTransform& rect) {
  Ref<SceneObject> parent = rect.object().parent();
  return !rect.object().isActive() || (parent && !parent->isActive());
}

}  // namespace

void FitComponentsSize::UpdateSize() {
  float sum = 0;
  bool endsSkipped = false;
  for (const SizeElement& element : elements) {
    const Ref<RectTransform>& rect = element.rectTransform;
    if (rect) endsSkipped = useActiveCondition && IsOff(*rect);
    if (rect && endsSkipped) continue;
    float size = !rect ? 0 : element.text ? element.text->preferredWidth() : rect->sizeDelta().x;
    if (size < float(element.minSize))
      size = float(element.minSize);
    else if (element.maxSize > 0)
      size = std::min(size, float(element.maxSize));
    if (rect) {
      rect->SetAnchoredPosition(
          {_orientation == Orientation::LeftToRight ? sum : -sum, rect->anchoredPosition().y});
      rect->SetSizeDelta({size, rect->sizeDelta().y});
    }
    sum += size + (&element == &elements.back() ? 0 : spacing);
  }
  // Each placed element except the list's last adds spacing after itself, so a skipped end leaves
  // one too many. Widths of 50 and 30 with spacing 10 and a third, inactive element add up to 100,
  // and the row becomes 90 wide. If all elements are skipped, the maximum prevents a negative
  // width.
  _xSize = std::max(sum - (endsSkipped ? spacing : 0), 0.0f);
  rectTransform().SetSizeDelta({_xSize, rectTransform().sizeDelta().y});
}

void FitComponentsSizeY::UpdateSize() {
  float next = 0, height = 0;
  for (const Ref<RectTransform>& rect : elements) {
    if (!rect || (useActiveCondition && IsOff(*rect))) continue;
    rect->SetAnchoredPosition({rect->anchoredPosition().x, -next});
    // `height` leaves out the spacing after the last element, which only `next` contains. Heights
    // of 40 and 60 with spacing 10 give the positions 0 and -50 and a height of 110.
    height = next + rect->height();
    next = height + spacing;
  }
  rectTransform().SetHeight(height);
}

void FitGroupSize::Refresh() {
  float widest = 0;
  for (const Ref<FitComponentsSize>& row : elements) {
    if (!row) continue;
    row->UpdateSize();
    widest = std::max(widest, row->xSize());
  }
  rectTransform().SetSizeDelta({widest, rectTransform().sizeDelta().y});
}

void FitComponentSizeToLayoutElement::Refresh() {
  _fitComponentsSize->UpdateSize();
  _layoutElement->SetMinWidth(_fitComponentsSize->xSize());
}

// Keeps the order of the list, so objects whose size others depend on must come first. The check
// against `this` prevents endless recursion if the list contains the container's own object.
void OrderedRefreshablesContainer::Refresh() {
  for (const Ref<SceneObject>& element : _elements)
    for (const Ref<IRefreshable>& container : element->GetAll<IRefreshable>())
      if (container != this) container->Refresh();
}

void FitComponentsSizeLayout::Bind(std::function<int()> getCondition) {
  if (layoutName.empty()) return CustomLog::LogError("No layout name provided");
  if (!_table) _table = GUIConstants::GetLayoutForFitComponentsTable(layoutName);
  _getCondition = std::move(getCondition);
}

void FitComponentsSizeLayout::Refresh(bool withFontSize) {
  if (!_getCondition) return;
  int condition = _getCondition();
  const FitComponentsLayoutTable::Row* row = _table ? _table->GetRow(condition) : nullptr;
  if (!row) return CustomLog::LogError(Format("No raw provided for condition {0}", condition));
  for (const LayoutBinding& binding : _layoutBindings) {
    const Ref<Text>& text = _fitComponentsSize->elements.at(size_t(binding.indexInFit)).text;
    if (!text || !withFontSize) continue;
    auto found =
        std::ranges::find(row->values, binding.tableColumn, &FitComponentsLayoutTable::ColumnValue::column);
    auto size = float(found == row->values.end() ? 1 : found->value);
    text->SetFontSize(size);
    text->SetMaxFontSize(size);  // for labels that choose their own font size
  }
  _fitComponentsSize->UpdateSize();
}

void FitComponentsSizeLayout::SetMinimumSizeSettings(float minimumSize, float currentSize) {
  std::vector<FitComponentsSize::SizeElement>& elements = _fitComponentsSize->elements;
  for (size_t i = 0; i < elements.size(); ++i) {
    bool isMargin = i == 0 || i + 1 == elements.size();
    // Each margin gets half of the difference: 20 for a change from 160 to 200. This is added to
    // the present minimum, so repeated calls add up, and it takes effect with the next UpdateSize.
    elements[i].minSize = isMargin ? elements[i].minSize + ToInt32(minimumSize - currentSize) / 2 : 0;
  }
}

}  // namespace gui
