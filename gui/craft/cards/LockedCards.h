#pragma once

#include "gui/craft/cards/BlueprintItemBaseView.h"

namespace engine {
class RawImage;
class Sprite;
}  // namespace engine
namespace gui {
class CustomProgressBar;
class Grayscaler;
}  // namespace gui

namespace craft_gui {

// The card of a blueprint whose crafter has too low a level.
class BlueprintItemLockView final : public BlueprintItemBaseView {
 public:
  static constexpr std::string_view ReqMaster = "gui/window/blueprint/requirement/levelup_crafter";

 private:
  void CustomInit(const BlueprintItemData& data) override;

  AUTHORED(RawImage, _workerIcon);
  AUTHORED(Grayscaler, _grayscaler);
  AUTHORED(Text, _reqLockText);
};

// A blueprint that the player doesn't have yet, and how to get it: by using another blueprint, or by quests.
class BlueprintItemPreview final : public BlueprintItemBaseView {
 public:
  static constexpr std::string_view PerformCityTasksMessage = "gui/window/blueprint/requirement/quest";

 private:
  void CustomInit(const BlueprintItemData& data) override;

  AUTHORED(Grayscaler, _grayscaler);
  AUTHORED(Text, _reqLockText);
  AUTHORED(SceneObject, _footer);
  AUTHORED(Image, _icon);
  AUTHORED(Text, _itemCount);
  AUTHORED(CustomProgressBar, _customProgressBar);
};

// A small card in the list of what a worker can craft.
class BlueprintWorkerBaseView : public BlueprintItemBaseView {
 public:
  virtual void InitWorker(const BlueprintItemData& data);

 private:
  AUTHORED(Image, _background);
  SETTING(Ref<Sprite>, _purchasedSprite);
  SETTING(Ref<Sprite>, _upgradableSprite);
  AUTHORED(Image, _levelBackground);
  SETTING(Ref<Sprite>, _normalLevelSprite);
  SETTING(Ref<Sprite>, _upgradableLevelSprite);
};

// The small card of a blueprint that the worker can't craft yet.
class BlueprintItemLockMiniView final : public BlueprintWorkerBaseView {
 public:
  static constexpr std::string_view ReqMaster = "gui/window/blueprint/requirement/levelup_crafter_long";

 private:
  void CustomInit(const BlueprintItemData& data) override;

  AUTHORED(Grayscaler, _grayscaler);
  AUTHORED(Text, _reqLockText);
};

}  // namespace craft_gui
