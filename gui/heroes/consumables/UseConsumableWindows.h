#pragma once

#include "gui/core/GUIDialog.h"
#include "gui/heroes/widgets/WidgetForward.h"

namespace gui {
class ScrollRectCarouselView;
}

namespace heroes_gui {

class AvatarWidgetView;

// Shows one consumable, and the characters on whom it can be used.
class UseConsumableWindow final : public GUIDialog {
 public:
  AUTHORED(ScrollRectCarouselView, carouselView);

  void Init(const std::string& miscItemIdent);
  void UpdateItemCount(std::string text);
  void SetEmptyState(bool isEmpty) { _emptyRoot->SetActive(isEmpty); }
  UIMode uiMode() const override { return GUIDialog::uiMode() | UIMode::ShowHeroLevelUp; }

 private:
  AUTHORED(Text, _itemsCount);
  AUTHORED(Image, _itemsIcon);
  AUTHORED(SceneObject, _emptyRoot);
};

// Shows one character, and the consumables that can be used on him.
class UseConsumableItemWindow final : public GUIDialog {
 public:
  static constexpr int SafeIntend = -33;

  AUTHORED(ScrollRectCarouselView, carouselView);
  AUTHORED(AvatarWidgetView, avatarWidgetView);

  void ShowEmpty(bool isEmpty) { _emptyGroup->SetActive(isEmpty); }

 private:
  void RefreshSafeZone(int indentSize) override;

  AUTHORED(SceneObject, _emptyGroup);
};

}  // namespace heroes_gui
