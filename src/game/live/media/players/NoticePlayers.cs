namespace Quorix.Pelloma.Media;

/// <summary>Passes on the viewers' comments as soon as they arrive.</summary>
public sealed class ChatTrackPlayer : TrackPlayer
{
    TrackDataReceiver<ChatMediaData> m_Receiver;

    public Action<ChatData>? OnApplyChat;

    protected override void OnInitialize() => m_Receiver = AddReceiver<ChatMediaData>();

    public override void Update() => m_Receiver.Dequeue()?.ChatList?.ForEach(chat => OnApplyChat?.Invoke(chat));
}

/// <summary>Passes on the viewers' gifts as soon as they arrive.</summary>
public sealed class GiftNoticeTrackPlayer : TrackPlayer
{
    TrackDataReceiver<GiftNoticeMediaData> m_Receiver;

    public Action<GiftNoticeData>? OnApplyGiftNoitce;

    protected override void OnInitialize() => m_Receiver = AddReceiver<GiftNoticeMediaData>();

    public override void Update() =>
        m_Receiver.Dequeue()?.GiftNoticeList?.ForEach(notice => OnApplyGiftNoitce?.Invoke(notice));
}
