using System.Collections;
using Quorix;
using Quorix.FutureEx;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The text field for the player's comments. It closes as soon as he touches anything else, and keeps unsent text for the next time.</summary>
public class LiveCommentUI : Component
{
    public const string AssetPath = "UI/UILiveComment";
    const int MAX_CHAR_COUNT = 24;
    const string GuestName = "名無しさん";

    public enum ReceiveEvent
    {
        Open = 0,
    }

    public enum Event
    {
        /// <summary>Payload: a bool, true when the text field is open.</summary>
        Write = 0,
    }

    /// <summary>The optional payload of `Open`.</summary>
    public class Param
    {
        public LiveInfo? LiveInfo;
    }

    TextInput m_Input;
    SceneObject m_Root;
    Button m_SendButton;
    bool m_IsOpening;

    [NonSerialized]
    IDispatcher? m_Dispatcher;

    [NonSerialized]
    LiveCommentSender m_CommentSender;

    public static IFuture<LiveCommentUI> Create(Transform parent, IDispatcher dispatcher, LiveInfo liveInfo) =>
        ResourcesUtility
            .LoadAsync<LiveCommentUI>(AssetPath)
            .ObserveSuccess(template =>
            {
                if (parent.Exists())
                    template.Copy(parent).Initialize(dispatcher, liveInfo);
            });

    void Initialize(IDispatcher dispatcher, LiveInfo liveInfo)
    {
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
        m_IsOpening = liveInfo.LiveType == LiveController.LiveType.Opening;
        m_CommentSender = new LiveCommentSender(dispatcher, liveInfo);
        m_Input.Finished += _ =>
        {
            if (Input.Pressed(Key.Enter))
                Send();
        };
        m_Input.Cancelled += () => m_Input.Value = "";
        m_SendButton.Clicked += Send;
        MultiTouchBlockObject.Observe(m_Root);
        m_Root.ActiveSelf = false;
    }

    protected override void OnDestroyed() => Dispose();

    [EventHandler(UILiveFooter.ReceivedEvent.Dispose)]
    public void Dispose()
    {
        m_Dispatcher?.Unbind(this);
        m_Dispatcher = null;
    }

    [EventHandler(ReceiveEvent.Open)]
    public void Open(Param? param = null)
    {
        m_Root.ActiveSelf = true;
        m_Dispatcher?.Dispatch(Event.Write, true);
        m_Input.Focus();
        Run(CloseAfterEdit());
    }

    IEnumerator CloseAfterEdit()
    {
        // The finger that takes the focus may be pressing the button beside it.
        while (m_Input.IsFocused || Input.Touches.Count > 0)
            yield return null;
        m_Root.ActiveSelf = false;
        m_Dispatcher?.Dispatch(Event.Write, false);
    }

    /// <summary>Empties the field at once, so that the next comment can be written meanwhile.</summary>
    public void Send()
    {
        var message = ShortMessage.Cut(m_Input.Value.Trim(), MAX_CHAR_COUNT);
        m_Input.Value = "";
        if (message == "")
            return;
        if (m_IsOpening)
            m_Dispatcher!.Dispatch(
                ChatTrack.Event.ApplyChat,
                new ChatData
                {
                    Name = GuestName,
                    Level = 1,
                    Message = message,
                    UserID = "",
                }
            );
        else
            m_CommentSender.RequestSendComment(message, null);
    }
}
