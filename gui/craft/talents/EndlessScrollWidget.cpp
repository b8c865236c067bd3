/*
 * Runs an endless strip with a fixed set of icon views that are reused as it moves. Places are
 * whole numbers that may lie outside the ring: SubtypeAt maps them into it, and position() derives
 * the middle place from the content's offset. Taps and arrows set a goal at once, a drag gets one
 * when the strip has become slow, and LateFrame moves towards the goal until Approach raises
 * onScrollFinished. The ring must not be empty, since SubtypeAt divides by its size.
 */
#include "gui/craft/talents/EndlessScrollWidget.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/Templates.h"
#include "engine/ui/Image.h"
#include "engine/ui/controls/Controls.h"
#include "game/data/craft/BlueprintConstants.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "libs/base/Clock.h"

namespace craft_gui {

std::vector<std::string> SubtypesScrollHelper::GetData(const std::string& selectedType) {
  std::vector<std::string> ring;
  for (const auto& [tab, subtypes] : BlueprintConstants::Subtype())
    if (tab != BlueprintConstants::AllItems) ring.insert(ring.end(), subtypes.begin(), subtypes.end());
  // With c selected, a b c d becomes c d a b. An unknown type leaves the order as it is.
  std::ranges::rotate(ring, std::ranges::find(ring, selectedType));
  return ring;
}

void BlueprintSubtypeView::Created() {
  _clickButton->onClick.Add(this, [this] { onClick.Raise(*this); });
}

void BlueprintSubtypeView::Init(const std::string& subtype) {
  // PlaceViews calls this for all views, so an unchanged subtype must not load its icon again.
  if (std::exchange(_subtype, subtype) == subtype) return;
  object().SetName(subtype);
  GUIConstants::LoadFilterIcon(_image, subtype);
}

void BlueprintSubtypeView::SetIsSelected(bool selected) {
  const Settings& look = selected ? _selectedSettings : _normalSettings;
  _image->SetAlpha(look.alpha);
  _image->rectTransform().SetSize({look.iconSize, look.iconSize});
}

// ---- EndlessScrollWidget

void EndlessScrollWidget::Created() {
  _scrollRect->onBeginDrag.Add(this, &EndlessScrollWidget::OnBeginDrag);
  _leftButton->AddClickListener(this, [this] { ScrollBy(-1, false); });
  _rightButton->AddClickListener(this, [this] { ScrollBy(1, false); });
}

void EndlessScrollWidget::Init(std::vector<std::string> ring, float interval, float baseScrollSpeed) {
  _ring = std::move(ring);
  _baseScrollSpeed = baseScrollSpeed;
  _pitch = TheTemplates().Find(_template)->transform().rect()->sizeDelta().x + interval;
  // For example, a viewport of 600 and a pitch of 136 give 5 + 3 = 8 views. _firstPlace is then
  // -4, so that _items[4] shows place 0 in the middle.
  int count = int(std::ceil(_scrollRect->viewport()->width() / _pitch)) + additionalItems;
  for (int i = 0; i < count; ++i) {
    _items.push_back(TheTemplates().Copy<BlueprintSubtypeView>(_template, &_scrollRect->content()->object()));
    _items.back()->onClick.Add(this, &EndlessScrollWidget::OnClickSubtype);
  }
  _firstPlace = -(count / 2);
  PlaceViews();
}

float EndlessScrollWidget::position() const {
  // The content moves left as the place grows: with place 0 in the middle view and a pitch of 136,
  // an offset of -68 gives 0.5.
  return float(_firstPlace + int(_items.size()) / 2) - _scrollRect->content()->anchoredPosition().x / _pitch;
}

int EndlessScrollWidget::selectedPlace() const { return int(std::lround(position())); }

const std::string& EndlessScrollWidget::SubtypeAt(int place) const {
  int count = int(_ring.size());
  // The remainder of a negative number is negative in C++, hence the added count: in a ring of 5,
  // place -1 becomes 4, the last subtype.
  return _ring[size_t((place % count + count) % count)];
}

// Makes the strip endless: moves icons that are out of view to the other end, and scrolls back as far.
void EndlessScrollWidget::Wrap() {
  int count = int(_items.size()), steps = selectedPlace() - (_firstPlace + count / 2);
  if (steps == 0) return;
  // For steps = -1 and 8 views, the rotation begins at index 7, so the last view becomes the
  // first.
  std::ranges::rotate(_items, _items.begin() + (steps % count + count) % count);
  _firstPlace += steps;
  // This offsets the change of _firstPlace, so position() stays the same and the player sees no
  // jump.
  _scrollRect->ShiftContent({float(steps) * _pitch, 0});
  PlaceViews();
}

void EndlessScrollWidget::PlaceViews() {
  int middle = int(_items.size()) / 2;
  for (int i = 0; const Ref<BlueprintSubtypeView>& view : _items) {
    view->Init(SubtypeAt(_firstPlace + i));
    view->SetIsSelected(i == middle);
    view->rectTransform().SetAnchoredPosition({float(i++ - middle) * _pitch, 0});
  }
}

// ---- movement

void EndlessScrollWidget::OnBeginDrag() {
  // The finger takes over from a movement that a tap or MoveSilence began.
  _goal.reset();
  _silence = false;
  // Keeps the first start if the strip is already moving, because onScrollFinished compares the
  // end with the place where the strip last rested.
  if (!std::exchange(_inScrolling, true)) _startPlace = selectedPlace();
  onScrollStarted.Raise();
}

void EndlessScrollWidget::OnClickSubtype(BlueprintSubtypeView& view) {
  auto index = std::ranges::find(_items, &view, &Ref<BlueprintSubtypeView>::get) - _items.begin();
  if (int places = _firstPlace + int(index) - selectedPlace()) ScrollBy(places, false);
}

void EndlessScrollWidget::ScrollBy(int places, bool silence) {
  _scrollRect->StopMovement();
  // The speed grows with the distance, so far icons take about as long as near ones: 3 places at
  // 700 give 2100 per second.
  _goal = Goal{selectedPlace() + places, _baseScrollSpeed * float(std::abs(places))};
  _silence = silence;
  if (!std::exchange(_inScrolling, true)) _startPlace = selectedPlace();
  onScrollStarted.Raise();
}

void EndlessScrollWidget::LateFrame() {
  if (_items.empty()) return;
  Wrap();
  // The wheel of a mouse moves the strip without calling OnBeginDrag.
  if (!_inScrolling && std::abs(position() - float(selectedPlace())) > 0.01f) OnBeginDrag();
  if (!_inScrolling) return;
  float velocity = _scrollRect->velocity().x;
  if (!_goal && !_scrollRect->isDragged() && std::abs(velocity) <= _minSpeed) {
    // Lets the slow strip move on to the next icon or, if it has stopped, to the nearest one.
    float at = position();
    // A positive velocity moves the content right, towards lower places: from 2.6 the goal is 2,
    // with a negative velocity it is 3.
    _goal = Goal{int(velocity > 0   ? std::floor(at)
                     : velocity < 0 ? std::ceil(at)
                                    : std::round(at)),
                 _minSpeed};
    _scrollRect->StopMovement();
  }
  onScrollingProcess.Raise();
  if (_goal) Approach();
}

void EndlessScrollWidget::Approach() {
  float way = (position() - float(_goal->place)) * _pitch;
  // Moves at the goal's speed until the goal is the selected place, then at _minSpeed. The lower
  // limit of 1 keeps the strip moving even if a speed is 0.
  float reach = std::max(selectedPlace() == _goal->place ? _minSpeed : _goal->speed, 1.0f) *
                TheClock().unscaledDeltaTime();
  _scrollRect->ShiftContent({std::clamp(way, -reach, reach), 0});
  Wrap();
  if (std::abs(way) > reach) return;
  // The state is reset before the event, so that a handler can start the next movement.
  _goal.reset();
  _inScrolling = false;
  onScrollFinished.Raise(selectedPlace() < _startPlace, _silence);
}

}  // namespace craft_gui
