/*
 * Carries an object's local position, rotation and scale from its owner to the other devices:
 * OnLateFrame puts them into sync values, and OnApplied writes the values back to the Transform.
 */
namespace Quorix.Sync;

/// <summary>Place, rotation and scale below the parent.</summary>
public class SimpleSyncTransform : SyncBehaviour
{
    readonly SyncVector3 m_Position,
        m_Scale;
    readonly SyncQuaternion m_Rotation;

    public SimpleSyncTransform()
    {
        m_Position = CreateSyncValue<SyncVector3>(reliable: false);
        m_Rotation = CreateSyncValue<SyncQuaternion>(reliable: false);
        m_Scale = CreateSyncValue<SyncVector3>(reliable: false);
    }

    protected override void OnLateFrame()
    {
        // Values are set more often than they are sent: the inherited IsDirty holds them back
        // until more than MaxSyncRate, here 0.5 seconds, has passed since the last sync.
        m_Position.Set(Transform.LocalPosition);
        m_Rotation.Set(Transform.LocalRotation);
        m_Scale.Set(Transform.LocalScale);
    }

    public override void OnApplied(bool full)
    {
        Transform.LocalPosition = m_Position.Get();
        Transform.LocalRotation = m_Rotation.Get();
        Transform.LocalScale = m_Scale.Get();
    }
}

/// <summary>Marks an object that other devices move.</summary>
public class SyncTransform : SyncBehaviour;

public class SyncBehaviourExample : SyncBehaviour
{
    readonly SyncVector3 m_Pos;

    public SyncBehaviourExample() => m_Pos = CreateSyncValue<SyncVector3>(reliable: false);

    public Vector3 Pos
    {
        get => m_Pos.Get();
        set => m_Pos.Set(value);
    }
}
