namespace Brevant;

/// <summary>Where the player stopped watching each archive.</summary>
[PrefsKey(PrefsKey.LiveArchive)]
public class LiveArchiveSaveData : PrefsData
{
    /// <summary>Milliseconds: an archive that was left this close to its end begins again at its start.</summary>
    public const int WatchBeginningThreshold = 60000;

    [Serializable]
    public class ArchiveInfo
    {
        public int LiveArchiveId;

        /// <summary>Milliseconds.</summary>
        public long SeekTime;

        public long SeekTimeSeconds => SeekTime / 1000;

        public string GetSeekTime() =>
            TimeSpan.FromSeconds(SeekTimeSeconds).ToString(SeekTimeSeconds > 3599 ? @"hh\:mm\:ss" : @"mm\:ss");
    }

    List<ArchiveInfo> m_ArchiveInfoList = [];

    public List<ArchiveInfo> ArchiveInfoList => m_ArchiveInfoList;

    public void UpdateSeekTime(int liveArchiveId, long seekTime) => GetArchiveInfo(liveArchiveId).SeekTime = seekTime;

    /// <summary>Returns an archive's record. A new one begins at the archive's start.</summary>
    public ArchiveInfo GetArchiveInfo(int liveArchiveId)
    {
        var info = m_ArchiveInfoList.Find(archive => archive.LiveArchiveId == liveArchiveId);
        if (info is null)
            m_ArchiveInfoList.Add(info = new ArchiveInfo { LiveArchiveId = liveArchiveId });
        return info;
    }

    /// <summary>Keeps only the records of these archives, in this order. Returns the removed ones.</summary>
    public IEnumerable<ArchiveInfo> ClearUnnecessaryData(IEnumerable<int> liveArchiveIds)
    {
        var before = m_ArchiveInfoList;
        m_ArchiveInfoList =
        [
            .. liveArchiveIds.Select(id => before.Find(info => info.LiveArchiveId == id)).OfType<ArchiveInfo>(),
        ];
        return before.Except(m_ArchiveInfoList);
    }
}
