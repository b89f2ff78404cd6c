using System.Collections;
using System.Globalization;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>The events that the rows of an animated list get from their screen.</summary>
public static class UIListAnimation
{
    public enum Event
    {
        Initialize = 0,
        UpdateItem = 1,
        CloseItem = 2,
        OpenItem = 3,
        OpenAllItem = 4,
    }
}

/// <summary>
/// A screen whose rows fly in one after another, and out when another screen covers it or it closes. A `RowsEntrance` beside its list does that, or the rows do it themselves
/// at the moments that the screen's own opening motion tells: "Item_0", "Item_1" and so on, "Opend" at its end, and later "UpdateItem" whenever all rows should look at their data again.
/// </summary>
public abstract class UIListAnimationCommon<T> : AppStackableUI<T>
    where T : class
{
    AnimEventReceiver? m_AnimationReceiver;
    bool m_IsFirstOpen = true;
    bool m_IsHide;
    bool m_IsClose;

    /// <summary>Rows get it with their data.</summary>
    protected IDispatcher m_ListDispatcher { get; } = new EventDispatcher<EventHandlerAttribute>();

    protected override void OnBackKey() { }

    protected override IEnumerator OnOpen(T? param)
    {
        m_ListDispatcher.Bind(this);
        foreach (var rows in Object.GetAllInChildren<RowsEntrance>())
            m_ListDispatcher.Bind(rows);
        m_AnimationReceiver?.SetTrigger(OnAnimationEvent);
        m_ListDispatcher.Dispatch(UIListAnimation.Event.Initialize);
        yield break;
    }

    protected override IEnumerator OnShow()
    {
        if (m_IsHide)
            OpenAllItem();
        m_IsHide = false;
        yield break;
    }

    protected override IEnumerator OnHide()
    {
        if (m_IsClose)
            yield break;
        m_IsHide = true;
        CloseAllItem();
    }

    protected override IEnumerator OnClose()
    {
        m_ListDispatcher.Unbind(this);
        yield break;
    }

    /// <summary>Lets the rows fly out. Call it from the close button, then pop the screen.</summary>
    public virtual void Close()
    {
        m_IsClose = true;
        CloseAllItem();
    }

    public void OpenAllItem() => m_ListDispatcher.Dispatch(UIListAnimation.Event.OpenAllItem);

    public void CloseAllItem() => m_ListDispatcher.Dispatch(UIListAnimation.Event.CloseItem);

    void OnAnimationEvent(string key)
    {
        if (key == "Opend")
        {
            m_IsFirstOpen = false;
            return;
        }
        if (!m_IsFirstOpen)
        {
            if (key == "UpdateItem")
                m_ListDispatcher.Dispatch(UIListAnimation.Event.UpdateItem);
            return;
        }
        var parts = key.Split('_');
        if (parts.Length >= 2 && parts[0] == "Item")
            m_ListDispatcher.Dispatch(
                UIListAnimation.Event.OpenItem,
                int.Parse(parts[1], CultureInfo.InvariantCulture)
            );
    }
}
