// A ride through the town, drawn by the renderer and, in turn, by the plainest shader that puts the same triangles on
// the same dots. The ratio tells what our picture costs above the limit of this machine.
//   picture_bench [frames] [picture.png]
#include "core/work_time.h"
#include "picture/plan.h"
#include "picture/pose.h"
#include "picture/screen.h"

#include <epoxy/gl.h>
#include <glm/gtc/matrix_transform.hpp>

#include <algorithm>
#include <cstdio>
#include <cstdlib>

using namespace picture;

namespace {

// Measures the renderer against a bare shader on the same scene, in alternating frames, and prints
// the median times and their ratio. Ride holds the camera and the items, which both sides draw.
// Bare lays them out with the same Plan but without shadows, and its shader only places vertices
// and passes their color on. A Screen has to exist before the Renderer and Bare, as they need its
// GL context.
constexpr char bareVertex[] = R"(#version 300 es
precision highp float;
layout(location = 0) in vec3 at;
layout(location = 2) in vec4 color;
struct Item { vec4 x, y, z, tint, how, uv; };
layout(std140) uniform Items { Item items[64]; };
uniform mat4 clip;
out vec4 light;
void main() {
    Item item = items[gl_InstanceID];
    vec4 p = vec4(at, 1.0);
    gl_Position = clip * vec4(dot(item.x, p), dot(item.y, p), dot(item.z, p), 1.0);
    light = color;
}
)";
constexpr char barePixel[] = R"(#version 300 es
precision mediump float;
in vec4 light;
out vec4 result;
void main() { result = light; }
)";

struct Bare {
    GLuint program = compile({bareVertex}, {barePixel}), data = 0;
    Plan plan;

    Bare() {
        GLint step = 0;
        glGetIntegerv(GL_UNIFORM_BUFFER_OFFSET_ALIGNMENT, &step);
        // Batches are bound by their offset in one buffer, and GL accepts only offsets that are
        // multiples of this alignment.
        plan.step = std::size_t(std::max(step, 16));
        glGenBuffers(1, &data);
        // Binding point 1 is where draw attaches each batch's range.
        glUniformBlockBinding(program, glGetUniformBlockIndex(program, "Items"), 1);
    }

    void draw(const Camera& camera, std::span<const Item> items) {
        plan.make(camera, {}, {.shadows = false}, 720, 1280, items, {});
        glBindBuffer(GL_UNIFORM_BUFFER, data);
        glBufferData(GL_UNIFORM_BUFFER, GLsizeiptr(plan.bytes.size()), plan.bytes.data(), GL_STREAM_DRAW);
        glViewport(0, 0, 720, 1280);
        // The depth mask must be on before the clear, which otherwise leaves the old depth in
        // place. The renderer draws between two calls, so all of this state is set anew each time.
        glEnable(GL_DEPTH_TEST), glEnable(GL_CULL_FACE), glDisable(GL_BLEND), glDepthMask(GL_TRUE);
        glClearColor(0.5f, 0.7f, 0.9f, 1);
        glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
        glUseProgram(program);
        // The plan's bytes begin with the clip matrix, so their start can be passed as the uniform
        // directly.
        glUniformMatrix4fv(glGetUniformLocation(program, "clip"), 1, GL_FALSE,
                           reinterpret_cast<const float*>(plan.bytes.data()));
        for (const Batch& batch : plan.solid) {
            glBindVertexArray(batch.model->card->mesh->array);
            // The shader's block is 64 items of six vec4, 6144 bytes, and gl_InstanceID counts
            // from the start of the bound range.
            glBindBufferRange(GL_UNIFORM_BUFFER, 1, data, GLintptr(batch.items), itemBytes);
            // The offset is in bytes and an index takes four: a span whose first index is 300
            // starts at 1200.
            glDrawElementsInstanced(GL_TRIANGLES, GLsizei(batch.span.count), GL_UNSIGNED_INT,
                                    reinterpret_cast<void*>(std::size_t(batch.span.first) * 4), batch.count);
        }
    }
};

// Items keep pointers to the materials and to the player's pose in this same object, so a Ride
// must stay where it was built.
struct Ride {
    Material street{.look = Look::Street}, gold{.look = Look::Actor, .sheen = 1.2f, .glow = 0.45f},
        skin{.look = Look::Actor}, far{.look = Look::Plain};
    std::vector<Item> items;
    Player player;
    Camera camera{.at = {0, 3.8f, -5.2f}, .clearance = 3.6f};

