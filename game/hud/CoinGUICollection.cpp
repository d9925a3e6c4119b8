#include "hud/CoinGUICollection.h"

#include "run/CameraController.h"
#include "run/GameManager.h"

COMPONENT(CoinGUICollection);

void CoinGUICollection::onStart() { GameManager::instance->onPauseGame.add(this, &CoinGUICollection::gamePaused); }

void CoinGUICollection::coinCollected(int coinValue) {
    if (!GameManager::instance->cameraController->isInGameTransform())
        return GameManager::instance->coinCollected(coinValue);
    const Ref<Object> coin = coinFromPool();
    coin->setLocalPosition(startPoint);
    coin->setLocalScale({1, 1, 1});
    activeCoins.push_back({coin, coinValue});
}

// The ring grows only while the coin under the cursor is still flying.
Ref<Object> CoinGUICollection::coinFromPool() {
    if (pool.empty() || pool[poolIndex]->isActive())
        pool.insert(pool.begin() + std::ptrdiff_t(poolIndex), clone(guiCoin, object));
    const Ref<Object> coin = pool[poolIndex];
    coin->setActive(true);
    poolIndex = (poolIndex + 1) % pool.size();
    return coin;
}

void CoinGUICollection::onFrame() {
    if (!GameManager::instance->coinsFly()) return;
    const Vector3 target =
        GameManager::instance->isCoinMagnetActivated ? coinPoint : object->toLocal(collectionPoint->position());
    for (std::size_t i = activeCoins.size(); i-- > 0;) {
        auto& [coin, value, way] = activeCoins[i];
        way = clamp01(way + collectionSpeed * frameTime() / distance(startPoint, target));
        coin->setLocalPosition(bezier(startPoint, bend, target, way));
        coin->setLocalScale(Vector3(1, 1, 1) * lerp(1, 0.8f, way));
        if (way == 1) disableCoin(i);
    }
}

void CoinGUICollection::disableCoin(std::size_t activeIndex) {
    const CoinValueObject arrived = activeCoins[activeIndex];
    activeCoins.erase(activeCoins.begin() + std::ptrdiff_t(activeIndex));
    arrived.coin->setActive(false);
    GameManager::instance->coinCollected(arrived.coinValue);
}

void CoinGUICollection::gameOver() {
    while (!activeCoins.empty()) disableCoin(activeCoins.size() - 1);
}
