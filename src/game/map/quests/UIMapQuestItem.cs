using Brevant;
using Brevant.Net;

/// <summary>A quest in the list.</summary>
public class UIMapQuestItem : Component
{
    const string PictureName = "thumbnail_small";

    /// <summary>Colours by difficulty, the easiest first; the last one is that of mystery quests.</summary>
    Color[] m_LevelColors;

    Button m_Button;
    ImageBundleHelper m_IconHelper;
    Image m_Level;
    UIMapQuestLevelIcon m_LevelIcon;

    /// <summary>Shows that hints of a riddle wait on its card.</summary>
    SceneObject m_MysteryOpenIconImage;
    Text m_Title;
    Text m_ConditionText;
    Text m_DistanceText;
    Text m_ProgressText;
    SceneObject m_CloseRoot;
    SceneObject m_ClearRoot;
    SceneObject m_BadgeRoot;
    SceneObject m_NewRoot;
    SceneObject m_LocalBadge;
    SceneObject m_DestImg;

    /// <summary>Covers the row of a new quest until the lock has opened.</summary>
    Animator m_Lock;

    public Quest Quest { get; private set; } = new();

    /// <summary>True when the quest has a place on the map.</summary>
    public bool HasDistanceQuest => m_DistanceText.Value != "" || Quest.HasQuestLocationByLot;

    public void Setup(Quest quest, string distanceText, Action<UIMapQuestItem> onClick)
    {
        m_Button.Clicked += () => onClick(this);
        UpdateQuest(quest, distanceText, quest.IsDestination);
    }

    public void UpdateQuest(Quest quest, string distanceText, bool isDestination)
    {
        Quest = quest;
        m_Title.Value = quest.Title;
        m_ConditionText.Value = quest.IsOpened ? quest.ClearConditionDescription : quest.OpenConditionDescription;
        m_Level.Color = ColorOf(quest, m_LevelColors);
        m_LevelIcon.Setup(quest);
        m_MysteryOpenIconImage.ActiveSelf =
            quest is { IsMysteryQuest: true, IsCleared: false, QuestAssetList.Length: > 0 };
        var path = "";
        m_IconHelper.Object.ActiveSelf = !quest.IsMysteryQuest && quest.TryGetMainThumbnail(out path);
        if (m_IconHelper.Object.ActiveSelf)
            m_IconHelper.Load(path, PictureName);
        m_DistanceText.Value =
            quest.IsCleared || quest is { IsHiddenDest: true, HasQuestLocationByLot: false } ? ""
            : !quest.CanPlay ? quest.AppearTimeText
            : quest.IsHiddenDest ? "？km"
            : $"{distanceText}km";
        m_ProgressText.Value = quest is { IsOpened: true, IsCleared: false, RequiredAmount: > 1 }
            ? $"{quest.ProgressAmount}/{quest.RequiredAmount}"
            : "";
        // The row leaves room for an empty text too.
        m_DistanceText.Object.ActiveSelf = m_DistanceText.Value != "";
        m_ProgressText.Object.ActiveSelf = m_ProgressText.Value != "";
        m_CloseRoot.ActiveSelf = !quest.IsOpened;
        m_ClearRoot.ActiveSelf = quest.Status == QuestStatus.Received;
        m_BadgeRoot.ActiveSelf = quest.Status == QuestStatus.NotReceive;
        m_NewRoot.ActiveSelf = quest.IsNew && !quest.IsCleared;
        m_LocalBadge.ActiveSelf = quest.IsLocal;
        m_DestImg.ActiveSelf = isDestination;
    }

    public void Lock() => m_Lock.Object.ActiveSelf = true;

    /// <summary>Opens the lock that `Lock` has shown.</summary>
    public void PlayUnLock()
    {
        m_Lock.SetTrigger("Release");
        SoundManager.I.PlaySe(SoundId.SE.MapReleaseStory);
    }

    public static Color ColorOf(Quest quest, Color[] levelColors) => levelColors[UIMapQuestLevelIcon.IndexOf(quest)];
}
