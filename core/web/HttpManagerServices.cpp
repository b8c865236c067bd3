#include "core/web/HttpManagerServices.h"

#include "core/container/IIoC.h"
#include "core/web/AsyncHttpClient.h"

namespace core {

void HttpManagerServices::RegisterServices(IIoC& ioc) { ioc.Register<IAsyncHttpClient, AsyncHttpClient>(); }

}  // namespace core
