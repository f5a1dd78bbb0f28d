/*
 * Maps a straight line onto an arc, with complex numbers as points. Both constructors find the
 * circle and the arc's ends, which Init needs for the rest. MapLinePoint lays the line on the
 * chord and then bends it by inversion in a circle around N.
 */
#include "game/meta/map/Line2CirArcTransformator.h"

Line2CirArcTransformator::Line2CirArcTransformator(Point from, Point to, Point center, Point mapMidPoint)
    : O(center), Radius(std::abs(center - mapMidPoint))
{
    const double length = std::abs(from - to);
    const double middle = std::arg(mapMidPoint - center);
    // The arc is as long as the line: length 100 on radius 50 gives 1 radian to each side.
    const double half = length / (2 * Radius);
    B = O + std::polar(Radius, middle - half);
    B1 = O + std::polar(Radius, middle + half);
    Init(from, to, std::polar(1.0, middle));
}

Line2CirArcTransformator::Line2CirArcTransformator(Point from, Point to, Point arcFrom, Point arcTo, double radius,
                                                   bool isMajorArc)
    : B(arcFrom), B1(arcTo), Radius(radius)
{
    const Point half = (B1 - B) / 2.0;
    // Radius 5 and a chord of 6 put the center 4 from the chord; a chord can't exceed twice the
    // radius.
    const double toChord = std::sqrt(Radius * Radius - std::norm(half));
    const Point across = Point(-half.imag(), half.real()) / std::abs(half);
    O = (B + B1) / 2.0 - across * toChord;
    Init(from, to, isMajorArc ? -across : across);
}

void Line2CirArcTransformator::Init(Point from, Point to, Point toArc)
{
    LineMidPoint = (from + to) / 2.0;
    BBMidPoint = (B + B1) / 2.0;
    // N lies on the circle opposite the arc's middle, so the inversion turns the chord into this
    // arc and leaves B and B1 in place.
    N = O - toArc * Radius;
    InversionCircleRadius = std::abs(B - N);
    FactorForP = (B1 - B) / (from - to);
}

Vec2 Line2CirArcTransformator::MapLinePoint(Vec2 point) const
{
    const Point onChord = BBMidPoint + FactorForP * (VectorAsComplex(point) - LineMidPoint);
    const Point mapped = N + InversionCircleRadius * InversionCircleRadius / std::conj(onChord - N);
    return {static_cast<float>(mapped.real()), static_cast<float>(mapped.imag())};
}
