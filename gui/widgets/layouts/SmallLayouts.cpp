/*
 * Sizes and places UI objects by simple arithmetic on their rectangles. Layouts that keep a list
 * first drop its null references and then compute from what is left. FitSizeGroup and
 * ThriftyHorizonalLayouter work only when called, whereas CentratedGrid repeats its placement in
 * each frame and GUIGrid draws its lines once at the start.
 */
#include "gui/widgets/layouts/SmallLayouts.h"

#include <algorithm>
#include <optional>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "gui/core/assets/GOUtils.h"
#include "libs/base/Numbers.h"
#include "libs/logging/CustomLog.h"

namespace gui {

void FitSizeGroup::Refresh(const Ref<Canvas>& canvas) {
  auto placeOf = [&](const RectTransform& rect) {
    Vector2 pivot =
        GOUtils::CalculateAnchoredPositionToRectTransform(rect.transform(), canvas->rectTransform());
    Vector2 min = pivot - rect.sizeDelta() * rect.pivot();
    return Rect::Between(min, min + rect.sizeDelta());
  };
  std::erase(_rects, nullptr);
  // Nested groups come first, because their new sizes count in the measurement below.
  for (const Ref<RectTransform>& member : _rects)
    if (Ref<FitSizeGroup> group = member->object().Get<FitSizeGroup>(); group && refreshInChilds)
      group->Refresh(canvas);

  std::optional<Vector2> corner;  // the lower right corner of the area that contains all members
  for (const Ref<RectTransform>& member : _rects) {
    if (!member->object().isActiveInHierarchy()) continue;
    Rect place = placeOf(*member);
    corner = corner ? Vector2{std::max(corner->x, place.xMax()), std::min(corner->y, place.y)}
                    : Vector2{place.xMax(), place.y};
  }
  if (!corner) return;
  Rect own = placeOf(rectTransform());
  // Measures from the own left edge to the rightmost member edge, and from the own top down to the
  // lowest one. A left edge at 10 and a member that ends at 210 give a width of 200.
  rectTransform().SetSizeDelta(
      {refreshWidth ? corner->x - own.x : own.width, refreshHeight ? own.yMax() - corner->y : own.height});
}

float ThriftyHorizonalLayouter::GetOrigin() const {
  return _alignment == Alignment::Left ? 0 : _alignment == Alignment::Right ? 1 : -0.5f;
}

void ThriftyHorizonalLayouter::Reposition() {
  std::erase(_elements, nullptr);
  auto count =
      size_t(std::ranges::count_if(_elements, [](const auto& one) { return one->object().isActive(); }));
  if (count == 0) return;
  float width = _elements[0]->sizeDelta().x, step = width + _spacing;
  // Three centred elements with width 20, pivot 0.5 and spacing 10 have a step of 30 and a total
  // width of 80. The first goes to 10 - 40 = -30, the others to 0 and 30.
  float first = width * _elements[0]->pivot().x + (step * float(count) - _spacing) * GetOrigin();
  for (size_t i = 0; i < count; ++i) _elements[i]->SetAnchoredPosition({first + step * float(i), 0});
}

void CentratedGrid::Init(const std::vector<Ref<SceneObject>>& items) {
  for (size_t i = 0; i < items.size(); ++i) {
    // With a `_maxPerRaw` of 4, items 0, 4, 8 and so on begin a new row. The maximum with 1
    // prevents a division by zero. A second call appends its rows below the existing ones.
    if (i % size_t(std::max(_maxPerRaw, 1)) == 0) {
      _raws.push_back(Copy(_rowTemplate, &object()));
      _raws.back()->object().SetActive(true);
    }
    items[i]->SetParent(&_raws.back()->object(), Keep::local);
  }
  UpdatePositions();
}

void CentratedGrid::UpdatePositions() {
  std::erase(_raws, nullptr);
  for (size_t i = 0; i < _raws.size(); ++i) {
    _raws[i]->SetSize({rectTransform().width(), _rawHeight});
    _raws[i]->SetAnchoredPosition({0, -_rawHeight * float(i)});
  }
  rectTransform().SetHeight(_rawHeight * float(_raws.size()));
}

void GUIGrid::Started() {
  if (!_line) return CustomLog::LogError("the line of a grid is missing");
  if (_line->object().parent() != &object())
    return CustomLog::LogError("the line of a grid must be its child");
  for (const Ref<SceneObject>& child : object().children())
    if (child != &_line->object()) child->Destroy();

  // Draws parallel lines, beginning at the upper left corner.
  auto draw = [this](float length, float cell, Vector2 way, Vector2 anchorMin, Vector2 anchorMax) {
    Vector2 half = Vector2{std::abs(way.x), std::abs(way.y)} * (_lineThickness / 2);
    // A height of 100 with cells of 25 gives five lines, because both edges get one. A cell size
    // of 0 or less draws none.
    for (int i = 0; cell > 0 && i <= ToInt32(length / cell); ++i) {
      Ref<RectTransform> line = Copy(_line, &object());
      line->SetAnchors(anchorMin, anchorMax);
      line->SetOffsets(way * (cell * float(i)) - half, way * (cell * float(i)) + half);
      line->object().SetActive(true);
    }
  };
  draw(rectTransform().height(), _cellSize.y, {0, -1}, {0, 1}, {1, 1});
  draw(rectTransform().width(), _cellSize.x, {1, 0}, {0, 0}, {0, 1});
}

void AutoHideInRuntime::Created() { object().SetActive(false); }

}  // namespace gui
