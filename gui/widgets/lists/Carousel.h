#pragma once

#include "gui/widgets/lists/CarouselPresenter.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"
#include "libs/base/Text.h"

namespace gui {

// The common part of all Carousels, whatever their items are.
class AnyCarousel : public Tracked {
 public:
  using ScrollAlign = CarouselPresenter::ScrollAlign;

  // Scrolls to an item; may be called right after Show. An index without an item does nothing.
  void ScrollTo(int index, ScrollAlign align = ScrollAlign::Top);
  // Gives access to functions that are rarely needed.
  CarouselPresenter& presenter() const;

 protected:
  AnyCarousel();
  ~AnyCarousel();

  // The size of a cell before it has measured itself: that of the cell's template.
  static float ExpectedSize(const ScrollRectCarouselView& view);
  // If the source is that of a grid, `grid` is the same object.
  void Begin(const Ref<ScrollRectCarouselView>& view, std::shared_ptr<SimpleDataSource> source,
             std::shared_ptr<IGridDataSource> grid);
  // Begins at the top when `what` differs from the last time, else the list stays where it is.
  void ShowAnew(std::vector<std::string> what);
  void AddWiring(std::function<void(BaseScrollElement&)> wiring);
  int IndexOf(const BaseScrollElement& cell) const;  // -1 while the cell shows nothing

  virtual int count() const = 0;
  virtual std::string TemplateOf(int index) const = 0;  // empty: that of the view
  virtual void Fill(BaseScrollElement& cell, int index) = 0;

  std::map<int, Ref<BaseScrollElement>> _shown;  // by their items

 private:
  void Rewind();
  void Reload();

  struct Goal {
    int index;
    ScrollAlign align;
    int triesLeft;
    bool waitsForView = false;
  };

  void Shows(BaseScrollElement& cell, int index);
  void Rewound();
  void Scrolled();
  void GoToGoal();
  float lastPosition() const;

  Ref<ScrollRectCarouselView> _view;
  std::shared_ptr<SimpleDataSource> _source;
  std::unique_ptr<CarouselPresenter> _presenter;
  std::vector<std::function<void(BaseScrollElement&)>> _wirings;
  std::vector<Ref<BaseScrollElement>> _wired;
  std::optional<std::vector<std::string>> _what;
  std::optional<Goal> _goal;
  bool _isRewinding = false;
};

// A list, a strip or a grid: it is given items, and makes cells for those in sight. The template says which
// of the three it is, and which cell it has. It is a member of a presenter or a view; docs/lists.md shows it.
template <class Item, class Cell = BaseScrollElement>
class Carousel final : public AnyCarousel {
 public:
  // Without `fill`, a cell gets its item by SetModel.
  void Init(const Ref<ScrollRectCarouselView>& view) {
    Init(view, [](Cell& cell, const Item& item) { cell.SetModel(item); });
  }
  void Init(const Ref<ScrollRectCarouselView>& view, Delegate<Cell&, const Item&> fill) {
    _fill = std::move(fill);
    std::shared_ptr<GridDataSource<Item>> grid;
    if (view->columns > 1)
      _items = grid =
          std::make_shared<GridDataSource<Item>>(ExpectedSize(*view) + view->spacing, view->columns);
    else
      _items = std::make_shared<ListDataSource<Item>>(
          std::make_unique<CarouselDynamicSizeElementsHolder>(ExpectedSize(*view), 0, view->spacing));
    Begin(view, _items, grid);
  }
  // For cells of several kinds: the path of an item's template. Empty means that of the view.
  std::function<std::string(const Item&)> templateOf;

  // Listens to this event of every cell that has it. The handler gets the item that the cell shows then.
  template <class Of>
  void On(Event<> Of::* event, Delegate<const Item&> handler) {
    AddWiring([this, event, handler](BaseScrollElement& cell) {
      auto tell = [this, &cell, handler] {
        if (int index = IndexOf(cell); index >= 0) handler(Item(_items->GetData(index)));
      };
      if (auto* has = dynamic_cast<Of*>(&cell)) (has->*event).Add(this, tell);
    });
  }

  // Beside the items, say what the list shows: a tab, an order, a person. If that differs from last time the
  // list begins at its top. Otherwise the items have only changed, and it stays where it stands.
  //
  //   _goods.Show(GoodsOf(_tab), _tab, _order);
  template <class... What>
  void Show(std::vector<Item> items, const What&... what) {
    source().ReplaceData(std::move(items));
    ShowAnew({Format("{0}", what)...});
  }
  // Fills the cells in sight again, each with the item that it has.
  void Refill() {
    for (const auto& [index, cell] : std::map(_shown))
      if (cell && IndexOf(*cell) == index) Fill(*cell, index);
  }

  const std::vector<Item>& items() const { return source().data(); }
  // The index of the first item that fits; -1 when none does.
  template <class Fits>
  int Find(Fits fits) const {
    auto found = std::ranges::find_if(items(), fits);
    return found == items().end() ? -1 : int(found - items().begin());
  }
  // None while the cell is out of sight.
  Ref<Cell> CellOf(int index) const {
    auto found = _shown.find(index);
    return found == _shown.end() ? Ref<Cell>() : found->second.template As<Cell>();
  }

 private:
  ItemsDataSource<Item>& source() const {
    presenter();  // raises an error before Init
    return *_items;
  }
  int count() const override { return source().GetDataCount(); }
  std::string TemplateOf(int index) const override {
    return templateOf ? templateOf(_items->GetData(index)) : "";
  }
  void Fill(BaseScrollElement& cell, int index) override {
    // A copy of the item, because `_fill` may change the items.
    _fill(*Ref(&cell).template As<Cell>(), Item(_items->GetData(index)));
  }

  std::shared_ptr<ItemsDataSource<Item>> _items;
  Delegate<Cell&, const Item&> _fill;
};

}  // namespace gui
