/*
 * Ties three sign-in services to the common flow of JovSnsBase. Initialize in the base calls
 * _Initialize, where each class checks its settings, creates the phone's client and hands it the
 * settings and the listener for the answer. Until that has happened snsClient is null, and the
 * base's calls answer with failure at once. JovSettingsImpl supplies the settings.
 */
namespace Jov;

public sealed class JovLine() : JovSnsBase("Line")
{
    const int REQUEST_CODE = 3938;

    protected override void _Initialize(PhoneProxy listener)
    {
        // Checked before the client is created: the exception reaches the caller of Initialize,
        // the callback isn't run, and snsClient stays as it was.
        if (JovSettingsImpl.LINEChannelID == "")
            throw new ArgumentException("LINE Channel ID is not specified");
        // A repeated Initialize keeps the client and only calls "initialize" on it again, with the
        // new listener.
        snsClient ??= new PhoneObject("jp.quorix.jov.line.LineClient");
        snsClient.Call("initialize", GetContext(), JovSettingsImpl.LINEChannelID, REQUEST_CODE, listener);
    }
}

public sealed class JovFacebook() : JovSnsBase("Facebook")
{
    protected override void _Initialize(PhoneProxy listener)
    {
        if (JovSettingsImpl.FacebookAppId == "")
            throw new ArgumentException("Facebook App Id is not specified");
        snsClient ??= new PhoneObject("jp.quorix.jov.facebook.FacebookClient");
        snsClient.Call("initialize", GetContext(), JovSettingsImpl.FacebookAppId, listener);
    }
}

public sealed class JovTwitter() : JovSnsBase("Twitter")
{
    protected override void _Initialize(PhoneProxy listener)
    {
        if (JovSettingsImpl.TwitterConsumerKey == "" || JovSettingsImpl.TwitterConsumerSecret == "")
            throw new ArgumentException("Some Parameter for twitter auth is not specified.");
        snsClient ??= new PhoneObject("jp.quorix.jov.twitter.TwitterClient");
        // The arguments go by position, key before secret, so their order must match the phone's
        // method.
        snsClient.Call(
            "initialize",
            GetContext(),
            JovSettingsImpl.TwitterConsumerKey,
            JovSettingsImpl.TwitterConsumerSecret,
            JovSettingsImpl.TwitterIsDebugFlg,
            listener
        );
    }

    /// <summary>The secret that belongs to the token.</summary>
    public string GetAccessSecret() => snsClient?.Call<string>("getSecret") ?? "";
}

/// <summary>How the game is registered at the services. The stand-ins take anything but an empty text.</summary>
static class JovSettingsImpl
{
    const string StandIn = "stand-in";

    public static string LINEChannelID => Settings.Get("LineChannelId", StandIn);
    public static string FacebookAppId => Settings.Get("FacebookAppId", StandIn);
    public static string TwitterConsumerKey => Settings.Get("TwitterConsumerKey", StandIn);
    public static string TwitterConsumerSecret => Settings.Get("TwitterConsumerSecret", StandIn);
    public const bool TwitterIsDebugFlg = false;
}
