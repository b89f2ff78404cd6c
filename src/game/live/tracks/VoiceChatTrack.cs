/*
 * Follows the performer's calls and joins this viewer to the voice channel if he is the one
 * called. OnSync starts Show, which closes the old screens and then hangs up, rings or names the
 * person called. An answer runs through Arrive, Answer and OnJoined, which opens the speaker
 * screen; a failure to connect goes to FailToConnect. HangUp ends the session, whether Show, the
 * speaker screen, a failed join or OnDispose asks for it. m_stacker holds the screens, and m_peers
 * the people in the channel.
 */
using System.Collections;
using Brevant.Live.Service;
using Brevant.Net;
using Brevant.Realtime;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Phone calls from the performer to viewers, one at a time, which all others can hear. The called viewer's phone rings, except in a recording; the others see whom she calls.</summary>
public class VoiceChatTrack : TrackBase<VoiceChatTrackInfo>, IRequireDispatcher
{
    /// <summary>A channel with at least this many people counts as a conversation.</summary>
    const int MinimumJoinNumber = 2;

    /// <summary>Seconds that it rings.</summary>
    const int ReceptionTime = 10;
    const float SnapshotSeconds = .1f,
        CommentsAfter = 1;

    /// <summary>
    /// Follows the player's peer events. Its count decides whether the others still need to read
    /// who is called.
    /// </summary>
    readonly List<string> m_peers = [];
    VoiceChatTrackPlayer? m_Player;
    VoiceChatSession? m_VoiceChatSession;
    IDispatcher? m_Dispatcher;
    AppGameUIStacker m_stacker;
    /// <summary>
    /// True from the start of a logout to its end, so that another HangUp meanwhile, such as from
    /// OnDispose, doesn't log out twice.
    /// </summary>
    bool m_isRunningHangup;

    public void SetDispatcher(IDispatcher? dispatcher)
    {
        m_Dispatcher = dispatcher;
        dispatcher?.Bind(this);
    }

    protected override void OnInitialize(VoiceChatTrackInfo info)
    {
        m_Player = Manage(AddPlayer<VoiceChatTrackPlayer>(info));
        m_Player.Setup(m_Dispatcher);
        m_Player.OnAddPeer += OnAddUser;
        m_Player.OnRemovePeer += peer => m_peers.Remove(peer);
        // Placed beside the track's object, not on it, so OnDispose has to dispose of it
        // explicitly.
        m_stacker = new SceneObject($"UIStacker_{Object.Name}", Object.Parent).Add<AppGameUIStacker>();
        SetActiveEscape(true);
    }

    void SetActiveEscape(bool isEnabled) =>
        m_Dispatcher?.Dispatch(
            LiveUIController.ReceiveEvent.EscapeRegist_AppGameService,
            new LiveUIController.EscapeParam { isRegist = isEnabled, func = OnEscape }
        );

    /// <summary>While a phone rings, its screen handles the back key.</summary>
    bool OnEscape()
    {
        // Turns true only if the top screen calls back before its OnEscape returns. With no screen
        // open the key isn't taken.
        var isTaken = false;
        m_stacker.Peek()?.OnEscape(() => isTaken = true);
        return isTaken;
    }

    protected override void OnSync(VoiceChatTrackInfo info)
    {
        // An info without a SpeakerDesc changes nothing: no screen closes, and Talking isn't sent.
        if (string.IsNullOrEmpty(info.SpeakerDesc))
            return;
        Run(Show(info));
        m_Dispatcher?.Dispatch(LiveTrack.Event.Talking, info.Users is { Length: > 0 });
    }

    /// <summary>Closes what the last news showed, then shows the new.</summary>
    IEnumerator Show(VoiceChatTrackInfo info)
    {
        while (!m_stacker.IsEmpty)
            yield return m_stacker.Pop();
        // Closing takes time, in which a newer info may have come. That one has a Show of its own,
        // so this one gives way.
        if (info != Info)
            yield break;
        // No users means that the call is over. In a recording nobody's phone rings, so even the
        // called viewer goes on to the last branch, which shows the name while fewer than two
        // people are in the channel.
        if (info.Users is not { Length: > 0 } users)
            HangUp();
        else if (Comm is { IsRealtimeLive: true } && FindMe(users) is { } me)
        {
            // A viewer who rejects calls sees nothing: he has been found in the list, so the
            // branch below isn't reached.
            if (MasterDataManager.IsValid() && MasterDataManager.I.UserSetting is { IsRejectCall: false })
                Arrive(me);
        }
        else if (m_peers.Count < MinimumJoinNumber)
            ShowLottery(users[0].UserName);
    }

    /// <summary>
    /// Gives null without a user manager, without a list, or if this viewer isn't in it.
    /// </summary>
    static VoiceChatUserInfo? FindMe(VoiceChatUserInfo[]? users) =>
        UserManager.IsValid() ? Array.Find(users ?? [], user => user.UserID == UserManager.I.UserData.Id) : null;

    void Arrive(VoiceChatUserInfo me)
    {
        // The screen completes this with the viewer's choice, which may come after the track has
        // gone.
        var answer = new Future<CallUI.Event>();
        m_stacker.Push<CallUI>(
            CallUI.SuddenlyAssetPath,
            new CallUI.Param(
                m_Dispatcher!,
                Info.PellomaID,
                Comm!.LiveID,
                ReceptionTime,
                me.UserName,
                CallUI.ButtonTextType.Join,
                isPlaySE: true
            )
            {
                Event = answer,
                CallingState = VoiceChatCallState.Arrive,
                OnClickTalkBattleState = VoiceChatCallState.Answer,
                OnClickBattleState = VoiceChatCallState.Reject,
            }
        );
        answer.ObserveSuccess(chosen =>
        {
            if (!this.Exists())
                return;
            if (chosen == CallUI.Event.TalkBattle)
                Answer(me.UserID);
            else if (chosen == CallUI.Event.NotAllowPermission)
            {
                // She has heard that he answers: without a voice he must hang up, or she waits for him.
                OnJoinError();
                UIManager.I.OpenOkDialog("確認", MessageId.LiveData.CallMicPermissionError);
            }
        });
    }

