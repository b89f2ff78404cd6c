/*
 * Plays the pick-up of one item. `Create` sets up a carrier and `Initialize` hangs the item on it,
 * wires the animation and starts `Begin`, which waits for the delay. Then `OnFrame` watches the
 * animator and calls `Finish` after its first pass; without an animator `Begin` calls it directly.
 */
using System.Collections;
using Brevant;

/// <summary>Moves an item from its place into the robot.</summary>
public class MapObjectPickUp : Component
{
    /// <summary>Seconds for which the robot glows.</summary>
    const float EffectTime = 1;

    public class Param
    {
        /// <summary>The animation, which moves its child `Root/ItemRoot` into the robot.</summary>
        public SceneObject? Prefab;
        public SceneObject? Effect;
        public SceneObject Item;
        public Transform Parent;
        public Vector3 Position;

        /// <summary>Seconds.</summary>
        public float Delay;
        public float Speed = 1;

        /// <summary>The middle of the robot's body.</summary>
        public Transform Source;
        public bool IsPlayEffectAndSe;
        public Action? OnComplete;
    }

    Param m_Param;
    SceneObject? m_Item;

    [NonSerialized]
    Animator? m_Animator;

    public static MapObjectPickUp Create(Param param)
    {
        // Without a prefab a bare object carries the item. It has no `Root` and so no animator:
        // the item just vanishes after the delay.
        var carrier = param.Prefab?.Copy(param.Parent) ?? new SceneObject("PickUp", param.Parent.Object);
        var pickUp = carrier.Add<MapObjectPickUp>();
        pickUp.Transform.Position = param.Position;
        pickUp.Initialize(param);
        return pickUp;
    }

    void Initialize(Param param)
    {
        m_Param = param;
        m_Item = param.Item;
        var root = Object.Find("Root");
        var itemRoot = root?.Find("ItemRoot") ?? Object;
        m_Animator = root?.Get<Animator>();
        root?.Get<AnimEventReceiver>()?.UpdateTrigger(OnTrigger);
        itemRoot.Get<Constraint>()?.Sources.Add((param.Source, 1));
        param.Item.SetParent(itemRoot, true);
        // Comes after `SetParent`, so that the item's own colliders are switched off too.
        foreach (var collider in Object.GetAllInChildren<Collider>(true))
            collider.Enabled = false;
        // Held still until `Begin` has waited. `OnFrame` skips a disabled animator, so nothing can
        // finish early.
        m_Animator?.Enabled = false;
        Run(Begin());
    }

    IEnumerator Begin()
    {
        if (m_Param.Delay > 0)
            yield return WaitFor.Seconds(m_Param.Delay);
        if (m_Animator is null)
        {
            Finish();
            yield break;
        }
        m_Animator.Enabled = true;
        m_Animator.Speed = m_Param.Speed;
    }

    void OnTrigger(string name)
    {
        if (m_Param.IsPlayEffectAndSe && name == "PlayGetSE")
            SoundManager.I.PlaySe(SoundId.SE.MapItemGet2);
    }

    protected override void OnFrame()
    {
        if (m_Animator is { Enabled: true } && m_Animator.Current().NormalisedTime >= 1)
            Finish();
    }

    void Finish()
    {
        // `OnFrame` keeps calling while the carrier lives on for `EffectTime`; the cleared item
        // makes those calls do nothing.
        if (m_Item is null)
            return;
        m_Item.Destroy();
        m_Item = null;
        m_Param.OnComplete?.Invoke();
        // The source may be gone by now. Then only the glow is left out, as completion has been
        // reported already.
        if (m_Param.IsPlayEffectAndSe && m_Param.Source.Exists())
            m_Param.Effect?.Copy(m_Param.Source).Destroy(EffectTime);
        Object.Destroy(EffectTime);
    }
}
