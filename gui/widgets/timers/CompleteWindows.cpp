/*
 * Fills the windows that announce a finished upgrade or shop expansion. The base window owns the
 * accept button and the 3D preview, which it hides again on destruction if it was ever shown. For
 * an upgrade, the values of two neighbouring levels are compared, and each relevant change becomes
 * a panel copied from a template. AddPanel chooses the row by how many panels exist already, so
 * the order of the calls decides the layout.
 */
#include "gui/widgets/timers/CompleteWindows.h"

#include <algorithm>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/shop/grid/AreaWrapper.h"
#include "game/shop/items/MapItemWrapper.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/panels/ResourcePanel.h"
#include "gui/localisation/Texts.h"
#include "libs/base/Numbers.h"

namespace gui {

using ObjectType = PreviewItemPresenter::InstantiateObjectType;

// Rebuilds the grid from nothing, so it can be called again with other sizes. Cells inside the old
// width and height get the old colour: going from 2x2 to 3x2, only the two cells at x = 2 are
// marked as new.
void PlaceSizeState::SetSizeChanges(int32_t oldW, int32_t oldH, int32_t newW, int32_t newH) {
  GUIUtils::DestroyChildren(_cells, true);
  Vector2 room = rectTransform().size();
  // The 2 keeps a 1x1 item from filling the whole area. In a room of 120x120, a 3x2 item gets a
  // step of 40.
  float step = std::min(room.x, room.y) / float(std::max({newW, newH, 2}));
  for (int32_t y = 0; y < newH; ++y)
    for (int32_t x = 0; x < newW; ++x) {
      Ref<Image> cell = Copy(_cell, _cells);
      cell->object().SetActive(true);
      cell->SetColor(x < oldW && y < oldH ? _oldColor : _newColor);
      cell->rectTransform().SetSize(Vector2{1, 1} * (step - 3));
      // Centres the grid around the anchor. With a step of 40 and a width of 3 the x positions are
      // -40, 0 and 40; with a height of 2 the y positions are -20 and 20. Cells are 3 units
      // smaller than the step, which leaves gaps.
      cell->rectTransform().SetAnchoredPosition(Vector2{float(2 * x + 1 - newW), float(2 * y + 1 - newH)} *
                                                step / 2);
    }
}

// ---- CompleteWindow

void CompleteWindow::OnCreated() {
  _completeUpgrade->AddClickListener(this, [this] {
    CloseWith({.withAnimation = false});
    onCompleteUpgrade.Raise();
  });
}

void CompleteWindow::ShowModel(const std::string& name, ObjectType type, float scale) {
  // Remembered for OnDestroyed, which must not hide a preview scene that this window never showed.
  _hasPreview = true;
  _previewPresenter.ShowScene();
  _previewPresenter.Setup3DPreview(name, Rarity::common, type, scale);
}

void CompleteWindow::OnDestroyed() {
  if (_hasPreview) _previewPresenter.HidePreviewScene();
}

// ---- UpgradeCompleteWindow

void UpgradeCompleteWindow::InitMapItemFinish(const shop::MapItemWrapper& data) {
  // Checked before anything is filled in, because the next level's template is dereferenced below.
  // `data` must still be at the old level, since its current level is shown as the starting point.
  if (!data.nextLvlTemplate())
    throw ArgumentError(Format("{0} is at its highest level", data.ident()), "data");
  const MapItemTemplate& kind = data.template_();
  const MapItemLevel &from = data.currentLvlTemplate(), &to = *data.nextLvlTemplate();
  _subTitle->SetText(Localized(kind.client.title));
  _lvlCur->SetText(std::to_string(data.currentLvl()));
  _lvlNext->SetText(std::to_string(data.nextLvl()));
  _lvlNextTitle->SetText(std::to_string(data.nextLvl()));

  // Adds a panel only if the value changes and is at least 1 at the next level: 0 to 5 and 5 to 3
  // are shown, 3 to 3 and 5 to 0 are not.
  auto add = [&](int32_t MapItemLevel::* value, const char* name, auto show) {
    if (to.*value >= 1 && to.*value != from.*value)
      show(AddPanel(_changeTemplate, name, std::to_string(from.*value)), std::to_string(to.*value));
  };
  auto energy = [](const char* key) {
    return [key](ResourcePanel& panel, const std::string& value) { panel.SetEnergy(value, key); };
  };
  // Chests and buckets show their stored resources and size first, so that these land in the upper
  // row, which takes the first two panels. For other furniture they come after the energy values.
  bool isStore = kind.type == ShopItemType::chest || kind.type == ShopItemType::bucket;
  if (isStore) {
    AddOutpostResources(from, to);
    AddSize(from, to);
  }
  add(&MapItemLevel::energy_capacity, "EnergyCapacity", energy("energy_limit"));
  add(&MapItemLevel::energy_per_use, "EnergyPerUse", energy("energy_limit"));
  add(&MapItemLevel::energy_per_sale, "EnergySale", energy("energy_per_sale"));
  add(&MapItemLevel::resource_capacity, "Resource",
      [&](ResourcePanel& panel, const std::string& value) { panel.SetResource(kind.resource_name, value); });
  if (!isStore) AddOutpostResources(from, to);
  add(&MapItemLevel::item_capacity, "Capacity",
      [](ResourcePanel& panel, const std::string& value) { panel.SetCapacity(value); });
  if (!isStore) AddSize(from, to);

  ShowModel(kind.ModelAt(to), ObjectType::MapItem, to.preview_scale_factor);
  _previewPresenter.SetCameraPos(_cameraPositions);
}

void UpgradeCompleteWindow::AddOutpostResources(const MapItemLevel& from, const MapItemLevel& to) {
  // Goes through the resources of the old level, so a panel appears only for one that is listed in
  // both levels and rises.
  for (const auto& [resource, now] : from.capacity)
    if (const double* next = to.capacity.Find(resource); next && *next > now)
      AddPanel(_changeTemplate, "Resource", std::to_string(ToInt64(now)))
          .SetResource(resource, std::to_string(ToInt64(*next)));
}

void UpgradeCompleteWindow::AddSize(const MapItemLevel& from, const MapItemLevel& to) {
  if (from.w == to.w && from.h == to.h) return;
  ResourcePanel& panel = AddPanel(_sizeChangeTemplate, "Size", Format("{0}x{1}", from.w, from.h));
  panel.SetSize(Format("{0}x{1}", to.w, to.h), "size");
  // Searches inactive objects too, because parts of the copied template may be switched off. The
  // template needs a PlaceSizeState below its ResourcePanel.
  panel.object()
      .GetInChildren<PlaceSizeState>(Inactive::included)
      ->SetSizeChanges(from.w, from.h, to.w, to.h);
}

ResourcePanel& UpgradeCompleteWindow::AddPanel(const Ref<ResourceChangePanel>& original, std::string name,
                                               std::string from) {
  // Counts all children, so the upper row has to start out empty to take two panels. A row is
  // activated only when it gets a panel.
  const Ref<SceneObject>& row = _resourceParent->childCount() < 2 ? _resourceParent : _sizeParent;
  row->SetActive(true);
  Ref<ResourceChangePanel> panel = Copy(original, row);
  panel->object().SetName(std::move(name));
  panel->object().SetActive(true);
  panel->SetFromText(std::move(from));
  return *panel->resourcePanel;
}

// ---- ExpandCompleteWindow

void ExpandCompleteWindow::OnCreated() {
  // The base call connects the accept button; without it the button would do nothing.
  CompleteWindow::OnCreated();
  ShowModel("Shop_Preview", ObjectType::Expand, 1);
}

void ExpandCompleteWindow::InitRegionFinish(const shop::ExtensionRegionData& regionData) {
  _resourceChangePanel->SetFromText(std::to_string(regionData.current_limit));
  _resourceChangePanel->resourcePanel->SetSize(std::to_string(regionData.next_limit), "size");
}

}  // namespace gui
