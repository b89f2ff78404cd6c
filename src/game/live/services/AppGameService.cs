using Brevant.Net;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// The base of all games that are played inside a live.
public abstract class AppGameService<T> : Component
    where T : GameServiceTrackInfo
{
    public IDispatcher Dispatcher { get; private set; }
    public LiveGamePrepare[]? LiveGamePrepares { get; private set; }
    public LiveGamePrepare? CurrentLiveGamePrepare { get; private set; }
    public AppGameUIStacker UIStacker { get; private set; }

    /// The player takes part in the present round.
    public bool IsJoined { get; private set; }

    protected abstract string LogoAssetPath { get; }

    protected virtual void OnSyncImpl(T info) { }
}
