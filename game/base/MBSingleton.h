#pragma once

#include "core/world.h"
#include "engine.h"

// The one component of its class: the scene's, or one that is made when first asked for and kept from then on. There is
// none once the game ends.
template<class T> class MBSingleton : public Component {
public:
    static Ref<T> Instance() {
        if (!instance && !World::current().isQuitting()) {
            Object* host = makeObject("(singleton) " + std::string(detail::typeName<T>()));
            keepAcrossScenes(host);
            instance = host->template add<T>();
        }
        return instance;
    }

    // A class with its own onCreate calls this one. The first in a scene stays the one.
    void onCreate() override {
        if (instance)
            logError("There are two of " + std::string(detail::typeName<T>()));
        else
            instance = static_cast<T*>(this);
    }

private:
    static inline Ref<T> instance;   // reads as none once its game is over
};
