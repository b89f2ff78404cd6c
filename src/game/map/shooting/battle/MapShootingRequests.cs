/*
 * Turns the start, escape, expiry and victory of a battle into the network request that fits the
 * enemy. The public methods sort the enemy with PlaceOf and switch on the result, so a battle
 * keeps to one family of endpoints as long as the enemy's flags don't change. Start comes first:
 * for a limited dungeon it stores the server's id in the enemy's battle parameter, where the later
 * calls find it through LimitedId. Answers come back through callbacks, and victories of all four
 * kinds are packed into one MapShootingReward.
 */
using System.Globalization;
using Brevant;
using Brevant.Net;

/// <summary>The requests of a battle. Enemies in the open, in dungeons and elsewhere have endpoints of their own.</summary>
public static class MapShootingRequests
{
    /// <summary>
    /// Worked out anew from the enemy on each call and not stored. A new value needs a case in all
    /// four switches, which have no default and would send nothing for it.
    /// </summary>
    enum Place
    {
        Town,
        Dungeon,
        LimitedDungeon,
        Story,
    }

    /// <summary>
    /// The order of the tests decides when an enemy has several of these flags: a limited boss that
    /// is also a dungeon enemy becomes LimitedDungeon, not Dungeon. An enemy with none of them
    /// counts as Town.
    /// </summary>
    static Place PlaceOf(MapEnemy enemy) =>
        enemy.IsLimitedNamedAreaBoss ? Place.LimitedDungeon
        : enemy.IsEpisodeEnemy ? Place.Story
        : enemy.IsDungeonEnemy ? Place.Dungeon
        : Place.Town;

    /// <summary>
    /// NumberStyles.None takes digits only: "12" gives 12, while "-3", " 12", an id with letters,
    /// null or a number too large for an int gives 0.
    /// </summary>
    static int EpisodeOf(MapEnemy enemy) =>
        int.TryParse(enemy.UniqueID, NumberStyles.None, CultureInfo.InvariantCulture, out var id) ? id : 0;

    /// <summary>
    /// Built anew at each use, so it carries the settings of the moment the request is made.
    /// Without user settings the sensitivity is reported as Middle.
    /// </summary>
    static BattleStartLog StartLog =>
        new()
        {
            IsUsingGyroscope = SaveData.I.Map.IsBattleShootingGyro,
            GyroscopeSensitivity = MasterDataManager.I.UserSetting?.GyroscopeSensitivity ?? GyroscopeSensitivity.Middle,
        };

    /// <summary>`onSuccess` gets the enemies and the bonuses that the battle may bring, `onRefused` comes when there is no battle.</summary>
    public static void Start(MapEnemy enemy, Action<Enemy[], BattleBonus[]?> onSuccess, Action onRefused)
    {
        // Passes on a refusal only. Acceptance needs no call of its own, since the enemies arrive
        // through OnSuccess.
        void Ended(bool isAccepted)
        {
            if (!isAccepted)
                onRefused();
        }

        switch (PlaceOf(enemy))
        {
            case Place.Town:
                StartInTown(enemy, onSuccess, Ended);
                break;
            case Place.Dungeon:
                MapNetworkDungeonBattleStart.Request(
                    new MapNetworkDungeonBattleStartParam
                    {
                        UniqueID = enemy.UniqueID,
                        BattleStartLog = StartLog,
                        OnSuccess = answer => onSuccess(answer.Enemies, answer.Yboiveth),
                        OnComplete = Ended,
                    }
                );
                break;
            case Place.LimitedDungeon:
                // A limited boss must carry its battle parameter by now: it is used without a
                // check, here and in the later requests.
                var battle = enemy.TimeLimitedNamedAreaBattleParam!;
                MapNetworkTimeLimitedNamedAreaBossBattleStart.Request(
                    new MapNetworkTimeLimitedNamedAreaBossBattleStartParam
                    {
                        Index = battle.LimitedEnemyLocation.Index,
                        LiveId = battle.TimeLimitedNamedArea.LiveId,
                        TimeLimitedNamedAreaLocationId = battle.TimeLimitedNamedArea.TimeLimitedNamedAreaLocationId,
                        BattleStartLog = StartLog,
                        OnSuccess = answer =>
                        {
                            // Stored before onSuccess runs, so the battle that begins there can
                            // already be escaped, expired or won under this id.
                            battle.UniqueID = answer.UniqueId;
                            // The value of the assignment is passed on, so the parameter and the
                            // caller get the same bonuses.
                            onSuccess(answer.Enemies, battle.BattleBonuses = answer.Yboiveth);
                        },
                        OnComplete = Ended,
                    }
                );
                break;
            case Place.Story:
                MapNetworkBattleEpisodeStart.Request(
                    new MapNetworkBattleEpisodeStartParam
                    {
                        EpisodeId = EpisodeOf(enemy),
                        Latitude = enemy.SpawnLocation.Latitude,
                        Longitude = enemy.SpawnLocation.Longitude,
                        BattleStartLog = StartLog,
                        OnSuccess = answer => onSuccess(answer.Enemies, answer.Yboiveth),
                        OnComplete = Ended,
                    }
                );
                break;
        }
    }

