/*
 * Gathers a camera's view, surroundings, sun and up to four other lights into one `Eye`, hands it
 * to the shaders and notes in `Kind` which features the picture's programs need.
 * `Sunshine.DrawShadow` has to run before `Send` for the same camera, since the shadow's view, its
 * grain and `HasShadow` are taken over as it left them. Light comes from the scene's `Drawing`
 * settings unless the camera names an hour of its own.
 */
using System.Numerics;

namespace Engine;

/// <summary>Tells the shaders about the light and air that one camera sees.</summary>
internal static class Lighting
{
    const int MostLamps = 4;

    /// <summary>What shaders have to reckon with in the present picture.</summary>
    public static ProgramKind Kind { get; private set; }

    public static void Send(Camera camera, RenderTexture target)
    {
        // An hour of the camera's own replaces only colours and switches the sun's pool off; the
        // fog's distances and density stay those of `Drawing`.
        Hour? own = camera.Daytime is { } time ? Hour.Of(time) : null;
        var eye = new Eye
        {
            View = camera.View * camera.Projection,
            Shadow = Sunshine.ShadowView,
            At = new Vector4(camera.Transform.Position, Clock.Time),
            Size = new Vector4(target.Width, target.Height, camera.Near, camera.Far),
            SkyLight = (own?.Sky ?? Drawing.AmbientSky).Linear(),
            HorizonLight = (own?.Horizon ?? Drawing.AmbientHorizon).Linear(),
            GroundLight = (own?.Ground ?? Drawing.AmbientGround).Linear(),
            FogLight = (own?.Haze ?? Drawing.FogColor).Linear() with { W = Drawing.FogDensity > 0 ? 2 : 1 },
            // 1.4427: exp as a power of two
            FogReach = new Vector4(
                Drawing.FogNear,
                1 / MathF.Max(Drawing.FogFar - Drawing.FogNear, 1e-3f),
                Drawing.FogDensity * 1.4427f,
                0
            ),
        };
        var sun = Sunshine.Sun;
        if (sun is not null)
        {
            eye.SunWay = new Vector4(-sun.Transform.Forward, sun.ShadowStrength);
            eye.SunLight = (LightOf(sun) * (own?.Sun ?? Drawing.Sunlight).Linear()) with { W = Sunshine.Grain };
            eye.Pool = new Vector4(sun.Transform.Position, sun.PoolRadius > 0 && own is null ? 1 / sun.PoolRadius : 0);
        }
        AddLamps(ref eye, sun, camera);
        // This comes after the sun and `AddLamps`, because the pool and the lamp count decide two
        // of the flags.
        Kind =
            (Sunshine.HasShadow ? ProgramKind.Shaded : 0)
            | (Sunshine.HasShadow && Drawing.Shadows == ShadowKind.Soft ? ProgramKind.Soft : 0)
            | (eye.LampCount.X > 0 ? ProgramKind.Lamps : 0)
            | (Drawing.Fog ? ProgramKind.Fog : 0)
            | (camera.Hdr ? ProgramKind.Bright : 0)
            | (eye.Pool.W > 0 ? ProgramKind.Pool : 0);
        Eye.Use(eye);
    }

    /// <summary>Adds the nearest lamps.</summary>
    static void AddLamps(ref Eye eye, Light? sun, Camera camera)
    {
        var count = 0;
        Span<float> distances = stackalloc float[MostLamps];
        var at = camera.Transform.Position;
        foreach (var light in Running<Light>.All)
        {
            if (light == sun || (light.Layers & camera.Layers) == 0 || camera.HasOneSun && light.Kind == LightKind.Sun)
                continue;
            // Measured to the edge of the light's range, not to its centre: with a range of 10, a
            // lamp 12 away counts as 2 and one 6 away as -4, which is less than the 0 of a further
            // sun.
            var distance =
                light.Kind == LightKind.Sun ? 0 : Vector3.Distance(light.Transform.Position, at) - light.Range;
            var place = count < MostLamps ? count++ : Farthest(distances);
            if (place < count - 1 && distances[place] <= distance)
                continue;
            distances[place] = distance;
            eye.LampAt[place] = new Vector4(
                light.Transform.Position,
                light.Kind == LightKind.Sun ? 0 : 1 / MathF.Max(light.Range, 1e-3f)
            );
            eye.LampLight[place] = LightOf(light);
            // The cosine of half the cone's angle: 30 degrees give cos 15°, about .966. No
            // direction has a cosine below -1, so that value shuts none out.
            eye.LampWay[place] = new Vector4(
                light.Transform.Forward,
                light.Kind == LightKind.Spot ? MathF.Cos(light.SpotAngle * MathF.PI / 360) : -1
            );
        }
        eye.LampCount.X = count;
    }

    /// <summary>
    /// Looks at all slots, filled or not, so it is asked only once every slot is taken.
    /// </summary>
    static int Farthest(ReadOnlySpan<float> distances)
    {
        var farthest = 0;
        for (var i = 1; i < distances.Length; i++)
            if (distances[i] > distances[farthest])
                farthest = i;
        return farthest;
    }

    static Vector4 LightOf(Light light) => light.Color.Linear() * light.Intensity;
}
