/*
 * Announces an outpost with its name, its icon and the daily income of each resource. The
 * presenter looks the outpost up, fills the window and attaches its handlers before showing it.
 * The caller's onComplete runs once the window has closed, or immediately if the outpost is
 * unknown, so a caller waiting for it can go on in both cases.
 */
#include "gui/rewards/windows/OutpostOpenRewardWindow.h"

#include <algorithm>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/town/IOutpostLibrary.h"
#include "game/outposts/ResourcePerPeriodFormatHelper.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "libs/base/Numbers.h"

namespace rewards_gui {

void OutpostOpenIncomeWidget::Init(const std::string& resourceId, const ResSpeedData& speed) {
  _title->SetText(Localized(LocalizationUtils::GetResourceNameKey(resourceId)));
  GUIConstants::LoadResourceSprite(_resourceIcon, resourceId);
  // Multiplying by 24 turns an hourly speed into a daily one: a start_value of 2.5 is shown as 60.
  _currentSpeed->SetText(
      outposts::ResourcePerPeriodFormatHelper::LocalizedIncomePerDay(ToInt32(speed.start_value * 24)));
}

void OutpostOpenRewardWindow::Init(const OutpostTemplate& outpost, bool isOnGlobalMap) {
  _backGlobalMap->SetActive(isOnGlobalMap);
  _backCommon->SetActive(!isOnGlobalMap);
  _outpostName->SetText(Localized(outpost.client.outpost_name));
  GUIConstants::LoadOutpostSprite(_outpostIconImage, outpost.name);

  std::vector<std::pair<std::string, ResSpeedData>> resources;
  for (const auto& [id, speed] : outpost.resources) resources.emplace_back(id, speed);
  // Moves hard to the end and keeps the order of the others: wood, hard, stone becomes wood,
  // stone, hard. This works on a copy because the template is const.
  std::ranges::stable_partition(resources, [](const auto& resource) { return resource.first != "hard"; });
  MakeAsMany(_incomeWidgets, resources.size());
  for (size_t i = 0; i < _incomeWidgets.size(); ++i)
    if (i < resources.size())
      _incomeWidgets[i]->Init(resources[i].first, resources[i].second);
    else
      _incomeWidgets[i]->Hide();
}

void OutpostOpenRewardWindowPresenter::Show(std::string_view outpostId, Delegate<> onComplete) {
  const OutpostTemplate* outpost = _outposts[outpostId];
  if (!outpost) return onComplete();
  Ref<OutpostOpenRewardWindow> window = LoadWindow<OutpostOpenRewardWindow>();
  window->Init(*outpost, guiManager().WindowInStack("GlobalMapWindow"));
  window->onCommit.Add(window.get(), &GUIDialog::Close);
  window->onClosed.Add(this, [onComplete] { onComplete(); });
  window->ShowWith(true);
}

}  // namespace rewards_gui
