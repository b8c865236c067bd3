#include "debug/menu/DebugUIData.h"

#include <set>

#include "libs/base/CatchAndLog.h"

namespace debug {

using Kind = DebugUIControl::Kind;

DebugUIData& DebugUIData::Button(TextField caption, Action onClick, DebugUIButtonAction postClickAction,
                                 DebugUiFilterSource filterSource) {
  controls.push_back({.kind = Kind::button,
                      .text = [caption] { return *caption; },
                      .onClick = std::move(onClick),
                      .postClickAction = postClickAction,
                      .filterSource = filterSource});
  return *this;
}

DebugUIData& DebugUIData::Entry(TextField caption, Action onClick) {
  return Button(caption, std::move(onClick), DebugUIButtonAction::Undefined,
                DebugUiFilterSource::GroupFilter);
}

DebugUIData& DebugUIData::Opener(TextField caption, Action onClick) {
  return Button(caption, std::move(onClick), DebugUIButtonAction::CloseMenu);
}

DebugUIData& DebugUIData::Label(TextField text) {
  controls.push_back({.kind = Kind::label, .text = [text] { return *text; }});
  return *this;
}

DebugUIData& DebugUIData::Picture(TextField address) {
  controls.push_back({.kind = Kind::picture, .text = [address] { return *address; }});
  return *this;
}

void DebugUIMenu::Add(std::string_view path, Provider provider) {
  std::vector<std::string> levels;
  for (const std::string& level : Split(path, '|')) levels.emplace_back(Trim(level));
  _providers.emplace_back(Join(levels, "|"), provider);
}

std::vector<std::string> DebugUIMenu::Below(const std::string& path) const {
  const std::string prefix = path.empty() ? "" : path + "|";
  std::set<std::string> found;
  for (const auto& [other, provider] : _providers)
    if (other.starts_with(prefix)) found.insert(other.substr(0, other.find('|', prefix.size())));
  return {found.begin(), found.end()};
}

std::vector<std::string> DebugUIMenu::paths() const {
  std::set<std::string> found;
  for (const auto& [path, provider] : _providers) found.insert(path);
  return {found.begin(), found.end()};
}

DebugUIPage DebugUIMenu::GetData(const std::string& path) const {
  DebugUIPage page;
  for (const auto& [other, provider] : _providers)
    if (other == path) CatchAndLog("a developer page", [&] { provider(page); });
  return page;
}

}  // namespace debug
