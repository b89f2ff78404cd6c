/*
 * Feeds a ranked fan's data and his chat messages to one part. Update takes the fan from the
 * track's events, while OnApplyChat is reached through the dispatcher to which SetDispatcher binds
 * this player, until OnDispose unbinds it. Both do nothing before Setup has given the part.
 */
using Brevant;
using Brevant.Live;
using Brevant.Share;
using Quorix.SimpleEvent;

namespace Quorix.Pelloma.Media;

/// <summary>Shows on the stage who is among a live's first fans, and what he writes.</summary>
public sealed class RankingUserTrackPlayer : TrackPlayer, IInstrumentExtendPlayer, IRequireDispatcher
{
    TrackDataReceiver<InstrumentRankingUserEventData> m_receiver;
    RankingUserInformation? m_info;
    IDispatcher? m_Dispatcher;
    long? m_LastRevision;

    public bool Setup(IInstrumentCustomData info)
    {
        m_info = (RankingUserInformation)info;
        return true;
    }

    public void SetDispatcher(IDispatcher? dispatcher)
    {
        m_Dispatcher = dispatcher;
        dispatcher?.Bind(this);
    }

    protected override void OnInitialize() => m_receiver = AddReceiver<InstrumentRankingUserEventData>();

    public override void Update()
    {
        m_receiver.Seek(Timeline.Tick);
        if (!m_info.Exists() || m_receiver.Current is not { } fan || fan.Revision == m_LastRevision)
            return;
        // Noted only once the part exists, so an event that comes earlier is still shown later. It
        // keeps Update from setting the same fan again in the next frames.
        m_LastRevision = fan.Revision;
        m_info.Object.ActiveSelf = true;
        m_info.Set(fan.Ranking, fan.UserID, fan.UserName, fan.UserIconURL);
    }

    /// <summary>Shows the user's comments, but for those written before the viewer came.</summary>
    [EventHandler(Brevant.Live.Service.UILiveChat.Event.ApplyChat)]
    void OnApplyChat((ChatData Chat, ChatFormat Format, bool IsHistory) comment)
    {
        if (!comment.IsHistory && m_info.Exists() && comment.Chat.UserID == m_info.UserId)
            m_info.SetMessage(comment.Chat, comment.Format);
    }

    protected override void OnDispose() => m_Dispatcher?.Unbind(this);
}
