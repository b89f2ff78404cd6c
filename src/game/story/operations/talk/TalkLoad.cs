using Quorix;
using Quorix.FutureEx;
using Quorix.VisualScripting;

namespace Brevant.EventOperations;

/// <summary>Opens the talk's screen for the operations in it.</summary>
[EventScriptOperation("Talk/Load")]
public class TalkLoad : EventScriptOperation<EventContext>, ISubOperationTraversable
{
    Quorix.VisualScripting.EventScriptOperationBase?[] m_Event = [];

    /// <summary>Only editors use it.</summary>
    public bool IsManual;

    UIEventTalk? m_TalkUI;
    IFuture<object?>? m_Future;

    public Quorix.VisualScripting.EventScriptOperationBase?[] EventParam => m_Event;
    public bool IsManualParam => IsManual;

    public void Traverse(Action<Quorix.VisualScripting.EventScriptOperationBase> callback) => m_Event.CallAll(callback);

    protected override void Do(IFuture<object?> future, EventContext ctx)
    {
        m_Future = future;
        m_TalkUI = null;
        if (!ctx.Mgr!.UIStacker.Exists())
        {
            future.Success(null);
            return;
        }
        // Loads all voices ahead, so that no line has to wait for its own.
        foreach (var line in m_Event.OfType<Talk>())
            line.FetchVoice();
        ctx.Mgr.UIStacker.Push<UIEventTalk>(
                UIEventTalk.AssetPath,
                new UIEventTalk.Param
                {
                    TalkData = ctx.Mgr.TalkData,
                    CheckFinished = () => IsOver(future),
                    canHideAnimation = false,
                }
            )
            .ObserveFail(future.Fail)
            .ObserveSuccess(screen =>
            {
                // The screen closes itself when the talk was left meanwhile.
                if (IsOver(future))
                    return;
                m_TalkUI = screen;
                ctx.RunFrame(m_Event, true, 0).ObserveComplete(() => Finish(future));
            });
    }

    /// <summary>True also when loading has begun anew meanwhile.</summary>
    bool IsOver(IFuture<object?> future) => future.Completed || m_Future != future;

    void Finish(IFuture<object?> future)
    {
        if (IsOver(future))
            return;
        if (m_TalkUI.Exists())
            m_TalkUI.Close();
        m_TalkUI = null;
        future.Success(null);
    }

    public override bool IsSeen => m_TalkUI.Exists();

    public override void OnFinish()
    {
        if (m_Future is not null)
            Finish(m_Future);
    }
}
