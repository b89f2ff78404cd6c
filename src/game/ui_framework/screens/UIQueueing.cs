/*
 * Keeps dialog requests in the order they came and lets one at a time hold `m_Current`. `Push`
 * appends a request and calls `Execute`, which moves the front one to `m_Current` if that is free
 * and runs its opening as a task. The place stays taken through loading, opening, showing and
 * closing; a failed opening or the end of `CloseCurrent` frees it, and both then call `Execute`
 * for the next request. Callers follow a request through two futures, one for its opening and one
 * for its closing.
 */
using System.Collections;
using Quorix.FutureEx;

namespace Quorix.UGUIExtension;

/// <summary>Dialogs one at a time: the next one opens when the one before has closed, or couldn't open.</summary>
public class UIQueueing : Component
{
    public interface IControl
    {
        /// <summary>Closes the dialog, or takes it from the queue; once, however often it is called.</summary>
        IFuture<bool> Close();
    }

    public interface IControl<T>
    {
        /// <summary>Succeeds when the dialog is open.</summary>
        IFuture<T> Opend { get; }
    }

    abstract class RequestData : IControl, IDisposable
    {
        public required UIQueueing Owner;
        public required string AssetPath;
        public required UIStacker.DefaultParam Param;
        /// <summary>
        /// Null until the template is copied, and again after a failed opening.
        /// </summary>
        public IStackableUI? UI;
        /// <summary>
        /// True from the start, even in the queue; `CloseCurrent` waits until it turns false.
        /// </summary>
        public bool IsOpening = true;
        public Future<bool>? Closing;

        public abstract void OnOpend();
        public abstract void Fail(Exception error);

        // The dialog is closed then, whatever the outcome.
        public IFuture<bool> Close() => Owner.Close(this).Protected().Concat(_ => true);

        /// <summary>
        /// Starts the closing but doesn't wait for it.
        /// </summary>
        public void Dispose()
        {
            if (Closing is null)
                Close();
        }
    }

    sealed class Control<T> : RequestData, IControl<T>
        where T : class, IStackableUI
    {
        readonly Future<T> m_Opend = new();

        public IFuture<T> Opend => m_Opend.Protected();

        public override void OnOpend() => m_Opend.Success((T)UI!);

        public override void Fail(Exception error) => m_Opend.Fail(error);
    }

    readonly List<RequestData> m_QueueingRequest = [];
    RequestData? m_Current;

    public bool IsEmpty => m_Current is null && m_QueueingRequest.Count == 0;

    /// <summary>Queues a dialog. The result is an `IControl` too.</summary>
    public IControl<T> Push<T>(string assetPath, UIStacker.DefaultParam? param = null)
        where T : class, IStackableUI
    {
        var request = new Control<T>
        {
            Owner = this,
            AssetPath = assetPath,
            Param = param ?? new UIStacker.DefaultParam(),
        };
        m_QueueingRequest.Add(request);
        Execute();
        return request;
    }

    /// <summary>Closes the open dialog. The result is false when there is none.</summary>
    public IFuture<bool> Pop()
    {
        // A dialog that is still opening is closed once it stands; the result is false if it fails
        // to open.
        if (m_Current is not null)
            return Close(m_Current).Protected();
        var nothing = new Future<bool>();
        nothing.Success(false);
        return nothing;
    }

    /// <summary>Handles the back key. Returns false when no dialog does.</summary>
    public bool Escape()
    {
        // `UI` is still null while the template loads, so the key is left to the caller then.
        if (m_Current?.UI is null)
            return false;
        m_Current.UI.OnEscape(() => { });
        return true;
    }

    // Each opening and closing waits for these; for none it waits a frame.
    protected virtual IFuture? OnBeginOpen() => null;

    /// <summary>
    /// Waited for after a failed opening as well.
    /// </summary>
    protected virtual IFuture? OnEndOpen() => null;

    protected virtual IFuture? OnBeginClose() => null;

    protected virtual IFuture? OnEndClose() => null;

