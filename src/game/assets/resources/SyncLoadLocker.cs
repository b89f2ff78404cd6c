using Quorix;
using Quorix.AssetBundles;

namespace Brevant;

/// <summary>Lets bundles load inside the frame that asks for them, while anybody holds a lock on it.</summary>
public sealed class SyncLoadLocker : IHasLockable, ILockerHandler
{
    readonly Locker m_Locker;

    public SyncLoadLocker() => m_Locker = new Locker(this);

    public ILockable GetLockable() => m_Locker;

    void ILockerHandler.OnLocked(Locker locker) => Force(true);

    void ILockerHandler.OnUnlocked(Locker locker) => Force(false);

    static void Force(bool sync)
    {
        if (AssetBundleLoader.Initialized)
            AssetBundleLoader.ForceSync = sync;
    }
}
