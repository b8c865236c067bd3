/*
 * Declares how core's subscribers get into a list; the forward declaration spares includers the
 * list's own header.
 */
#pragma once

namespace commands {
class SubscriberList;
}

namespace core {

void RegisterCoreSubscribers(commands::SubscriberList& list);

}  // namespace core
