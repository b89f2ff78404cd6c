/*
 * Pairs one `Lock` with one `Unlock`, at the first `Dispose`.
 */
using System.Runtime.CompilerServices;

namespace Quorix;

/// <summary>One request on a lock, from its creation until it is first disposed.</summary>
public sealed class LockHandle : IDisposable
{
    ILockable? m_Lockable;

    public LockHandle(ILockable lockable)
    {
        m_Lockable = lockable;
        lockable.Lock();
    }

    public void Dispose()
    {
        // The field is cleared before `Unlock`, so a repeated or nested `Dispose` can't release
        // twice.
        var lockable = m_Lockable;
        m_Lockable = null;
        lockable?.Unlock();
    }
}

public static class ILockableExtensions
{
    /// <summary>
    /// `Locker` implements both interfaces; without the priority this call would be ambiguous for
    /// it.
    /// </summary>
    [OverloadResolutionPriority(1)]
    public static LockHandle HandledLock(this ILockable lockable) => new(lockable);

    public static LockHandle HandledLock(this IHasLockable lockable) => new(lockable.GetLockable());
}
