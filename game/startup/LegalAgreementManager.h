#pragma once

#include "ui/PopupManager.h"
#include "widgets/widgets.h"

class LegalText;

// A page of the law, read again from the settings.
class PopUp_Eula : public PopUpBase {
public:
    FIELD(Ref<Label>, Header);
    FIELD(Ref<LegalText>, Info);

    void PopUp_Call(const std::string& titleId, const std::string& file);
    MESSAGE(PopUp_OkBtn)() { ClosePopup(); }
};

// The buttons that lead there. Stands beside GUIManager.
class LegalAgreementManager : public Component {
public:
    STATIC(Ref<LegalAgreementManager>, instance);

    void onCreate() override { instance = this; }

    MESSAGE(OnButton_EULA)();
    MESSAGE(OnButton_Privacy)();
    MESSAGE(OnButton_Terms)();
    MESSAGE(OnTab_Settings)();
    void OnAccept_Click();
    void OnPopUp_Ok();

private:
    void open(const std::string& titleId, const std::string& file, const std::string& report);
};
