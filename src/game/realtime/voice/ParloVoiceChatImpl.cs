/*
 * Takes one voice client from setup through login and channels to its end. Setup must come first,
 * as it stores the config and initializes the client. Login publishes its session only after
 * success; Join waits for a login under way and connects a channel under that session. m_Channels
 * holds the connected channels, so that Abort can leave them before it logs out and destroys the
 * host object.
 */
using Parlo;
using Quorix.FutureEx;

namespace Quorix.VoIP;

/// <summary>Voice chat through the voice service: one account, and the channels that it is in.</summary>
public sealed class ParloVoiceChatImpl : VoiceChatImpl
{
    readonly VoiceClient m_Client = new();
    readonly List<ParloChannel> m_Channels = [];
    readonly ParloAudioDevices m_AudioDevices;
    ParloConfig m_Config;
    /// <summary>
    /// Not null only while a login is under way; Join and Logout use it to decide whether to wait.
    /// </summary>
    IFuture<bool>? m_LoginProcess;
    LoginSession? m_LoginSession;
    AndroidAudioManagerHelper m_AudioManager;

    public ParloVoiceChatImpl() => m_AudioDevices = new ParloAudioDevices(m_Client);

    public override IAudioDevices AudioDevices => m_AudioDevices;

    public void Setup(ParloConfig config)
    {
        m_Config = config;
        m_AudioManager = new AndroidAudioManagerHelper(m_Client);
        if (config.ChangeAndroidAudioMode)
            m_AudioManager.StartVoiceChatMode();
        if (config.AllowBluetoothMic)
            m_AudioManager.StartBluetoothMic();

        var client = new VoiceClientConfig
        {
            DynamicVoiceProcessingSwitching = !config.ChangeAndroidAudioMode,
            SkipAudioPreparation = true,
        };
        // The callback sees the defaults above and may change them. An audio callback from the
        // config is registered afterwards, and so replaces a BeforeRendered that was set here.
        config.OnSetupConfig?.Invoke(client);
        if (config.OnAudioCallback is not null)
            client.BeforeRendered = ParloCallbackReceiver.Register(config.OnAudioCallback);
        m_Client.Initialize(Object, client);
        m_AudioDevices.InputMute = config.InputMute;
        m_AudioDevices.OutputMute = config.OutputMute;
        // True only when all three hold: with a headset on, for example, it is false even if the
        // mode was changed.
        m_AudioManager.ChangeAec(
            config.ChangeAndroidAudioMode && !m_AudioManager.IsHeadsetOn && m_AudioManager.IsAvailableAEC
        );
    }

    public override IFuture<bool> Login(ILoginInfo info)
    {
        // A wrong type comes back as a failed future, not as a thrown exception, and leaves a
        // login under way untouched.
        if (info is not ParloLoginInfo login)
            return FutureHelper.Failed<bool>(new Exception("invalid login info"));
        m_LoginProcess = DoLogin(login);
        return m_LoginProcess.ObserveComplete(() => m_LoginProcess = null);
    }

    async IFuture<bool> DoLogin(ParloLoginInfo info)
    {
        var session = m_Client.GetLoginSession(
            new AccountId(m_Config.TokenIssuer, info.Identifier, m_Config.TokenDomain, info.DisplayName)
        );
        session.UpdatesPerSecond = PerSecond(info.PropertyUpdateFrequency);
        // The token is fetched first, for this very session, and then used to log in. If either
        // step fails, the line below is not reached and m_LoginSession stays as it was.
        await session.Login(m_Config.WebServiceUri, await m_Config.GetLoginToken(session));
        m_LoginSession = session;
        return true;
    }

    static int PerSecond(ParticipantPropertyUpdateFrequency frequency) =>
        frequency switch
        {
            ParticipantPropertyUpdateFrequency.OnePerSecond => 1,
            ParticipantPropertyUpdateFrequency.TwoPerSecond => 2,
            ParticipantPropertyUpdateFrequency.FivePerSecond => 5,
            ParticipantPropertyUpdateFrequency.EightPerSecond => 8,
            _ => 10,
        };

    /// <summary>A login that is under way is waited for.</summary>
    public override async IFuture<IVoiceChannel> Join(IChannelInfo info)
    {
        if (info is not ParloChannelInfo channel)
            throw new Exception("invalid channel info");
        if (m_LoginSession is null && m_LoginProcess is { } login)
            await login;
        // Checked again after the wait, because a Logout that waited for the same login may have
        // cleared the session by now.
        if (m_LoginSession is null)
            throw new Exception("Call Login first.");
        var session = m_LoginSession.GetChannelSession(
            new ChannelId(m_Config.TokenIssuer, channel.Identifier, m_Config.TokenDomain, channel.Is3D)
        );
        // Made before connecting, so that participants who are reported meanwhile reach its
        // roster. It enters m_Channels only once connected; a failed token or connection passes
        // its exception to the caller.
        var joined = new ParloChannel(this, session);
        await session.Connect(await m_Config.GetConnectToken(session));
        m_Channels.Add(joined);
        return joined;
    }

    public override IFuture<bool> Leave(IVoiceChannel channel)
    {
        // A channel of another type is passed over, and the result is still true.
        if (channel is ParloChannel known)
        {
            known.ProcessLeave();
            m_Channels.Remove(known);
        }
        return FutureHelper.Succeeded(true);
    }

    public override async IFuture<bool> Logout()
    {
        // Without this wait, a login under way would set m_LoginSession after it was cleared here.
        // If that login fails, so does the logout.
        if (m_LoginProcess is { } login)
            await login;
        m_LoginSession?.Logout();
        m_LoginSession = null;
        return true;
    }

    public override IFuture<bool> Abort()
    {
        // Leave removes from m_Channels, and changing a list during its own foreach throws; hence
        // the copy.
        foreach (var channel in m_Channels.ToArray())
            Leave(channel);
        return Logout().ObserveComplete(() => Object.Destroy());
    }

    protected override void OnFrame() => m_AudioManager.Update();

    protected override void OnDestroyed()
    {
        m_Client.Uninitialize();
        ParloCallbackReceiver.Unregister();
        m_AudioManager.Dispose();
    }
}
