namespace Brevant;

/// A place on the earth, in degrees.
public readonly record struct LatLng(double Lat, double Lng);
