using Brevant.Live.Service;
using Brevant.Net;
using Quorix;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Realtime.OneOnOne;

/// <summary>A duel as a state machine on both devices. The devices take turns in leading; the other follows each transition.</summary>
public abstract class TurnMain<TMain, TStatus, TJoin, TAck, TChange> : OneOnOneMain<TJoin, TAck>, ITurnGame
    where TMain : TurnMain<TMain, TStatus, TJoin, TAck, TChange>
    where TStatus : struct, Enum
    where TJoin : SyncCommand
    where TAck : SyncCommand
    where TChange : SyncCommand
{
    const string Result = "Result",
        End = "End";

    StateManager<TMain>? m_StateManager;
    Dictionary<TStatus, TurnState<TMain>> m_States = [];
    TStatus m_PrevInGameStatus;
    CommonItem[]? m_RewardItems;

    public OneOnOneTurn CurrentTurn { get; private set; }

    /// <summary>How many turns there were; those of both sides count.</summary>
    public int TurnCount { get; private set; }
    public bool IsOwnTurn => CurrentTurn == (IsHost ? OneOnOneTurn.Actor : OneOnOneTurn.Player);

    /// <summary>The result that was shown at the end of the game.</summary>
    protected IResult? ResultData { get; set; }

    protected abstract RewardItemInfo RewardItem { get; set; }

    /// <summary>Creates the states of the game. It begins with the first.</summary>
    protected abstract Dictionary<TStatus, TurnState<TMain>> CreateStates();

    /// <summary>The allowed transitions. The result and the end may also follow any state.</summary>
    protected abstract (TStatus From, TStatus To)[] Steps { get; }

    /// <summary>The steps in which the viewer's device can receive the result. The winner is then `HeardWinner`.</summary>
    protected abstract TStatus[] StepsBeforeResult { get; }
    protected abstract OneOnOneWinner HeardWinner { get; }

    /// <summary>Notes the new step and tells the screen.</summary>
    protected abstract void Show(TStatus before, TStatus now);
    protected abstract void ShowTurn(OneOnOneTurn turn, int count);
    protected abstract TChange ChangeCommand(TStatus status);
    protected abstract TStatus StatusOf(TChange command);
    public abstract void RequestComplete(OneOnOneWinner winner, Action<CommonItem[]> onComplete);
    protected abstract void SendReward(OneOnOneWinner winner, RewardItemInfo? reward);
    public abstract void ShowResult(OneOnOneWinner winner);
    public abstract void TellFinish();

    public override void Initialize(IDispatcher dispatcher)
    {
        base.Initialize(dispatcher);
        dispatcher.Bind(this);
        UpdateTurn(OneOnOneTurn.None);
        SetupState();
    }

    void SetupState()
    {
        m_StateManager = new StateManager<TMain>((TMain)this);
        m_States = CreateStates();
        foreach (var state in m_States.Values)
            m_StateManager.Add(state);
        foreach (var (from, to) in Steps)
            Connect(from, to);
        foreach (var status in m_States.Keys)
        {
            if (!Is(status, Result) && !Is(status, End))
                Connect(status, Step(Result));
            if (!Is(status, End))
                Connect(status, Step(End));
        }
    }

    void Connect(TStatus from, TStatus to)
    {
        var transition = m_StateManager!.StrictTransition(m_States[from], m_States[to], to);
        if (!m_States[to].ReportsItself)
            transition.Action<StepParam>(param => OnChangeInGameStatus(to, param?.RequireStateSync == true));
    }

    protected override void Begin()
    {
        GameSync.Handler!.Add<TChange>(Follow);
        m_StateManager!.Start(new StepParam(false));
        OnChangeInGameStatus(Step("Prepared"), false);
    }

    public override void Update() => m_StateManager?.Update();

    public override void LateUpdate() => m_StateManager?.LateUpdate();

    public void ChangeInGameState(TStatus status, bool requireStateSync) =>
        ChangeInGameState(status, new StepParam(requireStateSync));

    public void ChangeInGameState(TStatus status, StepParam param) => m_StateManager?.Dispatch(status, param);

    public void Go(string step) => ChangeInGameState(Step(step), true);

    public void Report(string step, StepParam? param) =>
        OnChangeInGameStatus(Step(step), param?.RequireStateSync == true);

    public void OnChangeInGameStatus(TStatus next, bool requireStateSync)
    {
        Show(m_PrevInGameStatus, next);
        if (requireStateSync)
            GameSync.Broadcast(ChangeCommand(next));
        if (Is(next, End) && (!IsHost || IsLonely))
            Finish(ResultData);
        m_PrevInGameStatus = next;
    }

    /// <summary>Follows a step that the other side has made.</summary>
    void Follow(TChange command)
    {
        if (IsOwn(command))
            return;
        var (now, next) = (m_States.First(one => one.Value == m_StateManager!.ActiveChild).Key, StatusOf(command));
        var isOver = Is(now, Result);
        if (isOver && IsHost)
            return;
        if (Is(next, Result) && StepsBeforeResult.Contains(now))
            ChangeInGameState(next, new ResultParam(false, HeardWinner));
        else if (Steps.Contains((now, next)) || isOver && Is(next, End))
        {
            if (isOver && !Is(next, End))
                UpdateTurn(OneOnOneTurn.None);
            ChangeInGameState(next, false);
        }
    }

    /// <summary>Sets whose turn it is. Before the first turn it is nobody's, and nobody has won.</summary>
    protected void UpdateTurn(OneOnOneTurn turn)
    {
        if (turn == OneOnOneTurn.None)
            ResultData = null;
        CurrentTurn = turn;
        TurnCount = turn == OneOnOneTurn.None ? 0 : TurnCount + 1;
        ShowTurn(turn, TurnCount);
    }

    public void BeginNextTurn() => UpdateTurn(Opposite(CurrentTurn));

    public void TellReward(OneOnOneWinner winner, CommonItem[] items)
    {
        SetRewardItems(items);
        SendReward(winner, GetRewardItem());
    }

    public void SetRewardItems(CommonItem[] items) => m_RewardItems = items;

    /// <summary>If there are several prizes, the last one counts.</summary>
    public RewardItemInfo? GetRewardItem()
    {
        if (m_RewardItems is [.., var last])
            RewardItem = RewardOf(last);
        return m_RewardItems is null ? null : RewardItem;
    }

    /// <summary>A player who leaves before the result loses to the performer.</summary>
    protected override void OnLonely()
    {
        if (ResultData is not null)
            Finish(ResultData);
        else
            ChangeInGameState(Step(Result), new ResultParam(true, OneOnOneWinner.Actor));
    }

    protected override void OnDisconnect(Exception error) => Go(End);

    public override void Dispose()
    {
        GameSync.Handler?.Remove<TChange>(Follow);
        base.Dispose();
        m_PrevInGameStatus = default;
        Show(default, default);
    }

    static TStatus Step(string name) => Enum.Parse<TStatus>(name);

    static bool Is(TStatus status, string name) => status.Equals(Step(name));
}
