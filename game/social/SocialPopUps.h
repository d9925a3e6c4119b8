#pragma once

#include "ui/PopupManager.h"
#include "widgets/widgets.h"

class FacebookPopUp : public PopUpBase {};        // invites to log in
class FaceBookLogingGift : public PopUpBase {};   // what the first log-in has brought
class FreeFaceBookRewardy : public PopUpBase {};

// The log-in to the social network has failed.
class ErrorPopUp : public PopUpBase {
public:
    FIELD(Ref<Label>, m_Description);
    void onEnable() override;
    MESSAGE(OnButton_Yes)();
    MESSAGE(OnButton_No)();
};
