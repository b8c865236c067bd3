/*
 * Fills the debug menu's pages for offers, payments and the battle pass. RegisterOfferPages ties
 * page names to providers, and a provider adds labels, inputs and buttons to the DebugUIPage it is
 * given. The handlers run later, on a click: they look services up through The at that moment,
 * then call a manager, open a window or send a developer command. They hold copies of the text
 * fields and read them with *, which relies on a copy sharing its value with the input on the
 * page.
 */
#include "core/commands/payloads/quests/BattlePassPayloads.h"
#include "core/commands/payloads/quests/QuestEnums.h"
#include "core/commands/payloads/store/OfferPayloads.h"
#include "core/commands/payloads/store/RKOfferItem.h"
#include "core/commands/session/SessionCommands.h"
#include "debug/pages/Cheats.h"
#include "game/data/Reward.h"
#include "game/data/RewardType.h"
#include "game/data/offers/IOffersShowCaseLayoutDict.h"
#include "game/goals/quests/IQuestService.h"
#include "game/offers/IOffersShowCaseLayoutManager.h"
#include "game/offers/IOffersShowCaseManager.h"
#include "game/payments/IPaymentManager.h"
#include "game/payments/ProductWrapper.h"
#include "game/rewards/IBattlePassManager.h"
#include "gui/core/IGUIManager.h"
#include "gui/core/MessagePriority.h"
#include "gui/core/Presenter.h"
#include "gui/offers/bank/OffersShowCasePresenter.h"
#include "gui/offers/popup/SpecialOfferPresenter.h"
#include "gui/rewards/windows/OffersRewardWindow.h"

