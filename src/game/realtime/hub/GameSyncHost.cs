using Quorix;
using Quorix.FutureEx;
using Quorix.Sync;

namespace Brevant.Realtime;

/// <summary>The component of the object that tells the players that the performer's device is ready.</summary>
public sealed class GameSyncHost : SyncBehaviour
{
    const float Timeout = 10;

    static Future<bool>? m_OnInitialized;

    public static GameSyncHost? Instance { get; private set; }

    /// <summary>Fails when the host isn't there in time.</summary>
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
