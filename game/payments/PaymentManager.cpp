/*
 * Keeps the player's offers in step with the server, sells them, and reports sales to the
 * statistics. Server commands fill `_offers`; timers and despawn commands take offers out again.
 * BuyOffer enters a purchase in `_pending` and asks the server, BuyOfferInternal then goes to the
 * store, OnPurchased closes the purchase, and OnApply hands out what the payment brought. Offers
 * whose price isn't money take the shorter way through BuyInnerOffer. While `_pending` holds
 * anything, RemoveOffer just notes the offer in `_expiredOffers`, and FinishProductPurchase
 * removes it later.
 */
#include "game/payments/PaymentManager.h"

#include "core/application/ApplicationHoldService.h"
#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/session/IGlobalParametersService.h"
#include "core/commands/session/SessionCommands.h"
#include "core/commands/time/ISchedulerService.h"
#include "core/localisation/Localized.h"
#include "core/login/IKinswayConnect.h"
#include "core/utils/PreferredRecords.h"
#include "engine/device/Preferences.h"
#include "external/IAdjustBridge.h"
#include "external/IPurchaseAnalyticsHelper.h"
#include "game/data/settings/ICurrencySettingsDict.h"
#include "game/economy/prices/Paying.h"
#include "game/economy/prices/PendingPurchases.h"
#include "game/economy/rewards/IRewardService.h"
#include "game/economy/rewards/IRewardTaskService.h"
#include "game/inventory/boosters/RewardTagHelper.h"
#include "game/payments/OffersTimersHelper.h"
#include "gui/common/splash/SplashScreenShowScreenBlockerTrigger.h"
#include "gui/core/GUITriggers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"
#include "libs/tasks/BrambleTasksUtilities.h"

