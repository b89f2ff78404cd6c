using Quorix;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Keeps the player's shown points in step with what is seen: points that were announced count as soon as their trail has reached the display.</summary>
public class LivePointEffectController : Component
{
    /// <summary>Payload: the points to show.</summary>
    public enum Event
    {
        AddPoint = 0,
    }

    /// <summary>Each with a `LivePointUpEvent`: first it is scheduled, then played in one of the three ways.</summary>
    public enum RecieveEvent
    {
        ScheduleLivePointUp = 0,
        LivePointUp_Yell = 1,
        LivePointUp_Game = 2,
        LivePointUp_Direct = 3,
    }

    readonly List<LivePointUpEvent> m_LivePtUpSchedule = [];
    readonly ObjectPool<UILivePointUp> m_trailPool = new();
    IDispatcher? m_Dispatcher;
    int m_ShowLivePoint;

    public static LivePointEffectController Create(SceneObject owner) => owner.Add<LivePointEffectController>();

    /// <summary>`livePoint` is what the player has when he comes in.</summary>
    public IFuture SetUp(IDispatcher dispatcher, int livePoint)
    {
        m_Dispatcher = dispatcher;
        m_ShowLivePoint = livePoint;
        dispatcher.Bind(this);
        return ResourceManager
            .I.Load<SceneObject>(UILivePointUp.AssetPath)
            .AddOwner(this)
            .ObserveSuccess(trail => m_trailPool.Initialize(trail.Get<UILivePointUp>()!, 0, Transform));
    }

    [EventHandler(RecieveEvent.ScheduleLivePointUp)]
    public void ScheduleLivePointUp(LivePointUpEvent pointUp)
    {
        m_LivePtUpSchedule.RemoveAll(waiting => waiting.IsTimeOut);
        var expected = m_ShowLivePoint + m_LivePtUpSchedule.Sum(waiting => waiting.AddPoint) + pointUp.AddPoint;
        // The server knows best, but nobody sees his points go down.
        if (expected != pointUp.TotalPoint)
            pointUp.SetCorrectType(
                pointUp.TotalPoint > expected ? LivePointUpEvent.CorrectType.Force : LivePointUpEvent.CorrectType.Ignore
            );
        pointUp.OnRegist();
        m_LivePtUpSchedule.Add(pointUp);
    }

    [EventHandler(RecieveEvent.LivePointUp_Yell)]
    public void LivePointUp_Yell(LivePointUpEvent pointUp) => PlayTrail(pointUp, pointUp.PointType);

    [EventHandler(RecieveEvent.LivePointUp_Game)]
    public void LivePointUp_Game(LivePointUpEvent pointUp) => PlayTrail(pointUp, UILivePointUp.PointType.Game);

    [EventHandler(RecieveEvent.LivePointUp_Direct)]
    public void LivePointUp_Direct(LivePointUpEvent pointUp)
    {
        if (OnLivePointUpBefore(pointUp))
            LivePointUpEffect(pointUp);
    }

    void PlayTrail(LivePointUpEvent pointUp, UILivePointUp.PointType type)
    {
        if (!OnLivePointUpBefore(pointUp))
            return;
        var trail = m_trailPool.Get()!;
        trail.Play(type, () => LivePointUpEffect(pointUp), () => m_trailPool.Release(trail));
    }

    /// <summary>False for what was never announced, or too long ago, and for what brings nothing.</summary>
    bool OnLivePointUpBefore(LivePointUpEvent pointUp)
    {
        if (!m_LivePtUpSchedule.Contains(pointUp))
            return false;
        if (pointUp.AddPoint > 0)
            return true;
        m_LivePtUpSchedule.Remove(pointUp);
        return false;
    }

    void LivePointUpEffect(LivePointUpEvent pointUp)
    {
        m_LivePtUpSchedule.Remove(pointUp);
        if (pointUp.Type == LivePointUpEvent.CorrectType.Ignore)
            return;
        m_ShowLivePoint =
            pointUp.Type == LivePointUpEvent.CorrectType.Force
                ? pointUp.TotalPoint
                : m_ShowLivePoint + pointUp.AddPoint;
        m_Dispatcher!.Dispatch(Event.AddPoint, m_ShowLivePoint);
    }
}
