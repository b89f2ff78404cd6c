/*
 * Feeds the bird game's media samples to its display. The base class moves its receiver to the
 * present tick and hands each new sample to Use. The subclasses pass it on, one to the score
 * manager through the dispatcher and one straight to the camera.
 */
using Brevant.Realtime.Bird;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>Uses the newest of the bird game's own samples, once.</summary>
public abstract class BirdTrackPlayer<T> : TrackPlayer
    where T : MediaTrackData
{
    TrackDataReceiver<T> m_Receiver;
    long m_PrevRevision;

    /// <summary>False when it can't be used yet.</summary>
    protected abstract bool Use(T data);

    protected override void OnInitialize() => m_Receiver = AddReceiver<T>();

    public override void Update()
    {
        if (m_Receiver.LastReceive is null)
            return;
        m_Receiver.Seek(Timeline.Tick);
        // The revision is noted only when Use returns true. If revision 7 comes before the camera
        // is there, it is offered again on each Update until it is taken or a newer one replaces
        // it.
        if (m_Receiver.Current is { } data && data.Revision != m_PrevRevision && Use(data))
            m_PrevRevision = data.Revision;
    }
}

/// <summary>Points that rise from the table.</summary>
public class BirdScoreTrackPlayer : BirdTrackPlayer<BirdScoreMediaData>
{
    IDispatcher? m_Dispatcher;

    public void SetUp(IDispatcher dispatcher) => m_Dispatcher = dispatcher;

    protected override bool Use(BirdScoreMediaData data)
    {
        // Null means that the sample can't be used, while an empty array is a valid order to
        // reset, after which the loop has nothing to add.
        if (data.ScoreEffectInfos is null)
            return false;
        if (data.ScoreEffectInfos.Length == 0)
            m_Dispatcher?.Dispatch(ScoreManager.ReceiveEvent.ResetScoreData);
        foreach (var info in data.ScoreEffectInfos)
            m_Dispatcher?.Dispatch(ScoreManager.ReceiveEvent.AddScoreData, info);
        return true;
    }
}

/// <summary>How the slingshot is turned.</summary>
public class BirdSlingshotAngleTrackPlayer : BirdTrackPlayer<BirdSlingshotAngleMediaData>
{
    GameCamera? m_GameCamera;

    public void SetGameCamera(GameCamera camera) => m_GameCamera = camera;

    protected override bool Use(BirdSlingshotAngleMediaData data)
    {
        if (!m_GameCamera.Exists())
            return false;
        // The angle goes into the X part of the vector, and Y stays 0.
        m_GameCamera.UpdateSlingshotRotate(new Vector2(data.SlingAngle, 0));
        return true;
    }
}
