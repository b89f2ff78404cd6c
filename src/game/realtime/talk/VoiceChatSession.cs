/*
 * Takes the device into a call and out again. For a speaker, Join fetches tokens, logs in to the
 * voice service and enters the channel, and OnJoined then sets up the dispatcher; a listener only
 * gets a `VoiceChatPlayer`. Meanwhile the microphone callbacks feed the voice senders, which
 * OnFrame updates together with the watch for silence. Logout waits for a join that is still
 * running before it leaves. m_Join and m_Logout record how far the call has come, and the volatile
 * fields carry state between the main and the sound thread.
 */
using System.Collections.Concurrent;
using Brevant.Live;
using Brevant.Net;
using Brevant.Vantu;
using Brevant.VoIP;
using Parlo;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.VoIP;
using VoIPChat = Quorix.VoIP.VoiceChat;

namespace Brevant.Realtime;

/// <summary>This device's part in a call. Speakers are in a channel of the voice service; listeners hear them through the game's room.</summary>
public sealed class VoiceChatSession : Component
{
    /// <summary>
    /// All in seconds.
    /// </summary>
    const float LogoutTimeout = 10,
        NoneVoiceLimit = 15,
        LongestFrame = 0.3f;

    /// <summary>Buffers as they were read, until they are sent.</summary>
    readonly ConcurrentQueue<MicReadData> m_MicReadData = [];
    /// <summary>
    /// A non-null m_Logout means that hanging up has begun: a running join then gives up, and
    /// OnDestroyed doesn't log out again.
    /// </summary>
    Future<bool>? m_Join,
        m_Logout;
    int m_LiveId;
    IDispatcher? m_Dispatcher;
    VoiceChatDispatcher? m_VoiceChatDispatcher;
    VoiceChatPlayer? m_VoiceChatPlayer;
    AndroidAudioManagerHelper? m_AndroidAudioManager;
    float m_NoneVoiceTimer;
    bool m_NoneVoiceDisconnect,
        m_CanTalk;

    // Also seen by the sound thread.
    volatile VoiceSender? m_MicReadSender,
        m_MicSentSender;
    volatile bool m_IsAvailableAEC,
        m_IsHeadsetOn,
        m_ReceiveVoice;

    readonly record struct MicReadData(short[] Data, int SampleingRate, int Channel);

    public bool IsConnected => m_Join is { Succeeded: true };
    public bool CanTalk => m_CanTalk && IsConnected;

    /// <summary>Joins the room's channel, under this name. Without a voice of his own the player still hears the others of a game.</summary>
    public IFuture<bool> Join(int liveId, string roomId, bool canTalk, IDispatcher? dispatcher, string identifier)
    {
        m_LiveId = liveId;
        m_Dispatcher = dispatcher;
        m_CanTalk = canTalk;
        // Must exist before the join starts, because OnJoined completes it.
        m_Join = new Future<bool>();
        m_AndroidAudioManager = new AndroidAudioManagerHelper();
        m_IsAvailableAEC = m_AndroidAudioManager.IsAvailableAEC;
        m_IsHeadsetOn = m_AndroidAudioManager.IsHeadsetOn;
        if (canTalk)
            JoinVoiceChatImpl(roomId, identifier).Observe(OnJoined);
        else
        {
            m_VoiceChatPlayer = VoiceChatPlayer.Create();
            m_Join.Success(GameSync.IsValid);
        }
        return m_Join;
    }

    async IFuture<IVoiceChannel> JoinVoiceChatImpl(string roomId, string identifier)
    {
        var api = new VoiceChatJoinTokenApi { Param = { LiveId = m_LiveId, ChannelId = roomId } };
        var tokens = await OwnRequest.Send(api);
        // The player may have hung up or left while the tokens were fetched. The exception reaches
        // OnJoined, which fails m_Join and so lets a waiting Logout go on.
        if (!this.Exists() || m_Logout is not null)
            throw new ObjectDisposedException(null, "VoiceChatSession already Destroyed");
        var config = ParloInterface
            .Config(
                new Uri(tokens.EndPointUri),
                tokens.TokenIssuer,
                tokens.TokenDomain,
                () => FutureHelper.Success(tokens.LoginToken),
                () => FutureHelper.Success(tokens.JoinToken)
            )
            .SetupConfig(SetupConfig)
            .SetChangeAndroidAudioMode(true)
            .SetAudioCallback((_, _, _) => m_ReceiveVoice = true)
            .SetMute(!m_CanTalk, false);
        // The order is fixed: the client needs its configuration before the login, and the login
        // before the channel.
        await VoIPChat.Initialize(config);
        await VoIPChat.Login(
            ParloInterface.LoginInfo(identifier, null, ParticipantPropertyUpdateFrequency.TenPerSecond)
        );
        return await VoIPChat.Join(ParloInterface.ChannelInfo(roomId, is3D: false));
    }

    void OnJoined(IVoiceChannel? channel, Exception? error)
    {
        if (error is not null)
        {
            AppLog.Live.Error("join voice chat fail. {0}", error);
            m_Join!.Fail(error);
            return;
        }
        // Who has hung up meanwhile hears the stage again.
        if (m_Logout is null)
            m_Dispatcher?.Dispatch(AudioTrack.ReceiveEvent.Mute);
        // Made before m_Join completes, as a Logout waiting for m_Join disposes it from there.
        m_VoiceChatDispatcher = new VoiceChatDispatcher(channel, m_Dispatcher);
        m_Join!.Success(channel is not null);
    }

