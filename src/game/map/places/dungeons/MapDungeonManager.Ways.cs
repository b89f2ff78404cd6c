/*
 * Moves the robot between the town and a dungeon's inside in coroutines that cover the screen,
 * swap the scenes and uncover it. `OnTouch` leads through `EnterWhenQuiet` to `Enter`, and
 * `Escape` leads to `Leave`; between them a receiver of the dispatched event has to call an action
 * before the way goes on. `Return` is the common end of leaving and of a failed entry. `m_IsOnWay`
 * keeps a second way from starting until `Uncover` clears it. Leaving for the story or by a jump
 * goes past the fade.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

// Entering and leaving dungeons.
public partial class MapDungeonManager
{
    const string InsideFolder = "Map/Dungeon/Inside/{0}/",
        TransitionName = "ui_dungeonTransition_{0}";

    /// <summary>Seconds.</summary>
    const float MostWaitForEnemies = 5,
        MusicIn = 1.5f,
        MusicOut = 1.8f;

    [NonSerialized]
    TransitionController? m_Transition;

    /// <summary>The entrance through which the robot went, until the town is seen again.</summary>
    MapDungeon? m_CurrentDungeon;
    /// <summary>
    /// `m_IsOnWay` is set by `OnTouch` and `Escape`, which both do nothing while it is true.
    /// `m_ImmediateDungeonRemove` is set when the tutorial's quest result closes inside a dungeon,
    /// and lasts for one `Leave`.
    /// </summary>
    bool m_IsOnWay,
        m_ImmediateDungeonRemove;

    /// <summary>Called when the robot walks into the entrance.</summary>
    public void OnTouch(MapDungeon dungeon)
    {
        if (m_IsOnWay)
            return;
        m_IsOnWay = true;
        Run(EnterWhenQuiet(dungeon));
    }

    IEnumerator EnterWhenQuiet(MapDungeon dungeon)
    {
        yield return Map.EntryWait.Wait();
        var isLocked =
            dungeon.Data.IsLimited
            && !Map.EpisodeManager.CheckUnlockEpisode(
                MasterDataManager.I.GetTmpDataFromKey("TimeLimitedDungeonStartEpisodeNum")
            );
        if (isLocked)
        {
            // The flag stays set while the dialog is open, so touching the entrance doesn't open
            // it again. Closing it frees the way first and then dispatches `FirstLeavePlayer`.
            UIManager.I.OpenOkDialog("", MessageId.MapData.LockedLimitedDungeonNearDialogMessage, () =>
            {
                m_IsOnWay = false;
                Dispatcher.Dispatch(Event.FirstLeavePlayer, dungeon);
            });
            yield break;
        }
        Dispatcher.Dispatch(Event.EnterDungeon, new EnterDungeonParam(dungeon, () => Run(Enter(dungeon))));
    }

    IEnumerator Enter(MapDungeon dungeon)
    {
        var area = dungeon.Data;
        m_Transition = TitleCard.CreateTransition(
            this,
            string.Format(TransitionName, $"{area.DungeonType:D}"),
            string.Format(TransitionName, $"title_{area.DungeonType:D}"),
            card => UIMapDungeonTransition.Attach(card, area)
        );
        yield return m_Transition.RequestOut();
        Map.GoogleMapManager.StopNextMapLoad();
        var (insidePath, dataPath) = PathsOf(area);
        yield return ResourceManager.I.PreDownloader.PreDownload([insidePath, dataPath]).WaitForCompletion();
        SceneObject? template = null;
        MapDungeonInsideData? data = null;
        // Counts the loads still running. Each callback lowers it, with or without an asset, so a
        // failed load ends the wait and leaves its variable null for the check below.
        var loading = 2;
        Load<SceneObject>(insidePath, made => template = made);
        Load<MapDungeonInsideData>(dataPath, made => data = made);
        yield return WaitFor.Until(() => loading == 0);
        if (template is null || data is null)
        {
            // The dungeon couldn't be entered, so the robot is put in front of its entrance again.
            Dispatcher.Dispatch(Event.FirstLeavePlayer, dungeon);
            yield return Return(null);
            yield break;
        }
        m_CurrentDungeon = dungeon;
        var inside = MapDungeonInside.Create(template, area);
        inside.Initialize(area, data, this);
        yield return inside.LoadAsset();
        Dispatcher.Dispatch(Event.PreGoDungeon, inside);
        var isLetIn = true;
        yield return Fill(inside, () => isLetIn = false);
        if (!isLetIn)
        {
            Dispatcher.Dispatch(Event.PreEscapeDungeon, inside);
            yield return Return(inside);
            yield break;
        }
        InsideDungeon = inside;
        Dispatcher.Dispatch(Event.GoDungeon, inside);
        SoundManager.I.PlayBgm(inside.SoundId, fadeTime: MusicIn);
        yield return Uncover(null);
        Dispatcher.Dispatch(Event.PlayDungeonSe, inside.Situation);

        void Load<T>(string path, Action<T> onLoaded)
            where T : class =>
            ResourceManager
                .I.Load<T>(path)
                .ToFuture()
                .Observe(
                    (made, _) =>
                    {
                        if (made is not null)
                            onLoaded(made);
                        loading--;
                    }
                );
    }

    /// <summary>The inside of a dungeon and its data. Some look different at an event, in some weather or at some hour.</summary>
    (string Inside, string Data) PathsOf(NamedAreaCommon area)
    {
        // Type 3 with event 2 and weather 1 looks for `DG03_02_01` plus the first letter of the
        // situation's name in `Map/Dungeon/Inside/3/`. If that isn't listed, `Dungeon` in the same
        // folder is used. The data is `InsideData` in both cases. Without ground data the
        // situation with the value 0 counts.
        var folder = string.Format(InsideFolder, (int)area.DungeonType);
        var hour = (Map.GoogleMapManager.GroundData?.Situation ?? default).ToString()[0];
        var own = $"{folder}DG{(int)area.DungeonType:00}_{area.EventId:00}_{area.WeatherId:00}{hour}";
        return (ResourceManager.I.IsListed(own) ? own : folder + "Dungeon", folder + "InsideData");
    }

    /// <summary>
    /// Waits until the episode and the entities have both answered, then frame by frame for the
    /// enemies. `onRefused` runs before the count falls, so `Enter` knows of a refusal once the
    /// wait is over.
    /// </summary>
    IEnumerator Fill(MapDungeonInside inside, Action onRefused)
    {
        var waiting = 2;
        Map.EpisodeManager.StartGoDungeon(inside.Data.Name, inside, _ => waiting--);
        Map.EntityManager.StartGoDungeon(inside, isLetIn =>
        {
            if (!isLetIn)
                onRefused();
            waiting--;
        });
        yield return WaitFor.Until(() => waiting <= 0);
        for (float time = 0; !Map.EntityManager.EnemyManager.CreateEndDungeonEnemy; time += Clock.Delta)
        {
            // Late enemies don't keep the screen covered forever: after more than 5 seconds the
            // error is logged and the entry goes on without waiting for them.
            if (time > MostWaitForEnemies)
            {
                AppLog.Map.Error("限界時間:_WaitCreateDungeonEnemy");
                break;
            }
            yield return null;
        }
    }

    /// <summary>
    /// Needs the transition that `Enter` or `Leave` created. The flag is cleared before
    /// `CompleteFadeIn`, so a receiver can already start the next way. `left` is the entrance after
    /// a visit, and null on the way in.
    /// </summary>
    IEnumerator Uncover(MapDungeon? left)
    {
        yield return m_Transition!.RequestIn();
        m_IsOnWay = false;
        Dispatcher.Dispatch(Event.CompleteFadeIn, left);
    }

    [EventHandler(UIMapMain.Event.DungeonEscape)]
    public void Escape()
    {
        if (m_IsOnWay || Map.PlayerManager.Encounters.IsFighting || InsideDungeon is not { } inside)
            return;
        m_IsOnWay = true;
        m_IsRequestEscapeDungeon = false;
        inside.IgnoreEscape();
        Dispatcher.Dispatch(Event.EscapePlayer, (Action)(() => Run(Leave(inside))));
    }

    /// <summary>Brings the robot out, also when the server refuses or doesn't answer.</summary>
    IEnumerator Leave(MapDungeonInside inside)
    {
        var area = inside.Data;
        m_Transition = MapTransition.CreateTransition(null, null);
        yield return m_Transition.RequestOut();
        // At most one of the two is filled, depending on the kind of dungeon. Both stay null if
        // `OnSuccess` doesn't run, and then the robot still comes out, but the entrance is neither
        // removed nor renewed here.
        NamedAreaExitResponse? answer = null;
        NamedAreaCommon? limited = null;
        var isAnswered = false;
        if (area.IsLimited)
            MapNetworkDungeonEscape.Request(
                new MapNetworkLimitedDungeonEscapeParam
                {
                    LiveID = area.TimeLimitedNamedArea.LiveId,
                    TimeLimitedNamedAreaLocationId = area.TimeLimitedNamedArea.TimeLimitedNamedAreaLocationId,
                    OnSuccess = response => limited = response.TimeLimitedNamedArea,
                    OnComplete = _ => isAnswered = true,
                }
            );
        else
            MapNetworkDungeonEscape.Request(
                new MapNetworkDungeonEscapeParam
                {
                    DungeonId = area.NamedArea.Id,
                    OnSuccess = response => answer = response,
                    OnComplete = _ => isAnswered = true,
                }
            );
        yield return WaitFor.Until(() => isAnswered);
        Dispatcher.Dispatch(Event.PreEscapeDungeon, inside);
        SoundManager.I.StopBgm(MusicOut);
        // After the first quest the player has seen enough of its entrance.
        if (answer?.NeedDisplayEnded == true && m_ImmediateDungeonRemove)
            Destroy(area.NamedAreaCommonId);
        m_ImmediateDungeonRemove = false;
        yield return Return(inside);
        // Comes after the screen is uncovered, so the removal can be seen. If the entrance went at
        // once above, `Destroy` no longer finds it and does nothing.
        if (answer?.NeedDisplayEnded == true)
            Destroy(area.NamedAreaCommonId, isImmediate: false);
        if (limited is not null)
            OnLeftLimited(area, limited);
        if (answer?.UpdatePoi == true)
            Dispatcher.Dispatch(Event.UpdatePoi, area.LatLng);
    }

    /// <summary>
    /// `m_CurrentDungeon` is cleared only after the fade, as `OnResponse` must keep the entrance
    /// during the map load and `Uncover` passes it on. With null for `inside`, only the map is
    /// loaded and the screen uncovered.
    /// </summary>
    IEnumerator Return(MapDungeonInside? inside)
    {
        yield return ShowTown(inside);
        yield return Uncover(m_CurrentDungeon);
        m_CurrentDungeon = null;
        Dispatcher.Dispatch(Event.EscapeComplete);
    }

    IEnumerator ShowTown(MapDungeonInside? inside)
    {
        // The robot stands in the town already, and mustn't touch the walls.
        inside?.Object.ActiveSelf = false;
        var isLoaded = false;
        Map.GoogleMapManager.StartMapLoad(() => isLoaded = true);
        yield return WaitFor.Until(() => isLoaded);
        if (inside is not null)
        {
            // `InsideDungeon` is null before the event, so receivers see the robot as outside, and
            // the object is destroyed after it, so they can still use `inside`.
            InsideDungeon = null;
            Dispatcher.Dispatch(Event.EscapeDungeon, inside);
            inside.Object.Destroy();
        }
    }

    /// <summary>Leaves the dungeon because the story goes on in the town. The screen is covered by the story already.</summary>
    [EventHandler(MapStateStorySelect.Event.EscapeDungeon)]
    void LeaveForStory(Action onComplete)
    {
        if (InsideDungeon is { } inside)
            Run(Leave());
        else
            onComplete();

        // Asks the server nothing and makes no transition. `onComplete` comes last, once the town
        // is loaded and the inside is gone.
        IEnumerator Leave()
        {
            inside.IgnoreEscape();
            m_IsRequestEscapeDungeon = false;
            Dispatcher.Dispatch(Event.PreEscapeDungeon, inside);
            yield return ShowTown(inside);
            m_CurrentDungeon = null;
            Dispatcher.Dispatch(Event.EscapeComplete);
            Dispatcher.Dispatch(Event.UpdatePoi, inside.Data.LatLng);
            onComplete();
        }
    }

    /// <summary>A jump leaves the dungeon too.</summary>
    [EventHandler(MapJumpController.Event.MapJump)]
    void MapJump()
    {
        // Drops the inside at once, without the escape events, the request to the server or a map
        // load from here.
        if (InsideDungeon is null)
            return;
        InsideDungeon.Object.Destroy();
        InsideDungeon = null;
        m_CurrentDungeon = null;
        m_IsRequestEscapeDungeon = false;
        m_CreatedCountLimitedBoss = m_DefeatedCountLimitedBoss = 0;
        SoundManager.I.StopBgm(MusicOut);
    }
}
