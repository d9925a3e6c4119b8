// What the renderer keeps, for its own files: renderer.cpp draws, renderer.models.cpp takes in what is drawn.
#pragma once

#include "picture/plan.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <filesystem>
#include <map>
#include <thread>

namespace picture {

struct Renderer::Inside {
    std::filesystem::path folder;
    int width, height;
    bool windowless, software;
    int mostSamples = 1;   // of a dot; four are promised, but not every driver has them
    int waiting = 0;       // triangles not yet handed over
    std::map<std::string, std::unique_ptr<Model>, std::less<>> models;
    struct Reading;
    std::map<std::string, std::shared_ptr<Reading>> coming;
    std::vector<std::jthread> readers;
    std::uint32_t numbers = 0;
    GLuint program[programs]{};
    std::unique_ptr<Mesh> air, squares;   // the sky, and particles
    GLuint data[3]{};                     // one for each frame in flight
    int turn = 0;
    bool finished = true, changed = true;
    std::shared_ptr<TextureStore> whole, scene, smooth, glow[2];
    Plan plan, last;
    vec4 window{0, 0, 1, 1};               // of the last camera for the screen: all around it is black
    std::shared_ptr<TextureStore> holds;   // what the last plan has painted, if it is still there

    std::shared_ptr<Reading> reading(const std::string& path);
    const Model* take(const std::string& path);   // puts it onto the card
    void takeSome();                              // of those that have been read, in each frame
    void mapSun(Model& street);
    void fit(const Quality&);
    static bool glows(const Quality& q) { return q.bloom && q.glow.rounds > 0; }
    float scale(const Quality& q) const {
        return q.tallest > 0 ? std::min(q.scale, float(q.tallest) / float(height)) : q.scale;
    }
    bool direct(const Quality& q) const { return scale(q) == 1 && !glows(q) && q.samples <= 1 && !q.edges; }
    GLuint screen() const { return windowless ? whole->frame : 0; }

    void set(Program p, const char* name, float x, float y) const {
        glUniform2f(glGetUniformLocation(program[p], name), x, y);
    }
    void drawOver(Program, const TextureStore& from, const TextureStore& to, float reach) const;
    void submit(std::span<const Batch>, int& draws, int& triangles);
    void drawShadows(Counts&);
    void drawParticles(Counts&) const;
};

}   // namespace picture
