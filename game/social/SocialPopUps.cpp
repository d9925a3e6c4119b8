#include "social/SocialPopUps.h"

#include "social/SocialScreens.h"

COMPONENT(FacebookPopUp);
COMPONENT(FaceBookLogingGift);
COMPONENT(FreeFaceBookRewardy);
COMPONENT(ErrorPopUp);

void ErrorPopUp::onEnable() { m_Description->text = "Facebook login failed"; }
void ErrorPopUp::OnButton_Yes() { SocialScreens::instance->showFacebookLoginScreen(); }   // which closes this one
void ErrorPopUp::OnButton_No() { PopupManager::GetInstance()->ClosePopup<ErrorPopUp>(); }
