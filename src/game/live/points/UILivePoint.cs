/*
 * Shows the player's points and rank and changes them as events come in. A new total comes with
 * AddPoint from LivePointEffectController; UILivePointEffect shows the gain, and at its "change"
 * event UpdateLivePoint counts the number up. Points from a heartbeat or a perfect score take the
 * same way: they are scheduled with the controller and played directly, so that its own total
 * stays in step with this one. The rank comes from the heartbeat and from the ranking panel, and
 * is written at once.
 */
using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The player's points and rank in this live. A tap tells all about them.</summary>
public class UILivePoint : Component
{
    const string LivePointFormat = "{0}<size=16pt>pt</size>",
        RankingFormat = "{0}<size=15pt>位</size>",
        NoRankingText = " - <size=15pt>位</size>";
    const float CountUpLivePointDuration = 0.3f;

    public enum ReceiveEvent
    {
        LivePointInfoHide = 0,
    }

    Button m_Button;
    CanvasGroup m_CanvasGroup;
    Text m_CurrentPointText;
    UILivePointEffect m_LivePointEffect;
    Text m_CurrentRankText;
    UILivePointInfo m_LivePointInfo;
    IDispatcher? m_Dispatcher;

    [NonSerialized]
    LivePointSetting m_LivePointSetting = new();
    /// <summary>
    /// m_CurrentPoint is the total that the count-up is heading for; the text can still show less
    /// while the tween runs.
    /// </summary>
    int m_LiveId,
        m_CurrentPoint,
        m_PellomaId;
    Tween? m_CountUpLivePointTweener;

    public void Initialize(IDispatcher dispatcher, LiveInfo info)
    {
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
        m_PellomaId = info.LiveData.GetPellomaId();
        m_LiveId = info.LiveData.GetLiveId();
        m_LivePointSetting = info.DataSet!.LivePointSetting;
        UserManager.I.FanPoints.Ranks = m_LivePointSetting.CommentLevelSettings ?? [];
        m_Button.Clicked += m_LivePointInfo.Click;
        m_CurrentPoint = info.DataSet.LivePoint;
        SetLivePoint(m_CurrentPoint);
        m_CurrentRankText.Value = NoRankingText;
        UpdateCommentLevel();
        m_LivePointInfo.Initialize(dispatcher, info.DataSet, m_PellomaId);
    }

    public void SetLivePoint(int point) => m_CurrentPointText.Value = string.Format(LivePointFormat, point);

    /// <summary>The levels that the player has reached with this performer.</summary>
    void UpdateCommentLevel()
    {
        // A player without a record gets -1, so that even a level starting at 0 points is not
        // marked as reached. The points are those of the user data for this performer, not this
        // live's total.
        var points = UserManager.I.UserDataSet?.GetCommentLevel(m_PellomaId)?.Point ?? -1;
        // The flag is only ever switched on here: a level once complete stays so, even if the
        // points read later are lower.
        foreach (var level in m_LivePointSetting.CommentLevelSettings ?? [])
            level.IsComplete |= points >= level.Point;
    }

    void UpdateLivePoint(int total)
    {
        // Stops a count-up that is still running, or two tweens would write different numbers into
        // the same text.
        m_CountUpLivePointTweener?.Kill();
        m_CountUpLivePointTweener = Tween.Value(
            m_CurrentPoint,
            total,
            CountUpLivePointDuration,
            point => SetLivePoint((int)MathF.Round(point)),
            this
        );
        // Taken over at once, not at the tween's end. After going from 100 to 150, a total of 180
        // gives a gain of 30 and counts on from 150, even if the text had only got to 120.
        m_CurrentPoint = total;
        UpdateCommentLevel();
    }

    /// <summary>
    /// The event carries a total, so the gain is worked out here: with 100 now and a total of 150
    /// it shows +50. The total itself is taken over only when the effect calls back.
    /// </summary>
    [EventHandler(LivePointEffectController.Event.AddPoint)]
    void OnAddLivePoint(int total) => m_LivePointEffect.Play(total - m_CurrentPoint, () => UpdateLivePoint(total));

    [EventHandler(LiveController.Event.HeartbeatSuccess)]
    void OnHeartbeatSuccess(LiveHeartbeatHeartbeatResponse response)
    {
        // No ranking user counts as rank 0, which UpdateRanking shows as the text for no rank.
        UpdateRanking(response.MyRankingUser?.Rank ?? 0);
        if (response.IsForceUpdateLivePoint)
            ForceUpdateLivePoint(response.GrantedPoint, response.TotalPoint, UILivePointUp.PointType.Game);
    }

    [EventHandler(UILivePointRanking.Event.UpdateRank)]
    void UpdateRanking(int rank) =>
        m_CurrentRankText.Value = rank < 1 ? NoRankingText : string.Format(RankingFormat, rank);

    /// <summary>Shows the server's total, whatever was shown before.</summary>
    void ForceUpdateLivePoint(int addPoint, int totalPoint, UILivePointUp.PointType type)
    {
        var pointUp = new LivePointUpEvent(addPoint, totalPoint, type);
        pointUp.SetCorrectType(LivePointUpEvent.CorrectType.Force);
        // Scheduling has to come first: the controller plays only what is in its schedule and
        // drops everything else. It also drops an event that adds no points.
        m_Dispatcher!.Dispatch(LivePointEffectController.RecieveEvent.ScheduleLivePointUp, pointUp);
        m_Dispatcher.Dispatch(LivePointEffectController.RecieveEvent.LivePointUp_Direct, pointUp);
    }

    [EventHandler(LiveTrack.Event.ForcePerfectScore)]
    void OnForcePerfectScore()
    {
        var api = new LiveGamePersistForcePerfectScoreApi { Param = { LiveId = m_LiveId } };
        api.OnSuccess += response =>
            ForceUpdateLivePoint(response.GrantedPoint, response.TotalPoint, UILivePointUp.PointType.Game);
        NetworkManager.I.Request(api);
    }

    [EventHandler(MovieTrack.Event.Play)]
    void OnPlayMovie() => Object.ActiveSelf = false;

    [EventHandler(MovieTrack.Event.Stop)]
    void OnStopMovie() => Object.ActiveSelf = true;

    [EventHandler(LiveTransition.Event.SetInteractive)]
    void SetInteractive(bool isInteractive) => m_CanvasGroup.Interactable = isInteractive;

    [EventHandler(UILiveStacker.ReceiveEvent.OpenProfile)]
    void OnOpenProfile() => m_LivePointInfo.Hide(false);

    [EventHandler(ReceiveEvent.LivePointInfoHide)]
    void OnLivePointInfoHide() => m_LivePointInfo.Hide(false);
}

/// <summary>"+50" beside the points, which change while it shows.</summary>
public class UILivePointEffect : Component
{
    Text m_AddPointText;
    AnimEventReceiver m_AnimEventReceiver;

    protected override void OnCreated() => Object.ActiveSelf = false;

    /// <summary>
    /// onChange runs later, at the animation's "change" event, so the caller's number changes
    /// together with the picture and not when Play is called.
    /// </summary>
    public void Play(int addPoint, Action? onChange)
    {
        m_AddPointText.Value = $"+{addPoint}";
        Object.ActiveSelf = true;
        m_AnimEventReceiver.UpdateTrigger(name =>
        {
            // These names have to match the events in the animation. Without "change" the points
            // would never be updated, and without "end" the effect would stay visible.
            if (name == "change")
            {
                SoundManager.I.PlaySe(SoundId.SE.GiftThrowPointNumber);
                onChange?.Invoke();
            }
            if (name == "end")
                Object.ActiveSelf = false;
        });
    }
}
