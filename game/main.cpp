#include "app/run.h"

int main(int count, char** words) {
    return engine::run(count, words, engine::Game{.scene = "Street", .title = "Pellwin Junior"});
}
