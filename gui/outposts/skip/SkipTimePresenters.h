#pragma once

#include "game/ads/IAdManager.h"
#include "game/outposts/IOutpostsManager.h"
#include "gui/core/Presenter.h"
#include "gui/outposts/skip/SkipTimeWindows.h"
#include "gui/widgets/lists/Carousel.h"

namespace outposts_gui {

// Offers some hours of the current outpost's income for watching a video. The window closes after the video,
// even if the player didn't watch it to the end.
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

// Lists all open outposts. Each offers some hours of its income for watching a video.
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
