using Brevant;
using Desktop;
using Quorix.SimpleEvent;

namespace Tests.Game;

// His ways through the game: from the title into the room, to the town and back.
public sealed partial class Player
{
    /// <summary>Enters the room at home from the title, or from before it.</summary>
    public void EnterRoom()
    {
        PassTitle();
        EndGreetings();
    }

    /// <summary>Asserts that something looks the same after the game has gone back to the title and begun again. `way` leads from the title to where it is seen.</summary>
    public void AssertStays(Func<string> seen, Action? way = null)
    {
        var before = seen();
        AppGameScene.ReturnTitle();
        WaitFor(() => Sees("はじめる"), "the title");
        (way ?? EnterRoom)();
        Assert.Equal(before, seen());
    }

    /// <summary>True once the game itself has begun: at home, or in the town for who has yet to give his first gift.</summary>
    static bool IsInside => IsIn<MyRoomScene>() || IsIn<MapScene>();

    /// <summary>The first start of a program leads past the title by itself.</summary>
    public void PassTitle()
    {
        WaitFor(
            () =>
            {
                // The servers make changed content anew, which takes time, so the game may ask whether to try again.
                if (Sees("もう一度ためしますか"))
                    TryTap("はい");
                return IsInside || Sees("はじめる");
            },
            "the title or the room"
        );
        if (!IsInside)
            Tap("はじめる");
        WaitFor(() => IsInside, "the room");
    }

    /// <summary>Closes all that greets him at home, one thing after the other.</summary>
    public void EndGreetings() =>
        WaitFor(
            () =>
            {
                EndGreeting();
                return IsAtRest && OutGameUIManager.I.UIStacker.IsEmpty && !OutGameUIManager.I.IsShowingNoticeUI;
            },
            "the home alone"
        );

    /// <summary>Closes the greeting on top, if there is any. Some only come after a story.</summary>
    public void EndGreeting()
    {
        if (
            IsIn<MyRoomScene>()
            && IsAtRest
            && !(OutGameUIManager.I.UIStacker.IsEmpty && UIManager.I.UIGameStacker.IsEmpty)
        )
            Press(Key.Escape);
    }

    /// <summary>No screen of the home comes or goes.</summary>
    static bool IsAtRest =>
        OutGameUIManager.IsValid() && !OutGameUIManager.I.UIStacker.IsBusy && !InputManager.I.UIBlocker.IsLocked;

    /// <summary>Goes to the town from the title or the room, until the robot can be steered.</summary>
    public void GoToTown()
    {
        PassTitle();
        if (IsIn<MyRoomScene>())
            EndGreetings();
        WaitForTown();
    }

    /// <summary>Waits until the robot can be steered: answers questions on the way, closes new ranks and the map with new quests, and lets a place's greeting pass.</summary>
    public void WaitForTown()
    {
        const int calmFrames = 90;
        var calm = 0;
        WaitFor(
            () =>
            {
                foreach (var answer in (string[])["おでかけ", "許可", "OK", "つぎへ", "あとで", "まだ、わからない"])
                    TryTap(answer);
                SkipStory();
                EndGreeting();
                if (Sees("歩いた日本"))
                    Press(Key.Escape);
                // New quests open the map once the server has answered, but not in a dungeon.
                var isCalm =
                    IsWalking
                    && SceneObject.FindAny<MapManager>()! is var map
                    && !(map.PlayerManager.IsTerrainMap && map.QuestManager.IsBeforeMiniMap);
                calm = isCalm ? calm + 1 : 0;
                return calm > calmFrames;
            },
            "the walk"
        );
    }

    /// <summary>Lets every later choice of a photo return this picture, which is freed.</summary>
    public static void ChooseFile(Texture picture)
    {
        var file = Path.Combine(Device.DataFolder, "photo.png");
        File.WriteAllBytes(file, picture.ToPng());
        picture.Free();
        File.WriteAllText(
            Path.Combine(Device.DataFolder, "settings.json"),
            $$"""{ "ChosenFile": "{{file.Replace('\\', '/')}}" }"""
        );
        Settings.Open(Device.DataFolder);
    }

    /// <summary>True when the robot can be steered.</summary>
    public static bool IsWalking =>
        IsIn<MapScene>()
        && AppGameSceneManager.Instance!.GetCurrentScene() is MapScene map
        && map.StateManager?.FindActive<MapStateMainDefault>() is not null;

    /// <summary>Skips a story: a touch brings its bar, which has the button.</summary>
    public void SkipStory()
    {
        TurnStoryPage();
        if (SceneObject.FindAny<UIEventControl>() is not { IsShow: true } bar)
            return;
        var skip = bar.Object.GetAllInChildren<Button>().FirstOrDefault(button => button.Object.Name == "m_SkipButton");
        if (skip is null)
            Touch(new Vector2(0.5f, 0.7f));
        else if (Reach.CanPress(skip))
            Tap(skip);
    }

    /// <summary>Touches the summary of the story, a picture in it, or the card at an episode's end: all wait for a finger.</summary>
    public void TurnStoryPage()
    {
        var page = SceneObject.FindAny<UIEventSynopsis>()?.Object
            ?? SceneObject.FindAny<UIEventEndCard>()?.Object
            ?? SceneObject.FindAny<UIScrollDialog>()?.Object;
        if (page?.GetAllInChildren<Button>().LastOrDefault(Reach.CanPress) is { } button)
            Tap(button);
    }

    /// <summary>Takes the first answer when the story asks something.</summary>
    public void AnswerStory()
    {
        if (SceneObject.FindAny<UIEventDialog>()?.Object.GetAllInChildren<Button>().Find(Reach.CanPress) is { } answer)
            Tap(answer);
    }

    /// <summary>Puts the robot down at another place of the map, and waits until the world stands there. Before that, people and things are still where the old place had them.</summary>
    public void JumpTo(LatLng place)
    {
        var dispatcher = SceneObject.FindAny<MapManager>()!.Dispatcher;
        var arrival = new Arrival();
        dispatcher.Bind(arrival);
        MapJumpController.Execute(dispatcher, place);
        WaitFor(() => arrival.IsThere, "the world around another place");
        dispatcher.Unbind(arrival);
    }

    sealed class Arrival
    {
        public bool IsThere { get; private set; }

        [EventHandler(GoogleMapManager.Event.MapJump)]
        void Arrive() => IsThere = true;
    }

    /// <summary>Goes from the home to the title with the back key. The test answers the question that follows.</summary>
    public void LeaveToTitle()
    {
        EndGreetings();
        Press(Key.Escape);
    }

    public static bool IsIn<T>()
        where T : AppGameScene =>
        AppGameSceneManager.Instance is { IsBusy: false } manager && manager.IsCurrentScene<T>();
}
