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

    void onCreate() override { instance = static_cast<T*>(this); }   // a class with its own onCreate calls this one

private:
    static inline Ref<T> instance;   // reads as none once its game is over
};
