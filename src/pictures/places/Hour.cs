/*
 * Holds the light and colours of four times of day as immutable records that the places share. A
 * place that needs other light replaces its own Hour with a copy made by `with`, which leaves the
 * static ones as they are. The name is compared with `nameof` of these fields when a clock is set,
 * so name and field must stay alike. Haze is a colour here, unlike the distances of the same name
 * on a Diorama.
 */
namespace Pictures;

/// <summary>An hour's light and air, in the numbers of the engine's `Daytime`, so that people fit in before the picture. `Lamps` is how far windows and lamps are lit.</summary>
sealed record Hour(
    string Name,
    Vector3 Sun,
    Vector3 Sky,
    Vector3 Horizon,
    Vector3 Ground,
    uint Haze,
    uint SkyTop,
    uint SkyLow,
    float Height,
    float Lamps
)
{
    public static readonly Hour Morning =
            new(
                "Morning",
                new(.70f, .62f, .52f),
                new(.60f, .62f, .72f),
                new(.60f, .58f, .62f),
                new(.60f, .55f, .54f),
                0xFBEBDD,
                0xA3D3F2,
                0xFFEBD2,
                35,
                0
            ),
        Day =
            new(
                "Day",
                new(.66f, .63f, .59f),
                new(.62f, .64f, .70f),
                new(.60f, .59f, .62f),
                new(.60f, .56f, .56f),
                0xDDEEF3,
                0x8FD0F5,
                0xE6F2F0,
                50,
                0
            ),
        Evening =
            new(
                "Evening",
                new(.81f, .60f, .43f),
                new(.56f, .53f, .70f),
                new(.57f, .50f, .61f),
                new(.56f, .46f, .52f),
                0xF3CFC0,
                0x8E8FD6,
                0xFFD9B0,
                28,
                .5f
            ),
        Night =
            new(
                "Night",
                new(.20f, .27f, .46f),
                new(.17f, .20f, .42f),
                new(.17f, .18f, .36f),
                new(.17f, .15f, .30f),
                0x3F4483,
                0x1B1C48,
                0x565AA0,
                50,
                1
            );

    /// <summary>
    /// Static fields are filled in the order in which they are written, so this list must stay
    /// below the four hours; above them it would hold nulls.
    /// </summary>
    public static readonly IReadOnlyList<Hour> All = [Morning, Day, Evening, Night];
}
