/*
 * Fills one row for each resource and passes a click on the widget to the caller's delegate, with
 * Refresh matching rows by position and so relying on the order that Init saw.
 */
#include "gui/outposts/ResourceGrowWidget.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/widgets/CustomProgressBar.h"
#include "libs/base/Text.h"

namespace outposts_gui {

void ResourceGrowItem::Init(const std::string& iconPath) {
  GUIConstants::LoadResourceSprite(_icon, iconPath, IconSize::small);
}

void ResourceGrowItem::Refresh(const ResourceInfo& info) {
  // A fractional amount loses its fraction: 7.9 of 20 gives 7/20, in the bar as well as in the
  // text.
  auto amount = int64_t(info.amount), limit = int64_t(info.limit);
  _progressBar->SetProgress(amount, limit, Format("{0}/{1}", amount, limit));
}

void ResourceGrowWidget::Created() {
  // The lambda reads _onClick at the time of the click, so the listener can be added before Init
  // stores the delegate.
  _selector->AddClickListener(this, [this] { _onClick(); });
}

void ResourceGrowWidget::Init(const Resources& resourceInfos, Delegate<> onClick) {
  _onClick = std::move(onClick);
  MakeAsMany(_resourceItems, resourceInfos.size());
  for (size_t i = 0; i < _resourceItems.size(); ++i) {
    // Surplus rows are hidden: with 3 rows and 2 resources, the row at index 2 is switched off.
    _resourceItems[i]->object().SetActive(i < resourceInfos.size());
    if (i < resourceInfos.size()) _resourceItems[i]->Init(resourceInfos.begin()[i].key);
  }
}

void ResourceGrowWidget::Refresh(const Resources& resourceInfos) {
  for (size_t i = 0; i < std::min(_resourceItems.size(), resourceInfos.size()); ++i)
    _resourceItems[i]->Refresh(resourceInfos.begin()[i].value);
}

}  // namespace outposts_gui
