using System.Collections;
using Quorix;

namespace Brevant;

/// <summary>The stack of the game's scenes. It begins with the boot scene.</summary>
public class AppGameSceneManager : GameSceneManager<BootScene>
{
    /// <summary>Seconds.</summary>
    const double LongestLeave = 2;

    /// <summary>True until the next run's boot scene is complete.</summary>
    bool m_Rebooting;

    public static AppGameSceneManager? Instance => I as AppGameSceneManager;

    /// <summary>While it is locked, each transition waits for the one before it.</summary>
    public SimpleLocker TransitionLocker { get; private set; } = new();

    protected override void Init()
    {
        AppLog.Init();
        AddComponent(new Reseter());
        AddComponent(new AppSharedEngineScene());
        AddComponent(new AppFadeController());
        AddComponent(new SceneTransitionController());
        AddComponent(new SceneMultiTouchController());
    }

    protected override bool LockTransition() => !m_Rebooting && TransitionLocker.IsLocked;

    /// <summary>Offers the event to the scenes, the top one first. Returns true when one handled it.</summary>
    public static bool Dispatch<T>(T eventName, object? param = null)
        where T : notnull => I.Exists() && I.Dispatch(eventName, param);

    /// <summary>Returns whether the top scene is of exactly this class.</summary>
    public bool IsCurrentScene<T>()
        where T : AppGameScene => GetCurrentSceneType() == typeof(T);

    public AppGameScene? GetCurrentScene() => PeekScene(0) as AppGameScene;

    public Type? GetCurrentSceneType() => GetCurrentScene()?.GetType();

    /// <summary>True when any scene of the stack must keep running while the program is suspended.</summary>
    internal bool GoesOnWhileAway => Scenes.Any(scene => scene is AppGameScene { GoesOnWhileAway: true });

    /// <summary>All scenes, the top one first.</summary>
    IEnumerable<GameScene> Scenes
    {
        get
        {
            for (var depth = 0; PeekScene(depth) is { } scene; depth++)
                yield return scene;
        }
    }

    /// <summary>Adds the player's scene to crash reports.</summary>
    public void SetCurrentSceneInfo() =>
        AppCrashlytics.SetCustomKey("GameScene", string.Join(":", Scenes.Select(scene => scene.GetType().FullName)));

    /// <summary>Handles the back key when no screen did.</summary>
    public void Escape() => Dispatch(AppGameScene.AbstractEvent.Escape);

    /// <summary>Ends all transitions. Returns false when a reboot is under way already.</summary>
    public bool OnReboot()
    {
        if (m_Rebooting)
            return false;
        m_Rebooting = true;
        StopTasks();
        TransitionLocker = new SimpleLocker();
        return true;
    }

    /// <summary>Lets all scenes report what the player did last, and gives up after `LongestLeave`.</summary>
    public IEnumerator TellRest()
    {
        var end = Clock.RealTime + LongestLeave;
        foreach (var scene in Scenes.OfType<AppGameScene>())
            for (var rest = scene.Run(scene.TellRest()); rest.IsRunning && Clock.RealTime < end; )
                yield return null;
    }

    public void OnCompleteBoot() => m_Rebooting = false;

    /// <summary>Resets time and sounds to normal after a change of scene.</summary>
    class Reseter : GameSceneManagerComponent
    {
        public override IEnumerator OnStartChangeTransition(GameScene nextScene, GameScene[] lastScenes)
        {
            if (TimeManager.IsValid())
                TimeManager.I.TimeScale.Reset();
            if (SoundManager.IsValid())
                SoundManager.I.SeTimeStretch?.Reset();
            yield break;
        }
    }
}
