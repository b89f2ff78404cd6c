using System.Collections;
using Quorix.FutureEx;

namespace Quorix.UGUIExtension;

/// <summary>
/// A stack of screens, each copied from a template below this object. Requests run one after another, and their futures complete when the screens stand;
/// one that fails, or whose future was disposed before its turn, doesn't hold up the next.
/// </summary>
public class UIStacker : Component
{
    /// <summary>The base of every screen's parameter.</summary>
    public class DefaultParam
    {
        /// <summary>When set, the screen below is hidden while this one is open, and notified.</summary>
        public bool canHideAnimation = true;
        public bool canHideCallback = true;

        /// <summary>Replaces the stack's way of loading screens.</summary>
        public LoadFunction? loadFunction;
    }

    public delegate IFuture<SceneObject> LoadFunction(string path);

    /// <summary>`isParallel`: all screens above go at once. `isTargetHide`: the target disappears too.</summary>
    public readonly record struct PopToParam(bool isParallel, bool isTargetHide)
    {
        public static readonly PopToParam Default;
    }

    sealed class Request(Func<Request, IEnumerator> work, IFuture future, Action<Request> complete)
    {
        public IStackableUI? Screen;
        public Exception? Error;
        public bool IsProcessing;

        /// <summary>Undoes what the request began with, such as blocked input. Null before the request runs.</summary>
        public Func<IFuture>? End;
        public bool IsPush;
        public bool IsFinished => future.Completed;

        public IEnumerator Work() => work(this);

        public void Complete()
        {
            if (Error is not null)
                future.Fail(Error);
            else
                complete(this);
        }
    }

    readonly Stack<IStackableUI> m_Stack = [];
    readonly Queue<Request> m_Queue = [];
    RunningTask? m_Process;

    public bool IsEmpty => m_Stack.Count == 0;

    /// <summary>True while a screen opens or closes, or waits for its turn to.</summary>
    public bool IsBusy => m_Queue.Any(request => !request.IsFinished);

    /// <summary>Returns the top screen.</summary>
    public IStackableUI? Peek() => m_Stack.TryPeek(out var top) ? top : null;

    /// <summary>Returns the topmost screen of exactly this class.</summary>
    public IStackableUI? Get(Type type) => m_Stack.FirstOrDefault(screen => screen.GetType() == type);

    public T? Get<T>()
        where T : class, IStackableUI => (T?)Get(typeof(T));

    public bool IsStacked(Type type) => Get(type) is not null;

    public bool IsStacked<T>() => IsStacked(typeof(T));

    /// <summary>Opens a screen. Succeeds with it.</summary>
    public IFuture<T> Push<T>(string assetPath, DefaultParam? param = null)
        where T : class, IStackableUI => Enqueue<T>(request => Push(request, assetPath, param ?? new DefaultParam()))!;

    /// <summary>Closes the top screen. Succeeds with the next one below.</summary>
    public IFuture<IStackableUI?> Pop() => Enqueue<IStackableUI>(Pop);

    /// <summary>Closes the top screen only if it is of this class when the request runs.</summary>
    internal IFuture<IStackableUI?> PopIf<T>() => Enqueue<IStackableUI>(PopIf<T>);

    /// <summary>Closes all screens above the topmost one of exactly this class. Succeeds with that one, or with null when there was nothing to close.</summary>
    public IFuture<T?> PopTo<T>(PopToParam param = default)
        where T : class, IStackableUI => Enqueue<T>(request => PopTo(request, typeof(T), param));

    // Each request waits for these.
    protected virtual IFuture OnBeginPush() => Nothing;

    protected virtual IFuture OnPush() => Nothing;

    protected virtual IFuture OnEndPush() => Nothing;

    protected virtual IFuture OnBeginPop() => Nothing;

    protected virtual IFuture OnPop() => Nothing;

    protected virtual IFuture OnEndPop() => Nothing;

    protected virtual IFuture<SceneObject> Load(string assetPath, DefaultParam param)
    {
        if (param.loadFunction is not null)
            return param.loadFunction(assetPath);
        var future = new Future<SceneObject>();
        BuiltIn.LoadLater<SceneObject>(assetPath).Done += loading =>
        {
            if (loading.Result is not null)
                future.Success(loading.Result);
            else
                future.Fail(new FileNotFoundException($"「{assetPath}」のロードに失敗しました", loading.Error));
        };
        return future;
    }

    static IFuture Nothing
    {
        get
        {
            var done = new Future();
            done.Success();
            return done;
        }
    }

    IFuture<T?> Enqueue<T>(Func<Request, IEnumerator> work)
        where T : class, IStackableUI
    {
        var future = new Future<T?>();
        // The next request begins before this one's caller is notified.
        future.Observe((_, _) => Execute());
        m_Queue.Enqueue(new Request(work, future, request => future.Success(request.Screen as T)));
        if (m_Queue.Count == 1)
            Execute();
        return future;
    }

    void Execute()
    {
        while (Object.Active && m_Queue.TryPeek(out var next) && !next.IsProcessing)
        {
            if (!next.IsFinished)
            {
                next.IsProcessing = true;
                m_Process = Run(Process(next, next.Work()));
                return;
            }
            m_Queue.Dequeue();
        }
    }

    /// <summary>Ends the transition at once, not with the frame: nothing can begin on a stack that is off or gone.</summary>
    protected override void OnDisabled() => StopTasks();

