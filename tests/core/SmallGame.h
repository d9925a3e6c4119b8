// A game without a picture. Its clock stands still unless it plays, and it remembers what it was told.
#pragma once

#include "core/world.h"
#include "engine.h"

#include <gtest/gtest.h>

struct SmallGame {
    double now = 0;
    std::vector<Report> told;
    World world{{.folder = "none",
                 .clocks = {.real = [this] { return now; }},
                 .onReport = [this](const Report& report) { told.push_back(report); }}};

    void play(int frames) {
        for (; frames > 0; --frames) now += frameTime(), world.step();
    }
    void show(const std::string& scene) {
        world.addScene("Test", scene);
        world.loadScene("Test");
    }
    std::string faults() const {
        std::string all;
        for (const Report& report : told)
            if (report.severity != Severity::Note) all += report.text + "\n";
        return all;
    }
};

struct Button : Component {
    std::string log;
    MESSAGE(OnClick)() { log += "click "; }
    MESSAGE(OnPress)(bool down) { log += down ? "down " : "up "; }
    MESSAGE(OnText)(const std::string& text) { log += text; }
};
