/*
 * Follows the destination manager's set and reset events to hold the current quest destination,
 * and tests about once a second whether it can still be played. When it can't, OnUpdate raises
 * IsTimeoutUntold and asks for a reset; the flag then stays up until TellTimeout is called. The
 * owner has to call OnUpdate regularly, and Dispose to unbind the handlers.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using static MapQuestManager;

/// <summary>The quest that is the player's destination. One that exists only at certain hours stops being the destination when they end, and the player is told so.</summary>
sealed class MapQuestDestination : IDisposable
{
    const float CheckInterval = 1;

    readonly IDispatcher m_Dispatcher;
    DestinationQuestParam? m_DestinationQuestParam;
    float m_CheckTimer;

    public MapQuestDestination(MapManager map)
    {
        m_Dispatcher = map.Dispatcher;
        m_Dispatcher.Bind(this);
        // A destination may have been set before the handlers were bound, so the present one goes
        // through the same handler.
        OnSetDestination(
            new MapDestinationManager.SetDestinationParam { Destination = map.DestinationManager.MapDestination }
        );
    }

    public DestinationQuestParam? Current => m_DestinationQuestParam;

    /// <summary>True until the player is told that the hours of his quest are over.</summary>
    public bool IsTimeoutUntold { get; private set; }

    public void Dispose() => m_Dispatcher.Unbind(this);

    public bool Is(Quest quest) => m_DestinationQuestParam?.QuestId == quest.QuestId;

    public void OnUpdate()
    {
        if (m_DestinationQuestParam is null)
            return;
        m_CheckTimer += Clock.Delta;
        if (m_CheckTimer < CheckInterval)
            return;
        m_CheckTimer = 0;
        if (m_DestinationQuestParam.Quest.CanPlay)
            return;
        IsTimeoutUntold = true;
        // This only asks for the reset. The quest is dropped when
        // MapDestinationManager.Event.ResetDestination arrives, and until then the check repeats
        // at each interval.
        m_Dispatcher.Dispatch(Event.ResetDestination);
    }

    [EventHandler(MapDestinationManager.Event.SetDestination)]
    void OnSetDestination(MapDestinationManager.SetDestinationParam param)
    {
        if (param.Destination is not { } destination)
            return;
        m_CheckTimer = 0;
        // A mystery quest is accepted even while it isn't opened, any other quest only once it is.
        // A destination that is no quest clears the former one.
        if (
            destination is not { IsQuest: true, Quest: { } quest }
            || quest is { IsMysteryQuest: false, IsOpened: false }
        )
        {
            OnResetDestination();
            return;
        }
        m_DestinationQuestParam = new DestinationQuestParam
        {
            QuestId = quest.QuestId,
            LatLng = destination.LatLng,
            Quest = quest,
        };
        var api = new QuestDetailApi { Param = { QuestId = quest.QuestId } };
        api.OnSuccess += response =>
        {
            // The player may have chosen anew while the request ran: an answer for quest 5 is
            // dropped when quest 8, or none, is current. Until an answer fits, the quest that came
            // with the destination is used.
            if (m_DestinationQuestParam?.QuestId == response.Quest.QuestId)
                m_DestinationQuestParam.Quest = response.Quest;
        };
        NetworkManager.I.Request(api, isBlockUI: false);
    }

    [EventHandler(MapDestinationManager.Event.ResetDestination)]
    void OnResetDestination() => m_DestinationQuestParam = null;

    public void TellTimeout()
    {
        IsTimeoutUntold = false;
        m_Dispatcher.Dispatch(Event.OpenTimeoutDialog);
        m_Dispatcher.Dispatch(MapPlayerManager.ReceiveEvent.DisableMove);
        UIManager.I.OpenOkDialog("確認", MessageId.MapData.QuestResetDestinationForTimeout, () =>
            m_Dispatcher.Dispatch(Event.CloseTimeoutDialog)
        );
    }
}
