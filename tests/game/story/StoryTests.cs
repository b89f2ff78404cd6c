/*
 * Plays stories on the stage in a running game and checks what is shown, what the buttons do and
 * what is left afterwards. Tests write their stories as text, which Read turns into an
 * EventScript, and Play runs it through an EventManager; others load finished scripts by path.
 * Loading ends later than the call, so tests wait with WaitForLine or WaitFor before they act.
 * PlayFast hurries through a whole story instead. Lines that mustn't go on by themselves are
 * lengthened with s_Rest.
 */
using Brevant;
using Brevant.EventOperations;
using LocalServers;
using LocalServers.Assets;
using LocalServers.Assets.Recipes.Stories;
using Quorix;
using Quorix.FutureEx;
using Quorix.VisualScripting;

namespace Tests.Game.Story;

/// <summary>Stories on their stage, over the room.</summary>
[Collection("engine")]
public sealed partial class StoryTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so each has its own player and begins
    /// in the room.
    /// </summary>
    readonly Player player = new();
    /// <summary>
    /// Filled by Hear while a test runs. The test over the many scenes asserts at its end that it
    /// is empty.
    /// </summary>
    readonly List<string> complaints = [];

    public StoryTests()
    {
        player.EnterRoom();
        // Listening begins only after the room is entered, so what is logged on the way there
        // isn't counted.
        EngineLog.Written += Hear;
    }

    public void Dispose()
    {
        // The event is static and would otherwise keep this instance alive and go on calling it
        // during later tests.
        EngineLog.Written -= Hear;
        player.Dispose();
    }

    void Hear(LogKind kind, string text, object? about)
    {
        // A screen that still closes as its story ends does no harm, and a scene that plays alone has no button of the town to point at.
        if (kind != LogKind.Info && !text.Contains("is switched off") && !text.Contains("with the tag Target"))
            complaints.Add(text);
    }

    [Fact]
    public void Scenes_come_to_their_end_and_miss_nothing_whatever_is_answered()
    {
        SaveData.I.Map.SetStoryProgress(1);
        foreach (var (name, piece) in Scenes())
        {
            // The largest number of answers to any question in the piece, and at least 1. With
            // questions of two and three answers the piece is played three times; without a
            // question it is played once.
            var answers = piece
                .Scenes.SelectMany(scene => scene.Paragraphs.SelectMany(steps => steps))
                .OfType<StoryQuestion>()
                .Select(question => question.Answers.Length)
                .Append(1)
                .Max();
            for (var answer = 0; answer < answers; answer++)
                PlayFast(StoryRecipe.NameOf(name, piece), answer);
        }
        Assert.True(complaints.Count == 0, string.Join('\n', complaints.Distinct().Take(20)));
        // They were heard again, as from the album.
        Assert.Equal(1, SaveData.I.Map.StoryProgress);
    }

    /// <summary>All pieces of stories that ask something or wait for a finger, and some of the others: all together would take minutes.</summary>
    static IEnumerable<(string Story, StoryPiece Piece)> Scenes()
    {
        var all =
            from story in new ContentFolder(ServerSettings.FindContent()).Stories
            from piece in StoryText.Read(story.Text)
            // This story leads through screens of the room.
            where piece.Scenes.Count > 0 && story.Name != "Tutorial_EditMyRoom_v130"
            select (story.Name, piece);
        // The index counts the pieces left by the query above: 0, 12, 24 and so on are played
        // whatever they hold, the others only if a step is a question or an order.
        return all.Where(
            (one, i) =>
                i % 12 == 0
                || one.piece.Scenes.Exists(scene =>
                    scene.Paragraphs.Exists(steps => steps.Any(step => step is StoryQuestion or StoryOrder))
                )
        );
    }

    /// <summary>
    /// Pushes a story to its end by finishing each step, turning pages and pressing whatever is
    /// open, all in every poll. If a line is given, some talk has to contain it, and steps are
    /// finished only once they have been seen.
    /// </summary>
    void PlayFast(string story, int answer, string? line = null)
    {
        var isHeard = line is null;
        var manager = EventManager.CreateInstance(null);
        IFuture<bool>? run = null;
        EventContext? context = null;
        // Run and context stay null until the load has succeeded, which is why the polling below
        // allows for null in both.
        manager
            .Load($"Tutorial/Scripts/{story}", isAlbum: true)
            .ObserveSuccess(loaded => run = manager.Run(context = loaded));
        player.WaitFor(
            () =>
            {
                // Kept once true, since the talk with the line is the current step only for some
                // of the polls.
                isHeard |= context?.Current is Talk { Message: var said } && said.Contains(line ?? "");
                // Who goes on before a talk is there misses all of it.
                if (line is null || context is { IsSeen: true })
                    context?.CurrentFinish(false);
                player.TurnStoryPage();
                var buttons = SceneObject.FindAll<UIEventDialogButton>();
                // An answer beyond the last button takes the last one: answer 2 at a question with
                // two buttons presses button 1.
                if (buttons.Count > 0)
                    buttons[Math.Min(answer, buttons.Count - 1)].OnClickButton();
                if (SceneObject.FindAny<UIEventBg>() is { } screen)
                    screen.OnPushButton();
                return run?.Completed == true;
            },
            $"the end of {story}"
        );
        Assert.True(isHeard, $"nobody has said {line}");
        manager.Object.Destroy();
    }

    /// <summary>
    /// Plays a story of the way with one answer, then the story of the arrival, where a line
    /// belonging to that answer has to be said. The answer must outlive the first manager, as
    /// PlayFast makes a new one.
    /// </summary>
    [Theory]
    [InlineData("ShortCut", "近道", "00000006_002", "頭の葉っぱ")]
    [InlineData("WrongDoor", "赤い屋根", "00000010_003", "練習のかい")]
    public void What_was_answered_on_the_way_comes_up_at_its_end(string way, string answer, string part, string line)
    {
        SaveData.I.Map.SetStoryProgress(1);
        var manager = EventManager.CreateInstance(null);
        IFuture<bool>? run = null;
        manager.Load($"Tutorial/Scripts/Story/Way/{way}").ObserveSuccess(context => run = manager.Run(context));
        player.Tap(answer);
        player.WaitFor(() => run?.Completed == true, $"the end of {way}");
        manager.Object.Destroy();

        PlayFast($"Story/{part}_arrival", 0, line);

        player.AssertNoErrors();
    }

    /// <summary>Makes a line so long that it doesn't go on by itself during the test.</summary>
    static readonly string s_Rest = string.Concat(Enumerable.Repeat("、ゆっくり読む", 25));

    /// <summary>
    /// Three paragraphs in one scene, then a second scene marked with a stop, which holds a skip.
    /// The text ends right after its last line, so s_Rest appended to it lengthens just that line.
    /// </summary>
    const string ThreeParagraphs = """
        scene 駅前 day
          トコ left, ポトン right

        ポトン: いち

        ポトン: に

        ポトン: さん

        scene 駅前 night stop
          トコ left

        トコ: よん
        """;

    /// <summary>
    /// Begins with two line breaks so that, appended to another text, it stands as a paragraph of
    /// its own. It too ends in a line that s_Rest can lengthen.
    /// </summary>
    const string Question = """


        ask ポトン: ご
          はい
            トコ: ろく
        """;

    [Fact]
    public void A_step_back_brings_the_paragraph_before_and_a_skip_stops_where_it_must()
    {
        Play(ThreeParagraphs + s_Rest);

        WaitForLine("いち");
        Press("つぎへ");
        WaitForLine("に");
        // The bar is there: the words lead on too.
        player.Touch(new(.5f, .21f));
        WaitForLine("さん");
        Press("もどる");
        WaitForLine("に");
        // This skip is held by the stop at the second scene. The next one finds no stop ahead and
        // ends the story.
        Press("スキップ");
        WaitForLine("よん");
        Press("スキップ");
        player.Step(60);
        Assert.False(player.Sees("よん"));
        player.WaitFor(() => SceneObject.FindAny<UIEventControl>() is null, "the story's end");

        player.AssertNoErrors();
    }

    /// <summary>
    /// While the story is paused the clock's scale is 0, and stepping on or back must not start it.
    /// Answering the question does.
    /// </summary>
    [Fact]
    public void A_stopped_story_is_read_on_line_by_line_and_waits_for_no_lesson()
    {
        Play($"{ThreeParagraphs}{s_Rest}{Question}{s_Rest}");

        WaitForLine("いち");
        Press("ポーズ");
        foreach (var line in new[] { "に", "さん", "よん" })
        {
            Press("つぎへ");
            WaitForLine(line);
            // A few frames pass before the check, so a clock that started again just after the
            // line appeared would be noticed.
            player.Step(5);
            Assert.Equal(0, Clock.Scale);
        }
        Press("もどる");
        WaitForLine("さん");
        Press("つぎへ");
        WaitForLine("よん");
        Press("つぎへ");
        player.Tap("はい");
        WaitForLine("ろく");
        Assert.Equal(1, Clock.Scale);
        Press("ポーズ");
        // The story is ended out of a pause on purpose: the clock has to run again afterwards, or
        // the whole game would stand still.
        Press("スキップ");
        player.WaitFor(() => SceneObject.FindAny<UIEventControl>() is null, "the story's end");
        Assert.Equal(1, Clock.Scale);

        player.AssertNoErrors();
    }

    /// <summary>
    /// Puts a step that ends only on demand between two scenes and presses buttons while it is
    /// under way.
    /// </summary>
    [Fact]
    public void A_story_that_is_stopped_while_people_load_stands_at_the_next_line()
    {
        var load = new SlowLoad();
        var steps = Read(
            $"""
            scene 駅前 day
              トコ left

            トコ: いち{s_Rest}

            scene 駅前 night stop
              トコ left

            トコ: に{s_Rest}
            """
        ).Operations;
        // The load goes directly behind the first stop: with the stop at index 7, next is 8 and
        // the load becomes step 8. The skip is held at the stop and then runs into the load.
        var next = Array.FindIndex(steps, step => step is SkipStop) + 1;
        var story = Play(EventScript.Create([.. steps[..next], load, .. steps[next..]]));

        WaitForLine("いち");
        Press("スキップ");
        // The future is set when the story reaches the step, so from here on the load is known to
        // be under way.
        player.WaitFor(() => load.Future is not null, "the load");
        // Until what is under way has ended it can't begin anew, but the bar stays.
        Press("つぎへ");
        Press("最初から");
        player.Step(60);
        story.OnEscape();
        player.Step(60);
        // Only now can the story go on. Whatever was pressed meanwhile, it has to show the next
        // line and stand still there.
        load.Future!.Success(null);
        WaitForLine("に");
        player.Step(5);
        Assert.Equal(0, Clock.Scale);
        Press("再開");
        player.Step(30);
        Assert.Equal(1, Clock.Scale);
        // The back key is heard also while the bar goes.
        SceneObject.FindAny<UIEventControl>()!.OnToggleBottomOpen(false);
        player.Step(2);
        story.OnEscape();
        player.WaitFor(() => Clock.Scale == 0, "the pause");
        Press("スキップ");
        player.WaitFor(() => SceneObject.FindAny<UIEventControl>() is null, "the story's end");
        Assert.Equal(1, Clock.Scale);

        player.AssertNoErrors();
    }

    /// <summary>Takes as long as the test wants.</summary>
    sealed class SlowLoad : EventScriptOperation<EventContext>
    {
        /// <summary>
        /// Null until the story has reached this step. The test completes it to let the story go
        /// on.
        /// </summary>
        public IFuture<object?>? Future { get; private set; }

        /// <summary>
        /// Keeps the future without completing it, which holds the story at this step.
        /// </summary>
        protected override void Do(IFuture<object?> future, EventContext ctx) => Future = future;
    }

    /// <summary>The bar goes by itself after a while, and takes no press while it fades.</summary>
    void Press(string button)
    {
        // Opens the bar anew each time and lets it fade in for 30 frames before the tap. A story
        // has to be running: without its control this throws.
        SceneObject.FindAny<UIEventControl>()!.OnToggleBottomOpen(true);
        player.Step(30);
        player.Tap(button);
    }

    /// <summary>
    /// Finishes each step as soon as it counts as seen, and checks that no line was lost that way.
    /// Each line has a scene of its own, so there is a change of scene before every one.
    /// </summary>
    [Fact]
    public void Who_presses_before_there_is_anything_to_read_misses_no_line()
    {
        string[] lines = ["いち", "に", "さん", "よん"];
        var scenes = lines.Select(line => $"scene 駅前 day\n  トコ left\n\nトコ: {line}");
        HashSet<string> seen = [];
        EventContext? context = null;
        IFuture<bool>? run = null;
        var manager = EventManager.CreateInstance(null);
        manager.Load(Read(string.Join("\n\n", scenes))).ObserveSuccess(loaded => run = manager.Run(context = loaded));

        player.WaitFor(
            () =>
            {
                // Noted before the step is finished, as finishing may take the line off the
                // screen.
                seen.UnionWith(lines.Where(player.Sees));
                if (context?.IsSeen == true)
                    context.CurrentFinish(false);
                return run?.Completed == true;
            },
            "the story's end"
        );

        // Both sides are sorted because a set keeps no order.
        Assert.Equal(lines.Order(), seen.Order());
        player.AssertNoErrors();
    }

    [Fact]
    public void The_robot_moves_and_a_thing_goes_from_hand_to_hand()
    {
        Play(
            """
            scene 駅前 day
              トコ left, フミ right

            フミ holds プリン: いち

            トコ holds プリン: に
            """
        );

        WaitForLine("いち");
        player.AssertReads<UIEventTalk>("いち");
        // The first value is for Fumi, the second for the robot. Exactly one of them may hold the
        // pudding at any line.
        Assert.Equal((true, false), (Sees("Pudding_fumi"), Sees("Pudding_Player")));
        Assert.True(PlaceOf("Player") < PlaceOf("fumi"), "who should stand at the left stands at the right");
        WaitForLine("に");
        player.AssertReads<UIEventTalk>("に");
        Assert.Equal((false, true), (Sees("Pudding_fumi"), Sees("Pudding_Player")));
        var robot = SceneObject.FindAll<EventChara>().Single(one => one.Object.Name == "Chara_Player").Object;
        // The arm has to move even if the camera doesn't draw the robot, or the comparison below
        // would depend on the view.
        robot.Get<Animator>()!.AnimatesUnseen = true;
        var arm = robot.Find(RoboBuilder.BODY_LOCATOR_PATH + "/j_upperarm_l")!.Transform;
        var before = arm.LocalRotation;
        player.Step(20);
        Assert.NotEqual(before, arm.LocalRotation);

        player.AssertNoErrors();

        // The horizontal place as the stage's camera sees it, so that left and right are those of
        // the screen and not of the world.
        static float PlaceOf(string chara)
        {
            var stage = SceneObject.FindAny<EventStage>()!;
            return stage.StageCamera.WorldToViewport(stage.GetChara(chara)!.Transform.Position).X;
        }

        // Looks for the thing's object by name, not for text as the player's method does:
        // Pudding_fumi stands for Attachment_Pudding_fumi.
        static bool Sees(string thing) =>
            SceneObject.FindAll<AttachmentObject>().Any(one => one.Object.Name == $"Attachment_{thing}");
    }

    /// <summary>
    /// Compares the stage with stored descriptions and screens, going forward, back, through a
    /// pause and into a question. The long lines keep it still until the next press.
    /// </summary>
    [Fact]
    public void Each_line_has_its_people_and_things_on_the_stage_as_it_says()
    {
        Play(
            $"""
            scene 駅前 evening StoryNormal2
              トコ left, フミ right

            フミ happy near: いち{s_Rest}

            ミカン comes middle surprise: に{s_Rest}

            フミ look トコ holds 花束: さん{s_Rest}

            scene 客席 night StoryMysteriousEpisode0
              ルリ left, トコ right

            ルリ sad count: よん{s_Rest}

            ask ルリ near: ご？
              はい
                ルリ: ろく
              いいえ
                トコ: なな
            """
        );
        WaitForLine("いち");
        player.AssertText("story-near", Stage);
        Press("つぎへ");
        WaitForLine("に");
        // The line is there before the walk is over, so the place is waited for: 0.50 is the
        // middle of the view.
        player.WaitFor(() => Stage().Contains("Chara_mikan at 0.50"), "who comes");
        Press("つぎへ");
        WaitForLine("さん");
        player.WaitFor(() => Stage().Contains("Attachment_Bouquet_fumi"), "the bouquet");
        // A step back brings all of them again, also who had stood aside for a close-up.
        Press("もどる");
        WaitForLine("に");
        player.WaitFor(() => Stage().Contains("Chara_Player at 0.18"), "the robot at the left");
        Press("つぎへ");
        WaitForLine("さん");
        Press("つぎへ");
        WaitForLine("よん");
        player.AssertText("story-next", Stage);
        Press("ポーズ");
        player.AssertScreen<UIEventControl>("story-paused");
        player.Tap("再開");
        player.Step(30);
        Press("つぎへ");
        player.AssertScreen<UIEventDialog>("story-question");
        player.Tap("いいえ");
        WaitForLine("なな");
        Press("つぎへ");
        player.WaitFor(() => SceneObject.FindAny<UIEventControl>() is null, "the story's end");
        player.AssertNoErrors();
    }

    /// <summary>Describes the stage: where everybody is seen, what he does, how he looks and at whom, what lies behind them, and what music plays.</summary>
    static string Stage()
    {
        // Empty while there is no stage, so that it can be polled at any time.
        if (SceneObject.FindAny<EventStage>() is not { } stage)
            return "";
        // Sorted by name, so the text doesn't depend on the order in which objects are found.
        // Places are rounded to two digits and angles to whole degrees, which hides tiny
        // differences between runs. People and things outside the layer UI3D are left out.
        var people =
            from one in SceneObject.FindAll<EventChara>()
            where one.Object.Layer == (int)Layer.UI3D
            let place = stage.StageCamera.WorldToViewport(one.Transform.Position)
            let body = one.Object.Get<Animator>()
            let things = one
                .Object.GetAllInChildren<AttachmentObject>()
                .Where(thing => thing.Object.Layer == (int)Layer.UI3D)
                .Select(thing => thing.Object.Name)
            orderby one.Object.Name
            select $"{one.Object.Name} at {place.X:0.00} {place.Y:0.00}, turned {one.Transform.Angles.Y:0}: "
                + $"{body?.Current().Name} {one.FacialAnimator?.Current().Name} "
                + $"looks {body?.GetFloat(EventHead.LookAt):0} {string.Join(' ', things)}";
        var ground = stage.ModelRoot.Object.Children.Where(thing => thing.Active && thing.Get<EventHour>() is not null);
        return string.Join('\n', people.Concat(ground.Select(thing => thing.Name).Order()))
            + $"\n{ScreenText.Read(SceneObject.FindAny<UIEventBg>()?.Object)}{ScreenText.Read(SceneObject.FindAny<UIEventTalk>()?.Object)}♪ {SoundManager.I.GetBgmId()}\n";
    }

    /// <summary>
    /// Runs two stories in one script, one right after the other.
    /// </summary>
    [Fact]
    public void Nothing_flashes_up_between_two_stories()
    {
        IFuture<bool>? run = null;
        var manager = EventManager.CreateInstance(null);
        manager
            .Load(EventScript.Create([Line("いち"), Line("に")]))
            .ObserveSuccess(context => run = manager.Run(context));

        WaitForLine("いち");
        player.WaitFor(
            () =>
            {
                // Checked at every poll: between the stories either the cover is closed or a stage
                // stands. If neither holds, the room would show for a moment.
                Assert.True(Brevant.Fade.IsOut() || SceneObject.FindAny<EventStage>() is not null);
                return player.Sees("に");
            },
            "the second one"
        );
        player.WaitFor(() => run?.Completed == true && !Brevant.Fade.IsOut(), "the room");

        player.AssertNoErrors();

        static Trial Line(string line) => new(Read($"scene 駅前 day\n  トコ left\n\nトコ: {line}"));
    }

    /// <summary>
    /// Presses at random, but with fixed seeds, so a failure comes again with the same number.
    /// </summary>
    [Fact]
    public void Whatever_is_pressed_the_story_comes_to_its_end()
    {
        string[] buttons = ["つぎへ", "もどる", "最初から", "ポーズ", "再開", "はい"];
        // 19 once closed a question in place of the line below it.
        foreach (var seed in new[] { 7, 19 })
        {
            var dice = new Random(seed);
            var story = Play(ThreeParagraphs + Question);
            player.WaitFor<UIEventControl>();
            for (var i = 0; i < 150; i++)
            {
                // There are six buttons, so 0 to 5 tap one of them, 6 is the back key and 7 a
                // touch on the screen. A 6 becomes a touch too when the story is gone or doesn't
                // take the key.
                switch (dice.Next(buttons.Length + 2))
                {
                    case var button when button < buttons.Length:
                        player.TryTap(buttons[button]);
                        break;
                    case var back when back == buttons.Length && story.Exists() && story.CheckEscapeKey():
                        story.OnEscape();
                        break;
                    default:
                        player.Touch(new Vector2(0.5f, 0.9f));
                        break;
                }
                player.Step(dice.Next(40));
            }
            // After the last press the story may stand paused, at a question or be over already.
            // Both buttons are tried until its control is gone.
            player.WaitFor(
                () =>
                {
                    player.TryTap("再開");
                    player.TryTap("はい");
                    return SceneObject.FindAny<UIEventControl>() is null;
                },
                $"the end of story {seed}"
            );
            Assert.Equal(1, Clock.Scale);
        }
        player.AssertNoErrors();
    }

    [Fact]
    public void The_pages_of_the_story_so_far_are_turned_both_ways_and_the_last_one_leads_on()
    {
        string[] pages = ["Chapter_1", "Chapter_2", "Chapter_3"];
        var story = Play(
            $"scene 駅前 day\n  トコ left\n\nEventSynopsis {string.Join(' ', pages)}\nトコ: いち\n\nEventEndCard"
        );

        AssertPage(0, "m_UpButton", "m_OKButton");
        // The back key must not close the pages: the button tapped next has to be there still.
        story.OnEscape();
        player.Step(60);
        player.TapNamed("m_DownButton");
        AssertPage(1, "m_OKButton");
        player.TapNamed("m_UpButton");
        AssertPage(0, "m_UpButton", "m_OKButton");
        player.Touch(new Vector2(.5f, .5f));
        AssertPage(1, "m_OKButton");
        // Pulling down by 400 turns a page back, pulling up by the same turns one on.
        Pull(-400);
        AssertPage(0, "m_UpButton", "m_OKButton");
        Pull(400);
        AssertPage(1, "m_OKButton");
        // Too short for a page.
        Pull(-150);
        AssertPage(1, "m_OKButton");
        player.TapNamed("m_DownButton");
        AssertPage(2, "m_DownButton");
        player.Tap("OK");
        WaitForLine("いち");
        player.WaitFor(() => SceneObject.FindAny<UIEventSynopsis>() is null, "the end of the pages");
        Press("つぎへ");
        // A touch that was still meant for the line before mustn't close the card.
        player.WaitFor<UIEventEndCard>();
        // Whoever closes the game there has heard the end.
        Assert.Equal(-1, SaveData.I.Map.StoryProgress);
        // Right after the card appears neither the back key nor a touch may close it. After 60
        // frames the same touch does.
        story.OnEscape();
        player.Touch(new Vector2(.5f, .5f));
        player.Step(60);
        player.AssertScreen<UIEventEndCard>("story-end");
        player.Touch(new Vector2(.5f, .5f));
        player.WaitFor(() => SceneObject.FindAny<UIEventEndCard>() is null, "the room");

        player.AssertNoErrors();

        // Drags by the given way with three frames to each move, then waits 40 frames for the page
        // to come to rest.
        void Pull(float way)
        {
            var page = SceneObject.FindAny<UIEventSynopsis>()!.Object.GetInChildren<UIDragThreshold>()!;
            player.Drag(page.Object.Get<Box>()!, new Vector2(0, way), () => player.Step(3));
            player.Step(40);
        }

        // Checks the page by its text and that the named buttons don't exist. The first page has
        // none to go back, the last none to go on, and OK is on the last alone.
        void AssertPage(int page, params string[] missing)
        {
            player.AssertReads<UIEventSynopsis>("これまでのお話", pages[page]);
            Assert.All(missing, button => Assert.Null(SceneObject.FindByName(button)));
        }
    }

    [Fact]
    public void What_a_story_shows_goes_away_again()
    {
        const string board = "Textures/Map/Story/Chapter_1",
            place = "Textures/Map/Story/Chapter_2";
        var manager = EventManager.CreateInstance(null);
        // The questions hold the story so that the pictures can be counted: first with both shown,
        // then after the same two steps without IsShow.
        manager
            .Load(
                EventScript.Create([
                    new BgLoad(),
                    new UIObjectLoad(),
                    new BgShow { AssetPath = place, IsShow = true },
                    new SpriteShow
                    {
                        ObjName = "Board",
                        AssetPath = board,
                        IsShow = true,
                    },
                    new EventCharaSelectDialog { ButtonText = ["いち"] },
                    new BgShow(),
                    new SpriteShow { ObjName = "Board" },
                    new EventCharaSelectDialog { ButtonText = ["に"] },
                ])
            )
            .ObserveSuccess(context => manager.Run(context));

        player.WaitFor(() => player.Sees("いち"), "the first question");
        Assert.Equal(2, Seen());
        player.Tap("いち");
        player.WaitFor(() => player.Sees("に"), "the second question");
        Assert.Equal(0, Seen());
        player.Touch(new(.5f, .21f));

        // Counts the two pictures by their file names in the text read from the screen, so 2 means
        // both are there and 0 neither.
        static int Seen() => new[] { board, place }.Count(path => ScreenText.Read().Contains(Path.GetFileName(path)));
    }

    [Fact]
    public void Who_has_named_the_wrong_one_is_asked_again()
    {
        Play(
            """
            scene 駅前 day
              トコ left, ポトン right

            ポトン: いち

            ask ポトン: に
              ミカン
                EventCharaConfirmDialog 1 ミカン
                ポトン: さん
              ルリ
                EventCharaConfirmDialog 2 ルリ
                ポトン: よん
            """
        );

        // Each no has to bring the question back, otherwise the next name couldn't be tapped. Only
        // the last yes leads on to the line below that name.
        foreach (var (wrong, answer) in new[] { ("ミカン", "いいえ"), ("ルリ", "いいえ"), ("ルリ", "はい") })
        {
            player.Tap(wrong);
            player.Tap(answer);
        }
        WaitForLine("よん");
        player.WaitFor(() => SceneObject.FindAny<UIEventControl>() is null, "the story's end");

        player.AssertNoErrors();
    }

    [Fact]
    public void What_is_answered_lies_in_the_events_numbers()
    {
        var manager = EventManager.CreateInstance(null);
        var script = EventScript.Create([
            new EventCharaSelectDialog { ButtonText = ["トコ", "フミ"], SaveDataIdx = 5 },
            new EventCharaConfirmDialog { PellomaId = 2, SaveDataIdx = 6 },
        ]);
        IFuture<bool>? run = null;
        manager.Load(script).ObserveSuccess(context => run = manager.Run(context));

        player.Tap("フミ");
        player.Tap("はい");
        player.WaitFor(() => run?.Completed == true, "the end");

        // The second of two names was tapped, which is index 1, and the yes is kept as 1 in its
        // own slot.
        Assert.Equal((1, 1), (manager.GetTmpData(5), manager.GetTmpData(6)));
        player.AssertNoErrors();
    }

    [Fact]
    public void The_scene_of_the_first_whole_gift_waits_for_the_player_can_be_skipped_and_leaves_no_trace()
    {
        var scenes = EngineScene.All.Count;
        Action? close = null;
        var isOver = false;

        FirstWholeGift.Play(onClose => close = onClose, () => isOver = true);
        player.WaitFor(() => close is not null, "the gift");
        // The gift stays open for 600 frames, and nothing of the scene may show until it is closed
        // by the callback.
        player.Step(600);
        Assert.False(player.Sees("深呼吸") || player.Sees("スキップ"));
        close!();
        WaitForLine("深呼吸");
        player.Tap("スキップ");
        player.WaitFor(() => isOver, "its end");

        // As many scenes are loaded as before, so the one that was played has been unloaded.
        Assert.Equal(scenes, EngineScene.All.Count);
        player.AssertNoErrors();
    }

    [Fact]
    public void A_line_beside_the_walk_waits_to_be_read_while_its_balloon_is_hidden()
    {
        var canvas = SceneObject.FindAny<Canvas>()!;
        var balloon = BuiltIn.Load<UIEventMoveTalk>(UIEventMoveTalk.AssetPath)!.Copy(canvas.Transform);
        var line = new MoveTalk { Chara = "fumi", Message = "いち、に、さん" };
        line.Setup(balloon, isPaused: false);
        balloon.Run(line.Run());
        WaitForLine("いち");

        // The line and its balloon are paused together: one holds the reading time, the other what
        // is seen.
        void Hide(bool isHidden)
        {
            line.SetPause(isHidden);
            balloon.SetPause(isHidden);
        }
        Hide(true);
        // Far longer than the line would need if its time went on while hidden.
        player.Step(300);
        Assert.False(player.Sees("いち"));
        Hide(false);
        player.Step();
        Assert.True(player.Sees("いち"));
        // Most of it has been read by now: it doesn't come again.
        player.Step(40);
        Hide(true);
        player.Step(30);
        Hide(false);
        player.Step();
        Assert.False(player.Sees("いち"));

        player.AssertNoErrors();
    }

    [Fact]
    public void Who_leaves_for_the_title_while_something_loads_misses_nothing()
    {
        var story = EventAssets.Load<EventScript>("Tutorial/Scripts/Tutorial_EditMyRoom_v130");
        // The load has to be still under way here, or aborting would test nothing.
        Assert.False(story.Completed);

        AppAssetBundleLoader.Abort();
        // An aborted load has to complete as well, so that nobody waits for it forever.
        player.WaitFor(() => story.Completed, "its end");

        player.AssertNoErrors();
    }

    static EventManager Play(string text) => Play(Read(text));

    /// <summary>
    /// Wraps the script as a story within an outer one and runs it once loaded. The manager is
    /// returned at once, possibly before the story has begun, so callers wait for a line or the
    /// control first.
    /// </summary>
    static EventManager Play(EventScript script)
    {
        var manager = EventManager.CreateInstance(null);
        manager.Load(EventScript.Create([new Trial(script)])).ObserveSuccess(context => manager.Run(context));
        return manager;
    }

    /// <summary>
    /// Turns a story's text into the game's script data and parses that, so tests go through the
    /// same form of script as loaded stories.
    /// </summary>
    static EventScript Read(string text) =>
        DataAsset.Parse<EventScript>("trial", new StoryTrial(ServerSettings.FindContent()).Write(text));

    void WaitForLine(string line) => player.WaitFor(() => player.Sees(line), line);

    /// <summary>
    /// Hands over a script that is already in memory where a story would otherwise be loaded by its
    /// name.
    /// </summary>
    sealed class Trial(EventScript script) : SubEvent("", isControl: true)
    {
        protected override IFuture<EventContext> Load(EventManager manager, EventManager outer) => manager.Load(script);
    }
}
