/*
 * Turns the data of one reward into icon, texts and tooltip. The base Init stores the data and the
 * compensation, then takes one of two paths: ShowGems for a gem slot whose template has a resource
 * root, ShowReward for the rest. The subclasses call it first and adjust the result, since
 * showsGems and isCompensated read what it stored. A click goes through the virtual OnClick, which
 * opens the tooltip directly or, in the compact slot, raises an event for the carousel.
 */
#include "gui/offers/slots/RewardSlots.h"

#include "core/container/LazyInjection.h"
#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/craft/IBlueprintLibrary.h"
#include "game/data/items/IInventoryLibrary.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/RarityImage.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/Grayscaler.h"
#include "gui/widgets/tooltips/Tooltip.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"
#include "libs/logging/CustomLog.h"

namespace offers_gui {

namespace {

constexpr float SideShadowAlpha = 0.58f;
// Sizes for a slot that also shows the gems for rewards that the player already owns.
constexpr float CompensationMargin = 26, CompensatedIconSize = 132;

// An empty text hides the label altogether.
void ShowText(const Ref<Text>& label, const std::string& text) {
  SetShown(label, !text.empty());
  label->SetText(text);
}

}  // namespace

void OfferRewardSlot::Created() {
  _button->AddClickListener(this, [this] { OnClick(); });
}

void OfferRewardSlot::Init(const RewardSlot& rewardSlot, int32_t compensation) {
  // Must be stored first: showsGems, used from the next line on, reads it.
  _cashedRewardSlot = rewardSlot;
  // A gem slot drops its compensation, so it is never greyed out and keeps its normal tooltip.
  _compensation = showsGems() ? 0 : compensation;
  SetShown(_rewardRoot, !showsGems());
  SetShown(_resourceRoot, showsGems());
  if (showsGems())
    ShowGems();
  else
    ShowReward();
  SetShown(_compensationPanel, isCompensated());
  if (_compensationAmount) _compensationAmount->SetText(std::to_string(_compensation));
  if (_grayscaler) _grayscaler->SetGrayscaleMode(isCompensated(), true);
}

void OfferRewardSlot::ShowGems() {
  const RewardSlot& slot = _cashedRewardSlot;
  // ShowReward sets these two labels by itself; on this path they have to be hidden here.
  SetShown(_tier, false);
  SetShown(_heroLvl, false);
  LoadIcon(_resourceIcon);
  _resourceCount->SetText(slot.count);
  _resourceCount->SetColor(
      GUIConstants::settings().resourceIcons.GetRewardColor(RewardType::resource, slot.reward_item));
  SetShown(_resourcesGlowBack, !slot.glow.empty());
}

void OfferRewardSlot::ShowReward() {
  const RewardSlot& slot = _cashedRewardSlot;
  // A size of 0 leaves the icon as the template has it. Blueprints use their own setting and don't
  // fall back to the default one.
  if (float size = slot.reward_type == NameOf(RewardType::unlock_blueprint) ? _bpIconSize : _defaultIconSize;
      size > 0)
    _icon->rectTransform().SetSize({size, size});
  LoadBack();
  LoadIcon(_icon);
  std::optional<int32_t> tier = FindTier();
  ShowText(_tier, tier ? std::to_string(*tier) : "");
  ShowText(_heroLvl, slot.show_lvl != 0 ? std::to_string(slot.show_lvl) : "");
  // A missing or unknown rarity leaves the icon's material untouched.
  if (std::optional<Rarity> rarity = ParseEnum<Rarity>(slot.reward_rarity))
    RarityImage::SetImageRarityMaterial(_icon, *rarity, RarityImage::OutlineWeight::thick);
  ShowText(_count, slot.count);
  SetShown(_glowBack, !slot.glow.empty());

  // A key in the slot's data takes precedence; otherwise the key is derived from the reward.
  // Templates without the label skip the parsing, and with it a possible error in the log.
  auto word = [&](const Ref<Text>& label, const std::string& ownKey, std::string (*keyOf)(const Reward&)) {
    if (!label) return;
    std::optional<Reward> reward = ownKey.empty() ? ParseReward() : std::nullopt;
    label->SetText(Localized(reward ? keyOf(*reward) : ownKey));
  };
  word(_name, slot.name, LocalizationUtils::GetRewardNameKey);
  word(_description, slot.type, LocalizationUtils::GetRewardTypeKey);
}

void OfferRewardSlot::LoadIcon(const Ref<Image>& image) const {
  const RewardSlot& slot = _cashedRewardSlot;
  // An explicit icon replaces the sprite that would follow from type and item. If neither is
  // usable, the error is logged and the image stays as it was.
  if (!slot.icon.empty())
    GOUtils::LoadAddressableIcon(image, slot.icon);
  else if (std::optional<RewardType> type = ParseEnum<RewardType>(slot.reward_type))
    GUIConstants::LoadRewardSprite(image, *type, slot.reward_item);
  else
    CustomLog::LogError("Unexpected reward_type " + slot.reward_type);
}

void OfferRewardSlot::LoadBack() {
  rewards_gui::RewardTypeBackBindings::Show(_iconBack, _bindings,
                                            ParseEnum<RewardType>(_cashedRewardSlot.reward_type));
}

// Needs a known type and an item. The result carries just type, item and, if given, rarity, which
// is enough for finding texts and tiers.
std::optional<Reward> OfferRewardSlot::ParseReward() const {
  const RewardSlot& slot = _cashedRewardSlot;
  std::optional<RewardType> type = ParseEnum<RewardType>(slot.reward_type);
  if (!type || slot.reward_item.empty()) {
    CustomLog::LogError("Unexpected data in reward slot");
    return std::nullopt;
  }
  Reward reward{.type = *type, .item = slot.reward_item};
  if (!slot.reward_rarity.empty()) reward.args.Set("rarity", slot.reward_rarity);
  return reward;
}

std::optional<int32_t> OfferRewardSlot::FindTier() const {
  // Parses only when a tier is wanted, so other slots don't log errors from here.
  std::optional<Reward> reward = _cashedRewardSlot.show_tier == 1 ? ParseReward() : std::nullopt;
  // An item that the library doesn't know gives no tier, and ShowReward then hides the label.
  auto tierOf = [](const auto* found) { return found ? std::optional(found->tier) : std::nullopt; };
  if (reward && reward->type == RewardType::inv_item)
    return tierOf(LazyInjection<IInventoryLibrary>()->TryGetValue(reward->item));
  if (reward && reward->type == RewardType::unlock_blueprint)
    return tierOf(LazyInjection<IBlueprintLibrary>()->TryGetValue(reward->item));
  return std::nullopt;
}

Ref<SceneObject> OfferRewardSlot::GetTooltipTarget() const {
  return &(showsGems() ? _resourceIcon : _icon)->object();
}

// A compensated slot explains the compensation instead of the reward. Both branches pass on the
// callbacks; the carousel relies on onHide to resume its idle animation.
void OfferRewardSlot::ShowTooltip(Delegate<> onShow, Delegate<> onHide) {
  if (isCompensated())
    Tooltip::ShowTooltip(_compensationPanel, {TooltipTextData(Localized(CompensationTooltipMessage))},
                         {.onShow = onShow, .onHide = onHide});
  else
    TooltipLibrary::ShowOfferSlotTooltip(GetTooltipTarget(), _cashedRewardSlot,
                                         {&_button->object(), onShow, onHide});
}

// ---- CompactOfferRewardSlot

void CompactOfferRewardSlot::Init(const RewardSlot& rewardSlot, int32_t compensation) {
  OfferRewardSlot::Init(rewardSlot, compensation);
  _back->SetSprite(showsGems() ? _hardBackSprite : _rewardBackSprite);
  // Has to follow the base Init, which may have just shown the count.
  if (isCompensated()) SetShown(_count, false);
}

void CompactOfferRewardSlot::InitShadow(int32_t i, int32_t arrayCenter) {
  _shadow->SetAlpha(i == arrayCenter ? 1 : SideShadowAlpha);
}

// Uses the animated version and completes it at once, so both end in the same state. The duration
// of 1 is therefore never seen.
void CompactOfferRewardSlot::SetSlotPosition(const SlotPosition& position) {
  Sequence atOnce(this);
  SetSlotPosition(position, atOnce, Ease::linear, 1);
  atOnce.Complete();
}

void CompactOfferRewardSlot::SetSlotPosition(const SlotPosition& position, Sequence& sequence, Ease ease,
                                             float duration) {
  // Set at once, ahead of the movement: the carousel's roll animation measures distances between
  // these targets, not between current positions.
  targetPosition = position.pos;
  // Inserting at 0 makes the changes run side by side, also with those of other slots in the same
  // sequence.
  auto add = [&](Tween step) { sequence.Insert(0, step.SetEase(ease)); };
  add(TweenAnchored(&rectTransform(), position.pos, duration));
  add(TweenScale(this, position.scale, duration));
  add(TweenAlpha(object().GetOrAdd<CanvasGroup>(), position.alpha, duration));
  add(TweenAlpha(_tierLvlCanvas, position.showTier ? 1 : 0, duration));
  add(TweenScale(_icon, position.iconScale, duration));
  add(TweenScale(_iconBack, position.iconScale, duration));
}

// ---- SpecialOfferRewardSlot

void SpecialOfferRewardSlot::Init(const RewardSlot& rewardSlot, int32_t compensation) {
  OfferRewardSlot::Init(rewardSlot, compensation);
  // What follows isn't reversed by a later Init without compensation, so it depends on a fresh
  // slot, as OfferElementsConstructor creates for each reward.
  if (!isCompensated()) return;
  _iconRoot->SetSize({CompensatedIconSize, CompensatedIconSize});
  // Negative values pull the upper right corner inwards, here by 26 on both axes.
  _rewardRoot->Get<RectTransform>()->SetOffsetMax({-CompensationMargin, -CompensationMargin});
  _descriptionImage->SetEnabled(false);
  _description->SetEnabled(false);
  _name->SetEnabled(false);
}

void SpecialOfferRewardSlot::SetSkin(const OfferElementSkinData& skin) {
  // Without a sprite in the skin the template's own stays, but the colours are applied in any
  // case.
  if (skin.backSprite) _back->SetSprite(skin.backSprite);
  _back->SetColor(skin.backColor);
  _descriptionImage->SetColor(skin.descImageColor);
  _description->SetColor(skin.descFontColor);
  const OfferElementSkinData::Margin& margin = skin.backMargin;
  float more = isCompensated() ? CompensationMargin : 0;
  // The extra margin goes to the right and top, matching the shift of _rewardRoot in Init. With
  // margins of 10, a compensated slot gets -36 there and keeps 10 at the left and bottom.
  _back->rectTransform().SetOffsets({margin.left, margin.bottom}, {-margin.right - more, -margin.top - more});
}

}  // namespace offers_gui
