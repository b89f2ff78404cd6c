namespace Brevant;

/// <summary>A place on the earth, in degrees.</summary>
public readonly record struct LatLng(double Lat, double Lng);
