/*
 * Leads through the opening by a saved step. OnCreateSceneImpl prepares the battle unless it has
 * been won, and OnCompleteCreateSceneImpl enters at the story before it, the battle, or the story
 * after it. From there one event leads to the next through m_EventDispatcher: the first story
 * starts the shooting, its result saves the progress, and the manager's End plays the second
 * story. End then changes to MapScene, or asks for the name until the player is authenticated.
 */
using System.Collections;
using Brevant;
using Brevant.EventOperations;
using Brevant.Live;
using Brevant.Net;
using Brevant.Sequence;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.VisualScripting;
using Rendering;
using OpeningTutorialStep = Brevant.TutorialSaveData.OpeningTutorialStep;

/// <summary>A new user's beginning: the last song, the first battle, and フミ of the post office, who asks for the player's name. A player who leaves in between resumes at the step that he had reached.</summary>
public class MapOpeningScene : AppGameScene
{
    public enum Event
    {
        /// <summary>Sent by a story's script that leaves time to fetch what follows.</summary>
        Download = 0,
    }

    const string Before = "Tutorial/Scripts/OPStory_BeforeShooting",
        After = "Tutorial/Scripts/OPStory_AfterShooting",
        BackgroundPath = "Tutorial/Objects/Tutorial_Shooting_Bg";

    readonly EventDispatcher<EventHandlerAttribute> m_EventDispatcher = new();
    /// <summary>
    /// Owned by this scene, which disposes of it on leaving. It stays null when the battle was
    /// already won.
    /// </summary>
    MapResource? m_Resource;

    /// <summary>
    /// Null after creation for one of two reasons: the battle was already won, or the request
    /// brought no answer.
    /// </summary>
    [NonSerialized]
    MapOpeningManager? m_Mgr;

    [NonSerialized]
    EventManager? m_EventManager;
    /// <summary>
    /// Set just before the change to MapScene, so that GetFadeConfig drops the usual fade for that
    /// change alone.
    /// </summary>
    bool m_IsEnd;

    static TutorialSaveData Progress => SaveData.I.Tutorial;

    protected override string GetRequiredSceneName() => "MapOpening";

    protected override MainMixer.Snapshot GetSnapshot() => MainMixer.Snapshot.Map;

    protected override AudioSettingMode GetAudioMode() => AudioSettingMode.OutGame;

    public override FadeArgument GetFadeArgument() => FadeArgument.Black;

    /// <summary>The town opens with a gate of its own.</summary>
    public override FadeConfig GetFadeConfig() => m_IsEnd ? FadeConfig.NONE : base.GetFadeConfig();

    public override MultiTouchConfig GetMultiTouchInitConfig() => MultiTouchConfig.Enable;

    protected override IEnumerator OnCreateSceneImpl()
    {
        // Stays in force until OnCompleteDestroySceneImpl pops it; the two must remain a pair.
        Rendering.Settings.Push(BuiltIn.Load<OverrideSettings>("Settings/MapOverride")!, true);
        m_EventDispatcher.Bind(this);
        if (!Progress.IsClearedOpeningStep(OpeningTutorialStep.Shooting))
            yield return PrepareBattle();
    }

    /// <summary>
    /// The request runs while the resources load, and both must be finished before the manager is
    /// set up. Without an answer the method ends early and leaves m_Mgr null, which
    /// OnCompleteCreateSceneImpl takes as the sign to go back to the title.
    /// </summary>
    IEnumerator PrepareBattle()
    {
        // The cut-scene belongs to the first story, so a player who resumes at the battle doesn't
        // load it.
        if (!Progress.IsClearedOpeningStep(OpeningTutorialStep.BeforeShooting))
            SequenceManager.I.Preload(SequencePreloadList.Load().BefereShootingSceneName);
        GameTopResponse? answer = null;
        var api = new GameTopApi();
        api.OnSuccess += response => answer = response;
        var asking = Run(NetworkManager.I.RequestWait(api, isBlockUI: true));
        m_Resource = new MapResource(isOpening: true);
        yield return m_Resource.PreLoad();
        var background = ResourceManager.I.Load<SceneObject>(BackgroundPath).AddOwner(this).ToFuture();
        yield return background.WaitForCompletion();
        yield return m_Resource.Load();
        yield return asking;
        if (answer is null)
            yield break;
        var login = answer.LoginDataSet;
        // Comes before the manager is set up, because the battle reads its settings from
        // MasterDataManager, for example the camera's distance from an enemy.
        MasterDataManager.I.SetGameTopData(
            login.ClientConstantDataList,
            login.ClientMapSetting,
            login.UserSetting,
            answer.TutorialEquipments ?? [],
            answer.TutorialTextureType
        );
        m_Mgr = new SceneObject("MapManager").Add<MapOpeningManager>();
        yield return m_Mgr.Init(
            m_Resource,
            m_EventDispatcher,
            background.Value.Copy(),
            answer.TutorialEnemy,
            answer.TutorialGiftItem
        );
    }