    protected virtual IFuture<SceneObject> Load(string assetPath, UIStacker.DefaultParam param)
    {
        if (param.loadFunction is not null)
            return param.loadFunction(assetPath);
        var future = new Future<SceneObject>();
        BuiltIn.LoadLater<SceneObject>(assetPath).Done += loading =>
        {
            if (loading.Result is not null)
                future.Success(loading.Result);
            else
                future.Fail(new FileNotFoundException($"load faild. {assetPath}", loading.Error));
        };
        return future;
    }

    void Execute()
    {
        if (m_Current is not null || m_QueueingRequest.Count == 0)
            return;
        m_Current = m_QueueingRequest[0];
        m_QueueingRequest.RemoveAt(0);
        Run(OpenAndCheck(m_Current));
    }

    // A dialog that fails while it opens makes room for the next.
    IEnumerator OpenAndCheck(RequestData request)
    {
        // A task of its own, so that an exception while opening ends that task alone and can be
        // read here from `Error`.
        var opening = Run(Open(request));
        yield return opening;
        if (opening.IsCompleted)
        {
            yield return OnEndOpen();
            request.IsOpening = false;
            request.OnOpend();
            yield break;
        }
        // Changes together with `m_Current`, with no yield between, so a waiting `CloseCurrent`
        // finds the failed dialog gone. `m_Current` must be null before `Execute`, which would
        // otherwise return at once.
        request.IsOpening = false;
        (request.UI as Component)?.Object.Destroy();
        request.UI = null;
        m_Current = null;
        Execute();
        yield return OnEndOpen();
        request.Fail(opening.Error ?? new OperationCanceledException("the dialog's task was stopped"));
    }

    IEnumerator Open(RequestData request)
    {
        yield return OnBeginOpen();
        var loading = Load(request.AssetPath, request.Param);
        yield return loading.WaitForCompletion();
        if (!loading.Succeeded)
            throw loading.Error ?? new FileNotFoundException($"load faild. {request.AssetPath}");
        // Stored before `OnOpen` runs, so that `OpenAndCheck` can destroy the copy if a later step
        // throws.
        request.UI = loading.Value.Copy(Object).Get<IStackableUI>()
            ?? throw new InvalidOperationException($"template {request.AssetPath}: its root is no screen");
        yield return request.UI.OnOpen(request.Param);
        yield return request.UI.OnShow();
        yield return request.UI.ShowTransition();
    }

    /// <summary>
    /// A request still in the queue is taken out at once and gives true; one whose opening has
    /// failed is in neither place and gives false.
    /// </summary>
    Future<bool> Close(RequestData request)
    {
        if (request.Closing is not null)
            return request.Closing;
        // Set before the task runs: `CloseCurrent` completes this future, and repeated calls get
        // the same one.
        request.Closing = new Future<bool>();
        if (request == m_Current)
            Run(CloseCurrent(request));
        else
            request.Closing.Success(m_QueueingRequest.Remove(request));
        return request.Closing;
    }

    IEnumerator CloseCurrent(RequestData request)
    {
        // An opening isn't cut short; this looks again each frame until it has ended.
        while (request.IsOpening)
            yield return null;
        var isOpen = request == m_Current;
        if (isOpen)
        {
            // Run as a separate task, so that a dialog that throws while closing doesn't keep the
            // next one waiting.
            yield return Run(Close(request.UI!));
            yield return OnEndClose();
            m_Current = null;
            Execute();
        }
        request.Closing!.Success(isOpen);
    }

    IEnumerator Close(IStackableUI dialog)
    {
        yield return OnBeginClose();
        try
        {
            // `OnHide` runs beside the transition, and both must end before `OnClose`. The
            // `finally` destroys the dialog even if one of these steps throws.
            var hiding = Run(dialog.OnHide());
            yield return dialog.HideTransition();
            yield return hiding;
            yield return dialog.OnClose();
        }
        finally
        {
            (dialog as Component)?.Object.Destroy();
        }
    }
}