    /// <summary>
    /// People may join while the screen is still opening, and CloseLottery then finds nothing to
    /// close; so it runs again once the screen is there.
    /// </summary>
    void ShowLottery(string userName) =>
        m_stacker
            .Push<CallLotteryUI>(
                CallLotteryUI.AssetPath,
                new CallLotteryUI.Param { PellomaID = Info.PellomaID, UserName = userName }
            )
            .ObserveSuccess(_ => CloseLottery());

    void OnAddUser(string peer)
    {
        m_peers.Add(peer);
        CloseLottery();
    }

    /// <summary>When they talk, nobody needs to read any more who is called.</summary>
    void CloseLottery()
    {
        // The first peer makes the count 1 and changes nothing; the second makes it 2 and closes
        // the screen. Only a lottery screen on top is popped, so a ringing phone or the speaker
        // screen stays.
        if (m_peers.Count >= MinimumJoinNumber && m_stacker.Exists() && m_stacker.Peek() is CallLotteryUI)
            m_stacker.Pop();
    }

    void Answer(string identifier)
    {
        // A session that still exists is used again; one that HangUp has removed is replaced.
        if (!m_VoiceChatSession.Exists())
            m_VoiceChatSession = Object.Add<VoiceChatSession>();
        // The response belongs to this session, whatever the field holds by then. If it has been
        // removed meanwhile, no join is tried.
        var session = m_VoiceChatSession;
        OwnRequest
            .Send(new PhoneGetLiveCallInfoApi { Param = { LiveId = Comm!.LiveID } })
            .Observe(
                (response, error) =>
                {
                    if (error is not null)
                        FailToConnect();
                    else if (session.Exists())
                        session
                            .Join(Comm.LiveID, response.LiveCallInfo.ParloChannelId, true, m_Dispatcher, identifier)
                            .Observe(OnJoined);
                }
            );
    }

    /// <summary>Reports the failed call to the viewer, and to the performer's device, which would otherwise wait for him.</summary>
    void FailToConnect()
    {
        if (!this.Exists())
            return;
        UIManager.I.OpenOkDialog("確認", MessageId.LiveData.TalkConnectFail);
        OnJoinError();
    }

    void OnJoined(bool _, Exception? error)
    {
        if (!this.Exists())
            return;
        // A join that succeeds may still come too late: if the current info no longer lists this
        // viewer, it is treated like a failure.
        if (error is not null || FindMe(Info.Users) is not { } me)
        {
            // This only reports the failure; the session itself is ended by HangUp.
            FailToConnect();
            HangUp();
            return;
        }
        // HangUp puts back what changes from here on: the sound snapshot, the comment button and
        // the banner.
        SoundManager.I.ChangeSnapshot(MainMixer.Snapshot.LiveVoiceChat, SnapshotSeconds);
        m_stacker.Push<CallSpeakerUI>(
            CallSpeakerUI.AssetPath,
            new CallSpeakerUI.Param
            {
                Name = me.UserName,
                Description = Info.SpeakerDesc,
                PlayerId = me.UserID,
                Dispatcher = m_Dispatcher,
                OnHangUp = () =>
                {
                    m_stacker.Pop();
                    HangUp();
                },
            }
        );
        m_Dispatcher?.Dispatch(UILiveFooter.ReceivedEvent.SetActiveCommentButton, false);
        m_Dispatcher?.Dispatch(UILiveInformationBanner.ReceiveEvent.HideBanner);
    }

    void OnJoinError() => CallUtility.SendVoiceChatCallStatusApi(Comm!.LiveID, VoiceChatCallState.JoinError);

    void HangUp()
    {
        // Without a session there is nothing to end, as for a viewer who hasn't answered a call.
        if (!m_VoiceChatSession.Exists() || m_isRunningHangup)
            return;
        m_isRunningHangup = true;
        // The logout may end after the track has been disposed, so the callback works with copies
        // and not with the fields.
        var (session, dispatcher) = (m_VoiceChatSession, m_Dispatcher);
        // A service that doesn't answer has lost him too.
        session
            .Logout()
            .Observe(
                (_, _) =>
                {
                    m_isRunningHangup = false;
                    // He may be at home by now, which has a sound of its own.
                    if (SoundManager.I.Mixer?.CurrentSnapshot == MainMixer.Snapshot.LiveVoiceChat)
                        SoundManager.I.ChangeSnapshot(MainMixer.Snapshot.Live, SnapshotSeconds);
                    session.RemoveSelf();
                    Tween.Call(CommentsAfter, () =>
                        dispatcher?.Dispatch(UILiveFooter.ReceivedEvent.SetActiveCommentButton, true)
                    );
                    dispatcher?.Dispatch(UILiveInformationBanner.ReceiveEvent.ShowBanner);
                }
            );
    }

    protected override void OnDispose()
    {
        // Only starts the logout, whose callback restores sound and footer later without needing
        // the track.
        HangUp();
        if (Comm is { IsRealtimeLive: true })
            m_Dispatcher?.Dispatch(LiveTrack.Event.Talking, false);
        else
            m_Dispatcher?.Dispatch(UILiveOnAir.ReceiveEvent.OnSetActive, false);
        // The handler asks m_stacker for its top screen, so it is withdrawn before the stacker is
        // disposed.
        SetActiveEscape(false);
        m_stacker.Dispose();
        m_Dispatcher?.Unbind(this);
    }
}
