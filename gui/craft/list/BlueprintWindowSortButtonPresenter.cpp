/*
 * Builds the two rows of tabs and keeps them, the settings and the listeners of OnClickSortButton
 * in step. Init, a tap in the upper row and SelectSubtype go through ClickSelectFilter, which
 * refills the lower row and ends in SelectElement. A tap in the lower row goes straight to
 * SelectElement, which saves the choice and raises the event.
 */
#include "gui/craft/list/BlueprintWindowSortButtonPresenter.h"

#include <algorithm>

#include "core/commands/badges/NotificationHelper.h"
#include "core/settings/ILocalUserSettings.h"
#include "game/data/craft/BlueprintConstants.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/switches/SortButtonFactory.h"
#include "gui/controls/switches/SortButtonView.h"
#include "gui/localisation/Texts.h"

namespace craft_gui {

namespace {

using Tabs = BlueprintConstants;

// `shown` limits the search to the leading buttons in use, since hidden ones may keep the id of an
// earlier tab. With 3 shown and a match at index 1, the buttons get (1, 0, 2), (1, 1, 2) and (1,
// 2, 2). Without a match, the first argument is -1.
void Select(const std::vector<Ref<ISortButton>>& buttons, size_t shown, const std::string& id) {
  int selected = -1;
  for (size_t i = 0; i < shown; ++i)
    if (buttons[i]->SortItemId() == id) selected = int(i);
  for (size_t i = 0; i < shown; ++i) buttons[i]->SetSelected(selected, int(i), int(shown) - 1);
}

// Gives the tab a badge for its new blueprints. "All" and its sub-tabs have none.
void SetBadge(SceneObject& button, const std::string& tab, const std::string& subtype = {}) {
  // Inactive badges are included, because a lower button is reused and its badge may have been
  // switched off under "All".
  Ref<NotificationView> badge = button.GetInChildren<NotificationView>(Inactive::included);
  if (!badge) return;
  badge->SetActiveState(tab != Tabs::AllItems);
  if (tab == Tabs::AllItems)
    badge->Reset();
  else
    badge->SetPattern(NotificationHelper::GetNameForBlueprintGroupPattern(ToLower(tab), ToLower(subtype)));
}

}  // namespace

void BlueprintWindowSortButtonPresenter::Init(const Ref<SceneObject>& mainParent,
                                              const Ref<SceneObject>& subParent) {
  _sortButtonList = SortButtonFactory{
      .parent = mainParent,
      .templatePath = SortButtonView::BluePrintTap,
      .sortElements = {Tabs::SortType.begin(), Tabs::SortType.end()},
      .iconsPath = Tabs::IconPath(),
      .localizedKeys = Tabs::LocalizationKey(),
      .clickSortButton = {this, &BlueprintWindowSortButtonPresenter::OnMainTab},
      .init = [](SceneObject& button, const std::string& id) {
        SetBadge(button, id);
      }}.Create();
  // The lower row is made once and reused for each upper tab. DefaultTab therefore needs at least
  // as many entries as the longest list in Subtype.
  _subTypeButtonList =
      SortButtonFactory{.parent = subParent,
                        .templatePath = SortButtonView::BluePrintItemsTap,
                        .sortElements = {Tabs::DefaultTab.begin(), Tabs::DefaultTab.end()},
                        .clickSortButton = {this, &BlueprintWindowSortButtonPresenter::SelectElement}}
          .Create();
  // A saved tab that Subtype doesn't contain is replaced by AllItems, since ClickSelectFilter
  // needs a known tab with at least one subtype.
  std::string tab = _settings.bluePrintTab.value();
  ClickSelectFilter(Tabs::Subtype().Find(tab) ? tab : std::string(Tabs::AllItems),
                    _settings.bluePrintSubTab.value());
}

void BlueprintWindowSortButtonPresenter::SelectSubtype(const std::string& subtype) {
  // The first tab that contains the subtype is taken. If none does, the selection stays as it is.
  for (const auto& [tab, subtypes] : Tabs::Subtype())
    if (std::ranges::count(subtypes, subtype)) return ClickSelectFilter(tab, subtype);
}

void BlueprintWindowSortButtonPresenter::OnMainTab(const std::string& filter) {
  const std::string* last = _settings.bluePrintLastSubTabs.value().Find(filter);
  ClickSelectFilter(filter, last ? *last : "");
}

// If `subTab` doesn't belong to `filter`, the first sub-tab is selected.
void BlueprintWindowSortButtonPresenter::ClickSelectFilter(const std::string& filter, std::string subTab) {
  // Set before SelectElement runs, which stores the sub-tab under this name.
  _tab = filter;
  _settings.bluePrintTab.SetValue(filter);
  _settings.bluePrintTab.Save();
  Select(_sortButtonList, _sortButtonList.size(), filter);
  const std::vector<std::string>& ids = *Tabs::Subtype().Find(filter);
  // With 6 buttons and 4 ids, buttons 0 to 3 get new content, and 4 and 5 are hidden.
  for (size_t i = 0; i < _subTypeButtonList.size(); ++i) {
    ISortButton& button = *_subTypeButtonList[i];
    button.sceneObject().SetActive(i < ids.size());
    if (i >= ids.size()) continue;
    const std::string* key = Tabs::LocalizationKey().Find(ids[i]);
    button.Init(ids[i], key ? Localized(*key) : "", ids[i], filter == Tabs::AllItems);
    SetBadge(button.sceneObject(), filter, ids[i]);
  }
  SelectElement(std::ranges::count(ids, subTab) ? subTab : ids.front());
}

void BlueprintWindowSortButtonPresenter::SelectElement(const std::string& selectItemId) {
  // The map is edited as a copy and set as a whole, so that the change goes through SetValue.
  OrderedMap<std::string, std::string> last = _settings.bluePrintLastSubTabs.value();
  last[_tab] = selectItemId;
  _settings.bluePrintLastSubTabs.SetValue(std::move(last));
  _settings.bluePrintLastSubTabs.Save();
  _settings.bluePrintSubTab.SetValue(selectItemId);
  _settings.bluePrintSubTab.Save();
  Select(_subTypeButtonList, Tabs::Subtype().Find(_tab)->size(), selectItemId);
  // Raised last, so that listeners find the settings and both rows already up to date.
  OnClickSortButton.Raise(selectItemId);
}

}  // namespace craft_gui
