/*
 * Builds and clears the physical scene of a round. Init requests the platform, SetStageData
 * supplies the layout, and CreateStage then loads stick and boxes onto the platform and completes
 * its future when they are ready to play. Ball and guide line are loaded separately for a shot and
 * removed by their own delete methods. Loading is asynchronous throughout, so the fields for
 * futures and flags record what is still on its way.
 */
using System.Collections;
using Brevant.Live.Service;
using Brevant.Net;
using Brevant.Realtime.OneOnOne;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.Sync;

namespace Brevant.Realtime.Bird;

/// <summary>The table with its objects, the ball and the guide line. The host creates them.</summary>
public class GameStage : StagePart<BirdSyncStageInfo>
{
    const float PlatformDepth = 0.6f,
        StickDepth = 0.5f;

    BirdData m_BirdData;

    /// <summary>The position of the stick, and the default target of the slingshot.</summary>
    Transform m_StartTrans,
        m_ShotTrans;
    Ball? m_Ball;
    bool m_IsLoadingBall;
    GuideLine? m_Line;
    /// <summary>
    /// Also tells which request is the current one. A line whose request is no longer stored here
    /// is removed on arrival.
    /// </summary>
    IFuture<SyncTrackBehaviour>? m_LoadLine;
    Platform? m_Platform;
    /// <summary>
    /// Once set, it also keeps a second Init from creating another platform.
    /// </summary>
    IFuture<SyncTrackBehaviour>? m_LoadPlatform;
    readonly List<ITargetObject> m_TargetList = [];
    GameCamera? m_Camera;
    LiveGameBirdRoundSetting m_RoundSetting;
    List<LiveGameBirdObjectSetting> m_ObjectSettings = [];
    RunningTask? m_CreateStageCoroutine;
    readonly List<IFuture> m_Futures = [];

    public BirdData BirdData => m_BirdData;
    public IReadOnlyList<ITargetObject> Targets => m_TargetList;
    public Transform ShotTrans => m_ShotTrans;

    /// <summary>False as long as a shot would find no ball in the slingshot.</summary>
    public bool CanShoot => !m_IsLoadingBall;

    public void Init(IDispatcher dispatcher, GameCamera? camera)
    {
        m_Camera = camera;
        Listen(dispatcher);
        // A device without the authority only gets the camera and the event handlers.
        if (Authority != Authority.Master || m_LoadPlatform is not null)
            return;
        // With the start position at height 3 the platform is created at 2.4, and the stick later
        // at 2.5.
        m_LoadPlatform = Create(
            Stats.Platform,
            m_StartTrans.Position - Vector3.UnitY * PlatformDepth,
            m_StartTrans.Rotation
        );
        m_LoadPlatform.ObserveSuccess(made =>
        {
            made.Object.SetParent(Object, keepWorldPlace: true);
            m_Platform = made.Object.GetInChildren<Platform>();
        });
    }

    /// <summary>
    /// Must come before CreateStage, which reads both values. The list is copied, so later changes
    /// to the caller's list have no effect here.
    /// </summary>
    public void SetStageData(LiveGameBirdRoundSetting roundSetting, List<LiveGameBirdObjectSetting> objectsettings)
    {
        m_RoundSetting = roundSetting;
        m_ObjectSettings = [.. objectsettings];
    }

    /// <summary>Puts stick and boxes on the table. What can't be loaded is left out.</summary>
    public IFuture<bool> CreateStage()
    {
        // Removes the targets of the round before, so that CheckStability judges only the new
        // ones.
        ClearTargets();
        var built = new Future<bool>();
        m_CreateStageCoroutine = Run(Build(built));
        return built;
    }

