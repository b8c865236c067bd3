/*
 * Joins the messages of an error and its chain of causes into one text.
 */
#include "core/network/RKErrorBase.h"

namespace network {

RKErrorBase::RKErrorBase(ErrorPtr error) : InnerException(std::move(error)) {
  // An error "a" caused by "b" gives ":::a:::b"; a null error leaves the text empty.
  for (const Error* inner = InnerException.get(); inner; inner = inner->inner().get())
    errorMessage += ":::" + inner->message();
}

}  // namespace network
