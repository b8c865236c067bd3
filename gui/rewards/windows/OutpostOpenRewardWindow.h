#pragma once

#include "gui/core/Presenter.h"
#include "gui/rewards/windows/RewardWindow.h"

namespace data {
class IOutpostLibrary;
struct OutpostTemplate;
struct ResSpeedData;
}  // namespace data

namespace rewards_gui {

// Shows how fast a new outpost produces one resource.
class OutpostOpenIncomeWidget final : public UIElement {
 public:
  void Init(const std::string& resourceId, const ResSpeedData& speed);
  void Hide() { object().SetActive(false); }

 private:
  AUTHORED(Image, _resourceIcon);
  AUTHORED(Text, _currentSpeed);
  AUTHORED(Text, _title);
};

// Announces a new outpost, and shows what it produces.
class OutpostOpenRewardWindow final : public RewardWindow {
 public:
  void Init(const OutpostTemplate& outpost, bool isOnGlobalMap);

 private:
  void OnCreated() override { CommitBy(_commitButton); }

  AUTHORED(SceneObject, _backCommon);
  AUTHORED(SceneObject, _backGlobalMap);
  AUTHORED(Text, _outpostName);
  AUTHORED(Image, _outpostIconImage);
  AUTHORED_LIST(OutpostOpenIncomeWidget, _incomeWidgets, 4);
  AUTHORED(ButtonProxy, _commitButton);
};

// Opens an OutpostOpenRewardWindow at once above all other windows, without the queue of popups.
class OutpostOpenRewardWindowPresenter final : public Presenter {
 public:
  explicit OutpostOpenRewardWindowPresenter(IOutpostLibrary& outposts) : _outposts(outposts) {}

  void Show(std::string_view outpostId, Delegate<> onComplete = {});

 private:
  IOutpostLibrary& _outposts;
};

}  // namespace rewards_gui