    /// <summary>Asks for a battle in the open, and tells how far the robot came.</summary>
    static void StartInTown(MapEnemy enemy, Action<Enemy[], BattleBonus[]?> onSuccess, Action<bool> onComplete)
    {
        // Taken before the request, so the callback doesn't have to go through the enemy when the
        // answer comes.
        var dispatcher = enemy.Owner.Dispatcher;
        var param = new MapNetworkBattleStartParam
        {
            UniqueId = enemy.UniqueID,
            Altitude = enemy.GetAltitude,
            EnvironmentType = enemy.FieldEnvironmentType,
            BattleStartLog = StartLog,
            OnSuccess = answer =>
            {
                onSuccess(answer.Enemies, answer.Yboiveth);
                // Stamina is synced only when the answer carries it, and after the battle's data
                // has been handed over.
                if (answer.UserDataSet?.Stamina is { } stamina)
                    dispatcher.Dispatch(MapPlayerStaminaController.ReceiveEvent.SyncStamina, stamina);
            },
            OnComplete = onComplete,
        };
        param.Tell(enemy.Owner.Map.Player!.SendLocationData, dispatcher);
        // Set after Tell, so the enemy's spawn location is what gets sent, whatever Tell has
        // written there.
        param.LatLng = enemy.SpawnLocation.LatLng;
        MapNetworkBattleStart.Request(param);
        // Doesn't depend on the outcome: it is dispatched for a refused battle as well.
        dispatcher.Dispatch(MapPlayerStaminaManager.ReceiveEvent.Clear);
    }

    /// <summary>Tells that the player has left the battle.</summary>
    public static void Escape(MapEnemy enemy, BattleEndLog log)
    {
        // Each kind is named to the server by its own key: enemies in town and dungeon by
        // UniqueID, the limited boss by the id from Start, the story by its episode number. No
        // callbacks are given, so the caller learns nothing of the outcome.
        switch (PlaceOf(enemy))
        {
            case Place.Town:
                MapNetworkBattleEscape.Request(new() { UniqueId = enemy.UniqueID, BattleEndLog = log });
                break;
            case Place.Dungeon:
                MapNetworkDungeonBattleEscape.Request(new() { UniqueId = enemy.UniqueID, BattleEndLog = log });
                break;
            case Place.LimitedDungeon:
                // This request takes the id alone, without the log.
                MapNetworkLimitedNamedAreaBossBattleEscape.Request(new() { UniqueId = LimitedId(enemy) });
                break;
            case Place.Story:
                MapNetworkEpisodeEscape.Request(new() { EpisodeId = EpisodeOf(enemy), BattleEndLog = log });
                break;
        }
    }

