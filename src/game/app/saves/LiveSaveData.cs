/*
 * Keeps worn ornaments, blocked users and recent purchases in separate lists. Both ornament
 * setters go through InfoToChange, which outside the opening lives calls CheckLiveId first, so
 * that a new live empties the list before a record is looked up. EnableOpeningLive puts a
 * temporary list in front of the stored one; while it is there, the setters change only that list
 * and leave the stored ornaments and live id alone. Purchases are found by live and setting
 * together, and CheckKingdomBoughtInfo drops them by age.
 */
namespace Brevant;

/// <summary>What the device remembers about lives. Worn ornaments belong to one live and are forgotten with the next.</summary>
[PrefsKey(PrefsKey.Live)]
public class LiveSaveData : PrefsData
{
    /// <summary>
    /// Compared with TotalDays, which has fractions: after 47 hours (about 1.96 days) a record
    /// stays, after 48 hours it goes.
    /// </summary>
    const int kRemoveKingdomBoughtThresholdDays = 2;

    [Serializable]
    public class OrnamentInfo
    {
        public int pellomaId;
        public int costume;
        public int[] costumeIds = [];
        public int[] attachedCostumeIds = [];
        public int accessory;
        public int[] accessoryIds = [];
    }

    [Serializable]
    public class KingdomBoughtInfo
    {
        public int liveId;
        public int liveGameSettingId;
        public List<int> charaIds = [];
        public DateTime createDate;
    }

    int m_LiveId,
        m_ToldLiveId;
    int m_RankingPellomaId = 1;
    List<OrnamentInfo> m_Info = [];
    List<string> m_BlockedUserIds = [];
    List<KingdomBoughtInfo> m_KingdomBoughtInfo = [];

    /// <summary>Replaces `m_Info` while the opening lives run.</summary>
    [NonSerialized]
    List<OrnamentInfo>? m_InfoForOpeningLive;

    public int LiveId => m_LiveId;

    /// <summary>The live of which the player has heard last that it began.</summary>
    public int ToldLiveId => m_ToldLiveId;
    public int RankingPellomaId => m_RankingPellomaId;

    public void SetToldLiveId(int liveId) => m_ToldLiveId = liveId;

    public void SetRankingPellomaId(int pellomaId) => m_RankingPellomaId = pellomaId;

    public bool IsOpeningLive => m_InfoForOpeningLive is not null;

    /// <summary>
    /// Each call with true starts again with bare records. Without ids the list is empty but not
    /// null, so IsOpeningLive is still true. False drops the list, and m_Info shows again.
    /// </summary>
    public void EnableOpeningLive(bool isEnable, params IEnumerable<int> ids) =>
        m_InfoForOpeningLive = isEnable ? [.. ids.Select(id => new OrnamentInfo { pellomaId = id })] : null;

    /// <summary>
    /// Call this before reading the ornaments of a live: the getters take no live id and would
    /// still give those of the one before.
    /// </summary>
    public void CheckLiveId(int liveId)
    {
        if (liveId != m_LiveId)
            m_Info.Clear();
        m_LiveId = liveId;
    }

    /// <summary>
    /// Hands out the list in use, not a copy, so a change to it changes the record.
    /// </summary>
    public List<OrnamentInfo> GetOrnamentInfoList() => m_InfoForOpeningLive ?? m_Info;

    public OrnamentInfo? GetOrnamentInfo(int pellomaId) =>
        GetOrnamentInfoList().Find(info => info.pellomaId == pellomaId);

    /// <summary>
    /// Leaves the accessory as it is. The arrays are kept without copying, so the caller must not
    /// reuse them.
    /// </summary>
    public void SetCostumeData(int liveId, int pellomaId, int ornamentId, int[] cIds, int[] acIds)
    {
        if (InfoToChange(liveId, pellomaId) is not { } info)
            return;
        info.costume = ornamentId;
        info.costumeIds = cIds;
        info.attachedCostumeIds = acIds;
    }

    public void SetAccessoryData(int liveId, int pellomaId, int id, int[] ids)
    {
        if (InfoToChange(liveId, pellomaId) is not { } info)
            return;
        info.accessory = id;
        info.accessoryIds = ids;
    }

    /// <summary>
    /// Null means that there is nothing to change: in the opening lives for an id that
    /// EnableOpeningLive didn't get, otherwise for -1, for which no record is ever added here.
    /// </summary>
    OrnamentInfo? InfoToChange(int liveId, int pellomaId)
    {
        if (!IsOpeningLive)
            CheckLiveId(liveId);
        var info = GetOrnamentInfo(pellomaId);
        if (info is not null || IsOpeningLive || pellomaId == -1)
            return info;
        info = new OrnamentInfo { pellomaId = pellomaId };
        m_Info.Add(info);
        return info;
    }

    /// <summary>Hides all that this user writes or sends, on this device.</summary>
    public void BlockUser(string userId) => m_BlockedUserIds.Add(userId);

    public bool HasBlockedUsers => m_BlockedUserIds.Count > 0;

    public void ResetBlockUsers() => m_BlockedUserIds.Clear();

    public bool IsUserBlocked(string userId) => m_BlockedUserIds.Contains(userId);

    /// <summary>Forgets what was bought days ago.</summary>
    public void CheckKingdomBoughtInfo() =>
        m_KingdomBoughtInfo.RemoveAll(info =>
            (TimeManager.I.CurrentTime - info.createDate).TotalDays >= kRemoveKingdomBoughtThresholdDays
        );

    /// <summary>
    /// Only the first purchase sets createDate, so later ones don't prolong the record: a character
    /// added after 40 hours can be forgotten 8 hours later.
    /// </summary>
    public void AddKingdomBoughtInfo(int liveId, int liveGameSettingId, int charaId)
    {
        var info = FindBought(liveId, liveGameSettingId);
        if (info is null)
            m_KingdomBoughtInfo.Add(
                info = new KingdomBoughtInfo
                {
                    liveId = liveId,
                    liveGameSettingId = liveGameSettingId,
                    createDate = TimeManager.I.CurrentTime,
                }
            );
        if (!info.charaIds.Contains(charaId))
            info.charaIds.Add(charaId);
    }

    public bool RemoveKingdomBoughtInfo(int liveId, int liveGameSettingId) =>
        m_KingdomBoughtInfo.RemoveAll(info => info.liveId == liveId && info.liveGameSettingId == liveGameSettingId) > 0;

    /// <summary>
    /// Without a record the lookup gives null, which isn't equal to true, so the answer is false.
    /// </summary>
    public bool IsBoughtKingdomChara(int liveId, int liveGameSettingId, int charaId) =>
        FindBought(liveId, liveGameSettingId)?.charaIds.Contains(charaId) == true;

    KingdomBoughtInfo? FindBought(int liveId, int liveGameSettingId) =>
        m_KingdomBoughtInfo.Find(info => info.liveId == liveId && info.liveGameSettingId == liveGameSettingId);
}
