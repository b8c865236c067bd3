#pragma once

#include "core/container/LazyInjection.h"
#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"
#include "gui/heroes/widgets/PerkSlotView.h"

namespace heroes_gui {

// A row of perk slots. In templates it is `heroPerks`.
class PerksWidgetView final : public UIElement {
 public:
  void Show(std::vector<PerkData> data);
  const std::vector<Ref<PerkSlotView>>& slots() const { return _perks; }

 private:
  AUTHORED_LIST(PerkSlotView, _perks, 3);
};

// Shows all of a hero's perk slots, even locked ones. `isPreview` means that the hero isn't hired yet.
class PerksWidgetPresenter final : public ICharacterWidgetPresenter {
 public:
  PerksWidgetPresenter(Ref<PerksWidgetView> widget, bool isPreview);
  void Show(const CharacterPtr& character) override;

 private:
  void Refresh();
  int32_t UnlockLevel(int32_t slot) const;  // 0 if no level opens the slot
  void OnPerkClick(int32_t slot);
  void OnPreviewClick(const Ref<SceneObject>& view);
  void OnLockedClick(const Ref<SceneObject>& view, int32_t slot);

  LazyInjection<ICharacterManager> _characterManager;
  Ref<PerksWidgetView> _widget;
  bool _isPreview;
  CharacterPtr _character;
};

}  // namespace heroes_gui
