namespace Country;

/// <summary>Pseudo-random numbers that depend only on a place. The arithmetic is exact, so that every machine agrees.</summary>
static class Chance
{
    public static uint Bits(int a, int b, int salt)
    {
        var mix = (uint)a * 0x9E3779B1u ^ (uint)b * 0x85EBCA77u ^ (uint)salt * 0xC2B2AE3Du;
        mix = (mix ^ mix >> 15) * 0x2C1B3C6Du;
        mix = (mix ^ mix >> 12) * 0x297A2D39u;
        return mix ^ mix >> 15;
    }

    /// <summary>From 0 to 1.</summary>
    public static double Share(int a, int b, int salt) => Bits(a, b, salt) / 4294967296.0;

    /// <summary>Smooth noise from -1 to 1. Its grid is rotated against that of the streets, so that nobody notices it.</summary>
    public static double Wave(Spot at, double size, int salt)
    {
        double x = (at.X * .8 + at.Y * .6) / size,
            y = (at.Y * .8 - at.X * .6) / size,
            left = Math.Floor(x),
            top = Math.Floor(y);
        int i = (int)left,
            j = (int)top;
        double u = Smooth(x - left),
            v = Smooth(y - top);
        var above = Share(i, j, salt) * (1 - u) + Share(i + 1, j, salt) * u;
        var below = Share(i, j + 1, salt) * (1 - u) + Share(i + 1, j + 1, salt) * u;
        return (above * (1 - v) + below * v) * 2 - 1;
    }

    /// <summary>0 below 0, 1 above 1, and a soft way between.</summary>
    public static double Smooth(double share) =>
        share <= 0 ? 0
        : share >= 1 ? 1
        : share * share * (3 - 2 * share);
}

/// <summary>A sequence of pseudo-random numbers.</summary>
struct Dice(uint seed)
{
    public uint Bits()
    {
        seed = seed * 1664525u + 1013904223u;
        var mix = (seed ^ seed >> 16) * 0x7FEB352Du;
        return mix ^ mix >> 15;
    }

    public double Next() => Bits() / 4294967296.0;

    public double Next(double from, double to) => from + (to - from) * Next();

    public int Next(int count) => (int)(Next() * count);
}
