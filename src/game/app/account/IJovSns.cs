using Jov;
using Quorix;

namespace Brevant;

/// <summary>An outside service that a user can sign in to.</summary>
public interface IJovSns
{
    bool CanUse { get; }
    void Login(Action<bool>? onComplete, bool isFragemnt);
    void Logout(Action<bool>? onComplete);
    void IsLogin(Action<bool>? onComplete);

    /// <summary>Gives an empty text when there is no token.</summary>
    void GetAccessToken(Action<string> onComplete);

    /// <summary>The token's secret, for services that give one.</summary>
    string GetAccessSecret();
}

public sealed class AppJovSns(JovSnsBase m_Client) : IJovSns
{
    public bool CanUse { get; private set; }

    /// <summary>A service without its settings can't be used; the others can.</summary>
    public IFuture<bool> Initialize()
    {
        var future = new Future<bool>();
        try
        {
            m_Client.Initialize(isSuccess =>
            {
                CanUse = isSuccess;
                future.Success(isSuccess);
            });
        }
        catch (ArgumentException error)
        {
            AppLog.UI.Error(error.Message);
            future.Success(false);
        }
        return future;
    }

    public void Login(Action<bool>? onComplete, bool isFragemnt) =>
        m_Client.Login(answer => onComplete?.Invoke(answer), isFragemnt);

    public void Logout(Action<bool>? onComplete) => m_Client.Logout(answer => onComplete?.Invoke(answer));

    public void IsLogin(Action<bool>? onComplete) => m_Client.IsLogin(answer => onComplete?.Invoke(answer));

    public void GetAccessToken(Action<string> onComplete) => m_Client.GetAccessToken(onComplete);

    public string GetAccessSecret() =>
        m_Client is JovTwitter twitter
            ? twitter.GetAccessSecret()
            : throw new NotImplementedException($"{m_Client.GetType().Name} has no secret");
}

/// <summary>Placeholder for a service until it is set up.</summary>
public sealed class DummyJovSns : IJovSns
{
    public bool CanUse => false;

    public void Login(Action<bool>? onComplete, bool isFragemnt) => onComplete?.Invoke(false);

    public void Logout(Action<bool>? onComplete) => onComplete?.Invoke(false);

    public void IsLogin(Action<bool>? onComplete) => onComplete?.Invoke(false);

    public void GetAccessToken(Action<string> onComplete) =>
        throw new NotImplementedException("the service isn't set up");

    public string GetAccessSecret() => throw new NotImplementedException("the service isn't set up");
}
