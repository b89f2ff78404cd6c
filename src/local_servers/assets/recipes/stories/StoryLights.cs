using System.Text;
using Pictures;

namespace LocalServers.Assets.Recipes.Stories;

/// <summary>The light on a scene's people: that of the picture behind them, but paler and never too dim, so that everybody is known by his colours at night too.</summary>
static class StoryLights
{
    const float Paleness = .8f,
        Dimmest = .8f;

    /// <summary>Path of the light that belongs to a picture.</summary>
    public static string PathOf(string picture) => $"Tutorial/Objects/Light{Path.GetFileName(picture)}";

    public static IEnumerable<ContentFile> Files =>
        StoryPlaces
            .Lights()
            .Select(place =>
                ContentFile.Made(
                    $"{PathOf(place.Path)}.xml",
                    typeof(Photo),
                    () => Write(place.Light()),
                    second: typeof(StoryLights)
                )
            );

    static byte[] Write(Hour hour)
    {
        // A face is lit by the sun from the side, and otherwise mostly by the horizon.
        var more = MathF.Max(1, Dimmest / (Grey(hour.Sun) * .7f + Grey(hour.Horizon)));
        (string Name, Vector3 Light)[] lights =
        [
            ("Sunlight", hour.Sun),
            ("AmbientSky", hour.Sky),
            ("AmbientHorizon", hour.Horizon),
            ("AmbientGround", hour.Ground),
        ];
        var colours = lights.Select(one =>
            $"{one.Name}=\"{Hex(Vector3.Lerp(one.Light, new Vector3(Grey(one.Light)), Paleness) * more)}\""
        );
        return Encoding.UTF8.GetBytes($"<EventHour {string.Join(' ', colours)}/>");
    }

    /// <summary>The colour as pictures write it.</summary>
    static string Hex(Vector3 light)
    {
        static int Byte(float value) => (int)(255 * MathF.Pow(Math.Clamp(value, 0, 1), 1 / 2.2f) + .5f);
        return $"#{Byte(light.X):X2}{Byte(light.Y):X2}{Byte(light.Z):X2}";
    }

    static float Grey(Vector3 colour) => Vector3.Dot(colour, new Vector3(.3f, .55f, .15f));
}
