using System.Numerics;

namespace Engine;

/// <summary>An hour's light and air, which a scene names: `&lt;Scene Daytime="Sunset">`. `Show` is an evening on a stage.</summary>
public enum Daytime
{
    Day,
    Sunset,
    Night,
    Show,
}

/// <summary>What light and air are made of. Sun and sky together leave a white wall just white: more would wash all colours out.</summary>
internal readonly record struct Hour(
    Color Sun,
    Color Sky,
    Color Horizon,
    Color Ground,
    Color Haze,
    Vector4 SkyTop,
    Vector4 SkyLow
)
{
    static readonly Hour Day = new(
        Light(.68f, .62f, .54f),
        Light(.62f, .64f, .70f),
        Light(.66f, .67f, .76f),
        Light(.60f, .56f, .56f),
        Rgb(0xDDEEF3),
        Numbers(0x8FD0F5),
        Numbers(0xE6F2F0)
    );
    static readonly Hour Sunset = new(
        Light(.81f, .60f, .43f),
        Light(.56f, .53f, .70f),
        Light(.57f, .50f, .61f),
        Light(.56f, .46f, .52f),
        Rgb(0xF3CFC0),
        Numbers(0x8E8FD6),
        Numbers(0xFFD9B0)
    );
    static readonly Hour Night = new(
        Light(.20f, .27f, .46f),
        Light(.17f, .20f, .42f),
        Light(.17f, .18f, .36f),
        Light(.17f, .15f, .30f),
        Rgb(0x3F4483),
        Numbers(0x1B1C48),
        Numbers(0x565AA0)
    );
    static readonly Hour Show = new(
        Light(.95f, .85f, .74f),
        Light(.40f, .37f, .60f),
        Light(.39f, .34f, .54f),
        Light(.38f, .30f, .48f),
        Rgb(0x2B2560),
        Numbers(0x1B1840),
        Numbers(0x2B2560)
    );

    public static Hour Of(Daytime time) =>
        time switch
        {
            Daytime.Sunset => Sunset,
            Daytime.Night => Night,
            Daytime.Show => Show,
            _ => Day,
        };

    static Color Light(float red, float green, float blue) => Colors.FromLinear(new Vector4(red, green, blue, 1));

    static Vector4 Numbers(uint bits) => new((bits >> 16) / 255f, (bits >> 8 & 255) / 255f, (bits & 255) / 255f, 1);

    static Color Rgb(uint bits) => new((bits >> 16) / 255f, (bits >> 8 & 255) / 255f, (bits & 255) / 255f);
}
