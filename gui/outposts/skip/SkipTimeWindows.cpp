/*
 * Fills the views that offer income for a video. `OutpostSkipOffer` does the shared work for the
 * single window and for the rows of the list, which differ in their info text. A click on its
 * button is passed on as the owner's `onSkipTimeClick`, and the presenters start the video.
 */
#include "gui/outposts/skip/SkipTimeWindows.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "game/economy/prices/PriceFactories.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"
#include "gui/widgets/prices/BuyButton.h"
#include "libs/base/Numbers.h"

namespace outposts_gui {

void OutpostSkipOffer::OnBuy(Delegate<> onSkipTimeClick) {
  // The price is dropped, because the listeners need only the click.
  _skipButton->onBuy.Add(this, [onSkipTimeClick](const PriceContainer&) { onSkipTimeClick(); });
}

void OutpostSkipOffer::Init(const OutpostSkipTimeViewModel& model, std::string_view infoKey) {
  GUIConstants::LoadOutpostSprite(_outpostIcon, model.outpostIcon);
  _infoText->SetText(Localized(infoKey, ToInt64(model.skipTime)));

  MakeAsMany(_resourceWidgets, model.skippedResources.size());
  for (size_t i = 0; i < _resourceWidgets.size(); ++i) {
    ParamWidget& widget = *_resourceWidgets[i];
    // Widgets are reused between offers: if three were made and the new offer has one resource,
    // the other two are hidden.
    widget.object().SetActive(i < model.skippedResources.size());
    if (i >= model.skippedResources.size()) continue;
    const auto& [name, amount] = model.skippedResources[i];
    const std::string count = std::to_string(ToInt64(amount));
    widget.SetResourceIcon(name);
    // The `hard` resource stands out in its own colour.
    widget.SetValue(name == NameOf(ResourceType::hard) ? "<color=#FFD600>" + count + "</color>" : count);
  }

  // Converts hours to seconds: 4 hours become 14400.
  _skipButton->SetPrice(
      economy::AdsPriceContainer::FromSkipTimeByAds(model.skipTime * 3600, AdActionType::outpost_skip),
      BuyActionType::SkipTimeByAds);
  _skipButton->SetLock(ButtonLockReasons::ad_not_available, !model.canShow);
}

void OutpostSkipTimeWindow::OnCreated() {
  _offer->OnBuy({this, [this] { onSkipTimeClick.Raise(); }});
}

void OutpostSkipTimeWindow::Init(const OutpostSkipTimeViewModel& model) {
  _offer->Init(model, InfoLocal);
  // Only dims the button; the lock itself is set in `OutpostSkipOffer::Init`.
  _skipButtonGroup->SetAlpha(model.canShow ? 1 : 0.5f);
}

void OutpostSkipTimeView::OnCreated() {
  _offer->OnBuy({this, [this] { onSkipTimeClick.Raise(); }});
}

}  // namespace outposts_gui
