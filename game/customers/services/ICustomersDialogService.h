#pragma once

#include <optional>
#include <string>

#include "core/scenes/SceneType.h"
#include "libs/base/Event.h"
#include "libs/base/OrderedMap.h"

namespace customers {

class CustomerView;
using CustomerViews = OrderedMap<std::string, Ref<CustomerView>>;  // by ident

// A chat, as seen by one of its two customers.
struct DialogInfo {
  Ref<CustomerView> dialogCustomer;  // the other customer
  bool isSpeaker = false;
  SceneType sceneType = SceneType::shopScene;
};

// Lets two buyers chat when they pass each other. A buyer chats only once per visit.
class ICustomersDialogService {
 public:
  using Id = const std::string&;
  virtual ~ICustomersDialogService() = default;

  Event<Id> sendInvite;
  Event<Id, Id> animationReady;  // both customers are ready, and the chat can begin

  // The service uses the caller's list until the caller deletes it.
  virtual void InitializeCustomers(Ref<const CustomerViews> customers) = 0;
  virtual void RemoveCustomer(Id customerId) = 0;
  virtual void Clear() = 0;

  // The steps of a chat, in this order. SetAvailable has no effect on customers who chat or have chatted.
  virtual void SetAvailable(Id customerId, bool isAvailable) = 0;
  virtual bool CheckDialog(Id customerId) = 0;  // true if a customer nearby was invited to chat
  virtual bool CheckInvite(Id customerId) = 0;  // true if the invited customer accepts
  virtual std::optional<DialogInfo> GetDialogInfo(Id customerId) const = 0;
  virtual void SetAnimationReady(Id customerId) = 0;
  virtual void FinishDialog(Id customerId) = 0;
};

}  // namespace customers
