/*
 * Runs a waiting line from two copies of one text laid end to end. Create and CreateVoteUI differ
 * in the asset they load; both copy it under the parent and initialise it, which binds the
 * dispatcher and hides the line. After that, SetText and SetWaitInfo answer events independently:
 * a text can be set while the line is hidden.
 */
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>A scrolling line of text, shown while the player waits for his turn. The text is there twice, so that it has no gap.</summary>
public class UILiveWait : Component
{
    public const string AssetPath = "UI/Common/UILiveWait";
    public const string VoteAssetPath = "UI/Vote/UIVoteWait";

    SceneObject m_WaitInfoRoot;
    Text m_FirstScrollText,
        m_SecondScrollText;
    Box m_FirstScrollRectTransform,
        m_SecondScrollRectTransform;
    UIRectScrollItem m_FirstUIRectScrollItem,
        m_SecondUIRectScrollItem;

    public enum ReceiveEvent
    {
        SetActiveWait = 0,
        SetText = 1,
    }

    /// <summary>`Width` is that of the text, `Offset` the gap between the two.</summary>
    public record TextParam(string TextString, float Width, float Offset);

    public static IFuture<SceneObject> Create(Transform parent, IDispatcher dispatcher) =>
        Create(AssetPath, parent, dispatcher);

    public static IFuture<SceneObject> CreateVoteUI(Transform parent, IDispatcher dispatcher) =>
        Create(VoteAssetPath, parent, dispatcher);

    /// <summary>The line for votes has its own screen.</summary>
    static IFuture<SceneObject> Create(string path, Transform parent, IDispatcher dispatcher) =>
        ResourcesUtility
            .LoadAsync<SceneObject>(path)
            .ObserveSuccess(template =>
            {
                // The parent may be gone when the load ends; then no copy is made.
                if (parent.Exists())
                    template.Copy(parent).GetInChildren<UILiveWait>()!.Initialize(dispatcher);
            });

    public void Initialize(IDispatcher dispatcher)
    {
        dispatcher.Bind(this);
        SetWaitInfo(false);
    }

    [EventHandler(ReceiveEvent.SetActiveWait)]
    public void SetWaitInfo(bool active)
    {
        m_WaitInfoRoot.ActiveSelf = active;
    }

    [EventHandler(ReceiveEvent.SetText)]
    public void SetText(TextParam param)
    {
        // The first text begins at 0, the second after it and the gap: with a width of 600 and an
        // offset of 50, at 650.
        Write(m_FirstScrollText, m_FirstScrollRectTransform, m_FirstUIRectScrollItem, 0, param);
        Write(
            m_SecondScrollText,
            m_SecondScrollRectTransform,
            m_SecondUIRectScrollItem,
            param.Width + param.Offset,
            param
        );
    }

    static void Write(Text text, Box box, UIRectScrollItem item, float place, TextParam param)
    {
        text.Value = param.TextString;
        // Width and horizontal place change; height and vertical place stay as they are.
        box.SizeDelta = new Vector2(param.Width, box.SizeDelta.Y);
        box.Anchored = new Vector2(place, box.Anchored.Y);
        item.SetOffset(param.Offset);
        // Comes last, when the size, place and offset of this text are set.
        item.Initialize();
    }
}
