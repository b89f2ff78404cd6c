using Brevant.Live.Service;
using Brevant.Live.Service.FieldBattle;
using Brevant.Live.Service.FieldBattle.DramaticEffect;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>Looks over the fighter's shoulder. With a blowpipe it looks along that.</summary>
public sealed class FieldBattlePlayerCamera : FieldBattleCamera
{
    const float Ease = 0.5f,
        Roll = 0.25f,
        HiddenTime = 0.3f,
        BodyHeight = 1;
    static readonly Vector3 Place = new(0, 0.5f, 1);

    float m_fovDefault,
        m_fov;
    readonly List<Hit> m_Hits = [];

    /// <summary>Hidden objects, with the time at which each is shown again.</summary>
    readonly Dictionary<SceneObject, double> m_Hidden = [];
    Transform? m_cameraOverrideTransform;

    public enum Event
    {
        /// <summary>Payload: the strength.</summary>
        RequestCameraShake = 0,
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_fov = m_fovDefault = m_virtualCamera.FieldOfView;
        SetInputEnable(true);
    }

    public void Setup(IDispatcher dispatcher, FieldBattleSyncPlayerInfo info)
    {
        Bind(dispatcher);
        Transform.LocalPosition = Place;
    }

    public bool IsCameraOverrideTransform() => m_cameraOverrideTransform.Exists();

    public void SetCameraOverrideTransform(Transform? along)
    {
        m_cameraOverrideTransform = along;
        if (along is null)
        {
            m_virtualCamera.Transform.LocalPosition = default;
            m_virtualCamera.Transform.LocalRotation = Quaternion.Identity;
        }
    }

    public void SetFov(float value, bool immediate)
    {
        m_fov = value;
        if (immediate)
            m_virtualCamera.FieldOfView = value;
    }

    public void SetFovDefault(bool immediate) => SetFov(m_fovDefault, immediate);

    /// <summary>Looking down it goes round the fighter; looking up it stays above the ground.</summary>
    public override void AddCameraLocalRotation(float x, float y, float z)
    {
        base.AddCameraLocalRotation(x, y, z);
        var pitch = new Vector3(CameraRotV, 0, 0);
        if (CameraRotV > 0)
        {
            m_Adjust1.LocalAngles = pitch;
            return;
        }
        m_Adjust2.LocalAngles = pitch;
        var slide = m_Adjust2.LocalPosition.Z * MathF.Sin(float.DegreesToRadians(CameraRotV));
        m_Adjust1.LocalPosition = new Vector3(0, 0, slide);
    }

    protected override void OnLateFrame()
    {
        if (!m_isInputEnable)
            return;
        UpdateEditCamera(canRotate: false);
        var view = m_virtualCamera.Transform;
        if (m_cameraOverrideTransform.Exists())
            view.Place(
                Vector3.Lerp(view.Position, m_cameraOverrideTransform.Position, Ease),
                Quaternion.Slerp(view.Rotation, m_cameraOverrideTransform.Rotation, Ease)
            );
        else if (VirtualCamera.Shown == m_virtualCamera)
            ClearSight();
        ShowHidden();
        m_virtualCamera.FieldOfView += (m_fov - m_virtualCamera.FieldOfView) * Ease;
    }

    /// <summary>Hides the objects between the camera and the fighter for a while.</summary>
    void ClearSight()
    {
        // The joint is ahead of him, and often in a wall: a ray from there wouldn't meet it.
        var chest = Object.Parent!.Transform.Position + BodyHeight * Vector3.UnitY;
        var arm = m_Adjust2.Position - chest;
        Physics.Ray(chest, arm, m_Hits, arm.Length(), triggersToo: false);
        foreach (var hit in m_Hits)
            if (hit.Collider.Body is not { } body || body.Object.Get<FieldActionObject>() is not null)
                m_Hidden[hit.Collider.Object] = Clock.Time + HiddenTime;
    }

    /// <summary>Brings back what no longer stands in the way, also to who looks along a blowpipe by now.</summary>
    void ShowHidden()
    {
        foreach (var (thing, until) in m_Hidden.ToArray())
        {
            var isSeen = Clock.Time >= until;
            if (isSeen)
                m_Hidden.Remove(thing);
            if (thing.Exists())
                foreach (var part in thing.GetAllInChildren<Renderer>())
                    part.Enabled = isSeen;
        }
    }

    [EventHandler(Event.RequestCameraShake)]
    void OnShake(float strength)
    {
        var shaking = m_virtualCamera.Object.GetOrAdd<ShakeCamera>();
        (shaking.Rot.X, shaking.Rot.Z) = (MathF.Abs(strength), MathF.Abs(strength * Roll));
        shaking.TimeBias = shaking.SinBias = strength;
    }
}
