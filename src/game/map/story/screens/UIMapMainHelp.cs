/*
 * Shows the present episode with its missions on page 0, and one help picture on each page after
 * it. OnOpen fills the story page and makes the dots, then UpdateImage brings the view in line
 * with m_selectIndex. The arrow and a long enough swipe both go through Turn, which alone changes
 * that index. The OK button appears only on the last page.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>The story's help: what the player shall do now, and pages that explain how.</summary>
public class UIMapMainHelp : AppStackableUI<UIMapMainHelp.Param>
{
    public const string AssetPath = "UI/UIMapMainHelp";

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public Action? OnOKAction;

        /// <summary>The first episode is the present one. The entries of the two lists belong together by their index.</summary>
        public MainEpisode[] MainEpisodeList = [];
        public UserMainEpisode[] UserMainEpisodeList = [];
    }

    const float SwipeLength = 80;
    static readonly Color s_Hidden = Color.White.WithAlpha(0);

    SceneObject m_StoryRoot;
    SceneObject m_MissionRoot;
    UIMapMainHelpMissionInfo m_MissionRef;
    string[] m_ImgPaths;
    UIDragThreshold m_Drag;
    Box m_ImageRect;
    Text m_EpNumTxt;
    Text m_EpDescTxt;
    ImageBundleHelper m_ThumnailImgHelper;
    ImageBundleHelper m_TipsImgHelper;
    UIPageFocus m_PageFocus;
    Image m_DotRef;
    SceneObject m_DotRoot;
    Button m_ArrowBtn;
    Button m_OKButton;
    Color m_SelectColor;

    [NonSerialized]
    List<Image> m_Dots = [];

    /// <summary>The page that shows; 0 is the story's own.</summary>
    int m_selectIndex;

    /// <summary>
    /// Three picture paths make four pages, 0 to 3.
    /// </summary>
    int Pages => 1 + m_ImgPaths.Length;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_OKButton.Clicked += () => m_Param.OnOKAction?.Invoke();
        m_ArrowBtn.Clicked += () => Turn(1);
        if (m_Param.MainEpisodeList is [var episode, ..])
        {
            m_ThumnailImgHelper.Load(
                UIMapEpisodeDetail.MainEpisodeThumbPath,
                string.Format(UIMapEpisodeDetail.MainEpisodeFileNameFormat, episode.EpisodeNum)
            );
            m_EpNumTxt.Value = $"{episode.EpisodeNum:D2}";
            m_EpDescTxt.Value = episode.Name;
        }
        // Zip stops at the end of the shorter list, so a mission without a user entry gets no row,
        // nor does one without a condition text.
        foreach (var (mission, own) in m_Param.MainEpisodeList.Zip(m_Param.UserMainEpisodeList))
            if (!string.IsNullOrEmpty(mission.ClearConditionText))
                m_MissionRef
                    .Copy(m_MissionRoot)
                    .Setup(mission.ClearConditionText, own.Cleared && !mission.IsPlayingStatus);
        // The dots must exist before UpdateImage colours them.
        for (var i = 0; i < Pages; i++)
            m_Dots.Add(m_DotRef.Copy(m_DotRoot));
        m_Drag.Setup(_ => m_PageFocus.Clear(), OnDrag, OnDragEnd);
        UpdateImage();
        yield break;
    }

    void OnDrag(bool isHorizontal, float way)
    {
        if (isHorizontal)
            m_ImageRect.Anchored += new Vector2(way, 0);
    }

    /// <summary>
    /// A drag to the left by 100 gives -100 and turns one page on, while 80 or less isn't enough.
    /// Turn runs only for a long horizontal drag; if it finds no page, the focus goes back to the
    /// present one.
    /// </summary>
    void OnDragEnd(bool isHorizontal, float way)
    {
        if (!isHorizontal || Math.Abs(way) <= SwipeLength || !Turn(way > 0 ? -1 : 1))
            m_PageFocus.Focus(0);
    }

    /// <summary>Turns to another page. False where there is none.</summary>
    bool Turn(int step)
    {
        // Checked before anything changes, so a refused turn leaves index and view as they were
        // and plays no sound.
        if (m_selectIndex + step < 0 || m_selectIndex + step >= Pages)
            return false;
        m_selectIndex += step;
        SoundManager.I.PlaySe(SoundId.SE.NoticePopupSlide);
        m_PageFocus.Focus(step, 0);
        UpdateImage();
        return true;
    }

    void UpdateImage()
    {
        for (var i = 0; i < m_Dots.Count; i++)
            m_Dots[i].Color = i == m_selectIndex ? m_SelectColor : Color.White;
        m_StoryRoot.ActiveSelf = m_selectIndex == 0;
        // The picture is made transparent on the story page, and its old content stays loaded.
        m_TipsImgHelper.Image.Color = m_selectIndex == 0 ? s_Hidden : Color.White;
        // Page 0 has no picture, so page 1 takes path 0.
        if (m_selectIndex > 0)
            m_TipsImgHelper.Load(m_ImgPaths[m_selectIndex - 1]);
        // Without any pictures page 0 is also the last, so OK shows at once and the arrow doesn't.
        var isLast = m_selectIndex == Pages - 1;
        m_ArrowBtn.Object.ActiveSelf = !isLast;
        m_OKButton.Object.ActiveSelf = isLast;
    }

    /// <summary>The title over it takes the back key.</summary>
    protected override void OnBackKey() { }
}