    /// <summary>Restarts the queue: switching the object off ended its tasks. A transition that was cut off is completed, then the next request runs.</summary>
    protected override void OnEnabled()
    {
        if (m_Queue.TryPeek(out var cut) && cut.IsProcessing && m_Process is { IsRunning: false })
            m_Process = Run(Process(cut, Recover(cut)));
        else
            Execute();
    }

    /// <summary>Completes a request that was cut off: a screen that was opening or closing is removed.</summary>
    IEnumerator Recover(Request cut)
    {
        if (cut.IsPush)
        {
            cut.Error ??= new OperationCanceledException("the stack was switched off while the screen came");
            if (cut.Screen is not null && Peek() == cut.Screen)
                m_Stack.Pop();
        }
        foreach (var child in Object.Children.ToArray())
            if (child.Get<IStackableUI>() is { } screen && !m_Stack.Contains(screen))
                Remove(screen);
        if (Peek() is { } top)
            yield return Run(Show(top));
        if (!cut.IsPush)
            cut.Screen = Peek();
        if (cut.End is not null)
            yield return cut.End().WaitForCompletion();
    }

    IEnumerator Process(Request request, IEnumerator steps)
    {
        var work = Run(steps);
        yield return work;
        if (!work.IsCompleted)
            request.Error ??= work.Error ?? new OperationCanceledException("the screen's task was stopped");
        request.IsProcessing = false;
        request.Complete();
        // A disposed future notifies nobody.
        Execute();
    }

    // Each screen's own routines run as tasks of their own: one that fails is logged, and the stack goes on.

    IEnumerator Push(Request request, string assetPath, DefaultParam param)
    {
        request.IsPush = true;
        request.End = OnEndPush;
        yield return OnBeginPush().WaitForCompletion();
        if (Peek() is { } below)
            yield return Run(Cover(below, param));
        yield return OnPush().WaitForCompletion();
        var loading = Load(assetPath, param);
        yield return loading.WaitForCompletion();
        if (loading.Succeeded && loading.Value is not null)
        {
            var opening = Run(Open(request, loading.Value, param));
            yield return opening;
            if (!opening.IsCompleted)
                request.Error = opening.Error ?? new OperationCanceledException("the screen's task was stopped");
        }
        else
            request.Error = loading.Error ?? new FileNotFoundException($"template {assetPath} is missing");

        if (request.Error is not null)
        {
            if (request.Screen is not null && Peek() == request.Screen)
                Remove(m_Stack.Pop());
            if (param.canHideAnimation && Peek() is { } top)
                yield return Run(Show(top));
        }
        yield return OnEndPush().WaitForCompletion();
    }

    IEnumerator Pop(Request request)
    {
        if (IsEmpty)
            yield break;
        request.End = OnEndPop;
        yield return OnBeginPop().WaitForCompletion();
        yield return Run(Close(m_Stack.Pop()));
        yield return OnPop().WaitForCompletion();
        request.Screen = Peek();
        if (request.Screen is not null)
            yield return Run(Show(request.Screen));
        yield return OnEndPop().WaitForCompletion();
    }

    IEnumerator PopIf<T>(Request request)
    {
        if (Peek() is T)
            yield return Pop(request);
    }

    IEnumerator PopTo(Request request, Type type, PopToParam param)
    {
        if (IsEmpty)
            yield break;
        if (Get(type) is not { } target)
        {
            request.Error = new InvalidOperationException($"{type.FullName}型のUIがPushされていません");
            yield break;
        }
        request.End = OnEndPop;
        yield return OnBeginPop().WaitForCompletion();
        var closing = new List<RunningTask>();
        while (Peek() != target)
        {
            closing.Add(Run(Close(m_Stack.Pop())));
            if (!param.isParallel)
                yield return closing[^1];
        }
        if (param.isTargetHide)
            yield return target.HideTransition();
        foreach (var task in closing)
            yield return task;
        yield return OnPop().WaitForCompletion();
        if (closing.Count > 0)
        {
            request.Screen = target;
            yield return Run(param.isTargetHide ? target.OnShow() : Show(target));
        }
        yield return OnEndPop().WaitForCompletion();
    }

    IEnumerator Open(Request request, SceneObject template, DefaultParam param)
    {
        request.Screen = Create(template);
        m_Stack.Push(request.Screen);
        yield return request.Screen.OnOpen(param);
        yield return Show(request.Screen);
    }

    IEnumerator Cover(IStackableUI below, DefaultParam param)
    {
        var hiding = param.canHideCallback ? Run(below.OnHide()) : null;
        if (param.canHideAnimation)
            yield return below.HideTransition();
        if (hiding is not null)
            yield return hiding;
    }

    static IEnumerator Show(IStackableUI screen)
    {
        yield return screen.OnShow();
        yield return screen.ShowTransition();
    }

    IEnumerator Close(IStackableUI screen)
    {
        var hiding = Run(screen.OnHide());
        yield return screen.HideTransition();
        yield return hiding;
        yield return Run(screen.OnClose());
        Remove(screen);
    }

    static void Remove(IStackableUI screen) => (screen as Component)?.Object.Destroy();

    IStackableUI Create(SceneObject template)
    {
        var screen = template.Copy(Object).Get<IStackableUI>()
            ?? throw new InvalidOperationException($"template {template.Name}: its root is no screen");
        screen.SetStacker(this);
        return screen;
    }
}
