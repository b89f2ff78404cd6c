namespace Quorix.Pelloma.Media;

/// <summary>Sets the live's clock right when the live says so.</summary>
public sealed class DelayRefreshTrackPlayer : TrackPlayer
{
    /// <summary>Milliseconds after which it is too late.</summary>
    const int AllowedTriggerTick = 3000;

    TrackDataReceiver<DelayRefreshMediaData> m_Receiver;
    long m_LastRevision;

    protected override void OnInitialize() => m_Receiver = AddReceiver<DelayRefreshMediaData>();

    public override void Update()
    {
        m_Receiver.Seek(Timeline.Tick);
        if (
            m_Receiver.Current is not { } trigger
            || trigger.Revision <= m_LastRevision
            || trigger.Tick < Timeline.Tick - AllowedTriggerTick
        )
            return;
        Timeline.TimeRefresh();
        m_LastRevision = trigger.Revision;
    }
}
