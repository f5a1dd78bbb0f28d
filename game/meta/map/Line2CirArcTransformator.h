#pragma once

#include "engine/core/Geometry.h"

#include <complex>

// Bends a straight line into an arc of a circle that is as long as the line, by an inversion: the line's ends keep
// their angle to each other, and points in between may lie a little closer together or further apart.
class Line2CirArcTransformator {
public:
    using Point = std::complex<double>; // x and y

    // Round O, with the arc's middle in the direction of mapMidPoint, which also lies on the circle.
    Line2CirArcTransformator(Point from, Point to, Point center, Point mapMidPoint);
    // Onto the arc between two points: the longer or the shorter one.
    Line2CirArcTransformator(Point from, Point to, Point arcFrom, Point arcTo, double radius, bool isMajorArc);

    Vec2 MapLinePoint(Vec2 point) const;
    static Point VectorAsComplex(Vec2 vector) { return {vector.x, vector.y}; }

    // The first end of the line comes to B1, the second to B.
    Point B, B1, O;
    double Radius = 0;
    Point N; // centre of the inversion: the middle of what the arc leaves of its circle
    double InversionCircleRadius = 0;

private:
    void Init(Point from, Point to, Point toArc); // the direction from O to the arc's middle

    Point LineMidPoint, BBMidPoint;
    Point FactorForP; // lays the line onto the chord
};
