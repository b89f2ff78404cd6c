/*
 * Gives the program one static entrance to voice chat and holds the implementation behind it.
 * Initialize makes a host object that outlives scene changes and lets the config build the
 * implementation on it; the other calls are passed on to that. FutureHelper wraps results that are
 * known at once in completed futures.
 */
namespace Quorix.VoIP;

/// <summary>Talking with others through the voice service. Everything but `Abort` needs `Initialize` first.</summary>
public static class VoiceChat
{
    static VoiceChatImpl? s_Impl;

    /// <summary>
    /// Before Initialize and after Abort this throws at the call itself, not through the returned
    /// future.
    /// </summary>
    static VoiceChatImpl Impl => s_Impl ?? throw new InvalidOperationException("Call Initialize first.");

    public static IAudioDevices AudioDevices => Impl.AudioDevices;

    public static IFuture<bool> Initialize(IVoiceChatConfig conf)
    {
        var host = new SceneObject(nameof(VoiceChat));
        host.KeepAcrossScenes();
        s_Impl = conf.Derive(host);
        return FutureHelper.Succeeded(true);
    }

    public static IFuture<bool> Login(ILoginInfo info) => Impl.Login(info);

    public static IFuture<IVoiceChannel> Join(IChannelInfo info) => Impl.Join(info);

    public static IFuture<bool> Leave(IVoiceChannel channel) => Impl.Leave(channel);

    public static IFuture<bool> Logout() => Impl.Logout();

    /// <summary>Ends everything. `Initialize` begins anew.</summary>
    public static IFuture<bool> Abort()
    {
        // The field is cleared before the shutdown, which may take time, so an Initialize
        // meanwhile is not undone by it. With nothing to end, the result is true.
        var impl = s_Impl;
        s_Impl = null;
        return impl.Exists() ? impl.Abort() : FutureHelper.Succeeded(true);
    }
}

public static class FutureHelper
{
    public static IFuture<T> Succeeded<T>(T value)
    {
        var future = new Future<T>();
        future.Success(value);
        return future;
    }

    public static IFuture<T> Failed<T>(Exception error)
    {
        var future = new Future<T>();
        future.Fail(error);
        return future;
    }
}
