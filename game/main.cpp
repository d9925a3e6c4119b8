#include "app/run.h"

int main(int count, char** words) {
    return engine::run(count, words,
                       engine::Game{.scene = "Main",
                                    .title = "Pellwin Junior",
                                    .options = {
                                        {"at", "PLACE", "menu or run: skip what comes before"},
                                        {"rider", "", "the test rider steers"},
                                        {"safe", "", "hits do nothing"},
                                        {"language", "0 or 1", "English or the second language"},
                                    }});
}
