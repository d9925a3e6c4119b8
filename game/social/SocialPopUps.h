#pragma once

#include "hud/PopupManager.h"

class FacebookPopUp : public PopUpBase {};        // invites to log in
class FaceBookLogingGift : public PopUpBase {};   // what the first log-in has brought
