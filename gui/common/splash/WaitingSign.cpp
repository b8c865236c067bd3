/*
 * Shows the sign while the wait for the server exceeds `_patience`.
 */
#include "gui/common/splash/WaitingSign.h"

#include "core/commands/IRKCommandServer.h"
#include "engine/scene/SceneObject.h"

namespace gui {

void WaitingSign::Frame() { _sign->SetActive(_server->waitingTime() > _patience); }

}  // namespace gui
