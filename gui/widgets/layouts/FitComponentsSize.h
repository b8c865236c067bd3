#pragma once

#include <functional>
#include <vector>

#include "engine/ui/LayoutElement.h"
#include "engine/ui/Text.h"
#include "gui/controls/GUISettings.h"

// Rows and columns that adapt their size to their contents when code calls Refresh. Usually the templates
// `row` and `column` are simpler, because they adapt automatically. Use these classes if elements have a
// minimum or maximum size, or if code needs the row's width.
namespace gui {

class IRefreshable {
 public:
  virtual void Refresh() = 0;

 protected:
  ~IRefreshable() = default;
};

// Places its elements side by side. Elements with a text become as wide as the text, all others keep their
// width. The row gets the total width of its elements.
class FitComponentsSize final : public UIElement, public IRefreshable {
 public:
  MEMBER_ENUM(Orientation, int32_t, LeftToRight = 0, RightToLeft)
  struct SizeElement {
    Ref<RectTransform> rectTransform;  // if missing, the element is a gap of `minSize`
    Ref<Text> text;
    int32_t minSize = 0, maxSize = 0;  // a `maxSize` of 0 is no maximum
    FIELDS(rectTransform, text, minSize, maxSize)
  };

  void UpdateSize();
  void Refresh() override { UpdateSize(); }
  float xSize() const { return _xSize; }

  SETTING(bool, useActiveCondition, false);  // leaves out elements if they or their parents are inactive
  SETTING(float, spacing, 0);
  SETTING(std::vector<SizeElement>, elements);

 private:
  SETTING(Orientation, _orientation, Orientation::LeftToRight);
  float _xSize = 0;
};

// Places its elements below each other, without changing their heights.
class FitComponentsSizeY final : public UIElement, public IRefreshable {
 public:
  void UpdateSize();
  void Refresh() override { UpdateSize(); }

  SETTING(bool, useActiveCondition, false);
  SETTING(float, spacing, 0);
  AUTHORED_LIST(RectTransform, elements, 0);
};

// Refreshes its rows, and becomes as wide as the widest one.
class FitGroupSize final : public UIElement, public IRefreshable {
 public:
  void Refresh() override;

  AUTHORED_LIST(FitComponentsSize, elements, 0);
};

// Refreshes a row, and sets the row's width as the minimum width in the surrounding layout.
class FitComponentSizeToLayoutElement final : public Component, public IRefreshable {
 public:
  void Refresh() override;

 private:
  AUTHORED(LayoutElement, _layoutElement);
  AUTHORED(FitComponentsSize, _fitComponentsSize);
};

// Refreshes all IRefreshable components of `_elements`, one object after the other.
class OrderedRefreshablesContainer final : public Component, public IRefreshable {
 public:
  void Refresh() override;

 private:
  AUTHORED_LIST(SceneObject, _elements, 0);
};

// Sets the font sizes in a FitComponentsSize from a table in the GUI settings. The function passed to Bind
// selects the table's row, for example by the length of a price.
class FitComponentsSizeLayout final : public Component {
 public:
  struct LayoutBinding {
    int32_t indexInFit = 0;
    FitComponentsLayoutTable::Column tableColumn{};
    FIELDS(indexInFit, tableColumn)
  };

  void Bind(std::function<int()> getCondition);
  void Refresh(bool withFontSize);
  float xSize() const { return _fitComponentsSize->xSize(); }

  void SetLayoutSettingsForButtonWithoutDiscount() { SetMinimumSizeSettings(0, 0); }
  // Widens the row to `minimumSize`: its margins (the first and the last element) grow equally, and the other
  // elements lose their minimum widths.
  void SetMinimumSizeSettings(float minimumSize, float currentSize);

  SETTING(std::string, layoutName);

 private:
  AUTHORED(FitComponentsSize, _fitComponentsSize);
  SETTING(std::vector<LayoutBinding>, _layoutBindings);
  const FitComponentsLayoutTable* _table = nullptr;
  std::function<int()> _getCondition;
};

}  // namespace gui
