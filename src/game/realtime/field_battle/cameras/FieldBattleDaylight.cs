using Brevant.Live;

namespace Brevant;

/// <summary>Day over the town as long as a viewer looks at it. The stage that hangs above it gives it neither its colours nor its shadow.</summary>
sealed class FieldBattleDaylight : IDisposable
{
    const float ShadowDistance = 24;

    /// <summary>The sky as those in the fight see it.</summary>
    static readonly Color Sky = new(0.75f, 0.88f, 0.96f);

    readonly Camera m_Camera = LiveCameraManager.I.MainCamera;
    readonly Light? m_Sun = Drawing.Sun;
    readonly (Daytime Hour, float Shadows, int Layers, Color Air, float Pool) m_Stage;

    public FieldBattleDaylight()
    {
        m_Stage = (
            Drawing.Daytime,
            Drawing.ShadowDistance,
            m_Camera.Layers,
            m_Camera.Background,
            m_Sun?.PoolRadius ?? 0
        );
        Drawing.Daytime = Daytime.Day;
        Drawing.ShadowDistance = ShadowDistance;
        m_Camera.Layers &= ~Layers.Mask("LiveStage");
        m_Camera.Background = Sky;
        m_Sun?.PoolRadius = 0;
    }

    public void Dispose()
    {
        Drawing.Daytime = m_Stage.Hour;
        Drawing.ShadowDistance = m_Stage.Shadows;
        if (m_Camera.Exists())
        {
            m_Camera.Layers = m_Stage.Layers;
            m_Camera.Background = m_Stage.Air;
        }
        if (m_Sun.Exists())
            m_Sun.PoolRadius = m_Stage.Pool;
    }
}
