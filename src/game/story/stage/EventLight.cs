namespace Brevant;

/// Gives an event's stage light and air of its own, whatever hour it is in the world: only while its camera draws.
sealed class EventLight : IDisposable
{
    readonly EventStage m_Stage;
    readonly Light m_Sun;

    /// Of the world.
    (Daytime Daytime, Color Sun, Color Sky, Color Horizon, Color Ground, Color Haze, bool HasFog) m_Air;
    Light? m_WorldSun;

    public EventLight(EventStage stage, Light sun)
    {
        (m_Stage, m_Sun) = (stage, sun);
        stage.StageCamera.BeforeCulling += Begin;
        stage.StageCamera.AfterDrawing += End;
    }

    public void Dispose()
    {
        if (!m_Stage.StageCamera.Exists())
            return;
        m_Stage.StageCamera.BeforeCulling -= Begin;
        m_Stage.StageCamera.AfterDrawing -= End;
    }

    void Begin(Camera camera)
    {
        m_WorldSun = Drawing.Sun;
        m_Air = (
            Drawing.Daytime,
            Drawing.Sunlight,
            Drawing.AmbientSky,
            Drawing.AmbientHorizon,
            Drawing.AmbientGround,
            Drawing.FogColor,
            Drawing.Fog
        );
        Drawing.Daytime = Daytime.Day;
        m_Stage.ModelRoot.Object.GetInChildren<EventHour>()?.Shine();
        Drawing.Fog = false;
        Drawing.Sun = m_Sun;
    }

    void End(Camera camera)
    {
        Drawing.Sun = m_WorldSun;
        Drawing.Daytime = m_Air.Daytime;
        // The world may have changed what its hour brings.
        (Drawing.Sunlight, Drawing.AmbientSky, Drawing.AmbientHorizon) = (m_Air.Sun, m_Air.Sky, m_Air.Horizon);
        (Drawing.AmbientGround, Drawing.FogColor, Drawing.Fog) = (m_Air.Ground, m_Air.Haze, m_Air.HasFog);
    }
}
