#include "world/DistanceValueList.h"

#include <cmath>
#include <limits>

float DistanceValue::getValue(float distance) const {
    if (!withinDistance(distance)) return 0;
    if (!useEndDistance || endDistance == startDistance) return startValue;
    const float way = (distance - float(startDistance)) / float(endDistance - startDistance);
    return startValue + std::min(way, 1.0f) * (endValue - startValue);
}

bool DistanceValue::withinDistance(float distance) const {
    return distance >= float(startDistance) && (!useEndDistance || distance <= float(endDistance));
}

void DistanceValueList::readFrom(const DataIn& in) {
    layoutOf<DistanceValueList>().read(this, in);
    if (!loop && !values.empty() && values.back().useEndDistance)
        in.problem("past " + std::to_string(values.back().endDistance) + " m all is 0: the last entry has an end");
}

void DistanceValueList::writeTo(DataOut& out) const {
    static const DistanceValueList untouched{};
    layoutOf<DistanceValueList>().write(this, &untouched, out);
}

void DistanceValueList::init() {
    cursor = 0;
    for (int i = 0; i < count(); ++i)
        if (float(values[i].endDistance) <= loopBackToValue) loopBackToIndex = i;
}

float DistanceValueList::getValue(float distance) {
    if (values.empty()) return 0;
    if (const float round = float(values.back().endDistance); loop && round > 0 && distance >= round) {
        distance = std::fmod(distance, round);
        cursor = loopBackToIndex;
    }
    return values[getIndexFromDistance(distance)].getValue(distance);
}

int DistanceValueList::getIndexFromDistance(float distance) {
    for (int i = cursor; i < count(); ++i)
        if (distance <= float(values[i].endDistance)) return cursor = i;
    return count() - 1;
}

void DistanceValueList::getMinMaxValue(float& min, float& max) const {
    max = std::numeric_limits<float>::lowest();
    min = std::numeric_limits<float>::max();
    for (const DistanceValue& value : values) {
        min = std::min(min, value.useEndDistance ? std::min(value.startValue, value.endValue) : value.startValue);
        max = std::max(max, value.useEndDistance ? std::max(value.startValue, value.endValue) : value.startValue);
    }
}
