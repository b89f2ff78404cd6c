/*
 * Supplies the base class with id, model path and height of each store, and equips the store's
 * object once it is there. Setup connects the entrance to the same HitFacility path that reports
 * entering and leaving, then adds a balloon and a radar entry. OnRemove takes the balloon down
 * again.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The single shops beside the roads, which the robot enters like those of a town.</summary>
public class MapConvenienceManager : MapListedPlaces<ConvenienceStore, MapConvenience>
{
    public enum Event
    {
        OnResponse = 0,
        OnRemoveConvenience = 1,
        DestroyAll = 2,
    }

    const string ModelPath = "Map/Facility/Model/1";

    static readonly Vector3 s_Balloon = new(0, 5, 0);

    MapPlaceBalloons Balloons => Map.PoiManager.Balloons;

    protected override string IdOf(ConvenienceStore data) => data.Id.ToString();

    protected override string PathOf(ConvenienceStore data) => ModelPath;

    protected override float HeightOf(ConvenienceStore data) => data.OffsetHeight;

    protected override void Setup(MapConvenience store, ConvenienceStore data)
    {
        store.Transform.LocalAngles = new Vector3(0, data.Rotate, 0);
        MapHitObjectBuilding.Attach(store.Object.Children[0], Map);
        store.Behaviour = store.Object.GetInChildren<MapFacilityBehavior>(inactiveToo: true)!;
        // Null stands for the missing town. The player manager as last argument keeps the entrance
        // from reacting to a robot that runs past.
        store.Behaviour.Setup(
            entrance => Map.PoiManager.HitFacility(entrance, true),
            entrance => Map.PoiManager.HitFacility(entrance, false),
            null,
            MasterDataManager.I.FindFacility(data.FacilityId)!,
            Map.PlayerManager
        );
        Balloons.Create<UI3DMapFacilityBalloon>(UI3DMapFacilityBalloon.AssetPath, balloon => balloon.Setup(
                new()
                {
                    Entrance = store.Behaviour,
                    Offset = s_Balloon,
                    EpisodeListener = Map.EpisodeManager,
                }
            ));
        // Comes last, when the store is turned and its entrance is set.
        Map.Dispatcher.Dispatch(MapObjectRaderController.ReceiveEvent.Add, store);
    }

    protected override void OnPlaced(MapConvenience store, ConvenienceStore data) =>
        Map.Dispatcher.Dispatch(MapConvenience.Event.MoveFloatOrigin, data);

    /// <summary>
    /// The balloon is found by its entrance, since it was created without a town's id.
    /// </summary>
    protected override void OnRemove(MapConvenience store, ConvenienceStore data) => Balloons.Destroy(store.Behaviour);

    [EventHandler(MapPlayerManager.Event.DisableEventCollider)]
    void OnDisablePlayerCollider()
    {
        // Exit reports leaving even for stores that the robot hasn't entered; HitFacility has to
        // cope with that.
        foreach (var store in All)
            store.Behaviour.Exit();
    }
}
