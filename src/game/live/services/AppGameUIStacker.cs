using System.Collections;
using Quorix;

namespace Brevant.Live;

/// <summary>The stack of one live game's screens. They close one after another when it ends.</summary>
public class AppGameUIStacker : AppUIStacker
{
    int m_Poping;
    Action? m_OnEndPushAction;

    /// <summary>The action runs after each screen that opens.</summary>
    public void SetOnEndPushAction(Action action) => m_OnEndPushAction = action;

    /// <summary>Closes the screens first, without animation if they are hidden.</summary>
    public void Dispose()
    {
        if (Active)
            Run(Disposing());
        else
            Object.Destroy();
    }

    protected override IFuture OnEndPush()
    {
        m_OnEndPushAction?.Invoke();
        return base.OnEndPush();
    }

    protected override IFuture OnBeginPop()
    {
        m_Poping++;
        return base.OnBeginPop();
    }

    protected override IFuture OnEndPop()
    {
        m_Poping--;
        return base.OnEndPop();
    }

    IEnumerator Disposing()
    {
        while (!IsEmpty)
            yield return Pop();
        yield return WaitFor.While(() => m_Poping >= 1);
        Object.Destroy();
    }
}
