/*
 * Keeps the tiles round m_LastLoadPos loaded with a coroutine that runs as long as the component
 * does. The handlers for movement and camera only store a place and set m_IsLoad, and LoadMap does
 * the work when both loaders are idle. Moving the origin shifts both loaders together and puts the
 * last place back to zero. A jump doesn't use the flag: it clears the tiles, loads at the new
 * origin itself and reports when that is done.
 */
using System.Collections;
using Quorix.SimpleEvent;

namespace Brevant;

// Loads and removes the world round the robot. Only one load runs at a time; all requests that come meanwhile are combined into the next one.
public partial class GoogleMapManager
{
    const float SecondsToNextTry = 2;

    bool IsLoading => m_MainTiles.IsLoading || m_SubTiles.IsLoading;

    IEnumerator LoadMap()
    {
        // Nothing loads before there is ground data to draw the tiles with.
        while (m_GroundData is null)
            yield return null;
        while (true)
        {
            if (m_TilesRoot.Active)
            {
                while (IsLoading)
                    yield return null;
                // Tested only after the wait, since StopNextMapLoad may have withdrawn the request
                // meanwhile.
                if (m_IsLoad)
                    LoadRoundLastPlace();
            }
            // requests made while the world is hidden are dropped
            m_IsLoad = false;
            // After a failure the loop sets the flag itself, so the last place is tried again
            // without a new event.
            if (m_MainTiles.HasFailed || m_SubTiles.HasFailed)
            {
                yield return WaitFor.Seconds(SecondsToNextTry);
                m_IsLoad = true;
            }
            while (!m_IsLoad)
                yield return null;
        }
    }

    void LoadRoundLastPlace()
    {
        // Both loaders drop what is out of range before either adds new tiles.
        Unload(m_MainTiles, m_DefaultMapLoadDistance);
        Unload(m_SubTiles, m_BuildingMapLoadDistance);
        Load(m_MainTiles, m_DefaultMapLoadDistance);
        Load(m_SubTiles, m_BuildingMapLoadDistance);
    }

    void Unload(MapTilesLoader tiles, int distance) =>
        tiles.UnloadMap(m_LastLoadPos, m_Param.MainCamera, distance, Transform);

    void Load(MapTilesLoader tiles, int distance) =>
        tiles.LoadMap(m_Options, m_LastLoadPos, m_Param.MainCamera, distance, Transform);

    public void WaitMapLoad(Action? onComplete) => Run(WaitForTiles(onComplete));

    /// <summary>
    /// Watches the loaders only. A request that still waits in m_IsLoad isn't counted here, though
    /// IsMainLoading does count it.
    /// </summary>
    IEnumerator WaitForTiles(Action? onComplete)
    {
        while (IsLoading)
            yield return null;
        onComplete?.Invoke();
    }

    /// <summary>
    /// The counterpart of HideWorld: shows tiles and town again and resumes the time zone that was
    /// paused there.
    /// </summary>
    public void StartMapLoad(Action? onComplete) => Run(ShowTiles(onComplete));

    IEnumerator ShowTiles(Action? onComplete)
    {
        yield return null;
        yield return null;
        SetTilesActive(true);
        m_GCController.UnloadAssets();
        m_Param.TimeZoneListener?.Resume();
        onComplete?.Invoke();
    }

    /// <summary>
    /// Withdraws a request that hasn't begun. A load that is already running goes on.
    /// </summary>
    public void StopNextMapLoad() => m_IsLoad = false;

    void SetTilesActive(bool isActive) => m_TilesRoot.ActiveSelf = m_Town.Object.ActiveSelf = isActive;

    /// <summary>Loads the world round the robot when it has come a good way.</summary>
    [EventHandler(MapPlayerManager.Event.LoadMap)]
    void OnLoadMap(MapPlayerManager.MovePosParam param)
    {
        // param.Pos is in world units, so the distance is scaled too: 1000 map units are 210 world
        // units.
        m_MainTiles.UnloadLattice(param.Pos, MapScale_x * m_DefaultMapLoadDistance);
        RequestLoad(param.Pos);
    }

    /// <summary>Loads what the camera sees when it has turned.</summary>
    [EventHandler(MapControllerCameraInput.Event.UpdateViewport)]
    void OnUpdateViewport(Transform? target)
    {
        // Without a target the last place is kept and only the view is loaded anew.
        if (target is not null)
            m_LastLoadPos = target.Position * MapScaleInverse;
        m_IsLoad = true;
    }

    void RequestLoad(Vector3 position)
    {
        m_LastLoadPos = position * MapScaleInverse;
        m_IsLoad = true;
    }

    [EventHandler(MapPlayerManager.Event.UnloadAsset)]
    void OnUnloadAsset() => m_GCController.UnloadAssets(isNoGC2: true);

    [EventHandler(MapPlayerManager.Event.MoveFloatOrigin)]
    void OnMoveFloatOrigin(MapPlayerManager.MovePosParam param)
    {
        // The LatLng must be worked out before the origin moves, as it is measured from the old
        // one. Listeners are told afterwards, when conversions already use the new origin.
        MoveOrigin(m_MainTiles.FromVector3ToLatLng(param.Pos * MapScaleInverse));
        m_Dispatcher.Dispatch(Event.MoveFloatOrigin, param);
    }

    void MoveOrigin(LatLng latLng)
    {
        // Both loaders need the same origin, or houses and ground would drift apart.
        m_MainTiles.ResetPosition(m_MainTiles.MoveFloatOrigin(latLng));
        m_SubTiles.ResetPosition(m_SubTiles.MoveFloatOrigin(latLng));
        m_DistantView.MoveFloatOrigin();
        // The new origin is the place itself, so the old coordinates no longer hold.
        m_LastLoadPos = default;
    }

    [EventHandler(MapJumpController.Event.MapJump)]
    void OnMapJump(MapJumpController.MapJumpParam param) => Run(Jump(param.LatLng));

    IEnumerator Jump(LatLng latLng)
    {
        SetTilesActive(true);
        m_Param.TimeZoneListener?.Resume();
        OnOutdoors();
        MoveOrigin(latLng);
        m_MainTiles.DestroyTiles();
        m_MainTiles.AllDestroyLattice();
        m_SubTiles.DestroyTiles();
        OnChangeGround(m_Param.CityListener?.GetPlaceType(default) ?? PlaceType.Default);
        yield return null;
        yield return null;
        // Called directly and not through m_IsLoad. With only the flag set nothing would be
        // loading yet, and the wait below would end at once.
        LoadRoundLastPlace();
        while (IsLoading)
            yield return null;
        m_GCController.UnloadAssets();
        m_Dispatcher.Dispatch(Event.MapJump);
    }
}
