/*
 * Shows the robot through a render texture and sends a captured portrait to the edit dialog.
 * OnOpen makes the texture and the CustomView and waits for its setup before it builds the
 * colours, because choosing one writes to that view. OnShow and OnHide must stay a pair: what one
 * switches or pushes, the other restores. The screen doesn't pop itself but dispatches Close, on
 * which ProfileController pops it.
 */
using System.Collections;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Takes a portrait of the user's robot, before a colour that he chooses.</summary>
public class UICustomView : AppStackableUI<UICustomView.Param>
{
    public const string AssetPath = "UI/UICustomView";
    const int IconSize = 256;

    public enum Event
    {
        Capture = 0,
        Close = 1,
    }

    public class Param : UIStacker.DefaultParam
    {
        public required IDispatcher Dispatcher;
    }

    Picture m_RawImage;
    Box m_Mask;
    Box m_ColorRoot;
    UICustomViewColorItem m_ColorItem;
    CustomView m_CustomViewTemplate;
    List<Color> m_BackColors = [];
    readonly List<UICustomViewColorItem> m_ColorItems = [];

    [NonSerialized]
    CustomView? m_CustomView;

    [NonSerialized]
    RenderTexture? m_RenderTexture;

    public override bool GetMultiTouchBlockSetting() => false;

    protected override IEnumerator OnOpen(Param? param)
    {
        m_RenderTexture = new RenderTexture((int)Stacker.Box.Size.X, (int)Stacker.Box.Size.Y);
        // The copy is made without a parent, so OnDestroyed has to destroy it explicitly.
        m_CustomView = m_CustomViewTemplate.Copy();
        yield return m_CustomView.Setup(m_RenderTexture);
        m_RawImage.Texture = m_RenderTexture;
        SetupBackColorList();
    }

    /// <summary>Also runs when another screen has lain over this one.</summary>
    protected override IEnumerator OnShow()
    {
        SetRoomCamera(false);
        m_CustomView!.PushRenderingSettings();
        yield break;
    }

    protected override IEnumerator OnHide()
    {
        SetRoomCamera(true);
        m_CustomView!.PopRenderingSettings();
        yield break;
    }

    /// <summary>Switches the room's camera, since the room isn't seen meanwhile.</summary>
    static void SetRoomCamera(bool isEnabled)
    {
        // The profile can also be open over the map or a live, so a room camera can't be taken for
        // granted.
        if (MyRoomCameraManager.IsValid())
            MyRoomCameraManager.I.MainCamera.Enabled = isEnabled;
    }

    protected override void OnDestroyed()
    {
        // The screen may go before OnOpen has made the view or the texture, so either may be
        // missing.
        if (m_CustomView.Exists())
            m_CustomView.Object.Destroy();
        m_RenderTexture?.Free();
    }

    void SetupBackColorList()
    {
        foreach (var color in m_BackColors)
        {
            var item = m_ColorItem.Copy(m_ColorRoot);
            item.Setup(color, OnClickColorItem);
            m_ColorItems.Add(item);
        }
        // The first colour is chosen from the start, so m_BackColors must hold at least one.
        OnClickColorItem(m_ColorItems[0]);
    }

    void OnClickColorItem(UICustomViewColorItem chosen)
    {
        // Runs through all items, so that the mark of the one chosen before goes out and just one
        // remains.
        foreach (var item in m_ColorItems)
            item.SetCheck(item == chosen);
        m_CustomView!.SetColor(chosen.Data);
    }

    public void OnClickCamera()
    {
        SoundManager.I.PlaySe(SoundId.SE.MyRoomCameraPhoto);
        var portrait = m_CustomView!.CaptureIcon(IconSize, (int)m_Mask.Size.Y);
        // IsUploadPicture isn't set here, unlike in UIIconPicker, which tells the receiver the two
        // kinds of picture apart.
        m_Param.Dispatcher.Dispatch(
            UIProfileEditDialog.ReceiveEvent.UserIconCapture,
            new UIProfileEditDialog.UserIconCaptureParam { Texture = portrait }
        );
        // The portrait is freed as soon as the dispatch returns, so a receiver must use it during
        // the event and not keep it.
        portrait.Free();
        OnClickClose();
    }

    public void OnClickClose() => m_Param.Dispatcher.Dispatch(Event.Close);

    protected override void OnBackKey() => OnClickClose();
}

/// <summary>
/// One colour to choose. It hands itself to the callback, so that the view can compare items and
/// read Data from the chosen one.
/// </summary>
public class UICustomViewColorItem : Component
{
    Image m_ColorImage;
    SceneObject m_Check;
    Action<UICustomViewColorItem> m_OnClick;

    public Color Data { get; private set; }

    public void Setup(Color color, Action<UICustomViewColorItem> onClick)
    {
        Data = color;
        m_OnClick = onClick;
        m_ColorImage.Color = color;
    }

    public void SetCheck(bool isChosen) => m_Check.ActiveSelf = isChosen;

    public void OnClick() => m_OnClick(this);
}
