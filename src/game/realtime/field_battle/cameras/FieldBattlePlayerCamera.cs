using Brevant.Live.Service;
using Brevant.Live.Service.FieldBattle.DramaticEffect;
using Quorix.SimpleEvent;

namespace Brevant;

/// Looks over the fighter's shoulder. With a blowpipe it looks along that.
public sealed class FieldBattlePlayerCamera : FieldBattleCamera
{
    const float Ease = 0.5f,
        Roll = 0.25f,
        WallDistance = 0.4f,
        ClimbEase = 0.2f,
        Ahead = 1.3f;
    static readonly Vector3 Place = new(0, 0.5f, 1);

    float m_fovDefault,
        m_fov,
        m_Climbed;
    Transform? m_cameraOverrideTransform;

    public enum Event
    {
        /// With how strong.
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
        if (along == null)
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

    /// Looking down it goes round the fighter; looking up it stays above the ground.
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
        else
            KeepInSight(view);
        m_virtualCamera.FieldOfView += (m_fov - m_virtualCamera.FieldOfView) * Ease;
    }

    /// What stands behind him doesn't come between him and the view: it climbs before the wall and looks down over his head.
    void KeepInSight(Transform view)
    {
        var (from, arm) = (m_Adjust1.Position, m_Adjust2.Position - m_Adjust1.Position);
        var length = arm.Length();
        var free = Physics.Ray(from, arm, out var hit, length, triggersToo: false)
            ? MathF.Max(0, hit.Distance - WallDistance)
            : length;
        var place = from + arm * (free / length);
        var height = MathF.Sqrt(length * length - free * free);
        if (height > 0 && Physics.Ray(place, Vector3.UnitY, out var roof, height, triggersToo: false))
            height = MathF.Max(0, roof.Distance - WallDistance);
        m_Climbed += (height - m_Climbed) * ClimbEase;
        place += Vector3.UnitY * m_Climbed;
        var ahead = Rotations.Look(from - arm.Unit() * Ahead - place, Vector3.UnitY);
        var shaken = view.Object.Get<ShakeCamera>() == null ? Quaternion.Identity : view.LocalRotation;
        view.Place(place, Quaternion.Slerp(m_Adjust2.Rotation, ahead, MathF.Min(1, m_Climbed)) * shaken);
    }

    [EventHandler(Event.RequestCameraShake)]
    void OnShake(float strength)
    {
        var shaking = m_virtualCamera.Object.GetOrAdd<ShakeCamera>();
        (shaking.Rot.X, shaking.Rot.Z) = (MathF.Abs(strength), MathF.Abs(strength * Roll));
        shaking.TimeBias = shaking.SinBias = strength;
    }
}
