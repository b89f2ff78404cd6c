using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.SimpleEvent;

/// Ways away from the folding map: to where the player himself is, or through the air from heliport to heliport.
public partial class MiniMapManager
{
    const float HeliportWaitSecond = 0.1f;
    const string RealJumpTips = HelpFolder + "tips_map_RealJump";

    /// Nothing can be touched while the map closes for a jump.
    LockHandle? m_ClosingLockHandle;

    void HoldInput() => m_ClosingLockHandle ??= InputManager.I.UIBlocker.HandledLock();

    void ReleaseInput()
    {
        m_ClosingLockHandle?.Dispose();
        m_ClosingLockHandle = null;
    }

    Transportation Departure => Flight!.TransportationResponse!.Departure;

    /// A flight has one goal.
    Transportation FlightDestination => Flight!.TransportationResponse!.Destinations[0];
    Heliport DepartureHeliport => MasterDataManager.I.FindHeliport(Departure.TransportationId)!;
    Heliport DestinationHeliport => MasterDataManager.I.FindHeliport(FlightDestination.TransportationId)!;

    /// On the shortest way round the globe.
    LatLng MiddleOfFlight() => CalculateMidPoint(DepartureHeliport.LatLng, DestinationHeliport.LatLng);

    public static LatLng CalculateMidPoint(LatLng from, LatLng to)
    {
        var middle = Vector3.Normalize(OnGlobe(from) + OnGlobe(to));
        return new(
            double.RadiansToDegrees(Math.Asin(middle.Z)),
            double.RadiansToDegrees(Math.Atan2(middle.Y, middle.X))
        );
    }

    static Vector3 OnGlobe(LatLng place)
    {
        var (up, around) = Math.SinCos(double.DegreesToRadians(place.Lat));
        var (east, front) = Math.SinCos(double.DegreesToRadians(place.Lng));
        return new((float)(around * front), (float)(around * east), (float)up);
    }

    /// The first time with a word on what a jump is.
    [EventHandler(MiniMapIconManager.Event.WarpMap)]
    void WarpMap(WarpParam param)
    {
        if (
            m_Map.EpisodeManager.CheckUnlockEpisode(MasterDataManager.I.GetTmpDataFromKey("RealJumpStartEpisodeNum"))
            && UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.IsOpenedLocalQuestTips)
            && MapTips.ShowOnce(DividedTutorialFlag.IsOpenedRealJumpTips, m_Dispatcher, [RealJumpTips], () =>
            {
                m_Dispatcher.Dispatch(Event.FinishRealJumpTutorial);
                AskForJump(param);
            })
        )
            return;
        AskForJump(param);
    }

    void AskForJump(WarpParam param) { }
}