    protected override void OnCompleteCreateSceneImpl()
    {
        // Asked first, because m_Mgr is null after a won battle too and the next case would send
        // that player back to the title.
        if (Progress.IsClearedOpeningStep(OpeningTutorialStep.Shooting))
            Play(manager => manager.Load(After, isOperationUICamera: true), End);
        else if (m_Mgr is null)
            // The server has refused the battle.
            NetworkManager.I.BackToTitle();
        else if (Progress.IsClearedOpeningStep(OpeningTutorialStep.BeforeShooting))
            m_Mgr.StartShooting();
        else
            Play(
                manager => manager.Load(Before, isOperationUICamera: true),
                () =>
                {
                    // Saved before the shooting starts, so a player who leaves during the battle
                    // resumes there and doesn't see the story again.
                    Pass(OpeningTutorialStep.Shooting, UserStepToRegisterType.CutSceneBeforeShooting);
                    m_Mgr.StartShooting();
                }
            );
    }

    /// <summary>
    /// `next` is the step at which the player resumes, while `report` names the one just finished:
    /// after the first story they are Shooting and CutSceneBeforeShooting.
    /// </summary>
    static void Pass(OpeningTutorialStep next, UserStepToRegisterType report)
    {
        Progress.SetOpeningStep(next);
        SaveData.I.Save();
        UserStepToRegister.Request(report);
    }

    /// <summary>Who leaves while the freed gift is still shown has won all the same.</summary>
    [EventHandler(MapShootingManager.Event.ShootingResult)]
    void OnResult() => Pass(OpeningTutorialStep.AfterShooting, UserStepToRegisterType.Shooting);

    /// <summary>
    /// The progress was saved with the result already; this waits until the manager has finished
    /// showing the battle's end.
    /// </summary>
    [EventHandler(MapOpeningManager.Event.End)]
    void AfterShooting() => Play(manager => manager.Load(After, isOperationUICamera: true), End);

    /// <summary>The town of the battle stays loaded until the cut-scene covers it.</summary>
    [EventHandler(SequenceStart.Event.Start)]
    void OnSequenceStart() => m_Mgr?.Close();

    /// <summary>A story that can't be shown ends without having been loaded.</summary>
    [EventHandler(SequenceStart.Event.LoadScene)]
    [EventHandler(SequenceStart.Event.End)]
    void OnSequenceLoaded() => UIManager.I.Transform.Object.GetInChildren<UIOpeningLive>()?.Resume();

    /// <summary>
    /// Runs one story with an EventManager of its own, then calls `onEnd`. A story that fails to
    /// load also ends in Finish, so the opening goes on without it. The manager is destroyed before
    /// `onEnd`, which may start the next story and replace m_EventManager.
    /// </summary>
    void Play(Func<EventManager, IFuture<EventContext>> load, Action onEnd)
    {
        var manager = m_EventManager = EventManager.CreateInstance(m_EventDispatcher);
        void Finish()
        {
            manager.Object.Destroy();
            onEnd();
        }
        load(manager).ObserveSuccess(story => manager.Run(story).ObserveComplete(Finish)).ObserveFail(_ => Finish());
    }

    /// <summary>
    /// The download is pushed on top of this scene, so the story's state is kept and it can
    /// continue when the download scene completes.
    /// </summary>
    [SceneEventHandler(Event.Download)]
    public bool Download()
    {
        Push<MapOpeningDownloadScene>();
        return true;
    }

    /// <summary>
    /// The topmost thing gets the key first: a screen of the cut-scene, then the running story,
    /// then the base. Exists is needed because m_EventManager still refers to the last manager
    /// after Finish has destroyed it.
    /// </summary>
    protected override bool Escape()
    {
        if (SequenceManager.I.UIStacker.Peek() is { } screen)
            screen.OnEscape(() => { });
        else if (m_EventManager.Exists() && m_EventManager.CheckEscapeKey())
            m_EventManager.OnEscape();
        else
            return base.Escape();
        return true;
    }

    /// <summary>
    /// Passes itself as the end of the name entry, so a player who is still not authenticated
    /// afterwards is asked again.
    /// </summary>
    void End()
    {
        if (NetworkManager.I.IsAuthenticated)
        {
            m_IsEnd = true;
            Change<MapScene>(new MapSceneParam { EpisodeNum = 1 });
        }
        else
            // A player who has skipped the cut-scene still has to enter his name.
            Play(manager => manager.Load(EventScript.Create([new EntryName()]), isOperationUICamera: true), End);
    }

    protected override IEnumerator OnDestroySceneImpl()
    {
        // Handlers go first, so that no late event reaches this scene while its resources are
        // being released.
        m_EventDispatcher.Clear();
        m_Resource?.Dispose();
        m_Resource = null;
        yield break;
    }

    protected override void OnCompleteDestroySceneImpl() => Rendering.Settings.Pop();
}
