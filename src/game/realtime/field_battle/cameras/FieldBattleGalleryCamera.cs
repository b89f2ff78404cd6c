using Brevant.Live.Service;
using Quorix;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>Follows a fighter for those who watch: they turn it and come nearer as they like.</summary>
public sealed class FieldBattleGalleryCamera : FieldBattleCamera
{
    const int Chosen = 100;
    const float m_targetPositionLerp = 0.5f,
        LiftSpeed = 4;
    static readonly Vector3 Place = new(0, 0.25f, 1),
        m_targetPositionOffset = new(0, 1.75f, 0);

    FieldBattleSyncPlayerInfo? m_PlayerInfo;
    Transform? m_TargetTrns;
    LockHandle? m_StageLock;
    float m_Lift;

    public void Setup(IDispatcher dispatcher, FieldBattleSyncPlayerInfo info, Transform target)
    {
        Bind(dispatcher);
        m_PlayerInfo = info;
        m_TargetTrns = target;
        Transform.LocalPosition = Place;
    }

    /// <summary>A camera that is hidden stays as it is.</summary>
    public void SetVirtualCameraEnable(bool enable)
    {
        if (!Object.Active)
            return;
        SetInputEnable(enable);
        HoldStageCamera(enable);
        m_virtualCamera.Priority = enable ? Chosen : 0;
        if (enable && m_PlayerInfo is not null)
            m_Dispatcher?.Dispatch(UIFieldBattle_InGameHeader_PlayerState.Event.CameraSelected, m_PlayerInfo.UserID);
    }

    /// <summary>Holds the stage's own camera: fingers turn this one meanwhile, and a cut doesn't take the viewer back there.</summary>
    void HoldStageCamera(bool isHeld)
    {
        m_StageLock?.Dispose();
        m_StageLock = null;
        if (isHeld)
            m_Dispatcher?.Dispatch<Action<LockHandle>>(Live.LiveCameraManager.Event.DisableUserInput, handle =>
                m_StageLock = handle
            );
    }

    public override void AddCameraLocalRotation(float x, float y, float z)
    {
        base.AddCameraLocalRotation(x, y, z);
        m_Adjust1.LocalAngles = new Vector3(CameraRotV, m_Adjust1.LocalAngles.Y + y, 0);
    }

    protected override void OnLateFrame()
    {
        Transform.Rotation = Quaternion.Identity;
        if (m_TargetTrns.Exists())
            Transform.Position = Vector3.Lerp(
                Transform.Position,
                m_TargetTrns.Position + m_targetPositionOffset,
                m_targetPositionLerp
            );
        if (m_isInputEnable)
            UpdateEditCamera(canRotate: true);
        // Viewers who haven't chosen this camera need it too: at the end of a fight it shows them the winner.
        LookOverRoofs();
    }

    /// <summary>Raises the camera while a house hides the fighter.</summary>
    void LookOverRoofs()
    {
        var turn = m_Adjust1.LocalAngles;
        var back = Vector3.Transform(
            -Vector3.UnitZ,
            Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(turn.Y), float.DegreesToRadians(CameraRotV), 0)
        );
        var isHidden = Physics.Ray(Transform.Position, back, out _, -m_Adjust2.LocalPosition.Z, triggersToo: false);
        m_Lift += ((isHidden ? m_cameraRotV_max - CameraRotV : 0) - m_Lift) * MathF.Min(1, LiftSpeed * Clock.Delta);
        m_Adjust1.LocalAngles = turn with { X = CameraRotV + m_Lift };
    }

    [EventHandler(UIFieldBattle_InGameHeader_PlayerState.Event.OnClick)]
    void OnChoose(string userId) => SetVirtualCameraEnable(m_PlayerInfo is not null && m_PlayerInfo.UserID == userId);

    [EventHandler(Live.LiveCameraManager.CameraMode.RuravazoCamera)]
    void OnDirector() => SetVirtualCameraEnable(false);

    protected override void OnDestroyed() => HoldStageCamera(false);
}

/// <summary>Holds the camera of the battle scene.</summary>
public sealed class FieldBattleRealtimeCameraManager : Component
{
    Camera m_Camera;

    public Camera GetCamera() => m_Camera;
}
