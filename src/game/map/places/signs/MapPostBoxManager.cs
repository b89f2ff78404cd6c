using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// The post boxes around the robot, each with its sign. Who walks up to one can write a letter there.
public class MapPostBoxManager : MapListedPlaces<Post, MapPostBox>
{
    public enum Event
    {
        GoStateMain = 0,

        /// With the `MapStateLetter.PostParam`: the robot steps back.
        MovePlayerPos = 1,
    }

    [EventHandler(MapEnemy.Event.Focus)]
    void OnShootingFocus() => SetRootActive(false);

    [EventHandler(MapState.BaseEvent.UnFocus)]
    void OnShootingUnFocus() => SetRootActive(true);

    protected override string IdOf(Post data) => data.ID;

    protected override string PathOf(Post data) => MapResourcePoi.DownloadPath + "PostBox";

    protected override void Setup(MapPostBox box, Post data) => ColliderEventReceiver.Attach(box.Object, other =>
        {
            var office = MasterDataManager.I.FindFacility(data.FacilityId)!;
            if (other.Object.Name == "EventCollider" && Map.EpisodeManager.CheckUnlockEpisode(office.UnlockValue))
                Map.Dispatcher.Dispatch(MapPostBox.Event.GoStateLetter, new MapStateLetter.PostParam { Post = data });
        });

    protected override void OnPlaced(MapPostBox box, Post data) =>
        Map.IconManager.CreateIcon(
            new()
            {
                LocationType = LocationSourceType.Post,
                IconId = data.ID,
                Name = data.Name,
                Pos = box.Transform.Position,
                LatLng = data.LatLng,
            }
        );

    protected override void OnRemove(MapPostBox box, Post data) => Map.IconManager.DestroyIcon(data.ID);
}
