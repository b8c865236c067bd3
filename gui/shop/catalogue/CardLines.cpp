/*
 * Fills the rows of a catalogue card with prices, benefits, levels and kinds of goods. The price
 * row shows either a price or a line of text: each call sets both parts, so a row can be filled
 * again without a reset. The benefit rows turn a number into text and leave the rest to the
 * resource panel.
 */
#include "gui/shop/catalogue/CardLines.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/PriceContainer.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/controls/panels/ResourcePanel.h"
#include "gui/localisation/PriceText.h"
#include "gui/localisation/Texts.h"

namespace shop_gui {

void MapItemGridPrice::InitPrice(const PriceContainer* price) {
  _exist->object().SetActive(false);
  _resourcePanel->object().SetActive(price);
  // The text is hidden by now and so is the panel, so a null price leaves the row blank.
  if (!price) return;
  _resourcePanel->SetReward(*price, true);
  _priceText->Init(*price);
}

void MapItemGridPrice::InitExist(int32_t existCount) {
  // A count of 0 gives the text for an owned design, while 3 gives the storage text with the
  // number 3.
  ShowState(existCount < 1 ? Localized("gui/window/surface/unlocked")
                           : Localized("gui/window/furniture/in_storage", existCount),
            _baseTextColor);
}

void MapItemGridPrice::InitEquip() { ShowState(Localized("gui/window/surface/installed"), _equipTextColor); }

void MapItemGridPrice::InitSoldOut() {
  ShowState(Localized("gui/window/furniture/max_limit_reached"), _baseTextColor);
}

void MapItemGridPrice::ShowState(std::string text, const Color& color) {
  _resourcePanel->object().SetActive(false);
  _exist->object().SetActive(true);
  _exist->SetText(std::move(text));
  _exist->SetColor(color);
}

void ResourceGridLine::InitResource(const std::string& id, int32_t count) {
  _resourcePanel->SetResource(id, std::to_string(count), true);
}
void ResourceGridLine::InitPrestige(int32_t count) {
  _resourcePanel->SetPrestige(std::to_string(count), true);
}
void ResourceGridLine::InitCapacity(int32_t count) {
  _resourcePanel->SetCapacity(std::to_string(count), true);
}
void ResourceGridLine::InitCustomerAddCount(int32_t count) {
  _resourcePanel->SetCustomerAddCount(std::to_string(count), true);
}
void ResourceGridLine::InitSize(std::string_view size) { _resourcePanel->SetSize(size, "map_item_limit"); }

void LevelGridTitle::SetLevel(int32_t level) { _lvl->SetText(std::to_string(level)); }

void InventoryGridLine::SetSubtypes(std::span<const std::string> idents) {
  MakeAsMany(_icons, idents.size());
  for (size_t i = 0; i < _icons.size(); ++i) {
    // Icons beyond the end of the list are hidden: with four icons and two kinds of goods, the
    // last two are switched off.
    _icons[i]->object().SetActive(i < idents.size());
    if (i < idents.size()) GUIConstants::LoadFilterIcon(_icons[i], idents[i]);
  }
}

// Nothing is cleared first, so a second call adds its icons after the earlier ones. Without a
// template or a parent, which are both optional, the call does nothing.
void InventoryGridLine::AddSubtypes(std::span<const std::string> idents) {
  if (!_iconTemplate || !_iconsParent) return;
  for (const std::string& ident : idents) {
    Ref<Image> icon = Copy(_iconTemplate, _iconsParent);
    icon->object().SetActive(true);
    GUIConstants::LoadFilterIcon(icon, ident);
  }
}

}  // namespace shop_gui
