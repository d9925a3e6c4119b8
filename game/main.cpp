#include "app/run.h"

#include <algorithm>
#include <string_view>

int main(int count, char** words) {
    const bool real = std::find(words, words + count, std::string_view("--at")) != words + count;
    return engine::run(count, words,
                       engine::Game{.scene = real ? "Main" : "Street",
                                    .title = "Pellwin Junior",
                                    .options = {
                                        {"at", "PLACE", "menu or run: skip what comes before"},
                                        {"rider", "", "the test rider steers"},
                                        {"safe", "", "hits do nothing"},
                                    }});
}
