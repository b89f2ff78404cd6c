/*
 * Gathers what voice chat needs to start, and builds the implementation from it. ParloInterface
 * makes the values and hands them out as interfaces; the implementation later tests for the
 * concrete types, so values of other types are not accepted there. Derive passes the config object
 * itself, not a copy: Setup reads the switches once, so changing them later has no effect on it,
 * while the token functions are called at each login or join.
 */
using Parlo;

namespace Quorix.VoIP;

/// <summary>The address of the voice service, and this device's settings for it. Tokens are fetched by functions and not stored here.</summary>
public sealed class ParloConfig(
    Uri webServiceUri,
    string tokenIssuer,
    string tokenDomain,
    Func<LoginSession, IFuture<string>> getLoginToken,
    Func<ChannelSession, IFuture<string>> getConnectToken
) : IVoiceChatConfig
{
    public Uri WebServiceUri { get; } = webServiceUri;
    public string TokenIssuer { get; } = tokenIssuer;
    public string TokenDomain { get; } = tokenDomain;
    public Func<LoginSession, IFuture<string>> GetLoginToken { get; } = getLoginToken;
    public Func<ChannelSession, IFuture<string>> GetConnectToken { get; } = getConnectToken;
    public Action<byte[], int, int>? OnAudioCallback { get; private set; }
    public bool InputMute { get; private set; }
    public bool OutputMute { get; private set; }
    public bool AllowBluetoothMic { get; private set; }
    public bool AllowBluetoothA2DP { get; private set; } = true;
    public bool ChangeAndroidAudioMode { get; private set; }
    public Action<VoiceClientConfig>? OnSetupConfig { get; private set; }

    public VoiceChatImpl Derive(SceneObject host)
    {
        // The component is made without arguments and gets its config from Setup, which must run
        // before anything else is called on it.
        var impl = host.Add<ParloVoiceChatImpl>();
        impl.Setup(this);
        return impl;
    }

    public IVoiceChatConfig SetAudioCallback(Action<byte[], int, int>? callback) => With(OnAudioCallback = callback);

    public IVoiceChatConfig SetMute(bool input, bool output) => With((InputMute, OutputMute) = (input, output));

    public IVoiceChatConfig SetAllowBluetoothMic(bool allow) => With(AllowBluetoothMic = allow);

    public IVoiceChatConfig SetAllowBluetoothA2DP(bool allow) => With(AllowBluetoothA2DP = allow);

    public IVoiceChatConfig SetChangeAndroidAudioMode(bool change) => With(ChangeAndroidAudioMode = change);

    public IVoiceChatConfig SetupConfig(Action<VoiceClientConfig>? callback) => With(OnSetupConfig = callback);

    /// <summary>
    /// Lets each setter be one expression: the assignment is carried out while the argument is
    /// evaluated, its value is ignored, and the same config comes back for chaining.
    /// </summary>
    ParloConfig With(object? changed) => this;
}

/// <summary>
/// The numbers are not rates: FivePerSecond is 3. ParloVoiceChatImpl.PerSecond turns the names into
/// updates per second, so a new member needs a case there.
/// </summary>
public enum ParticipantPropertyUpdateFrequency
{
    StateChange = 0,
    OnePerSecond = 1,
    TwoPerSecond = 2,
    FivePerSecond = 3,
    EightPerSecond = 4,
    TenPerSecond = 5,
}

public sealed record ParloLoginInfo(
    string Identifier,
    string? DisplayName,
    ParticipantPropertyUpdateFrequency PropertyUpdateFrequency
) : ILoginInfo;

public sealed record ParloChannelInfo(string Identifier, bool Is3D) : IChannelInfo;

/// <summary>
/// The identifier is compared with the account that keys a channel's roster, so it must be that
/// account and not the display name.
/// </summary>
public sealed record ParloParticipantIdentifier(string Identifier) : IParticipantIdentifier;

public static class ParloInterface
{
    /// <summary>
    /// The token functions here take no session; the lambdas drop it. A caller whose token depends
    /// on the session must construct ParloConfig directly.
    /// </summary>
    public static IVoiceChatConfig Config(
        Uri webServiceUri,
        string tokenIssuer,
        string tokenDomain,
        Func<IFuture<string>> getLoginToken,
        Func<IFuture<string>> getConnectToken
    ) => new ParloConfig(webServiceUri, tokenIssuer, tokenDomain, _ => getLoginToken(), _ => getConnectToken());

    public static ILoginInfo LoginInfo(
        string accountIdentifier,
        string? displayName,
        ParticipantPropertyUpdateFrequency frequency
    ) => new ParloLoginInfo(accountIdentifier, displayName, frequency);

    public static IChannelInfo ChannelInfo(string channelIdentifier, bool is3D) =>
        new ParloChannelInfo(channelIdentifier, is3D);

    public static IParticipantIdentifier Participant(string identifier) => new ParloParticipantIdentifier(identifier);
}
