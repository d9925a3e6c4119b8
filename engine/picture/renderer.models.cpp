#include "core/work_time.h"
#include "picture/inside.h"
#include "picture/particles.h"
#include "picture/pose.h"

#include <glm/gtc/matrix_transform.hpp>

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <mutex>

namespace picture {

using engine::workMs;

// A model on its way. Whoever comes first reads it: one of the readers, or the game when it needs it.
struct Renderer::Inside::Reading {
    std::filesystem::path file;
    std::uint32_t number;   // in the order of drawing
    std::once_flag begun = {};
    std::atomic<bool> done = false;
    std::unique_ptr<Model> model = {};

    void finish() {
        std::call_once(begun, [this] {
            try {
                model = std::make_unique<Model>(readModel(file, Light{}.toSun));
            } catch (const std::exception& e) {
                std::fprintf(stderr, "picture: model %s %s\n", file.c_str(), e.what());
                model = std::make_unique<Model>(brightBox());
            }
            model->number = number;
            done = true;
        });
    }
};

std::shared_ptr<Renderer::Inside::Reading> Renderer::Inside::reading(const std::string& path) {
    auto& one = coming[path];
    if (!one) one.reset(new Reading{folder / path, ++numbers});
    return one;
}

void Renderer::load(std::span<const std::string> paths) {
    std::vector<std::shared_ptr<Inside::Reading>> all;
    for (const std::string& path : paths)
        if (!in_->models.contains(path)) all.push_back(in_->reading(path));
    const auto next = std::make_shared<std::atomic<std::size_t>>(0);
    const auto work = [all, next](std::stop_token end) {
        for (std::size_t i; !end.stop_requested() && (i = (*next)++) < all.size();) all[i]->finish();
    };
    const std::size_t half = std::max(std::thread::hardware_concurrency() / 2, 1u);   // the others are for the game
    for (std::size_t i = 0; i < std::min(all.size(), half); ++i) in_->readers.emplace_back(work);
}

const Model* Renderer::model(std::string_view path) {
    if (const auto known = in_->models.find(path); known != in_->models.end()) return known->second.get();
    return in_->take(std::string(path));
}

const Model* Renderer::Inside::take(const std::string& path) {
    const auto read = reading(path);
    read->finish();
    coming.erase(path);
    if (coming.empty()) readers.clear();
    Model& model = *(models[path] = std::move(read->model));
    upload(model);
    if (model.card->shade) mapSun(model);
    return &model;
}

void Renderer::Inside::takeSome() {
    const double end = workMs() + 4;
    std::vector<std::string> done;
    for (const auto& [path, read] : coming)
        if (read->done) done.push_back(path);
    for (std::size_t i = 0; i < done.size() && workMs() < end; ++i) take(done[i]);
}

// Draws once what the sun meets first on a piece of street, so that awnings and trees shade the walls in play.
void Renderer::Inside::mapSun(Model& street) {
    constexpr int across = 320, along = 640;
    FrameData frame{};
    frame.toSun = vec4(glm::normalize(Light{}.toSun), 0);
    glBindBuffer(GL_UNIFORM_BUFFER, data[0]);
    glBufferData(GL_UNIFORM_BUFFER, sizeof frame, &frame, GL_STREAM_DRAW);
    glBindBufferRange(GL_UNIFORM_BUFFER, 0, data[0], 0, sizeof frame);
    glUseProgram(program[sunDepth]);
    glEnable(GL_DEPTH_TEST), glDisable(GL_CULL_FACE), glDepthFunc(GL_LESS), glDepthMask(GL_TRUE);
    glEnable(GL_POLYGON_OFFSET_FILL), glPolygonOffset(4, 16);   // a wall doesn't shade itself
    glViewport(0, 0, across, along), glScissor(1, 1, across - 2, along - 2);
    auto& map = street.card->sun = makeTarget(across, along, Dots::depth, false);
    glClear(GL_DEPTH_BUFFER_BIT);
    glEnable(GL_SCISSOR_TEST);   // the rim stays free: what lies outside is in the sun
    const vec4 area = sunArea(street);
    glUniform4fv(glGetUniformLocation(program[sunDepth], "area"), 1, &area.x);
    glBindVertexArray(street.card->mesh->array);
    const Span fine = street.chunks.back().level[0];
    glDrawElements(GL_TRIANGLES, GLsizei(fine.first + fine.count), GL_UNSIGNED_INT, nullptr);
    glDisable(GL_SCISSOR_TEST), glDisable(GL_POLYGON_OFFSET_FILL);
    glDeleteFramebuffers(1, &map->frame), map->frame = 0;
}

Texture Renderer::texture(const Image& image) {
    static constexpr std::uint8_t bright[] = {255, 0, 200, 255};
    if (image.rgba.empty() || image.rgba.size() < std::size_t(image.width) * std::size_t(image.height) * 4)
        return makeTexture(1, 1, Dots::color, bright);
    auto t = makeTexture(image.width, image.height, Dots::color, image.rgba.data());
    for (std::size_t i = 3; i < image.rgba.size() && !t->clear; i += 4) t->clear = image.rgba[i] < 255;
    return t;
}

Texture Renderer::target(int width, int height) {
    auto t = makeTarget(width, height, Dots::color, true);
    t->clear = true;
    return t;
}

void Renderer::prepareToShrink(const Texture& texture) {
    glBindTexture(GL_TEXTURE_2D, texture->color);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
    glGenerateMipmap(GL_TEXTURE_2D);
}

void Renderer::warmUp() {
    Model box = brightBox(), hill = brightBox();
    hill.chunks[0].floor = true;
    upload(box), upload(hill);
    const Model* roads[] = {&box, &hill};
    for (const auto& [path, m] : in_->models)
        if (m->card->sun) roads[0] = m.get();
    const Texture white = texture(Image{1, 1, {255, 255, 255, 255}});
    std::vector<Material> materials{{.look = Look::Street}};
    for (Look look : {Look::Thing, Look::Actor, Look::Plain})
        for (float alpha : {1.f, 0.5f})
            for (const Texture& t : {Texture{}, white})
                materials.push_back({.color = {1, 1, 1, alpha}, .texture = t, .look = look});
    Pose pose;
    pose.blend(box, {});
    std::vector<Item> items;
    const mat4 place = glm::translate(mat4(1), vec3(0, 0, 4));
    for (const Model* m : roads) items.push_back({.model = m, .place = place, .material = &materials[0]});
    for (const Material& m : std::span(materials).subspan(1))
        for (const Pose* p : {(const Pose*)&pose, (const Pose*)nullptr})
            for (float floor : {0.f, 1.f})
                if (!p || !m.texture)
                    items.push_back({.model = &box, .place = place, .material = &m, .pose = p, .floor = floor});
    Particles spark({.burst = 1});
    spark.play();
    const Particles* effects[] = {&spark};
    draw({}, {}, items, effects);
    finish();
}

}   // namespace picture
