#pragma once

#include "game/ads/IAdManager.h"
#include "game/outposts/IOutpostsManager.h"
#include "gui/core/Presenter.h"
#include "gui/outposts/skip/SkipTimeWindows.h"
#include "gui/widgets/lists/Carousel.h"

namespace outposts_gui {

// The offer for the outpost that the player is in. The window closes after the video, whether it was watched
// or not.
class OutpostSkipTimePresenter final : public Presenter {
 public:
  OutpostSkipTimePresenter(IOutpostsManager& outposts, ads::IAdManager& ads)
      : _outposts(outposts), _ads(ads) {}

  void Show();

 private:
  void ShowOffer();
  void Close();

  IOutpostsManager& _outposts;
  ads::IAdManager& _ads;
  Ref<OutpostSkipTimeWindow> _window;
  std::shared_ptr<ads::AdAction> _action;
};

// The offers for all open outposts, from the global map.
class AllOutpostsSkipTimePresenter final : public Presenter {
 public:
  AllOutpostsSkipTimePresenter(IOutpostsManager& outposts, ads::IAdManager& ads)
      : _outposts(outposts), _ads(ads) {}

  void ShowWindow();

 private:
  std::vector<OutpostSkipTimeViewModel> LoadData();
  void RefreshWindow() { _rows.Show(LoadData()); }
  void ShowAd(const OutpostSkipTimeViewModel& viewModel);

  IOutpostsManager& _outposts;
  ads::IAdManager& _ads;
  Carousel<OutpostSkipTimeViewModel, OutpostSkipTimeView> _rows;
};

}  // namespace outposts_gui
