using Brevant;
using Brevant.Net;
using Desktop;

namespace Tests.Game.Maps;

// How he comes to where the story goes on: by what the card says, and along the arrow.
sealed partial class Follower
{
    const string OwnGoal = "いまの目的地は",
        ByTrain = "駅から電車で",
        ByTicket = "急行のきっぷで",
        Ticket = "急行のきっぷ";

    /// <summary>Trains and tickets for one way: to a station and on from there, with some to spare.</summary>
    const int MostTrips = 4;

    /// <summary>Units from what he walks to.</summary>
    const float Near = 40;

    static LatLng Here => Map.PlayerManager.PlayerPosToLatLng;

    static string Card => SceneObject.FindAny<UIMapMissionInfo>() is { } card ? ScreenText.Read(card.Object) : "";

    /// <summary>Goes to where the part leads.</summary>
    void GoToGoal()
    {
        var part = Way.MainEpisodeId;
        for (var trips = 0; ; trips++)
        {
            Assert.InRange(trips, 0, MostTrips);
            player.WaitFor(() => Pass() && Player.IsWalking && Card != "", "the story's card");
            player.Step(60);
            Tell?.Invoke($"reads {Card} at {Here}");
            if (Card.Contains(OwnGoal) && !IsFarewell)
                ChooseStory();
            else if (Card.Contains(ByTrain))
                TakeTrain();
            else if (Card.Contains(ByTicket))
                UseTicket();
            else
                break;
        }
        if (!IsFarewell)
            FollowArrow();
        else if (!FarWay.IsWalk(Here, Way.Destination))
        {
            ComeAgain();
            Begin(part);
        }
        else if (SceneObject.FindAny<MapPelloma>() is not { } all || !IsNear(all, Near))
            GoNear(Way.Destination);
    }

    /// <summary>Before the last live all wait in sight, and come along with his next visit. The folding map has no way to them.</summary>
    static bool IsFarewell => Map.EpisodeManager.MainEpisode!.EpisodeNum == MainEpisode.NoDestinationEpisodeNum;

    /// <summary>Opens the folding map. A talk that begins at the same moment takes the touch.</summary>
    public void OpenMap() =>
        player.WaitFor(
            () =>
            {
                if (
                    Player.IsWalking
                    && SceneObject.FindByName("m_MiniMapButton")?.Get<Button>() is { } button
                    && Reach.CanPress(button)
                )
                    player.Tap(button);
                player.Step(60);
                return player.Sees("歩いた日本");
            },
            "the folding map"
        );

    /// <summary>Makes the story his goal again, on the folding map.</summary>
    public void ChooseStory()
    {
        OpenMap();
        player.WaitFor(
            () =>
            {
                player.Step(60);
                player.TryTap("向かう");
                // No arrow shows the way of a ticket.
                if (Map.DestinationManager.MapDestination is null or { IsEpisode: true })
                    return true;
                var icon = SceneObject
                    .FindAll<MapMiniMapIconMainEpisode>()
                    .ConvertAll(icon => icon.Object.GetInChildren<Button>())
                    .Find(button => button is not null && Reach.CanPress(button));
                if (icon is not null)
                    player.Tap(icon);
                else
                    player.PullWithTwo(new Vector2(.5f), .4f, .2f);
                return false;
            },
            "the story on the folding map"
        );
        player.GoBack(() => Player.IsWalking, "the walk");
    }

    /// <summary>Jumps along the arrow.</summary>
    void FollowArrow()
    {
        player.WaitFor(
            () => Pass() && Player.IsWalking && Map.DestinationManager.MapDestination is { IsEpisode: true },
            "the story's arrow"
        );
        GoNear(Map.DestinationManager.MapDestination!.LatLng);
    }

    /// <summary>Jumps to a place beside this one, if the robot could walk there.</summary>
    void GoNear(LatLng place)
    {
        const double street = .0003;
        Tell?.Invoke($"goes to {place}");
        Assert.True(FarWay.IsWalk(Here, place), $"nobody walks from {Here} to {place}");
        player.JumpTo(new LatLng(place.Lat + street, place.Lng));
    }

    void TakeTrain()
    {
        FollowArrow();
        player.WaitFor(
            () => Pass() && Player.IsWalking && SceneObject.FindAny<MapStation>() is not null,
            "the station"
        );
        BoardTrain(player, () => Pass());
        var from = Here;
        player.Tap("乗る");
        player.WaitFor(() => !FarWay.IsWalk(from, UserManager.I.UserDataSet!.UserLocation!.LatLng), "another town");
    }

    /// <summary>Opens the station, if it is closed, and goes in until its board shows where the story's train goes.</summary>
    public static void BoardTrain(Player player, Action? meanwhile = null)
    {
        var station = SceneObject.FindAny<MapStation>()!;
        GoBefore(player, station, 20);
        player.WaitFor(
            () =>
            {
                // What he is told on the way may have put him back.
                if (Player.IsWalking && !IsNear(station, 10))
                    GoBefore(player, station, 5);
                foreach (var step in (string[])["うけとる", "駅をひらく", "やった", "OK", "駅にはいる"])
                    player.TryTap(step);
                if (!player.Sees("乗る"))
                    meanwhile?.Invoke();
                return player.Sees("乗る");
            },
            "the train for the story"
        );
        player.Step(60);
    }

    /// <summary>Puts the robot before a door, so many units away.</summary>
    public static void GoBefore(Player player, Component door, float away)
    {
        Map.PlayerManager.SetPlayerPosition(
            GoogleMapManager.GetObjectPosFromTerrain(door.Transform.Position + door.Transform.Forward * away),
            false,
            true
        );
        player.Step(30);
    }

    void UseTicket()
    {
        var from = Here;
        player.WaitFor(() => Pass() && Map.PlayerManager.Chara!.EventCollider.Enabled, "the robot out of its gate");
        player.TakeOutOfBag(Ticket);
        player.WaitFor(() => player.Sees("へ行きますか"), "the story's town");
        player.Tap("はい");
        player.WaitFor(() => Map.PlayerManager.IsTeleport, "the robot in the air");
        player.WaitFor(() => !Map.PlayerManager.IsTeleport, "the robot on the ground");
        Assert.False(FarWay.IsWalk(from, Here), "the ticket has led nowhere");
    }

    static bool IsNear(Component thing, float away) =>
        Vector3.Distance(thing.Transform.Position, Map.PlayerManager.PlayerPos) < away;

    void WalkTo(Vector3 place)
    {
        Map.PlayerManager.SetPlayerPosition(place + new Vector3(9, 0, 0), false, true);
        if (Player.IsWalking)
            Enemies.LoadEntity(Map.PlayerManager.PlayerPos);
        player.Step(30);
        Map.PlayerManager.SetPlayerPosition(place + new Vector3(0.5f, 0, 0), false, true);
    }
}
