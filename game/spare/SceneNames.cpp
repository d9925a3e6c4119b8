#include "spare/SceneNames.h"

COMPONENT(QxInitManager);
COMPONENT(GoogleAnalyticCall);
COMPONENT(SplashDelay);
COMPONENT(StoreManager);
COMPONENT(TutorialManager);
COMPONENT(MovingObstacleTrigger);
COMPONENT(CoinMagnetTrigger);
COMPONENT(Full_DressSelect);
COMPONENT(HoldableButton);
