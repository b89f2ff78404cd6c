using Brevant;
using Brevant.Net;

/// <summary>The post boxes around the robot, each with its sign. The player can write a letter when the robot walks up to one.</summary>
public class MapPostBoxManager : MapListedPlaces<Post, MapPostBox>
{
    public enum Event
    {
        GoStateMain = 0,

        /// <summary>With the `MapStateLetter.PostParam`. Moves the robot back from the box.</summary>
        MovePlayerPos = 1,
    }

    /// <summary>The robot walks up to a box when the cosine of the angle between its heading and the box is above this: within 45 degrees.</summary>
    const float Towards = .7f;

    protected override string IdOf(Post data) => data.ID;

    protected override string PathOf(Post data) => MapResourcePoi.DownloadPath + "PostBox";

    protected override void Setup(MapPostBox box, Post data)
    {
        Map.MaterialManager.EntryAll(box.Object, MapMaterialManager.OutLineSize.Size_M);
        MapTouch.Attach(
            box.Object,
            Map.PlayerManager,
            () =>
                Map.Dispatcher.Dispatch(
                    MapPostBox.Event.GoStateLetter,
                    new MapStateLetter.PostParam { Post = data, Radius = box.Object.Get<SphereCollider>()!.Radius }
                ),
            () => IsBumpedInto(box, data)
        );
    }

    /// <summary>True when the robot walks straight at the box; one that only brushes it goes on.</summary>
    bool IsBumpedInto(MapPostBox box, Post data)
    {
        var way = (box.Transform.Position - Map.PlayerManager.PlayerPos) with { Y = 0 };
        var ahead = (Map.PlayerManager.Chara!.RotateRoot!.Forward with { Y = 0 }).Unit();
        return Vector3.Dot(way.Unit(), ahead) > Towards && IsOpen(data);
    }

    bool IsOpen(Post data) =>
        Map.EpisodeManager.CheckUnlockEpisode(MasterDataManager.I.FindFacility(data.FacilityId)!.UnlockValue);

    protected override void OnPlaced(MapPostBox box, Post data)
    {
        // only post boxes that can be used sparkle
        foreach (var sparkle in box.Object.GetAllInChildren<Particles>())
            sparkle.Emits = IsOpen(data);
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
    }

    protected override void OnRemove(MapPostBox box, Post data) => Map.IconManager.DestroyIcon(data.ID);
}
