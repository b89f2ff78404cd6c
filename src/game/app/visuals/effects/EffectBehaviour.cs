using Quorix;
using Quorix.FutureEx;

namespace Brevant;

/// <summary>Watches over one effect.</summary>
public class EffectBehaviour : Component, IEffect
{
    public enum State
    {
        Playing = 0,
        End = 1,
        Aborting = 2,
        Abort = 3,
    }

    Future<bool> m_Future = new();
    IEffectContext? m_Context;
    State m_State;

    public IFuture<bool> Future => m_Future;
    public bool IsPlaying => m_State == State.Playing;

    public void Setup(IEffectContext? context)
    {
        m_Future = new Future<bool>();
        m_Context = context;
        m_State = State.Playing;
        context?.OnBegin();
    }

    public IFuture<bool> Stop()
    {
        m_State = State.Aborting;
        // The effect only looks for its particles on the first call, which may not have happened yet.
        if (this.Exists())
            m_Context?.IsEnd(Object);
        return (m_Context?.Stop() ?? FutureHelper.Successed).Concat(_ =>
        {
            m_State = State.Abort;
            End();
            return true;
        });
    }

    protected override void OnFrame()
    {
        if (!IsPlaying || m_Context?.IsEnd(Object) != true)
            return;
        m_State = State.End;
        End();
    }

    /// <summary>Completes its future even when its scene has been destroyed.</summary>
    protected override void OnDestroyed()
    {
        if (!m_Future.Completed)
            m_Future.Success(true);
    }

    void End()
    {
        if (!m_Future.Completed)
            m_Future.Success(m_State == State.Abort);
        if (m_Context is { IsAutoDestroy: true } && this.Exists())
            Object.Destroy();
    }
}
