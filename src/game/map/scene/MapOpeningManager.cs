using System.Collections;
using Brevant;
using Brevant.Net;
using Brevant.Sequence;
using Map.Command;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

/// <summary>The first battle of all: a small map with one enemy and a painted town behind it, and nobody walks.</summary>
public class MapOpeningManager : Component
{
    public enum Event
    {
        End = 0,
    }

    /// <summary>How much of the way to the freed enemy the view turns in a second.</summary>
    const float TurnShare = 4;

    /// <summary>Seconds for which the freed gift is shown and says its word.</summary>
    const float ResultWaitTime = 2.6f,
        BgmFadeSeconds = 0.3f,
        WordsSeconds = 2.4f;
    const string WordsPath = "Map/Shooting/Prefabs/UIEffect_Opening";

    static readonly string[] VoiceNames =
    [
        "TipsOpBattleStart_00_00",
        "TipsOpBattleStart_00_01",
        "TipsOpBattleAim_00_00",
        "GeneralGoGo_07_00",
        "GeneralGoGo_07_01",
    ];

    readonly List<MapCommand> m_CommandList = [];
    IDispatcher m_Dispatcher;
    MapCameraManager m_CameraManager;
    MapShootingManager m_ShootingManager;
    MapUIManager m_UIManager;
    MapEnemyManager m_EnemyManager;

    [NonSerialized]
    SceneObject m_Bg;

    [NonSerialized]
    MapEnemy m_Enemy;
    bool m_IsInit,
        m_IsLoad;

    /// <summary>Ends when the enemy is there.</summary>
    public IEnumerator Init(
        MapResource resource,
        IDispatcher dispatcher,
        SceneObject background,
        Enemy enemy,
        GiftItem giftItem
    )
    {
        m_Dispatcher = dispatcher;
        m_Dispatcher.Bind(this);
        m_Bg = background;
        m_Bg.ActiveSelf = false;
        m_CameraManager = MakeFrom<MapCameraManager>("Camera", "Prefabs/MapCamera");
        m_CameraManager.PreInit(dispatcher, null, default, null);
        m_CameraManager.Init(Transform);
        // Between the battle and the scenes around it all is dark.
        m_Dispatcher.Dispatch(MapCameraManager.ReceiveEvent.UpdateClearCameraColor, true);
        m_UIManager = Make<MapUIManager>("UI");
        m_UIManager.Init(dispatcher);
        MakeFrom<MapLightManager>("Light", "Prefabs/MapLight").Init(dispatcher);
        var materials = Object.Add<MapMaterialManager>();
        materials.Init();
        m_ShootingManager = Make<MapShootingManager>("Shooting");
        m_ShootingManager.Init(
            new MapShootingManagerParam
            {
                Dispatcher = dispatcher,
                Stacker = m_UIManager,
                UICreator = m_UIManager,
                Resources = resource.Shooting,
                MainCamera = m_CameraManager.MainCamera,
            }
        );
        m_ShootingManager.SetOpeningMode(true);
        m_EnemyManager = Make<MapEnemyManager>("EnemyManager");
        m_EnemyManager.Initialize(
            new MapEnemyManagerParam
            {
                Dispatcher = dispatcher,
                Enemies = resource.Entity.EnemyResource,
                Effects = resource.Effect,
                MainCamera = m_CameraManager.MainCamera,
                UIRoot = m_UIManager.UIRoot,
                Materials = materials,
                Stacker = m_UIManager,
                UICreator = m_UIManager,
            }
        );
        m_Enemy = m_EnemyManager.CreateOpeningEnemy(enemy, giftItem);
        m_ShootingManager.SetTargetEnemy(m_Enemy);
        yield return SoundManager.I.LoadVoices(VoiceNames).WaitForCompletion();
        yield return WaitFor.Until(() => m_IsLoad);
        m_IsInit = true;
    }

    T Make<T>(string name)
        where T : Component => new SceneObject(name, Object).Add<T>();

    T MakeFrom<T>(string name, string template)
        where T : Component
    {
        var made = BuiltIn.Load<T>(template)!.Copy(Object);
        made.Object.Name = name;
        return made;
    }

    [EventHandler(MapEnemy.Event.LoadEnd)]
    void LoadEnd() => m_IsLoad = true;

    /// <summary>The enemy comes out and its name shows, and then the battle begins: the robot's arm is ready, and no clock runs.</summary>
    public void StartShooting()
    {
        SoundManager.I.PlayBgm(SoundId.BGM.MapShootingBoss, fadeTime: BgmFadeSeconds);
        m_Bg.ActiveSelf = true;
        m_CameraManager.CameraEnable(true);
        m_Enemy.PlayOpening(false);
        SequenceManager.I.Preload(SequencePreloadList.Load().AfterShootingSceneName);
        Run(Begin());
    }

    IEnumerator Begin()
    {
        var words = ResourceManager.I.Load<SceneObject>(WordsPath).AddOwner(this).ToFuture();
        yield return words.WaitForCompletion();
        if (words.Succeeded)
        {
            var opening = UIMapEffectOpening.Attach(words.Value.Copy(m_UIManager.UIRoot), () => { });
            opening.Introduce(m_Enemy);
            opening.Animator.SetTrigger("playLatter");
            yield return WaitFor.Seconds(WordsSeconds);
            opening.Object.Destroy();
        }
        m_Dispatcher.Dispatch(
            MapStateShootingOpeningBase.Event.ArmTransform,
            new MapStateShootingOpeningBase.ArmTransform(() => { })
        );
        m_ShootingManager.ForceArmTransformEnd();
        m_Dispatcher.Dispatch(MapStateShootingBase.Event.Start);
    }

    [EventHandler(MapShootingManager.Event.ShootingResult)]
    void ShootingResult() => Run(EndShooting());

    IEnumerator EndShooting()
    {
        var eye = m_CameraManager.MainCamera.Transform;
        for (var passed = 0f; passed < ResultWaitTime; passed += Clock.Delta)
        {
            // The camera turns to the freed enemy, wherever the last shot was aimed, so that the player sees what it says and becomes.
            eye.Rotation = Quaternion.Slerp(
                eye.Rotation,
                Rotations.Look((m_Enemy.GetShootingLockPos() - eye.Position) with { Y = 0 }, Vector3.UnitY),
                Math.Min(1, TurnShare * Clock.Delta)
            );
            yield return null;
        }
        m_Dispatcher.Dispatch(Event.End);
    }

    /// <summary>Takes the battle's town away; what follows has places of its own. Before the battle there is nothing to close.</summary>
    public void Close()
    {
        if (!m_Bg.ActiveSelf)
            return;
        m_CameraManager.CameraEnable(false);
        m_ShootingManager.EndOpeningShooting();
        m_Bg.ActiveSelf = false;
    }

    protected override void OnFrame()
    {
        if (m_IsInit)
            m_CameraManager.OnUpdate(m_CommandList);
    }

    protected override void OnLateFrame()
    {
        if (!m_IsInit)
            return;
        foreach (var command in m_CommandList)
            command.Execute();
        m_CommandList.Clear();
        m_ShootingManager.OnUpdate();
    }
}
