namespace Brevant;

/// <summary>Pulls a piece of an effect down, as strongly as it looks good.</summary>
public class EffectFakeGravity : Component
{
    float m_FakeGravity = 150;

    [NonSerialized]
    Body? m_Rigidbody;

    protected override void OnCreated() => m_Rigidbody = Object.Get<Body>();

    protected override void OnFixedStep() => m_Rigidbody?.Push(-Vector3.UnitY * m_FakeGravity);
}

/// <summary>The animators whose ends are the effect's end.</summary>
public class EffectTargetAnimator : Component
{
    [Serializable]
    public class TargetInfo
    {
        public Animator animator;
        public string animName = "";
    }

    public TargetInfo[] Infos = [];
}
