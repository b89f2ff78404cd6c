using Quorix.Sync;

namespace Brevant.Realtime;

/// <summary>Removes the shared object on all devices when its object is destroyed.</summary>
public sealed class AutoSyncRemover : Component
{
    bool m_Detached;

    /// <summary>Adds a remover while this device is the object's master, and removes it afterwards.</summary>
    public static void Follow(SyncTrackBehaviour behaviour)
    {
        Apply(behaviour.Authority);
        behaviour.OnAuthorityChanged += Apply;

        void Apply(Authority authority)
        {
            if (!behaviour.Exists())
                return;
            var remover = behaviour.Object.Get<AutoSyncRemover>();
            if (authority != Authority.Master)
                remover?.Detach();
            else if (remover is null)
                behaviour.Object.Add<AutoSyncRemover>();
        }
    }

    public void Detach()
    {
        m_Detached = true;
        RemoveSelf();
    }

    protected override void OnDestroyed()
    {
        if (!m_Detached && Object.Get<Identity>() is { } identity)
            GameSync.Remove(identity);
    }
}
