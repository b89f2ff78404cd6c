using Quorix.Plugins;

namespace Jov;

/// <summary>
/// Signs the player in to an outside service through the phone's own client for it. Answers come on the main thread. All services share the callbacks,
/// so only one call of each kind runs at a time.
/// </summary>
public abstract partial class JovSnsBase
{
    static Action<bool>? InitCallback,
        LoginCallback,
        LogoutCallback,
        IsLoginCallback;
    static Action<string>? GetAccessTokenCallback;
    static string OnActivityResultListenerKey = "";
    static Action<int, int, PhoneObject>? onActivityResultCallback;

    protected PhoneObject? snsClient;

    protected JovSnsBase(string key) => OnActivityResultListenerKey = key;

    protected static PhoneObject GetContext() => GetActivity().Call<PhoneObject>("getApplicationContext");

    protected static PhoneObject GetActivity() => AndroidUtility.Activity;

    /// <summary>Sets the service up. Fails when one of its settings is missing.</summary>
    public void Initialize(Action<bool> callback)
    {
        InitCallback = callback;
        _Initialize(new InitializeListener());
    }

    protected abstract void _Initialize(PhoneProxy listener);

    /// <summary>`isFragemnt`: the service's page lies in the game's own window; else it is a program of its own, which reports to the game when it ends.</summary>
    public void Login(Action<bool> callback, bool isFragemnt)
    {
        LoginCallback = callback;
        if (snsClient is null)
        {
            callback(false);
            return;
        }
        if (!isFragemnt)
            SetOnActivityResultListener();
        onActivityResultCallback = OnActivityResult;
        snsClient.Call("login", GetActivity(), new LoginListener(), isFragemnt);
    }

    public void Logout(Action<bool> callback)
    {
        LogoutCallback = callback;
        if (snsClient is null)
            callback(false);
        else
            snsClient.Call("logout", new LogoutListener());
    }

    public void IsLogin(Action<bool> callback)
    {
        IsLoginCallback = callback;
        if (snsClient is null)
            callback(false);
        else
            snsClient.Call("isLogin", new IsLoginListener());
    }

    /// <summary>Gives an empty text when there is no token.</summary>
    public void GetAccessToken(Action<string> callback)
    {
        GetAccessTokenCallback = callback;
        if (snsClient is null)
            callback("");
        else
            snsClient.Call("getAccessToken", new GetAccessTokenListener());
    }

    void OnActivityResult(int requestCode, int resultCode, PhoneObject data) =>
        snsClient?.Call("onActivityResult", requestCode, resultCode, data);

    static void SetOnActivityResultListener()
    {
        if (OnActivityResultListenerKey != "")
            GetActivity()
                .Call("setOnActivityResultListener", OnActivityResultListenerKey, new OnActivityResultListener());
    }

    static void RemoveOnActivityResultListener()
    {
        if (OnActivityResultListenerKey != "")
            GetActivity().Call("removeOnActivityResultListener", OnActivityResultListenerKey);
    }
}
