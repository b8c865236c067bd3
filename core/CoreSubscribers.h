#pragma once

namespace commands {
class SubscriberList;
}

namespace core {

void ListCoreSubscribers(commands::SubscriberList& list);

}  // namespace core
