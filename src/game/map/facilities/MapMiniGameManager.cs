/*
 * Creates the manager of the chosen mini-game, loads it, and forwards phase changes to the map and
 * the game. `GameSelect` starts it all: the game is set up, its loading begins, and the map is
 * asked to push the mini-game sub-state. After that each phase request goes through `Go`, until
 * `Event.Finish` destroys the game and makes room for the next selection.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Runs the games inside facilities from title to end, and keeps the map's state in the same phase.</summary>
public class MapMiniGameManager : Component
{
    public enum Event
    {
        Finish = 0,
        OnFinishMiniGame = 1,
    }

    /// <summary>
    /// These numbers run one ahead of `StateEvent`, so `InGame` is 3 here and 2 there. Map them by
    /// name, as the handlers do, never by a cast.
    /// </summary>
    public enum ReceiveEvent
    {
        /// <summary>With a `MiniGameParam`.</summary>
        GameSelect = 0,
        Start = 1,
        Prepare = 2,
        InGame = 3,
        Result = 4,
        End = 5,
    }

    public enum StateEvent
    {
        Start = 0,
        Prepare = 1,
        InGame = 2,
        Result = 3,
        End = 4,
    }

    public enum MiniGameType
    {
        Casino = 1,
        Race = 2,
    }

    public class MiniGameParam
    {
        public City? City;
        public MiniGameType MiniGameType;
    }

    [NonSerialized]
    MapManager m_Map;
    SceneObject? m_MiniGameManager;
    IMapMiniGameListener? m_IMiniGameListener;

    IDispatcher Dispatcher => m_Map.Dispatcher;

    public void Init(MapManager map)
    {
        m_Map = map;
        Dispatcher.Bind(this);
    }

    [EventHandler(ReceiveEvent.GameSelect)]
    void OnSelectMiniGame(MiniGameParam param)
    {
        // One game at a time: a selection is ignored until `OnFinish` has cleared this field.
        if (m_MiniGameManager is not null)
            return;
        m_MiniGameManager = new SceneObject(param.MiniGameType + "Manager", Object);
        m_IMiniGameListener =
            param.MiniGameType == MiniGameType.Casino
                ? m_MiniGameManager.Add<MapMiniGameCasinoManager>()
                : m_MiniGameManager.Add<MapMiniGameRaceManager>();
        // `Setup` must come before `Open`, which already calls into the game.
        m_IMiniGameListener.Setup(Dispatcher, m_Map.UIManager, param.City);
        Run(Open(m_IMiniGameListener));
        Dispatcher.Dispatch(
            MapStateMain.ReceiveEvent.PushSubState,
            new MapStateMain.GoSubTransitionParam { SubTransition = MapStateMain.SubTransition.MiniGame, Param = param }
        );
    }

    static IEnumerator Open(IMapMiniGameListener game)
    {
        foreach (var sound in game.GetSE())
            SoundManager.I.LoadSe(sound);
        // The UI opens only once preloading is done.
        yield return game.PreLoad();
        game.OpenUI();
    }

    [EventHandler(ReceiveEvent.Start)]
    void GoToTitle() => Go(StateEvent.Start);

    [EventHandler(ReceiveEvent.Prepare)]
    void OnPrepare() => Go(StateEvent.Prepare);

    [EventHandler(ReceiveEvent.InGame)]
    void OnStartInGame() => Go(StateEvent.InGame);

    [EventHandler(ReceiveEvent.Result)]
    void OnGameOver() => Go(StateEvent.Result);

    [EventHandler(ReceiveEvent.End)]
    void GoToEndState() => Go(StateEvent.End);

    /// <summary>Tells the map of the new phase, then the game. Their enums have the same numbers.</summary>
    void Go(StateEvent phase)
    {
        Dispatcher.Dispatch(phase);
        // The cast relies on equal numbers, so a phase added to one enum needs the same number in
        // the other. Without a game only the map hears of the phase.
        m_IMiniGameListener?.SetState((MapStateMainMiniGame.SubState)phase);
    }

    [EventHandler(Event.Finish)]
    void OnFinish()
    {
        // The game cleans up while its object still exists.
        m_IMiniGameListener?.OnFinish();
        m_MiniGameManager?.Destroy();
        m_MiniGameManager = null;
        m_IMiniGameListener = null;
    }
}
