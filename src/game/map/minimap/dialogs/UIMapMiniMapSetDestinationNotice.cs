using System.Collections;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Tells that the robot has a new destination, and closes by itself.</summary>
public class UIMapMiniMapSetDestinationNotice : AppStackableUI<UIMapMiniMapSetDestinationNotice.Param>
{
    public const string AssetPath = "UI/UIMapMiniMapSetDestinationNotice";
    const float ShowSecond = 2;

    public enum ReceiveEvent
    {
        ImmediateClose = 0,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public Action OnClose;
    }

    Text m_Title;
    Button m_CloseButton;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_Param.Dispatcher.Bind(this);
        m_Title.Value = MessageDataManager.I.GetMessage(MessageId.MapData.DestinationChangeFinishConfirm);
        m_CloseButton.Clicked += Close;
        Run(CloseLater());
        yield break;
    }

    bool IsOnTop => Stacker.Peek() == (IStackableUI)this;

    IEnumerator CloseLater()
    {
        yield return WaitFor.Seconds(ShowSecond);
        yield return WaitFor.While(() => Stacker.IsBusy || !IsOnTop);
        Close();
    }

    /// <summary>May run several times: `OnClose` must ignore all calls but the first. It takes the top screen, so below another one the note waits.</summary>
    [EventHandler(ReceiveEvent.ImmediateClose)]
    void Close()
    {
        if (IsOnTop)
            m_Param.OnClose();
    }

    protected override void OnBackKey() => Close();
}
