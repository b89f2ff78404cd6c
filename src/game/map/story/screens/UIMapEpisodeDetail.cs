using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>Describes an episode. One that can be played starts by itself after some seconds.</summary>
public class UIMapEpisodeDetail : AppStackableUI<UIMapEpisodeDetail.Param>
{
    public enum Event
    {
        PlayEpisode = 0,
        PlayOtherEpisode = 1,
        EndEpisodee = 2,
    }

    /// <summary>One of the two episodes is set.</summary>
    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public MainEpisode? Episode;
        public OtherEpisode? OtherEpisode;

        /// <summary>Only a ticket brings the robot to where the story goes on, and no arrow shows the way.</summary>
        public bool TakesTicket;

        /// <summary>The arrow shows the way there, and not to a goal of the player's own.</summary>
        public bool HasArrow;
        public Action? OnClose;
        public Action? OnCloseComplete;
    }

    public const string MainEpisodeThumbPath = "Textures/Mission/Episode/Thumbnail",
        MainEpisodeFileNameFormat = "Story_thum{0:D2}";
    const float WaitTimePlayNextLive = 10;

    ImageBundleHelper m_ThumbnailHelper;
    Text m_EpisodeTitle;
    Text m_EpisodeDescription;
    Button m_StartButton;
    SceneObject m_StartButtonDisableRoot;

    /// <summary>What the part that plays now asks for, how that is done, and how much of it.</summary>
    Text m_Task;
    Text m_TaskHelp;
    Text m_TaskProgress;
    Image m_CountDownCircle;
    Button m_CloseButton;

    bool m_IsPlaying,
        m_IsClickButton;
    float m_Timer = WaitTimePlayNextLive;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_Param.Dispatcher.Bind(this);
        m_CloseButton.Clicked += OnClickClose;
        m_StartButton.Clicked += OnClickStart;
        m_CountDownCircle.FillAmount = 0;
        if (m_Param.Episode is { } episode)
        {
            ShowTask(episode);
            Show(
                episode.IsAfterStory
                    ? episode.Name
                    : string.Format(
                        MessageDataManager.I.GetMessage(MessageId.MapData.EpisodeDetailTitleFormat),
                        episode.EpisodeNum,
                        episode.Name
                    ),
                episode.Description,
                episode.EpisodeNum,
                episode.IsClearedStatus
            );
        }
        else if (m_Param.OtherEpisode is { } other)
            Show(other.Name, other.Description, other.EpisodeNum, !other.IsPlayingStatus);
        yield break;
    }

    void ShowTask(MainEpisode episode)
    {
        var user = UserManager.I.UserDataSet?.UserMainEpisode;
        var isOver = user is { Cleared: true };
        // A gift that is whole is brought to a live; of other errands the text itself says how.
        m_TaskHelp.Value =
            !isOver ? HelpFor(episode)
            : episode is { IsClearCompleteGiftItem: true, IsPlayingStatus: true }
                ? "左上の家のボタンで、ライブのあるおうちへ。"
            : "";
        m_TaskProgress.Value = isOver ? "" : UIMapMissionInfo.ProgressOf(episode, user);
        if (!string.IsNullOrEmpty(episode.ClearConditionText))
            m_Task.Value = episode.ClearConditionText;
    }

    string HelpFor(MainEpisode episode) =>
        episode.ClearConditionType switch
        {
            _ when m_Param.TakesTicket => "急行のきっぷは、「もちもの」にあります。",
            ClearConditionType.CompleteGiftItem => "町でマチボウケをほぐすと、かけらが出ます。",
            ClearConditionType.CompleteGiftItemByFishing => "水べの魚のかげを、つりざおでつります。",
            ClearConditionType.BattleSpecifiedTimes => "町で会ったマチボウケに、さわりましょう。",
            ClearConditionType.WorldAfterClear => string.IsNullOrEmpty(episode.ClearConditionText)
                ? "明日もだれかが、町で待っています。"
                : "おりたたみ地図に、しるしがあります。",
            _ when !m_Param.HasArrow => "おりたたみ地図で、しるしをえらびましょう。",
            _ => "黄色い矢じるしの先へ、歩きましょう。",
        };

    void Show(string title, string description, int number, bool canStart)
    {
        m_EpisodeTitle.Value = title;
        m_EpisodeDescription.Value = description;
        m_ThumbnailHelper.Load(MainEpisodeThumbPath, string.Format(MainEpisodeFileNameFormat, number));
        m_StartButton.Interactable = canStart;
        m_StartButton.Object.ActiveSelf = canStart;
        m_StartButtonDisableRoot.ActiveSelf = !canStart;
    }

    protected override void OnFrame()
    {
        if (m_Param is null || !m_StartButton.Interactable || m_IsClickButton)
            return;
        m_Timer -= Clock.Delta;
        m_CountDownCircle.FillAmount = 1 - Math.Max(0, m_Timer) / WaitTimePlayNextLive;
        if (m_Timer <= 0)
            OnClickStart();
    }

    void OnClickStart()
    {
        if (m_IsPlaying)
            return;
        m_IsPlaying = m_IsClickButton = true;
        if (m_Param.Episode is not null)
            m_Param.Dispatcher.Dispatch(Event.PlayEpisode, m_Param.Episode);
        else
            m_Param.Dispatcher.Dispatch(Event.PlayOtherEpisode, m_Param.OtherEpisode);
    }

    void OnClickClose()
    {
        if (m_IsPlaying)
            return;
        m_IsClickButton = true;
        m_Param.OnClose?.Invoke();
    }

    protected override void OnBackKey() => OnClickClose();

    /// <summary>The story that was opened from here is over, and the screens come back.</summary>
    [EventHandler(MapUIManager.ReceiveEvent.ShowStacker)]
    void OnShowStacker(bool isShow)
    {
        if (!isShow || !m_IsPlaying)
            return;
        m_IsPlaying = false;
        // The story doesn't begin by itself a second time, so nothing counts down.
        m_CountDownCircle.FillAmount = 0;
        m_Param.Dispatcher.Dispatch(Event.EndEpisodee);
    }

    protected override IEnumerator OnClose()
    {
        m_Param.OnCloseComplete?.Invoke();
        yield break;
    }
}
