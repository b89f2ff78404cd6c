using Quorix;
using Quorix.FutureEx;
using Quorix.Sync;

namespace Brevant.Realtime;

/// The component of the object that tells the players that the performer's device is ready.
public sealed class GameSyncHost : SyncBehaviour
{
    const float Timeout = 10;

    static Future<bool>? m_OnInitialized;

    public static GameSyncHost? Instance { get; private set; }

    /// Fails when the host isn't there in time.
    public static IFuture<bool> OnInitialized =>
        Instance is not null ? FutureHelper.Successed : m_OnInitialized ??= new Future<bool>().Timeout(Timeout);

    public static void Cleanup()
    {
        Instance = null;
        m_OnInitialized = null;
    }

    public override void OnRegister(Authority authority)
    {
        Instance = this;
        m_OnInitialized?.Success(true);
    }

    public override void OnUnregister(Authority authority)
    {
        if (Instance == this)
            Cleanup();
    }
}
