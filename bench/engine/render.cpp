// Measures how long a scene of 500 objects and 150 buttons takes to draw: unchanged, with a new text, and
// after the camera turned.
#include <algorithm>
#include <cstdio>
#include <vector>

#include "bench/Timing.h"
#include "engine/render/Camera.h"
#include "engine/render/FrameRenderer.h"
#include "engine/render/GameWindow.h"
#include "engine/render/Renderer.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "libs/base/ResettableSingleton.h"

using namespace engine;

namespace {

// Lays the boxes out in 20 rows of 25, centred on the origin in `x`. Box 30 stands at x = 5 - 12 =
// -7 and z = 1 - 10 = -9.
void FillScene() {
  for (int i = 0; i < 500; ++i) {
    Ref<SceneObject> box = SceneObject::Create("box " + std::to_string(i % 10));
    box->transform().SetPosition({float(i % 25) - 12, 0, float(i / 25) - 10});
    box->Add<MeshFilter>()->SetSharedMesh(Mesh::Named("box"));
    box->Add<MeshRenderer>();
  }
}

// Makes 30 rows of 5 buttons, each with a text that fills it. The columns are 105 apart at a width
// of 100, so they don't touch, but the rows are 30 apart at a height of 40, so they overlap.
// Button 7 is at (0, -420).
void FillCanvas() {
  Ref<SceneObject> canvas = SceneObject::Create("canvas");
  canvas->Add<Canvas>();
  for (int i = 0; i < 150; ++i) {
    Ref<Image> button = SceneObject::Create("button", canvas)->Add<Image>();
    button->SetSprite(Sprite::Named("button"));
    button->rectTransform().SetSize({100, 40});
    button->rectTransform().SetAnchoredPosition({float(i % 5) * 105 - 210, float(i / 5) * 30 - 450});
    Ref<Text> text = SceneObject::Create("text", &button->object())->Add<Text>();
    text->SetText("Sell");
    text->rectTransform().Fill();
  }
}

// Prints the median, so that a few slow frames don't matter. `change` runs before the clock
// starts: only the frame which shows its effect is measured.
template <class Change>
void Measure(const char* what, int frames, const Change& change) {
  std::vector<double> times;
  // A single pixel is enough to wait for the drawing, and costs little to read.
  Ref<Texture> pixel = Texture::Create(1, 1);
  for (int i = 0; i < frames; ++i) {
    change();
    Stopwatch watch;
    TheFrameLoop().Step();
    if (TheFrameRenderer().isMoving()) TheFrameRenderer().Read({}, *pixel);  // waits until the frame is drawn
    times.push_back(watch.milliseconds());
  }
  std::printf("%-55s %8.3f ms\n", what, Median(times));
}

}  // namespace

int main() {
  {
    // The inner block destroys the window and these references before ResetRun is called.
    GameWindow window({.width = 540, .height = 960, .hidden = true});
    Ref<Camera> camera = SceneObject::Create("camera")->Add<Camera>();
    camera->transform().SetPosition({0, 20, -20});
    camera->transform().LookAt({});
    FillScene();
    FillCanvas();
    Measure("a frame like the last one (500 things, 150 buttons)", 500, [] {});
    // Only this one of the 150 texts changes. It alternates between two words, so that each
    // measured frame really has a new text.
    Ref<Text> text = SceneObject::FindByName("canvas")->GetInChildren<Text>();
    Measure("a frame after a text changed", 20,
            [&] { text->SetText(text->text() == "Sell" ? "Buy" : "Sell"); });
    Measure("a frame after the camera turned", 20, [&] { camera->transform().Turn(Vector3::Up(), 0.1f); });
  }
  ResetRun();
}
