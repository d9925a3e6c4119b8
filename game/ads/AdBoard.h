#pragma once

#include "stage/model.h"

using namespace engine;

// A board beside the road. Each time that it comes near, it shows another poster of its shape.
class AdBoard : public Component {
public:
    using Sets = std::vector<std::vector<std::string>>;

    FIELD(Ref<Model>, sheet);
    FIELD(Sets, posters);   // the server says which set hangs

    void onEnable() override;
};