    IEnumerator Build(Future<bool> built)
    {
        // Put hangs everything under m_Platform, so the platform has to be there first. The future
        // exists only where Init has requested it.
        yield return m_LoadPlatform!.WaitForCompletion();
        m_Futures.Clear();
        Put(
            Create(Stats.Stick, m_StartTrans.Position - Vector3.UnitY * StickDepth, Quaternion.Identity),
            m_BirdData.StickMass,
            0,
            Stats.BoxType.Stick
        );
        foreach (var entry in m_RoundSetting.StageSetting.ObjectMap)
        {
            // An entry whose type has no setting is skipped.
            if (m_ObjectSettings.Find(one => one.ObjectSettingId == entry.Type) is { } setting)
                Put(
                    Create(setting.AssetPath, VectorOf(entry.Position), Rotations.FromAngles(VectorOf(entry.Rotate))),
                    m_BirdData.BoxMass,
                    setting.ObjectPoint,
                    (Stats.BoxType)entry.Type,
                    VectorOf(entry.Scale)
                );
            // Spreads the creation over several frames, one entry of the map in each.
            yield return WaitFor.EndOfFrame;
        }
        // Waits for Completed and not for success, so a failed load doesn't hold up the round.
        yield return WaitFor.Until(() => m_Futures.TrueForAll(one => one.Completed));
        // Started together after the last load, so no target begins while others are still
        // missing.
        m_TargetList.ForEach(target => target.Startup());
        m_CreateStageCoroutine = null;
        built.Success(true);
    }

    /// <summary>
    /// Returns at once and finishes the object when its load succeeds. The targets therefore stand
    /// in the list in the order of arrival, not in that of the map, and failed ones never get into
    /// it.
    /// </summary>
    void Put(IFuture<SyncTrackBehaviour> creating, float mass, float points, Stats.BoxType type, Vector3? scale = null)
    {
        m_Futures.Add(creating);
        creating.ObserveSuccess(made =>
        {
            made.Object.SetParent(m_Platform!.Object, keepWorldPlace: true);
            var target = made.Object.GetInChildren<ITargetObject>()!;
            // The thing's own size travels to the other devices, that of the object around it doesn't.
            ((Component)target).Transform.LocalScale = scale ?? Vector3.One;
            target.Init(m_Dispatcher!, m_Camera?.Transform);
            target.Setup(mass, points, type);
            m_TargetList.Add(target);
        });
    }

    /// <summary>
    /// Starts the loading on its own, while a caller that has to wait for the ball can run
    /// _GameStart inside its own coroutine.
    /// </summary>
    public void GameStart() => Run(_GameStart());

    /// <summary>Puts a ball into the slingshot.</summary>
    public IEnumerator _GameStart()
    {
        m_IsLoadingBall = true;
        var creating = Create(Stats.Ball, m_Camera!.BallPos.Position);
        yield return creating.WaitForCompletion();
        // Cleared before success is checked, so that a failed load doesn't keep CanShoot false.
        m_IsLoadingBall = false;
        if (!creating.Succeeded)
            yield break;
        m_Ball = creating.Value.Object.GetInChildren<Ball>()!;
        m_Ball.Init(m_Dispatcher!, m_ShotTrans);
    }

    [EventHandler(InGameStateShot.Event.CreateTurnObject)]
    void OnCreateTurnObject()
    {
        // The local variable remembers this request, while the field may be cleared or replaced
        // before the line arrives.
        var loading = m_LoadLine = Create(Stats.Line, m_Camera!.BallPos.Position);
        loading.ObserveSuccess(made =>
        {
            var line = made.Object.GetInChildren<GuideLine>()!;
            if (loading != m_LoadLine)
            {
                line.Remove();
                return;
            }
            m_Line = line;
            line.Init(m_Dispatcher!);
            line.Setup(m_ShotTrans);
        });
    }

    public void DeleteGuideLine()
    {
        if (m_Line.Exists())
            m_Line.Dispose();
        m_Line = null;
        // Forgetting the request makes a line that is still loading remove itself on arrival.
        m_LoadLine = null;
    }

    public void DeleteBall()
    {
        if (m_Ball.Exists())
            m_Ball.Remove();
        m_Ball = null;
    }

    /// <summary>
    /// True as well when there are no targets.
    /// </summary>
    public bool CheckStability() => m_TargetList.TrueForAll(target => target.CheckStability());

    public void GameEnd()
    {
        // Stopped before the clearing, so that Build doesn't go on creating objects for a finished
        // round.
        m_CreateStageCoroutine?.Stop();
        m_CreateStageCoroutine = null;
        ClearTargets();
        DeleteBall();
        DeleteGuideLine();
    }

    void ClearTargets()
    {
        m_TargetList.ForEach(target => target.Dispose());
        m_TargetList.Clear();
    }

    static IFuture<SyncTrackBehaviour> Create(string name, Vector3 position, Quaternion? rotation = null) =>
        GameSync.Loader!.Create(name, null, position, rotation);

    static Vector3 VectorOf(LiveGameBirdStageSettingXyz value) => new(value.PX, value.PY, value.PZ);
}
