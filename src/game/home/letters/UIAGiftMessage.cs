/*
 * Shows a card for each message set and pushes the detail screen of the one that is clicked. On
 * opening, the screen binds itself to the dispatcher and sends `Event.Open`. The answer
 * `SetCaptureImageCamera` starts a coroutine that copies the camera's picture into a borrowed
 * texture and shows it. Closing sends `Event.Close`, and the texture is given back when the
 * component is destroyed. Each card decides in `Setup` whether it is empty, and an empty card
 * ignores clicks.
 */
using System.Collections;
using Brevant.Net;
using PostProcess;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// <summary>Who has written to the player, with a card for each performer. At home they lie before a still picture of the room.</summary>
public class UIAGiftMessage : UIListAnimationCommon<UIAGiftMessage.Param>
{
    public const string AssetPath = "UI/UIAGiftMessage";

    const float SecondsUntilCapture = 0.5f;

    /// <summary>Tells the room that a screen covers it.</summary>
    public enum Event
    {
        /// <summary>With the effects through which the room is seen.</summary>
        Open = 0,
        Close = 1,
    }

    public enum RecieveEvent
    {
        /// <summary>The room's answer to `Open`, with its camera.</summary>
        SetCaptureImageCamera = 0,
    }

    public class Param : UIStacker.DefaultParam
    {
        public IDispatcher Dispatcher;
        public GiftMessageSet[] GiftMessageSets = [];
        public Action? OnClose;
    }

    Profile m_Profile;
    Image m_Ground;
    Picture m_CaptureImage;
    Box m_Rows;
    UIAGiftMessageItem m_ItemCell;

    /// <summary>
    /// Stays null until a capture has succeeded, so `OnDestroyed` has to allow for that.
    /// </summary>
    [NonSerialized]
    RenderTexture? m_bufferCaptureImageRT;

    /// <summary>After the last card there is room for one more.</summary>
    protected override IEnumerator OnOpen(Param? param)
    {
        // Binding comes before `Event.Open` goes out, because the camera may be sent back while
        // that dispatch is still running.
        m_Param.Dispatcher.Bind(this);
        foreach (var set in m_Param.GiftMessageSets)
            m_ItemCell.Copy(m_Rows).Setup(set, OnClickMessageItem);
        m_ItemCell.Copy(m_Rows).Setup(null, OnClickMessageItem);
        m_Param.Dispatcher.Dispatch(Event.Open, m_Profile);
        yield return base.OnOpen(param);
    }

    [EventHandler(RecieveEvent.SetCaptureImageCamera)]
    public void SetCaptureImageCamera(Camera camera)
    {
        m_Ground.Color = Color.Clear;
        Run(Capture(camera));
    }

    IEnumerator Capture(Camera camera)
    {
        yield return WaitFor.Seconds(SecondsUntilCapture);
        // The image effect buffer is taken first and the render target only if there is none. With
        // neither, the coroutine ends here and the capture image is not switched on.
        if ((camera.GetImageEffectBuffer() ?? camera.GetRenderTarget()) is not { } room)
            yield break;
        // The texture has the same size as its source. Because it is a copy, the picture stays as
        // it was at this moment even if the camera goes on drawing. It is borrowed, so it must be
        // released.
        m_bufferCaptureImageRT = RenderTexture.Borrow(room.Width, room.Height);
        Drawing.Copy(room, m_bufferCaptureImageRT);
        m_CaptureImage.Texture = m_bufferCaptureImageRT;
        m_CaptureImage.Object.ActiveSelf = true;
    }

    /// <summary>
    /// There is no `yield` in this method, so its steps run as soon as it is called, and only the
    /// enumerator of the base is stepped through afterwards. Adding a `yield` would put these steps
    /// off until the first move.
    /// </summary>
    protected override IEnumerator OnClose()
    {
        m_Param.Dispatcher.Unbind(this);
        m_Param.Dispatcher.Dispatch(Event.Close);
        m_Param.OnClose?.Invoke();
        return base.OnClose();
    }

    protected override void OnDestroyed() => m_bufferCaptureImageRT?.Release();

    void OnClickMessageItem(GiftMessageSet set) =>
        Stacker.Push<UIAGiftMessageDetail>(
            UIAGiftMessageDetail.AssetPath,
            new UIAGiftMessageDetail.Param { Dispatcher = m_Param.Dispatcher, MessageSet = set }
        );

    public void OnClickBack() => Stacker.Pop();

    protected override void OnBackKey() => OnClickBack();
}

/// <summary>A performer in her colours, and how many letters she has written: to the player alone, and to everybody.</summary>
public class UIAGiftMessageItem : Component
{
    public const string BgName = "Amessage_CharaBase",
        CharaIconName = "Amessage_Chara";

    SceneObject m_CharacterRoot;
    SceneObject m_CharacterNoneRoot;
    ImageBundleHelper m_BgHelper;
    ImageBundleHelper m_CharaIconHelper;
    Text m_ActorName;
    Text m_PrivateMessageCount;
    Text m_PublicMessageCount;
    SceneObject m_PrivateBadgeObject;
    SceneObject m_PublicBadgeObject;

    /// <summary>
    /// Set only when the performer was found, so a value here also means that the card may be
    /// clicked.
    /// </summary>
    [NonSerialized]
    GiftMessageSet? m_Set;

    [NonSerialized]
    Action<GiftMessageSet> m_OnClick;

    /// <summary>Without letters, or when nobody knows who wrote them, the card is empty.</summary>
    public void Setup(GiftMessageSet? set, Action<GiftMessageSet> onClick)
    {
        // A set whose `PellomaId` is unknown is treated like no set at all: `m_Set` becomes null,
        // the empty root is shown and the method returns before loading anything.
        var performer = set is null ? null : MasterDataManager.I.FindPelloma(set.PellomaId);
        m_Set = performer is null ? null : set;
        m_OnClick = onClick;
        m_CharacterRoot.ActiveSelf = performer is not null;
        m_CharacterNoneRoot.ActiveSelf = performer is null;
        if (set is null || performer is null)
            return;
        m_BgHelper.Load(PellomaUtil.GetTexturePath(set.PellomaId, BgName));
        m_CharaIconHelper.Load(PellomaUtil.GetTexturePath(set.PellomaId, CharaIconName));
        m_ActorName.Value = performer.ShortName;
        m_PrivateMessageCount.Value = CountOf(set.PrivateUserGiftMessages);
        m_PublicMessageCount.Value = CountOf(set.PublicUserGiftMessages);
        // The badges go by the unread counts, not by the number of letters: five letters with none
        // unread show "5" and no badge.
        m_PrivateBadgeObject.ActiveSelf = set.PrivateUnreadCount > 0;
        m_PublicBadgeObject.ActiveSelf = set.PublicUnreadCount > 0;
    }

    /// <summary>
    /// Three letters give "3"; none gives the text from the message data and not "0".
    /// </summary>
    static string CountOf(UserGiftMessage[] letters) =>
        letters.Length > 0
            ? letters.Length.ToString()
            : MessageDataManager.I.GetMessage(MessageId.CommonData.AGiftMessageEmptyCountMessage);

    public void OnClickCard()
    {
        if (m_Set is not null)
            m_OnClick(m_Set);
    }
}
