namespace Brevant;

/// The haze of the map. The higher the camera, the farther one sees.
public class MapFogController : Component
{
    public const float DefaultFogDensity = 0.0008f;
    public const float FogEndMaxPosY = 3800;

    float m_FogDensityDefault;
    float m_FogDensityForHeight;

    public void Init()
    {
        Drawing.Fog = true;
        Drawing.FogDensity = DefaultFogDensity;
    }

    public void SetFogColor(Color color) => Drawing.FogColor = color;

    public void SetFogParam(float fogDensity, float fogDenstyForHeight)
    {
        m_FogDensityDefault = fogDensity;
        m_FogDensityForHeight = fogDenstyForHeight;
        Drawing.FogDensity = fogDensity;
    }

    /// The camera's height in map units.
    public void SetEndDistance(float posY) =>
        Drawing.FogDensity = float.Lerp(
            m_FogDensityDefault,
            m_FogDensityForHeight,
            Math.Clamp(posY / FogEndMaxPosY, 0, 1)
        );

    public void SetEnable(bool isEnable) => Drawing.Fog = isEnable;

    protected override void OnDestroyed() => SetEnable(false);
}