    /// <summary>Tells that the battle's time is over.</summary>
    public static void Expire(MapEnemy enemy, BattleEndLog log)
    {
        // The keys are the same as in Escape, and here too the limited boss is reported without
        // the log.
        switch (PlaceOf(enemy))
        {
            case Place.Town:
                MapNetworkBattleExpire.Request(new() { UniqueId = enemy.UniqueID, BattleEndLog = log });
                break;
            case Place.Dungeon:
                MapNetworkDungeonBattleExpire.Request(new() { UniqueId = enemy.UniqueID, BattleEndLog = log });
                break;
            case Place.LimitedDungeon:
                MapNetworkLimitedNamedAreaBossBattleExpire.Request(new() { UniqueId = LimitedId(enemy) });
                break;
            case Place.Story:
                MapNetworkEpisodeExpire.Request(new() { EpisodeId = EpisodeOf(enemy), BattleEndLog = log });
                break;
        }
    }

    /// <summary>
    /// This is the id that Start's answer wrote, not the enemy's own UniqueID, so escape, expiry
    /// and victory have to come after that answer.
    /// </summary>
    static string LimitedId(MapEnemy enemy) => enemy.TimeLimitedNamedAreaBattleParam!.UniqueID ?? "";

    /// <summary>Tells that the battle is won. `onRefused` comes when the server doesn't count it.</summary>
    public static void End(
        MapEnemy enemy,
        BattleBonus[] bonuses,
        BattleEndLog log,
        Action<MapShootingReward> onSuccess,
        Action onRefused
    )
    {
        // As in Start, only a refusal is passed on; the reward travels through OnSuccess.
        void Ended(bool isAccepted)
        {
            if (!isAccepted)
                onRefused();
        }

        switch (PlaceOf(enemy))
        {
            // BattleNum is filled in for town and dungeon victories; for the other two kinds it
            // stays null in the reward.
            case Place.Town:
                MapNetworkBattleEnd.Request(
                    new()
                    {
                        UniqueId = enemy.UniqueID,
                        BattleBonuses = bonuses,
                        BattleEndLog = log,
                        OnSuccess = answer => onSuccess(new(answer) { BattleNum = answer.BattleNum }),
                        OnComplete = Ended,
                    }
                );
                break;
            // Treasures are filled in by this case only, so they are null for a victory won
            // elsewhere.
            case Place.Dungeon:
                MapNetworkDungeonBattleEnd.Request(
                    new()
                    {
                        UniqueId = enemy.UniqueID,
                        BattleBonuses = bonuses,
                        BattleEndLog = log,
                        OnSuccess = answer =>
                            onSuccess(new(answer) { BattleNum = answer.BattleNum, Treasures = answer.Treasures }),
                        OnComplete = Ended,
                    }
                );
                break;
            case Place.LimitedDungeon:
                // The reward takes the place's name from here, since it isn't read from the
                // answer. The rank is the number of RankingUsers plus one: three users make the
                // player 4th, an empty or null list makes him 1st.
                var battle = enemy.TimeLimitedNamedAreaBattleParam!;
                MapNetworkLimitedNamedAreaBossBattleEnd.Request(
                    new()
                    {
                        UniqueId = LimitedId(enemy),
                        LiveId = battle.TimeLimitedNamedArea.LiveId,
                        TimeLimitedNamedAreaLocationId = battle.TimeLimitedNamedArea.TimeLimitedNamedAreaLocationId,
                        BattleBonuses = bonuses,
                        BattleEndLog = log,
                        OnSuccess = answer =>
                            onSuccess(
                                new(answer)
                                {
                                    LimitedBoss = new(
                                        answer.EventName,
                                        battle.PoiName,
                                        (answer.RankingUsers?.Length ?? 0) + 1
                                    ),
                                }
                            ),
                        OnComplete = Ended,
                    }
                );
                break;
            // The only case that fills in the next episode, as master data and as the user's own
            // entry.
            case Place.Story:
                MapNetworkBattleEpisodeEnd.Request(
                    new()
                    {
                        EpisodeId = EpisodeOf(enemy),
                        BattleBonuses = bonuses,
                        BattleEndLog = log,
                        OnSuccess = answer =>
                            onSuccess(
                                new(answer)
                                {
                                    NextEpisode = answer.NextEpisode,
                                    NextUserEpisode = answer.NextUserMainEpisode,
                                }
                            ),
                        OnComplete = Ended,
                    }
                );
                break;
        }
    }
}
