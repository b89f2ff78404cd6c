/*
 * Fills a banner with a quest's title, level, picture and gauge. The base class slides it and, at
 * the end, calls OnHideComplete, which runs the caller's `OnHided`.
 */
using Brevant;
using Brevant.Net;
using Quorix;

/// <summary>Shows the progress of a quest.</summary>
public class UIMapNoticeQuestProgress : UIMapNoticeBase
{
    const string THUMBNAIL_FILE_NAME = "thumbnail_small";

    [Serializable]
    public class IconInfo
    {
        public SceneObject LevelIcon;
        public Color BaseColor;
    }

    Image m_IconBaseImage;
    /// <summary>
    /// Ordered by difficulty: index 0 belongs to level 1.
    /// </summary>
    readonly List<IconInfo> m_IconInfos = [];
    IconInfo m_MysteryIconInfo = new();
    ImageBundleHelper m_IconHelper;
    SceneObject m_MysteryIconImage;
    SceneObject m_LocalBadgeImage;
    Image m_Gauge;
    Text m_ProgressText;

    [NonSerialized]
    Action? m_OnHided;

    public class Param : BaseParam
    {
        public Action? OnHided;
    }

    public static UIMapNoticeQuestProgress Initialize(SceneObject banner, Param param, Future<bool>? future)
    {
        var view = banner.Get<UIMapNoticeQuestProgress>()!;
        view.Setup(param, future);
        view.m_OnHided = param.OnHided;
        // Must follow Setup, which writes the notification's title; Show replaces it with that of
        // the quest.
        view.Show(param.Notify.Quest);
        return view;
    }

    void Show(Quest quest)
    {
        var isMystery = quest.IsMysteryQuest;
        SetTitle(quest.Title);
        // Level 3 shows index 2. A mystery quest shows none of these, only its own icon below.
        for (var i = 0; i < m_IconInfos.Count; i++)
            ShowLevel(m_IconInfos[i], !isMystery && i == (int)quest.DifficultyLevel - 1);
        ShowLevel(m_MysteryIconInfo, isMystery);
        // TryGetMainThumbnail stands first so that `picture` is assigned in any case. A mystery
        // quest hides its picture even if it has one.
        var hasPicture = quest.TryGetMainThumbnail(out var picture) && !isMystery;
        m_IconHelper.Object.ActiveSelf = hasPicture;
        if (hasPicture)
            m_IconHelper.Load(picture, THUMBNAIL_FILE_NAME);
        m_MysteryIconImage.ActiveSelf = isMystery;
        m_LocalBadgeImage.ActiveSelf = quest.IsLocal;
        // Only the gauge is capped: 12 of 10 fills it, while the text still says 12/10.
        m_Gauge.FillAmount = MathF.Min(quest.ProgressRate, 1);
        m_ProgressText.Value = $"{quest.ProgressAmount}/{quest.RequiredAmount}";
    }

    /// <summary>
    /// Hiding leaves the base colour alone, so the level that is shown decides it, whatever the
    /// order of calls.
    /// </summary>
    void ShowLevel(IconInfo info, bool isShow)
    {
        info.LevelIcon.ActiveSelf = isShow;
        if (isShow)
            m_IconBaseImage.Color = info.BaseColor;
    }

    protected override void OnHideComplete() => m_OnHided?.Invoke();
}