    explicit Ride(Renderer& renderer) : player(renderer.model("cast/marvek.glb")) {
        player.play("Run");
        // The returned reference points into a growing vector and holds only until the next add,
        // so it has to be used at once.
        const auto add = [&](const char* name, vec3 at, const Material* material = nullptr) -> Item& {
            return items.emplace_back(
                Item{.model = renderer.model(name), .place = glm::translate(mat4(1), at), .material = material});
        };
        const char* pieces[] = {"town/market_a.glb", "town/palace_a.glb", "town/tea_a.glb", "town/market_b.glb",
                                "town/palace_b.glb"};
        for (int i = 0; i < 5; ++i) {
            // The five pieces stand 56.2 apart, from -30 to 194.8, each with a road at the same
            // place.
            const float z = float(i) * 56.2f - 30;
            add(pieces[i], {0, 0, z}, &street);
            add("town/road_flat.glb", {0, 0, z}, &street);
        }
        add("town/backdrop.glb", {}, &far);
        // The remainder picks one of three lanes, at -2.2, 0 and 2.2, while the coins run from 5
        // to 74.
        for (int i = 0; i < 24; ++i) add("things/coin.glb", {float(i % 3 - 1) * 2.2f, 0.6f, 5 + float(i) * 3}, &gold);
        for (int i = 0; i < 16; ++i) add("things/melon_cart.glb", {float(i % 3 - 1) * 2.2f, 0, 14 + float(i) * 6});
        // The item points at the pose, so stepping the player moves the figure without touching
        // the list.
        add("cast/marvek.glb", {}, &skin).pose = &player.pose();
        camera.turn = glm::angleAxis(glm::radians(13.f), vec3(1, 0, 0));
    }
};

// Takes a copy because nth_element reorders it. The list must not be empty; of an even number it
// gives the upper middle, the third smallest of four.
double median(std::vector<double> all) {
    std::nth_element(all.begin(), all.begin() + std::ptrdiff_t(all.size() / 2), all.end());
    return all[all.size() / 2];
}

}   // namespace

int main(int count, char** words) {
    const int frames = count > 1 ? std::atoi(words[1]) : 200;
    Screen screen(720, 1280);
    Renderer renderer(720, 1280, "assets/models");
    Ride ride(renderer);
    // Done before the first measured frame, so that preparation doesn't count as drawing.
    renderer.warmUp();
    Bare bare;
    // The work of all cores, and of the main thread alone: others on the machine don't disturb either, only the time.
    std::vector<double> work[2], mine[2], time[2];
    const auto all = [] { return engine::workMs(CLOCK_PROCESS_CPUTIME_ID); };
    const auto now = [] { return engine::workMs(CLOCK_MONOTONIC); };
    for (int i = 0; i < frames * 2; ++i) {
        const double start = all(), myStart = engine::workMs(), begin = now();
        // Even turns are the bare shader and odd ones the renderer, so a change in the machine's
        // pace falls on both. The flag is also the index into the lists: 0 is bare, 1 is ours.
        const bool ours = i % 2;
        if (ours) {
            // The animation step is inside the measured span and counts as part of the renderer's
            // cost.
            ride.player.step(1 / 60.f);
            renderer.draw(ride.camera, {}, ride.items);
            renderer.finish();
        } else {
            bare.draw(ride.camera, ride.items);
        }
        // GL may still be working when the draw calls return; waiting here puts that work into the
        // frame it belongs to.
        glFinish();
        work[ours].push_back(all() - start), mine[ours].push_back(engine::workMs() - myStart);
        time[ours].push_back(now() - begin);
    }
    const auto print = [](const char* what, const std::vector<double>(&times)[2]) {
        const double ours = median(times[1]), limit = median(times[0]);
        std::printf("%s %.2f ms, plainest %.2f ms, ratio %.2f\n", what, ours, limit, ours / limit);
    };
    print("main thread", mine), print("all cores together", work), print("frame", time);
    std::printf("%d draws, %d triangles, %d for shadows\n", renderer.counts.draws, renderer.counts.triangles,
                renderer.counts.shadowTriangles);
    // The last turn is odd, so the renderer was the last to draw.
    if (count > 2) renderer.shot().write(words[2]);
}
