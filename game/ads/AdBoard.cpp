#include "ads/AdBoard.h"

#include "base/Globals.h"

COMPONENT(AdBoard);

namespace {

struct Hung {
    STATIC(std::size_t, posters) = 0;   // in turn, so that no ride depends on them
};

}   // namespace

void AdBoard::onEnable() {
    if (posters.empty()) return;
    const int wanted = Globals::RemoteNumber("CustomAdBoardImage", 0);
    const auto& set = posters[wanted >= 0 && wanted < int(posters.size()) ? std::size_t(wanted) : 0];
    if (!set.empty()) sheet->material.texture = set[Hung::posters++ % set.size()];
}
