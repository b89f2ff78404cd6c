/*
 * Handles taps on map icons and turns a chosen place into the destination. A tap leads through
 * OnClickIcon or OnClickCityIcon to a dialog, whose answer goes through Answer to
 * ApplyDestination, and this dispatches SetDestination. When MapDestinationManager reports a new
 * destination, MarkDestination moves its icon to the Target root and has the route redrawn. The
 * dialogs share m_OverrideCount and the stacker, so each OpenOverrideUI needs exactly one
 * CloseOverrideUI.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

/// <summary>What a touch of an icon does, and how a place becomes the destination.</summary>
public partial class MiniMapIconManager
{
    /// <summary>The number of open dialogs during which the map stands still.</summary>
    int m_OverrideCount;

    public bool IsOpenedOverrideUI => m_OverrideCount > 0;

    void OpenOverrideUI<T>(string path, UIStacker.DefaultParam param, bool canHideAnimation = false)
        where T : class, IStackableUI
    {
        // The note about a new destination makes way.
        m_Dispatcher!.Dispatch(UIMapMiniMapSetDestinationNotice.ReceiveEvent.ImmediateClose);
        // Only the step from 0 to 1 sends the event. A dialog on top of another raises the count
        // to 2 silently.
        if (m_OverrideCount++ == 0)
            m_Dispatcher.Dispatch(Event.OpenOverrideUI);
        param.canHideAnimation = canHideAnimation;
        m_Stacker.Push<T>(path, param);
    }

    void CloseOverrideUI()
    {
        // Only the step from 1 to 0 sends the event. A call without a matching open would leave
        // the count at -1, and the next dialog would then open without its event.
        if (--m_OverrideCount == 0)
            m_Dispatcher!.Dispatch(Event.CloseOverrideUI);
        m_Stacker.Pop();
    }

    public void FocusIcon(LatLng place) =>
        m_Dispatcher!.Dispatch(
            Event.FocusIcon,
            new MiniMapIconManagerFocusParam { LatLng = place, Coord = m_View.Coord }
        );

    [EventHandler(ReceiveEvent.Focus)]
    void FocusLatLng(LatLng place) => FocusIcon(place);

    /// <summary>
    /// EntityId stays unset here; OnClickCityIcon adds it for towns. Id and LocationType belong
    /// together, because IsIconDestination compares both.
    /// </summary>
    MapDestination ToDestination(MapIconManager.IconParam icon) =>
        new()
        {
            Id = icon.IconId,
            Title = icon.Name,
            LatLng = icon.LatLng,
            LocationType = icon.LocationType,
        };

    /// <summary>Asks whether a post box, a heliport or a named area shall be the destination.</summary>
    void OnClickIcon(MapIconManager.IconParam icon)
    {
        // A tap on the icon that is already the destination does nothing, not even move the map,
        // since AskForDestination is what calls FocusIcon.
        if (!IsIconDestination(icon.IconId, icon.LocationType))
            AskForDestination(icon.LatLng, () => ApplyDestination(ToDestination(icon)));
    }

    /// <summary>
    /// Both answers run through Answer, so the dialog closes whichever is chosen. Without
    /// `onCancel`, closing has no further effect.
    /// </summary>
    void AskForDestination(LatLng place, Action onDecide, Action? onCancel = null)
    {
        OpenOverrideUI<UIMapMiniMapSetDestinationDialog>(
            UIMapMiniMapSetDestinationDialog.AssetPath,
            new UIMapMiniMapSetDestinationDialog.Param
            {
                View = m_View,
                LatLng = place,
                OnClose = () => Answer(onCancel),
                OnSetDestination = () => Answer(onDecide),
            }
        );
        FocusIcon(place);
    }

    void Answer(Action? then)
    {
        // Closing comes first, because Pop names no dialog and `then` may push the next one, which
        // would be popped in its place. When a destination is chosen in a single dialog, the count
        // goes from 1 to 0 and, with the notice, back to 1.
        CloseOverrideUI();
        then?.Invoke();
    }

    void OnClickCityIcon(MapIconManager.IconParam icon)
    {
        // Made once before the dialog opens and shared by its callbacks, so the town can be chosen
        // here or in the dialog that ShowCity opens next.
        var destination = ToDestination(icon);
        destination.EntityId = icon.IconId;
        OpenOverrideUI<UIMapMiniMapSetCityDialog>(
            UIMapMiniMapSetCityDialog.AssetPath,
            new UIMapMiniMapSetCityDialog.Param
            {
                View = m_View,
                LatLng = icon.LatLng,
                Name = icon.Name,
                IsArrival = IsVisited(icon.IconId),
                IsTarget = IsIconDestination(icon.IconId, icon.LocationType),
                PlayerLatlng = m_CharaLatLng,
                OnClose = CloseOverrideUI,
                OnSetDestination = () => Answer(() => ApplyDestination(destination)),
                OnShowCity = () => Answer(() => ShowCity(icon, destination)),
            }
        );
        FocusIcon(icon.LatLng);
    }

    /// <summary>What the robot has found in a town.</summary>
    void ShowCity(MapIconManager.IconParam icon, MapDestination destination) =>
        OpenOverrideUI<UIMapMiniMapCityDialog>(
            UIMapMiniMapCityDialog.AssetPath,
            new UIMapMiniMapCityDialog.Param
            {
                View = m_View,
                LatLng = icon.LatLng,
                City = (City)icon.Param!,
                IsTarget = IsIconDestination(icon.IconId, icon.LocationType),
                OnClose = CloseOverrideUI,
                OnSetDestination = () => Answer(() => ApplyDestination(destination)),
            }
        );

    /// <summary>Makes a place the destination, tells the player so, and turns the robot towards it.</summary>
    void ApplyDestination(MapDestination destination)
    {
        // Lets only the first call of OnClose through. A second one would lower the count again
        // and pop a dialog that isn't this notice.
        var isClosed = false;
        OpenOverrideUI<UIMapMiniMapSetDestinationNotice>(
            UIMapMiniMapSetDestinationNotice.AssetPath,
            new UIMapMiniMapSetDestinationNotice.Param
            {
                Dispatcher = m_Dispatcher!,
                OnClose = () =>
                {
                    if (isClosed)
                        return;
                    isClosed = true;
                    CloseOverrideUI();
                },
            }
        );
        m_Dispatcher!.Dispatch(Event.SetDestination, destination);
        // Read after the dispatch, so that handlers which run within it have already changed the
        // destination. On a warp map there is no player icon to turn.
        var way = m_Map.DestinationManager.GetPlayerNearPosition() - m_Map.PlayerManager.PlayerPos;
        m_PlayerIcon?.Heading = Rotations.Yaw(way);
    }

    [EventHandler(MapDestinationManager.Event.SetDestination)]
    void SetDestination()
    {
        ShowDestinationPlace();
        MarkDestination();
    }

    [EventHandler(MapDestinationManager.Event.ResetDestination)]
    void CancelDestination() => MarkDestination();

    /// <summary>Marks the icon of the destination and lays it above the others.</summary>
    void MarkDestination()
    {
        foreach (var ((id, source), icon) in m_IconList)
        {
            var isTarget = IsIconDestination(id, source);
            // The icon keeps its own IconType while it lies under the Target root, so a former
            // destination finds its way back to the root of its kind.
            icon.Object.SetParent(m_IconRoots[isTarget ? IconType.Target : icon.IconType], keepWorldPlace: true);
            icon.ActivateDestination(isTarget);
        }
        // This icon isn't in m_IconList. It is only marked, and stays under its root.
        if (m_ExternalIcon?.IconParam is { } own)
            m_ExternalIcon.ActivateDestination(IsIconDestination(own.IconId, own.LocationType));
        ResetDestinationPath();
    }

    [EventHandler(ReceiveEvent.ResetDestinationPathActive)]
    void ResetDestinationPath()
    {
        // Passing null clears the route, which happens without a destination and for one with
        // IsEnemyTarget set. A warp map leaves the route untouched.
        if (!m_IsWarpMap)
            m_Route.Show(Destination is { IsEnemyTarget: false } destination ? destination.Route : null);
        m_IsOld = true;
    }

    /// <summary>Shows the route of a flight.</summary>
    [EventHandler(MiniMapManager.Event.AddDestinationLine)]
    void DestinationLineAdd(List<LatLng> way) => m_Route.Show(way);

    /// <summary>Offers the jump to where the player himself is.</summary>
    public void OnClickWarp()
    {
        // In an unknown area the player gets only a message, with neither a jump nor a move of the
        // map.
        if (m_IsRealUnknownArea)
        {
            UIManager.I.OpenOkDialog("", MessageId.MapData.IncompatibleAreaWarpConfirm);
            return;
        }
        var place = m_Map.LocationManager.CurrentLatLng;
        m_Dispatcher!.Dispatch(
            Event.WarpMap,
            new MiniMapManager.WarpParam { JumpType = MiniMapManager.JumpType.Real, Latlng = place }
        );
        FocusIcon(place);
    }
}

/// <summary>A place that the map's camera goes to.</summary>
public class MiniMapIconManagerFocusParam
{
    public LatLng LatLng;
    public IGoogleMapServiceCoord Coord;
}
