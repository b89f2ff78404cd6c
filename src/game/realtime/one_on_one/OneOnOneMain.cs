using Brevant.Live.Service;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;
using Quorix.Sync;

namespace Brevant.Realtime.OneOnOne;

/// <summary>
/// Base of all duels: it joins the performer's room, keeps the list of peers, and ends the game. The performer's device is the host and decides;
/// the called viewer's follows.
/// </summary>
public abstract class OneOnOneMain<TJoin, TAck> : IRealtimeGameService
    where TJoin : SyncCommand
    where TAck : SyncCommand
{
    readonly Future<IResult> m_Playing = new();
    SyncNoticeHandler? m_SyncNoticeHandler;
    SyncLiveUserMessageReceiver? m_LiveUserMessageReceiver;

    public IDispatcher Dispatcher { get; private set; }
    public bool IsDisconnectInterrupt => false;
    public bool IsHost => GameSync.IsHost;

    /// <summary>Only this device is left in the room.</summary>
    public bool IsLonely => GameSync.Peers.Count == 1;

    protected abstract float JoinSeconds { get; }
    protected abstract TJoin JoinCommand(OneOnOneJoinStatus status);
    protected abstract (OneOnOneJoinStatus Status, string UserId) GuestOf(TAck answer);

    /// <summary>Called when the host admits this device. The game's objects can be fetched then.</summary>
    protected abstract void OnJoined(TAck answer);
    protected abstract void OnLonely();
    protected abstract void OnDisconnect(Exception error);

    public virtual void Initialize(IDispatcher dispatcher)
    {
        Dispatcher = dispatcher;
        m_SyncNoticeHandler = SyncNoticeHandler.Create();
        m_SyncNoticeHandler.Setup();
        GameSync.Handler!.Add<SyncSeCommand>(OnSound);
        m_LiveUserMessageReceiver = new SyncLiveUserMessageReceiver();
        m_LiveUserMessageReceiver.Setup(dispatcher);
    }

    public IFuture<bool> Join(bool canTalk)
    {
        var joining = new Future<bool>();
        GameSync.Handler!.Add<TAck>(OnAnswer);
        GameSync.Broadcast(JoinCommand(canTalk ? OneOnOneJoinStatus.TalkBattle : OneOnOneJoinStatus.Battle));
        return IsHost ? joining : joining.Timeout(JoinSeconds);

        void OnAnswer(TAck answer)
        {
            GameSync.Handler?.Remove<TAck>(OnAnswer);
            // All in the room hear who plays. Who has answered too late must not play in another one's name.
            var (status, guest) = GuestOf(answer);
            var isIn = IsHost || status != OneOnOneJoinStatus.None && guest == UserManager.I.UserData.Id;
            if (isIn)
                OnJoined(answer);
            joining.Success(isIn);
        }
    }

    public IFuture<IResult> Start()
    {
        if (IsLonely)
        {
            InterruptBattle();
            return m_Playing;
        }
        Begin();
        GameSync.OnRemoveGamePeer += OnRemovePeer;
        GameSync.OnDisconnect += OnDisconnect;
        m_Playing.ObserveComplete(() =>
        {
            GameSync.OnRemoveGamePeer -= OnRemovePeer;
            GameSync.OnDisconnect -= OnDisconnect;
        });
        return m_Playing;
    }

    protected abstract void Begin();
    public abstract void Update();
    public abstract void LateUpdate();

    /// <summary>Ends the game with its result.</summary>
    public void Finish(IResult? result) => m_Playing.Success(result!);

    /// <summary>Ends the game without a winner.</summary>
    public abstract void InterruptBattle();

    /// <summary>Plays sounds sent by other devices. The sender has already played its own.</summary>
    void OnSound(SyncSeCommand command)
    {
        if (!IsOwn(command))
            GameSync.SoundPlayer?.PlayerImpl.PlaySe(command.ID, command.Volume, command.Pitch, false, 0);
    }

    public virtual void Dispose()
    {
        GameSync.Handler?.Remove<SyncSeCommand>(OnSound);
        Dispatcher.Unbind(this);
        m_SyncNoticeHandler?.Dispose();
        m_LiveUserMessageReceiver?.Dispose();
    }

    /// <summary>Runs the action after real seconds, unless the game has gone by then.</summary>
    public void After(float seconds, Action action) =>
        Tween.Call(seconds, action, m_SyncNoticeHandler, inRealTime: true);

    /// <summary>Calls `use` once all the objects are there and built.</summary>
    protected static void Fetch(Identifier[] ids, Action<SyncTrackBehaviour[]> use) =>
        Future
            .Combine(ids.Select(GameSync.GetAsync))
            .ObserveSuccess(found => Future.Combine(found.Select(one => one.OnLoaded)).ObserveSuccess(use));

    /// <summary>Empty when the user has no icon.</summary>
    protected static string IconPathOf(string? url) => url is null ? "" : WebRequestImage.TrimUserIconUrl(url);

    /// <summary>True for this device's own commands, because broadcasts also return to their sender.</summary>
    public bool IsOwn(SyncCommand command) => command.Origin == GameSync.SelfPeer?.Identifier;

    /// <summary>The other side's turn. The performer begins.</summary>
    protected static OneOnOneTurn Opposite(OneOnOneTurn turn) =>
        turn == OneOnOneTurn.Actor ? OneOnOneTurn.Player : OneOnOneTurn.Actor;

    /// <summary>Returns the other side.</summary>
    public OneOnOneWinner WinnerAgainst(OneOnOneTurn turn) =>
        turn == OneOnOneTurn.Actor ? OneOnOneWinner.Player : OneOnOneWinner.Actor;

    protected static RewardItemInfo RewardOf(CommonItem item) =>
        new()
        {
            ItemID = item.Id,
            ItemType = (int)item.Type,
            ItemAmount = item.Amount,
        };

    void OnRemovePeer(IGamePeer peer)
    {
        if (IsLonely)
            OnLonely();
    }
}
