#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"
#include "libs/base/Text.h"

namespace debug {

ENUM(DebugUIButtonAction, int32_t, Undefined = 0, UpdateCurrentPage, CloseMenu)
// What is hidden when a control's text doesn't match the page's filter: nothing, its whole item, or the
// control itself.
ENUM(DebugUiFilterSource, int32_t, None = 0, GroupFilter, ElementFilter)

// A value that an item's controls show and its handlers use. Copies of a Field share one value.
template <class T>
class Field {
 public:
  Field(T value = {}) : _value(std::make_shared<T>(std::move(value))) {}
  Field(const char* text) : Field(T(text)) {}
  T& operator*() const { return *_value; }
  T* operator->() const { return _value.get(); }

 private:
  std::shared_ptr<T> _value;
};
using TextField = Field<std::string>;

struct DebugUIControl {
  enum class Kind { button, input, label, picture };
  Kind kind;
  std::function<std::string()> text;  // a caption, the text of an input, the address of a picture
  std::string label;                  // the text beside an input
  std::function<void()> onClick;
  std::function<void(const std::string&)> onValueChanged;
  DebugUIButtonAction postClickAction = DebugUIButtonAction::Undefined;
  DebugUiFilterSource filterSource = DebugUiFilterSource::None;
};

// One item of a page: its controls, in the order in which they are added.
//
//   Field<int32_t> count = 100;
//   page.Row().Button("Add", [=] { Grant(*count); }).Input(count);
class DebugUIData {
 public:
  using Action = std::function<void()>;
  using OnText = std::function<void(const std::string&)>;

  DebugUIData& Button(TextField caption, Action onClick,
                      DebugUIButtonAction postClickAction = DebugUIButtonAction::Undefined,
                      DebugUiFilterSource filterSource = DebugUiFilterSource::None);
  // A button for a long list. If the caption doesn't match the page's filter, the button's whole item is
  // hidden.
  DebugUIData& Entry(TextField caption, Action onClick);
  // A button that also closes the menu, because its effect is visible in the game.
  DebugUIData& Opener(TextField caption, Action onClick);
  DebugUIData& Label(TextField text);
  DebugUIData& Picture(TextField address);

  template <class T>
  DebugUIData& Input(Field<T> field, std::string label, OnText onValueChanged) {
    controls.push_back({.kind = DebugUIControl::Kind::input,
                        .text = [field] { return Format("{0}", *field); },
                        .label = std::move(label),
                        .onValueChanged = std::move(onValueChanged)});
    return *this;
  }
  // An input for `field`. If T is a number, any other text counts as 0.
  template <class T>
  DebugUIData& Input(Field<T> field, std::string label = {}) {
    return Input(field, std::move(label), [field](const std::string& text) {
      if constexpr (std::same_as<T, std::string>)
        *field = text;
      else if constexpr (std::same_as<T, bool>)
        *field = EqualsIgnoreCase(Trim(text), "true");
      else
        *field = ParseNumber<T>(text).value_or(0);
    });
  }

  bool isHorizontal = false;
  std::vector<DebugUIControl> controls;
};

// The items of a page. They are made anew each time the page opens.
struct DebugUIPage {
  DebugUIData& Item() { return items.emplace_back(); }
  DebugUIData& Row() { return items.emplace_back(DebugUIData{.isHorizontal = true}); }
  // Adds an input, and a button that calls `action` with its text.
  void ActionWithInput(std::string name, TextField input, DebugUIData::OnText action) {
    Row().Input(input).Button(std::move(name), [=] { action(*input); });
  }

  std::deque<DebugUIData> items;
  // If set, the items are the cells of a grid with this number of columns.
  size_t columns = 0;
  float cellHeight = 0;
};

// All pages, by their paths: "Rewards|Heroes" lies in "Rewards". Several providers may share a path, and a
// path may have both items and further pages.
class DebugUIMenu {
 public:
  using Provider = void (*)(DebugUIPage&);
  void Add(std::string_view path, Provider provider);

  // The paths one level below `path`, sorted. The top level is "".
  std::vector<std::string> Below(const std::string& path) const;
  std::vector<std::string> paths() const;
  // Collects the page's items. A provider that fails is logged, and the others are still called.
  DebugUIPage GetData(const std::string& path) const;

 private:
  std::vector<std::pair<std::string, Provider>> _providers;
};

}  // namespace debug