namespace payments {

namespace {

using enum economy::RewardHandleContext;

constexpr double EarlyEnd = 2;  // an offer is removed this many seconds before the server ends it
constexpr economy::RewardHandleContext Purchased = DontShowOnUnlock | OverLimitByDefault | Offer;

// Before the player pays in the store, the offer's product is saved on the device under this key, because the
// offer may expire before the purchase is confirmed.
std::string AskedKey(const std::string& offer) { return "AskedOffer/" + offer; }
// Purchases wait under this key until the store has sent its prices, to be reported to the statistics.
constexpr std::string_view UnreportedKey = "UnreportedPurchases";

bool IsSpecial(const RKOfferItem& offer) {
  return offer.client.layout && offer.client.layout->type == OfferType::special;
}

}  // namespace

PaymentManager::PaymentManager(IRKCommandDispatcher& dispatcher, IRKCommandServer& server,
                               ISchedulerService& scheduler, IApplicationHoldService& applicationHoldService,
                               IWritableStorage& storage, IKinswayConnect& kinswayConnect,
                               IPlatformPaymentProvider& paymentProvider)
    : _dispatcher(dispatcher),
      _server(server),
      _schedulerService(scheduler),
      _applicationHoldService(applicationHoldService),
      _kinswayConnect(kinswayConnect),
      _paymentProvider(paymentProvider),
      _seenOffers(storage) {
  paymentProvider.onProductsReceived.Add(this, &PaymentManager::OnProductsReceived);
  dispatcher.onAfterSync.Add(this, &PaymentManager::OnAfterSync);
}

void PaymentManager::BindHandlers(Handlers& on) {
  on(&PaymentManager::OnSyncOffers);
  on(&PaymentManager::OnOfferActivate);
  on(&PaymentManager::OnOfferDespawn);
  on(&PaymentManager::OnOffersIds);
  on(&PaymentManager::OnPurchased);
  on(&PaymentManager::OnApply);
}

// ---- the store

void PaymentManager::Init() {
  // Without the reset, Initialize would return the previous login's result at once.
  _paymentProvider.Reset();
  LoadProducts().Fail(this, [](const ErrorPtr& error) { CustomLog::LogException(error); });
}

// Tries until the store has sent its prices: without them, nothing can be sold for money.
IBrambleTask<> PaymentManager::LoadProducts() {
  const int login = ++_logins;
  // The pauses double from 5 seconds: 5, 10, 20 and so on up to 320, then 600, because 640 exceeds
  // the limit of 10 minutes. A later Init raises `_logins`, so the loop of an earlier login stops
  // after its next answer from Initialize instead of running on beside the new one.
  for (TimeSpan pause = 5s; !co_await _paymentProvider.Initialize() && login == _logins;
       pause = std::min<TimeSpan>(2 * pause, 10min))
    co_await BrambleTasksUtilities::Delay(pause);
}

void PaymentManager::OnProductsReceived(const std::string& localCurrency) {
  if (!localCurrency.empty()) UpdateUserCurrency(localCurrency);
  // Set even when the products came without the store's prices; GetOffer asks the provider itself
  // whether the prices are there.
  _paymentInitialized = true;
  // The list is read and deleted before anything is reported, because ReportPurchase writes an
  // item back under the same key if the prices are still missing. Deleting afterwards would lose
  // those items.
  const std::vector<StoreItem> sold = unreported();
  engine::ThePreferences().Delete(UnreportedKey);
  engine::ThePreferences().Save();
  for (const StoreItem& item : sold) ReportPurchase(item);
  onPaymentProductReceived.Shoot();
}

void PaymentManager::UpdateUserCurrency(const std::string& currency) {
  _currentCurrency = currency;
  // Before the sync is complete, the command has to wait. SendCurrency reads `_currentCurrency`
  // when it runs, so if the currency changes during the wait, the latest one is sent.
  if (_dispatcher.syncComplete())
    SendCurrency();
  else
    _dispatcher.onSyncReady.Add(this, &PaymentManager::SendCurrency);
}

void PaymentManager::SendCurrency() {
  _server.SendCommandToServer(RKUpdateLocalUserCurrencyCommand{.currency = _currentCurrency});
}

// ---- adding and removing offers

void PaymentManager::OnSyncOffers(const RKSyncOffersCommand& command) {
  // Cleared before the purchases are ended below: FinishProductPurchase removes the offers noted
  // here, and an old note must not remove an offer that this sync has just delivered.
  _expiredOffers.clear();
  _offers.Clear();
  for (const auto& [ident, offer] : command.data) _offers.Set(ident, std::make_shared<RKOfferItem>(offer));
  // If the game hasn't reconnected before this sync, open purchases may block the screen. End them.
  while (!_pending.empty()) FinishProductPurchase(std::string(_pending.front().key), false);
  for (const OfferPtr& offer : GetOffers()) CreateTimer(*offer);
}

void PaymentManager::OnAfterSync() {
  _dispatcher.DispatchCommand(
      DisposeNotifsByPatternCommand{.pattern = NotificationHelper::GetNameForSpecialOffer("*")});
  _seenOffers.Read();
  // Offers that no longer exist are forgotten, so the list doesn't keep growing, and an offer that
  // returns under the same ident in a later sync gets its badge again.
  _seenOffers.RemoveIf([this](const std::string& ident) { return !_offers.Contains(ident); });
  _purchasedOffers.clear();
  for (const OfferPtr& offer : GetOffers()) {
    if (!offer->client.layout)
      CustomLog::LogError("Offer client layout data is null for offer " + offer->ident);
    if (IsSpecial(*offer) && !_seenOffers.Has(offer->ident)) RaiseBadge(offer->ident);
  }
}

void PaymentManager::OnOfferActivate(const RKActivateOfferCommand& command) {
  const RKOfferItem& offer = command.data;
  bool isNew = !_offers.Contains(offer.ident);
  CustomLog::Log(isNew ? "New offer received " + offer.ident : "Offer " + offer.ident + " replaced");
  _offers.Set(offer.ident, std::make_shared<RKOfferItem>(offer));
  // A renewed offer can be bought again, and an expiry noted during a running purchase must not
  // remove the renewed version when that purchase ends.
  _purchasedOffers.erase(offer.ident);
  _expiredOffers.erase(offer.ident);
  CreateTimer(offer);
  if (isNew && IsSpecial(offer)) RaiseBadge(offer.ident);
  onOfferActivated.Shoot(offer.ident);
}

void PaymentManager::OnOfferDespawn(const RKDespawnOfferCommand& command) {
  if (!_offers.Contains(command.ident)) return;
  CustomLog::Log("Despawn offer " + command.ident);
  _seenOffers.RemoveIf([&](const std::string& ident) { return ident == command.ident; });
  RemoveOffer(command.ident);
}

void PaymentManager::CreateTimer(const RKOfferItem& offer) {
  std::string name = OffersTimersHelper::ConstructTimerIdent(offer.ident);
  // An earlier timer of the same name goes first, even when the new version has no lifetime,
  // because it would remove the replaced offer at the old time.
  _schedulerService.ForceKillTimer(name);
  if (offer.lifetime.value_or(0) <= 0) return;
  auto timeOut = [this, ident = offer.ident](const std::string&) {
    // The offer may already be gone through a despawn or a sync, neither of which stops its timer,
    // and RemoveOffer needs an offer that exists.
    if (!_offers.Contains(ident)) return;
    CustomLog::Log("Offer timeout " + ident);
    RemoveOffer(ident);
  };
  // With spawned_at 1000 and a lifetime of 600, the timer ends at 1000 + 600 - 2 = 1598.
  auto timer =
      _schedulerService.Register(name, offer.spawned_at + *offer.lifetime - EarlyEnd, 0, {this, timeOut});
  CustomLog::Log(
      Format("Created timer for offer {0} that will expire in {1:F0}", offer.ident, timer->duration()));
}

// The player may be paying for an offer: while a purchase is in progress, none is removed.
void PaymentManager::RemoveOffer(std::string ident) {
  if (!_pending.empty()) return void(_expiredOffers.insert(std::move(ident)));
  bool isSpecial = IsSpecial(*_offers.At(ident));
  _offers.Remove(ident);
  if (isSpecial)
    _dispatcher.DispatchCommand(
        DisposeNotificationCommand{.pattern = NotificationHelper::GetNameForSpecialOffer(ident)});
  onOfferDeactivated.Shoot(ident);
}

void PaymentManager::RaiseBadge(const std::string& ident) {
  _dispatcher.DispatchCommand(
      NewNotificationCommand{.pattern = NotificationHelper::GetNameForSpecialOffer(ident)});
}

void PaymentManager::MakeSpecialOfferSeen() {
  _dispatcher.DispatchCommand(
      DisposeNotifsByPatternCommand{.pattern = NotificationHelper::GetNameForSpecialOffer("*")});
  std::vector<std::string> special;
  for (const auto& [ident, offer] : _offers)
    if (IsSpecial(*offer)) special.push_back(ident);
  _seenOffers.Add(special);
}

// ---- queries

OfferPtr PaymentManager::Find(const std::string& ident) const {
  const OfferPtr* offer = _offers.Find(ident);
  return offer ? *offer : nullptr;
}

PaymentManager::Offers PaymentManager::GetOffers() const {
  Offers all;
  for (const auto& [ident, offer] : _offers) all.push_back(offer);
  return all;
}

PaymentManager::Offers PaymentManager::ByWeight(int32_t RKOfferItem::ClientData::* isShown) const {
  Offers shown = GetOffers();
  // `isShown` selects the field, show_hud or show_popup, that must be above zero. Of the rest, the
  // heaviest comes first and equals keep their order: weights 10, 30, 10 become 30, the first 10,
  // the second 10.
  std::erase_if(shown, [&](const OfferPtr& offer) { return offer->client.*isShown <= 0; });
  std::ranges::stable_sort(shown, std::greater(),
                           [](const OfferPtr& offer) { return offer->client.show_weight; });
  return shown;
}

ProductPtr PaymentManager::GetOffer(const std::string& ident) {
  OfferPtr offer = Find(ident);
  if (!offer) return nullptr;
  // Comes before the check of the store, because an offer that isn't sold for money needs no store
  // prices.
  if (offer->IsInnerOffer()) return std::make_shared<InnerProductWrapper>(offer);
  if (offer->IsDoubleOfferParent()) {
    auto child = [&](size_t index) -> ProductPtr {
      OfferPtr found = index < offer->childs.size() ? Find(offer->childs[index]) : nullptr;
      // A child that is itself a parent is refused, which keeps the recursion one level deep even
      // if offers name each other as children.
      return found && !found->IsDoubleOfferParent() ? GetOffer(offer->childs[index]) : nullptr;
    };
    auto pair = std::make_shared<DoubleProductWrapper>(offer, child(0), child(1));
    if (pair->IsValid()) return pair;
    CustomLog::LogWarning("can not find childs for id: " + ident);
    return nullptr;
  }
  if (!_paymentProvider.isInitialized()) return nullptr;  // the store hasn't sent its prices yet
  std::optional<PaymentItem> item = _paymentProvider.GetProductItem(offer->product, offer->product_id);
  if (!item) {
    CustomLog::LogError("can not find product item:: product: " + offer->product +
                        " id: " + offer->product_id);
    return nullptr;
  }
  const std::string* symbol = _currencySettingsDict->template_().currency_symbols_map.Find(item->currency);
  return std::make_shared<ProductWrapper>(offer, item, symbol ? *symbol : item->currency);
}

// ---- buying

void PaymentManager::BuyOffer(const std::string& offerIdent, Delegate<bool> callBack) {
  const std::string ident = offerIdent;
  OfferPtr offer = Find(ident);
  if (offer && offer->IsInnerOffer()) return BuyInnerOffer(*offer, callBack);
  if (!offer || _pending.Contains(ident)) {
    CustomLog::LogError(offer ? "Product " + ident + " already in pending products"
                              : "No products found for ident " + ident);
    WarnThatImpossible();
    return callBack(false);
  }
  if (offer->IsDoubleOfferParent()) {
    CustomLog::LogError("unexpected - need to buy child");
    return callBack(false);
  }

  auto blocker = std::make_shared<DefaultCancellable>();
  // Entered before the blocker is shown or the server is asked, because both the cancel handler
  // and the server's answers look the purchase up here.
  _pending.Set(ident, {callBack, blocker});
  CustomLog::Log("Product " + ident + " set as pending");
  // Cancelling `blocker` also cancels the purchase, unless the server has already allowed it.
  blocker->onCancel.Add(this, [this, ident] {
    // FinishProductPurchase takes the entry out before it cancels the blocker, so when the cancel
    // comes from there, nothing is found and the purchase isn't finished twice. Once isAllowed is
    // set, the store may be taking the money, so a cancel no longer ends the purchase.
    if (const PendingProduct* purchase = _pending.Find(ident); purchase && !purchase->isAllowed)
      FinishProductPurchase(ident, false);
  });
  _dispatcher.DispatchCommand(gui::SplashScreenShowScreenBlockerTrigger{.cancelHandler = blocker});
  auto allowed = [this, ident, blocker](auto&&...) {
    // A cancelled blocker means that the purchase has ended meanwhile, for example through a sync.
    // Its entry is gone, so the late answer must neither look it up nor open the store.
    if (blocker->canceled()) return;
    _pending.At(ident).isAllowed = true;
    BuyOfferInternal(ident);
  };
  auto refused = [this, ident, blocker](auto&&...) {
    CustomLog::Log("Cant buy offer");
    if (blocker->canceled()) return;
    FinishProductPurchase(ident, false);
    WarnThatImpossible();
  };
  _server.SendTransactionToServer(
      RequestFor(*offer),
      {.onCommit = {this, allowed}, .onRollback = {this, refused}, .ifRefused = IfRefused::playOn});
}

// A child of a double offer is requested through its parent: if "pair" has the children "a" and
// "b", buying "b" sends the ident "pair" and the option "b", while `_pending` holds "b".
RKRequestOfferCommand PaymentManager::RequestFor(const RKOfferItem& offer) const {
  if (!offer.IsDoubleOfferChild()) return {.ident = offer.ident};
  for (const auto& [ident, other] : _offers)
    if (other->IsDoubleOfferParent() && std::ranges::count(other->childs, offer.ident) > 0)
      return {.ident = ident, .option = offer.ident};
  CustomLog::LogError("can not find parent for offer:: " + offer.ident);
  return {.option = offer.ident};
}

void PaymentManager::BuyInnerOffer(const RKOfferItem& offer, const Delegate<bool>& callBack) {
  if (_pending.Contains(offer.ident)) return callBack(false);
  auto refund = economy::PayOrWarn(offer.price);
  // Without a refund nothing was paid, so nothing is sent or left pending. Otherwise the price is
  // already paid, and the refund goes to `_purchases` along with the request.
  if (!refund) return callBack(false);
  _pending.Set(offer.ident, {callBack});
  // Tells the caller of the purchase, which stays in `_pending` until the server confirms it.
  auto paid = [this, ident = offer.ident](auto&&) {
    // The callback is swapped for an empty one, so that FinishProductPurchase won't tell the
    // caller again. If OnPurchased came first, the entry is gone and the caller already knows.
    if (_pending.Contains(ident)) std::exchange(_pending.At(ident).callback, {})(true);
  };
  auto refused = [this, ident = offer.ident](auto&&) { FinishProductPurchase(ident, false); };
  _purchases->Send("offer/" + offer.ident, refund, RKRequestOfferCommand{.ident = offer.ident},
                   {.onCommit = {this, paid}, .onRollback = {this, refused}});
}

IBrambleTask<> PaymentManager::BuyOfferInternal(std::string ident) {
  OfferPtr offer = Find(ident);
  if (!offer) co_return;  // a sync has removed the offer and ended the purchase
  // This must be saved before the store opens, so that the record survives if the game is closed
  // there. A failed purchase leaves it in place; OnPurchased deletes it.
  engine::ThePreferences().SetText(AskedKey(ident), ToJson(StoreItem{offer->product, offer->product_id}));
  engine::ThePreferences().Save();
  // The store's own screens pause the game. After a long pause, the game normally reconnects; this request
  // prevents that.
  auto away = std::make_shared<IgnoreHoldRequest>();
  _applicationHoldService.WaitFor(away);
  bool isPaid = false;
  ErrorPtr failure;
  try {
    isPaid = co_await _paymentProvider.BuyProduct(ident, offer->uid, offer->product, offer->product_id);
  } catch (...) {
    failure = ErrorPtr::Current();
  }
  away->Cancel();
  if (failure)
    CustomLog::LogException(failure);
  else
    CustomLog::Log(Format("BuyProduct:: {0}", isPaid));
  // A paid purchase stays pending until OnPurchased finishes it. The server is asked to check the
  // payments, so that it can confirm this one.
  if (isPaid) co_return _server.SendCommandToServer(RKCheckPaymentsCommand());
  FinishProductPurchase(ident, false);
}

void PaymentManager::BuyOfferByDevCommand(const std::string& offer, Delegate<bool> callBack) {
  auto paid = [this, callBack](auto&&...) {
    _server.SendCommandToServer(RKCheckPaymentsCommand());
    CustomLog::Log("BuyProduct DEV:: True");
    callBack(true);
  };
  auto refused = [callBack](auto&&...) {
    CustomLog::LogError("BuyProduct DEV:: failed");
    callBack(false);
  };
  _server.SendTransactionToServer(RK_Dev_BuyOffer{.ident = offer},
                                  {.onCommit = {this, paid}, .onRollback = {this, refused}});
}

void PaymentManager::WarnThatImpossible() {
  _dispatcher.DispatchCommand(
      gui::ShowWarningTrigger{.code = localisation::Localized("error/purchase_error/description")});
}

void PaymentManager::FinishProductPurchase(const std::string& product, bool success) {
  if (!_pending.Contains(product)) return CustomLog::LogWarning("Product " + product + " not in pending");
  // Copied and removed first, because cancelling the blocker calls back into this class, and the
  // callback may start the next purchase. Both must find this one gone.
  PendingProduct purchase = _pending.At(product);
  _pending.Remove(product);
  CustomLog::Log("Product " + product + " removed from pending");
  if (purchase.blocker && !purchase.blocker->canceled()) purchase.blocker->Cancel();
  CatchAndLog("the callback of a purchase", [&] { purchase.callback(success); });
  // The set is emptied before the loop, because RemoveOffer may add to it again: with purchases A
  // and B open, finishing A puts an expired offer back, and finishing B removes it.
  for (const std::string& ident : std::exchange(_expiredOffers, {}))
    if (_offers.Contains(ident)) RemoveOffer(ident);
}

// ---- the server's confirmation

void PaymentManager::OnPurchased(const RKBuyConfirmOfferCommand& command) {
  CustomLog::Log("On offer purchased: " + command.ident);
  OfferPtr offer = Find(command.ident);  // FinishProductPurchase may remove the offer
  _purchasedOffers.insert(command.ident);
  FinishProductPurchase(command.ident, true);
  if (!offer) {  // the offer has expired since the player was asked to pay
    CustomLog::LogWarning("There is no offer " + command.ident);
    const std::string asked = engine::ThePreferences().GetText(AskedKey(command.ident));
    if (!asked.empty()) ReportPurchase(FromJson<StoreItem>(asked));
  } else if (offer->IsInnerOffer()) {
    // An offer that wasn't bought with money carries its rewards in `contents`, and they are given
    // here. What a payment brought arrives with OnApply.
    _rewardService->HandleReward(offer->contents, Purchased);
    Show(offer->contents);
  } else if (!offer->IsDoubleOfferParent()) {
    ReportPurchase({offer->product, offer->product_id});
  }
  engine::ThePreferences().Delete(AskedKey(command.ident));
  engine::ThePreferences().Save();
}

std::vector<PaymentManager::StoreItem> PaymentManager::unreported() {
  return ReadPreferred<std::vector<StoreItem>>(UnreportedKey);
}

void PaymentManager::ReportPurchase(const StoreItem& sold) {
  // Without prices there is no amount to report, so the ids are queued, and OnProductsReceived
  // tries again.
  if (!_paymentProvider.isInitialized()) {
    std::vector<StoreItem> all = unreported();
    all.push_back(sold);
    return engine::ThePreferences().SetText(UnreportedKey, ToJson(all));
  }
  std::optional<PaymentItem> item = _paymentProvider.GetProductItem(sold.product, sold.product_id);
  if (!item) return;
  // This event takes the amount in the player's currency, the next two steps take dollars: for a
  // product of 4.99 dollars that costs this player 5.49 EUR, it gets 5.49 and EUR, and they get
  // 4.99.
  _adBridge->SendPurchaseEvent({item->localPrice, item->currency, item->product, item->quantity, item->sku});
  _externalAnalytics->SendExternalPurchaseEvents(item->price);
  if (QuorlithVexaProjectData* project = _kinswayConnect.projectData()) project->payment_sum += item->price;
}

void PaymentManager::OnApply(const RKApplyPaymentCommand& command) {
  CustomLog::Log("Apply payment");
  _globalParametersService->IncrementPaymentComplete();
  _rewardService->HandleReward(command.data, Purchased);
  Show(command.data);
}

// Shows the rewards that were bought, unless a listener of onOfferBought does so. Days of the battle pass are
// left out, because BattlePassManager shows their rewards.
void PaymentManager::Show(const std::vector<Reward>& rewards) {
  // Both callers have already passed the rewards to `_rewardService`, so a listener that sets
  // isShown holds back just the windows, not the rewards.
  Bought bought{rewards};
  onOfferBought.Shoot(bought);
  if (bought.isShown) return;
  for (const Reward& reward : rewards) {
    if (reward.type == RewardType::battle_pass_day || !inventory::RewardTagHelper::NeedToShow(reward))
      continue;
    // The premium battle pass may be bought in the pass's own window, which holds back windows of normal
    // priority. So the window of this reward gets a higher one.
    const auto order = reward.type == RewardType::battle_pass_premium ? BattlePassRewardsFromBank : None;
    _rewardWindows->HandleReward(reward, {.handleContext = ForceShow | order, .handleRewardsByMyself = true});
  }
}

}  // namespace payments
