/*
 * Builds two kinds of sample list and a sample grid from generated data and connects the window's
 * buttons to them. Each presenter owns a data source and a carousel presenter: the source holds
 * the models, and the carousel presenter asks for an element to be filled through a callback that
 * reads the model back from the source. Edits go to the source first, and ReloadData then makes
 * the view follow. The source must exist before the carousel presenter is created, because it is
 * passed in there.
 */
#include "gui/widgets/lists/samples/SimpleListViewPresenter.h"

#include "gui/widgets/lists/CarouselBuilders.h"
#include "libs/base/Clock.h"
#include "libs/base/Random.h"
#include "libs/logging/CustomLog.h"

namespace gui {
namespace {

using Model = SimpleListViewItemModel;

// The size that a holder starts with, before rows are measured. With 100 rows and no spacing, the
// list is first taken to be 1000 long.
constexpr float EstimatedSizeOfElement = 10;
// Stack is the number of items that one click on the stack button or one pull on the grid inserts.
constexpr int EstimatedElementsCount = 100, Stack = 5;

// The index of a model equals its place: a size of 3 gives the contents "0", "1" and "2".
std::vector<Model> FullFillInitData(int size) {
  std::vector<Model> models;
  for (int i = 0; i < size; ++i) models.push_back({i, std::to_string(i)});
  return models;
}

// Relies on Range leaving out its upper bound, since letters.size() would be one past the last
// letter. For the same reason the text stays shorter than tooLong.
std::string RandomString(int shortest, int tooLong) {
  constexpr std::string_view letters = "ABCDEFGHJKLMNOPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz0123456789!@$?_-";
  std::string text(size_t(Chance().Range(shortest, tooLong)), ' ');
  for (char& letter : text) letter = letters[size_t(Chance().Range(0, int32_t(letters.size())))];
  return text;
}

std::string Now() { return TheClock().localNow().ToText("MM/dd/yyyy HH:mm:ss"); }

}  // namespace

// ---- SimpleListViewPresenter

template <class Row>
Ref<SimpleListViewWindow> SimpleListViewPresenter::Load() {
  Ref<SimpleListViewWindow> window = LoadWindow<SimpleListViewWindow>();
  // The callback gets an element of the base class and an index. An element that isn't a Row is
  // left as it is.
  _listCarouselPresenter = CreateListViewPresenter(window->carouselView(), _dataSource, Row::LoadPath,
                                                   {this, [this](BaseScrollElement& element, int index) {
                                                      if (auto* row = dynamic_cast<Row*>(&element))
                                                        row->SetModel(_dataSource->GetData(index));
                                                    }});
  // Removing works the same for both lists, so it is connected here. The add handlers differ and
  // are connected by the callers.
  window->onRemoveClicked.Add(this, &SimpleListViewPresenter::Remove);
  return window;
}

void SimpleListViewPresenter::ShowListView() {
  // The number of models and the count given to the holder must agree, so both come from the same
  // constant.
  _dataSource = std::make_shared<ListDataSource<Model>>(
      FullFillInitData(EstimatedElementsCount),
      std::make_unique<CarouselEqualSizeElementsHolder>(EstimatedSizeOfElement, EstimatedElementsCount, 0));
  Ref<SimpleListViewWindow> window = Load<SimpleListViewItem>();
  window->onAddClicked.Add(this, [this](int index) { Insert(index, {index, Now()}); });
  window->onAddStack.Add(this, [this](int index) { Insert(index, {0, Now()}, Stack); });
  window->Show();
  _listCarouselPresenter->Reset();
}

void SimpleListViewPresenter::ShowDynamicHeightListView() {
  std::vector<Model> models = FullFillInitData(EstimatedElementsCount);
  for (Model& model : models) model.content = RandomString(20, 400);
  _dataSource = std::make_shared<ListDataSource<Model>>(
      std::move(models),
      std::make_unique<CarouselDynamicSizeElementsHolder>(EstimatedSizeOfElement, EstimatedElementsCount, 0));
  Ref<SimpleListViewWindow> window = Load<SimpleListViewItemDynamicHeight>();
  auto insert = [this](int index) { Insert(index, {index, Now() + " /n " + RandomString(20, 100)}); };
  window->onAddClicked.Add(this, insert);
  window->Show();
  // The scrolling waits for the reset to complete and then makes three jumps to row 10.
  _listCarouselPresenter->Reset({this, [this] { ScrollToLine(10, 3); }});
}

// Jumps several times: the list gets longer while its rows are measured, so one jump may be too short.
void SimpleListViewPresenter::ScrollToLine(int index, int tries) {
  // Each jump starts the next one when it completes, with one try less: 3, 2, 1, and at 0 the
  // chain ends.
  if (tries > 0)
    _listCarouselPresenter->InstantScrollToLine(index, {this, [=, this] { ScrollToLine(index, tries - 1); }});
}

// The count is read again in each round because it grows. With 100 rows, index 103 and 5 times,
// the copies go to 100, 101, 102, 103 and 103. The view is reloaded once, after the last
// insertion.
void SimpleListViewPresenter::Insert(int index, Model model, int times) {
  for (int i = 0; i < times; ++i)
    _dataSource->InsertData(model, std::min(index, _dataSource->GetDataCount()));
  _listCarouselPresenter->ReloadData();
}

void SimpleListViewPresenter::Remove(int index) {
  _dataSource->RemoveData(index);
  _listCarouselPresenter->ReloadData();
}

// ---- SimpleGridViewPresenter

SimpleGridViewPresenter::SimpleGridViewPresenter()
    : _dataSource(std::make_shared<GridDataSource<Model>>(FullFillInitData(100), 5, GridRowLength)) {}

void SimpleGridViewPresenter::ShowWindow() {
  Ref<SimpleListViewWindow> window = LoadWindow<SimpleListViewWindow>();
  _gridCarouselPresenter =
      CreateGridViewPresenter(window->carouselView(), _dataSource, SimpleListViewItem::LoadPath, {10, 10},
                              {this, &SimpleGridViewPresenter::InitGridCell});
  window->onAddClicked.Add(this, &SimpleGridViewPresenter::AddClicked);
  window->Show();
  // The refresh is in the callback, so it runs when the reset has completed and not before.
  _gridCarouselPresenter->Reset({this, [this] { _gridCarouselPresenter->RefreshCarouselView(); }});
}

void SimpleGridViewPresenter::InitGridCell(BaseScrollElement& view, int row, int column) {
  if (auto* cell = dynamic_cast<SimpleListViewItem*>(&view))
    cell->SetModel(_dataSource->GetData(row, column));
}

// Inserts by an index into the flat list of items, whereas InitGridCell reads by row and column.
// An index beyond the end appends.
void SimpleGridViewPresenter::AddClicked(int index) {
  _dataSource->InsertData({index, Now()}, std::min(index, _dataSource->GetDataCount()));
  _gridCarouselPresenter->ReloadData();
}

// Each item goes to the front, so the last one inserted comes first. The refresh is ended after
// the reload, when the new items have been handed over.
void SimpleGridViewPresenter::PullOnRefresh(IPullOnRefreshStrategy& strategy) {
  CustomLog::Log("Pull on refresh");
  for (int i = 0; i < Stack; ++i) _dataSource->InsertData({0, Now()}, 0);
  _gridCarouselPresenter->ReloadData();
  strategy.EndRefreshing();
}

}  // namespace gui
