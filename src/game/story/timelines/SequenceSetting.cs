using System.Collections;
using Quorix;

namespace Brevant.Sequence;

/// <summary>The timelines that a cut-scene plays in its scene, one after another.</summary>
public class SequenceSetting : DataAsset
{
    [Serializable]
    public class Setting
    {
        public Timeline File;

        /// <summary>All play once, whatever it says.</summary>
        public SequenceDirector.PlayMode PlayMode;
    }

    public Setting[] Settings = [];

    public static LoadingContext<SequenceSetting> Load(string path) =>
        ResourceManager.I.Load<SequenceSetting>(path + "_Setting");
}

/// <summary>A clip that has something to load before its cut-scene begins.</summary>
public interface ILoadHandle_TimeLine
{
    IEnumerator OnLoad();

    /// <summary>Called when the cut-scene is over.</summary>
    void OnEnd();
}

/// <summary>Whoever needs a cut-scene of timelines to stand still holds this.</summary>
public class TimeLinePauseLocker : IHasLockable, ILockerHandler
{
    readonly Locker m_locker;
    readonly SequenceDirector? m_director;

    public TimeLinePauseLocker(SequenceDirector? director)
    {
        m_locker = new Locker(this);
        m_director = director;
    }

    public ILockable GetLockable() => m_locker;

    public void OnLocked(Locker locker) => m_director?.Pause();

    public void OnUnlocked(Locker locker) => m_director?.Resume();
}
