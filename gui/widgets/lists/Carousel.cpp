/*
 * Builds a list or grid from a data source, a cell factory and a presenter, and tracks which cell
 * shows which item. Begin creates the presenter. From then on the factory calls Shows for a cell
 * that gets an item, which connects the listeners once and fills the cell. ShowAnew either reloads
 * in place or rewinds to the top. ScrollTo only stores a goal, and GoToGoal pursues it through
 * repeated jumps once the view has a size and no rewind is running.
 */
#include "gui/widgets/lists/Carousel.h"

#include "engine/scene/Templates.h"
#include "libs/base/Errors.h"

namespace gui {
namespace {

// After a jump to an item, the rows that have become visible are measured. This may move the item, so that
// the list must jump again.
constexpr int MaxJumpsToAGoal = 3;

}  // namespace

AnyCarousel::AnyCarousel() = default;
AnyCarousel::~AnyCarousel() = default;

CarouselPresenter& AnyCarousel::presenter() const {
  if (!_presenter) throw InvalidOperationError("a Carousel is used before its Init");
  return *_presenter;
}

float AnyCarousel::ExpectedSize(const ScrollRectCarouselView& view) {
  Ref<SceneObject> cell = TheTemplates().Find(view.cell);
  if (!cell || !cell->transform().rect())
    throw InvalidOperationError("the \"cell\" of " + view.object().path() + " is no template: " + view.cell);
  Vector2 size = cell->transform().rect()->sizeDelta();
  return std::max(view.isHorizontal() ? size.x : size.y, 1.0f);
}

void AnyCarousel::Begin(const Ref<ScrollRectCarouselView>& view, std::shared_ptr<SimpleDataSource> source,
                        std::shared_ptr<IGridDataSource> grid) {
  // A second call of Init removes the listeners that were added with On.
  if (std::exchange(_presenter, nullptr)) _wirings.clear();
  // The cells went away with the old presenter. Wirings added before the first Init are kept,
  // because there was no presenter to replace.
  _wired.clear();
  _shown.clear();
  _isRewinding = false;
  // With no stored choices, the next ShowAnew rewinds even if its choices are the same as before.
  _what.reset();
  _view = view;
  _source = source;
  auto templateOf = [this, usual = view->cell](int index) {
    std::string own = TemplateOf(index);
    return own.empty() ? usual : own;
  };
  if (int columns = grid ? grid->columnsCount() : 0) {
    _presenter = std::make_unique<GridCarouselPresenter>(
        source,
        SimpleGridElementFactory::CreateMultiCell(
            {view->spacing, view->spacing}, view, grid,
            [=, this](BaseScrollElement& cell, int line, int column) {
              Shows(cell, line * columns + column);
            },
            [=](int line, int column) { return templateOf(line * columns + column); }, {},
            [=, this](BaseScrollElement&, int line, int column) { _shown.erase(line * columns + column); }));
  } else {
    _presenter = std::make_unique<ListCarouselPresenter>(
        source, SimpleScrollElementFactory::CreateMultiCell(
                    {}, templateOf, view, {this, &AnyCarousel::Shows},
                    [this](BaseScrollElement&, int index) { _shown.erase(index); }));
  }
  _presenter->Attach(view);
  view->onAfterLateUpdate.Add(this, &AnyCarousel::Scrolled);
}

// ---- cells

void AnyCarousel::Shows(BaseScrollElement& cell, int index) {
  // The entry must exist before the cell is wired and filled, because IndexOf looks here when the
  // cell raises an event.
  _shown[index] = &cell;
  // Cells are recycled and come here many times. Wiring one twice would call each handler twice
  // per event.
  if (std::ranges::find(_wired, &cell, &Ref<BaseScrollElement>::get) == _wired.end()) {
    _wired.push_back(&cell);
    for (const auto& wiring : _wirings) wiring(cell);
  }
  Fill(cell, index);
}

void AnyCarousel::AddWiring(std::function<void(BaseScrollElement&)> wiring) {
  for (const Ref<BaseScrollElement>& cell : _wired)
    if (cell) wiring(*cell);
  _wirings.push_back(std::move(wiring));
}

// After the items were replaced by fewer, a cell may still be entered under an old index. With 5
// items, a cell at index 7 gives -1.
int AnyCarousel::IndexOf(const BaseScrollElement& cell) const {
  for (const auto& [index, shown] : _shown)
    if (shown == &cell) return index < count() ? index : -1;
  return -1;
}

// ---- scrolling

void AnyCarousel::ShowAnew(std::vector<std::string> what) {
  bool isSame = _what == what;
  _what = std::move(what);
  if (isSame)
    Reload();
  else
    Rewind();
}

void AnyCarousel::Rewind() {
  _goal.reset();
  // If a rewind is already running, its completion will still call Rewound, so new data only needs
  // a reload.
  if (std::exchange(_isRewinding, true)) return presenter().ReloadData();
  presenter().Reset({this, &AnyCarousel::Rewound});
}

void AnyCarousel::Rewound() {
  _isRewinding = false;
  GoToGoal();
}

// A total size of 1000 and a minContentSize of 300 give 700. Content that is shorter than
// minContentSize gives 0.
float AnyCarousel::lastPosition() const {
  return std::max(_source->totalHolderSize() - _view->minContentSize(), 0.0f);
}

// If the list has become much shorter, it jumps to its new end instead of springing back there slowly.
void AnyCarousel::Reload() {
  presenter().ReloadData();
  if (_view && _view->scrollPosition() > lastPosition() + _view->windowSize() / 2)
    _presenter->SetScrollPosition(lastPosition(), {this, &AnyCarousel::GoToGoal});
}

void AnyCarousel::ScrollTo(int index, ScrollAlign align) {
  _goal = Goal{index, align, MaxJumpsToAGoal};
  if (!_isRewinding) GoToGoal();
}

// Continues a ScrollTo that was called while the list had no size, for example in a popup that wasn't shown
// yet.
void AnyCarousel::Scrolled() {
  if (_goal && _goal->waitsForView) GoToGoal();
}

void AnyCarousel::GoToGoal() {
  if (!_goal || !_view || _isRewinding) return;
  // Waiting for a size is checked before the tries are counted, so it uses up none of them.
  _goal->waitsForView = _view->minContentSize() <= 0;
  if (_goal->waitsForView) return;
  // Each finished jump calls this method again. The tries go from 3 to 0 in three jumps, and the
  // fourth call drops the goal.
  if (_goal->index < 0 || _goal->index >= count() || _goal->triesLeft-- == 0) return _goal.reset();
  float position = _presenter->GetElementPosition(_source->GetCarouselLineIndex(_goal->index), _goal->align);
  _presenter->SetScrollPosition(std::clamp(position, 0.0f, lastPosition()), {this, &AnyCarousel::GoToGoal});
}

}  // namespace gui
