/*
 * Fills a row of reward tiles and the scrolling text of a message. MailRewardContainer makes the
 * tiles, reuses them at later calls of Init, and passes the claimed state on to them. A tile's own
 * Init updates neither the fading nor the glow, so SetClaimedState must follow it, as it does in
 * the container.
 */
#include "gui/mail/MailWidgets.h"

#include "core/container/LazyInjection.h"
#include "core/pools/SimplePoolManager.h"
#include "engine/scene/Templates.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/ScrollView.h"
#include "game/data/settings/ISettingsDict.h"
#include "gui/common/rewards/RewardShowSettings.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"

namespace mail_gui {

// ---- tiles

void MailRewardTile::SetClaimedState(bool isClaimed) {
  _itemCanvasGroup->SetAlpha(isClaimed ? 0.3f : 1);
  SetShown(_acceptedImage, isClaimed);
}

void MailRewardCounterView::SetCount(size_t count) { _title->SetText(Format("+{0}", count)); }

void MailRewardListView::Created() {
  _button->AddClickListener(this, [this] {
    // The flag is read at the time of the click, so a tile stops showing its tooltip once it is
    // claimed, though the listener stays.
    if (!_isClaimed) TooltipLibrary::ShowRewardTooltip(&object(), _reward);
  });
}

void MailRewardListView::Init(const Reward& reward, bool halo) {
  _reward = reward;
  _halo = halo;
  GUIConstants::LoadRewardSprite(_icon, reward.type, reward.item);

  const std::optional<Rarity> rarity = reward.itemRarity();
  // Tiles are reused, so a reward without a rarity has to clear what an earlier reward may have
  // left on the icon.
  if (rarity)
    RarityImage::SetImageRarityMaterial(_icon, *rarity, _rarityOutline);
  else
    RarityImage::ClearRarity(_icon);
  // A missing rarity and the common one are treated alike: neither shows the rarity background.
  const bool isRare = rarity && rarity != Rarity::common;
  SetShown(_rarityBack, isRare);
  if (isRare) GOUtils::LoadAddressableIcon(_rarityBack, GUIConstants::RARITY_SPRITE_PATH, NameOf(*rarity));

  const ResourceIcons& colors = GUIConstants::settings().resourceIcons;
  SetShown(_title, reward.type != RewardType::customisation_item);
  _title->SetText(
      TextValueFormatter::FormatNumerical(reward.count, {.shortValue = true, .superShort = true}));
  _title->SetColor(reward.item == "hard"   ? colors.HardColor
                   : reward.item == "soft" ? colors.SoftColor
                                           : colors.NormalDarkenColor);

  // With a halo the background stays hidden even after the claim has ended the glow, because only
  // Init sets it.
  SetShown(_back, !halo);
  const bool isStuff = reward.type == RewardType::resource || reward.type == RewardType::reagent;
  _back->SetSprite(isStuff ? _backResource : _backItem);
}

void MailRewardListView::SetInteractable(bool isInteractable) { SetShown(_button, isInteractable); }

void MailRewardListView::SetClaimedState(bool isClaimed) {
  MailRewardTile::SetClaimedState(isClaimed);
  _isClaimed = isClaimed;
  SetGlowing(_halo && !isClaimed);
}

void MailRewardListView::SetGlowing(bool isGlowing) {
  // Does nothing if the glow is already in the wanted state, so repeated calls neither spawn a
  // second pool object nor release one twice.
  if (isGlowing == bool(_glow)) return;
  if (!isGlowing) return std::exchange(_glow, nullptr)->Release();
  _glow = SimplePoolManager::Spawn("UI_Large_Glow_common", &_itemCanvasGroup->object());
  // `_glow` is still null here, so the next call with true tries again.
  if (!_glow) return;
  _glow->object().SetAsFirstSibling();
  _glow->transform().SetLocalScale(Vector3{1, 1, 1} * _particleScale);
}

// ---- the row of rewards

void MailRewardContainer::Init(std::span<const Reward> rewards, bool isClaimed) {
  // With `_maxRewards` at 7 and 9 rewards, 7 tiles are shown and the counter says "+2".
  const size_t shown = std::min(rewards.size(), size_t(_maxRewards));
  if (rewards.size() > shown) {
    if (!_counter)
      _counter =
          TheTemplates().Copy<MailRewardCounterView>("GUI/GUIWidget/Mail/MailRewardCounterView", &object());
    _counter->object().SetAsFirstSibling();  // the counter comes before the rewards
    _counter->SetCount(rewards.size() - shown);
  }
  SetShown(_counter, rewards.size() > shown);

  const RewardShowSettings settings(*LazyInjection<ISettingsDict>().instance());
  // Makes only the tiles that are lacking. If 5 rewards are followed by 3, the last two tiles are
  // hidden and kept for later, so `_views` doesn't shrink.
  while (_views.size() < shown)
    _views.push_back(TheTemplates().Copy<MailRewardListView>(_templatePath, &object()));
  for (size_t index = 0; index < _views.size(); ++index) {
    SetShown(_views[index], index < shown);
    if (index >= shown) continue;
    _views[index]->Init(rewards[index], settings.NeedToShow(rewards[index]));
    _views[index]->SetInteractable(_isInteractable);
  }
  // Must come after the loop, because the glow depends on the `_halo` that each tile's Init has
  // just set.
  ChangeState(isClaimed);
}

// Can also be called alone when the rewards are claimed, as it needs no new list of rewards.
void MailRewardContainer::ChangeState(bool isClaimed) {
  for (const Ref<MailRewardListView>& view : _views) view->SetClaimedState(isClaimed);
  if (_counter) _counter->SetClaimedState(isClaimed);
}

// ---- the text

void ScrollingText::SetText(std::string text) { _words->SetText(std::move(text)); }

void ScrollingText::LateFrame() {
  // Compared each frame and not in SetText, because the heights can change after the text is set.
  // At equal heights, scrolling is off.
  _scrollRect->SetEnabled(_scrollRect->content()->height() > _scrollRect->viewport()->height());
}

}  // namespace mail_gui
