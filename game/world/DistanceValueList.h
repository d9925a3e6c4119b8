#pragma once

#include "engine.h"

// What a value is on one part of the ride, in metres.
struct DistanceValue {
    FIELD(int, startDistance);
    FIELD(float, startValue);
    FIELD(int, endDistance);
    FIELD(float, endValue);
    FIELD(bool, useEndDistance);   // off: startValue, however far

    float getValue(float distance) const;
    bool withinDistance(float distance) const;
};

// A value that changes as the ride goes on: speeds, chances, sections. Past the end of a last entry with
// `useEndDistance` it is 0.
struct DistanceValueList {
    FIELD(std::vector<DistanceValue>, values);
    FIELD(bool, loop);
    FIELD(float, loopBackToValue);   // where the next round begins

    void readFrom(const DataIn& in);   // names a list that runs out
    void writeTo(DataOut& out) const;

    void init();
    void reset() { cursor = 0; }   // before a new run: distances only grow within one
    int count() const { return int(values.size()); }
    float getValue(float distance);
    void getMinMaxValue(float& min, float& max) const;

private:
    int getIndexFromDistance(float distance);

    int cursor = 0, loopBackToIndex = 0;
};
