using System.Globalization;
using Brevant.Net;

namespace Brevant;

/// <summary>What the map remembers on this device.</summary>
[PrefsKey(PrefsKey.Map)]
public class MapSaveData : PrefsData
{
    /// <summary>The most places that a user can register.</summary>
    public static readonly int REGISTERD_LOCATION_MAX = 99;

    float m_Sensitivity = 0.5f;
    bool m_IsBattleShootingGyro;
    bool m_IsVibration = true;
    int m_StoryProgress;
    int m_StoryNum;
    int m_StoryOrder;
    bool m_IsRealIconHide;
    List<int>? m_LimitedNamedAreaNoticeReadID;
    List<int>? m_LimitedNamedAreaStartReadID;
    bool m_MileageUseHealthData;
    bool m_MileageHealthConfirmation = true;
    string m_MileageHealthStart = "";
    int m_BossLosingStreakCount;
    int m_ReadWorldExplanationIndex = -1;
    bool m_PlayRadio;
    ulong m_ExternalMapUniqueId = 1;
    List<ExternalMapSaveData> m_ExternalMapSaveData = [];
    MapDestination? m_Destination;
    List<int> m_PendingClearQuestIds = [];
    MapGeneralTalk? m_FirstEnterPrefectureTalk;
    List<int> m_MetPellomaIds = [];
    Dictionary<string, string> m_LetterDrafts = [];
    string m_MissionDay = "";
    CommonItem[]? m_StoryReward;

    /// <summary>How fast a battle's aim follows, 0 to 1.</summary>
    public float Sensitivity => m_Sensitivity;

    public void SetSensivility(float sensitivity) => m_Sensitivity = sensitivity;

    /// <summary>Battles aim with the device's motion, else with a swipe.</summary>
    public bool IsBattleShootingGyro => m_IsBattleShootingGyro;

    public void SetBattleShootingGyro(bool gyro) => m_IsBattleShootingGyro = gyro;

    public bool IsVibration => m_IsVibration;

    public void SetVibration(bool vibration) => m_IsVibration = vibration;

    public bool IsRealIconHide => m_IsRealIconHide;

    public void SetRealIconHide(bool hide) => m_IsRealIconHide = hide;

    public bool PlayRadio => m_PlayRadio;

    public void SetPlayRadio(bool play) => m_PlayRadio = play;

    public int BossLosingStreakCount => m_BossLosingStreakCount;

    public void SetBossLosingStreakCount(int count) => m_BossLosingStreakCount = count;

    /// <summary>The last explanation that was read; -1 before the first.</summary>
    public int ReadWorldExplanationIndex => m_ReadWorldExplanationIndex;

    public void SetReadWorldExplanationIndex(int index) => m_ReadWorldExplanationIndex = index;

    public bool MileageUseHealthData => m_MileageUseHealthData;

    public void SetMileageUseHealthData(bool use) => m_MileageUseHealthData = use;

    /// <summary>True until the player was asked for his steps. False on devices that don't count them.</summary>
    public bool MileageHealthConfirmation => m_MileageHealthConfirmation && MapHealthManager.IsValid();

    public void SetMileageHealthConfirmation(bool confirmation) => m_MileageHealthConfirmation = confirmation;

    public string MileageHealthStart => m_MileageHealthStart;

    public void SetMileageHealthStart(string start) => m_MileageHealthStart = start;

    public int StoryProgress => m_StoryProgress;

    /// <summary>On the disk at once, with the story's number and reward: whoever has heard a talk doesn't hear it again, however the program ends.</summary>
    public void SetStoryProgress(int progress)
    {
        m_StoryProgress = progress;
        SetDirty(save: true);
    }

    public int StoryNum => m_StoryNum;
    public int StoryOrder => m_StoryOrder;

    public void SetStory(MainEpisode episode)
    {
        m_StoryNum = episode.EpisodeNum;
        m_StoryOrder = episode.Order;
    }

    public void ClearStory()
    {
        m_StoryNum = 0;
        m_StoryOrder = 0;
    }

    public bool IsLimitedNamedAreaNoticeRead(int id) => (m_LimitedNamedAreaNoticeReadID ??= []).Contains(id);

