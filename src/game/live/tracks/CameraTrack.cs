/*
 * Drives the synced live camera from the track's transform, transform group and field-of-view
 * data. OnInitialize adds the players, and OnSync points them at the camera, either at once or,
 * with a transition, from the transition's callback. Each time this happens, and whenever the
 * group player reports a cut, ChangeCut is dispatched.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The show's own camera.</summary>
public class CameraTrack : TrackBase<CameraTrackInfo>, IRequireDispatcher
{
    TransformTrackPlayer m_TransformPlayer;
    TransformGroupTrackPlayer m_TransformGroupPlayer;
    IDispatcher? m_Dispatcher;

    public enum Event
    {
        ChangeCut = 0,
    }

    /// <summary>
    /// Data from either player is enough. A player that's still null counts as having none, so this
    /// is true before initialisation.
    /// </summary>
    public override bool IsLoading =>
        m_TransformGroupPlayer is not { HasData: true } && m_TransformPlayer is not { HasData: true };

    public void SetDispatcher(IDispatcher? dispatcher) => m_Dispatcher = dispatcher;

    protected override void OnInitialize(CameraTrackInfo info)
    {
        m_TransformPlayer = Manage(AddPlayer<TransformTrackPlayer>(info));
        m_TransformGroupPlayer = Manage(AddPlayer<TransformGroupTrackPlayer>(info));
        Manage(AddPlayer<CameraTrackPlayer>(info)).Setup(OnChangeFov);
    }

    protected override void OnSync(CameraTrackInfo info)
    {
        if (!LiveCameraManager.IsValid())
            return;
        if (info.WithTransition)
        {
            m_Dispatcher?.Dispatch(
                LiveTransition.ReceivedEvent.OutIn,
                new LiveTransition.TransitionOutInParam(LiveTransition.TransitionType.Normal, SyncCamera)
            );
            return;
        }
        // 0 leaves the field of view as it is.
        if (info.Fovy != 0)
            OnChangeFov(info.Fovy);
        SyncCamera();
    }

    void SyncCamera()
    {
        // Checked again, because the transition's callback may come when the camera manager has
        // gone.
        if (!LiveCameraManager.IsValid())
            return;
        var camera = LiveCameraManager.I.SyncCamera.Transform;
        m_TransformPlayer.Setup(camera);
        m_TransformGroupPlayer.Setup(camera, OnChangeCut);
        OnChangeCut();
    }

    void OnChangeCut() => m_Dispatcher?.Dispatch(Event.ChangeCut);

    static void OnChangeFov(float value)
    {
        if (LiveCameraManager.IsValid())
            LiveCameraManager.I.SyncCamera.FieldOfView = value;
    }
}