    void SetupConfig(VoiceClientConfig config)
    {
        config.EnableDtx = false;
        config.DefaultCodecsMask = 224;
        config.DisableAudioDucking = true;
        config.Output = SoundManager.I.Mixer?.GetMixerGroup(MainMixer.Group.VOICE_USER);
        // The microphone is tapped only for a speaker in a game's room, since the senders serve
        // that room's listeners.
        if (!m_CanTalk || !GameSync.IsValid)
            return;
        // Set before the callbacks are registered, so that the first buffers find their senders.
        m_MicReadSender = new VoiceSender();
        m_MicSentSender = new VoiceSender();
        config.AfterCaptureRead = ParloMicCallbackReceiver.RegisterRead(OnMicRead);
        config.BeforeCaptureSent = ParloMicCallbackReceiver.RegisterSent(OnMicSent);
    }

    void OnMicRead(short[] samples, int samplingRate, int channels)
    {
        m_MicReadSender?.Add(samples, false, samplingRate, channels, VoiceDataType.BeforeFilter);
        // One entry for each buffer read, to be matched with the same buffer when it is sent.
        m_MicReadData.Enqueue(new MicReadData(samples, samplingRate, channels));
    }

    /// <summary>A phone that cancels echoes itself does it better than the voice client: then the buffer goes out as it was read.</summary>
    void OnMicSent(short[] samples, int samplingRate, int channels, bool silent)
    {
        m_MicSentSender?.Add(samples, silent, samplingRate, channels, VoiceDataType.AfterFilter);
        // The dequeue comes first so that an entry is taken for each buffer sent, even if a later
        // condition fails. Otherwise the queue would grow and old sound would be matched with new
        // buffers. Rate and channel count must be equal, or the copied samples would play at the
        // wrong speed.
        if (
            m_MicReadData.TryDequeue(out var read)
            && m_IsAvailableAEC
            && !m_IsHeadsetOn
            && (read.SampleingRate, read.Channel) == (samplingRate, channels)
        )
            read.Data.AsSpan(0, Math.Min(read.Data.Length, samples.Length)).CopyTo(samples);
    }

    protected override void OnFrame()
    {
        CheckDisconnect();
        // Refreshed in each frame because OnMicSent relies on it, and a headset can be plugged in
        // during the call.
        m_IsHeadsetOn = m_AndroidAudioManager?.IsHeadsetOn == true;
        m_VoiceChatDispatcher?.Update();
        m_MicReadSender?.Update();
        m_MicSentSender?.Update();
    }

    /// <summary>Tells the server, once, when nobody has said anything for long.</summary>
    void CheckDisconnect()
    {
        if (!CanTalk || m_NoneVoiceDisconnect)
            return;
        // The audio callback raises the flag and this lowers it, so any voice since the last frame
        // starts the count anew.
        if (m_ReceiveVoice)
        {
            m_ReceiveVoice = false;
            m_NoneVoiceTimer = 0;
            return;
        }
        // The cap keeps a stall from passing for silence: a frame of 5 seconds adds only 0.3.
        m_NoneVoiceTimer += Math.Min(LongestFrame, Clock.RealDelta);
        if (m_NoneVoiceTimer <= NoneVoiceLimit)
            return;
        m_NoneVoiceDisconnect = true;
        CallUtility.SendVoiceChatCallStatusApi(m_LiveId, VoiceChatCallState.Error);
    }

    /// <summary>Completes within ten seconds, whatever the service does.</summary>
    public IFuture<bool> Logout()
    {
        // Set before anything else, so that a join in progress sees it at its next check.
        var logout = m_Logout = new Future<bool>();
        if (!m_CanTalk)
        {
            // A listener has no channel to leave, so the logout is complete at once.
            logout.Success(true);
            m_VoiceChatPlayer?.Dispose();
            m_VoiceChatPlayer = null;
            return logout;
        }
        m_Dispatcher?.Dispatch(AudioTrack.ReceiveEvent.Unmute);
        // Leaving in the middle of a join could let the join finish afterwards, so Leave waits for
        // its end, be it success or failure.
        if (m_Join is null)
            Leave(logout);
        else
            m_Join.Observe((_, _) => Leave(logout));
        logout.Timeout(LogoutTimeout);
        // Covers a join or an abort that hangs: after the timeout the channel is given up without
        // waiting for either.
        logout.ObserveFail(_ =>
        {
            VoIPChat.Abort();
            DisposeChannel();
        });
        // Doesn't wait for the channel: the player's voice stops going to the room as soon as he
        // hangs up.
        DisposeSenders();
        return logout;
    }

    void Leave(Future<bool> logout)
    {
        // Counts as success even if the abort fails, as there is nothing left to do for the
        // caller.
        VoIPChat.Abort().Observe((_, _) => logout.Success(true));
        DisposeChannel();
    }

    void DisposeChannel()
    {
        m_VoiceChatDispatcher?.Dispose();
        // Leave and the timeout can both come here; null makes the second call do nothing, so End
        // is sent once.
        m_VoiceChatDispatcher = null;
    }

    /// <summary>
    /// Runs from Logout and again from OnDestroyed, so disposing a sender has to bear repetition.
    /// </summary>
    void DisposeSenders()
    {
        m_MicReadSender?.Dispose();
        m_MicSentSender?.Dispose();
    }

    protected override void OnDestroyed()
    {
        m_AndroidAudioManager?.Dispose();
        DisposeSenders();
        // Destroying the component without hanging up must still leave the channel.
        if (m_Logout is null)
            Logout();
    }
}
