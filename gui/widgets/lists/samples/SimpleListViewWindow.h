#pragma once

#include "gui/core/GUIDialog.h"
#include "gui/widgets/lists/ICarouselView.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace engine {
class InputField;
class Text;
}  // namespace engine

namespace gui {

struct SimpleListViewItemModel {
  int index = 0;
  std::string content;
};

// A row of the sample list. It shows its index.
class SimpleListViewItem final : public BaseScrollElement {
 public:
  static constexpr const char* LoadPath = "Views/CarouselItems/SimpleListViewItem";

  void SetModel(const SimpleListViewItemModel& model);
  void LateUpdateHandler() override;

 private:
  AUTHORED(Text, _indexText);
  AUTHORED(Text, _positionText);
  AUTHORED(Text, _contentText);
};

// A row of the sample list that is as high as its text.
class SimpleListViewItemDynamicHeight final : public BaseScrollElement {
 public:
  static constexpr const char* LoadPath = "Views/CarouselItems/SimpleListViewItemDynamicHeight";

  void SetModel(const SimpleListViewItemModel& model);

 private:
  AUTHORED(Text, _contentText);
};

// The window of the sample list. Its buttons insert or remove rows at an index that the user enters.
class SimpleListViewWindow final : public GUIDialog, public ICarouselRootView {
 public:
  Event<int> onAddClicked, onRemoveClicked, onAddStack, onRemoveStack;

  Ref<ScrollRectCarouselView> carouselView() override { return _scrollRectCarouselView; }
  Ref<GUIDialog> carouselRootView() override { return this; }

 private:
  void OnCreated() override;

  AUTHORED(Text, _title);
  AUTHORED(ScrollRectCarouselView, _scrollRectCarouselView);
  AUTHORED(ButtonProxy, _add);
  AUTHORED(ButtonProxy, _remove);
  AUTHORED(ButtonProxy, _addStack);
  AUTHORED(ButtonProxy, _removeStack);
  AUTHORED(InputField, _changeIndex);
};

}  // namespace gui
