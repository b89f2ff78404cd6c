using PostProcess;

namespace Brevant;

/// <summary>A place from which the home shows the room, with a motion of its own.</summary>
public class MyRoomViewPoint : Component
{
    /// <summary>Moved by the motion; the camera hangs from it.</summary>
    Transform m_Offset;
    Profile? m_Profile;
    float m_FieldOfView = 30;
    Animator? m_Animator;

    [NonSerialized]
    MyRoomCameraManager m_Owner;
    bool m_AnimationFinish;

    public Transform Offset => m_Offset;

    /// <summary>True when the next view should follow.</summary>
    public bool IsAnimationFinish => m_AnimationFinish;

    protected override void OnCreated()
    {
        m_Animator = Object.Get<Animator>();
        Object.GetOrAdd<AnimEventReceiver>().SetTrigger(_ => m_AnimationFinish = true);
    }

    public void Initialize(MyRoomCameraManager owner) => m_Owner = owner;

    /// <summary>Takes the camera's root to this place.</summary>
    public void Carry(Transform cameraRoot)
    {
        cameraRoot.SetParent(m_Offset, keepWorldPlace: false);
        cameraRoot.LocalPosition = default;
        cameraRoot.LocalRotation = Quaternion.Identity;
        Setup();
    }

    void Setup()
    {
        m_AnimationFinish = false;
        // Applies the first pose at once.
        m_Animator?.Advance(0);
        ApplySetting();
    }

    void ApplySetting()
    {
        m_Owner.SetFieldOfView(m_FieldOfView);
        m_Owner.SetPostEffectProfile(m_Profile);
    }

    public void Pause() => SetSpeed(0);

    public void Resume()
    {
        SetSpeed(1);
        ApplySetting();
    }

    void SetSpeed(float speed)
    {
        m_Animator?.Speed = speed;
    }
}
