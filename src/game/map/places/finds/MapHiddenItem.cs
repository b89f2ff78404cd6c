using System.Collections;
using Brevant;

/// <summary>An item that is hidden in an object. When the robot touches that object, the item hops out beside the robot, which picks it up.</summary>
public abstract class MapHiddenItem : MapItem
{
    const float DropDuration = .5f,
        DropHeight = 3,
        DropDistance = 1.5f,
        DropGravityHalf = -70 / 3f;

    bool m_IsLoaded;
    RunningTask? m_DropCoroutine;

    /// <summary>Called with the collider that touched the hiding place, and with the place's position.</summary>
    public Action<Collider, Vector3>? OnAddAction { get; private set; }

    protected override void Initialize(Brevant.Net.MapItem data, MapManager map, Vector3 loadPos)
    {
        OnAddAction = OnTouched;
        base.Initialize(data, map, loadPos);
    }

    /// <summary>Asks the map for an object to hide in.</summary>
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

    /// <summary>Lets the item hop to the robot's left or right, and land at the height from which it came.</summary>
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
