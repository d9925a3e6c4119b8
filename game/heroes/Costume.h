#pragma once

#include "heroes/CharacterManager.h"

#include <array>

enum class Clothes { Shirt, Pant, Shoes };

// What Marvek wears; the other riders never change. Piece 0 of each kind is his own: nothing is drawn over it.
// A piece may be tried on before it is paid.
struct Costume {
    static constexpr std::array kinds = {Clothes::Shirt, Clothes::Pant, Clothes::Shoes};

    static int countOf(Clothes kind);   // pieces, his own included
    static int worn(Clothes kind);
    static int ownedLast(Clothes kind);   // what he goes back to when he doesn't buy what he tries on
    static void wear(Clothes kind, int piece);
    static bool owns(Clothes kind, int piece);
    static int priceOf(Clothes kind, int piece);        // in coins
    static std::string part(Clothes kind, int piece);   // "shirt_3": of clothes.glb, and its sprite

    static int unpaid();    // the price of all that he wears and doesn't own
    static bool buyAll();   // that
    static void takeOffUnpaid();
};

// The models of a rider on his bicycle, in his clothes, for a ModelView.
std::vector<std::string> lookOf(CharacterType rider, BikeType bike);
