/*
 * Declares the chat service, which keeps a state and a dialog entry for each customer by id and
 * looks up the views in the caller's list. Subclasses can run the same chats in another scene by
 * overriding the three protected getters.
 */
#pragma once

#include "core/container/LazyInjection.h"
#include "game/customers/services/ICustomersDialogService.h"

namespace pathfinder {
class IPathfinderService;
}
namespace shop {
class IMapItemManager;
}

namespace customers {

class ICustomerEmotionHelper;

class CustomersDialogService : public virtual ICustomersDialogService {
 public:
  void InitializeCustomers(Ref<const CustomerViews> customers) override;
  void RemoveCustomer(Id customerId) override;
  void Clear() override;

  void SetAvailable(Id customerId, bool isAvailable) override;
  bool CheckDialog(Id customerId) override;
  bool CheckInvite(Id customerId) override;
  std::optional<DialogInfo> GetDialogInfo(Id customerId) const override;
  void SetAnimationReady(Id customerId) override;
  void FinishDialog(Id customerId) override;

 protected:
  // CheckConditions goes through these getters and not through the fields, so an override takes
  // effect there.
  virtual shop::IMapItemManager& mapItemManager() const;
  virtual pathfinder::IPathfinderService& pathFinderService() const;
  virtual SceneType GetSceneType() const { return SceneType::shopScene; }

 private:
  // The order matters, because states are compared with <= and >=. A new state must be placed so
  // that chatting states stay after Available.
  enum class DialogState { NotAvailable, Available, Invite, AwaitAnimation, AwaitDialog, Finished };

  DialogState StateOf(Id customerId) const;
  Ref<CustomerView> ViewOf(Id customerId) const;
  bool CheckConditions(CustomerView& view) const;
  Ref<CustomerView> TryGetDialogCustomer(const CustomerView& speaker) const;

  Ref<const CustomerViews> _customers;
  OrderedMap<std::string, DialogState> _dialogStates;
  // The entry of a customer in a chat, which refers to his partner.
  OrderedMap<std::string, DialogInfo> _dialogs;
  LazyInjection<shop::IMapItemManager> _mapManager;
  LazyInjection<pathfinder::IPathfinderService> _pathFinderService;
  LazyInjection<ICustomerEmotionHelper> _emotionHelper;
};

}  // namespace customers
