using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Points that the player has won. It is sent twice: when the server has counted them, and when their picture arrives at the display, which adds them.</summary>
public class LivePointUpEvent(int addPoint, int totalPoint, UILivePointUp.PointType pointType)
{
    const float LivePointUpTimeOutSec = 60;

    /// <summary>What showing it does: add the points, jump to the server's total, or nothing.</summary>
    public enum CorrectType
    {
        None = 0,
        Force = 1,
        Ignore = 2,
    }

    public int AddPoint => addPoint;
    public int TotalPoint => totalPoint;
    public UILivePointUp.PointType PointType => pointType;
    public CorrectType Type { get; private set; }

    /// <summary>Seconds of the engine's clock.</summary>
    public float RegistTime { get; private set; }
    public bool IsTimeOut => Clock.Time - RegistTime > LivePointUpTimeOutSec;

    public void SetCorrectType(CorrectType type) => Type = type;

    public void SetCorrection(CorrectType type) => SetCorrectType(type);

    public void OnRegist() => RegistTime = Clock.Time;
}

public static class LivePointUpEventExtention
{
    /// <summary>How games show their points.</summary>
    public static void PlayGameCommon(this LivePointUpEvent pointUp, IDispatcher dispatcher) =>
        dispatcher.Dispatch(LivePointEffectController.RecieveEvent.LivePointUp_Game, pointUp);
}
