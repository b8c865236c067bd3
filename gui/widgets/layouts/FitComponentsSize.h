#pragma once

#include <functional>
#include <vector>

#include "engine/ui/LayoutElement.h"
#include "engine/ui/Text.h"
#include "gui/controls/GUISettings.h"

// Rows and columns that fit their contents when code says so. The kit's `row` and `column` do that by
// themselves; these classes are for rows whose elements have a minimum or maximum, or whose width code must
// know.
namespace gui {

class IRefreshable {
 public:
  virtual void Refresh() = 0;

 protected:
  ~IRefreshable() = default;
};

// Lays its elements side by side, each as wide as its text or its present width, and takes the width of all.
class FitComponentsSize final : public UIElement, public IRefreshable {
 public:
  MEMBER_ENUM(Orientation, int32_t, LeftToRight = 0, RightToLeft)
  struct SizeElement {
    Ref<RectTransform> rectTransform;  // without one it is a gap
    Ref<Text> text;
    int32_t minSize = 0, maxSize = 0;  // 0: no maximum
    FIELDS(rectTransform, text, minSize, maxSize)
  };

  void UpdateSize();
  void Refresh() override { UpdateSize(); }
  float xSize() const { return _xSize; }

  SETTING(bool, useActiveCondition, false);  // leaves out elements that are switched off, or whose parent is
  SETTING(float, spacing, 0);
  SETTING(std::vector<SizeElement>, elements);

 private:
  SETTING(Orientation, _orientation, Orientation::LeftToRight);
  float _xSize = 0;
};

// The same from top to bottom, with elements as high as they are.
class FitComponentsSizeY final : public UIElement, public IRefreshable {
 public:
  void UpdateSize();
  void Refresh() override { UpdateSize(); }

  SETTING(bool, useActiveCondition, false);
  SETTING(float, spacing, 0);
  AUTHORED_LIST(RectTransform, elements, 0);
};

// Refreshes its rows, and is as wide as the widest.
class FitGroupSize final : public UIElement, public IRefreshable {
 public:
  void Refresh() override;

  AUTHORED_LIST(FitComponentsSize, elements, 0);
};

// Refreshes a row, and tells the layout around it how much room the row needs.
class FitComponentSizeToLayoutElement final : public Component, public IRefreshable {
 public:
  void Refresh() override;

 private:
  AUTHORED(LayoutElement, _layoutElement);
  AUTHORED(FitComponentsSize, _fitComponentsSize);
};

// Refreshes everything that can be refreshed on these objects, in their order.
class OrderedRefreshablesContainer final : public Component, public IRefreshable {
 public:
  void Refresh() override;

 private:
  AUTHORED_LIST(SceneObject, _elements, 0);
};

// Gives the texts of a row their sizes from a table of the GUI settings, by a condition such as the length of
// a price.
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

  // The first and the last element are the margins: only they have a minimum size, and may grow.
  void SetLayoutSettingsForButtonWithoutDiscount() { SetMinimumSizeSettings(0, 0); }
  void SetMinimumSizeSettings(float minimumSize, float currentSize);

  SETTING(std::string, layoutName);

 private:
  AUTHORED(FitComponentsSize, _fitComponentsSize);
  SETTING(std::vector<LayoutBinding>, _layoutBindings);
  const FitComponentsLayoutTable* _table = nullptr;
  std::function<int()> _getCondition;
};

}  // namespace gui
