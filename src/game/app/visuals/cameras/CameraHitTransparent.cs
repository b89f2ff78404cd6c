/*
 * Lets a figure fade when a camera's ball enters its trigger. `CameraCollider` is the ball,
 * `HitActionObject` picks out colliders by a component and runs an action on enter and leave, and
 * `CameraHitTransparent` ties these actions to `Transparent`. That method counts the calls, and
 * only the first hide and the last show start a fade, which writes its alpha to the renderers
 * below the root. `Setup` has to run before anything else, as it sets root, target and actions.
 */
using System.Collections;
using Quorix.Pelloma;

namespace Brevant;

/// <summary>A ball around a camera, for what should notice that it comes close.</summary>
public class CameraCollider : Component
{
    SphereCollider m_Collider;

    public SphereCollider Collider => m_Collider;

    public static CameraCollider Create(Transform parent, float radius, Vector3 cener)
    {
        var collider = new SceneObject("CameraCollider", parent.Object).Add<CameraCollider>();
        collider.Setup(radius, cener);
        return collider;
    }

    public void Setup(float radius, Vector3 cener)
    {
        m_Collider = Object.Add<SphereCollider>();
        m_Collider.IsTrigger = true;
        m_Collider.Radius = radius;
        m_Collider.Center = cener;
        var body = Object.Add<Body>();
        // Kinematic and without gravity, so that physics doesn't pull the ball away from its
        // camera.
        body.IsKinematic = true;
        body.UsesGravity = false;
    }
}

/// <summary>A place that does something when things with a certain component enter or leave it.</summary>
public class HitActionObject : Component, ITriggerEnter, ITriggerLeave
{
    protected const float Height = 1.5f,
        Radius = 0.3f;

    Action? m_EnterAction,
        m_ExitAction;
    Type? m_TargetComponent;

    public void SetTarget(Type targetComponent)
    {
        // Takes only types that derive directly from `Component`, such as `CameraCollider`; with
        // another type the earlier target stays.
        if (targetComponent.BaseType == typeof(Component))
            m_TargetComponent = targetComponent;
    }

    public void InitCapsule(Vector3 center, float height = Height, float radius = Radius)
    {
        var capsule = Object.Add<CapsuleCollider>();
        capsule.IsTrigger = true;
        capsule.Center = center;
        capsule.Height = height;
        capsule.Radius = radius;
        capsule.Axis = 1;
    }

    public void SetAction(Action enterAction, Action exitAction)
    {
        m_EnterAction = enterAction;
        m_ExitAction = exitAction;
    }

    public void OnTriggerEnter(Collider other)
    {
        if (IsTarget(other))
            m_EnterAction?.Invoke();
    }

    public void OnTriggerLeave(Collider other)
    {
        if (IsTarget(other))
            m_ExitAction?.Invoke();
    }

    /// <summary>
    /// Until a target is set nothing matches, so neither action runs.
    /// </summary>
    bool IsTarget(Collider other) => m_TargetComponent is not null && other.Object.Get(m_TargetComponent) is not null;
}

/// <summary>Fades a figure away while cameras are too close to it.</summary>
public class CameraHitTransparent : HitActionObject
{
    /// <summary>
    /// A whole fade takes half a second.
    /// </summary>
    const float SharePerSecond = 2;

    readonly List<Renderer> renderers = [];
    SceneObject m_Root;
    float m_Alpha = 1;
    RunningTask? m_TransparentRoutine;
    int m_TransparentCount;

    public float Alpha => m_Alpha;

    public static CameraHitTransparent Create(Transform parent, SceneObject root, Vector3 center)
    {
        var fader = new SceneObject("CameraHitTransparent", parent.Object).Add<CameraHitTransparent>();
        fader.InitCapsule(center);
        fader.Setup(root);
        return fader;
    }

    /// <summary>Adds it to a figure that has a trigger of its own.</summary>
    public static CameraHitTransparent Attach(SceneObject root)
    {
        var fader = root.Add<CameraHitTransparent>();
        fader.Setup(root);
        return fader;
    }

    public void Setup(SceneObject root)
    {
        m_Root = root;
        m_Alpha = 1;
        SetTarget(typeof(CameraCollider));
        SetAction(() => Transparent(true), () => Transparent(false));
    }

    /// <summary>Hides or shows the figure. Calls are counted: it shows again after as many calls with false as with true.</summary>
    public void Transparent(bool isTransparent, bool isImmediate = false)
    {
        // A show without a hide before it is ignored, so the count can't fall below zero.
        if (!isTransparent && m_TransparentCount == 0)
            return;
        m_TransparentCount += isTransparent ? 1 : -1;
        // Only the steps from 0 to 1 and from 1 to 0 go on. With two cameras the count runs 1, 2,
        // 1, 0: the first entry hides, the second entry and the first exit change nothing, the
        // last exit shows.
        if (m_TransparentCount != (isTransparent ? 1 : 0))
            return;
        // Two fades at once would both write the alpha.
        m_TransparentRoutine?.Stop();
        m_TransparentRoutine = null;
        if (isImmediate)
            Apply(isTransparent ? 0 : 1);
        else
            m_TransparentRoutine = Run(Fade(isTransparent ? 1 : 0, isTransparent ? 0 : 1));
    }

    public void Reset()
    {
        if (m_TransparentCount == 0)
            return;
        // Makes the next call the last one, however many hides are open: from 3 the count goes to
        // 1, then to 0, and the figure fades in.
        m_TransparentCount = 1;
        Transparent(false);
    }

    /// <summary>Applies the present state to renderers that came later.</summary>
    public void Apply()
    {
        // A running fade finds the new renderers by itself at its next step.
        if (m_TransparentRoutine is not { IsRunning: true })
            ApplyImmediate();
    }

    public void ApplyImmediate() => Apply(m_Alpha);

    IEnumerator Fade(float from, float to)
    {
        for (var t = 0f; ; )
        {
            // With frames of 0.125 seconds a fade from 1 to 0 applies 0.75, 0.5, 0.25 and 0. The
            // cap makes the last step hit `to` exactly, and the test comes after `Apply` so that
            // this step is still written.
            t = Math.Min(t + SharePerSecond * Clock.Delta, 1);
            Apply(from + (to - from) * t);
            if (t >= 1)
                yield break;
            yield return null;
        }
    }

    void Apply(float alpha)
    {
        m_Alpha = alpha;
        // Searched anew each time, inactive ones too, so that parts added or switched on later get
        // the same alpha.
        foreach (var renderer in m_Root.GetAllInChildren(inactiveToo: true, renderers))
            AlphaApplyer.ApplyAlpha(renderer, alpha);
    }
}
