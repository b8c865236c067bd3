/*
 * Shows or hides the items of an open page to suit the filter text. The page splits the text at
 * spaces and hands the words to each item, which switches either its whole container or single
 * controls. The words are compared as they come with lower-cased text, so the filter text must
 * already be in lower case.
 */
#include "debug/menu/DebugUIPageContext.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"

namespace debug {

bool Matches(std::string_view text, const std::vector<std::string>& words) {
  const std::string small = ToLower(text);
  // With no words the result is true, and an empty word is found in any text, so clearing the
  // filter shows everything again.
  return std::ranges::all_of(words, [&](const std::string& word) { return small.find(word) != small.npos; });
}

bool DebugUIGroupContext::CanBeFiltered() const {
  return std::ranges::any_of(elements,
                             [](auto& one) { return one.filterSource != DebugUiFilterSource::None; });
}

void DebugUIGroupContext::ApplyFilter(const std::vector<std::string>& words) const {
  for (const DebugUiElementContext& element : elements) {
    if (element.filterSource == DebugUiFilterSource::None) continue;
    bool isGroup = element.filterSource == DebugUiFilterSource::GroupFilter;
    (isGroup ? container : element.object)->SetActive(Matches(element.filteredText(), words));
  }
}

bool DebugUIPageContext::CanBeFiltered() const {
  return std::ranges::any_of(groups, &DebugUIGroupContext::CanBeFiltered);
}

void DebugUIPageContext::ApplyFilter(std::string_view filterText) const {
  const std::vector<std::string> words = Split(filterText, ' ');
  for (const DebugUIGroupContext& group : groups) group.ApplyFilter(words);
}

}  // namespace debug
