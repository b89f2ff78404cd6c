using Brevant.EventOperations;
using Quorix;
using Quorix.FutureEx;
using Quorix.VisualScripting;

namespace Brevant;

/// <summary>One run of a script: which operation is under way, the way back, and the way out.</summary>
public class EventContext : IDisposable
{
    /// <summary>The operation that began last, also in lists inside of others.</summary>
    sealed record Process(IFuture<object?> Impl, EventScriptOperationBase Operation);

    const float MusicFadeTime = 1.8f;

    EventManager? m_Mgr;
    EventScript? m_Script;
    bool m_IsForceEnd;
    int m_CurrentIndex;
    Process? m_CurrentProcess;

    /// <summary>Succeeds with the end of the script.</summary>
    Future<bool>? m_Frame;
    readonly EventHistry m_Histry = new();
    int m_HistryIndex;
    readonly List<Action<bool>> m_OnHistryBackList = [];
    EventContext? m_ChildEventCtx;
    Func<bool>? m_CheckExpire;
    Action? m_OnNextProcess;
    int m_PlayBgmCount;

    public EventContext(string eventName, EventManager mgr, EventScript script)
    {
        EventName = eventName;
        m_Mgr = mgr;
        m_Script = script;
        Motion = ScriptMotions.Find(script.Operations);
    }

    public string EventName { get; }
    public EventManager? Mgr => m_Mgr;

    /// <summary>The operation that is under way.</summary>
    public Quorix.VisualScripting.EventScriptOperationBase? Current => m_CurrentProcess?.Operation;

    /// <summary>True when the player may go on from the current operation.</summary>
    public bool IsSeen => Current is not EventScriptOperationBase { IsSeen: false };

    /// <summary>True once the player has skipped one of the stories that the script plays.</summary>
    public bool IsStorySkipped { get; set; }

    /// <summary>The motions that the script needs, by the character's name.</summary>
    public Dictionary<string, List<string>> Motion { get; }

    /// <summary>Succeeds when the script has run to its end, and then removes the event's screens and stage.</summary>
    public IFuture<bool> Run(int start)
    {
        var frame = RunFrame(m_Script?.Operations ?? [], false, start);
        frame.Observe((_, _) => End());
        return frame;
    }

    /// <summary>Runs a list of operations. With `isCommand` it is nested in another operation, and the player can't step back to its parts.</summary>
    public IFuture<bool> RunFrame(
        IReadOnlyList<Quorix.VisualScripting.EventScriptOperationBase?> operations,
        bool isCommand,
        int start
    )
    {
        var frame = new Future<bool>();
        if (!isCommand)
            m_Frame = frame;
        RunFrom(operations, isCommand, start, frame);
        return frame;
    }

    // Goes on in a loop as long as operations are done at once: scripts have long runs of them.
    void RunFrom(
        IReadOnlyList<Quorix.VisualScripting.EventScriptOperationBase?> operations,
        bool isCommand,
        int index,
        Future<bool> frame
    )
    {
        for (; !m_IsForceEnd && index < operations.Count; index++)
        {
            if (operations[index] is not EventScriptOperationBase operation)
                continue;
            var before = m_CurrentProcess;
            var future = Execute(operation);
            if (!isCommand)
            {
                m_CurrentIndex = index;
                AddHistroy(index - 1);
            }
            // If the operation has started a nested one, that one stays current, so that the player can end it.
            if (m_CurrentProcess == before || future.Completed)
                m_CurrentProcess = new Process(future, operation);
            if (!future.Completed)
            {
                var next = index + 1;
                future.Observe((_, error) => GoOn(operation, error, () => RunFrom(operations, isCommand, next, frame)));
                CallOnNextProcess();
                return;
            }
            // The operation was cancelled while it started.
            if (future is Future<object?> { Disposed: true })
                return;
            LogFailure(operation, future.Error);
        }
        frame.Success(true);
        CallOnNextProcess();
    }

    IFuture<object?> Execute(EventScriptOperationBase operation)
    {
        try
        {
            return operation.Execute(this);
        }
        catch (Exception error)
        {
            var failed = new Future<object?>();
            failed.Fail(error);
            return failed;
        }
    }

    void GoOn(EventScriptOperationBase operation, Exception? error, Action next)
    {
        LogFailure(operation, error);
        next();
    }

    // A failed operation is logged and skipped, so that the story never gets stuck.
    void LogFailure(EventScriptOperationBase operation, Exception? error)
    {
        if (error is not null)
            AppLog.Event.Error("{0}: {1} failed and is passed over: {2}", EventName, operation.GetType().Name, error);
    }

    void CallOnNextProcess()
    {
        var callback = m_OnNextProcess;
        m_OnNextProcess = null;
        callback?.Invoke();
    }

    /// <summary>
    /// Ends the current operation. With `isDone` the list stops there, and the caller starts it again elsewhere; otherwise the list goes on.
    /// `onNextProcess` is called once the next operation has started.
    /// </summary>
    public void CurrentFinish(bool isDone, Action? onNextProcess = null)
    {
        if (m_CurrentProcess is not { } process)
        {
            onNextProcess?.Invoke();
            return;
        }
        m_OnNextProcess = onNextProcess;
        m_CurrentProcess = null;
        if (isDone)
            process.Impl.Dispose();
        process.Operation.OnFinish();
    }

