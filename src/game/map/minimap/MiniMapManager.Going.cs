/*
 * Leads the player off the open map, by a jump to his real position or by a flight between two
 * heliports. A jump runs from WarpMap through the area's name and a dialog to JumpToReal; a flight
 * is drawn by ShowFlight and starts when its dialog calls Fly. Both meet in GoStateMapJump, which
 * closes the map before it asks for the next state. Input is locked when leaving begins and freed
 * in the callback that runs once the map is closed.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using Country;
using Quorix;
using Quorix.SimpleEvent;

/// <summary>Ways away from the folding map: to where the player himself is, or through the air from heliport to heliport.</summary>
public partial class MiniMapManager
{
    /// <summary>
    /// Seconds between the end of the transition and the fare dialog, in which the route is in view
    /// by itself.
    /// </summary>
    const float HeliportWaitSecond = 0.1f;

    /// <summary>Metres to each side of its middle that the map shows from its greatest height, with room for a sign.</summary>
    const double SeenAside = 70_000;

    /// <summary>Blocks touches and keys while the map closes.</summary>
    LockHandle? m_ClosingLockHandle;

    /// <summary>
    /// Takes a lock only if none is held, so a repeated call can't lose the first handle and one
    /// ReleaseInput is enough.
    /// </summary>
    void HoldInput() => m_ClosingLockHandle ??= InputManager.I.UIBlocker.HandledLock();

    void ReleaseInput()
    {
        m_ClosingLockHandle?.Dispose();
        // Null also tells OnCloseMiniMap that no closing is under way. If the old handle stayed
        // here, the close button would do nothing and the next HoldInput would take no lock.
        m_ClosingLockHandle = null;
    }

    /// <summary>
    /// This and the heliports below read Flight without a check, so they may be used only when the
    /// map was opened with a WarpParam that has a TransportationResponse.
    /// </summary>
    Transportation Departure => Flight!.TransportationResponse!.Departure;

    /// <summary>A flight has exactly one destination.</summary>
    Transportation FlightDestination => Flight!.TransportationResponse!.Destinations[0];
    Heliport DepartureHeliport => MasterDataManager.I.FindHeliport(Departure.TransportationId)!;
    Heliport DestinationHeliport => MasterDataManager.I.FindHeliport(FlightDestination.TransportationId)!;

    /// <summary>
    /// The middle of the flight on the shortest way round the globe, moved south to leave room for the card with the fare.
    /// When the flight is longer than the map is wide, its end stays in view.
    /// </summary>
    LatLng MiddleOfFlight()
    {
        var (from, to) = (DepartureHeliport, DestinationHeliport);
        var middle = CalculateMidPoint(from.LatLng, to.LatLng);
        var seen = middle.ToSpot() + new Spot(0, from.OffsetLatLng);
        var end = to.LatLng.ToSpot().X;
        // Only X is limited, around the destination. With the middle at 100,000 and the end at
        // 200,000 the range is 130,000 to 270,000, so the map opens at 130,000.
        var (latitude, longitude) = Globe.ToDegrees(
            seen with
            {
                X = Math.Clamp(seen.X, end - SeenAside, end + SeenAside),
            }
        );
        return new(latitude, longitude);
    }

    /// <summary>
    /// Adds both places as unit vectors and turns the direction of the sum back into degrees.
    /// Averaging the longitudes 170 and -170 would give 0, but on the equator the vectors meet at
    /// 180.
    /// </summary>
    public static LatLng CalculateMidPoint(LatLng from, LatLng to)
    {
        var middle = Vector3.Normalize(OnGlobe(from) + OnGlobe(to));
        return new(
            double.RadiansToDegrees(Math.Asin(middle.Z)),
            double.RadiansToDegrees(Math.Atan2(middle.Y, middle.X))
        );
    }

    /// <summary>
    /// The axes must match the way back in CalculateMidPoint: X points to latitude 0, longitude 0,
    /// Y to 90 degrees east, Z to the north pole. Latitude 30, longitude 0 gives about (0.87, 0,
    /// 0.5).
    /// </summary>
    static Vector3 OnGlobe(LatLng place)
    {
        var (up, around) = Math.SinCos(double.DegreesToRadians(place.Lat));
        var (east, front) = Math.SinCos(double.DegreesToRadians(place.Lng));
        return new((float)(around * front), (float)(around * east), (float)up);
    }

    /// <summary>Asks whether the robot shall jump. The first time a page explains what a jump is.</summary>
    [EventHandler(MiniMapIconManager.Event.WarpMap)]
    void WarpMap(WarpParam param)
    {
        var episode = MasterDataManager.I.GetTmpDataFromKey("RealJumpStartEpisodeNum");
        if (
            !m_Map.EpisodeManager.CheckUnlockEpisode(episode)
            || !UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.IsOpenedLocalQuestTips)
            || UserManager.I.IsEndDividedTutorial(DividedTutorialFlag.IsOpenedRealJumpTips)
        )
        {
            AskForJump(param);
            return;
        }
        // The page is found by the end of its picture's name, so renaming tips_map_RealJump in
        // HelpPages would leave this dialog empty.
        UIManager.I.OpenScrollDialog("", [.. HelpPages.Where(page => page.AssetPath.EndsWith("RealJump"))], () =>
        {
            m_Dispatcher.Dispatch(Event.FinishRealJumpTutorial);
            AskForJump(param);
            TutorialDividedFlagUp.Request(new() { Flag = DividedTutorialFlag.IsOpenedRealJumpTips });
        });
    }

    void AskForJump(WarpParam param)
    {
        var here = m_Map.LocationManager.CurrentLatLng;
        var api = new MapAreaNameApi { Param = { Latitude = here.Lat, Longitude = here.Lng } };
        // The dialog shows the area's name, so it opens only from the success callback. Until then
        // the camera isn't paused.
        api.OnSuccess += response => OpenWarpDialog(param, response.PrefectureName + response.CityName);
        NetworkManager.I.Request(api);
    }

    void OpenWarpDialog(WarpParam param, string area)
    {
        // Paired with the ResumeCamera in CloseGameDialog, which each callback below calls first.
        m_Dispatcher.Dispatch(Event.PauseCamera);
        UIManager.I.UIGameStacker.Push<UIMapWarpDialog>(
            UIMapWarpDialog.AssetPath,
            new UIMapWarpDialog.Param
            {
                Dispatcher = m_Dispatcher,
                DestinationLocation = area,
                MaxNumOfWarps = (int)MasterDataManager.I.GetTmpDataFromKey("MaxNumOfWarps"),
                NumOfWarpsRemainingToday = UserManager.I.UserDataSet?.UserMapAttribute?.NumOfWarpsRemainingToday ?? 0,
                OnClose = CloseGameDialog,
                OnTellTown = () =>
                {
                    CloseGameDialog();
                    UserPermissionUtility.OpenSettings();
                },
                OnWarp = () =>
                {
                    CloseGameDialog();
                    // The place in param only decides whether to ask once more. JumpToReal reads
                    // the current position itself.
                    if (!m_Map.DestinationManager.IsInUnrecommendedArea(param.Latlng))
                        JumpToReal();
                    else
                        UIManager.I.OpenYesNoDialog("", MessageId.MapData.NotRecommendedWarpConfirm, JumpToReal);
                },
            }
        );
    }

    void CloseGameDialog()
    {
        UIManager.I.UIGameStacker.Pop();
        m_Dispatcher.Dispatch(Event.ResumeCamera);
    }

    /// <summary>Saves the walk before the jump. The server is told of the new place after it.</summary>
    void JumpToReal()
    {
        HoldInput();
        // Read once, so that the jump and the later report to the server carry the same place even
        // if the player moves meanwhile.
        var here = m_Map.LocationManager.CurrentLatLng;
        var place = new UserLocation { Latitude = here.Lat, Longitude = here.Lng };
        OnCheckHexQuestUpdate(() =>
            m_Dispatcher.Dispatch(
                Event.MapSave,
                new MapSaveParam(() => GoStateMapJump(JumpType.Real, place, () => OnCompleteJump(place)))
            )
        );
    }

    void OnCompleteJump(UserLocation place)
    {
        var destination = m_Map.DestinationManager.MapDestination;
        MapNetworkMovePresentLocation.Request(
            new MapNetworkMovePresentLocationParam
            {
                UserLatitude = place.Latitude,
                UserLongitude = place.Longitude,
                DestinationMiniMapIconType = destination?.MiniMapIconType ?? default,
                DestinationQuestId = destination?.Quest?.QuestId,
            }
        );
    }

    void GoStateMapJump(JumpType type, UserLocation place, Action onComplete)
    {
        // Read before the map closes, since Flight looks into m_Start, which EndMiniMap replaces.
        // Without a flight this is null.
        var locater = Flight?.PlayerLocater;
        m_Map.LocationManager.StopLocation();
        PopMap(() =>
        {
            ReleaseInput();
            m_Dispatcher.Dispatch(
                Event.GoStateMapJump,
                new GoStateJumpParam
                {
                    JumpController = m_MapJumpController,
                    EndParam = new EndParam { IsMapJump = true },
                    UserLocation = place,
                    JumpType = type,
                    PlayerLocater = locater,
                    OnComplete = onComplete,
                }
            );
        });
    }

    /// <summary>Shows the route of the helicopter, then the price.</summary>
    IEnumerator ShowFlight()
    {
        BlockMap(true);
        var (from, to) = (DepartureHeliport, DestinationHeliport);
        m_Dispatcher.Dispatch(Event.AddHeliportIcon, from);
        m_Dispatcher.Dispatch(Event.AddHeliportIcon, to);
        m_Dispatcher.Dispatch(Event.AddDestinationLine, new List<LatLng> { from.LatLng, to.LatLng });
        // StartMiniMap sets this flag for a heliport flight and ShowUI clears it without resuming
        // the camera. So the camera is still paused when the dialog opens, and CloseGameDialog
        // resumes it.
        yield return WaitFor.While(() => m_IsWaitingTransition);
        yield return WaitFor.Seconds(HeliportWaitSecond);
        BlockMap(false);
        UIManager.I.UIGameStacker.Push<UIMapHeliportJumpDialog>(
            UIMapHeliportJumpDialog.AssetPath,
            new UIMapHeliportJumpDialog.Param
            {
                DepartureCityName = from.Name,
                DestinationCityName = to.Name,
                Destination = FlightDestination,
                OnClose = () =>
                {
                    HoldInput();
                    CloseGameDialog();
                    m_Dispatcher.Dispatch(Event.CloseHeliportJumpDialog);
                    CloseUI();
                },
                OnWarp = Fly,
            }
        );
    }

    void Fly()
    {
        HoldInput();
        CloseGameDialog();
        m_Dispatcher.Dispatch(Event.StartHeliportJump, FlightDestination.TransportationId);
        var destination = m_Map.DestinationManager.MapDestination;
        // Both callbacks lead to PopMap and so free the lock: success jumps to the place in the
        // answer, a notification goes back to the walk. The move is already reported here, so the
        // jump gets an empty callback where JumpToReal passes OnCompleteJump.
        MapNetworkMove.Request(
            new MapNetworkMoveParam
            {
                Departure = Departure,
                Destination = FlightDestination,
                DestinationMiniMapIconType = destination?.MiniMapIconType ?? default,
                DestinationQuestId = destination?.Quest?.QuestId,
                OnSuccess = response =>
                    GoStateMapJump(JumpType.Heliport, response.UserDataSet!.UserLocation!, () => { }),
                OnNotification = CloseUI,
            }
        );
    }
}
