#pragma once

namespace app {

// Names the functions that register the services of each container. Call it before anything else asks for a
// service.
void NameServices();

}  // namespace app
