#pragma once

#include "base/Saved.h"
#include "widgets/widgets.h"

using namespace engine;

// The terms, before the very first ride: four pages to read, a tick, and on.
class LicenseAgreement : public Component {
public:
    static bool isAccepted() { return accepted; }

    FIELD(Ref<Object>, DefaultAgreementPanel);
    FIELD(std::vector<Ref<Object>>, pages);   // licence, disclaimer, terms, privacy
    FIELD(Ref<Object>, TickMark);
    FIELD(Ref<Button>, AcceptBtn);

    void onEnable() override;

    MESSAGE(openPage)(int page);
    MESSAGE(closePage)();
    MESSAGE(OnBackKey)();
    MESSAGE(OnCheckBoxTapped)() { tick(!TickMark->isActive()); }
    MESSAGE(OnEulaAccept)();

private:
    void tick(bool ticked);
    static inline Saved<bool> accepted{"EULA_ACCEPTED"};
};
