namespace Brevant;

/// <summary>The fog of the map. The higher the camera, the farther one sees.</summary>
public class MapFogController : Component
{
    public const float DefaultFogDensity = 0.0008f;
    public const float FogEndMaxPosY = 3800;

    /// <summary>Divided by the density this is the distance at which the fog hides everything. The fog is linear, since exponential fog would never quite hide the edge of the ground.</summary>
    const float HidesAt = 0.165f;
    const float ClearShare = 0.2f;

    float m_FogDensityDefault;
    float m_FogDensityForHeight;

    public void Init()
    {
        Drawing.Fog = true;
        Thicken(DefaultFogDensity);
    }

    public void SetFogColor(Color color) => Drawing.FogColor = color;

    public void SetFogParam(float fogDensity, float fogDenstyForHeight)
    {
        m_FogDensityDefault = fogDensity;
        m_FogDensityForHeight = fogDenstyForHeight;
        Thicken(fogDensity);
    }

    /// <summary>The camera's height in map units.</summary>
    public void SetEndDistance(float posY) =>
        Thicken(float.Lerp(m_FogDensityDefault, m_FogDensityForHeight, Math.Clamp(posY / FogEndMaxPosY, 0, 1)));

    static void Thicken(float density)
    {
        Drawing.FogFar = HidesAt / density;
        Drawing.FogNear = Drawing.FogFar * ClearShare;
    }

    public void SetEnable(bool isEnable) => Drawing.Fog = isEnable;

    protected override void OnDestroyed() => SetEnable(false);
}
