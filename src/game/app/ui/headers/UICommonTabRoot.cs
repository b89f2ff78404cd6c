/*
 * Keeps a row of tabs in step with one chosen id. `Initialize` binds this object and its tabs to
 * the same dispatcher, so a pressed tab's event arrives at `ChangeTab`, which marks the tab and
 * then tells the owner.
 */
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>A row of tabs of which one is chosen. Tab ids are consecutive, beginning with the default one; with 0 they equal the indices.</summary>
public class UICommonTabRoot : Component
{
    public UICommonTab[] tabs = [];
    IDispatcher? dispatcher;
    Action<int>? onTabChange;

    public void Initialize(
        IDispatcher dispatcher,
        Action<int>? onTabChange,
        int defaultTabId,
        bool isDefaultTabCallBack
    )
    {
        // Lets go of the dispatcher from an earlier call, which would otherwise still deliver its
        // events here.
        UnbindDispatcher();
        this.dispatcher = dispatcher;
        this.onTabChange = onTabChange;
        dispatcher.Bind(this);
        // With default id 3, three tabs get 3, 4 and 5.
        for (var i = 0; i < tabs.Length; i++)
            tabs[i].Initialize(defaultTabId + i, dispatcher);
        if (isDefaultTabCallBack)
            ChangeTab(defaultTabId);
        else
            Show(defaultTabId);
    }

    [EventHandler(UICommonTab.Event.Tab)]
    public void ChangeTab(int selectTab)
    {
        Show(selectTab);
        onTabChange?.Invoke(selectTab);
    }

    public void UnbindDispatcher()
    {
        dispatcher?.Unbind(this);
        dispatcher = null;
    }

    protected override void OnDestroyed() => UnbindDispatcher();

    void Show(int tabId)
    {
        foreach (var tab in tabs)
            tab.ActivateTab(tab.TargetId == tabId);
    }
}
