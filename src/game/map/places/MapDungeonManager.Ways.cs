/*
 * Takes the robot into a dungeon and out again, in coroutines that run behind a title screen.
 * OnTouch dispatches EnterDungeon with a callback that runs Enter, which loads the inside, fills
 * it and uncovers the screen. Escape works likewise: EscapePlayer carries the callback for Leave,
 * which asks the server and hands over to Return. m_IsOnWay is set at the start of either way and
 * cleared in Uncover, so the two can't overlap.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

// Into a dungeon, and out of it again.
public partial class MapDungeonManager
{
    /// <summary>
    /// The placeholder takes the number of the DungeonType: a type with value 2 loads
    /// Map/Dungeon/Inside/2/Dungeon.
    /// </summary>
    const string InsidePath = "Map/Dungeon/Inside/{0}/Dungeon";

    /// Seconds.
    const float MostWaitForEnemies = 5,
        MusicIn = 1.5f,
        MusicOut = 1.8f;

    /// <summary>
    /// Made by Cover and used again by Uncover, so Uncover needs a Cover before it.
    /// </summary>
    [NonSerialized]
    TransitionController? m_Transition;
    MapDungeon? m_CurrentDungeon;
    bool m_IsOnWay,
        m_IsEnemyHit;

    public void OnTouch(MapDungeon dungeon)
    {
        if (m_IsOnWay || InsideDungeon != null)
            return;
        if (!m_IsMapLoaded)
        {
            // The entrance stays marked as entered, so it reports no further touch until the robot
            // leaves its collider or ClearEntered runs.
            Dispatcher.Dispatch(Event.FirstLeavePlayer, dungeon);
            return;
        }
        m_IsOnWay = true;
        Dispatcher.Dispatch(Event.OnTouchDungeon);
        Dispatcher.Dispatch(Event.StartEnterWait);
        Dispatcher.Dispatch(Event.EndEnterWait, null);
        Dispatcher.Dispatch(MapMoveTalkEventManager.ReceiveEvent.Finish);
        // Enter starts only when a receiver calls the callback; m_IsOnWay is already set, so other
        // touches are ignored meanwhile.
        Dispatcher.Dispatch(Event.EnterDungeon, new EnterDungeonParam(dungeon, () => Run(Enter(dungeon))));
    }

    IEnumerator Enter(MapDungeon dungeon)
    {
        var area = dungeon.Data;
        yield return Cover(area.Name, area.PrefectureName, area.EnName);
        Map.GoogleMapManager.StopNextMapLoad();
        SceneObject? template = null;
        var isLoaded = false;
        var load = ResourceManager.I.Load<SceneObject>(string.Format(InsidePath, (int)area.DungeonType)).ToFuture();
        load.Observe(
            (made, _) =>
            {
                template = made;
                isLoaded = true;
            }
        );
        yield return WaitFor.Until(() => isLoaded);
        // Without a template, Return(null) still loads the map and uncovers the screen, but there
        // is no inside to destroy and m_CurrentDungeon has not been set.
        if (template == null)
        {
            // The robot stands before the entrance.
            Dispatcher.Dispatch(Event.FirstLeavePlayer, dungeon);
            yield return Return(null);
            yield break;
        }
        m_CurrentDungeon = dungeon;
        var inside = template.Copy((SceneObject?)null).Add<MapDungeonInside>();
        inside.Initialize(area, this);
        Dispatcher.Dispatch(Event.PreGoDungeon, inside);
        yield return Fill(inside);
        // Set only after Fill, so Escape does nothing while the inside is still being filled.
        InsideDungeon = inside;
        Dispatcher.Dispatch(Event.GoDungeon, inside);
        SoundManager.I.PlayBgm(inside.SoundId, fadeTime: MusicIn);
        yield return Uncover(null);
        Dispatcher.Dispatch(
            Event.PlayDungeonSe,
            new MapDungeonInsideData.SituationInfo
            {
                SnapShot = inside.IsClosed ? MainMixer.Snapshot.ReverbDungeon : MainMixer.Snapshot.None,
            }
        );
    }

    IEnumerator Fill(MapDungeonInside inside)
    {
        // One count for the episode manager and one for the entity manager; both must report back
        // before the wait for enemies begins.
        var waiting = 2;
        Map.EpisodeManager.StartGoDungeon(inside.Data.Name, inside, _ => waiting--);
        Map.EntityManager.StartGoDungeon(inside, () => waiting--);
        yield return WaitFor.Until(() => waiting <= 0);
        // The time counts from the moment both have reported. Past 5 seconds the error is logged
        // and the way in goes on without waiting for the remaining enemies.
        for (float time = 0; !Map.EntityManager.EnemyManager.CreateEndDungeonEnemy; time += Clock.Delta)
        {
            if (time > MostWaitForEnemies)
            {
                AppLog.Map.Error("限界時間:_WaitCreateDungeonEnemy");
                break;
            }
            yield return null;
        }
    }

    IEnumerator Cover(string title, string over, string under)
    {
        Dispatcher.Dispatch(MapRoboAnimSEController.ReceiveEvent.SetIsTransition, true);
        m_Transition = MapTransition.CreateTransition(TitleCard.Cover, null, null, null);
        Run(TitleCard.Write(title, over, under));
        yield return m_Transition.RequestOut();
    }

    IEnumerator Uncover(MapDungeon? left)
    {
        yield return m_Transition!.RequestIn();
        // Cleared before CompleteFadeIn, so a receiver can already start the next way.
        m_IsOnWay = false;
        Dispatcher.Dispatch(Event.CompleteFadeIn, left);
        Dispatcher.Dispatch(MapRoboAnimSEController.ReceiveEvent.SetIsTransition, false);
    }

    /// <summary>
    /// Reached from the UI event and from the escape colliders of the inside. It is ignored during
    /// a way, outside a dungeon, and from an enemy hit until UnFocus.
    /// </summary>
    [EventHandler(UIMapMain.Event.DungeonEscape)]
    public void Escape()
    {
        if (m_IsOnWay || m_IsEnemyHit || InsideDungeon == null)
            return;
        m_IsOnWay = true;
        Dispatcher.Dispatch(Event.EscapePlayer, (Action)(() => Run(Leave(InsideDungeon))));
    }

    /// The robot comes out in any case, whatever the server says.
    IEnumerator Leave(MapDungeonInside inside)
    {
        var area = inside.Data;
        yield return Cover("地上へ", area.PrefectureName, area.Name);
        NamedAreaExitResponse? answer = null;
        var isAnswered = false;
        MapNetworkDungeonEscape.Request(
            new MapNetworkDungeonEscapeParam
            {
                DungeonId = area.NamedArea.Id,
                OnSuccess = response => answer = response,
                OnComplete = _ => isAnswered = true,
            }
        );
        // OnComplete ends the wait. If OnSuccess has not run, answer is still null, so the robot
        // gets out but UpdatePoi is not dispatched.
        yield return WaitFor.Until(() => isAnswered);
        Dispatcher.Dispatch(Event.PreEscapeDungeon, inside);
        SoundManager.I.StopBgm(MusicOut);
        yield return Return(inside);
        if (answer?.UpdatePoi == true)
            Dispatcher.Dispatch(Event.UpdatePoi, area.LatLng);
    }

    IEnumerator Return(MapDungeonInside? inside)
    {
        var isLoaded = false;
        Map.GoogleMapManager.StartMapLoad(() => isLoaded = true);
        yield return WaitFor.Until(() => isLoaded);
        if (inside != null)
        {
            // Cleared before EscapeDungeon, so receivers find the robot outside; the object is
            // destroyed only after they have been told.
            InsideDungeon = null;
            Dispatcher.Dispatch(Event.EscapeDungeon, inside);
            inside.Object.Destroy();
        }
        Dispatcher.Dispatch(MapRadioManager.ReceiveEvent.ResumeBGM);
        var left = m_CurrentDungeon;
        m_CurrentDungeon = null;
        // The robot was taken away without walking out of the entrance, so OnLeave can't be relied
        // on to reset it.
        foreach (var entrance in m_DungeonList.Values)
            entrance.ClearEntered();
        yield return Uncover(left);
        Dispatcher.Dispatch(Event.EscapeComplete);
    }

    /// A jump leaves it too.
    [EventHandler(MapJumpController.Event.MapJump)]
    void MapJump(MapJumpController.MapJumpParam param)
    {
        // Drops the inside at once, without asking the server or dispatching the escape events.
        InsideDungeon?.Object.Destroy();
        InsideDungeon = null;
        m_CurrentDungeon = null;
    }

    [EventHandler(MapEnemy.Event.EnemyHit)]
    void EnemyHit() => m_IsEnemyHit = true;

    [EventHandler(MapState.BaseEvent.UnFocus)]
    void OnUnFocus() => m_IsEnemyHit = false;
}
