#include "gui/outposts/ResourceGrowWidget.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/widgets/CustomProgressBar.h"
#include "libs/base/Text.h"

namespace outposts_gui {

void ResourceGrowItem::Init(const std::string& iconPath) {
  GUIConstants::LoadResourceSprite(_icon, iconPath, IconSize::small);
}

void ResourceGrowItem::Refresh(const ResourceInfo& info) {
  auto amount = int64_t(info.amount), limit = int64_t(info.limit);
  _progressBar->SetProgress(amount, limit, Format("{0}/{1}", amount, limit));
}

void ResourceGrowWidget::Created() {
  _selector->AddClickListener(this, [this] { _onClick(); });
}

void ResourceGrowWidget::Init(const Resources& resourceInfos, Delegate<> onClick) {
  _onClick = std::move(onClick);
  std::vector<std::pair<ResourceType, std::string>> rows;
  for (const auto& [name, info] : resourceInfos) rows.emplace_back(info.type, name);
  std::ranges::sort(rows, std::greater());
  _resourceGrowDict.clear();
  for (size_t i = 0; i < _resourceItems.size(); ++i) {
    _resourceItems[i]->object().SetActive(i < rows.size());
    if (i >= rows.size()) continue;
    _resourceItems[i]->Init(rows[i].second);
    _resourceGrowDict[rows[i].first] = _resourceItems[i];
  }
}

void ResourceGrowWidget::Refresh(const Resources& resourceInfos) {
  for (const auto& [name, info] : resourceInfos)
    if (auto row = _resourceGrowDict.find(info.type); row != _resourceGrowDict.end())
      row->second->Refresh(info);
}

}  // namespace outposts_gui