namespace debug {
namespace {

using payments::IPaymentManager;
using rewards::IBattlePassManager;

// The dictionary is reloaded before the layout manager updates from it, and the showcase manager
// is cleared last. "default" is also the layout that the "Show offers showcase" button opens.
void ReloadLayouts() {
  The<IOffersShowCaseLayoutDict>().Reload();
  The<offers::IOffersShowCaseLayoutManager>().UpdateLayout("default");
  The<offers::IOffersShowCaseManager>().Clear();
}

// Shows the starter pack's window with the player's first special offer.
void ShowStarterPack() {
  // An offer counts as special here when its lifetime is above 0. The first match in the manager's
  // order returns at once, so the throw below is reached only when no offer matches or there are
  // none.
  for (const auto& offer : The<IPaymentManager>().GetOffers())
    if (offer->lifetime > 0)
      return NewPresenter<offers_gui::SpecialOfferPresenter>()->EnqueueToShow(offer->ident, {offer->ident},
                                                                              MessagePriority(-1));
  throw InvalidOperationError("There is no special offer: activate one first");
}

void OffersDebugDataProvider(DebugUIPage& page) {
  Send(RK_Dev_GetOfferList());  // the page "Activate New" lists these offers
  page.Item()
      .Button("Reload offers dict data", ReloadLayouts)
      .Opener("show starter pack offer", ShowStarterPack)
      .Opener("Show offers showcase",
              [] { NewPresenter<offers_gui::OffersShowCasePresenter>()->Show("default"); });
}

void OffersCurrencyDebugUIDataProvider(DebugUIPage& page) {
  TextField currency = "USD";
  page.Row().Button("Set", [=] { The<IPaymentManager>().UpdateUserCurrency(*currency); }).Input(currency);
}

void OffersSpawnDebugUIDataProvider(DebugUIPage& page) {
  std::vector<std::string> idents = The<IPaymentManager>().GetOffersIdsDev();
  if (idents.empty()) {
    Send(RK_Dev_GetOfferList());
    page.Item().Label("The server is being asked for its offers: open this page again.");
  }
  // Sorts this function's own vector, so the manager's order is untouched. After the request above
  // the vector is empty, and the loop adds no entries.
  std::ranges::sort(idents);
  for (const std::string& ident : idents)
    page.Item().Entry("Activate: " + ident, [=] { Send(RKDevSpawnOfferCommand{.ident = ident}); });
}

void OffersDictPresetUIDataProvider(DebugUIPage& page) {
  TextField bank = "bank_prefab_name", widget = "widget_prefab_name",
            fullScreen = "full_screen_offer_prefab_name";
  // Overrides every layout in place: the slots in the two maps stay and only their values change,
  // so a layout with two bank slots gets the same bank name in both. Offers without a layout are
  // skipped, not given one.
  auto change = [=] {
    for (const auto& offer : The<IPaymentManager>().GetOffers()) {
      // Changes the manager's own records, which are const for all other code. The change lasts until the
      // server sends the offers again.
      auto& layout = const_cast<RKOfferItem&>(*offer).client.layout;
      if (!layout) continue;
      for (auto& [slot, name] : layout->bank_template_name) name = *bank;
      layout->widget_template_name = *widget;
      for (auto& [slot, name] : layout->full_screen_offer_template_name) name = *fullScreen;
    }
  };
  page.Item()
      .Label(*bank)
      .Input(bank)
      .Label(*widget)
      .Input(widget)
      .Label(*fullScreen)
      .Input(fullScreen)
      .Button("change", change);
}

void OffersGrifterEmulateDebugUIDataProvider(DebugUIPage& page) {
  TextField actionId = "0", groupId = "0";
  auto send = [=] {
    // Parsed in its own statement, ahead of the command, so when both texts are bad the complaint
    // about the group comes first.
    uint32_t group = OrComplain<uint32_t>(*groupId, "Group id '{0}' is not uint32!");
    Send(RKEmulateGrifterCommand{
        .action_id = OrComplain<uint32_t>(*actionId, "Action id '{0}' is not uint32!"), .group_id = group});
  };
  page.Item().Button("Emulate", send).Input(actionId, "action_id").Input(groupId, "groud_id");
}

void OfferRewardDebugDataProvider(DebugUIPage& page) {
  TextField type = "empty", ident = "empty", count = "1", icon;
  // Only displays a made-up reward; no command to grant it is sent here. Type text that names no
  // RewardType falls back to resource. Init precedes Show so that the window already has its
  // reward when it appears.
  auto show = [=] {
    Reward reward{.type = ParseEnum<RewardType>(*type).value_or(RewardType::resource),
                  .item = *ident,
                  .count = Strictly<int32_t>(*count)};
    auto window = The<IGUIManager>().LoadWindow<rewards_gui::OffersRewardWindow>();
    window->Init(reward, *icon);
    window->Show();
  };
  page.Item()
      .Input(type, "RewardType:")
      .Input(ident, "Ident:")
      .Input(count, "Count:")
      .Input(icon, "IconOverride:")
      .Opener("Spawn", show);
}

void PaymentsDebugDataProvider(DebugUIPage& page) {
  for (const auto& offer : The<IPaymentManager>().GetOffers()) {
    std::string ident = offer->ident;
    auto product = The<IPaymentManager>().GetOffer(ident);
    // GetOffer may yield no product, so this flag also guards the calls on product in the label
    // below. Without a price the label is the ident alone.
    bool hasPrice = product && product->HasPaymentItem();
    auto buy = [=] {
      The<IPaymentManager>().BuyOffer(ident, [=](bool success) {
        CustomLog::Log(Format("Payment for {0} is success:: {1}", ident, success));
      });
    };
    page.Row()
        .Label(hasPrice ? Format("{0}:{1} {2}", ident, product->price(), product->currency()) : ident)
        .Entry(ident, buy);
  }
}

// Looks for the current pass on each click, not when the page is built, so the wrapped action is
// skipped if the pass has gone by then.
DebugUIData::Action WithPass(DebugUIData::Action action) {
  return [=] {
    if (The<IBattlePassManager>().current()) action();
  };
}

// Needs a current pass, because current() is dereferenced at once; the page wraps it in WithPass
// for that reason. The id is read before the command goes out, so the callback marks that same
// pass as premium even if the current one has changed meanwhile.
void SetPremium() {
  Transact(RK_Dev_BattlePassSetPremium(), [id = The<IBattlePassManager>().current()->id] {
    The<IBattlePassManager>().SetPremium(Format("{0}", id));
  });
}

void BattlePassDebugDataProvider(DebugUIPage& page) {
  TextField day = "0";
  page.Item()
      .Button("Skip day", WithPass([] { Transact(RK_Dev_BattlePassSkipDay()); }))
      .Button("Wipe pass", [] { Transact(RK_Dev_BattlePassReset()); })
      .Button("Set premium", WithPass(SetPremium))
      .Button("Buy premium offer", WithPass([] { The<IBattlePassManager>().BuyPremiumPass(); }))
      .Input(day, "Day")
      .Button("Buy day offer", WithPass([=] { The<IBattlePassManager>().BuyDay(*day); }));
}

void BattlePassQuestsDebugDataProvider(DebugUIPage& page) {
  for (const goals::QuestPtr& quest : The<goals::IQuestService>().GetQuests())
    if (quest->questType() == QuestType::battlePass)
      page.Item().Entry("Complete: " + quest->ident(),
                        [id = quest->ident()] { Send(RK_Dev_BattlePassCompleteQuests{.quest_id = id}); });
}

}  // namespace

void RegisterOfferPages(DebugUIMenu& menu) {
  menu.Add("Offers", OffersDebugDataProvider);
  menu.Add("Offers|Set currency", OffersCurrencyDebugUIDataProvider);
  menu.Add("Offers|Activate New", OffersSpawnDebugUIDataProvider);
  menu.Add("Offers|Override Dict Preset", OffersDictPresetUIDataProvider);
  menu.Add("Offers|Grifter Emulate", OffersGrifterEmulateDebugUIDataProvider);
  menu.Add("Offers|ShowRewards", OfferRewardDebugDataProvider);
  menu.Add("Payments", PaymentsDebugDataProvider);
  menu.Add("BattleBass", BattlePassDebugDataProvider);
  menu.Add("BattleBass|Quests", BattlePassQuestsDebugDataProvider);
}

}  // namespace debug
