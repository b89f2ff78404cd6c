/*
 * Shows the menu and passes each choice on as an event through the dispatcher in its parameter.
 * Most buttons send one of the menu's own events, but the title button sends
 * `MenuController.ReceiveEvent.Title`. The close button and the back key share `OnClickClose`,
 * which sends `Close` and pops the screen.
 */
using System.Collections;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>The menu outside lives. It only tells what was chosen; `MenuController` opens it.</summary>
public class UIMenu : AppStackableUI<UIMenu.Param>
{
    public const string AssetPath = "UI/UIMenu";

    public enum Event
    {
        Title = 0,
        Open = 1,
        Close = 2,
        Contact = 3,
        Information = 4,
        LinkVR = 5,
        Help = 6,
        Option = 7,
        News = 8,
        Book = 9,
        Profile = 10,
        Present = 11,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;

        /// <summary>Called when the menu has closed.</summary>
        public Action? OnBack;
    }

    /// <summary>
    /// Set by the first close and not cleared again in this class, so an instance can be closed by
    /// the player only once.
    /// </summary>
    bool m_IsClosing;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_Param.Dispatcher.Dispatch(Event.Open);
        yield break;
    }

    protected override IEnumerator OnClose()
    {
        // Runs on the first step of the closing coroutine. `Event.Close` is not sent from here but
        // from `OnClickClose`, so a menu popped in another way calls `OnBack` without that event.
        m_Param.OnBack?.Invoke();
        yield break;
    }

    public void OnClickTitle() => m_Param.Dispatcher.Dispatch(MenuController.ReceiveEvent.Title);

    public void OnClickContact() => m_Param.Dispatcher.Dispatch(Event.Contact);

    public void OnClickInformation() => m_Param.Dispatcher.Dispatch(Event.Information);

    public void OnClickVR() => m_Param.Dispatcher.Dispatch(Event.LinkVR);

    public void OnClickHelp() => m_Param.Dispatcher.Dispatch(Event.Help);

    public void OnClickOption() => m_Param.Dispatcher.Dispatch(Event.Option);

    public void OnClickNews() => m_Param.Dispatcher.Dispatch(Event.News);

    public void OnClickBook() => m_Param.Dispatcher.Dispatch(Event.Book);

    public void OnClickProfile() => m_Param.Dispatcher.Dispatch(Event.Profile);

    public void OnClickPresent() => m_Param.Dispatcher.Dispatch(Event.Present);

    public void OnClickClose()
    {
        // A second press while the menu is closing would send `Close` again and pop the screen
        // beneath it.
        if (m_IsClosing)
            return;
        m_IsClosing = true;
        m_Param.Dispatcher.Dispatch(Event.Close);
        Stacker.Pop();
    }

    protected override void OnBackKey() => OnClickClose();
}
