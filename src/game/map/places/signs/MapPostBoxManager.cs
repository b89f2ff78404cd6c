using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The post boxes around the robot, each with its sign. The player can write a letter when the robot walks up to one.</summary>
public class MapPostBoxManager : MapListedPlaces<Post, MapPostBox>
{
    public enum Event
    {
        GoStateMain = 0,

        /// <summary>With the `MapStateLetter.PostParam`. Moves the robot back from the box.</summary>
        MovePlayerPos = 1,
    }

    /// <summary>Seconds for which the box that was used last doesn't react again, since it may stand in the robot's way.</summary>
    const float LetsPassSeconds = 10;

    /// <summary>The robot walks up to a box when the cosine of the angle between its heading and the box is above this: within 45 degrees.</summary>
    const float Towards = .7f;

    Post? m_LastPost;
    float m_LeftAt;

    [EventHandler(MapEnemy.Event.Focus)]
    void OnShootingFocus() => SetRootActive(false);

    [EventHandler(MapState.BaseEvent.UnFocus)]
    void OnShootingUnFocus() => SetRootActive(true);

    protected override string IdOf(Post data) => data.ID;

    protected override string PathOf(Post data) => MapResourcePoi.DownloadPath + "PostBox";

    protected override void Setup(MapPostBox box, Post data)
    {
        void OnTouch(Collider other)
        {
            if (other.Object.Name != "EventCollider" || !IsBumpedInto(box, data))
                return;
            var letter = new MapStateLetter.PostParam { Post = data };
            LetPass(letter);
            Map.Dispatcher.Dispatch(MapPostBox.Event.GoStateLetter, letter);
        }
        ColliderEventReceiver.Attach(box.Object, OnTouch, OnTouch);
    }

    /// <summary>True when the robot walks straight at the box; one that only brushes it goes on, and one that begins the walk before it stays there.</summary>
    bool IsBumpedInto(MapPostBox box, Post data)
    {
        if (!Map.PlayerManager.IsCurrentDefault || Map.PlayerManager.MoveInput is not { IsSteered: true })
            return false;
        if (data == m_LastPost && Clock.Time - m_LeftAt < LetsPassSeconds)
            return false;
        var way = (box.Transform.Position - Map.PlayerManager.PlayerPos) with { Y = 0 };
        var ahead = (Map.PlayerManager.Chara!.RotateRoot!.Forward with { Y = 0 }).Unit();
        return Vector3.Dot(way.Unit(), ahead) > Towards && IsOpen(data);
    }

    bool IsOpen(Post data) =>
        Map.EpisodeManager.CheckUnlockEpisode(MasterDataManager.I.FindFacility(data.FacilityId)!.UnlockValue);

    [EventHandler(Event.MovePlayerPos)]
    void LetPass(MapStateLetter.PostParam letter)
    {
        m_LastPost = letter.Post;
        m_LeftAt = Clock.Time;
    }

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
