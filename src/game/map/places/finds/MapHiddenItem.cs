using System.Collections;
using Brevant;

/// <summary>A thing that hides in something until the robot brushes that: then it hops out beside him, into his hands.</summary>
public abstract class MapHiddenItem : MapItem
{
    const float DropDuration = .5f,
        DropHeight = 3,
        DropDistance = 1.5f,
        DropGravityHalf = -70 / 3f;

    bool m_IsLoaded;
    RunningTask? m_DropCoroutine;

    /// <summary>Called with who touched the hiding place, and where that is.</summary>
    public Action<Collider, Vector3>? OnAddAction { get; private set; }

    protected override void Initialize(Brevant.Net.MapItem data, MapManager map, Vector3 loadPos)
    {
        OnAddAction = OnTouched;
        base.Initialize(data, map, loadPos);
    }

    /// <summary>Asks the world for a place to hide in.</summary>
    protected abstract void Hide();

    public override void LoadEntiry(Vector3 pos)
    {
        if (!m_IsLoaded)
            Hide();
        m_IsLoaded = true;
    }

    void OnTouched(Collider other, Vector3 place)
    {
        if (other.Object.Layer != (int)Layer.Player || IsDestroyed)
            return;
        Transform.Position = place;
        Create(false, () =>
        {
            m_DropCoroutine = Run(Drop(other.Object.GetInParents<MapCharacter>()?.RotateRoot ?? other.Transform));
            SoundManager.I.PlaySe(SoundId.SE.MapPopMaterial);
        });
    }

    /// <summary>The thing hops to the robot's left or right, and lands as high as it was.</summary>
    IEnumerator Drop(Transform robot)
    {
        var side = (robot.Right with { Y = 0 }).Unit() * (Dice.Range(0, 2) == 0 ? -DropDistance : DropDistance);
        var start = Transform.Position;
        const float lift = (-DropHeight - DropGravityHalf * DropDuration * DropDuration) / DropDuration;
        for (float time = 0; time < DropDuration; )
        {
            time = Math.Min(time + Clock.Delta, DropDuration);
            Transform.Position =
                start
                + side * (time / DropDuration)
                + Vector3.UnitY * (DropHeight + lift * time + DropGravityHalf * time * time);
            yield return null;
        }
        CorrectItem();
    }

    protected override void OnDisabled()
    {
        if (m_DropCoroutine is null || m_IsCollect || IsDestroyed)
            return;
        m_DropCoroutine = null;
        CorrectItem();
    }

    public override bool CheckExpire() => m_DropCoroutine is null && base.CheckExpire();
}
