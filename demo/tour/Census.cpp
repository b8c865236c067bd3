/*
 * Counts the memory in use, the components in the scene and the listeners, so that counts from
 * different moments can be compared.
 */
#include "demo/tour/Census.h"

#include <malloc.h>

#include "demo/tour/PlayedClient.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/ListenerCount.h"

// Null unless a sanitizer runtime is linked in, hence the test before the call.
extern "C" [[gnu::weak]] size_t __sanitizer_get_current_allocated_bytes();

namespace demo {
namespace {

size_t AllocatedBytes() {
  if (__sanitizer_get_current_allocated_bytes) return __sanitizer_get_current_allocated_bytes();
  struct mallinfo2 heap = mallinfo2();
  return heap.uordblks + heap.hblkhd;
}

}  // namespace

Census Census::Take(PlayedClient& client) {
  // The swap frees the buffer as well, which clear() would keep.
  std::vector<std::string>().swap(client.commands);
  std::vector<std::string>().swap(client.log);
  int64_t components = std::ssize(SceneObject::FindAll<Component>());
  return {int64_t(AllocatedBytes()), components, ListenerCount()};
}

}  // namespace demo
