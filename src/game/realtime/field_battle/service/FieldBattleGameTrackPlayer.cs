/*
 * Brings the fight's data for the timeline's current tick onto the stage, at each update.
 * Listeners get the whole data first, then the players are handled one by one, and the fields
 * last. Nothing happens until Setup has run and something has been received. Elements have no step
 * of their own here and go out only inside the Received event.
 */
using Brevant.Realtime.FieldBattle;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>Shows those who watch how all fighters are: each figure on the stage gets what its fighter has.</summary>
public class FieldBattleGameTrackPlayer : TrackPlayer
{
    TrackDataReceiver<FieldBattleGameMediaData> m_Receiver;
    IDispatcher? m_Dispatcher;
    Func<int, SceneObject?>? m_FindTrack;

    public enum Event
    {
        Received = 0,
        PlayerLost = 1,
        Player = 2,
        Element = 3,
        Field = 4,
    }

    /// <summary>`findTrack` returns the stage object of a track.</summary>
    public void Setup(IDispatcher dispatcher, Func<int, SceneObject?> findTrack)
    {
        m_Dispatcher = dispatcher;
        m_FindTrack = findTrack;
    }

    protected override void OnInitialize() => m_Receiver = AddReceiver<FieldBattleGameMediaData>();

    public override void Update()
    {
        // Setup sets both fields together, so this check also covers the `!` on m_FindTrack in
        // Find.
        if (m_Dispatcher is null || m_Receiver.LastReceive is null)
            return;
        m_Receiver.Seek(Timeline.Tick);
        if (m_Receiver.Current is not { } data)
            return;
        m_Dispatcher.Dispatch(Event.Received, data);
        foreach (var info in data.PlayerInfoList ?? [])
            if (info is not null)
                UpdatePlayer(info, m_Dispatcher);
        // A field takes its first record at once, later only one that Revision lets through: with
        // 100 known, 101 and 49 replace it, while 50 to 100 are dropped.
        foreach (var info in data.FieldInfoList ?? [])
            if (
                info is not null
                && Find(info.TrackID)?.GetInChildren<Field>(inactiveToo: true) is { } field
                && (field.SyncData is null || Revision.Replaces(info.RevisionNumber, field.SyncData.RevisionNumber))
            )
                field.SyncData = info;
    }

    /// <summary>The object itself, below its track.</summary>
    SceneObject? Find(int track) => m_FindTrack!(track) is { Children: [var thing, ..] } ? thing : null;

    void UpdatePlayer(FieldBattleSyncPlayerInfo info, IDispatcher dispatcher)
    {
        if (
            info.CharacterType
            is not ((int)SyncMain.CharacterType.GuestPlayer or (int)SyncMain.CharacterType.ActorPlayer)
        )
            return;
        dispatcher.Dispatch(Player.Event.OnSync, info);
        if (Find(info.TrackID) is not { } thing)
        {
            // Sent again at each update for as long as the track has no object or that object has
            // no child.
            dispatcher.Dispatch(Event.PlayerLost, info);
            return;
        }
        // The data may name a figure before its time to appear: it gets its fighter then.
        if (
            !thing.Active
            || thing.GetInChildren<FieldBattlePlayerController>(inactiveToo: true) is not null
            || thing.GetInChildren<Player>(inactiveToo: true) is not { } player
        )
            return;
        var fighter = BuiltIn
            .Load<SceneObject>(FieldBattleDefine.PATH_PLAYER_CONTROLLER)!
            .Copy(thing)
            .Get<FieldBattlePlayerController>()!;
        // The callback keeps the record of the update that made the fighter, even if newer ones
        // have come by the time it runs. Listeners hear of the fighter only after both setups.
        fighter.Watch(player, info, () =>
        {
            fighter.Setup(dispatcher, null);
            fighter.SetupRemotePlayer(info, isRealtime: false);
            dispatcher.Dispatch(UIFieldBattle_InGame.Event.SetRemotePlayerController, fighter);
        });
    }
}
