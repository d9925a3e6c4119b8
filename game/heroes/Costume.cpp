#include "heroes/Costume.h"

#include "base/Saved.h"
#include "core/xml.h"

#include <algorithm>

namespace {

struct Kind {
    const char *part, *applied, *bought;   // the last two in the saved game
    int pieces;
};

const Kind& of(Clothes kind) {
    static constexpr Kind kinds[] = {{"shirt", "CurrentAppliedShirt", "ShirtBought_", 13},
                                     {"pants", "CurrentAppliedPant", "PantBought_", 12},
                                     {"shoes", "CurrentAppliedShoes", "ShoesBought_", 4}};
    return kinds[std::size_t(kind)];
}

Saved<int> applied(Clothes kind) { return Saved<int>{of(kind).applied}; }
Saved<int> lastOwned(Clothes kind) { return Saved<int>{of(kind).applied + std::string("_Owned")}; }
Saved<bool> bought(Clothes kind, int piece) { return Saved<bool>{of(kind).bought + std::to_string(piece)}; }

// Where a piece stands in the list of prices; -1: nowhere, it is a gift.
int rowOf(Clothes kind, int piece) {
    switch (kind) {
        case Clothes::Shirt: return std::max(piece, 3);   // the first three share one
        case Clothes::Pant: return piece <= 8 ? piece + 12 : -1;
        case Clothes::Shoes: return piece + 20;
    }
    return -1;
}

const std::vector<int>& prices() {
    static const std::vector<int> known = [] {
        const std::string file = "data/GD_Customization_Full.xml";
        pugi::xml_document document;
        parseXml(readFile(file), file, document);
        std::vector<int> costs;
        for (const auto& row : elementsNamed(document, "ClothCost")) costs.push_back(std::max(row.text().as_int(), 0));
        return costs;
    }();
    return known;
}

}   // namespace

int Costume::countOf(Clothes kind) { return of(kind).pieces; }
int Costume::worn(Clothes kind) { return clamp(applied(kind).get(), 0, countOf(kind) - 1); }

int Costume::ownedLast(Clothes kind) { return owns(kind, worn(kind)) ? worn(kind) : lastOwned(kind).get(); }

void Costume::wear(Clothes kind, int piece) {
    lastOwned(kind) = ownedLast(kind);
    applied(kind) = piece;
    if (priceOf(kind, piece) == 0) bought(kind, piece) = true;
    CharacterManager::instance->onNewLook();
}

bool Costume::owns(Clothes kind, int piece) { return priceOf(kind, piece) == 0 || bought(kind, piece); }

int Costume::priceOf(Clothes kind, int piece) {
    const int row = piece == 0 ? -1 : rowOf(kind, piece);
    return row >= 0 && row < int(prices().size()) ? prices()[std::size_t(row)] : 0;
}

std::string Costume::part(Clothes kind, int piece) { return of(kind).part + ("_" + std::to_string(piece)); }

int Costume::unpaid() {
    int sum = 0;
    for (Clothes kind : kinds)
        if (!owns(kind, worn(kind))) sum += priceOf(kind, worn(kind));
    return sum;
}

bool Costume::buyAll() {
    return buy({unpaid()}, "Costume", [] {
        for (Clothes kind : kinds) bought(kind, worn(kind)) = true;
    });
}

void Costume::takeOffUnpaid() {
    for (Clothes kind : kinds)
        if (!owns(kind, worn(kind))) wear(kind, ownedLast(kind));
}

std::vector<std::string> lookOf(CharacterType rider, BikeType bike) {
    const std::string name = CharacterManager::pictureName(rider);
    std::vector<std::string> models = {"cast/" + name + ".glb:" + name,
                                       "cast/bike_" + std::to_string(int(bike) + 1) + ".glb"};
    if (rider != CharacterType::POLICE) return models;
    for (Clothes kind : Costume::kinds)
        if (const int piece = Costume::worn(kind)) models.push_back("cast/clothes.glb:" + Costume::part(kind, piece));
    return models;
}
