#pragma once

#include "debug/menu/DebugUIData.h"
#include "libs/base/Ref.h"

namespace engine {
class SceneObject;
}

namespace debug {

// Whether the text contains all words, which must be in lower case.
bool Matches(std::string_view text, const std::vector<std::string>& words);

struct DebugUiElementContext {
  Ref<SceneObject> object;
  DebugUiFilterSource filterSource = DebugUiFilterSource::None;
  std::function<std::string()> filteredText;
};

// An item on the screen. If several of its controls have a GroupFilter, the last decides whether it is shown.
struct DebugUIGroupContext {
  Ref<SceneObject> container;
  std::vector<DebugUiElementContext> elements;

  bool CanBeFiltered() const;
  void ApplyFilter(const std::vector<std::string>& words) const;
};

// The items of the open page, which its filter shows or hides.
struct DebugUIPageContext {
  std::string path;
  std::vector<DebugUIGroupContext> groups;

  bool CanBeFiltered() const;
  void ApplyFilter(std::string_view filterText) const;
};

}  // namespace debug
