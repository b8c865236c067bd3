/*
 * Fills the trial panel from the chosen kit and turns its button clicks into events for the
 * presenter.
 */
#include "gui/shop/surfaces/SurfaceBuilderWindow.h"

#include "game/shop/walls/IShopSurfaceKitsModel.h"
#include "gui/controls/ButtonProxy.h"

namespace shop_gui {

void SurfaceBuilderWindow::OnCreated() {
  _apply->AddClickListener(this, onApply);
  _cancel->AddClickListener(this, &GUIDialog::CancelHandle);
}

void SurfaceBuilderWindow::Init(const SurfaceItemData& data, bool grayScaleApplyButton) {
  SetTitle(data.surfaceKitTemplate->client.title);
  // A kit the player owns shows no price, and its button stays normal even if grayScaleApplyButton
  // is true.
  SetPrice(data.isBuyed ? nullptr : FirstPrice(data.surfaceKitTemplate->upgrade_price));
  _apply->SetGrayScale(!data.isBuyed && grayScaleApplyButton);
}

void WallItemsBuilderWindow::OnCreated() {
  SurfaceBuilderWindow::OnCreated();
  _prev->AddClickListener(this, [this] { OnChangePosition.Raise(false); });
  _next->AddClickListener(this, [this] { OnChangePosition.Raise(true); });
}

}  // namespace shop_gui
