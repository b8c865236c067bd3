#pragma once

namespace engine {

class Mesh;

// The shapes that stand for artwork: one unit large, standing on the ground, and a little darker down there.
void FillFloor(Mesh& mesh);
void FillBox(Mesh& mesh);
void FillBall(Mesh& mesh);

}  // namespace engine
