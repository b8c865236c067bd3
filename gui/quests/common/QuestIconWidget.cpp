/*
 * Fills the icons of quests and of rewards. The Init methods for quests gather their data for
 * Show, which resets the widget through Dispose, picks a tick, a level number or a picture, and
 * adds the rarity outline last. A picture may arrive later from a load, so its size is adjusted
 * once the sprite is there. A widget can be filled many times, which is why each fill starts with
 * a reset.
 */
#include "gui/quests/common/QuestIconWidget.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/goals/quests/Quest.h"
#include "game/goals/quests/display/QuestsGUIHelper.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/RarityImage.h"
#include "gui/localisation/Texts.h"
#include "gui/quests/common/QuestIconsGuiHelper.h"
#include "libs/logging/CustomLog.h"

namespace quests_gui {

void QuestIconWidget::Init(const Quest& quest) {
  Show(quest.completed(), quest.data().client, quest.firstObjective(),
       QuestsGUIHelper::TryGetQuestIconRarity(quest));
}

void QuestIconWidget::Init(const QuestInfo& questInfo) {
  // The pointer into the optional needs to last only for this call: the load's callbacks keep the
  // path, not the objective.
  Show(questInfo.isComplete, questInfo.clientData, questInfo.objective ? &*questInfo.objective : nullptr,
       questInfo.rarity);
}

void QuestIconWidget::Init(const QuestData::ClientData& clientData, const QuestObjective* questObjective) {
  Show(false, clientData, questObjective, std::nullopt);
}

void QuestIconWidget::InitIconOverride(const std::string& iconName) {
  // This bypasses Show, so the icon keeps the template's size and gets no tick, level or outline.
  Dispose();
  GOUtils::LoadAddressableIcon(_icon, iconName, {.isPool = true});
}

void QuestIconWidget::Dispose() {
  RectTransform& rect = _icon->rectTransform();
  // The first call saves the template's layout before a sprite has changed it; later calls restore
  // it. AdjustIconSize reads the saved size, so it depends on Dispose having run.
  if (!_initialSize) {
    _initialSize = rect.sizeDelta();
    _initialAnchorMax = rect.anchorMax();
  }
  rect.SetAnchorMax(_initialAnchorMax);
  rect.SetSizeDelta(*_initialSize);
  _levelRoot->SetActive(false);
  if (_checkIcon) _checkIcon->SetActive(false);
  _icon->object().SetActive(true);
  RarityImage::ClearRarity(_icon);
}

void QuestIconWidget::Show(bool isComplete, const QuestData::ClientData& clientData,
                           const QuestObjective* objective, std::optional<Rarity> rarity) {
  Dispose();
  if (!isComplete) {
    SetObjectiveIcon(clientData, objective);
  } else if (_checkIcon) {
    _icon->object().SetActive(false);
    _checkIcon->SetActive(true);
  } else {
    SetIcon(_completedIcon);
  }
  if (rarity) RarityImage::SetImageRarityMaterial(_icon, *rarity, RarityImage::OutlineWeight::large);
}

void QuestIconWidget::SetObjectiveIcon(const QuestData::ClientData& clientData,
                                       const QuestObjective* objective) {
  if (objective && objective->type == QuestObjective::Type::reach_level) {
    _icon->SetAlpha(0);
    _levelRoot->SetActive(true);
    return _level->SetText(std::to_string(objective->goal));
  }
  // The sources in order are the static config for the objective's type, the quest's own icon, the
  // objective's icon and the default sprite.
  if (Ref<Sprite> fixed = objective ? QuestIconsGuiHelper::TryLoadQuestStaticConfigIcon(*objective) : nullptr)
    return SetIcon(fixed);
  std::string path = QuestIconsGuiHelper::GetQuestIconFullPath(clientData, objective);
  if (path.empty() || path == "default") return SetIcon(_defaultIcon);

  // Captures the path by value, since the load can fail after this method has returned.
  auto fail = [this, path] {
    SetIcon(_defaultIcon);
    CustomLog::LogError("can not load icon! load path:: " + path);
  };
  GOUtils::LoadAddressableIcon(_icon, path,
                               {.onComplete = {this, [this](const Ref<Sprite>&) { AdjustIconSize(); }},
                                .onError = {this, fail},
                                .isPool = true,
                                .loaderType = LoaderSpriteType::None});
}

void QuestIconWidget::SetIcon(const Ref<Sprite>& sprite) {
  GOUtils::SetIcon(_icon, sprite);
  AdjustIconSize();
}

// Shows sprites that are smaller than the icon's area in their own size.
void QuestIconWidget::AdjustIconSize() {
  Vector2 native = GOUtils::GetImageNativeSize(*_icon);
  // With an initial height of 100, a 60 x 80 sprite is shown at its own size, while a 60 x 120 one
  // keeps the template's size.
  if (_icon->sprite() && std::max(native.x, native.y) < _initialSize->y) _icon->SetNativeSize();
}

// ---- QuestRewardWidget

void QuestRewardWidget::InitLight(const Reward& reward, bool useSmallIcon) {
  Dispose();
  GUIConstants::LoadRewardSprite(_icon, reward.type, reward.item,
                                 useSmallIcon ? IconSize::small : IconSize::normal, {.isPool = true});
  // A count of 1 shows no number.
  _count->SetText(reward.count > 1 ? TextValueFormatter::FormatNumerical(reward.count) : "");
  if (std::optional<Rarity> rarity = QuestsGUIHelper::TryGetQuestRewardRarity(reward))
    RarityImage::SetImageRarityMaterial(_icon, *rarity, RarityImage::OutlineWeight::large);
}

void QuestRewardWidget::Init(const Reward& reward) {
  InitLight(reward);
  bool isResource = reward.type == RewardType::resource;
  _count->SetColor(GUIConstants::settings().resourceIcons.GetRewardColor(reward.type, reward.item));
  _count->SetAlignment(isResource ? Alignment::center : Alignment::right);
  _icon->rectTransform().SetSize(Vector2{1, 1} * (isResource ? ResourceIconSize : ItemIconSize));
}

// Clears only the outline; the size, colour and alignment set by Init stay.
void QuestRewardWidget::Dispose() { RarityImage::ClearRarity(_icon); }

}  // namespace quests_gui
