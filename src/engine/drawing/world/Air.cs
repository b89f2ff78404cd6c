namespace Engine;

/// <summary>The light and air of one moment: whoever changes them for a while gives them back with it.</summary>
public readonly struct Air()
{
    readonly Daytime daytime = Drawing.Daytime;
    readonly Light? sun = Drawing.Sun;
    readonly Material? sky = Drawing.Sky;
    readonly (Color Sun, Color Sky, Color Horizon, Color Ground) light = (
        Drawing.Sunlight,
        Drawing.AmbientSky,
        Drawing.AmbientHorizon,
        Drawing.AmbientGround
    );
    readonly (bool IsThere, Color Color, float Near, float Far, float Density) fog = (
        Drawing.Fog,
        Drawing.FogColor,
        Drawing.FogNear,
        Drawing.FogFar,
        Drawing.FogDensity
    );
    readonly float shadowDistance = Drawing.ShadowDistance;

    public void GiveBack()
    {
        // The hour comes first, since it sets colours too.
        Drawing.Daytime = daytime;
        Drawing.Sun = sun;
        Drawing.Sky = sky;
        Drawing.ShadowDistance = shadowDistance;
        (Drawing.Sunlight, Drawing.AmbientSky, Drawing.AmbientHorizon, Drawing.AmbientGround) = light;
        (Drawing.Fog, Drawing.FogColor, Drawing.FogNear, Drawing.FogFar, Drawing.FogDensity) = fog;
    }
}
