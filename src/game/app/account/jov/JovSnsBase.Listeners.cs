/*
 * Brings the answers of the phone's client back to the static callbacks of JovSnsBase. Most
 * listeners post to the main thread and read the callback only when the posted action runs, so the
 * answer goes to the callback that was set last. Activity results take the other direction, from
 * the phone through the game to the client.
 */
namespace Jov;

/// <summary>Listeners for the phone's clients, which call them on threads of their own.</summary>
public abstract partial class JovSnsBase
{
    sealed class InitializeListener() : PhoneProxy("jp.quorix.jov.core.OnInitializeListener")
    {
        public void OnInitialize(bool isSuccess) => MainThread.Post(() => InitCallback?.Invoke(isSuccess));
    }

    sealed class LoginListener() : PhoneProxy("jp.quorix.jov.core.OnLoginListener")
    {
        public void OnLogin(bool isSuccess) =>
            MainThread.Post(() =>
            {
                // Removed before the callback runs, so that a callback which starts another login
                // doesn't lose the listener it has just set.
                RemoveOnActivityResultListener();
                LoginCallback?.Invoke(isSuccess);
            });
    }

    sealed class LogoutListener() : PhoneProxy("jp.quorix.jov.core.OnLogoutListener")
    {
        public void OnLogout(bool isSuccess) => MainThread.Post(() => LogoutCallback?.Invoke(isSuccess));
    }

    sealed class IsLoginListener() : PhoneProxy("jp.quorix.jov.core.OnIsLoginListener")
    {
        public void OnIsLogin(bool isLogined) => MainThread.Post(() => IsLoginCallback?.Invoke(isLogined));
    }

    sealed class GetAccessTokenListener() : PhoneProxy("jp.quorix.jov.core.OnGetAccessTokenListener")
    {
        public void OnGetAccessToken(string? token) =>
            MainThread.Post(() => GetAccessTokenCallback?.Invoke(token ?? ""));
    }

    sealed class OnActivityResultListener()
        : PhoneProxy("jp.quorix.app.activity.StartActivity$OnActivityResultListener")
    {
        /// <summary>
        /// Runs on the calling thread, without MainThread.Post. Login points the callback at its
        /// own instance, whose client gets the result.
        /// </summary>
        public void OnActivityResult(int requestCode, int resultCode, PhoneObject data) =>
            onActivityResultCallback?.Invoke(requestCode, resultCode, data);
    }
}
