#pragma once

#include "gui/widgets/lists/CarouselPresenter.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"
#include "libs/base/Text.h"

namespace gui {

// The part of Carousel that doesn't depend on the type of the items.
class AnyCarousel : public Tracked {
 public:
  using ScrollAlign = CarouselPresenter::ScrollAlign;

  // Scrolls to an item. This may be called right after Show. Does nothing if there is no item with this
  // index.
  void ScrollTo(int index, ScrollAlign align = ScrollAlign::Top);
  // For functions that a Carousel doesn't offer.
  CarouselPresenter& presenter() const;

 protected:
  AnyCarousel();
  ~AnyCarousel();

  // The size of a cell in its template, which rows are assumed to have until they are measured.
  static float ExpectedSize(const ScrollRectCarouselView& view);
  // For a grid, `source` and `grid` must be the same object. For a list, `grid` is null.
  void Begin(const Ref<ScrollRectCarouselView>& view, std::shared_ptr<SimpleDataSource> source,
             std::shared_ptr<IGridDataSource> grid);
  // Shows the changed items. If a choice in `what` (a tab, a sort order) is new, the list goes to the top.
  void ShowAnew(std::vector<std::string> what);
  void AddWiring(std::function<void(BaseScrollElement&)> wiring);
  int IndexOf(const BaseScrollElement& cell) const;  // -1 if the cell shows no item

  virtual int count() const = 0;
  // The path of the template for the item's cell, or empty for the view's setting `cell`.
  virtual std::string TemplateOf(int index) const = 0;
  virtual void Fill(BaseScrollElement& cell, int index) = 0;

  std::map<int, Ref<BaseScrollElement>> _shown;  // by the index of the item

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

// Shows items as a list or a grid, with cells only for the visible items. The settings of the
// ScrollRectCarouselView define the template of the cells and the number of columns. docs/lists.md explains
// how to use a Carousel.
template <class Item, class Cell = BaseScrollElement>
class Carousel final : public AnyCarousel {
 public:
  // Without `fill`, the item is passed to the cell's SetModel.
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
  // For lists with different cells: the template's path for an item, or empty for the view's setting `cell`.
  std::function<std::string(const Item&)> templateOf;

  // Listens to an event of all cells of the class `Of`. When a cell raises the event, `handler` gets the item
  // that this cell shows.
  template <class Of>
  void On(Event<> Of::* event, Delegate<const Item&> handler) {
    AddWiring([this, event, handler](BaseScrollElement& cell) {
      auto tell = [this, &cell, handler] {
        if (int index = IndexOf(cell); index >= 0) handler(Item(_items->GetData(index)));
      };
      if (auto* has = dynamic_cast<Of*>(&cell)) (has->*event).Add(this, tell);
    });
  }

  // Shows these items. `what` are the player's choices, such as a tab and a sort order. If one has changed
  // since the previous call, the list goes back to its beginning. Otherwise it doesn't scroll, unless it has
  // become much shorter.
  //
  //   _goods.Show(GoodsOf(_tab), _tab, _order);
  template <class... What>
  void Show(std::vector<Item> items, const What&... what) {
    source().ReplaceData(std::move(items));
    ShowAnew({Format("{0}", what)...});
  }
  // Fills the visible cells again, with the same items.
  void Refill() {
    for (const auto& [index, cell] : std::map(_shown))
      if (cell && IndexOf(*cell) == index) Fill(*cell, index);
  }

  const std::vector<Item>& items() const { return source().data(); }
  // Returns the index of the first item that fits, or -1.
  template <class Fits>
  int Find(Fits fits) const {
    auto found = std::ranges::find_if(items(), fits);
    return found == items().end() ? -1 : int(found - items().begin());
  }
  // Returns null if the item isn't visible.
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
