/*
 * Shows one reward in a layout chosen from the authored presets. Init loads the icon and its
 * background, sets the title and spawns the halo, then hands over to ApplyPreset. That takes the
 * first preset whose filter accepts the reward, or else the default one, and lets it decide the
 * text, colour, sizes and extra details. A preset's flags can ask for a tier or a level, but these
 * appear only for the reward types that have them.
 */
#include "gui/rewards/windows/OffersRewardWindow.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "engine/ui/Image.h"
#include "game/data/craft/IBlueprintLibrary.h"
#include "gui/common/rewards/RewardHaloHelper.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "libs/logging/CustomLog.h"

namespace rewards_gui {
namespace {

std::string NameOfReward(const Reward& reward) {
  if (reward.type == RewardType::resource && reward.item == "hard") {
    int32_t compensation = reward.client.compensation.value_or(0);
    // Without compensation the amount itself serves as the name. Otherwise the amount is split: a
    // count of 120 with a compensation of 20 shows 100, and +20 on a smaller line below.
    if (compensation < 1) return TextValueFormatter::FormatNumerical(reward.count);
    return Format(
        "<line-height=0.5em>{0}<br><br><size=60>+{1}</size><size=30><br><color=#E2CBC4>{2}</size></"
        "line-height>",
        TextValueFormatter::FormatNumerical(reward.count - compensation),
        TextValueFormatter::FormatNumerical(compensation),
        Localized("gui/window/reward/compensation_for_items"));
  }
  if (reward.type == RewardType::hero) return Localized(LocalizationUtils::GetHeroClassKey(reward.item));
  if (reward.type == RewardType::heroes_slots) return "";
  return Localized(LocalizationUtils::GetRewardNameKey(reward));
}

// Whether to show a detail, such as a hero's level: if the layout asks for it and the reward's type has it.
bool Shows(bool isAsked, const Reward& reward, RewardType supported, std::string_view what) {
  // A preset that asks for a detail which the reward's type lacks causes a log entry, and the
  // detail stays hidden.
  if (isAsked && reward.type != supported)
    CustomLog::LogError(
        Format("{0} is unsupported in OffersRewardWindow for reward type {1} right now", what, reward.type));
  return isAsked && reward.type == supported;
}

}  // namespace

bool OffersRewardWindow::PresetStyle::CheckFilters(const Reward& reward) const {
  // An item listed in exceptIdents falls through to a later preset or to the default one. An empty
  // list accepts every item of the type.
  return rewardType == reward.type && std::ranges::count(exceptIdents, reward.item) == 0;
}

void OffersRewardWindow::OnCreated() {
  CommitBy(_commitButton);
  onCommit.Add(this, &GUIDialog::Close);
}

void OffersRewardWindow::Init(const Reward& reward, const std::string& iconOverride) {
  if (iconOverride.empty())
    GUIConstants::LoadRewardSprite(_icon, reward.type, reward.item);
  else
    GOUtils::LoadAddressableIcon(_icon, iconOverride);
  RewardTypeBackBindings::Show(_iconBack, _bindings, reward.type);
  _title->SetText(Localized(reward.type == RewardType::unlock_blueprint ? "gui/window/reward/blueprint_open"
                                                                        : "gui/window/reward/new_item"));
  SpawnHalo(RewardHaloHelper::GetEffectName(reward), _particleParent);
  ApplyPreset(reward);
}

void RewardTypeBackBindings::Show(const Ref<Image>& image,
                                  const std::vector<RewardTypeBackBindings>& bindings,
                                  std::optional<RewardType> type) {
  // The first binding for the type decides, even if it has neither a sprite nor an address; the
  // image is then hidden. A type without a value equals no binding's type, so it hides the image
  // too.
  auto back = std::ranges::find_if(bindings, [&](const auto& one) { return one.type == type; });
  bool hasBack = back != bindings.end() && (back->sprite || !back->addressableSprite.empty());
  SetShown(image, hasBack);
  if (!hasBack) return;
  // A direct sprite wins over an address if both are set.
  if (back->sprite)
    image->SetSprite(back->sprite);
  else
    GOUtils::LoadAddressableIcon(image, back->addressableSprite);
}

void OffersRewardWindow::ApplyPreset(const Reward& reward) {
  // The order of the presets matters: a preset that accepts all items of a type must come after
  // the more selective ones for that type, or they are never reached.
  auto found =
      std::ranges::find_if(_presets, [&](const PresetStyle& one) { return one.CheckFilters(reward); });
  const PresetStyle& preset = found == _presets.end() ? _defaultPreset : *found;

  std::string text = NameOfReward(reward);
  // A count of 3 puts x3 on a line above the name, while a count of 1 adds nothing.
  if (preset.showCount && reward.count >= 2)
    text = Format("<size=72>x{0}</size><br>", TextValueFormatter::FormatNumerical(reward.count)) + text;
  if (preset.showType)
    text += Format("<br><color=#E2CBC4><size=48>{0}</size></color>",
                   Localized(LocalizationUtils::GetRewardTypeKey(reward)));
  preset.name->SetColor(preset.nameColor);
  preset.name->SetFontSize(float(preset.textSize));
  preset.name->SetText(std::move(text));

  const BlueprintTemplate* blueprint = Shows(preset.showTier, reward, RewardType::unlock_blueprint, "Tier")
                                           ? LazyInjection<IBlueprintLibrary>()->GetEntryByName(reward.item)
                                           : nullptr;
  // The tier object is switched on or off each time, so a null blueprint also hides a tier left
  // from an earlier call.
  _tierGO->SetActive(blueprint);
  if (blueprint) _tierText->SetText(std::to_string(blueprint->tier));
  // The level is an optional argument of the reward, shown as the text it is stored as. A hero
  // without it gets no level label.
  const std::string* level =
      Shows(preset.showLevel, reward, RewardType::hero, "Level") ? reward.args.Find("level") : nullptr;
  _levelGo->SetActive(level);
  if (level) _levelText->SetText(*level);

  // Makes all the roots transparent, the chosen one included, and only then shows the chosen one.
  // In this order it stays visible even if another preset shares its root.
  _defaultPreset.presetRoot->SetAlpha(0);
  for (const PresetStyle& other : _presets) other.presetRoot->SetAlpha(0);
  preset.presetRoot->SetAlpha(1);
  _icon->rectTransform().SetSize({preset.iconSize, preset.iconSize});
  _iconBack->rectTransform().SetSize({preset.iconBackSize, preset.iconBackSize});
}

}  // namespace rewards_gui
