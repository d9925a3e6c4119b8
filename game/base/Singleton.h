#pragma once

#include "core/statics.h"

#include <memory>
#include <type_traits>

// The one object of a plain class, made when first asked for and gone with its game. The class hides its constructor
// and names its Singleton a friend, so that nobody makes a second one.
template<class T> class Singleton {
public:
    static T& Instance() {
        static_assert(!std::is_default_constructible_v<T>, "anybody could make a second one");
        (void)&endOfGame;
        if (!instance) instance.reset(new T);
        return *instance;
    }

private:
    static inline std::unique_ptr<T> instance;
    static inline engine::PerGame endOfGame{[](void*&) { instance.reset(); }};
};