    public void SetLimitedNamedAreaNoticeRead(int id) => AddOnce(m_LimitedNamedAreaNoticeReadID ??= [], id);

    public bool IsLimitedNamedAreaStartRead(int id) => (m_LimitedNamedAreaStartReadID ??= []).Contains(id);

    public void SetLimitedNamedAreaStartRead(int id) => AddOnce(m_LimitedNamedAreaStartReadID ??= [], id);

    /// <summary>The number of the next place that the user registers.</summary>
    public ulong ExternalMapUniqueId => m_ExternalMapUniqueId;

    public void AddExternalMapUniqueId() => m_ExternalMapUniqueId++;

    public List<ExternalMapSaveData> ExternalMapSaveData => m_ExternalMapSaveData;

    public void AddExternalMapSaveData(ExternalMapSaveData place) => m_ExternalMapSaveData.Add(place);

    /// <summary>What the last part of the story brought, until the player has been told of it.</summary>
    public CommonItem[]? StoryReward => m_StoryReward;

    /// <summary>On the disk at once too, since the servers have given it already.</summary>
    public void SetStoryReward(CommonItem[]? reward)
    {
        m_StoryReward = reward;
        SetDirty(save: true);
    }

    /// <summary>Where the player is going.</summary>
    public MapDestination? Destination => m_Destination;

    public void SetDestination(MapDestination? destination) => m_Destination = destination;

    /// <summary>Quests whose result still waited when an older version of the game was closed. The server's own list counts today.</summary>
    public List<int> PendingClearQuestId => m_PendingClearQuestIds;

    public void AddPendingClearQuest(Quest quest) => AddOnce(m_PendingClearQuestIds, quest.QuestId);

    public bool TryRemovePendingClearQuest(int id) => m_PendingClearQuestIds.Remove(id);

    /// <summary>The performers whom the player has met already, of those who wait for him before the last live.</summary>
    public List<int> MetPellomaIds => m_MetPellomaIds;

    /// <summary>Returns whether the player has already read on this day what the story waits for, and marks it as read.</summary>
    public bool ReadsMissionAgain(DateTime now)
    {
        var day = now.ToString("yyyy/MM/dd", CultureInfo.InvariantCulture);
        var isRead = m_MissionDay == day;
        m_MissionDay = day;
        return isRead;
    }

    /// <summary>What the player has begun to write to a performer and hasn't sent. Letters and picture cards have a draft each, since those are shorter.</summary>
    public string LetterDraftOf(LetterSetting letter) => m_LetterDrafts.GetValueOrDefault(DraftId(letter), "");

    public void SetLetterDraft(LetterSetting letter, string text) => m_LetterDrafts[DraftId(letter)] = text;

    static string DraftId(LetterSetting letter) => $"{letter.PellomaId} {letter.ThemeType}";

    public MapGeneralTalk? FirstEnterPrefectureTalk => m_FirstEnterPrefectureTalk;

    public void SetFirstEnterPrefectureTalk(MapGeneralTalk talk) => m_FirstEnterPrefectureTalk = talk;

    public void ClearFirstEnterPrefectureTalk() => m_FirstEnterPrefectureTalk = null;

    public override void Init() => DateOldPlaces();

    public override void OnDeserialized() => DateOldPlaces();

    // Places that were registered before dates were kept get the earliest one.
    void DateOldPlaces()
    {
        foreach (var place in m_ExternalMapSaveData)
            if (string.IsNullOrEmpty(place.RegistDate))
                place.RegistDate = default(DateTime).ToString("yyyy/MM/dd HH:mm", CultureInfo.InvariantCulture);
    }

    static void AddOnce(List<int> list, int id)
    {
        if (!list.Contains(id))
            list.Add(id);
    }
}

/// <summary>A place that the user registered.</summary>
[Serializable]
public class ExternalMapSaveData
{
    public ulong Id;
    public bool IsNew;
    public bool IsLock;
    public string Label = "";
    public double Latitude;
    public double Longitude;

    /// <summary>"yyyy/MM/dd HH:mm"</summary>
    public string RegistDate = "";
}
