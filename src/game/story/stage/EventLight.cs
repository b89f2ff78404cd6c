namespace Brevant;

/// <summary>Gives an event's stage light and air of its own, whatever hour it is in the world: only while its camera draws.</summary>
sealed class EventLight : IDisposable
{
    readonly EventStage m_Stage;
    readonly Light m_Sun;

    Air m_World;

    public EventLight(EventStage stage, Light sun)
    {
        m_Stage = stage;
        m_Sun = sun;
        m_Sun.Enabled = false;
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
        m_World = new Air();
        Drawing.Daytime = Daytime.Day;
        m_Stage.ModelRoot.Object.GetInChildren<EventHour>()?.Shine();
        Drawing.Fog = false;
        Drawing.Sun = m_Sun;
        m_Sun.Enabled = true;
    }

    /// <summary>Gives the world its own light back: the stage's sun would shine on it too.</summary>
    void End(Camera camera)
    {
        m_Sun.Enabled = false;
        m_World.GiveBack();
    }
}
