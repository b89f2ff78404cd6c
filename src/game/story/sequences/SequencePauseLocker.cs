/*
 * Turns a held lock into a standing cut-scene: the locker made here reports back to this object,
 * which pauses the director on locking and resumes it on unlocking.
 */
using Quorix;

namespace Brevant.Sequence;

/// <summary>Whoever needs a cut-scene to stand still holds this.</summary>
public class SequencePauseLocker : IHasLockable, ILockerHandler
{
    readonly Locker m_locker;
    readonly Quorix.Sequences.Director? m_director;

    public SequencePauseLocker(Quorix.Sequences.Director? director)
    {
        m_locker = new Locker(this);
        m_director = director;
    }

    public ILockable GetLockable() => m_locker;

    public void OnLocked(Locker locker) => m_director?.Pause();

    public void OnUnlocked(Locker locker) => m_director?.Resume();
}