    /// <summary>Leaves what is under way, also lists inside of others, and goes on at the mark of this name. False when there is none.</summary>
    public bool GoTo(string label)
    {
        var operations = m_Script?.Operations ?? [];
        var mark = Array.FindIndex(operations, one => one is Label { LabelName: var name } && name == label);
        if (mark < 0 || m_Frame is null || !m_Mgr.Exists())
            return false;
        m_Mgr.UIStacker?.Get<UIEventTalk>()?.Close();
        RunFrom(operations, false, mark, m_Frame);
        return true;
    }

    /// <summary>Lets the operation under way end, and begins no other.</summary>
    public void ForceEnd() => m_IsForceEnd = true;

    /// <summary>Where a skip stops: the next mark for it, or -1.</summary>
    public int GetSkipStop() => FindNext<SkipStop>(-1);

    /// <summary>Where the script goes on when it is loaded anew: the next mark for it, or its beginning.</summary>
    public int GetReloadStart() => FindNext<Reload>(0);

    int FindNext<T>(int none)
    {
        var operations = m_Script?.Operations ?? [];
        for (var i = m_CurrentIndex + 1; i < operations.Length; i++)
            if (operations[i] is T)
                return i;
        return none;
    }

    public void SetChildEventCtx(EventContext ctx) => m_ChildEventCtx = ctx;

    public void ResetChildEventCtx() => m_ChildEventCtx = null;

    public void SetCheckExpire(Func<bool> check) => m_CheckExpire = check;

    /// <summary>True when the event belongs to a moment, after which it is too late for it.</summary>
    public bool CanExpire => m_CheckExpire is not null;

    /// <summary>True when the event's owner says that its time is over.</summary>
    public bool CheckExpire() => m_CheckExpire?.Invoke() == true;

    /// <summary>The callback undoes what was just done: it gets false when the player steps back over it, true when the event restarts.</summary>
    public void AddOnHistryBack(Action<bool> callback) => m_OnHistryBackList.Add(callback);

    void AddHistroy(int key)
    {
        if (key < 0 || !m_Mgr.Exists())
            return;
        if (!m_Histry.Has(key))
        {
            m_Histry.Add(key, m_Mgr, [.. m_OnHistryBackList]);
            m_OnHistryBackList.Clear();
        }
        m_HistryIndex = key;
    }

    /// <summary>The innermost event that still runs.</summary>
    public EventContext? GetBackTargetCtx() => m_ChildEventCtx?.GetBackTargetCtx() ?? (m_IsForceEnd ? null : this);

    /// <summary>Restores the stage as it was two operations ago, and returns where to continue. False when there is no such step: the event must restart.</summary>
    public bool ExecBack(out int idx)
    {
        while (GetBackTargetCtx() is { } target && target != this)
            if (target.ExecBackImpl(true, out idx))
                return true;
        return ExecBackImpl(false, out idx);
    }

    bool ExecBackImpl(bool isChild, out int idx)
    {
        idx = m_HistryIndex - EventHistry.BackCount;
        var isBack = m_Mgr.Exists() && m_Histry.Back(idx, m_Mgr);
        Undo(m_OnHistryBackList, false);
        for (var key = m_HistryIndex; key >= idx; key--)
            Undo(m_Histry.OnBack(key), false);
        m_OnHistryBackList.Clear();
        if (!isBack)
        {
            m_IsForceEnd |= isChild;
            return false;
        }
        m_HistryIndex = 0;
        if (m_Mgr!.UIStacker.Exists())
            m_Mgr.UIStacker.Get<UIEventTalk>()?.Close();
        return true;
    }

    /// <summary>Undoes everything, since the event restarts.</summary>
    public void InvokeAllOnBack()
    {
        m_ChildEventCtx?.InvokeAllOnBack();
        Undo(m_OnHistryBackList, true);
        foreach (var key in m_Histry.Keys.OrderDescending())
            Undo(m_Histry.OnBack(key), true);
    }

    static void Undo(IEnumerable<Action<bool>> callbacks, bool isRestart)
    {
        foreach (var callback in callbacks.ToArray())
            callback(isRestart);
    }

    /// <summary>How often this event has changed the music.</summary>
    public int PlayBgmCount => m_PlayBgmCount;

    public void AddPlayBgmCount() => m_PlayBgmCount++;

    public void SubPlayBgmCount(int n) => m_PlayBgmCount = Math.Max(0, m_PlayBgmCount - n);

    /// <summary>Brings back the music that played before the event.</summary>
    public void OnRestart()
    {
        if (SoundManager.IsValid())
            SoundManager.I.BackBgm(m_PlayBgmCount, MusicFadeTime);
        m_PlayBgmCount = 0;
    }

    /// <summary>Removes the event's screens and its stage.</summary>
    public void End()
    {
        if (!m_Mgr.Exists())
            return;
        foreach (var child in m_Mgr.Object.Children)
            child.Destroy();
    }

    /// <summary>Gives the run up.</summary>
    public void Dispose()
    {
        m_Mgr = null;
        m_Script = null;
        CurrentFinish(true);
    }
}
