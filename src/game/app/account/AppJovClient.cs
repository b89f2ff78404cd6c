/*
 * Sets up three services behind IJovSns and one behind Siwa, and turns Siwa's callback into a
 * future. Initialize has to run to its end before SiwaLogin is called.
 */
using System.Collections;
using Jov;
using Quorix;
using Quorix.FutureEx;
using QuorixSiwa;

namespace Brevant;

public sealed record SiwaLoginResult(bool IsSuccess, string Token);

/// <summary>All the services that a user can sign in to, set up one after another.</summary>
public sealed class AppJovClient
{
    static string SIWA_APP_ID => Settings.Get("SiwaClientId", "jp.quorix.tamiro");
    static string SIWA_DOMAIN => Settings.Get("SiwaHost", "sign-in.example.com");

    Siwa? m_Siwa;

    /// <summary>
    /// The placeholders let callers read CanUse, which is false, before Initialize has come to a
    /// service.
    /// </summary>
    public IJovSns Line { get; private set; } = new DummyJovSns();
    public IJovSns Facebook { get; private set; } = new DummyJovSns();
    public IJovSns Twitter { get; private set; } = new DummyJovSns();
    public bool CanUseSiwa => m_Siwa is not null;

    /// <summary>
    /// A service that fails completes with false, so the next still gets its turn. CanUseSiwa turns
    /// true only after the other three have finished.
    /// </summary>
    public IEnumerator Initialize()
    {
        var line = new AppJovSns(new JovLine());
        Line = line;
        yield return line.Initialize().WaitForCompletion();
        var facebook = new AppJovSns(new JovFacebook());
        Facebook = facebook;
        yield return facebook.Initialize().WaitForCompletion();
        var twitter = new AppJovSns(new JovTwitter());
        Twitter = twitter;
        yield return twitter.Initialize().WaitForCompletion();
        m_Siwa = new Siwa();
    }

    /// <summary>The future always succeeds; its result says whether the login did.</summary>
    public IFuture<SiwaLoginResult> SiwaLogin()
    {
        // The token is passed on even when the result isn't SUCCESS, so callers check IsSuccess
        // and the token's length.
        var future = new Future<SiwaLoginResult>();
        m_Siwa!.Login(SIWA_APP_ID, SIWA_DOMAIN, null, (result, token) =>
            future.Success(new SiwaLoginResult(result == ResultType.SUCCESS, token))
        );
        return future;
    }
}
