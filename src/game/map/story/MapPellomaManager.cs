/*
 * Keeps the performers on the map in step with the story: at most one `MapPelloma` for an episode
 * and a list of side stories, both given the same root object. `Init` creates that root and binds
 * the handlers, so it has to run before the events are dispatched. From then on events load, move,
 * hide and remove them. A hit on the story's enemy is passed to `MapPelloma`, and the later
 * unfocus decides whether it stays or goes.
 */
using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;

/// <summary>Performers whom the robot meets: they wait at the end of the story's way.</summary>
public class MapPellomaManager : Component
{
    public enum Event
    {
        /// <summary>With a `MovePosParam` of the player manager.</summary>
        StoryMove = 0,
        LoadEndModel = 1,
    }

    MapManager m_Map;
    IDispatcher? m_Dispatcher;
    SceneObject m_CharaRoot;
    MapPelloma? m_Pelloma;
    readonly List<MapSideStory> m_SideStories = [];
    /// <summary>
    /// Held only from a hit until the enemy is ready, else null. Destroying this component
    /// meanwhile releases it, or touches would stay blocked.
    /// </summary>
    IDisposable? m_LockHandle;

    public LatLng? NextToMeet => m_Pelloma.Exists() ? m_Pelloma.NextToMeet : null;

    public void Init(MapManager map)
    {
        m_Map = map;
        m_CharaRoot = new SceneObject("Chara", Object);
        m_Dispatcher = map.Dispatcher;
        m_Dispatcher.Bind(this);
    }

    protected override void OnDestroyed() => m_LockHandle?.Dispose();

    [EventHandler(MapEpisodeManager.Event.Load)]
    void LoadModel(MapEpisodeManager.MapEpisodeParam param)
    {
        // A repeated load only moves those who stand there: rotation, episode and models stay as
        // first created, so another episode needs an unload first.
        if (m_Pelloma.Exists())
            m_Pelloma.MoveTo(param.Position);
        else
            m_Pelloma = MapPelloma.Create(m_CharaRoot, param, m_Map);
        m_Dispatcher!.Dispatch(Event.LoadEndModel);
        // Runs in both cases and doesn't wait for the models, whose loading `Create` only starts.
        param.OnComplete?.Invoke();
    }

    [EventHandler(MapEpisodeManager.Event.Unload)]
    void UnloadModel()
    {
        if (m_Pelloma.Exists())
            m_Pelloma.Object.Destroy();
        // `ChangeModel` tests only for null, so a destroyed object mustn't stay in the field.
        m_Pelloma = null;
        m_Map.EntityManager.EnemyManager.RemoveEpisodeEnemy();
    }

    [EventHandler(MapEpisodeManager.Event.SideLoad)]
    void LoadSideStory(MapSideEpisodeParam param) => m_SideStories.Add(MapSideStory.Create(m_CharaRoot, param, m_Map));

    public void MoveSideStory(UserSideEpisode place) =>
        m_SideStories.Find(story => story.SideEpisodeId == place.SideEpisodeId)?.MoveTo(place.Destination);

    /// <summary>The performer has told her story, and goes.</summary>
    [EventHandler(MapStateStoryArrival.Event.SideStoryClear)]
    void UnloadSideStory(int sideEpisodeId)
    {
        foreach (var told in m_SideStories.FindAll(story => story.SideEpisodeId == sideEpisodeId))
            told.Object.Destroy();
        // `MoveFloatOrigin` and `ShowSideStories` go through this list without testing for
        // destroyed objects, so the told story has to leave it too.
        m_SideStories.RemoveAll(story => story.SideEpisodeId == sideEpisodeId);
    }

    /// <summary>Whoever waits in a street isn't seen in the dungeon below it.</summary>
    [EventHandler(MapDungeonManager.Event.PreGoDungeon)]
    void HideSideStories() => ShowSideStories(false);

    [EventHandler(MapDungeonManager.Event.EscapeDungeon)]
    [EventHandler(MapJumpController.Event.MapJump)]
    void ShowSideStories() => ShowSideStories(true);

    /// <summary>
    /// Switches the stories one by one and not the root, so the episode's own performers aren't
    /// hidden with them.
    /// </summary>
    void ShowSideStories(bool isShown)
    {
        foreach (var story in m_SideStories)
            story.Object.ActiveSelf = isShown;
    }

    [EventHandler(GoogleMapManager.Event.MoveFloatOrigin)]
    [EventHandler(GoogleMapManager.Event.MapJump)]
    void MoveFloatOrigin()
    {
        if (m_Pelloma.Exists())
            m_Pelloma.MoveFloatOrigin();
        foreach (var story in m_SideStories)
            story.MoveFloatOrigin();
    }

    /// <summary>Blocks touches until whoever stands there is ready. Where nobody stands the player needn't wait.</summary>
    [EventHandler(MapEnemy.Event.StoryBossEnemyHit)]
    void OnBossHit(MapEnemy.BossHitInfo hit)
    {
        if (!m_Pelloma.Exists())
            return;
        // Locked before the call, since without an episode enemy the callback runs at once. A
        // second hit meanwhile keeps the first handle instead of losing it.
        m_LockHandle ??= InputManager.I.UIBlocker.HandledLock();
        m_Pelloma.OnHitAction(hit.PlayerPos, () =>
        {
            m_LockHandle?.Dispose();
            m_LockHandle = null;
        });
    }

    [EventHandler(FixedDispatch.DispatchEvent.DestinationModelChange)]
    void ChangeModel(bool isAfter) => m_Pelloma?.ChangeModel(isAfter);

    [EventHandler(MapEnemy.Event.Focus)]
    [EventHandler(MapPlayerManager.Event.ShowCustomMenu)]
    [EventHandler(MapPlayerManager.Event.ShowLegCustomUI)]
    [EventHandler(MapFacilityManager.Event.Start)]
    void Hide() => m_CharaRoot.ActiveSelf = false;

    [EventHandler(MapStateMain.Event.CloseCustomUI)]
    [EventHandler(MapFacilityManager.Event.Finish)]
    void Show() => m_CharaRoot.ActiveSelf = true;

    [EventHandler(MapState.BaseEvent.OnChanged)]
    void OnStateChanged(string state)
    {
        // In the picture of the reward the robot is alone.
        if (state is nameof(MapStateDestination) or nameof(MapStateStoryClear))
            Hide();
        else if (state == nameof(MapStateMain))
            Show();
    }

    /// <summary>A battle that was lost leaves them where they are.</summary>
    [EventHandler(MapState.BaseEvent.UnFocus)]
    void OnUnFocus(MapEnemy? enemy)
    {
        if (enemy is { IsEpisodeEnemy: true } && m_Pelloma.Exists())
        {
            // Without a current episode the performers go even if the enemy still lives.
            var isPartOver = m_Map.EpisodeManager.MainEpisode is null;
            if (enemy.IsDeath || isPartOver)
                UnloadModel();
            else
            {
                m_Dispatcher!.Dispatch(
                    Event.StoryMove,
                    new MapPlayerManager.MovePosParam(m_Pelloma.Transform.LocalPosition)
                );
                enemy.StoryShootingCancel();
            }
        }
        // Runs for ordinary enemies and for null too, since `Hide` answers a focus without asking
        // which enemy it was.
        Show();
    }
}
