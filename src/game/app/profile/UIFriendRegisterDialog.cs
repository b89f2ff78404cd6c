/*
 * Shows the name and level of one user and reports its closing through the dispatcher.
 */
using System.Collections;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

public class FriendRegisterDialogParam : UIStacker.DefaultParam
{
    public required IDispatcher Dispatcher;
    public required User User;
}

/// <summary>Who wants to be a friend. Nothing in the game makes friends yet.</summary>
public class UIFriendRegisterDialog : AppStackableUI<FriendRegisterDialogParam>
{
    public const string AssetPath = "UI/UIFriendRegisterDialog";

    public enum Event
    {
        Close = 0,
    }

    Text m_NameText;
    Text m_RankText;
    IDispatcher m_Dispatcher;

    protected override IEnumerator OnOpen(FriendRegisterDialogParam? param)
    {
        m_Dispatcher = param!.Dispatcher;
        m_NameText.Value = param.User.Name;
        // At least two digits: level 7 becomes 07, while 123 stays as it is.
        m_RankText.Value = param.User.RankGauge.Level.ToString("D2");
        yield break;
    }

    public void OnClickClose()
    {
        // The dialog pops itself before it reports Close, so a handler of that event mustn't pop
        // again, or it would take the screen below.
        Stacker.Pop();
        m_Dispatcher.Dispatch(Event.Close);
    }

    protected override void OnBackKey() => OnClickClose();
}
