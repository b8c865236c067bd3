#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "gui/widgets/lists/geometry/ScrollElementsHolders.h"

namespace gui {

// The items of a list. `_holder` contains the positions and sizes of the rows. After the items have changed,
// CarouselPresenter::ReloadData must be called.
class SimpleDataSource : public IScrollElementsDataSource {
 public:
  Event<const SizeChangedEventArgs&>& OnElementSizeChanged() final { return _holder->OnElementSizeChanged(); }
  Event<const ElementsHolderChangedArgs&>& OnHolderChanged() final { return _holder->OnHolderChanged(); }
  int TotalCount() const final { return _holder->TotalCount(); }
  float GetElementSize(int index) const final { return _holder->GetElementSize(index); }
  float GetElementPosition(int index) const final { return _holder->GetElementPosition(index); }
  int FindElementOnPosition(float position) const final { return _holder->FindElementOnPosition(position); }
  void Clear() final { _holder->Clear(); }
  float totalHolderSize() const final;
  void ElementSizeChanged(int index, float newSize) final { _holder->UpdateSize(newSize, index); }

  virtual std::string_view elementType() const = 0;
  // The row (in a grid: the line) that shows this item.
  virtual int GetCarouselLineIndex(int rawDataIndex) const { return rawDataIndex; }

 protected:
  explicit SimpleDataSource(std::unique_ptr<IUpdatableScrollElementsHolder> holder)
      : _holder(std::move(holder)) {}
  // These functions log an error and return false if there is nothing to remove.
  static bool CanRemove(int index, size_t count);
  static bool CanRemoveLast(size_t count);

  const std::unique_ptr<IUpdatableScrollElementsHolder> _holder;
};

// A data source whose items have the type T. ListDataSource and GridDataSource are based on it.
template <class T>
class ItemsDataSource : public SimpleDataSource {
 public:
  std::string_view elementType() const final { return NameOfType<T>(); }
  const std::vector<T>& data() const { return _data; }
  int GetDataCount() const { return int(_data.size()); }
  const T& GetData(int index) const { return _data[CheckedIndex(index, _data.size())]; }
  // Replaces the items. The measured sizes of the rows don't change, so that the list doesn't move.
  virtual void ReplaceData(std::vector<T> newData) = 0;

 protected:
  ItemsDataSource(std::vector<T> data, std::unique_ptr<IUpdatableScrollElementsHolder> holder)
      : SimpleDataSource(std::move(holder)), _data(std::move(data)) {}
  void InsertItem(T item, int index) {
    _data.insert(_data.begin() + int(CheckedIndex(index, _data.size() + 1)), std::move(item));
  }
  void RemoveItem(int index) { _data.erase(_data.begin() + int(CheckedIndex(index, _data.size()))); }

  std::vector<T> _data;
};

// For lists with one row for each item. `elementsHolder` must already have a row for each item in `data`.
template <class T>
class ListDataSource final : public ItemsDataSource<T> {
 public:
  ListDataSource(std::vector<T> data, std::unique_ptr<IUpdatableScrollElementsHolder> elementsHolder)
      : ItemsDataSource<T>(std::move(data), std::move(elementsHolder)) {}
  explicit ListDataSource(std::unique_ptr<IUpdatableScrollElementsHolder> elementsHolder)
      : ListDataSource({}, std::move(elementsHolder)) {}

  // Whether there is an item at this index. A null pointer doesn't count.
  bool HasData(int index) const {
    if (index < 0 || index >= this->GetDataCount()) return false;
    if constexpr (requires(const T& item) { *item; }) return bool(this->GetData(index));
    return true;
  }

  void InsertData(T data, int index, std::optional<float> newSize = {}) {
    this->InsertItem(std::move(data), index);
    this->_holder->Insert(index, newSize);
  }
  void AddLast(T data, std::optional<float> newSize = {}) {
    this->_data.push_back(std::move(data));
    this->_holder->AddLast(newSize);
  }
  // Both functions return the size of the removed row, or 0 if there was none.
  float RemoveData(int index) {
    if (!this->CanRemove(index, this->_data.size())) return 0;
    this->RemoveItem(index);
    float size = this->GetElementSize(index);
    this->_holder->Remove(index);
    return size;
  }
  float RemoveLast() {
    if (!this->CanRemoveLast(this->_data.size())) return 0;
    this->_data.pop_back();
    float size = this->GetElementSize(this->GetDataCount());
    this->_holder->RemoveLast();
    return size;
  }

  // Replaces the items. The rows have the expected size until they are measured again.
  void UpdateData(std::vector<T> newData, std::optional<float> newExpectedSizeOfElement = {}) {
    if (newExpectedSizeOfElement)
      this->_holder->ClearAndUpdateSettings(*newExpectedSizeOfElement);
    else
      this->Clear();
    ReplaceData(std::move(newData));
  }
  void ReplaceData(std::vector<T> newData) override {
    this->_data = std::move(newData);
    this->_holder->SetCount(this->GetDataCount());
  }
};

// The data source of a grid. All lines of the grid have the same height. If there are several columns, there
// is at least one line, even without items.
template <class T>
class GridDataSource final : public ItemsDataSource<T>, public IGridDataSource {
 public:
  GridDataSource(std::vector<T> data, float estimatedLineHeight, int columnsCount)
      : ItemsDataSource<T>(std::move(data),
                           std::make_unique<CarouselEqualSizeElementsHolder>(estimatedLineHeight, 0, 0)),
        _columnsCount(columnsCount < 1 ? 1 : columnsCount) {
    CountLines();
  }
  GridDataSource(float estimatedLineHeight, int columnsCount)
      : GridDataSource({}, estimatedLineHeight, columnsCount) {}

  const std::vector<T>& rawData() const { return this->_data; }
  int columnsCount() const override { return _columnsCount; }
  int GetCarouselLineIndex(int rawDataIndex) const override { return rawDataIndex / _columnsCount; }
  bool HasData(int row, int column) const override {
    return column + row * _columnsCount < this->GetDataCount();
  }
  using ItemsDataSource<T>::GetData;
  const T& GetData(int row, int column) const { return GetData(column + row * _columnsCount); }

  void InsertData(T data, int index) {
    this->InsertItem(std::move(data), index);
    CountLines();
  }
  void AddLast(T data) { InsertData(std::move(data), this->GetDataCount()); }
  void RemoveData(int index) {
    if (!this->CanRemove(index, this->_data.size())) return;
    this->RemoveItem(index);
    CountLines();
  }
  void RemoveLast() {
    if (this->CanRemoveLast(this->_data.size())) RemoveData(this->GetDataCount() - 1);
  }
  void UpdateData(std::vector<T> newData) { ReplaceData(std::move(newData)); }
  void ReplaceData(std::vector<T> newData) override {
    this->_data = std::move(newData);
    CountLines();
  }

 private:
  void CountLines() { this->_holder->SetCount((this->GetDataCount() - 1) / _columnsCount + 1); }

  int _columnsCount;
};

}  // namespace gui
