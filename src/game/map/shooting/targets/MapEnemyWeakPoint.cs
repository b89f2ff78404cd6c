using Brevant;

/// <summary>A pressure point. What it is hit on is called "WeakPoint".</summary>
public class MapEnemyWeakPoint : Component
{
    /// <summary>Seconds that its sparks fly.</summary>
    const float EffectSeconds = 3;

    SecureInt m_SparkId;
    bool m_IsBroken;

    [NonSerialized]
    SceneObject m_BreakEffectRef;
    Collider m_Collider;

    public int SparkId => m_SparkId.Value;

    /// <summary>The root of the point's model.</summary>
    public Transform Model { get; private set; }

    public static MapEnemyWeakPoint Attach(SceneObject model, SceneObject breakEffectRef, int sparkId)
    {
        var dome = model.Find("Model/Collider")!;
        dome.Name = "WeakPoint";
        var point = dome.Add<MapEnemyWeakPoint>();
        point.m_BreakEffectRef = breakEffectRef;
        point.m_SparkId.Value = sparkId;
        point.Model = model.Transform;
        var sphere = dome.Add<SphereCollider>();
        sphere.Radius = 0.3f;
        point.m_Collider = sphere;
        return point;
    }

    public void SetEnabled(bool isEnabled) => m_Collider.Enabled = isEnabled && !m_IsBroken;

    /// <summary>Lets the point burst, at once or after a last glow. False when it was broken before.</summary>
    public bool Break(NameId how, Transform camera)
    {
        if (m_IsBroken)
            return false;
        m_IsBroken = true;
        m_Collider.Enabled = false;
        foreach (var trail in Model.Object.GetAllInChildren<TrailRenderer>())
            trail.Emits = false;
        var animator = Model.Object.Get<Animator>()!;
        // A boss hides all pressure points during a beam. Without this the animator would start anew afterwards, and a broken point would be whole again.
        animator.KeepsState = true;
        animator
            .Object.GetOrAdd<AnimEventReceiver>()
            .UpdateTrigger(moment =>
            {
                if (moment == "BreakEffectOn")
                    Burst(camera);
            });
        animator.SetTrigger(how);
        return true;
    }

    void Burst(Transform camera)
    {
        var effect = m_BreakEffectRef.Copy(Model.Object.Parent);
        effect.Transform.Position = Model.Position;
        effect.Transform.LookAt(camera.Position);
        effect.SetLayer(Layer.ShootingObject, true);
        effect.Destroy(EffectSeconds);
    }
}
